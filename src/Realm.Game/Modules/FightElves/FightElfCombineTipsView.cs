/*
 * Shows a piece before and after its new star. OpenView stores both rows and the new piece before
 * the view opens, and HandleAfterOpenView fills the labels from them.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>What a piece has become by its new star.</summary>
public sealed class FightElfCombineTipsView : AwaitedView<FightElfCombineTipsView>
{
    public override string url => "UI/FightElf/FightElfCombineTips.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    protected override RoleMode.DelayShowsType Delays => RoleMode.DelayShowsType.elfCombineTips;

    [Child("item")]       ItemContainer item;
    [Child("item/name")]  UILabel lab_name;
    [Child("attr")]       AttributeList attrGrid;
    [Child("newAttr")]    UILabel newAttr;
    [Child("btn_ok")]     Button btn_ok;

    SysEquipVo? oldVo, newVo;
    PGoods? newPgoods;

    public void OpenView(SysEquipVo oldVo, SysEquipVo newVo, PGoods newPgoods)
    {
        (this.oldVo, this.newVo, this.newPgoods) = (oldVo, newVo, newPgoods);
        OpenView();
    }

    public override void Init() => btn_ok.onClick = _ => CloseView();
    public override void OnReturn() => btn_ok.PressByKey();

    public override void HandleAfterOpenView()
    {
        // Without both rows there is nothing to compare, and the view stays unfilled.
        if (oldVo == null || newVo == null) return;
        item.Show(newPgoods);
        lab_name.text = GoodsConst.ConvertColorFormat(newVo.color, true) + newVo.name;
        attrGrid.Show(oldVo.attribute, newVo.attribute);
        // The last entry of special1 is taken as the gained one, and only if the list has grown:
        // from 2 to 3 entries the third is named, at equal length the label is emptied.
        newAttr.text = newVo.special1.Length > oldVo.special1.Length && newVo.special1 is [.., [var attribute, var value, ..]]
            ? Word("FightElfCombineTipsView_200", EquipFacts.AttributeName(attribute), VoUtils.GetAttr(value, attribute)) : "";
    }
}
