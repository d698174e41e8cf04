namespace Realm.Game.Scene.Control;

/// <summary>The actions of one model, by name.</summary>
public sealed class ARole
{
    public string id { get; set; } = "";
    public Dictionary<string, AState> Astates { get; } = [];
}
