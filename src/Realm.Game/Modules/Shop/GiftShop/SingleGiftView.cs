/*
 * Shows the first gift of the selected category with its price in money, and uses one button for
 * both paying and claiming. Show loads the row, the server's record and the price, then fills the
 * labels from them. A click reads the server's record again and either sends the claim or starts
 * the payment. In each of these places a paid gift is tested before the remaining count, because
 * it can be claimed even when none are left to buy.
 */
using System.Globalization;

namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>The page of a gift for play money: it is paid for first, and claimed then.</summary>
public class SingleGiftView : SimpleView
{
    const byte Paid = 1;

    public override bool IsLazyUI => true;

    [Child("gift")]                     UISprite? picture;
    [Child("scrollView1")]              UIScrollView scrollview;
    [Child("scrollView1/grid")]         UIGrid grid;
    [Child("scrollView1/grid/cell")]    SceneObject temp_item;
    [Child("diban/price")]              UILabel price;
    [Child("diban/advertising")]        UILabel advertising;
    [Child("diban/advertising_1")]      UILabel advertising_1;
    [Child("diban/buybtn")]             Button buy_btn;
    [Child("diban/buybtn/background")]  UIWidget ground;
    [Child("diban/buybtn/label")]       UILabel btn_text;
    [Child("xiangou/Label")]            UILabel buy_count;

    List<SysGiftVo> giftvoList = [];
    SysPriceVo? priceVo;
    POpenServerGift? gift;

    /// <summary>In hundredths.</summary>
    uint Price => priceVo?.diam is [var sum, ..] ? sum : 0;

    public override void Init()
    {
        base.Init();
        buy_btn.onClick = OnGetBtnClick;
    }

    public override void Show()
    {
        base.Show();
        giftvoList = GratiaGiftShopMode.Instance.nowSelectGiftVo?.data ?? [];
        // With no gift to show, the labels and the gift field stay as they were; the click handler
        // makes the same test.
        if (giftvoList is not [var row, ..]) return;
        gift = GratiaGiftShopMode.Instance.getServerGiftByIdAndType(row);
        // Goods are grouped by job, and jobs count from 1, so job 2 takes the group at index 1. A
        // missing group is passed on as null.
        GratiaGiftShopView.Instance.ShowAwardItems(row.goods?.ElementAtOrDefault(MeVo.instance.job - 1), grid, temp_item);
        Present(row);
        // Price reads this field, so it must be set before the label and before any payment.
        // Present runs earlier, so an override must not rely on Price. A sum of 600 is shown as
        // 6.00, while GoToPay receives the 600 itself.
        priceVo = BaseDataMgr.instance.GetDataById<SysPriceVo>(row.price);
        // A price beside "Claim" would look like another payment.
        price.text = gift is { isPayed: Paid } ? Word("GratiaGiftShopView.Paid")
            : Word("GratiaGiftShopView_1200", (Price / 100m).ToString("0.00", CultureInfo.InvariantCulture));
        buy_count.text = Word("GratiaGiftShopView_1300", gift?.remainTimes ?? 0);
        ShowButton();
        Advertise(row.show_ads);
        scrollview.ResetPosition();
        grid.Reposition();
    }

    /// <summary>Shows what the player is to long for.</summary>
    protected virtual void Present(SysGiftVo row) => picture?.SetCommon(row.show_icon is [var icon, ..] ? icon : "");

    void ShowButton()
    {
        // A missing record counts as sold out. With isPayed 1 and remainTimes 0 the gift is not
        // sold out, and the button offers the claim.
        bool soldOut = gift is not ({ isPayed: Paid } or { remainTimes: > 0 });
        btn_text.text = Word(gift is { isPayed: Paid } ? "GratiaGiftShopView_1500" : soldOut ? "GratiaGiftShopView_1600" : "GratiaGiftShopView_1400");
        // Only the look changes here; OnGetBtnClick makes its own tests and ignores a click on a
        // gift that is sold out.
        ground.grey = soldOut;
    }

    /// <summary>Lines parted by "#". Each has a word for makers, the colours of its letters from top to bottom and of their rim, and its text.</summary>
    void Advertise(string? ads)
    {
        // Splitting an empty string still gives one element, so lines[0] exists even without any
        // advertising.
        string[] lines = (ads ?? "").Split('#');
        foreach (var (label, line) in (ReadOnlySpan<(UILabel, string?)>)[(advertising, lines[0]), (advertising_1, lines.ElementAtOrDefault(1))])
        {
            // A line such as "x|ff0000|00ff00|000000|Sale" shows "Sale" in those three colours.
            // With fewer than five parts the label is emptied and keeps its former colours.
            string[] parts = line?.Split('|') ?? [];
            label.text = parts.ElementAtOrDefault(4) ?? "";
            if (parts.Length < 5) continue;
            label.applyGradient = true;
            (label.gradientTop, label.gradientBottom, label.effectColor) =
                (UILabel.ParseColor(parts[1]), UILabel.ParseColor(parts[2]), UILabel.ParseColor(parts[3]));
        }
    }

    void OnGetBtnClick(SceneObject go)
    {
        if (giftvoList is not [var row, ..]) return;
        // The record is looked up again, so that a payment or purchase noted since Show decides
        // what the click does.
        gift = GratiaGiftShopMode.Instance.getServerGiftByIdAndType(row);
        if (gift is { isPayed: Paid }) GratiaGiftShopControl.Instance.Sen_29_142(gift.id, gift.type, 1);
        else if (gift is { remainTimes: > 0 })
            PayUtils.GoToPay((int)gift.id, (int)Price, "1", Word("GratiaGiftShopView_1800", row.words is [[var name, ..], ..] ? name : ""), true);
    }
}
