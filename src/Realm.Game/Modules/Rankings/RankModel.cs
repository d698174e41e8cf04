namespace Realm.Game.Modules.Rankings;

/// <summary>The rankings that the server has sent, by their type, and whether the player may still honour the strongest today.</summary>
public sealed class RankModel : BaseMode<RankModel>
{
    public const int UPDATE_WORKSHIP_INFO = 1;
    public const int UPDATE_INFO = 255;

    /// <summary>The one whose rows have two numbers: a grade and its stars.</summary>
    const ushort WingRanks = 30300;

    readonly Dictionary<ushort, RankInfoMsg_20_1> dic = [];
    bool isWorship;

    /// <summary>The strongest may still be honoured today.</summary>
    public override bool ShowTips => isWorship;

    // ---- questions

    public bool HasData(ushort type) => dic.ContainsKey(type);
    /// <summary>0 = not ranked.</summary>
    public int GetMyPos(ushort type) => GetDataByType(type).pos;
    public int GetRankMaxNum(ushort type) => GetDataByType(type).info.Count;
    public RankInfoMsg_20_1 GetDataByType(ushort type) => dic.GetValueOrDefault(type) ?? new();

    /// <param name="index">0 is the first place.</param>
    public PRank? GetRankData(ushort type, int index)
    {
        var info = GetDataByType(type).info;
        // Nearly always they come in their order.
        if (index >= 0 && index < info.Count && info[index].pos == index + 1) return info[index];
        return info.Find(row => row.pos == index + 1);
    }

    public string GetLvlName(List<uint> lvl, ushort type) =>
        type == WingRanks ? Word("RankModel_100", lvl.ElementAtOrDefault(0), lvl.ElementAtOrDefault(1)) : $"{lvl.ElementAtOrDefault(0)}";

    public string GetRankName(uint rank) => rank switch { 1 => "icon_LVone", 2 => "icon_LVtwo", 3 => "icon_LVthree", _ => "" };

    // ---- changes

    public void UpdateMsg_20_1(RankInfoMsg_20_1 msg)
    {
        dic[msg.type] = msg;
        DataUpdate(UPDATE_INFO);
    }

    /// <param name="val">0 = not honoured yet.</param>
    public void UpdateRankWorkShipInfo(byte val)
    {
        isWorship = val == 0;
        DataUpdate(UPDATE_WORKSHIP_INFO);
    }

    public void ClearRankDic() => dic.Clear();
}
