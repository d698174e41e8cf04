/*
 * Lists the activity's entries as hampers for sale. Fill wraps each entry with its activity number
 * in an EventOffer, and GiftItem reads contents, prices and stock from that offer and buys through
 * it.
 */
namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>The tavern's hampers: what is in them, what they cost, and what they would cost on a weekday.</summary>
[TextKeys("TeilTavern_GiftView_", 100, 300, 100)]
public sealed class TeilTavern_GiftView : TavernListPage<TeilTavern_GiftView>
{
    public override string url => "UI/NationalDay/TeilTavern_GiftView.assetbundle";

    protected override uint UsualAct => 100014;

    protected override void Fill() => grid_.Fill<GiftItem, EventOffer>(Entries.ConvertAll(entry => new EventOffer(actId, entry)));

    sealed class GiftItem : UIEntry<EventOffer>
    {
        const string Pictures = "UI/NationalDay/texture/te_lb";

        [Child("tex_icon")]          UITextureLoader tex_icon;
        [Child("lab_title")]         UILabel lab_title;
        [Child("go_flag")]           SceneObject go_flag;
        [Child("go_flag/lab_times")] UILabel lab_times;
        [Child("grid_")]             RewardRow grid_;
        [Child("sp_money_1")]        UISprite sp_money_1;
        [Child("lab_oldPrice")]      UILabel lab_oldPrice;
        [Child("btn_")]              Button btn_;
        [Child("btn_/sp_money")]     UISprite sp_money;

        /// <summary>
        /// The offer is read at the click, not here, so the button buys what the row shows by then.
        /// </summary>
        protected override void Init() => btn_.onClick = _ => data.Buy();

        protected override void Show()
        {
            // The picture goes by the entry's place: pos 2 loads te_lb2.
            tex_icon.Load($"{Pictures}{data.Entry.pos}");
            // An item without a record gets an empty title.
            lab_title.text = BaseDataMgr.instance.GetDataById<SysItemVo>(data.Sold.Goods)?.name ?? "";
            go_flag.Active = !data.IsSoldOut;
            lab_times.text = Word("TeilTavern_GiftView_500", data.Left);
            grid_.Show(data.Contents);
            sp_money_1.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            lab_oldPrice.text = $"{data.FormerPrice:N0}";
            bool canBuy = data.IsOnSale && !data.IsSoldOut;
            // The coin shows only beside a price, so it goes away with the right to buy.
            btn_.isEnabled = sp_money.Owner.Active = canBuy;
            sp_money.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            // Sold out is asked before not on sale, so a hamper that is both reads as sold out.
            btn_.text = canBuy ? $"{data.Price:N0}" : Word(data.IsSoldOut ? "TeilTavern_GiftView_400" : "TeilTavern_GiftView.NotOnSale");
        }
    }
}
