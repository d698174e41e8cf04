/*
 * Opens two tips panels side by side: the worn piece on the right, and on the left a copy of it
 * that carries the bag piece's attributes. The left panel is the shared EquiptTipsView, the right
 * one is made in Init for this view. Whichever panel reports last that it is open sets off the
 * comparison. Closing goes through ClosePanels, which calls BaseCloseView, since a panel's
 * CloseView would lead back here.
 */
namespace Realm.Game.Modules.Equipment.Tips;

/// <summary>Sets a piece of the bag beside the one that is worn in its place.</summary>
public sealed class EquiptTipsCompareView : BaseView<EquiptTipsCompareView>
{
    public override string url => "UI/Tips/EquipmentTips/EquiptTipsCompareView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool CanCloseByMask => true;

    [Child("left")]  SceneObject left;
    [Child("right")] SceneObject right;

    EquiptTipsView? bagEquipTips, roleEquipTips;
    PGoods? bagGoodsSource, bagGoods, roleGoods;
    byte curSet;

    public void OpenView(PGoods _bagGoods, PGoods _roleGoods, byte set)
    {
        (curSet, roleGoods, bagGoodsSource) = (set, _roleGoods, _bagGoods);
        TipsFrame.OpenAtOnce(this);
    }

    public void SetToLayerViewport() => gameObject?.SetLayer(Layers.Viewport);

    public override void Init() => (bagEquipTips, roleEquipTips) = (EquiptTipsView.Instance, new());

    public override void HandleAfterOpenView()
    {
        if (roleGoods == null || bagGoodsSource == null) return;
        // The new piece is shown as it would be in this place: with the awakening and growth of the worn one.
        bagGoods = roleGoods.DeepCopy();
        // The attributes are written into the deep copy, so the worn piece itself stays as it is.
        GoodsConst.CopyEquipAttr(bagGoods, bagGoodsSource);
        Open(roleEquipTips!, roleGoods, curSet, right);
        Open(bagEquipTips!, bagGoods, 0, left);
    }

    void Open(EquiptTipsView tips, PGoods goods, byte set, SceneObject side) =>
        tips.OpenViewByVo(goods, EquiptTipsState.BagShowCompare, PopupRule.A_AutoRule, 0, 0, 0, false, null, set, () =>
        {
            tips.gameObject!.SetParent(side);
            tips.FindChild("btn_close")!.Active = false;
            // Runs once per panel, and the first finds the other not ready yet. The state test
            // also keeps out a shared panel that is not showing a comparison.
            if (bagEquipTips is { isInited: true, State: EquiptTipsState.BagShowCompare } && roleEquipTips is { isInited: true })
                bagEquipTips.CompareWith(roleEquipTips);
        });

    public override void HandleBeforeCloseView()
    {
        ClosePanels();
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        ClosePanels();
        base.Clear();
    }

    void ClosePanels()
    {
        // The fields are emptied before the panels close, so a second run, such as Clear after
        // HandleBeforeCloseView, finds nothing left to close.
        EquiptTipsView?[] panels = [roleEquipTips, bagEquipTips];
        (roleEquipTips, bagEquipTips, bagGoods, roleGoods, bagGoodsSource) = (null, null, null, null, null);
        foreach (var panel in panels)
            if (panel is { IsOpened: true }) panel.BaseCloseView();
    }
}
