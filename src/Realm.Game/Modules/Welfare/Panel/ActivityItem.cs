/*
 * Draws one ItemInfo in a gift list and sends its claim. Describe and GetAward both choose by the
 * gift's id first and by its number of digits second, so a new kind of gift needs a case in each.
 * The button follows data.status, except for timed gifts, where CountDown takes over the text and
 * the button. A claim only asks ActivityMode; the entry does not change its own state.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A gift: what it asks for, what it holds, and the button that claims it.</summary>
public sealed class ActivityItem : UIEntry<ItemInfo>
{
    const int MostGoods = 5, Hour = 60;

    [Child("desc")]         UILabel desc;
    [Child("items")]        RewardRow items;
    [Child("btn_get")]      Button btn_get;
    [Child("btn_get/hhhd")] RedDot hhhd;

    SysGiftVo gift => data.giftVO;
    /// <summary>How long its id is says what kind of event a gift belongs to.</summary>
    int Digits => $"{gift.id}".Length;

    protected override void Init() => btn_get.onClick = GetAward;

    protected override void Show()
    {
        desc.text = Describe();
        items.Show(Goods().Take(MostGoods));
        ShowState(data.status == StatusReward.Get);
        // Comes last because the countdown replaces the text and button state set just before.
        if (data.type == ItemInfo.Timed) Opening.Repeat(0, 1, 0, CountDown);
    }

    void ShowState(bool canGet)
    {
        btn_get.isEnabled = canGet;
        btn_get.text = Word(canGet ? "ActivityItem_1000" : "ActivityItem_900");
        hhhd.Show(canGet);
    }

    /// <summary>
    /// Fixed ids stand before the lengths, so a gift with a known id is never judged by its digits.
    /// What matches neither gets the words for binding.
    /// </summary>
    string Describe() => (gift.id, Digits) switch
    {
        (ActivityConstant.LOGIN_REWARD, _) or (_, ActivityConstant.LOGIN_LIMIT_TIMElENGTH) => Word("ActivityItem_100") + gift.type + Word("ActivityItem_200"),
        (ActivityConstant.LEVEL_REWARD, _) => Word("ActivityItem_300") + gift.type + Word("ActivityItem_400"),
        (ActivityConstant.ZHANLI_REWARD, _) => Word("ActivityItem_1100") + $"{gift.type:N0}",
        (ActivityConstant.FBINVITE_REWARD, _) => Word("ActivityItem_1200") + gift.type + Word("ActivityItem_1300"),
        (ActivityConstant.ONLINE_REWARD, _) => Word("ActivityItem_500") + Minutes(gift.type),
        (_, ActivityConstant.RETURN_LANDING_IDLENGTH) => data.type == ItemInfo.ForLanding ? Word("ActivityItem_1500", gift.type) : $"[c=sky]{Word("ActivityItem_1600", gift.type)}[-]",
        _ => Word("ActivityItem.Bind"),
    };

    /// <summary>
    /// 45 gives minutes only, 120 gives 2 hours, and 135 gives 2 hours and 15 minutes.
    /// </summary>
    static string Minutes(int count) => count < Hour ? $"{count} {Word("ActivityItem_600")}"
        : count % Hour == 0 ? $"{count / Hour} {Word("ActivityItem_700")}"
        : Word("ActivityItem_800", count / Hour, count % Hour);

    /// <summary>
    /// A gift without goods in the table uses the server's reward. Otherwise the row of the hero's
    /// job counts, then the first row, then nothing; pairs lacking an id or a count are left out.
    /// </summary>
    IEnumerable<(uint, ulong)> Goods() => gift.goods == null
        ? (data.reward ?? []).Select(static goods => (goods.id, goods.count))
        : (gift.goods.ElementAtOrDefault(MeVo.instance.job - 1) ?? gift.goods.FirstOrDefault() ?? [])
            .Where(static pair => pair.Length >= 2).Select(static pair => (pair[0], (ulong)pair[1]));

    void CountDown()
    {
        // restTime is a moment on the game clock, not a duration. The button wakes only at exactly
        // 0: with 0.3 seconds left the text already rounds to 0, but the claim waits for the next
        // run.
        double left = Math.Max(0, data.restTime - Platform.Clocks.Game);
        desc.text = TimeUtil.GetTimeHhmmss((int)Math.Round(left));
        ShowState(left == 0);
    }

    void GetAward(SceneObject go)
    {
        var mode = ActivityMode.Instance;
        // Places are sent from 1, so index 0 goes out as 1. Gifts for days send step, the gift's
        // own day, instead.
        byte place = (byte)(data.index + 1), step = (byte)gift.type;
        switch (gift.id, Digits)
        {
            case (ActivityConstant.LOGIN_REWARD, _): mode.ApplyAward(step); break;
            case (ActivityConstant.LEVEL_REWARD, _): mode.ApplyGetLevelGift(place); break;
            case (ActivityConstant.ONLINE_REWARD, _): mode.ApplyGetOnlineGift(place); break;
            case (ActivityConstant.ZHANLI_REWARD, _): mode.ApplyGetZhanliGift(place); break;
            case (ActivityConstant.FBINVITE_REWARD, _): mode.GetFbInviteReward((ushort)gift.type); break;
            case (ActivityConstant.BIND_REWARD, _):
                // An account that still has to be bound is led to binding; the reward is asked for
                // only by a click after that.
                if (RoleMode.Instance.TwCheckNeedBind()) RoleMode.Instance.TwBindUser(Word("ActivityItem_1400"));
                else mode.ApplySDKBindAcountAward(ActivityConstant.BIND_REWARD);
                break;
            case (_, ActivityConstant.LOGIN_LIMIT_TIMElENGTH): mode.ApplyGetLoginLimitTimeGift((uint)gift.id, step); break;
            // The last value tells the two gifts of one day apart: 1 for coming back, 2 for
            // paying.
            case (_, ActivityConstant.RETURN_LANDING_IDLENGTH): mode.ApplyGetReturnLandingGift((uint)gift.id, step, (byte)(data.type == ItemInfo.ForLanding ? 1 : 2)); break;
        }
    }
}
