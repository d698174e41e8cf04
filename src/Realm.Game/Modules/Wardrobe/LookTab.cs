/*
 * Wraps a single page P as a tab: Init registers it with the host, opening the tab opens it, and
 * OnReturn is passed down to it.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>A tab of the wardrobe that has one page.</summary>
public abstract class LookTab<V, P> : BaseView<V> where V : class, new() where P : BaseView<P>, new()
{
    public override bool IsLazyUI => true;

    [Child("go_child")] PageHost go_child;

    /// <summary>
    /// Added without a toggle, as there is no second page to switch to; OnDressBtnClick later opens
    /// it by its type.
    /// </summary>
    public override void Init() => go_child.Add<P>();

    public override void HandleAfterOpenView() => OnDressBtnClick();

    public void OnDressBtnClick() => go_child.Open<P>();

    public override void OnReturn() => go_child.OnReturn();
}

public sealed class RoleDecorate_MountView : LookTab<RoleDecorate_MountView, RoleDecorate_Mount_DressView>;
public sealed class RoleDecorate_WingView : LookTab<RoleDecorate_WingView, RoleDecorate_Wing_DressView>;
public sealed class RoleDecorate_TitleView : LookTab<RoleDecorate_TitleView, RoleDecorate_Title_DressView>;
