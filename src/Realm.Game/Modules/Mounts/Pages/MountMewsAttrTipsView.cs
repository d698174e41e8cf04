/*
 * Lists the attributes of all mounts over the stable and tells its opener when it comes and goes.
 * The callback is stored before opening, called with true once the rows are filled, and with false
 * on closing.
 */
namespace Realm.Game.Modules.Mounts.Pages;

/// <summary>What all mounts give together. It lies over the stable.</summary>
public sealed class MountMewsAttrTipsView : BaseView<MountMewsAttrTipsView>
{
    public override bool IsLazyUI => true;
    public override bool CanCloseByMask => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("go_root/grid_attr")] UIGrid grid_attr;
    [Child("go_root/btn_close")] Button btn_closeSum;

    Action<bool>? cb;

    /// <param name="callback">Hears whether it is shown.</param>
    public void OpenView(Action<bool> callback)
    {
        cb = callback;
        OpenView();
    }

    public override void Init()
    {
        btn_closeSum.onClick = OnClickClose;
        gameObject!.ClosesOnEscape(CloseView, onReturn: CloseView);
    }

    public override void HandleAfterOpenView()
    {
        AttrRow.Fill(grid_attr, MountMode.AllAttr(), [], []);
        cb?.Invoke(true);
    }

    public override void HandleBeforeCloseView()
    {
        cb?.Invoke(false);
        // Dropped after its last call, so that a later opening without a callback does not reach
        // the old one.
        cb = null;
        base.HandleBeforeCloseView();
    }
}
