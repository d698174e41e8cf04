namespace Realm.Game.Scene.Control;

/// <summary>An <see cref="AState"/> as the action file has it.</summary>
public sealed class AStateVo
{
    public string name = "";
    public List<AEventVo> AEvents = [];
    public List<AEventStateCheckVo> AEventChanges = [];
}

/// <summary>An <see cref="AEvent"/> as the action file has it: it calls a function, or else tests a rule.</summary>
public sealed class AEventVo
{
    /// <summary>Per cent of the clip.</summary>
    public byte time;
    public int functionIndex;
    public int intParameter;
    public string stringParameter = "";
    public AEventStateCheckVo? aEventChange;
}
