namespace Realm.Game.Scene.Control;

/// <summary>One action of a model: what happens in its clip, and what may follow while it plays.</summary>
public sealed class AState
{
    public string name { get; set; } = "";
    public List<AEvent> AEvents { get; } = [];
    /// <summary>The first rule that passes decides.</summary>
    public List<AEventStateCheckVo> AEventChanges { get; } = [];
}
