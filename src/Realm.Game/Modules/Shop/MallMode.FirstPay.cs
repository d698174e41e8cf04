namespace Realm.Game.Modules.Shop;

// What follows a payment: the notice on the main screen until the first one, the gifts of the VIP levels, the welcome gift in three
// daily parts, and the rewards for all recharges together.
public sealed partial class MallMode
{
    public enum FirstPayStatus { CANNOT = 1, CANGET, HASGET }

    const int GiftDays = 3, FirstPaymentGiftTaken = 3;

    // ---- data

    PayFirstPayInfoMsg_45_35? firstPayMsg;
    /// <summary>The bubble on the main screen is due, but waits for a map that suits it.</summary>
    public bool CanShowFirstPayTips;
    /// <summary>The player has opened the welcome gift since the sign-in.</summary>
    public bool ClickFirstPay;

    /// <summary>The gift of the first payment as the server counts it; 3 when it is taken.</summary>
    public int isGetFirstPay = 1;
    byte rewardId;
    /// <summary>The gift of a VIP level that comes next.</summary>
    public SysVipGiftVo? nextipGiftVo;
    /// <summary>All levels that have a gift.</summary>
    public List<uint>? vipGiftLevels;

    /// <summary>The parts of the welcome gift that have opened, by their day.</summary>
    GiftInitalChargeMsg_29_76? m_InitalInfo;
    /// <summary>When the other parts open.</summary>
    readonly Dictionary<int, uint> firstCD = [];
    public FirstPayStatus firstPayStatus = FirstPayStatus.CANNOT;

    readonly List<PPayActivityInfo> payReturnRewardData = [];
    /// <summary>A reward for recharges can be claimed.</summary>
    public bool ShowGetAwardTips;

    // ---- the notice

    public void UpdateFirstPayMsg(PayFirstPayInfoMsg_45_35 msg)
    {
        firstPayMsg = msg;
        DataUpdate(UPDATE_FIRESTPAY_TIPS_INFO);
        if (msg.hasPay) FuncRecommendTip2View.Instance.TryClose((int)FuncRecommendTip2View.FuncType.FirstPay);
    }

    /// <summary>The seconds for which the notice still counts.</summary>
    public int GetFristPayTipsCD() => firstPayMsg == null ? 0 : SecondsTo(firstPayMsg.notifyExpire);
    public bool GetCanFristPayTipsShow() => firstPayMsg is { hasPay: false };

    /// <summary>The button of the welcome gift shines until the player has looked.</summary>
    public bool ShowEffect => firstPayStatus == FirstPayStatus.CANNOT && !ClickFirstPay;

    static int SecondsTo(uint time) => (int)Math.Clamp(time - (long)ServerTime.Instance.Timestamp, 0, int.MaxValue);

    // ---- the gifts of the VIP levels

    static List<SysVipGiftVo> VipGifts => BaseDataMgr.instance.GetDataListByType<SysVipGiftVo>();

    public void updateFirstPayInfo(byte type, byte rewardId)
    {
        (isGetFirstPay, this.rewardId) = (type, rewardId);
        nextipGiftVo = type == FirstPaymentGiftTaken ? NextVipGift() : VipGifts.FirstOrDefault();
        vipGiftLevels ??= VipGifts.ConvertAll(gift => gift.level);
        DataUpdate(UPDATE_FIRST_PAY_INFO);
    }

    SysVipGiftVo? NextVipGift() => VipGifts.Find(gift => gift.level > rewardId) ?? nextipGiftVo;

    /// <summary>The VIP level has come anew.</summary>
    public void VipUp()
    {
        if (nextipGiftVo == null || nextipGiftVo == VipGifts.FirstOrDefault()) return;
        nextipGiftVo = NextVipGift();
        DataUpdate(UPDATE_FIRST_PAY_INFO);
    }

    public void FirstPayRewardSucc()
    {
        if (nextipGiftVo is { level: 0 }) CommonGetTreasureView.Instance.OpenGodWeapon(static () => { });
        DataUpdate(UPDATE_FIRST_PAY_REWARD);
    }

    // ---- the welcome gift

    /// <summary>The player has paid, so the first part has opened.</summary>
    public bool HasFristPay() => m_InitalInfo is { list.Count: > 0 };

    /// <summary>The part to show first: one that can be claimed, or else the next to open.</summary>
    public byte CanGetFristPayDay()
    {
        if (m_InitalInfo is not { } info) return 1;
        if (info.list.Find(part => part.type == PayStep.Claimable) is { } waiting) return (byte)waiting.val;
        return info.list.Count < GiftDays ? (byte)(info.list.Count + 1) : (byte)1;
    }

    public PKvt? GetFristPayGiftKV(byte day) => m_InitalInfo?.list.Find(part => part.val == day);

    /// <summary>The seconds until a part opens; 0 when it has, or nobody knows.</summary>
    public int GetDayCD(int day) => firstCD.TryGetValue(day, out uint opens) ? SecondsTo(opens) : 0;

    /// <summary>The red dot of the welcome gift.</summary>
    public override bool ShowTips => m_InitalInfo != null && firstPayStatus == FirstPayStatus.CANGET;

    public void UpdateInitalInfo(GiftInitalChargeMsg_29_76 msg)
    {
        m_InitalInfo = msg;
        firstCD.Clear();
        if (msg.list.Count > 0)
        {
            msg.list.StableSort((left, right) => left.val.CompareTo(right.val));
            int last = (int)Math.Min(msg.list[^1].val, GiftDays);
            // One part a day, each from midnight on.
            for (int day = last + 1; day <= GiftDays; day++)
                firstCD[day] = TimeUtil.ConvertDateTimeInt(TimeUtil.GetServerDateTime().Date.AddDays(day - last));
        }
        UpdateFirstPayState();
        DataUpdate(UPDATE_INITAL_INFO);
    }

    public void UpdateInitalReward(byte id, byte day)
    {
        m_InitalInfo?.list.Find(part => part.key == id && part.val == day)?.type = PayStep.Claimed;
        UpdateFirstPayState();
        DataUpdate(UPDATE_INITAL_INFO);
    }

    public void UpdateFirstPayState()
    {
        var parts = m_InitalInfo?.list ?? [];
        firstPayStatus = parts.Exists(part => part.type == PayStep.Claimable) ? FirstPayStatus.CANGET
            : parts.Count == GiftDays && parts.TrueForAll(part => part.type == PayStep.Claimed) ? FirstPayStatus.HASGET
            : FirstPayStatus.CANNOT;
    }

    // ---- rewards for recharges

    public PPayActivityInfo? GetPayGiftInfo() => payReturnRewardData.FirstOrDefault();

    public void UpdateMsg_29_14(GiftPayActivityInfoMsg_29_14 msg)
    {
        payReturnRewardData.Clear();
        payReturnRewardData.AddRange(msg.info.Where(activity => activity.type == MallControl.PayActivity));
        CalcutePayHHHD();
        DataUpdate(UPDATE_PAYREWARDAWARD);
    }

    public void UpdateMsg_29_15(GiftUpdatePayActivityInfoMsg_29_15 msg)
    {
        foreach (var update in msg.info)
        {
            if (payReturnRewardData.Find(kept => kept.id == update.id) is not { } activity) continue;
            activity.value = update.value;
            foreach (var news in update.state)
                if (activity.data.Find(step => step.index == news.index) is { } step) (step.state, step.times) = (news.state, news.times);
        }
        CalcutePayHHHD();
        DataUpdate(UPDATE_PAYREWARDAWARD);
    }

    public void UpdateMsg_29_16(uint id, byte index)
    {
        payReturnRewardData.Find(kept => kept.id == id)?.data.Find(step => step.index == index)?.state = PayStep.Claimed;
        CalcutePayHHHD();
        MessageManager.Show(Word("MallMode_500"));
        DataUpdate(UPDATE_PAYREWARDAWARD);
    }

    public void CalcutePayHHHD() => ShowGetAwardTips = GetPayGiftInfo()?.data.Exists(static step => step.state == PayStep.Claimable) == true;
}
