/*
 * Lists the offers for blood gear with their prices and sends a purchase when the bag holds enough
 * chips. Every drawing fills the grid from the static table, and a click on an entry or its button
 * ends in OnExchangeBtnClick. The chosen slot has no influence on the list.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Sells pieces of blood gear for chips, and leads to where spare pieces become chips.</summary>
public sealed class BloodEquipExchangeView : BaseView<BloodEquipExchangeView>
{
    public override bool IsLazyUI => true;

    [Child("go_root/btn_resolve")]       Button btn_resolve;
    [Child("go_root/list/sv_")]          UIScrollView sv_;
    [Child("go_root/list/sv_/grid_")]    UIGrid grid_;
    [Child("go_root/go_money")]          MoneyLabel go_money;

    public void OpenView(byte pos) => OpenView();

    /// <summary>What is for sale does not depend on the slot.</summary>
    public void UpdatePos(byte pos)
    {
        if (IsOpened) Show(false);
    }

    public override void Init() => btn_resolve.onClick = OnResolveBtnClick;

    public override void HandleAfterOpenView()
    {
        go_money.Follow(BloodMode.bloodClipId);
        Show(true);
    }

    void Show(bool restSV)
    {
        grid_.Fill<OfferItem, SysBloodEquipEchange>(BaseDataMgr.instance.GetDataListByType<SysBloodEquipEchange>(), OnExchangeBtnClick);
        // Opening starts at the top; a redraw after a change of slot keeps the place the player
        // scrolled to.
        if (restSV) sv_.ResetPosition();
    }

    static void OnResolveBtnClick(SceneObject go) => BloodEquipResolveView.Instance.OpenView();

    static void OnExchangeBtnClick(SysBloodEquipEchange offer)
    {
        if (offer.exchange is not [var money, var price, ..]) return;
        // With 20 chips for a price of 30 the player is led to their source; with 30 the request
        // goes out. An offer without both money and price does nothing.
        if (GoodsMode.Instance.getGoodsCountInBag(money) < price) GoodsGuideToGetView.Instance.OpenTheView(money);
        else BloodControl.Instance.Request_14_56(offer.id);
    }

    sealed class OfferItem : UIEntry<SysBloodEquipEchange>
    {
        [Child("temp_goods")]   ItemContainer temp_goods;
        [Child("lab_name")]     UILabel lab_name;
        [Child("cost")]         Cost cost;
        [Child("btn_Exchange")] Button btn_Exchange;

        /// <summary>
        /// Reads data at the click, not when the handler is set, so it buys the offer the entry
        /// shows at that moment.
        /// </summary>
        protected override void Init() => btn_Exchange.onClick = _ => OnExchangeBtnClick(data);

        protected override void Show()
        {
            // The offer's id is also the kind of goods it sells.
            temp_goods.Show(data.id);
            lab_name.text = GoodsConst.GetGoodsName(data.id);
            if (data.exchange is [var money, var price, ..]) cost.Show(money, price);
        }
    }
}
