namespace Realm.Game.Modules.Festivals.Competition;

/// <summary>A race in the list at the left of its window.</summary>
public sealed class CompeteRankVo
{
    public string name = "";
    /// <summary>The first row of the race's type.</summary>
    public SysListActivityVo vo = new();
    public uint endTime;
    public ushort myRank;
    public string? desc;
    /// <summary>0 while the race is not open.</summary>
    public uint rankType;
    public PRankActivity info = new();
    public string? tex_flag;
    /// <summary>The function that helps to win it.</summary>
    public uint panelId;
    public List<PRankActivityRole>? rankRole;
    /// <summary>The first of those to come.</summary>
    public bool isNext;
}
