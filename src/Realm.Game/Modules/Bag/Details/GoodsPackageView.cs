/*
 * Lists the contents of a box in a small panel beside the clicked point. Both ways of opening end
 * in OpenWithGoods, which drops rows without a count, stores the rest and opens the window.
 * HandleAfterOpenView then sets the height first, because AdjustPos reads it, and fills the grid
 * last.
 */
namespace Realm.Game.Modules.Bag.Details;

/// <summary>What a box holds, beside the point at which it was clicked.</summary>
public sealed class GoodsPackageView : BaseView<GoodsPackageView>
{
    const int FrameHeight = 72, LeastRows = 2, MostRows = 5;

    public override string url => "UI/Bingo/GoodsPackageView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool waiting => false;

    [Child("go_root")]               SceneObject go_root;
    [Child("go_root/bg")]            UISprite bg;
    [Child("go_root/list/sv_")]      UIScrollView sv_;
    [Child("go_root/list/sv_/grid")] UIGrid grid;

    uint dropId;
    /// <summary>
    /// Kept in world space until AdjustPos, as the conversion needs the opened window.
    /// </summary>
    Vector3 clickPos;
    ulong[][]? goodsInfo;

    /// <param name="clickPos">In the world.</param>
    public void OpenWithDropId(uint dropId, Vector3 clickPos, float btnWidth)
    {
        this.dropId = dropId;
        OpenWithGoods(BaseDataMgr.instance.GetDropItems(dropId, true), clickPos, btnWidth);
    }

    /// <param name="goodsInfo">Rows of [goods, count].</param>
    public void OpenWithGoods(ulong[][]? goodsInfo, Vector3 clickPos, float btnWidth)
    {
        (this.goodsInfo, this.clickPos) = (goodsInfo?.Where(row => row.Length >= 2).ToArray(), clickPos);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        // One row per entry, held between 2 and 5: none or null still gives 2 rows, and 9 entries
        // give 5 and scroll.
        bg.height = FrameHeight + (int)(Math.Clamp(goodsInfo?.Length ?? 0, LeastRows, MostRows) * grid.cellHeight);
        AdjustPos();
        ShowItems(dropId);
    }

    /// <summary>To the right of the point if there is room, and on the screen. The panel hangs from its upper middle.</summary>
    void AdjustPos()
    {
        var at = ViewTree.go.ToLocal(clickPos);
        float width = bg.width, height = bg.height, right = UIRoot.Width / 2, top = UIRoot.Height / 2;
        // With right at 640 and a width of 300, a point at 100 ends at 400 and fits, so the centre
        // is 250. A point at 500 would reach 800, so the panel goes left, centred on 350.
        float x = at.X + width <= right ? at.X + width / 2 : at.X - width >= -right ? at.X - width / 2 : right;
        // Centred on the point, then pushed up until the bottom is on the screen: with height 432,
        // top 360 and y -200, 16 becomes 72 and the bottom lies at -360.
        go_root.LocalPosition = new(x, Math.Min(top, Math.Max(at.Y + height / 2, height - top)), 0);
    }

    void ShowItems(uint dropId)
    {
        sv_._Reset_(Vector3.Zero);
        grid.Fill<PackageItem, ulong[]>(goodsInfo ?? []);
    }

    public override void OnClickClose(object? go) => OnCloseBtnClick();

    void OnCloseBtnClick() => CloseView();

    sealed class PackageItem : UIEntry<ulong[]>
    {
        [Child("item")]     ItemContainer item;
        [Child("lab_num")]  UILabel lab_num;
        [Child("lab_name")] UILabel lab_name;

        protected override void Show()
        {
            item.Show((uint)data[0]);
            // A single item shows no number.
            lab_num.text = data[1] >= 2 ? data[1].ToString("N0") : "";
            lab_name.text = GoodsConst.GetItemName((uint)data[0], true);
        }
    }
}
