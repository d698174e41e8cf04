/*
 * Explains items through a single window, GoodsDetailView. openTipsByGoodsId sets a cell's click
 * handler: equipment in click mode opens the window from the cell's record, and everything else is
 * left to the cell's TryOpenTips. ShowGoodsTips opens the same window directly, at a cell or a
 * point.
 */
namespace Realm.Game.Ui;

/// <summary>What explains a thing that the player touches.</summary>
public class TipsManager : Singleton<TipsManager>
{
    /// <summary>A tap on the cell explains its item from now on.</summary>
    public void openTipsByGoodsId(uint goodsId, ItemContainer itemContainer, PopupRule popupRule, PGoods? pgoods)
    {
        if (GoodsConst.IsEquip(goodsId) && itemContainer.equipTipsModeClick)
        {
            // Assignment, not addition: registering a cell again cannot stack handlers.
            itemContainer.onClick = OnEquiptTipsBtnClick;
            itemContainer.onPress = null;
        }
        else itemContainer.onClick = OnItemClick;
    }

    static void OnItemClick(SceneObject go) => go.Get<ItemContainer>()?.TryOpenTips();

    [Unbuilt]
    public void OnEquiptTipsBtnClick(SceneObject e)
    {
        // A cell without a goods record shows nothing.
        if (e.Get<ItemContainer>() is { GoodsInfo: { } goods } cell) GoodsDetailView.Instance.OpenView(e.Position, goods, isNoBag: cell.equiptTipsState == EquiptTipsState.NoBtns);
    }

    [Unbuilt]
    public void ShowGoodsTips(uint goodsId, ItemContainer itemContainer, PopupRule popupRule, object? data, int istyle, bool isSource, bool showAccess) =>
        ShowGoodsTips(goodsId, itemContainer.Owner.Position, data as PGoods, isSource);

    /// <summary>Explains goods beside a point of the screen, where there is no cell.</summary>
    [Unbuilt]
    public void ShowGoodsTips(uint goodsId, Vector3 at, PGoods? goods = null, bool isSource = false)
    {
        // An id found in neither table opens nothing. This check comes first because the next line
        // would build a record from any id.
        if (BaseDataMgr.instance.getEquipVo(goodsId) == null && BaseDataMgr.instance.getGoodsVo(goodsId) == null) return;
        GoodsDetailView.Instance.OpenView(at, goods ?? GoodsConst.BuildEquipPGoodsInfo(goodsId, 0, 0, 0, null), isNoBag: true, isSource: isSource);
    }

    public static void CloseAllTips()
    {
        if (GoodsDetailView.Instance.IsOpened) GoodsDetailView.Instance.CloseView();
    }
}
