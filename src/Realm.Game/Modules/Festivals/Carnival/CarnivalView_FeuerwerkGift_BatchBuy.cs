/*
 * Shows one offer in packs of 1, 10 and 100. OpenView(offer) keeps the offer and opens the window;
 * ShowList then pairs it with each size, and a PackItem draws the pair and buys that many on a
 * click. The list is drawn again when the player's money changes or when UpdateCurNum brings a
 * newer state of the offer.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>The rockets in packs of one, ten and a hundred. It stands over their page.</summary>
public sealed class CarnivalView_FeuerwerkGift_BatchBuy : BaseView<CarnivalView_FeuerwerkGift_BatchBuy>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]                UIWidget wid_mask;
    [Child("root/btn_close")]      Button btn_close;
    [Child("root/list/sv_/grid_")] UIGrid grid_;

    readonly uint[] numDataList = [1, 10, 100];

    EventOffer? offer;

    public void OpenView(EventOffer offer)
    {
        // Kept before opening, because HandleAfterOpenView draws from this field.
        this.offer = offer;
        OpenView();
    }

    public override void Init()
    {
        gameObject!.ClosesOnEscape(CloseView);
        wid_mask.Owner.Get<Button>()!.onClick = OnClickClose;
        btn_close.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler() => Listen(CMessageModel.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == CMessageModel.UPDATE_HERO_MONEY_CHANGED) ShowList();
    }

    public override void HandleAfterOpenView() => ShowList();

    /// <summary>Some were bought, here or elsewhere.</summary>
    public void UpdateCurNum(EventOffer offer)
    {
        // A closed window drops the news; the next OpenView(offer) brings its own offer.
        if (!IsOpened) return;
        this.offer = offer;
        ShowList();
    }

    void ShowList()
    {
        if (offer is { } shown) grid_.Fill<PackItem, (EventOffer, uint)>([.. numDataList.Select(count => (shown, count))]);
    }

    sealed class PackItem : UIEntry<(EventOffer Offer, uint Count)>
    {
        [Child("go_item")]   ItemContainer go_item;
        [Child("sp_money")]  UISprite sp_money;
        [Child("lab_price")] UILabel lab_price;
        [Child("lab_desc")]  UILabel lab_desc;
        [Child("btn_buy")]   Button btn_buy;

        protected override void Init() => btn_buy.onClick = _ => data.Offer.Buy(data.Count);

        protected override void Show()
        {
            var (offer, count) = data;
            // An offer without goods gives id 0 here.
            uint goods = offer.Entry.goodsList.FirstOrDefault()?.id ?? 0;
            go_item.Show(goods, count);
            lab_desc.text = Word("CarnivalView_FeuerwerkGift_BatchBuy_100", count, GoodsConst.GetGoodsName(goods));
            sp_money.SetItemIcon(GoodsConst.GetIcon(offer.Payment));
            // Widened before the multiplication: at a price of 50,000,000 a hundred cost
            // 5,000,000,000, which is more than 32 bits hold.
            lab_price.text = $"{(ulong)offer.Price * count:N0}";
            lab_price.color = Layouts.Color(offer.CanPay(count) ? "gold" : "bad");
            // A limit of 0 means no limit. With a limit and 5 left, the pack of 1 can be bought,
            // those of 10 and 100 cannot. Lack of money only colours the price and leaves the
            // button enabled.
            bool fits = offer.Entry.limitN == 0 || offer.Left >= count;
            btn_buy.isEnabled = fits;
            btn_buy.text = fits ? Word("CarnivalView_FeuerwerkGift_BatchBuy_200", count) : Word("CarnivalView_FeuerwerkGift_BatchBuy_300");
        }
    }
}
