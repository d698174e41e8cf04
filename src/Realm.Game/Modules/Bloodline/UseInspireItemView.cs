/*
 * Lets the player pick how many of one kind of goods to use and then uses them. OpenViewById has
 * to find the goods first and keeps them in pgoods; without them it shows a message and the window
 * stays shut. HandleAfterOpenView fills the stepper, the icon and the words from pgoods, and
 * OnUse, reached by the button or through OnReturn, uses CurCount of them.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>Asks how many of an inspiring item are to be used.</summary>
public sealed class UseInspireItemView : BaseView<UseInspireItemView>
{
    public override string url => "UI/BloodRuin/UseInspireItemView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("mask")]      Button mask;
    [Child("item")]      ItemContainer ic_;
    [Child("lab_desc")]  UILabel lab_desc;
    [Child("numSelect")] CountStepper numSelect;
    [Child("btn_use")]   Button btn_use;

    PGoods pgoods = new();

    public int CurCount => (int)numSelect.Value;

    public void OpenViewById(uint goodsID)
    {
        if (GoodsMode.Instance.GetPGoodsByGoodsId(goodsID) is not { } goods)
        {
            MessageManager.Show(Word("UseInspireItemView_100"));
            return;
        }
        pgoods = goods;
        OpenView();
    }

    public override void Init() => (mask.onClick, btn_use.onClick) = (OnClickClose, OnUse);

    public override void HandleAfterOpenView()
    {
        numSelect.Show(1, pgoods.count, 1);
        ic_.Show(pgoods.goodsId);
        var named = StringUtils.GetArrayStringToInt(BaseDataMgr.instance.getGoodsVo(pgoods.goodsId)?.other ?? "");
        // The first number names the buff, and the second is raised to at least 1: 500 alone and
        // 500 with 0 both ask for (500, 1). Without numbers the label shows its fixed words only.
        var buff = named is [var id, ..]
            ? BaseDataMgr.instance.GetSysBuffVo((uint)id, (uint)Math.Max(1, named.ElementAtOrDefault(1))) : null;
        lab_desc.text = Word("UseInspireItemView_200") + buff?.desc;
    }

    void OnUse(SceneObject go) => GoodsMode.Instance.UseGoods(pgoods, CurCount, false, 0, btn_use, CloseView, Vector3.Zero);

    public override void OnReturn() => btn_use.PressByKey();
}
