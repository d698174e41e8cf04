/*
 * Draws the love box from row 1 of its table and from MarryMode's boxInfo. UpdateInfo redraws
 * everything on opening and on three of the mode's codes. The buttons only send requests through
 * MarryControl, so their effect shows once the mode reports a change.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The love box: whoever buys it has a gift at once, and one on each day that it lasts.</summary>
public sealed class MarryBoxView : BaseView<MarryBoxView>
{
    const byte PurchaseReward = 1, DailyReward = 2;
    const uint Diamonds = 1;

    [Child("btn_buy")]             Button btn_buy;
    [Child("btn_get")]             Button btn_get;
    [Child("btn_getBuy")]          Button btn_getBuy;
    [Child("time")]                UILabel lab_time;
    [Child("loveTime")]            UILabel lab_loveTime;
    [Child("price/price")]         UILabel lab_price;
    [Child("price/priceType")]     UISprite sp_priceType;
    [Child("name")]                UILabel lab_name;
    [Child("bg/lvl (1)")]          UILabel lab_daily;
    [Child("mode/modelContainer")] TurningModel model;
    [Child("scrollview/grid")]     RewardRow rewards;

    static MarryMode Mode => MarryMode.Instance;

    public override void Init()
    {
        btn_buy.onClick = static _ =>
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("MarryBoxView_100"), ConfirmCommands.OK_CANCEL, MarryControl.Instance.Request_152_37);
        btn_get.onClick = static _ => MarryControl.Instance.Request_152_39(DailyReward);
        btn_getBuy.onClick = static _ => MarryControl.Instance.Request_152_39(PurchaseReward);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateHandler);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateHandler(object sender, int code)
    {
        if (code is MarryMode.UPDATE_INFO or MarryMode.UPDATE_BOX_INFO or MarryMode.UIDATE_GET_BOX) UpdateInfo();
    }

    public void UpdateInfo()
    {
        var (row, box) = (BaseDataMgr.instance.GetDataById<SysLoveBoxVo>(1), Mode.boxInfo);
        // The list holds the kind of money first and the amount second; with fewer than two
        // entries the line stays empty.
        lab_daily.text = row?.diam is [var money, var amount, ..] ? Word("MarryBoxView_200", amount, VoUtils.GetMoneyName(money)) : "";
        lab_price.text = $"{row?.condition:N0}";
        sp_priceType.SetItemIcon(VoUtils.GetMoneyIcon(Diamonds));
        lab_time.text = DaysLeft(box.fatalism, "MarryBoxView_400", "MarryBoxView_300");
        lab_loveTime.text = DaysLeft(box.otherFatalism, "MarryBoxView_600", "MarryBoxView_500");
        lab_name.SetLiteral(Mode.loveInfo.loveName);
        // Today's gift needs a running box, whose end is not 0, and must not have been taken yet.
        btn_get.isEnabled = box is { isReward: 0, fatalism: not 0 };
        btn_getBuy.isEnabled = box.isPurchase == 0;
        model.Show(MarryParts.Figure(Mode.Spouse));
        rewards.Show(DropGoods.Of(row?.goods ?? 0));
    }

    static string DaysLeft(uint end, string days, string none)
    {
        // An end of 0 means that there is no box. Otherwise whole days are counted and the rest is
        // dropped: 2.5 days show as 2, and less than one as 0.
        if (end == 0) return Word(none);
        // Signed arithmetic lets an end in the past come out as zero or less instead of wrapping
        // round to a huge number.
        long left = (end - (long)ServerTime.Instance.Timestamp) / ServerTime.OneDaySecond;
        return $"{left}{Word(days, left)}";
    }

    public override void OnReturn()
    {
        // The key takes today's gift only, never the one that comes with the purchase.
        if (btn_get.isEnabled) btn_get.PressByKey();
    }
}
