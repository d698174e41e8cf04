namespace Realm.Game.Modules.Bosses.Dark;

/// <summary>The dark bosses: which are there, the entries that the player has left, and who helps whom.</summary>
public sealed class DarkBossModel : BaseMode<DarkBossModel>
{
    public const int Update_DarkBossInfo = 1, Update_BossHP = 2, Update_BuyEnterNum = 3, Update_BossReborn = 4, Update_BossFocus = 5, Update_RemanTimes = 6,
        UPDATE_ASSIST_INFO = 7, UPDATE_ASSIST_COUNT = 8, UPDATE_OTHER_ASSIST_INFO = 9, UPDATE_LOG = 10;

    const int Group = (int)BossRemindMode.BossType.DarkBoss;
    const byte Helps = 1, Followed = 1;

    DarkBossAssistInfoMsg_157_9? myAssistInfo;
    DarkBossAssistCountMsg_157_7? myAssistCount;
    DarkBossInfoMsg_157_1? cacheMsg;
    /// <summary>Kept for scripts: the log comes with the reminders.</summary>
    public List<PBossLog> logList = [];
    bool isAutoTarget;
    /// <summary>Fights for dark bosses that the player may still begin today.</summary>
    public byte RemanTimes;
    uint costGoodsId;
    readonly List<ulong> otherAssistListIds = [];
    /// <summary>Whom each helper helps.</summary>
    readonly Dictionary<ulong, ulong> otherAssistDic = [];
    /// <summary>Tickets in the bag.</summary>
    public uint CostItemNum;
    public List<PDarkBoss> DarkBossInfo = [];

    // ---- bosses

    public override bool ShowTips => OpenLevelLimitManager.CheckOpenState(Function.DarkBoss) && (RemanTimes > 0 || CostItemNum > 0);

    public PDarkBoss? Find(uint bossId) => DarkBossInfo.Find(boss => boss.bossId == bossId);

    /// <summary>Seconds until it is back; 0 while it is there.</summary>
    public int GetBossCD(uint bossId) => (int)Math.Max(0, (long)GetBossEndTime(bossId) - ServerTime.Instance.Timestamp);

    public uint GetBossEndTime(uint bossId) => Find(bossId)?.refreshTime ?? 0;
    public uint GetBossIdByMap(uint mapId) => BossOf(mapId)?.monster ?? 0;
    public int GetBuyTimes() => cacheMsg?.buyTimes ?? 0;

    static SysBossFight? BossOf(uint mapId) => BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.group == Group && boss.map == mapId);

    public uint GetMyFouceAndAliveBossId() => cacheMsg?.info.Find(static boss =>
        boss is { hp: > 0, refreshTime: 0 } && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.DarkBoss, boss.bossId))?.bossId ?? 0;

    public void UpdateDarkBossInfo(DarkBossInfoMsg_157_1 msg)
    {
        (cacheMsg, RemanTimes, DarkBossInfo) = (msg, msg.remanTimes, msg.info);
        DataUpdate(Update_DarkBossInfo);
    }

    public void UpdateBossReborn(DarkBossNotifyRebornMsg_157_3 msg)
    {
        if (Find(msg.bossId) is not { } boss) return;
        (boss.refreshTime, boss.hp) = (0, msg.hpFull);
        DataUpdateWithParam(Update_BossReborn, boss);
        TryDelHeadStone(msg.bossId);
    }

    public void UpdateBossFocus(DarkBossFocusMsg_157_2 msg)
    {
        if (Find(msg.bossId) is not { } boss) return;
        boss.isFocus = msg.opType == Followed;
        DataUpdateWithParam(Update_BossFocus, boss);
    }

    public void UpdateLog(List<PBossLog> logList)
    {
        this.logList = logList;
        DataUpdate(UPDATE_LOG);
    }

    // ---- entries

    /// <summary>What gives another entry.</summary>
    public uint GetCostGoodId()
    {
        if (costGoodsId == 0) costGoodsId = Misc.Num(GameConst.BuyTimes_DarkBoss, column: 2);
        return costGoodsId;
    }

    public void UpdateRemanTimes(byte remanTimes)
    {
        RemanTimes = remanTimes;
        DataUpdate(Update_RemanTimes);
    }

    public void UpdateBuyEnterNum(DarkBossBuyTimesMsg_157_4 msg)
    {
        RemanTimes = msg.remanTimes;
        DataUpdate(Update_BuyEnterNum);
    }

    public void UpdateCostItemNum(bool changed)
    {
        if (!changed) return;
        uint count = GoodsMode.Instance.getGoodsCountInBag(GetCostGoodId());
        if (count != CostItemNum) ExperienceMode.Instance.isShowed = false;
        CostItemNum = count;
    }

    // ---- stones

    /// <summary>One stands where a boss fell until it is back.</summary>
    void CreateHeadStone(SysBossFight? boss, string words)
    {
        if (boss is not { coordinate: [var column, var row, ..] } || GetBossCD(boss.monster) < 1 || AppMap.Instance.GetHeadStone(boss.monster) != null) return;
        DisplayCreater.CreateHeadStone(boss.monster, new Vector3(column, row, 0) * TileConstant.TILE_SIZE, GetBossEndTime(boss.monster), Word(words, boss.name), null);
    }

    public void OnMonsterDieEvent(uint monsterId)
    {
        if (!MapParser.Instance.IsDarkBoss) return;
        uint map = MapParser.Instance.MapId;
        CreateHeadStone(BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.monster == monsterId && boss.group == Group && boss.map == map), "DarkBossModel_100");
    }

    public void TryCreateHeadStone() => CreateHeadStone(BossOf(MapParser.Instance.MapId), "DarkBossModel_200");
    public void TryDelHeadStone(uint monsterId) => AppMap.Instance.GetHeadStone(monsterId)?.Dispose();

    // ---- help

    public DarkBossAssistInfoMsg_157_9? MyAssistInfo => myAssistInfo;
    public DarkBossAssistCountMsg_157_7? MyAssistCount => myAssistCount;

    public bool IsInAssist() => myAssistInfo?.state == Helps;
    /// <summary>Whom the player helps, and whom somebody else helps; 0 for nobody.</summary>
    public ulong GetMyAssitId() => myAssistInfo?.assistId ?? 0;
    public ulong GetBeAssistId(ulong assistId) => otherAssistDic.GetValueOrDefault(assistId);
    public bool OtherIsAssistState(ulong id) => otherAssistDic.ContainsKey(id);
    /// <summary>How often one can still help others today.</summary>
    public int GetAssistCount() => myAssistCount?.count ?? 0;
    /// <summary>Seconds until the player can call for help again.</summary>
    public int AssistCD => (int)Math.Max(0, (long)(myAssistInfo?.cd ?? 0) - ServerTime.Instance.Timestamp);

    public void UpdateAssistCount(DarkBossAssistCountMsg_157_7 msg)
    {
        myAssistCount = msg;
        DataUpdate(UPDATE_ASSIST_COUNT);
    }

    public void UpdateAssistInfo(DarkBossAssistInfoMsg_157_9 info)
    {
        myAssistInfo = info;
        DataUpdate(UPDATE_ASSIST_INFO);
    }

    public void UpdateMsg_157_8(uint cd) => myAssistInfo?.cd = cd;

    /// <param name="ids">Pairs: somebody, and who helps them. The last of an odd number has no partner.</param>
    public void UpdateOtherAssistState(List<ulong> ids)
    {
        otherAssistDic.Clear();
        otherAssistListIds.Clear();
        for (int i = 0; i + 1 < ids.Count; i += 2)
        {
            otherAssistListIds.Add(ids[i + 1]);
            otherAssistDic[ids[i + 1]] = ids[i];
        }
        DataUpdate(UPDATE_OTHER_ASSIST_INFO);
    }

    // ---- friend and foe

    /// <summary>While a fight lasts, the hero strikes by itself. Without this it has no target, either.</summary>
    public bool IsAutoTarget
    {
        get => isAutoTarget;
        set
        {
            isAutoTarget = value;
            if (!value) AppMap.Instance.me?.SetAttackRole(null, true);
        }
    }

    /// <summary>
    /// Whether somebody is neither whom the player helps, nor who helps the same, nor who helps the player. A friend is no target any more.
    /// </summary>
    public bool IsNotMyGroup(ActionDisplay display)
    {
        var owner = display as RoleDisplay ?? (display as PetDisplay)?.MasterDisplay;
        if (owner is not { ID: not 0 and var id }) return true;
        ulong helped = GetMyAssitId();
        if (id != helped)
        {
            ulong theirs = GetBeAssistId(id);
            if (theirs == 0 || theirs != helped && theirs != MeVo.instance.Id) return true;
        }
        if (AppMap.Instance.me is { } me && me.AttackRoleDis == owner) me.SetAttackRole(null, true);
        return false;
    }

    /// <summary>Whether a fight lists somebody among those whom one can strike: neither the fallen nor anybody of the player's own side.</summary>
    public bool IsShowFight(ulong roleId)
    {
        ulong me = MeVo.instance.Id;
        if (PlayerMgr.instance.getPlayer(roleId) is not { CurHp: > 0 } || roleId == me || roleId == GetMyAssitId() || GetBeAssistId(roleId) == me) return false;
        return TeamMode.Instance.MyTeamInfo?.list.Exists(member => member.id == roleId) != true;
    }
}
