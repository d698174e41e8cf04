namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>
/// The carnival's tasks, the stars that they bring and the prizes for those. It also says when the points reach something in the mall.
/// </summary>
public sealed class CarnivalModel : BaseMode<CarnivalModel>
{
    public const int UPDATE_CARNIVAL_INFO = 1, UPDATE_CARNIVAL_TASKREWARD = 2, UPDATE_CARNIVAL_STARREWARD = 3, CHECK_CARNIVAL_OPEN = 4,
        UPDATE_CURDAY_TASK = 5, UPDATE_STAR = 6;

    /// <summary>The days that have tasks.</summary>
    public const int Day = 5;

    /// <summary>The states of a task.</summary>
    public const byte InProgress = 1, Claimable = 2, Claimed = 3;

    const uint Mall = 100015, FirstStage = 1;

    uint curStage, curDay;
    SceneObject? display;
    bool isOpen, isEnd = true;
    bool _needCheckTaskRewardTips, _needCheckStarTips, taskWaits, starWaits;
    /// <summary>The highest sum of points that a card has told of.</summary>
    uint havOpenNum;

    public ActCarnivalInfoMsg_146_1 msg146_1 = new();

    static uint Now => (uint)ServerTime.Instance.Timestamp;
    static List<SysCarnival> Tasks => BaseDataMgr.instance.GetDataListByType<SysCarnival>();
    static SysCarnival? TaskOf(uint id) => BaseDataMgr.instance.GetDataById<SysCarnival>(id);

    // ---- questions

    /// <summary>For scripts.</summary>
    public uint CurTogDay { get; set; }

    /// <summary>The day whose tasks are new; 0 while there is no carnival.</summary>
    public uint CurDay { get => curDay; set => (curDay, curStage) = (value, GetActiviteStage(value)); }

    public uint MyStar
    {
        get;
        set
        {
            field = value;
            DataUpdate(UPDATE_STAR);
        }
    }

    /// <summary>Once it has ended, it stays so until the next sign-in.</summary>
    public bool ActIsOpen { get => isOpen && isEnd; set => isOpen = value; }

    public uint GetActiviteStage(uint curDay) => FirstStage;

    /// <summary>A task or a prize waits to be claimed.</summary>
    public override bool ShowTips
    {
        get
        {
            if (_needCheckTaskRewardTips) (_needCheckTaskRewardTips, taskWaits) = (false, CheckHaveTaskReward());
            if (_needCheckStarTips) (_needCheckStarTips, starWaits) = (false, CheckHaveStarReward());
            return taskWaits || starWaits;
        }
    }

    public bool CheckHaveTaskReward() => CurDay != 0 && Now <= msg146_1.endTime
        && msg146_1.list.Exists(task => task.state == Claimable && TaskOf(task.id)?.days <= CurDay);

    public bool CheckHaveStarReward() => GetCarnivalReward().Exists(prize => prize.stars <= MyStar && !CheckIsCollect(prize.stars));

    public bool CheckRedPointState(uint day) => CurDay >= day && msg146_1.list.Exists(task => task.state == Claimable && TaskOf(task.id)?.days == day);

    public bool CheckIsCollect(uint starID) => msg146_1.starRewarded.Contains(starID);

    public List<SysCarnivalReward> GetCarnivalReward() => BaseDataMgr.instance.GetDataListByType<SysCarnivalReward>().FindAll(prize => prize.act == curStage);

    /// <summary>The prize for the most stars.</summary>
    public SysCarnivalReward? GetCarnivalModel() => GetCarnivalReward().StableOrder((a, b) => a.stars.CompareTo(b.stars)).LastOrDefault();

    public List<SysCarnival> GetCarnivalVoByDay(uint curDay) => Tasks.FindAll(task => task.days == curDay);

    public bool IsSpecialType(uint type) => TaskOf(type)?.progress == 1;

    public string UpdateEndTime() => TimeUtil.GetTimeDdHhmm3((int)Math.Clamp(msg146_1.endTime - (long)Now, 0, int.MaxValue));

    // ---- changes

    public void ChangeCheckState() => _needCheckTaskRewardTips = _needCheckStarTips = true;

    public void ActEnds() => isEnd = false;

    public void UpdateCarnivalInfo(ActCarnivalInfoMsg_146_1 info)
    {
        msg146_1 = info;
        MyStar = info.star;
        CurDay = info.openDays;
        ActIsOpen = (long)info.endTime - Now >= 1 && CurDay != 0;
        ChangeCheckState();
        TeilTavernModel.Instance.OnRedPointUpdate();
        DataUpdate(UPDATE_CARNIVAL_INFO);
        DataUpdate(UPDATE_CURDAY_TASK);
    }

    /// <summary>A task was claimed.</summary>
    public void UpdateCarnivalInfo(ActCarnivalRewardMsg_146_2 taskReward)
    {
        MyStar = taskReward.star;
        msg146_1.list.Find(task => task.id == taskReward.id)?.state = Claimed;
        ChangeCheckState();
        TeilTavernModel.Instance.OnRedPointUpdate();
        DataUpdate(UPDATE_CARNIVAL_TASKREWARD);
    }

    /// <summary>A prize was claimed.</summary>
    public void UpdateCarnivalInfo(ActCarnivalStarRewardMsg_146_3 starReward)
    {
        if (!CheckIsCollect(starReward.starId)) msg146_1.starRewarded.Add(starReward.starId);
        _needCheckStarTips = true;
        TeilTavernModel.Instance.OnRedPointUpdate();
        DataUpdate(UPDATE_CARNIVAL_STARREWARD);
    }

    /// <summary>Tasks have come further. One that the list does not have is none of the player's.</summary>
    public void UpdateInfo(ActCarnivalUpdateMsg_146_5 update)
    {
        foreach (var news in update.list)
            if (msg146_1.list.Find(task => task.id == news.id) is { } task) (task.state, task.curNum) = (news.state, news.curNum);
        _needCheckTaskRewardTips = true;
        TeilTavernModel.Instance.OnRedPointUpdate();
        DataUpdate(UPDATE_CURDAY_TASK);
    }

    // ---- a monster among the prizes, for scripts

    public string GetModelPath(uint type, uint modelId) => type is 1 or 2 or 4 ? $"Model/Monster/{modelId}/Monster/{modelId}.assetbundle" : "";

    public void CreateModel(uint type, uint modelID) => BatchLoader.LoadUnit(UrlUtils.monsterModeUrl($"{modelID}", 1),
        $"Model/Monster/{modelID}/FBX/Materials/{modelID}00.assetbundle", LoadCallBall, Priority.UIObj);

    /// <summary>Each takes the place of the one before.</summary>
    public void LoadCallBall(SceneObject? obj, Picture? texture, bool repTexture)
    {
        if (display.Alive()) display.Destroy();
        display = obj;
        if (obj.Alive()) CarnivalView.Instance.SetModel(obj);
    }

    // ---- the mall

    /// <summary>A card tells once of each sum of points that buys something. The list begins with one that does not count.</summary>
    public void OpenCanBuyTips()
    {
        if (TeilTavernModel.Instance.GetActData(Mall)?.Find(static entry => entry.other2.Count > 0) is not { } offer || MapMode.Instance.IsChangingScene
            || offer.curN >= offer.maxN || offer.goodsList is not [var goods, ..]) return;
        uint points = RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.carnival);
        for (int at = offer.other2.Count - 1; at > 0; at--)
        {
            uint threshold = offer.other2[at].key;
            if (threshold <= havOpenNum || points < threshold) continue;
            CarnivalCanBuyTipsView.Instance.OpenTheView(goods.id);
            havOpenNum = threshold;
        }
    }
}
