namespace Realm.Game.Modules.EventGames.Invasion;

/// <summary>Invaders stand in the fields. Teams follow them to where they come from, so often a day.</summary>
public sealed class VoidInvasionMode : BaseMode<VoidInvasionMode>
{
    public const int UPDATE_COUNTLEFT = 1, CopyFinish = 3;

    public int countLeft;
    List<SysMonsterInvasion>? voidInvasionList;

    public List<SysMonsterInvasion> VoidInvasionList => voidInvasionList ??= BaseDataMgr.instance.GetDataListByType<SysMonsterInvasion>();

    /// <summary>The invasion whose dungeon the player is in.</summary>
    SysMonsterInvasion? curMonsterInvasion => VoidInvasionList.Find(static row => row.copy == MapParser.Instance.MapId);

    public string GetMonsterName() => BaseDataMgr.instance.getSysMonsterVo(curMonsterInvasion?.monster ?? 0)?.name ?? "";
    public uint GetTargetMapRecFightPoint() => curMonsterInvasion?.power ?? 0;
    public uint[] GetRewards() => curMonsterInvasion?.show ?? [];

    public void UpdateCount(InvasionTimeInfoMsg_140_4 msg)
    {
        countLeft = Math.Max(0, msg.maxTimes - msg.useTimes);
        DataUpdate(UPDATE_COUNTLEFT);
    }

    public void CopyFinished() => DataUpdate(CopyFinish);

    /// <summary>A free invader was tapped: nobody follows it alone.</summary>
    public void FindTeam()
    {
        if (VoidInvasionList.Find(static row => row.map == MapParser.Instance.MapId) is { } here) TeamSelectView.Instance.OpenView(true, here.copy);
    }
}
