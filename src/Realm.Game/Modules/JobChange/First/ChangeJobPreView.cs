namespace Realm.Game.Modules.JobChange.First;

/// <summary>What the first change of job brings: new skills at their best, and a set of gear that awakens.</summary>
public sealed class ChangeJobPreView : BaseView<ChangeJobPreView>
{
    public override string url => "UI/ChangeJob/ChangeJobPreView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("toggles/tog_1")] UIToggle tog1;
    [Child("toggles/tog_2")] UIToggle tog2;

    readonly ChangeJobSkillPreView skillView = new();
    readonly ChangeJobAwakePreView awakeView = new();

    public override void Init()
    {
        AddSubView(skillView, "turnSkills", tog1, UISubViewGroupType.One);
        AddSubView(awakeView, "equipAwake", tog2, UISubViewGroupType.Two);
    }

    public override void HandleAfterOpenView() => tog1.ForceOn();

    public void UpdateSelectSkillInfo(SysSkillBaseVo vo)
    {
        if (skillView.IsVisible) skillView.UpdateSelectSkillInfo(vo, true);
    }
}

/// <summary>A piece of the set that the change unlocks, as the player's own job wears it.</summary>
public sealed class ChangeJobAwakePreView : SimpleView
{
    [Child("center/item")] SceneObject item;
    [Child("center/name")] UILabel name;

    public override void Init()
    {
        base.Init();
        // The layout names the cell by the piece.
        if (item.Children.FirstOrDefault() is not { } cell || !uint.TryParse(cell.Name, out uint piece)) return;
        piece = GoodsConst.ConvertEquipBySelf(piece);
        cell.GetOrAdd<ItemContainer>().Show(piece);
        name.text = GoodsConst.GetGoodsName(piece);
    }
}
