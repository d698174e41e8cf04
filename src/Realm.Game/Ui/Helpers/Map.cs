namespace Realm.Game.Ui.Helpers;

/// <summary>An object with the name that it is known by.</summary>
public sealed class Map
{
    public string? id;
    public SceneObject? gameObject;
}
