namespace Realm.Game.Ui.Helpers;

/// <summary>
/// The arrows "btn_left" and "btn_right" of a list: each moves it by a cell, and shows only while there is more to see on its side.
/// It also glides the list to an item or a row, counted from 1.
/// </summary>
public sealed class UIArrowScrollMove : Component
{
    const float Strength = 10;

    [OwnState] Button? leftBtn, rightBtn;
    [OwnState] UIPanel panel = null!;
    [OwnState] ItemAsynCreater? itemList;
    [OwnState] UIScrollView? scrollView;

    public bool autoHideBtn = true;
    /// <summary>The items or rows that the last end was worked out for.</summary>
    public int item_ShowCount { get; private set; }
    /// <summary>Where the panel stands at the start of the list.</summary>
    public float initialX { get; private set; }
    public float initialY { get; private set; }

    Vector3 Place => panel.Owner.LocalPosition;
    float CellWidth => itemList?.grid?.cellWidth ?? 0;
    float CellHeight => itemList?.grid?.cellHeight ?? 0;

    public UIArrowScrollMove Init(SceneObject panelObj, ItemAsynCreater? itemList)
    {
        StopFollowing();
        (leftBtn, rightBtn) = (ViewManager.FindIn<Button>(Owner, "btn_left"), ViewManager.FindIn<Button>(Owner, "btn_right"));
        (panel, scrollView, this.itemList) = (panelObj.GetOrAdd<UIPanel>(), panelObj.Get<UIScrollView>(), itemList);
        (initialX, initialY) = (Place.X, Place.Y);
        scrollView?.onDragProgress += UpdateArrow;
        if (leftBtn != null && rightBtn != null) (leftBtn.onClick, rightBtn.onClick) = (OnLeftBtnClick, OnRightBtnClick);
        UpdateArrow();
        return this;
    }

    public void UpdateArrow()
    {
        if (!autoHideBtn) return;
        leftBtn?.SetActive(Place.X + CellWidth / 2 < initialX);
        rightBtn?.SetActive(Place.X - CellWidth / 2 > -getEndX());
    }

    // ---- where the list ends

    public int getItemListIsShowCount(bool isShow) => itemList?.Items.Count(item => item.Active == isShow) ?? 0;

    /// <summary>How far to the left of 0 the panel stands at the end.</summary>
    public float getEndX() => Beyond(getItemListIsShowCount(true), CellWidth, panel.GetViewSize().X) - initialX;

    /// <summary>Counts one row more than are full. With a total of 0, the items that are shown count.</summary>
    public float getEndY(int total)
    {
        int perLine = itemList?.grid?.maxPerLine ?? 0, items = total != 0 ? total : getItemListIsShowCount(true);
        return Beyond(perLine == 0 ? 0 : items / perLine + 1, CellHeight, panel.GetViewSize().Y) + initialY;
    }

    /// <summary>For two items in a row.</summary>
    public float getEndY2() => Beyond((getItemListIsShowCount(true) + 1) / 2, CellHeight, panel.GetViewSize().Y) + initialY;

    float Beyond(int cells, float cell, float view)
    {
        item_ShowCount = cells;
        return MathF.Max(0, item_ShowCount * cell - view);
    }

    // ---- gliding

    public void AutoMoveAppointedPosion(int itemCount) => GlideAcross(MathF.Max(initialX - Before(itemCount) * CellWidth, -getEndX()));
    public void AutoMoveAppointedPosionY(int itemCount, int total) => GlideDown(itemCount, initialY, getEndY(total));
    public void AutoMoveAppointedPosionY2(int itemCount) => GlideDown(itemCount, initialY, getEndY2());

    /// <summary>For lists that place their items themselves: it stops where their content ends, whatever the cells add up to.</summary>
    public void AutoMoveAppointedPosionY2(int itemCount, float initialY) =>
        GlideDown(itemCount, initialY, initialY + MathF.Max(0, panel.ContentBounds.Height - panel.GetViewSize().Y));

    public void OnLeftBtnClick(SceneObject go) => GlideAcross(MathF.Min(initialX, Place.X + CellWidth));
    public void OnRightBtnClick(SceneObject go) => GlideAcross(MathF.Max(-getEndX(), Place.X - CellWidth));

    static int Before(int item) => Math.Max(0, item - 1);
    void GlideAcross(float x) => Glide(x, Place.Y);
    void GlideDown(int row, float start, float end) => Glide(Place.X, MathF.Min(start + Before(row) * CellHeight, end));
    void Glide(float x, float y) => panel.Owner.GetOrAdd<UIScrollView>().SpringTo(new(x, y, 0), Strength, UpdateArrow);

    void StopFollowing() => scrollView?.onDragProgress -= UpdateArrow;

    protected override void Destroyed() => StopFollowing();
}
