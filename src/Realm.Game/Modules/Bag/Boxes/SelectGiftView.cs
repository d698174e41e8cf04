/*
 * Shows the goods that a gift offers and asks the server for the one the player confirms.
 * RequestGiftContent must come first: it stores the gift's ids and name and requests the content.
 * OpenView then takes the list, and HandleAfterOpenView fills the grid once the window is there.
 * Each Wish row leads back to OpenOnClick, which sends the wish after a confirmation.
 */
namespace Realm.Game.Modules.Bag.Boxes;

/// <summary>A gift that grants one wish. The server says what can be wished for, and its answer to the wish closes the window.</summary>
public sealed class SelectGiftView : BaseView<SelectGiftView>
{
    const string List = "duihuan/StoreView/mainView/right/goodsListContainer";

    public override string url => "UI/Bag/SelectGiftView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("bg/title/label")] UILabel title;
    [Child(List)]             UIScrollView scroll;
    [Child(List + "/grid")]   UIGrid grid;

    /// <summary>The stack in the bag, and its kind.</summary>
    public uint giftId, giftGoodsId;
    string giftName = "";
    List<PGoodsSimple> goodsIds = [];

    public void RequestGiftContent(uint goodsId, uint id, string goodsName)
    {
        (giftGoodsId, giftId, giftName) = (goodsId, id, goodsName);
        GoodsControl.Instance.RequestGiftContent(giftGoodsId);
    }

    /// <summary>
    /// The list is stored even when the window stays shut, and it is kept as handed over, without a
    /// copy.
    /// </summary>
    public void OpenView(List<PGoodsSimple> goodsList)
    {
        goodsIds = goodsList;
        // A list that nobody has asked for belongs to no gift.
        if (giftId != 0) OpenView();
    }

    public override void HandleAfterOpenView()
    {
        title.text = giftName;
        updateItemInfo();
    }

    void updateItemInfo()
    {
        grid.Fill<Wish, PGoodsSimple>(goodsIds);
        scroll.ResetPosition();
    }

    /// <summary>
    /// Nothing is sent until the player agrees. goodsId is fixed by the click, while giftId is read
    /// from the field on agreement.
    /// </summary>
    void OpenOnClick(uint goodsId) =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("SelectGiftView_100", GoodsConst.GetGoodsName(goodsId)), "OK_CANCEL",
            () => GoodsControl.Instance.SelectGiftOpen(goodsId, giftId));

    sealed class Wish : UIEntry<PGoodsSimple>
    {
        [Child("item")]     ItemContainer item;
        [Child("mz")]       UILabel name;
        [Child("btn_open")] Button btn_open;

        /// <summary>
        /// The entry holds no view, so the row reaches its window through Instance.
        /// </summary>
        protected override void Init() => btn_open.onClick = _ => Instance.OpenOnClick(data.id);
        protected override void Show() => updateGoodsInfo(data.id, data.count, data.bind);

        void updateGoodsInfo(uint goodsId, ulong num, byte bind)
        {
            item.Show(goodsId, num);
            item.SetBind(bind);
            GoodsConst.GetNameColor(goodsId, out string text, out Color32 color);
            (name.text, name.color) = (text, color);
        }
    }
}
