namespace Realm.Game.Modules.Story;

/// <summary>Jumps that belong to no feature.</summary>
public sealed class PlainJumps : Jumps
{
    [Jump(Function.Notice)]
    void Notice() => Tell("UIGuideConst_1200");

    /// <summary>Not every world has this map.</summary>
    [Jump(Function.FixedMap)]
    void FixedMap()
    {
        const uint Map = 15001;
        if (BaseDataMgr.instance.GetMapVo(Map) == null) Tell("UIGuideConst.NotYet");
        else MapMode.Instance.changeScene(Map);
    }

    // Tables and the server name these; they are known, and lead nowhere.
    [Jump(Function.Idle1, Function.Idle2, Function.Idle3, Function.Idle4, Function.Idle5, Function.Idle6, Function.Idle7,
        Function.Idle8)]
    void Nothing() { }
}
