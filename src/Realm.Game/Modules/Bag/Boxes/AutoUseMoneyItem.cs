/*
 * Lists the pouches it is given, adds up what they hold and uses them all on one tap. OpenView
 * stores the list before the window opens, HandleAfterOpenView draws it, and closing empties it.
 */
namespace Realm.Game.Modules.Bag.Boxes;

/// <summary>Offers to empty all pouches of gold and diamonds at once.</summary>
public sealed class AutoUseMoneyItem : BaseView<AutoUseMoneyItem>
{
    public override string url => "UI/Bag/AutoUseMoneyItemView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("window/btn_close")]       Button windowClose;
    [Child("window/scrollView")]      UIScrollView scrollView;
    [Child("window/scrollView/grid")] UIGrid grid;
    [Child("window/gold/label")]      UILabel txtGold;
    [Child("window/diam/label")]      UILabel txtDiam;
    [Child("window/btn_OK")]          Button btnOk;

    List<PGoods> items = [];

    public void OpenView(List<PGoods> items)
    {
        // The list is kept, not copied, and closing clears it, so the caller must hand over one
        // that it no longer needs.
        this.items = items;
        OpenView();
    }

    public override void Init() => (windowClose.onClick, btnOk.onClick) = (onCloseClick, onOkClick);

    public override void HandleAfterOpenView()
    {
        grid.Fill<PouchCell, PGoods>(items);
        scrollView.ResetPosition();
        (txtGold.text, txtDiam.text) = (Total(ItemKind.GoldPouch), Total(ItemKind.DiamondPouch));
    }

    string Total(ItemKind pouch)
    {
        ulong sum = 0;
        // Only a row with exactly one number in its value counts. Stacks of 3 and 2 pouches worth
        // 1000 each give 5,000; the product is taken in 64 bits.
        foreach (var stack in items)
            if (ItemRules.RowOf(stack) is { } row && row.Kind == pouch && ItemRules.Numbers(row.value) is [var each])
                sum += (ulong)each * stack.count;
        return sum.ToString("#,0");
    }

    void onOkClick(SceneObject sender)
    {
        // Some may have been spent since the window opened.
        foreach (var listed in items)
            if (GoodsMode.Instance.GetPGoodsById(listed.id) is { } stack) GoodsControl.Instance.UseGoodsMany(stack.id, stack.count);
        // Closing comes after the loop, because it clears the list that the loop walks.
        CloseView();
    }

    void onCloseClick(SceneObject sender) => CloseView();

    public override void OnReturn() => btnOk.PressByKey();

    public override void HandleBeforeCloseView()
    {
        items.Clear();
        base.HandleBeforeCloseView();
    }

    sealed class PouchCell : UIEntry<PGoods>
    {
        [Child("item")] ItemContainer item;

        protected override void Show() => item.Show(data.goodsId, data.count);
    }
}
