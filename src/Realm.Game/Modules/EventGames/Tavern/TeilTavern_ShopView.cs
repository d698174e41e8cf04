/*
 * Lists the activity's entries as goods with a price each. Every entry is wrapped in an
 * EventOffer, which tells ShopItem the goods, the means of payment and what is left, and carries
 * out the purchase.
 */
namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>The tavern's shop: goods for money, or for the tokens that its errands pay.</summary>
[TextKeys("TeilTavern_ShopView_", 100, 300, 100)]
public sealed class TeilTavern_ShopView : TavernListPage<TeilTavern_ShopView>
{
    const byte Finished = 2;

    public override string url => "UI/NationalDay/TeilTavern_ShopView.assetbundle";

    protected override uint UsualAct => 100013;

    /// <summary>
    /// Sold-out goods count as over even before their status says so, and the base page puts them
    /// last.
    /// </summary>
    protected override bool IsOver(PActData entry) => entry.status == Finished || new EventOffer(actId, entry).IsSoldOut;
    protected override void Fill() => grid_.Fill<ShopItem, EventOffer>(Entries.ConvertAll(entry => new EventOffer(actId, entry)));

    sealed class ShopItem : UIEntry<EventOffer>
    {
        [Child("sp_icon")]   ItemContainer sp_icon;
        [Child("lab_title")] UILabel lab_title;
        [Child("lab_state")] UILabel lab_state;
        [Child("sp_money")]  UISprite sp_money;
        [Child("lab_price")] UILabel lab_price;
        [Child("btn_")]      Button btn_;

        protected override void Init() => btn_.onClick = _ => data.Buy();

        protected override void Show()
        {
            var (goods, count) = data.Sold;
            sp_icon.Show(goods, count);
            // The count is added from 2 up: one piece shows the bare name, and 1000 pieces get a
            // grouped number.
            lab_title.text = goods == 0 ? "" : GoodsConst.GetGoodsName(goods) + (count >= 2 ? $" ×{count:N0}" : "");
            // Where limitN is 0 there is no remainder to tell, so the line stays empty.
            lab_state.text = data.Entry.limitN == 0 || data.IsSoldOut ? "" : Word("TeilTavern_ShopView_700", data.Left);
            sp_money.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            // Too little money only changes the colour; the button does not depend on it.
            lab_price.text = $"{(data.CanPay() ? "[c=gold]" : "[c=bad]")}{data.Price:N0}[-]";
            btn_.isEnabled = data.IsOnSale && !data.IsSoldOut;
            btn_.text = Word(!data.IsOnSale ? "TeilTavern_ShopView_600" : data.IsSoldOut ? "TeilTavern_ShopView_400" : "TeilTavern_ShopView_500");
        }
    }
}
