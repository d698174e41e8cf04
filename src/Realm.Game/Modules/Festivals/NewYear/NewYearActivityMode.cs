namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>
/// A festival: eight parts, each with a clock and a red dot of its own. What the server says of them is in the other half.
/// </summary>
public sealed partial class NewYearActivityMode : BaseMode<NewYearActivityMode>, IFestivalMode
{
    public const int UPDATE_LOGINGIFT_INFO = 11;
    public const int UPDATE_LOGINGIFT_GETREWARD_INFO = 12;
    public const int UPDATE_ROBBER_INFO = 13;
    public const int UPDATE_THALYERLIGHT_INFO = 15;
    public const int UPDATE_THALYERLIGHT_BUY_INFO = 16;     // also when its page was seen
    public const int UPDATE_THALYERGIFT_INFO = 17;          // also when its page was seen
    public const int UPDATE_THALYERGIFT_BUY_INFO = 18;
    public const int UPDATE_Pay_Gift_Info = 256;
    public const int UPDATA_Consume_Gift_Info = 272;
    public const int UPDATE_Monster_Info = 288;
    public const int UPDATE_Monster_Hurt = 289;
    public const int UPDATE_Monster_Event = 290;
    public const int UPDATE_Monster_SelectRest = 291;       // also when the choice was refused
    public const int UPDATE_BLACKMARKET = 304;

    public delegate bool Filter(SysFestival row);

    const byte Open = 1, Recharges = 1, Spending = 3, InFestival = 1;
    const uint FirstRobber = 801001;
    /// <summary>The type of the robbers' quests, which others share.</summary>
    const int RobberTaskType = 16;

    static readonly uint[] parts =
    [
        Function.FestivalRecharge, Function.FestivalSpending, Function.BlackMarket, Function.FestivalLogin, Function.FestivalMonster, Function.RobberHunt,
        Function.TributeGifts, Function.LanternOffer,
    ];

    // ---- data, which the pages read

    public List<PPayActivityInfo>? cacheMsg_pay;
    public PGiftDungeonInfo? cacheMsg_monster;
    public ulong monsterHurt;
    /// <summary>The help that the player may choose from just now.</summary>
    public List<ushort>? monsterEventList;
    public GiftBlackMarketMsg_29_114? cacheMsg_blackMarket;
    public bool blackMarketClick;
    /// <summary>Pays for new goods on the black market in the place of diamonds.</summary>
    public uint blackMarketRefreshGoodsId = 100010;

    public List<PLoginActive> loginInfo = [];
    public byte loginGiftIsOpen;
    public uint loginGiftEndTime;

    public byte robberisOpen, status;
    public uint taskId, robberNextTime, robberEndTime;
    public ushort nowCount, maxCount;

    public byte ThayerIsOpen, ThayerBuyNum;
    public uint ThayerEndTime, ThayerGiftEndTime;
    /// <summary>The page has not been seen yet.</summary>
    public bool ThayerIsShowTips = true, ThayerGiftIsShowTips = true;
    public List<PGiftTeilTribute> ThayerGiftList = [];

    readonly Dictionary<uint, bool> tipsDic = [];

    static uint Now => (uint)ServerTime.Instance.Timestamp;

    public override void Clear()
    {
        SetBlackMarketClick(false);
        monsterEventList?.Clear();
        monsterHurt = 0;
        tipsDic.Clear();
        ShowTips = false;
        (cacheMsg_pay, cacheMsg_monster) = (null, null);
        base.Clear();
    }

    // ---- what runs

    /// <summary>The main screen asks every second.</summary>
    public bool IsOutTime()
    {
        foreach (uint part in parts)
            if (!IsOutTime(part)) return false;
        return true;
    }

    public bool IsOutTime(uint pId) => pId switch
    {
        Function.FestivalLogin => !LoginGiftIsOpen,
        Function.RobberHunt => !RobberIsOpen,
        Function.FestivalMonster => cacheMsg_monster == null || cacheMsg_monster.endTime < Now,
        Function.FestivalSpending => IsOver(GetConsumeGiftInfo()),
        Function.FestivalRecharge => IsOver(GetPayGiftInfo()),
        Function.BlackMarket => Now >= BlackMarketOutTime(),
        Function.TributeGifts => !CheckThayerGiftIsOpen(),
        Function.LanternOffer => !CheckThayerIsOpen(),
        _ => true,
    };

    static bool IsOver(PPayActivityInfo? info) => info == null || Now < info.startTime || Now >= info.endTime;

    public bool RobberIsOpen => robberisOpen == Open && Now < robberEndTime;
    public bool LoginGiftIsOpen => loginGiftIsOpen == Open && Now < loginGiftEndTime;
    public bool CheckThayerIsOpen() => Now < ThayerEndTime && ThayerIsOpen == Open;
    public bool CheckThayerGiftIsOpen() => Now < ThayerGiftEndTime;

    // ---- red dots

    public bool ShowTip(uint pId) => tipsDic.GetValueOrDefault(pId);

    public void SetHHHDState(uint id, bool state)
    {
        tipsDic[id] = state;
        ShowTips = tipsDic.ContainsValue(true);
    }

    // ---- questions of the pages

    public SysFestival? GetCfg(Filter filter) => BaseDataMgr.instance.GetDataListByType<SysFestival>().Find(row => filter(row));

    internal static bool IsMine(PPayActivityInfo info) => info.showType == InFestival;
    public PPayActivityInfo? GetPayGiftInfo() => cacheMsg_pay?.Find(static info => info.type == Recharges);
    public PPayActivityInfo? GetConsumeGiftInfo() => cacheMsg_pay?.Find(static info => info.type == Spending);

    public List<PLoginActive> LoginInfo => loginInfo;
    public uint LoginGiftEndTime => loginGiftEndTime;

    /// <summary>What can be claimed stands first, and what was missed last.</summary>
    public int Compare(PLoginActive l, PLoginActive r) => (l.state != Claimable, l.state, l.fatalism).CompareTo((r.state != Claimable, r.state, r.fatalism));

    public bool RobberTaskIsFinish => nowCount == maxCount;
    public int GetCurTaskType() => RobberTaskType;

    /// <summary>What the next robber brings; without one, what the first would.</summary>
    public uint GetCurTaskDropId() => Robbers.Find(row => row.task_id == (taskId == 0 ? FirstRobber : taskId))?.reward_show ?? 0;

    /// <summary>The robber whom the player is after. Another quest of the same type is none of the festival's.</summary>
    public TaskVo? HeldRobber => TaskModel.Instance.GetTaskVoByType(GetCurTaskType()) is { } held && Robbers.Exists(row => row.task_id == held.TaskId) ? held : null;

    static List<SysGiftTime> Robbers => BaseDataMgr.instance.GetDataListByType<SysGiftTime>();

    public bool ThayerCanBuy => ThayerBuyNum != 0;
    public bool ThayerGiftCanBuy => ThayerGiftList.Count > 0;
    /// <summary>Only the first is for sale.</summary>
    public PGiftTeilTribute GetThayerGiftId() => ThayerGiftList is [var first, ..] ? first : new();

    public ulong MonsterHurt => monsterHurt;
    public long GetNewYearMonsterOutTime() => cacheMsg_monster?.endTime ?? 0;
    public int GetNewYearMonsterRemainTime() => (int)Math.Max(0, GetNewYearMonsterOutTime() - ServerTime.GetMilliSecond() / 1000);
    public List<uint>? GetNewYearMonsterAward() => MonsterRow is { } row ? BaseDataMgr.instance.GetDropItems(row.hurt_reward, true) : null;
    public uint GetMonsterActSceneId() => MonsterRow?.junp_map ?? 0;
    SysGiftDungeon? MonsterRow => cacheMsg_monster == null ? null : BaseDataMgr.instance.GetDataById<SysGiftDungeon>(cacheMsg_monster.id);

    public uint BlackMarketOutTime() => cacheMsg_blackMarket?.endTime ?? 0;
    public uint BlackMarketNextRefreshTime() => cacheMsg_blackMarket?.nextRefreshTime ?? 0;
    public uint BlackMarketRefreshPrice() => cacheMsg_blackMarket?.refreshDiam ?? 0;
    public List<PGiftBlackMarket>? GetBlackMarketGoodsList() => cacheMsg_blackMarket?.list;

    /// <summary>How often the player may still buy it in this festival; negative is without a limit.</summary>
    public int GetBlackMarketGoodsRemainBuyTimes(uint key)
    {
        if (BaseDataMgr.instance.GetDataById<SysGiftBlackmarket>(key) is not { } row) return 0;
        if (row.num <= 0 || cacheMsg_blackMarket?.buyLog.Find(log => log.key == key) is not { } bought) return row.num;
        return (int)Math.Max(0, row.num - (long)bought.val);
    }
}
