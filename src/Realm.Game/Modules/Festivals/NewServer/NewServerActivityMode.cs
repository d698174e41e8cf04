/*
 * Holds the last state the server sent for bosses, wedding, bloodline, recharge, wheel and gifts,
 * and answers questions about it. The UpdateMsg methods fill the caches, and windows read them
 * through the getters after DataUpdate has called them. CD is the base of all questions about
 * time, and tipsDic of those about waiting rewards. Until the first message of a part arrives its
 * cache is null or empty; its time then reads as over, and its getters give null, 0, false or a
 * usual value.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>What runs in a new server's first week, as the server last told it. Its parts are called by their functions.</summary>
public sealed partial class NewServerActivityMode : BaseMode<NewServerActivityMode>, IFestivalMode
{
    public const int giftKey = 2000000;
    public const uint turntableBuyPriceKey_once = 4808, turntableBuyPriceKey_morce = 4809, turntableBuyTimesKey_once = 1022, turntableBuyTimesKey_morce = 1023;

    /// <summary>
    /// DataUpdate passes these codes on and listeners choose by them, as the gift window does with
    /// UPDATE_GIFT, so no two may be equal.
    /// </summary>
    public const int UPDATE_BOSS_AWARD_GET = 9, UPDATE_BOSS = 16, UPDATE_WEDDING = 17, UPDATE_BLOOD = 18, UPDATE_PAYAWARD = 19, UPDATE_TURNTABLE = 20,
        UPDATE_TURNTABLE_LUCKY = 321, UPDATE_GIFT = 322;

    const byte ShownInCelebration = 2;
    /// <summary>
    /// These stand in while the server has sent no wheel state, or when the table has no entry.
    /// </summary>
    const int UsualMaxLucky = 200, UsualOnce = 1, UsualMore = 5;

    GiftActBossInfoMsg_29_127? bossCacheData;
    GiftActMarryInfoMsg_29_129? weddingCacheData;
    GiftActBloodInfoMsg_29_131? bloodCacheData;
    readonly List<PPayActivityInfo> payAwardCacheData = [];
    GiftActRouletteInfoMsg_29_137? turnTableCacheData;
    GiftNewServGiftInfoMsg_29_139? giftCacheData;

    /// <summary>The parts in which something waits.</summary>
    readonly Dictionary<uint, bool> tipsDic = [];

    /// <summary>How many gifts there are.</summary>
    int allTypeNum;

    /// <summary>The player has looked at the gifts, and their button need not shine any more.</summary>
    public bool NewServerGiftClickState;

    /// <summary>Something waits on a page of the celebration.</summary>
    public bool CelebrationWaits { get; private set; }

    /// <summary>
    /// Counted once here. Before that the number is 0, and ShowTips is false because no list is
    /// shorter than 0.
    /// </summary>
    public override void InitMode() => allTypeNum = BaseDataMgr.instance.GetGiftListByID(giftKey).Count;

    // ---- time

    /// <summary>The seconds that are left of a part.</summary>
    public int CD(uint pId)
    {
        long now = ServerTime.Instance.Timestamp;
        // A case whose condition fails falls through to 0, so a recharge that has not begun counts
        // as having no time left, just as one without data does.
        long end = pId switch
        {
            Function.FirstVictories when bossCacheData?.actId > 0 => bossCacheData.expire,
            Function.CelebrationRecharge when GetPayGiftInfo() is { } pay && now >= pay.startTime => pay.endTime,
            Function.CelebrationWedding => weddingCacheData?.expire ?? 0,
            Function.CelebrationBloodline => bloodCacheData?.expire ?? 0,
            Function.CelebrationWheel => turnTableCacheData?.expire ?? 0,
            Function.NewServerGifts => giftCacheData?.expire ?? 0,
            _ => 0,
        };
        // The limits are applied before the cast: an end of 1000 at time 1060 gives -60 and
        // becomes 0, and a very distant end cannot overflow the int.
        return (int)Math.Clamp(end - now, 0, int.MaxValue);
    }

    /// <summary>
    /// True for a part without data and for an unknown function too, since CD gives 0 for both.
    /// </summary>
    public bool IsOutTime(uint pId) => CD(pId) < 1;

    /// <summary>The celebration is over. Bosses and gifts have windows of their own.</summary>
    public bool IsOutTime() => IsOutTime(Function.CelebrationWedding) && IsOutTime(Function.CelebrationBloodline)
        && IsOutTime(Function.CelebrationRecharge) && IsOutTime(Function.CelebrationWheel);

    // ---- what waits

    public bool ShowTip(uint pId) => tipsDic.GetValueOrDefault(pId);

    public void SetHHHDState(uint id, bool state)
    {
        // The entry is written first, because the sum over all parts reads it.
        tipsDic[id] = state;
        CalcuteAllHHHD();
    }

    /// <summary>
    /// The boss rewards are left out, as they are no page of the celebration; ShowTip still answers
    /// for them.
    /// </summary>
    void CalcuteAllHHHD() => CelebrationWaits = tipsDic.Any(static tip => tip.Key != Function.FirstVictories && tip.Value);

    // ---- first victories

    public uint GetBossActId() => bossCacheData?.actId ?? 0;
    /// <summary>
    /// This is the cached list itself, so a change made by a caller would change the cache.
    /// </summary>
    public List<PActBoss>? GetBossInfo() => bossCacheData?.list;
    public PActBoss? GetBossInfo(ulong bossId) => GetBossInfo()?.Find(boss => boss.bossId == bossId);
    /// <summary>
    /// The first boss with a waiting reward; null means that none waits, and BossChanged sets the
    /// hint by that.
    /// </summary>
    public PActBoss? GetBossInfo_CanGet() => GetBossInfo()?.Find(CanGet);
    public bool BossAwardCanGet(ulong bossId) => GetBossInfo(bossId) is { } boss && CanGet(boss);
    /// <summary>
    /// Searches the rewards of all bosses in order, so the id must be unique across bosses and not
    /// only within one.
    /// </summary>
    public PActBossReward? GetBossKV(uint id) => GetBossInfo()?.SelectMany(static boss => boss.rewardInfo).FirstOrDefault(reward => reward.id == id);

    /// <summary>
    /// One waiting reward is enough, even if the boss's others are claimed.
    /// </summary>
    static bool CanGet(PActBoss boss) => boss.rewardInfo.Exists(static reward => reward.state == (byte)StatusReward.Get);

    // ---- the celebration

    public List<PActMarryRank>? GetMarryRankList() => weddingCacheData?.list;
    /// <summary>
    /// Without data the state is 0.
    /// </summary>
    public int GetMarryAwardState() => weddingCacheData?.state ?? 0;
    public PGoodsSimple? GetMarryAward() => weddingCacheData?.reward.FirstOrDefault();
    public List<PActBlood>? GetBloodList() => bloodCacheData?.list;
    /// <summary>
    /// The list holds only celebration activities, and the first of them stands for the recharge
    /// page, its time and its hint.
    /// </summary>
    public PPayActivityInfo? GetPayGiftInfo() => payAwardCacheData.FirstOrDefault();
    /// <summary>
    /// The control uses this to let a message in, and the update to filter it, so both keep to one
    /// rule.
    /// </summary>
    public static bool IsCelebration(PPayActivityInfo activity) => activity.showType == ShownInCelebration;

    public List<PGoodsSimple>? GetTurntableAwardList() => turnTableCacheData?.reward;
    public int GetTurntableLucky() => turnTableCacheData?.lucky ?? 0;
    public int GetTurnableMaxLucky() => turnTableCacheData?.maxLucky ?? UsualMaxLucky;
    public uint GetTurntableOncePrice() => Price(turntableBuyPriceKey_once);
    public uint GetTurntableMorcePrice() => Price(turntableBuyPriceKey_morce);
    public int GetTurntableOnceNum() => Times(turntableBuyTimesKey_once, UsualOnce);
    public int GetTurntableMoreNum() => Times(turntableBuyTimesKey_morce, UsualMore);

    /// <summary>
    /// A missing row or an empty list of sums gives a price of 0.
    /// </summary>
    static uint Price(uint key) => BaseDataMgr.instance.GetDataById<SysPriceVo>(key)?.diam.FirstOrDefault() ?? 0;
    /// <summary>
    /// A missing entry gives the usual number: 1 for the single spin and 5 for the larger one.
    /// </summary>
    static int Times(uint key, int usual) => (int)Misc.Num(key, missing: (uint)usual);

    // ---- the gifts

    public bool ShowGiftTip => !IsOutTime(Function.NewServerGifts);
    /// <summary>
    /// Null until the gift state has come. A comparison with null is false, so ShowTips stays dark
    /// until then.
    /// </summary>
    public List<byte>? HasBuyedGiftTypeList() => giftCacheData?.typeList;
    /// <summary>
    /// Without data no gift counts as bought, so the windows offer them all.
    /// </summary>
    public bool IsBuyedWithGiftType(byte type) => HasBuyedGiftTypeList()?.Contains(type) == true;

    /// <summary>Gifts are left.</summary>
    public override bool ShowTips => HasBuyedGiftTypeList()?.Count < allTypeNum;
}
