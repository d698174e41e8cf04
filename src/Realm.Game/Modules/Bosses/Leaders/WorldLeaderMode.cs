/*
 * Keeps the latest server messages about the leaders of the world and answers questions from them.
 * WorldLeaderControl passes the messages in; the update methods store the new state first and only
 * then raise DataUpdate with a code for the kind of change, so listeners already read the new
 * values. Some messages are later changed in place: bossInfo takes in the counts of a purchase as
 * well as those of the last full list.
 */
namespace Realm.Game.Modules.Bosses.Leaders;

/// <summary>The leaders of the world: which are there, what the player may still do, and how the present fight stands.</summary>
public sealed class WorldLeaderMode : BaseMode<WorldLeaderMode>
{
    public const int UPDATE_INFO = 1, UPDATE_BATTLE_INFO = 2, UPDATE_LOG = 3, UPDATE_TIMES = 4, UPDATE_OWNERINFO = 5;

    const byte FirstVisit = 1;

    public WildLeaderInfoMsg_135_1 bossInfo = new();
    /// <summary>Kept for scripts: the log comes with the reminders.</summary>
    public List<PBossLog> logList = [];
    public WildLeaderRankMsg_135_3 battleInfo = new();
    /// <summary>
    /// Follows remainTimes; whoever sets the counts in bossInfo must set this too, as UpdateInfo
    /// and UpdateTimes do.
    /// </summary>
    bool hasRemainTimes;
    uint goodsId;
    public uint CostItemNum;

    /// <summary>Whose the boss is; 0 stands for nobody's.</summary>
    public WildLeaderOwnerInfoMsg_135_10? ownerInfo { get; private set; }

    public bool HasRemainTimes => hasRemainTimes && OpenLevelLimitManager.CheckOpenState(Function.WorldLeader);

    // ---- questions

    /// <summary>What gives another attempt.</summary>
    public uint GetGoodsId()
    {
        // The ticket is the third number of the first row: [[5, 10, 777]] gives 777. It is looked
        // up until one is found and then kept; a missing entry or a shorter row leaves 0, which
        // callers take as no ticket.
        if (goodsId == 0 && BaseDataMgr.instance.GetDataById<SysMiscClient>(GameConst.BuyTimes_WildLeader)?.num is [[_, _, var ticket, ..], ..]) goodsId = ticket;
        return goodsId;
    }

    /// <summary>
    /// A boss counts as alive when its rebornTime is 0. The first such boss that is followed wins,
    /// and 0 means there is none.
    /// </summary>
    public uint GetMyFouceAndAliveBossId() =>
        bossInfo.bossInfo.Find(static boss => boss.rebornTime == 0 && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.WorldLeader, boss.bossId))?.bossId ?? 0;

    /// <summary>Whoever fights on the target's side.</summary>
    public List<ActionDisplay>? GetAttackTeamList(ActionDisplay? attacker)
    {
        if (attacker == null) return null;
        // Anything that is not a player, and a player without a team, has team 0 and so fights
        // alone.
        uint team = (attacker as RoleDisplay)?.PlayerVo?.TeamId ?? 0;
        if (team == 0) return [attacker];
        List<ActionDisplay> mates = [];
        // The attacker is not added by hand: they are in the result only if they are in
        // playerList.
        foreach (var player in AppMap.Instance.playerList)
            if (player.PlayerVo?.TeamId == team) mates.Add(player);
        return mates;
    }

    // ---- changes

    public void UpdateInfo(WildLeaderInfoMsg_135_1 msg)
    {
        bossInfo = msg;
        hasRemainTimes = msg.remainTimes != 0;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateBattleInfo(WildLeaderRankMsg_135_3 msg)
    {
        battleInfo = msg;
        DataUpdate(UPDATE_BATTLE_INFO);
    }

    public void UpdateTimes(WildLeaderBuyEnterCountMsg_135_7 msg)
    {
        (bossInfo.remain, bossInfo.remainTimes) = (msg.remain, msg.remainTimes);
        hasRemainTimes = msg.remainTimes != 0;
        DataUpdate(UPDATE_TIMES);
    }

    public void UpdateFollow(WildLeaderFocusMsg_135_8 msg)
    {
        // Word of a boss that is not in the list is dropped, and no update is raised.
        if (bossInfo.bossInfo.Find(boss => boss.bossId == msg.bossId) is not { } boss) return;
        boss.focus = msg.opType;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateOwnerInfo(WildLeaderOwnerInfoMsg_135_10 msg)
    {
        ownerInfo = msg;
        DataUpdate(UPDATE_OWNERINFO);
    }

    /// <summary>Where the player is alone with copies, the client says whose the boss is.</summary>
    public void SetFalseOwner(PlayerVo player) => UpdateOwnerInfo(new()
    {
        customIcon = player.customIcon ?? player.custom_icon ?? "", roleId = player.Id, name = player.Name ?? "", sex = player.sex, job = player.job,
    });

    /// <summary>On the first visit they are peaceful; later every other one strikes.</summary>
    public void CreateRobot(WildLeaderMirrorMsg_135_6 msg)
    {
        foreach (var (place, record) in msg.list.Index())
        {
            var robot = VoUtils.ToPlayerVo(record)!;
            // With a later visit, places 0 and 2 get PVP and place 1 gets PVE.
            robot.FightMode = msg.enterCount == FirstVisit || place % 2 == 1 ? FightMode.PVE : FightMode.PVP;
            PlayerMgr.instance.addPlayer(robot);
        }
    }

    public void UpdateCostItemNum(bool changed)
    {
        if (!changed) return;
        uint count = GoodsMode.Instance.getGoodsCountInBag(GetGoodsId());
        // Compared before the new count is stored; any difference, up or down, clears isShowed.
        if (count != CostItemNum) ExperienceMode.Instance.isShowed = false;
        CostItemNum = count;
    }

    public void ClearBattleInfo()
    {
        (battleInfo.myDamage, battleInfo.myRank) = (0, 0);
        // The list is emptied in place and no update is raised, so views are not told of it.
        battleInfo.ranks.Clear();
    }
}
