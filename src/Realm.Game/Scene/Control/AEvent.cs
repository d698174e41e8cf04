namespace Realm.Game.Scene.Control;

/// <summary>Something that happens at a moment of a clip.</summary>
public sealed class AEvent
{
    /// <summary>The moment, as a fraction of the clip.</summary>
    public float time { get; set; }
    public string functionName { get; set; } = "";
    public int intParameter { get; set; }
    public string? stringParameter { get; set; }
}
