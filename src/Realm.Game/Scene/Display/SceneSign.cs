namespace Realm.Game.Scene.Display;

/// <summary>On the name of a gate or a thing: like those of actors, it hides while a scene plays between the black bars.</summary>
public sealed class SceneSign : Component
{
    bool hidden;

    protected override void Step()
    {
        if (hidden == StoryMode.ClearsStage) return;
        hidden = !hidden;
        Owner.SetActiveByScale(!hidden);
    }
}
