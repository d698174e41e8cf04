/*
 * Lets the player choose a number from one stack and hands it to GoodsMode for use. SetGoodsInfo
 * works out the limit, the stepper reports each choice into currentUseCount, and the use button
 * sends that number.
 */
namespace Realm.Game.Modules.Bag.Boxes;

/// <summary>Asks how many of a stack are to be used.</summary>
public sealed class GoodsBatchUseView : BaseView<GoodsBatchUseView>
{
    public override string url => "UI/Bag/GoodsBatchUseView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;

    [Child("item")]                   ItemContainer item;
    [Child("lab_goodsName")]          UILabel lab_goodsName;
    [Child("lab_owned")]              UILabel lab_owned;
    [Child("numSelect")]              CountStepper numSelect;
    [Child("numSelect/btn_decrease")] Button btn_decrease;
    [Child("numSelect/btn_increase")] Button btn_increase;
    [Child("numSelect/btn_all")]      Button btn_max;
    [Child("btn_Off")]                Button btn_cancel;
    [Child("btn_Use")]                Button btn_use;

    SysItemVo? sysItemVo;
    PGoods? cureentGoods;
    int currentUseCount = 1, curCanUseMaxCount = 1;

    /// <summary>Called after <see cref="BaseView{T}.OpenView()"/>. It begins with as many as can be used.</summary>
    public void SetGoodsInfo(PGoods goods)
    {
        (cureentGoods, sysItemVo) = (goods, ItemRules.RowOf(goods));
        // The useful number is capped by the stack: if 8 would be of use and the stack has 5, both
        // start and limit are 5. Goods without a row give 0.
        int useful = sysItemVo == null ? 0 : GoodsMode.Instance.IsItemUpUseCount(sysItemVo, goods.count);
        currentUseCount = curCanUseMaxCount = Math.Min(useful, goods.count);
        // If the window is not ready yet, HandleAfterOpenView draws the same fields later.
        if (isInited && IsOpened) Show();
    }

    public override void Init()
    {
        (btn_decrease.onClick, btn_increase.onClick, btn_max.onClick) = (OnDecreaseBtnClick, OnIncreaseBtnClick, OnMaxBtnClick);
        (btn_cancel.onClick, btn_use.onClick) = (OnCancelBtnClick, OnUseBtnClick);
        // The stepper owns the number on display; this field only follows it, so a change to the
        // count must go through the stepper.
        numSelect.onChange = count => currentUseCount = count;
    }

    public override void HandleAfterOpenView() => Show();

    void Show()
    {
        if (sysItemVo == null || cureentGoods == null) return;
        item.setTipsActive(false);
        item.Show(cureentGoods.goodsId);
        lab_goodsName.text = sysItemVo.name;
        lab_owned.text = Word("GoodsBatchUseView.Owned", cureentGoods.count);
        numSelect.Show(currentUseCount, curCanUseMaxCount);
    }

    void OnDecreaseBtnClick(SceneObject sender) => numSelect.Tap(-1);
    void OnMaxBtnClick(SceneObject sender) => numSelect.ChooseAll();

    void OnIncreaseBtnClick(SceneObject sender)
    {
        numSelect.Tap(1);
        // Tested after the tap, so a count that the tap has just reported is seen: with a limit of
        // 5, going from 4 to 5 already brings the message.
        if (sysItemVo?.id == GoodsConst.ON_HOOK_TIME && currentUseCount >= curCanUseMaxCount)
            MessageManager.Show(Word("GoodsBatchUseView_100"));
    }

    void OnCancelBtnClick(SceneObject sender) => CloseView();

    void OnUseBtnClick(SceneObject sender)
    {
        // CloseView is passed along and not called here, so UseGoods decides when the window
        // closes.
        if (cureentGoods != null) GoodsMode.Instance.UseGoods(cureentGoods, currentUseCount, false, 0, btn_use, CloseView, Vector3.Zero);
    }

    public override void OnReturn() => btn_use.PressByKey();
}
