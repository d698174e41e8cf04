namespace Realm.Game.Scene.Display;

/// <summary>One exchangeable part of an actor: what is there now, whether it only stands in for something, and what was asked for last.</summary>
public sealed class PartSlot(PartType kind, Quality threshold = Quality.all)
{
    public readonly PartType Kind = kind;
    /// <summary>From this level on its effects are left out.</summary>
    public readonly Quality Threshold = threshold;
    public SceneObject? Object;
    public bool ModelReplaced, TextureReplaced;
    /// <summary>Number of the newest texture asked for; an older one that comes later is dropped.</summary>
    public int TextureRequest;

    public bool Stands => ModelReplaced || TextureReplaced;

    /// <summary>A load begins: what comes will tell again.</summary>
    public void Expect() => ModelReplaced = TextureReplaced = false;

    public void Empty()
    {
        if (Object.Alive()) Object.Destroy();
        Object = null;
    }
}
