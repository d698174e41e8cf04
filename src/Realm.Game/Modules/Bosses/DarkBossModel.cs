namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossModel : BaseMode<DarkBossModel>
{
    public uint GetCostGoodId() => 0;
    public void UpdateCostItemNum(bool changed) { }
    public void TryCreateHeadStone() { }
    public bool IsNotMyGroup(ActionDisplay display) => true;
    public void OnMonsterDieEvent(uint monsterId) { }
    public uint CostItemNum;
    /// <summary>Fights for dark bosses that the player may still begin today.</summary>
    public byte RemanTimes;
    public uint GetMyFouceAndAliveBossId() => 0;
    /// <summary>Whom the player helps, and whom somebody else helps; 0 for nobody.</summary>
    public ulong GetMyAssitId() => 0;
    public ulong GetBeAssistId(ulong assistId) => 0;

    /// <summary>Whether a fight lists somebody among those whom one can strike: neither the fallen nor anybody of the player's own side.</summary>
    public bool IsShowFight(ulong roleId)
    {
        ulong me = MeVo.instance.Id;
        if (PlayerMgr.instance.getPlayer(roleId) is not { CurHp: > 0 } || roleId == me || roleId == GetMyAssitId() || GetBeAssistId(roleId) == me) return false;
        return TeamMode.Instance.MyTeamInfo?.list.Exists(member => member.id == roleId) != true;
    }

    /// <summary>How often one can still help others today.</summary>
    public int GetAssistCount() => 0;
}
