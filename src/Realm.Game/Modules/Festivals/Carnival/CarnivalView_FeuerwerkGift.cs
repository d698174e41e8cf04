/*
 * Shows the first entry of activity 100018 as the one thing for sale, with its price and the
 * bonuses for buying enough. ShowList draws all of it and passes the offer on to the batch-buy
 * page. The buy button does not buy by itself: it opens that page with the offer, and the return
 * key presses the same button.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>Rockets, one or a hundred at a time, and what comes on top of so many.</summary>
[TextKeys("CarnivalView_FeuerwerkGift_", 100, 300, 100)]
public sealed class CarnivalView_FeuerwerkGift : EventActPage<CarnivalView_FeuerwerkGift>
{
    public override string url => "UI/Carnival/CarnivalView_FeuerwerkGift.assetbundle";

    [Child("lab_timer")]               UILabel lab_timer;
    [Child("go_show")]                 ItemContainer go_show;
    [Child("lab_name")]                UILabel lab_name;
    [Child("sp_money")]                UISprite sp_money;
    [Child("lab_price")]               UILabel lab_price;
    [Child("btn_buy")]                 Button btn_buy;
    [Child("go_award/list/sv_/grid_")] UIGrid grid_;
    [Child("go_child")]                PageHost go_child;

    protected override uint UsualAct => 100018;
    protected override UILabel TimeLine => lab_timer;

    /// <summary>
    /// Built from Entries at each read, so the drawing and the click do not share a stored offer;
    /// null while there are no entries.
    /// </summary>
    EventOffer? Offer => Entries is [var first, ..] ? new(actId, first) : null;

    public override void Init()
    {
        btn_buy.onClick = OnBuyBtnClick;
        go_child.Add<CarnivalView_FeuerwerkGift_BatchBuy>();
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        TeilTavernModel.Instance.ClickFeuerwerkGift();
    }

    protected override void ShowList(bool resetSV)
    {
        // Without an entry nothing is redrawn, and the batch-buy page is not told either.
        if (Offer is not { } offer) return;
        var goods = offer.Entry.goodsList.FirstOrDefault();
        go_show.Show(goods?.id ?? 0, goods?.count ?? 0);
        lab_name.text = goods == null ? "" : GoodsConst.GetGoodsName(goods.id);
        sp_money.SetItemIcon(GoodsConst.GetIcon(offer.Payment));
        lab_price.text = $"{offer.Price:N0}";
        btn_buy.isEnabled = !offer.IsSoldOut;
        // A limitN of 0 is tested first, so such an offer has its own text whatever IsSoldOut
        // says.
        btn_buy.text = Word(offer.Entry.limitN == 0 ? "CarnivalView_FeuerwerkGift_400" : offer.IsSoldOut ? "CarnivalView_FeuerwerkGift_500"
            : "CarnivalView_FeuerwerkGift_600");
        grid_.Fill<BonusItem, PKvt>(offer.Entry.other2);
        CarnivalView_FeuerwerkGift_BatchBuy.Instance.UpdateCurNum(offer);
    }

    void OnBuyBtnClick(SceneObject go)
    {
        if (Offer is { } offer) go_child.Open<CarnivalView_FeuerwerkGift_BatchBuy>(packs => packs.OpenView(offer));
    }

    public override void OnReturn() => btn_buy.PressByKey();

    /// <summary>Goods, how many rockets were bought, and how many it takes.</summary>
    sealed class BonusItem : UIEntry<PKvt>
    {
        [Child("item")]  ItemContainer item;
        [Child("count")] UILabel count;
        [Child("tick")]  SceneObject tick;

        protected override void Show()
        {
            item.Show(data.key);
            // A type of 0 asks for no number, so it gets neither tick nor text. With a type of 10,
            // a val of 4 shows no tick and a val of 10 does.
            tick.Active = data.type != 0 && data.val >= data.type;
            // The colour turns good from the first rocket on, before the tick: 0 of 10 is bad, 4
            // of 10 is good.
            count.text = data.type == 0 ? "" : Word("CarnivalView_FeuerwerkGift_700", data.val == 0 ? "[c=bad]" : "[c=good]", data.val, data.type);
        }
    }
}
