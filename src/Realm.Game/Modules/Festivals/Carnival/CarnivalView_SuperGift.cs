/*
 * Lists the activity's Offers as boxes with their contents, price and remaining number. ShowList
 * hands each offer to a BoxItem, which derives everything it shows from whether the offer is on
 * sale and not sold out. A click on its button calls Buy on the offer that the row holds at that
 * moment. Opening the page also tells TeilTavernModel that it was visited.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>The showmen's boxes: what is in them, and what they cost now and at any other time.</summary>
[TextKeys("CarnivalView_SuperGift_", 100, 300, 100)]
public sealed class CarnivalView_SuperGift : EventActPage<CarnivalView_SuperGift>
{
    public override string url => "UI/Carnival/CarnivalView_SuperGift.assetbundle";

    [Child("lab_timer")]      UILabel lab_timer;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    protected override uint UsualAct => 100016;
    protected override UILabel TimeLine => lab_timer;

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        TeilTavernModel.Instance.ClickSuperGift();
    }

    protected override void ShowList(bool resetSV)
    {
        // Offers keep the order in which they come; only the scroll position depends on resetSV.
        grid_.Fill<BoxItem, EventOffer>(Offers);
        if (resetSV) sv_.ResetPosition();
    }

    sealed class BoxItem : UIEntry<EventOffer>
    {
        [Child("lab_name")]                        UILabel lab_name;
        [Child("lab_limit")]                       UILabel lab_limit;
        [Child("go_item")]                         ItemContainer go_item;
        [Child("grid_")]                           RewardRow grid_;
        [Child("go_type/go_oldPrice")]             SceneObject go_oldPrice;
        [Child("go_type/go_oldPrice/lab_oldPrice")] UILabel lab_oldPrice;
        [Child("btn_buy")]                         Button btn_buy;
        [Child("btn_buy/sp_icon")]                 UISprite sp_icon;
        [Child("btn_buy/lab_price")]               UILabel lab_price;

        protected override void Init() => btn_buy.onClick = _ => data.Buy();

        protected override void Show()
        {
            var (goods, count) = data.Sold;
            // Goods without a row in the item table get an empty name.
            lab_name.text = BaseDataMgr.instance.GetDataById<SysItemVo>(goods)?.name ?? "";
            go_item.Show(goods, count);
            grid_.Show(data.Contents);

            bool canBuy = data.IsOnSale && !data.IsSoldOut;
            // The remaining number appears only where there is a limit, 0 meaning none, and the
            // box can still be bought.
            lab_limit.text = data.Entry.limitN == 0 || !canBuy ? "" : Word("CarnivalView_SuperGift.Left", data.Left);
            // A former price of 600 is shown beside 300, but not beside 600 or more.
            go_oldPrice.Active = canBuy && data.FormerPrice > data.Price;
            lab_oldPrice.text = Word("CarnivalView_SuperGift_600", data.FormerPrice);
            btn_buy.isEnabled = canBuy;
            // While the box can be bought, the icon and price stand on the button in place of its
            // text. Otherwise sold out is named before not on sale, if both hold.
            btn_buy.text = canBuy ? "" : Word(data.IsSoldOut ? "CarnivalView_SuperGift_400" : "CarnivalView_SuperGift.NotOnSale");
            sp_icon.Owner.Active = lab_price.Owner.Active = canBuy;
            sp_icon.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            lab_price.text = $"{data.Price:N0}";
            // Too little money changes only the colour; the button stays enabled.
            lab_price.color = Layouts.Color(data.CanPay() ? "white" : "rose");
        }
    }
}
