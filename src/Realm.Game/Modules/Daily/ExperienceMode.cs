namespace Realm.Game.Modules.Daily;

/// <summary>The button of an activity has another state. Features raise it on the <see cref="ExperienceMode"/>.</summary>
public sealed class ExperienceActBtnUpdateEvent(int type, bool state)
{
    public int type = type;
    public bool state = state;
}

/// <summary>What can be done today and how far the player is with it: liveness, daily and timed activities, missed rewards.</summary>
public sealed partial class ExperienceMode : BaseMode<ExperienceMode>
{
    public const int UPDATE_EXPERIENCE_BTN_STATE = 1, UPDATE_LIVENESS = 2, UPDATE_REWARD = 3, UPDATE_MONEY = 4;
    public const int UPDATE_RewardFindAllInfoMsgs = 5, UPDATE_RewardFindOneInfoMsgs = 6, UPDATE_RewardFindOneKeyAllPriceInfoMsgs = 7,
        UPDATE_RewardFindOneKeyAllInfoMsgs = 8;
    public const int UPDATE_DAILYREWARD = 10, UPDATE_ERROR = 11, UPDATE_LIMITACT = 12;
    /// <summary>A red dot was worked out, whether or not it has changed.</summary>
    public const int UPDATE_HHHD = 20;
    public const int UPDATE_FINDBACK_SUCC = 255, UPDATE_FINDBACK = 69904;

    /// <summary>Puts what is used up behind everything else.</summary>
    const int OrderOfFinished = 100;

    /// <summary>The daily activity that the quest tracker shows.</summary>
    public SysDailyActivityVo? TaskDailyActivityVo;
    /// <summary>How far the player is with each daily activity, by its id.</summary>
    public Dictionary<uint, PLiveness> Infos = [];
    /// <summary>The chests that were opened today, by the points that they need.</summary>
    public Dictionary<ushort, byte> RewardInfo = [];
    /// <summary>The level from which the hub's button may show its bubble, and whether it has not yet.</summary>
    public uint limitLevel = 50;
    public bool One = true;

    List<SysDailyActivityVo>? openedActivityList;
    bool _dailyTaskHHHD, _isShowed, _isShowQiPao = true;

    public ushort CurLivenessValue { get; set; }
    public ushort GetRewardId { get; set; }
    public bool ShowQiPao { get => _isShowQiPao; set => _isShowQiPao = value; }
    public bool DailyTaskHHHD { get => _dailyTaskHHHD; set => SetDot(ref _dailyTaskHHHD, value); }
    /// <summary>The player has seen the daily page since the tickets last changed.</summary>
    public bool isShowed { get => _isShowed; set => SetDot(ref _isShowed, value); }

    static int Level => MeVo.instance.Level;

    public override void InitMode()
    {
        ActivityMode.Instance.AddListener(OnReceiveMode);
        RoleMode.Instance.AddListener(OnReceiveMode);
        TransPowerMode.Instance.AddListener(OnReceiveMode);
    }

    public override void Clear()
    {
        base.Clear();
        DailyTaskHHHD = limitActHasOpening = false;
    }

    // ---- questions

    public bool IsOpen => OpenLevelLimitManager.CheckOpenState(Function.Activities);

    /// <summary>The red dot of the hub's button.</summary>
    public bool IsShowTips => CheckCanGetReward() || isshowFindBackTips || DailyTaskHHHD || LimitActCanHHHD || costItemTips()
        || BloodRuinMode.Instance.RemainTimes != 0 || TeilTreasureModel.Instance.ShowTips || OffHookMode.Instance.ShowTips;

    /// <summary>The chests of the liveness bar.</summary>
    public List<SysLivenessVo> Chests => field ??= BaseDataMgr.instance.GetDataListByType<SysLivenessVo>();

    public bool CheckCanGetReward()
    {
        if (CurLivenessValue == 0) return false;
        foreach (var chest in Chests)
            if (chest.unikey <= CurLivenessValue && !RewardInfo.ContainsKey((ushort)chest.unikey)) return true;
        return false;
    }

    public bool costItemTips() => !isShowed
        && (CopyMode.Instance.CostItemNum != 0 || WorldLeaderMode.Instance.CostItemNum != 0 || DarkBossModel.Instance.CostItemNum != 0);

    /// <summary>The daily activities that are open. It is the kept list itself: the hub's order stays until something opens.</summary>
    public List<SysDailyActivityVo> GetActList() => RemoveCloseItem();

    public List<SysDailyActivityVo> RemoveCloseItem() =>
        openedActivityList ??= BaseDataMgr.instance.GetDataListByType<SysDailyActivityVo>()
            .FindAll(static vo => GameConfig.isFuncOpen(vo.id) && OpenLevelLimitManager.CheckOpenState(vo.id));

    /// <summary>Those that the quest tracker may list.</summary>
    public List<SysDailyActivityVo> GetActList_main() =>
        GetActList().FindAll(vo => vo.show_task == 1 && CheckIsOpen(vo) && vo.level <= Level && (vo.can_add != 0 || !IsUsedUp(vo)));

    public static bool CheckIsOpen(SysDailyActivityVo vo) => Level >= OpenLevelLimitManager.GetOpenLevel(vo.id);

    public bool CheckIsEnd(SysDailyActivityVo vo) => vo.limit >= 1 ? IsUsedUp(vo) : vo.can_add != 0;

    public static bool CheckIsOver(uint id) => BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(id) is { } vo ? Instance.IsUsedUp(vo)
        : Instance.Infos.GetValueOrDefault(id) is { totalTimes: not 0 } info && info.count >= info.totalTimes;

    public bool CheckIsMax(SysDailyActivityVo vo) => vo.max > 0 && InfoOf(vo)?.value >= vo.max;

    /// <summary>Whether there is a way to go on when the attempts are used up.</summary>
    public bool CheckOther(SysDailyActivityVo vo) => vo.id switch
    {
        ActivityId.DarkBoss => DarkBossModel.Instance.GetCostGoodId() is var ticket && (ticket == 0 || Owned(ticket) > 0),
        ActivityId.ExpDungeon => Owned(GoodsConst.ExpCopyItem) > 0,
        ActivityId.Materials => MaterialCopyModel.Instance.CheaskMopUpTimes(),
        _ => true,
    };

    /// <summary>How many more attempts at an activity the player could buy, or has tickets for.</summary>
    public int GetCanBuyTimes(uint id) => id switch
    {
        ActivityId.Arena => VIPModel.Instance.CanBuyTimes(priceType: 1042, vipType: 10, ArenaMode.Instance.myArenaVo.buyTimes),
        ActivityId.WorldBoss => VIPModel.Instance.CanBuyTimes(priceType: 1038, vipType: 8, WorldLeaderMode.Instance.bossInfo.remain),
        ActivityId.MiningWar => VIPModel.Instance.CanBuyTimes(priceType: 1043, vipType: 0, MiningWarMode.Instance.info.buyTimes),
        ActivityId.ExpDungeon => (int)Owned(GoodsConst.ExpCopyItem),
        ActivityId.DarkBoss => (int)Owned(DarkBossModel.Instance.GetCostGoodId()),
        _ => 0,
    };

    PLiveness? InfoOf(SysDailyActivityVo vo) => Infos.GetValueOrDefault((uint)vo.id);
    bool IsUsedUp(SysDailyActivityVo vo) => InfoOf(vo) is { } info && info.count >= (info.totalTimes != 0 ? info.totalTimes : vo.limit);
    bool PrizeWaits(SysDailyActivityVo vo) => InfoOf(vo) is { isReward: 1 };
    static uint Owned(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    // ---- orders

    /// <summary>Prizes first, then what can be played, then what could go on. Many pairs are equal: sort with a stable sort.</summary>
    public int SortCompare(SysDailyActivityVo l, SysDailyActivityVo r)
    {
        if (PrizeWaits(l) != PrizeWaits(r)) return PrizeWaits(l) ? -1 : 1;
        bool leftOpen = CheckIsOpen(l), rightOpen = CheckIsOpen(r), leftEnded = CheckIsEnd(l), rightEnded = CheckIsEnd(r);
        if (leftOpen && rightOpen && !leftEnded && !rightEnded) return l.order - r.order;
        if (leftOpen && !leftEnded && rightEnded) return -1;
        if (rightOpen && !rightEnded && leftEnded) return 1;
        if (!leftEnded || !rightEnded) return leftOpen ? -1 : rightOpen ? 1 : l.order.CompareTo(r.order);

        if (CheckOther(l) != CheckOther(r)) return CheckOther(l) ? -1 : 1;
        if (CheckOther(l) && (l.can_add != 0 || r.can_add != 0))
            return l.can_add == 0 ? 1 : r.can_add == 0 ? -1 : (int)l.can_add - (int)r.can_add;
        return CheckIsMax(l).CompareTo(CheckIsMax(r));
    }

    public int Sort(SysDailyActivityVo vo, SysDailyActivityVo vo1) => Check(vo) - Check(vo1);
    public int Check(SysDailyActivityVo vo) => vo.order + (CheckIsOver((uint)vo.id) ? OrderOfFinished : 0);

    // ---- red dots and hints

    void SetDot(ref bool dot, bool value)
    {
        dot = value;
        DataUpdate(UPDATE_HHHD);
    }

    public void CheckDailyTaskHHHD()
    {
        DailyTaskHHHD = false;
        if (GetActList().Exists(AsksForDot)) DailyTaskHHHD = true;
    }

    bool AsksForDot(SysDailyActivityVo vo)
    {
        if (vo.hd == 0 || CheckIsEnd(vo) || vo.id == ActivityId.TrainingCamp && HangUpMode.Instance.time == 0) return false;
        if (vo.id == ActivityId.MoneyTree && MoneyTreeMode.Instance.info.list is [var tree, ..] && tree.freeTime < Now) return true;
        return PrizeWaits(vo) || CheckIsOpen(vo);
    }

    /// <summary>The bubble comes once in a visit, and goes when nothing is left to do.</summary>
    public void checkQiPqoTips()
    {
        bool somethingLeft = Level >= limitLevel && BaseDataMgr.instance.GetDataListByType<SysDailyActivityVo>()
            .Exists(vo => vo.each != 0 && vo.level <= Level && GameConfig.isFuncOpen(vo.id) && !IsUsedUp(vo));
        if (!somethingLeft) ShowQiPao = false;
        else if (One) (ShowQiPao, One) = (true, false);
    }

    // ---- changes

    public void LivenessInfo(LivenessInfoMsg_53_1 msg)
    {
        CurLivenessValue = msg.value;
        ExperienceControl.Instance.GetGodStoneInfo();
        (Infos, RewardInfo) = ([], []);
        foreach (var info in msg.info) Infos[info.id] = info;
        foreach (ushort chest in msg.rewardInfo) RewardInfo[chest] = 1;
        CheckDailyTaskHHHD();
        DataUpdate(UPDATE_LIVENESS);
        checkQiPqoTips();
    }

    /// <summary>Liveness becomes time in the training camp; the open hub hears of both with that answer.</summary>
    public void UpdateLivenessInfo(LivenessInfoUpdateMsg_53_2 msg)
    {
        (CurLivenessValue, Infos[msg.info.id]) = (msg.value, msg.info);
        CheckDailyTaskHHHD();
        HangUpControl.Instance.Sen_8_80();
        TaskNavigator.Instance.SetAllTask(false);
        checkQiPqoTips();
    }

    public void RewardCallback(ushort id)
    {
        GetRewardId = id;
        RewardInfo.TryAdd(id, 1);
        DataUpdate(UPDATE_REWARD);
    }

    public void UpdateDailyRewardMsgs()
    {
        ExperienceControl.Instance.GetInfo();
        TaskDailyActivityVo = null;
        DataUpdate(UPDATE_DAILYREWARD);
        if (MapParser.Instance.IsHangUp) HangUpControl.Instance.Sen_8_80();
    }

    public void UpdateError() => DataUpdate(UPDATE_ERROR);

    public void UpdateMoney(uint value)
    {
        MeVo.instance.livenessCoin = value;
        DataUpdate(UPDATE_MONEY);
    }

    public void UpdateActBtn(int type, bool state) =>
        DataUpdateWithParam(UPDATE_EXPERIENCE_BTN_STATE, new ExperienceActBtnUpdateEvent(type, state));

    // ---- what may open an activity

    public void OnHeroLvUp() => openedActivityList = null;
    public void OnHeroVipLvUp() => openedActivityList = null;
    public void OnHeroTaskChanged() => openedActivityList = null;
    public void OnServerDayChanged() => openedActivityList = null;

    public void OnReceiveMode(object sender, int code)
    {
        switch (sender, code)
        {
            case (ActivityMode, ActivityMode.CLOSE_FUN_CHANGED):
                openedActivityList = null;
                break;
            case (RoleMode, RoleMode.PLAYER_UPGRADE_INFO) when !LimitActCanHHHD:
            case (TransPowerMode, TransPowerMode.UPDATE_TIME):
                UpdateLimitActHHHd();
                break;
        }
    }

    // ---- for scripts

    /// <summary>A window opens over the hub. Answers whether it shows the money bar.</summary>
    public bool OpenTheViewIsHideExperView(int panelId) => false;
    public void CloseTheViewIsShowExperView(int panelId) { }
    public void Add_list_activityId(int type) { }
    public void UpdateMsg_LevelChange() { }
}
