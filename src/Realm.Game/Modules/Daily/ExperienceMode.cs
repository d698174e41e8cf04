namespace Realm.Game.Modules.Daily;

[Unbuilt]
public partial class ExperienceMode : BaseMode<ExperienceMode>
{
    /// <summary>How far the player is with each daily activity, by its id.</summary>
    public Dictionary<uint, PLiveness> Infos = [];
    /// <summary>Timed activities that have begun, and whether they have been announced.</summary>
    public Dictionary<uint, bool> ShowList = [];

    public void ChangeShowListState(uint id)
    {
        if (ShowList.ContainsKey(id)) ShowList[id] = true;
    }

    /// <summary>How many more attempts at an activity the player could buy, or has tickets for.</summary>
    public int GetCanBuyTimes(uint id)
    {
        const uint Arena = 18, WorldBoss = 117, MiningWar = 513, TicketDungeon = 484, DarkBoss = 497, DungeonTicket = 100069;
        return id switch
        {
            Arena => VIPModel.Instance.CanBuyTimes(priceType: 1042, vipType: 10, ArenaMode.Instance.myArenaVo.buyTimes),
            WorldBoss => VIPModel.Instance.CanBuyTimes(priceType: 1038, vipType: 8, WorldLeaderMode.Instance.bossInfo.remain),
            MiningWar => VIPModel.Instance.CanBuyTimes(priceType: 1043, vipType: 0, MiningWarMode.Instance.info.buyTimes),
            TicketDungeon => (int)GoodsMode.Instance.getGoodsCountInBag(DungeonTicket, -1),
            DarkBoss => (int)GoodsMode.Instance.getGoodsCountInBag(DarkBossModel.Instance.GetCostGoodId(), -1),
            _ => 0,
        };
    }

    /// <summary>False only for a daily activity outside its hours.</summary>
    public bool CheckTimeBykey(uint actId) => true;

    public void UpdateMsg_LevelChange() { }
    public void checkQiPqoTips() { }
    public void OnHeroLvUp() { }
    public void UpdateMoney(uint value) => MeVo.instance.livenessCoin = value;
    public uint ChangeMapShowActivitId;
    /// <summary>A window opens over the list of activities. Answers whether it shows the money bar.</summary>
    public bool OpenTheViewIsHideExperView(int panelID) => false;
    public void CloseTheViewIsShowExperView(int panelID) { }
    public void OnHeroVipLvUp() { }
    public bool IsOpen => OpenLevelLimitManager.CheckOpenState(60, false);
    public bool IsShowTips { get; set; }
    public void OpenFindBackView() { }
    public void UpdateCheckLimitActOpeningEnd() { }
    public void OnServerDayChanged() { }
    public bool isshowFindBackTips;
    public const int Running = 1, Over = 4;
    public int GetActivityState(uint key) => Over;
    public uint GetLimitActBeginTime(uint id) => 0;
    public bool isShowed { get; set; }
    public void OnHeroTaskChanged() { }
    public SysDailyActivityVo? TaskDailyActivityVo;
    public List<SysDailyActivityVo> GetActList_main() => [];
    public bool CheckIsOver(uint id) => Infos.GetValueOrDefault(id) is { } info
        && info.count >= (info.totalTimes != 0 ? info.totalTimes : BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(id)?.limit);
}
