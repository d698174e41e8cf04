/*
 * Supplies a LookPage with wings: the rows of a type, their owner and wearer, their cells and the
 * model. Trying one on changes the hero on the stage, and PutOn sends the real change through
 * WingControl.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Tries on wings. <see cref="WingMode"/> owns and wears them.</summary>
public sealed class RoleDecorate_Wing_DressView : LookPage<RoleDecorate_Wing_DressView, SysWingVo>
{
    protected override int Summed => Function.Decorations3;
    protected override int TypesOf => 65700;
    protected override string Words => nameof(RoleDecorate_Wing_DressView);
    protected override (IMode Mode, int Code) Source => (WingMode.Instance, WingMode.UPDATE_CODE_9);
    protected override bool ChecksOwner => false;

    protected override List<SysWingVo> LooksOf(int type) => BaseDataMgr.instance.GetItems<SysWingVo>(wing => wing.rare == type);
    protected override bool IsOwned(SysWingVo wing) => WingMode.Instance.Owns(wing.id);
    /// <summary>
    /// The hero's WingId alone is not enough: a wing that is not owned is not marked as worn, even
    /// if the ids match.
    /// </summary>
    protected override bool IsWorn(SysWingVo wing) => IsOwned(wing) && wing.id == MeVo.instance.WingId;
    protected override void PutOn(SysWingVo wing) => WingControl.Instance.request9(wing.id);

    protected override void Draw(List<SysWingVo> wings) => grid_.Fill<LookCell, Look>([.. wings.Select(wing => new Look(wing.id, Plates.Split(wing.name).Name, wing.icon, (int)wing.qlty)
    {
        IsOwned = IsOwned(wing), IsWorn = IsWorn(wing), IsShown = wing == shown, IsChosen = wing == shown,
    })], look => Try(cacheList.Find(wing => wing.id == look.Id)!));

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Once the base has opened the page, the hero shows the wing in use; without a display
        // nothing happens.
        display?.ChangeWing(MeVo.instance.WingId, false);
    }

    /// <summary>
    /// No wing is passed on as id 0, and without a hero on the stage the call is skipped.
    /// </summary>
    protected override void ShowModel(SysWingVo? wing) => StageMe()?.ChangeWing(wing?.id ?? 0, false);
}
