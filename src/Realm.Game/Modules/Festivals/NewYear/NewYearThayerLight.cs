/*
 * Sells one fixed offer of lanterns and shows its usual price, its lower price, its contents and
 * how many were bought. Price and contents come from the row of SysGiftConsume and are drawn once
 * per opening; the count and the sale state come from NewYearActivityMode and are drawn again on
 * UPDATE_THALYERLIGHT_INFO. ShowTime is repeated for the clock.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>Lanterns at a lower price than usual, a few for each player.</summary>
public sealed class NewYearThayerLight : BaseView<NewYearThayerLight>
{
    const uint Offer = 101;
    /// <summary>
    /// Used for the text of the count alone. Whether one more can be bought is decided by
    /// ThayerCanBuy, so changing this number does not change the limit.
    /// </summary>
    const int Most = 5;

    public override int panelID => Function.LanternOffer;
    public override bool IsLazyUI => true;

    [Child("top/btn_wen")]                               Button btn_wen;
    [Child("top/bg/lab_num")]                            UILabel lab_num;
    [Child("top/time/lab_endTime")]                      UILabel lab_endTime;
    [Child("buttom/sv_scrollview/grid_reward")]          UIGrid grid_reward;
    [Child("buttom/btn_buy")]                            Button btn_buy;
    [Child("buttom/go_saleAll")]                         SceneObject go_saleAll;
    [Child("buttom/price/original/sp_originalIcon")]     UISprite sp_originalIcon;
    [Child("buttom/price/original/lab_originalPrice")]   UILabel lab_originalPrice;
    [Child("buttom/price/off/sp_offIcon")]               UISprite sp_offIcon;
    [Child("buttom/price/off/lab_offPrice")]             UILabel lab_offPrice;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init()
    {
        btn_wen.onClick = _ => RulesView.instance.ShowWindow(panelID);
        btn_buy.onClick = OnBuyClick;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowSale();
        ShowPrice();
        Opening.Repeat(1, 1, 0, ShowTime);
        ShowTime();
        Mode.ChangeThayerRedPointState(false);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == NewYearActivityMode.UPDATE_THALYERLIGHT_INFO) ShowSale();
    }

    void ShowSale()
    {
        btn_buy.SetActive(Mode.ThayerCanBuy);
        go_saleAll.Active = !Mode.ThayerCanBuy;
        lab_num.text = $"( {Mode.ThayerBuyNum} / {Most} )";
    }

    void ShowPrice()
    {
        // Both lists need at least two numbers. With price_show [1, 500] and price [1, 300] the
        // labels read 500 and 300, and both icons show money 1, since the kind is taken from
        // price_show. A missing row or a shorter list leaves labels, icons and grid untouched.
        if (BaseDataMgr.instance.GetDataById<SysGiftConsume>(Offer) is not { price_show: [var money, var usual, ..], price: [_, var price, ..] } offer) return;
        (lab_originalPrice.text, lab_offPrice.text) = ($"{usual:N0}", $"{price:N0}");
        foreach (var icon in (UISprite[])[sp_originalIcon, sp_offIcon]) icon.SetItemIcon(VoUtils.GetMoneyIcon(money));
        grid_reward.ShowDrop(offer.drop_show);
    }

    /// <summary>
    /// From the second of the end onwards the text stands in place of the clock.
    /// </summary>
    void ShowTime() => lab_endTime.text = Mode.ThayerEndTime > ServerTime.Instance.Timestamp
        ? Countdown.Clock((int)(Mode.ThayerEndTime - ServerTime.Instance.Timestamp)) : Word("NewYearThayerLight_200");

    void OnBuyClick(SceneObject go)
    {
        // Asked again at the click, since the state may have changed after the button was drawn.
        if (Mode.ThayerCanBuy) NewYearActivityControl.Instance.ThayerLightBuy();
        else ErrorCodeManager.ShowError(Word("NewYearThayerLight_100"));
    }
}
