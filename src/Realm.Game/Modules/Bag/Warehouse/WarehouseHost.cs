/*
 * Joins a warehouse page and the bag in one view: Init builds both halves on the children "left"
 * and "right", and the host passes opening, closing, forgetting of rows and clearing on to them.
 * The two sealed classes add only where it appears, as a window with its own asset or as a lazy
 * tab.
 */
namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>What shows the warehouse and the bag side by side.</summary>
public abstract class WarehouseHost<T> : BaseView<T> where T : class, new()
{
    public override ViewType viewType => ViewType.CityView;
    public override bool IsShowMoney => true;
    public override int panelID => Function.Warehouse;

    public WarehouseLeft? left;
    public WarehouseRight? right;

    public override void Init()
    {
        right = new() { gameObject = FindChild("right") };
        left = new() { gameObject = FindChild("left") };
    }

    public override void HandleAfterOpenView()
    {
        // Before the halves open, because the left one reads curPage for its goods, its capacity
        // and its number of cells.
        WarehouseMode.Instance.curPage = WarehouseMode.FirstPage;
        left?.OpenView();
        right?.OpenView();
    }

    public override void HandleBeforeCloseView()
    {
        // The offer to store an item is a view of its own and does not close with the halves.
        WarehouseTipeView.Instance.CloseView();
        right?.CloseView();
        left?.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void ForgetRows()
    {
        right?.ForgetRows();
        left?.ForgetRows();
    }

    public override void Clear()
    {
        right?.Clear();
        left?.Clear();
        base.Clear();
    }
}

/// <summary>The warehouse as a window of its own.</summary>
public sealed class WarehouseView : WarehouseHost<WarehouseView>
{
    public override string url => "UI/Warehouse/WarehouseView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
}

/// <summary>The warehouse as a tab of the bag.</summary>
public sealed class WareMovehouseView : WarehouseHost<WareMovehouseView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
}
