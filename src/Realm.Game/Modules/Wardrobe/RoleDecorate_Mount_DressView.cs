/*
 * Supplies a LookPage with mounts: which rows belong to a type, who owns and uses them, how their
 * cells look, and how the hero rides the one tried on. Trying a mount changes just the model on
 * the stage, while PutOn asks MountControl for the real change.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Tries on mounts, with their rider. <see cref="MountMode"/> owns them and knows the one in use.</summary>
public sealed class RoleDecorate_Mount_DressView : LookPage<RoleDecorate_Mount_DressView, SysMount>
{
    /// <summary>Against one who stands.</summary>
    const float RiderSize = 0.82f;
    const float UsualZoom = 100;

    protected override int Summed => Function.Decorations2;
    protected override int TypesOf => 65600;
    protected override string Words => nameof(RoleDecorate_Mount_DressView);
    protected override (IMode Mode, int Code) Source => (MountMode.Instance, MountMode.UPDATE_CODE_5);
    protected override bool StartsAgain => true;

    protected override List<SysMount> LooksOf(int type) => BaseDataMgr.instance.GetItems<SysMount>(mount => mount.rare == type);
    protected override bool IsOwned(SysMount mount) => MountMode.Instance.IsHasMount(mount.id);
    protected override bool IsWorn(SysMount mount) => MountMode.Instance.IsUsedMount(mount.id);
    protected override void PutOn(SysMount mount) => MountControl.Instance.request5(mount.id);

    /// <summary>
    /// A mount without goods takes its colour from diff plus 1, so a diff of 0 gives 1; the others
    /// take that of their goods.
    /// </summary>
    protected override void Draw(List<SysMount> mounts) => grid_.Fill<LookCell, Look>([.. mounts.Select(mount =>
        new Look(mount.id, Plates.Split(mount.name).Name, mount.icon, mount.goods == 0 ? (int)mount.diff + 1 : GoodsConst.GetGoodsColorInt(mount.goods))
        {
            IsOwned = IsOwned(mount), IsWorn = IsWorn(mount), IsShown = mount == shown, IsChosen = mount == shown,
        })], look => Try(cacheList.Find(mount => mount.id == look.Id)!));

    protected override void ShowModel(SysMount? mount)
    {
        // Without a hero on the stage there is nothing to seat.
        if (StageMe() is not { } rider) return;
        rider.ChangeMount(mount?.id ?? 0, 0, false);
        rider.SetMountVisible(mount != null);
        // A mount's zoom is a percentage: 120 gives 0.82 * 120 / 100 = 0.984. On foot the hero
        // keeps size 1.
        stage.Show(rider, mount == null ? 1 : RiderSize * mount.zoom / UsualZoom);
        if (mount == null) rider.PlayShowAnimation();
        else rider.PlayAction("idel", true, true);
    }
}
