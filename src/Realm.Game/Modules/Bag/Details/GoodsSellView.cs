/*
 * Lets the player choose how many of a stack to sell and sends the sale to the server. Only the id
 * of the stack is kept, and Stack looks it up anew each time, so changes in the bag show at once
 * and a vanished stack closes the window. The count is held both in the stepper and in
 * currentSellCount: buttons act on the stepper, OnCountChosen takes its value over, and
 * updateSellCount brings the two together and redraws the texts.
 */
namespace Realm.Game.Modules.Bag.Details;

/// <summary>How many of a stack the player wants to sell, and for how much.</summary>
public sealed class GoodsSellView : BaseView<GoodsSellView>
{
    public override string url => "UI/Bag/GoodsSellView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("background/background")]     Button beside;
    [Child("background/sprite_icon")]    ItemContainer item;
    [Child("background/lblGoodsName")]   UILabel lblGoodsName;
    [Child("background/lblGoodsCount")]  UILabel lblGoodsCount;
    [Child("background/price/lblPrice")] UILabel lblPrice;
    [Child("background/lblSellTotal")]   UILabel lblSellTotal;
    [Child("sell_count/Label")]          UILabel count;
    [Child("")]                          CountStepper stepper;
    [Child("btn_subtract")]              Button btn_subtract;
    [Child("btn_add")]                   Button btn_add;
    [Child("btn_all")]                   Button btn_all;
    [Child("btn_sell")]                  Button btn_sell;

    /// <summary>
    /// 0 means not chosen yet; HandleAfterOpenView then takes the bag's choice.
    /// </summary>
    uint stackId;
    /// <summary>
    /// A long, so that the total does not overflow 32 bits: 100,000 * 65,535 is 6,553,500,000.
    /// </summary>
    long price;
    /// <summary>
    /// shownCount is the stack size last given to the stepper; a different size makes
    /// updateSellCount set the stepper again.
    /// </summary>
    ushort currentSellCount = 1, shownCount;

    /// <summary>As the bag holds it now; none once it is gone.</summary>
    PGoods? Stack => GoodsMode.Instance.GetPGoodsById(stackId);

    /// <summary>Without a stack of its own it takes the one that is chosen in the bag.</summary>
    public override void OpenView(object? param)
    {
        stackId = (param as PGoods)?.id ?? 0;
        OpenView();
    }

    public override void Init()
    {
        beside.onClick = OnClickClose;
        stepper.onChange = OnCountChosen;
        (btn_subtract.onClick, btn_add.onClick, btn_all.onClick) = (onSubtractSellValueClicked, onAddSellValueClicked, onAllClicked);
        btn_sell.onClick = onSellClicked;
        item.initContainer().setTipsActive(false);
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        if (stackId == 0) stackId = GoodsView.Instance.currentGoods?.id ?? 0;
        if (Stack is { } goods) showGoodsDetail(goods);
        else CloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Other codes from the same sender do not concern the stack.
        if (code != GoodsMode.UPDATE_GOODS) return;
        if (Stack == null) CloseView();
        else updateSellCount();
    }

    public void showGoodsDetail(PGoods goods)
    {
        // Goods without a row get an empty name and a price of 0.
        var kind = BaseDataMgr.instance.getGoodsVo(goods.goodsId);
        (stackId, price, currentSellCount) = (goods.id, kind?.price ?? 0, 1);
        (lblGoodsName.text, lblPrice.text) = (kind?.name ?? "", $"{price:#,0}");
        item.Show(goods.goodsId);
        // Comes after stackId, price and count are set, since it reads all three.
        updateSellCount();
    }

    public void updateSellCount()
    {
        if (!count.Alive() || Stack is not { } goods) return;
        // The stepper is left alone while the player types in it.
        if (stepper.Value != currentSellCount || goods.count != shownCount) stepper.Show(currentSellCount, shownCount = goods.count);
        // Read back, so that the texts and the sale use the value the stepper has settled on.
        currentSellCount = (ushort)stepper.Value;
        lblGoodsCount.text = Word("GoodsSellView_100") + ColorConst.GreenHighText(goods.count.ToString()) + Word("GoodsSellView_200");
        count.text = $"{currentSellCount}/{goods.count}";
        lblSellTotal.text = $"{price * currentSellCount:#,0}";
    }

    void onSubtractSellValueClicked(SceneObject sender) => stepper.Tap(-1);
    void onAddSellValueClicked(SceneObject sender) => stepper.Tap(1);
    void onAllClicked(SceneObject sender) => stepper.ChooseAll();

    void OnCountChosen(int chosen)
    {
        // Taken over first, so that updateSellCount finds field and stepper equal and does not set
        // the stepper while it is being typed in.
        currentSellCount = (ushort)chosen;
        updateSellCount();
    }

    public override void OnReturn() => btn_sell.PressByKey();

    void onSellClicked(SceneObject sender)
    {
        // Checked against the stack as it is now, which may have shrunk since the count was
        // chosen. If the count is 0 or too high nothing is sent and the window stays open.
        if (Stack is not { } goods || currentSellCount == 0 || currentSellCount > goods.count) return;
        Ask(Module_5.write_5_5(goods.id, currentSellCount), waits: true);
        CloseView();
    }

    /// <summary>The next opening has a new stepper, and may mean another stack.</summary>
    public override void HandleBeforeCloseView()
    {
        (stackId, shownCount) = (0, 0);
        base.HandleBeforeCloseView();
    }
}
