namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>One side of the warehouse: a store cell by cell, of which those beyond its capacity are locked.</summary>
public abstract class BagBaseView<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool waiting => false;

    [Child("content")]           protected UIScrollView scrollView;
    [Child("content/grid")]      protected UIGrid pageViewGrid;
    [Child("content/grid/item")] protected SceneObject gridGOTemplete;
    [Child("lab_capacity")]      protected UILabel lab_capacity;
    [Child("btn_sort")]          protected Button btn_sort;

    /// <summary>The cells that are in view, by their place.</summary>
    public readonly Dictionary<int, BagItemView> posDic = [];
    /// <summary>The next cell to be opened, while it is in view.</summary>
    protected BagItemView? firstLockItem;
    BagGrid? cells;

    public abstract int PageItemNum { get; }
    public abstract int PageNumMax { get; }
    /// <summary>The store by cells, counted from 1.</summary>
    public abstract Dictionary<int, PGoods> GoodsDic { get; }
    public abstract int Capacity { get; }

    /// <summary>Hears the locked cells, too.</summary>
    protected abstract void OnItemClick(BagItemView cell);
    protected abstract void OnSortBtnClick(SceneObject button);

    public override void Init()
    {
        cells = BagGrid.On(pageViewGrid, gridGOTemplete, InitItemCallBack);
        btn_sort.onClick = OnSortBtnClick;
    }

    public override void ForgetRows()
    {
        posDic.Clear();
        firstLockItem = null;
        cells?.Forget();
    }

    public override void HandleAfterOpenView() => UpdateRecentAchievements(true);

    /// <summary>Lays the store out; anew, it is shown from its first cell.</summary>
    public void UpdateRecentAchievements(bool IsUpdate)
    {
        if (IsUpdate) scrollView.ResetPosition();
        UpdateCapacity();
        UpdateGoodsInfo();
    }

    public void UpdateGoodsInfo()
    {
        guideButton = null;
        UpdateLockState();
        var call = updateCallback;
        updateCallback = null;
        call?.Invoke();
    }

    public void UpdateLockState() => cells?.Show(PageItemNum * PageNumMax);
    public void UpdateCapacity() => lab_capacity.text = $"{GoodsDic.Count}/{Capacity}";

    void InitItemCallBack(BagItemView cell, int index) => SetBagItem(cell, index);

    void SetBagItem(BagItemView cell, int index)
    {
        if (posDic.GetValueOrDefault(cell.pos) == cell) posDic.Remove(cell.pos);
        posDic[cell.pos = index + 1] = cell;
        cell.isLock = Capacity < cell.pos;
        cell.SetInfo(GoodsDic.GetValueOrDefault(cell.pos));
        // After drawing: an empty cell takes its own handler again, and that would open cells of the bag.
        cell.onClick = OnClickCell;
        UpdateUnLockText();
        if (cell.pGoods != null) guideButton ??= cell.item;
        OnAddCompleteEx(cell);
    }

    void UpdateUnLockText()
    {
        var first = posDic.GetValueOrDefault(Capacity + 1);
        if (first == firstLockItem) return;
        firstLockItem?.ShowFristLockdesc(false);
        (firstLockItem = first)?.ShowFristLockdesc(true);
    }

    protected virtual void OnAddCompleteEx(BagItemView cell) { }

    void OnClickCell(SceneObject sender) => OnItemClick(sender.Get<BagItemView>()!);
}
