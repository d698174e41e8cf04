namespace Realm.Game.Ui;

/// <summary>The root of what lies over the ordinary windows.</summary>
public static class Viewport
{
    public static SceneObject go = null!;
}
