namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>A grade of one day's recharges, and the amount that it takes, in tenths.</summary>
public sealed record DailyPayVo(PDailyPayGrade data, int diam);

/// <summary>A grade of the recharge event, and in how many days it opens: 0 is open, and -1 was reached.</summary>
public sealed record TotalPayVo(PTotalPayGrade data, int day);

/// <summary>What follows recharges: the gifts of the day, month cards, growth funds and the rewards for both recharge events.</summary>
public sealed partial class CActivityMode : BaseMode<CActivityMode>
{
    public const int UPDATE_DAILYGIFT_TIPS = 1, UPDATE_MONTHLYCARD_TIPS = 2, UPDATE_GROWTHFUND_TIPS = 3, UPDATE_DAILYGIFT = 4,
        UPDATE_DAILYGIFT_TREASUREBOX = 5, UPDATE_MONTHLYCARD = 6, UPDATE_GROWTHFUND = 7, UPDATE_DALIYPAY = 8, GET_DALIYPAY = 9,
        UPDATE_TOTALPAY = 10, GET_TOTALPAY = 11;

    /// <summary>The first gift for liveness.</summary>
    public const uint freeDailyGiftId = 1000;

    /// <summary>Kinds of daily gifts, and the state of one that was not taken yet.</summary>
    public const byte ForMoney = 0, ForLiveness = 1, Untaken = 0;

    public List<PDailyGiftItem> DailyGiftlist = [];
    public bool dailyGiftTip;
    /// <summary>The month cards; none before the server has told.</summary>
    public PayMonthCardViewInfoMsg_45_33? monthCardData;

    /// <summary>The event that counts one day's recharges; 0 while there is none.</summary>
    public uint dailyPayId;
    public uint hasPay;
    public List<PDailyPayGrade> dailyPayList = [];
    public bool dailyPayTip;
    /// <summary>The day of the event that counts all recharges; 0 while there is none.</summary>
    public uint curDays;
    public uint endTime;
    public List<PTotalPayGrade> totalPayList = [];
    public bool totalPayTip;

    /// <summary>The tab that the recharge panel shows next.</summary>
    internal LeiChongView.OpenType openType;

    // ---- questions

    public override bool ShowTips => growthFundTip;
    public bool LeiChongTip => dailyPayTip || totalPayTip;
    public bool DailyTip => dailyPayTip;
    public bool TotalPayTip => totalPayTip;
    /// <summary>The cards pay by letter: nothing waits here.</summary>
    public bool monthlyCardTip => false;

    public PMonthCard? MonthCard(uint id) => monthCardData?.list.Find(card => card.id == id);

    /// <summary>Whether one of the cards runs whose holders may buy more.</summary>
    public bool HasMonthCard => monthCardData?.list.Exists(static card => card is { id: 2001 or 2003 or 2005, remainDays: not 0 }) == true;

    /// <summary>The lowest first, and what was claimed last.</summary>
    public List<DailyPayVo> GetDailyPayVOList() => dailyPayList.Select(static grade => new DailyPayVo(grade, (int)grade.diam)).StableOrder(SortDialyPayList);

    /// <summary>The earliest first, and what was claimed last.</summary>
    public List<TotalPayVo> GetTotalPayVOList() => totalPayList.Select(grade => new TotalPayVo(grade, DaysUntil(grade))).StableOrder(SortTotalPayList);

    // A day that was missed can still be made good.
    int DaysUntil(PTotalPayGrade grade) => grade.state == PayStep.Missing ? grade.days.Less(curDays) : -1;

    static int SortDialyPayList(DailyPayVo a, DailyPayVo b) => (IsClaimed(a.data.state), a.diam).CompareTo((IsClaimed(b.data.state), b.diam));
    static int SortTotalPayList(TotalPayVo a, TotalPayVo b) => (IsClaimed(a.data.state), a.data.days).CompareTo((IsClaimed(b.data.state), b.data.days));

    static bool IsClaimed(byte state) => state == PayStep.Claimed;

    public string GetRemainTime() => Math.Clamp((long)endTime - ServerTime.Instance.Timestamp, 0, int.MaxValue) switch
    {
        0 => Word("CActivityMode_100"),
        < ServerTime.OneDaySecond and var left => TimeUtil.GetTimeHhmmss2((int)left),
        var left => TimeUtil.GetTimeDdHhmmss2((int)left),
    };

    // ---- changes

    public void UpdateDailyGiftlist(GiftDailyGiftMsg_29_102 msg)
    {
        DailyGiftlist = [.. msg.list];
        CalculteDailyGiftHHHD();
        DataUpdate(UPDATE_DAILYGIFT_TIPS);
        DataUpdate(UPDATE_DAILYGIFT);
    }

    public void UpdateDailyGiftTreasurebox(uint id)
    {
        DailyGiftlist.Find(gift => gift.id == id)?.state = Untaken + 1;
        UpdateLivenessInfo();
    }

    /// <summary>More liveness may have earned a gift.</summary>
    public void UpdateLivenessInfo()
    {
        CalculteDailyGiftHHHD();
        DataUpdate(UPDATE_DAILYGIFT_TIPS);
        DataUpdate(UPDATE_DAILYGIFT_TREASUREBOX);
    }

    void CalculteDailyGiftHHHD() => dailyGiftTip = DailyGiftlist.Exists(IsEarned);

    /// <summary>It waits to be claimed.</summary>
    public static bool IsEarned(PDailyGiftItem gift) =>
        gift is { type: ForLiveness, state: Untaken } && ExperienceMode.Instance.CurLivenessValue >= gift.val;

    public void UpdateMonthlyCardDailyRewardlist(PayMonthCardViewInfoMsg_45_33 msg)
    {
        monthCardData = msg;
        DataUpdate(UPDATE_MONTHLYCARD_TIPS);
    }

    public void UpdateDailyPaylist(GiftDailyPayMsg_29_105 msg)
    {
        (dailyPayId, hasPay, dailyPayList) = (msg.id, msg.hasPay, msg.list);
        CountDailyPay(UPDATE_DALIYPAY);
    }

    public void UpdateDailyPaylist(uint diam)
    {
        dailyPayList.Find(grade => grade.diam == diam)?.state = PayStep.Claimed;
        CountDailyPay(GET_DALIYPAY);
    }

    void CountDailyPay(int code)
    {
        dailyPayTip = dailyPayList.Exists(static grade => grade.state == PayStep.Claimable);
        DataUpdate(code);
    }

    public void UpdateGiftTotalPaylist(GiftTotalPayMsg_29_107 msg)
    {
        (curDays, endTime, totalPayList) = (msg.curDays, msg.endTime, msg.list);
        CountTotalPay(UPDATE_TOTALPAY);
    }

    public void UpdateGiftTotalPaylist(uint id)
    {
        totalPayList.Find(grade => grade.id == id)?.state = PayStep.Claimed;
        CountTotalPay(GET_TOTALPAY);
    }

    void CountTotalPay(int code)
    {
        totalPayTip = totalPayList.Exists(static grade => grade.state == PayStep.Claimable);
        DataUpdate(code);
    }
}
