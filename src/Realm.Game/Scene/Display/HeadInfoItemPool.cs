namespace Realm.Game.Scene.Display;

/// <summary>The few labels that all rising numbers share.</summary>
public sealed class HeadInfoItemPool
{
    public static HeadInfoItemPool Instance { get; } = new();

    public void Init(SceneObject headInfoItemTemplate) { } // TODO
}
