/*
 * Lists the offers of one activity as rows that can be bought, with the player's stock of the
 * activity's token above them. Each pass of ShowList fills the grid first and then brings the
 * token line up to date, since a purchase may change both. A row keeps no state of its own: price,
 * remaining count and button are worked out again from its offer whenever it is shown.
 */
namespace Realm.Game.Modules.EventGames;

/// <summary>The tavern's shop: goods for money, or for the tokens that its tasks pay.</summary>
[TextKeys("TeilTavern_ShopView_", 100, 300, 100)]
public sealed class TeilTavern_ShopView : EventActPage<TeilTavern_ShopView>
{
    public override string url => "UI/NationalDay/TeilTavern_ShopView.assetbundle";

    [Child("go_timer/lab_timer")] UILabel lab_timer;
    [Child("go_star/sp_item")]    UISprite sp_item;
    [Child("go_star/lab_num")]    UILabel lab_num;
    [Child("list/sv_")]           UIScrollView sv_;
    [Child("list/sv_/grid_")]     UIGrid grid_;

    protected override uint UsualAct => 100013;
    protected override UILabel TimeLine => lab_timer;

    protected override void ShowList(bool resetSV)
    {
        grid_.Fill<ShopItem, EventOffer>(Offers);
        if (resetSV) sv_.ResetPosition();
        ShowGoods();
    }

    void ShowGoods()
    {
        // Zero stands for no token, either because the details have not arrived or because their
        // list is empty; icon and count are then hidden.
        uint token = TeilTavernModel.Instance.GetActGoods(actId)?.FirstOrDefault() ?? 0;
        sp_item.Owner.Active = lab_num.Owner.Active = token != 0;
        if (token == 0) return;
        sp_item.SetItemIcon(GoodsConst.GetIcon(token));
        lab_num.text = $"{GoodsMode.Instance.getGoodsCountInBag(token, -1):N0}";
    }

    sealed class ShopItem : UIEntry<EventOffer>
    {
        [Child("sp_icon")]   ItemContainer sp_icon;
        [Child("lab_title")] UILabel lab_title;
        [Child("lab_state")] UILabel lab_state;
        [Child("sp_money")]  UISprite sp_money;
        [Child("lab_price")] UILabel lab_price;
        [Child("btn_")]      Button btn_;

        /// <summary>
        /// The handler reads data at the tap, so a row that was filled again buys the offer it
        /// shows now.
        /// </summary>
        protected override void Init() => btn_.onClick = _ => data.Buy();

        protected override void Show()
        {
            // The first goods stand for the whole offer; without any, the pair is (0, 0) and the
            // title stays blank.
            var (goods, count) = data.Entry.goodsList is [var first, ..] ? (first.id, first.count) : default;
            sp_icon.Show(goods, count);
            lab_title.text = goods == 0 ? "" : GoodsConst.GetGoodsName(goods);
            lab_state.text = data.Entry.limitN == 0 || data.IsSoldOut ? "" : Word("TeilTavern_ShopView_700", data.Left);
            sp_money.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            lab_price.text = $"{(data.CanPay() ? "[ffe08a]" : "[ff8c8c]")}{data.Price:N0}[-]";
            // Too little money colours the price but leaves the button enabled.
            btn_.isEnabled = data.IsOnSale && !data.IsSoldOut;
            btn_.text = Word(!data.IsOnSale ? "TeilTavern_ShopView_600" : data.IsSoldOut ? "TeilTavern_ShopView_400" : "TeilTavern_ShopView_500");
        }
    }
}
