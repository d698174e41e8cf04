/*
 * Puts two kinds of tips, two reward grids and the rows under blood into one window. Init ties
 * both tips helpers to their scene objects, so ShowTips needs a window that is already built. A
 * goods update recounts only the rows under blood; tips and rewards stay as they were last shown.
 */
using Realm.Game.Modules.Bag.Apart;

namespace Realm.Game.Modules.Bag.Sample;

/// <summary>The tips and rows of goods that other windows take in, each once. Only its cases open it.</summary>
public sealed class SampleGoodsView : BaseView<SampleGoodsView>
{
    public override string url => "UI/Sample/SampleGoodsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("recipe")] SceneObject recipe;
    [Child("tips")]   SceneObject tips;
    [Child("named")]  UIGrid named;
    [Child("plain")]  UIGrid plain;
    [Child("blood")]  SceneObject blood;

    readonly GoodsTips goodsTips = new();
    readonly ItemTips itemTips = new();

    public override void Init()
    {
        goodsTips.buildView(recipe);
        itemTips.gameObject = tips;
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS)
            foreach (var row in blood.AllBelow<Item>()) row.UpdateCount();
    }

    public void ShowTips(uint made, uint explained)
    {
        goodsTips.ShowView(made);
        itemTips.openViewByGoodsId(explained, PopupRule.A_AutoRule);
    }

    public void ShowRewards(List<uint[]> rewards)
    {
        GameUtils.CreateItemrenders<GoodsItemRender, uint[]>(named, rewards);
        GameUtils.CreateItemrenders<GoodsItemRender2, uint[]>(plain, rewards);
    }

    /// <summary>
    /// GetOrAdd reuses the row's Item, so a row can be filled again. The row must be an index
    /// within blood's children.
    /// </summary>
    public void ShowBloodRow(int row, PKeyValue uses) => blood.Children[row].GetOrAdd<Item>().UpdateData(uses);
}
