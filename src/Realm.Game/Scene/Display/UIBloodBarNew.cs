namespace Realm.Game.Scene.Display;

/// <summary>A boss's HP in several layers. Nothing feeds it yet: the main screen shows the boss at its top.</summary>
[Unbuilt]
public sealed class UIBloodBarNew : Component
{
    public void Clear() { }
}
