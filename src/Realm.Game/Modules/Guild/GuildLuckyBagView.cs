/*
 * Shows one bag of goods and sends what the player does with it through Sen177_3. OpenView stores
 * the bag before the view opens, because HandleAfterOpenView draws from that field. Later an
 * UPDATE_LISTINFO replaces it with the current record of the same id, or closes the view if there
 * is none. The rows read the bag's id from the view's instance, so they act on the record held at
 * that moment.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>A lucky bag from the guild's secret area: a few things at a good price, which can be shared with the guild.</summary>
public sealed class GuildLuckyBagView : BaseView<GuildLuckyBagView>
{
    /// <summary>
    /// Sent in the place where a purchase sends the key of its row, which is how one call serves
    /// both.
    /// </summary>
    const uint Share = 0;
    /// <summary>
    /// The X of the cancel button while the share button is visible; without it the button goes to
    /// 0.
    /// </summary>
    const float BesideShare = -170;

    public override string url => "UI/Guild/GuildLuckyBagView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;

    [Child("lab_integral")]     UILabel lab_integral;
    [Child("shop/sv_/grid_")]   UIGrid grid_;
    [Child("btn_share")]        Button btn_share;
    [Child("btn_cancel")]       Button btn_cancel;

    /// <summary>
    /// An empty record stands here until OpenView brings a bag.
    /// </summary>
    PGuildAdventure pGuildAdventure = new();

    public void OpenView(PGuildAdventure pGuildAdventure)
    {
        this.pGuildAdventure = pGuildAdventure;
        OpenView();
    }

    public override void Init() => (btn_share.onClick, btn_cancel.onClick) = (OnShare, OnClickClose);
    public override void RegisterUpdateHandler() => Listen(GuildSecretAreaNewMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        bool canShare = pGuildAdventure.shareName == "";
        btn_share.Owner.Active = canShare;
        // Just X is replaced; the other coordinates are kept from the layout. X is set in both
        // cases, so a bag that cannot be shared brings the button back from -170 to 0.
        btn_cancel.Owner.LocalPosition = btn_cancel.Owner.LocalPosition with { X = canShare ? BesideShare : 0 };
        updateShopInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != GuildSecretAreaNewMode.UPDATE_LISTINFO) return;
        // It may be another find that has changed, or only the points.
        if (GuildSecretAreaNewMode.Instance.Find(pGuildAdventure.id) is not { } bag)
        {
            CloseView();
            return;
        }
        pGuildAdventure = bag;
        updateShopInfo();
    }

    public void updateShopInfo()
    {
        // An empty arg gives the default of its type instead of an exception.
        lab_integral.text = $"{pGuildAdventure.arg.FirstOrDefault()}";
        grid_.Fill<Lot, PKeyValue>(pGuildAdventure.luckyBag);
    }

    public void OnShare(SceneObject go)
    {
        MessageManager.Show(Word("GuildLuckyBagView_100"));
        // The view closes right after sending and does not wait for an answer.
        GuildSecretAreaNewControl.Instance.Sen177_3(pGuildAdventure.id, Share);
        CloseView();
    }

    /// <summary>Something that can be bought, and how often it was.</summary>
    sealed class Lot : UIEntry<PKeyValue>
    {
        [Child("item")]                 ItemContainer item;
        [Child("lab_name")]             UILabel lab_name;
        [Child("lab_num")]              UILabel lab_num;
        [Child("lab_cost")]             Cost lab_cost;
        [Child("over")]                 SceneObject over;
        [Child("btn_buy")]              Button btn_buy;
        [Child("btn_buy/lab_times")]    UILabel lab_times;

        /// <summary>
        /// The bag's id is read at the click and not when the row is built.
        /// </summary>
        protected override void Init() =>
            btn_buy.onClick = _ => GuildSecretAreaNewControl.Instance.Sen177_3(GuildLuckyBagView.Instance.pGuildAdventure.id, data.key);

        protected override void Show()
        {
            // Goods without a row in the data are hidden. The flag is set both ways, so a row
            // hidden before comes back when it gets known goods.
            node.Active = BaseDataMgr.instance.GetDataById<SysGuildAdventureItem>(data.key) != null;
            if (BaseDataMgr.instance.GetDataById<SysGuildAdventureItem>(data.key) is not { } goods) return;
            item.Show(goods.item_id, (uint)goods.num);
            lab_name.text = BaseDataMgr.instance.getGoodsVo(goods.item_id)?.name ?? "";
            lab_num.text = Word("GuildLuckyBagView_200", goods.buy_integral);
            lab_cost.Show(VoUtils.GetMoneyId((uint)goods.money), (ulong)goods.price);
            // Counted in long and cut off at 0, so more purchases than allowed cannot wrap round.
            // With buy_num 3 and val 1, 2 are left and the buy button shows; with val 5 the
            // difference of -2 becomes 0 and the mark for sold out takes its place.
            long left = Math.Max(goods.buy_num - (long)data.val, 0);
            (over.Active, btn_buy.Owner.Active) = (left == 0, left > 0);
            lab_times.text = Word("GuildLuckyBagView_300", left);
        }
    }
}
