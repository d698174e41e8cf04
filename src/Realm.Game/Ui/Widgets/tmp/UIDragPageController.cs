namespace Realm.Game.Ui.Widgets.tmp;

/// <summary>The older pager, which remembers nothing: its page is where the strip stands.</summary>
public sealed class UIDragPageController : PageStrip
{
    [OwnState] int logged = -1;

    public int getCurrentPage() => target == null || width <= 0 ? 0 : (int)MathF.Abs(target.LocalPosition.X / width);

    protected override void Step()
    {
        if (logged != getCurrentPage()) MyDebug.Log((logged = getCurrentPage()).ToString());
    }
}

/// <summary>The surface of the older pager.</summary>
public sealed class UIDragPageX : PageStripSurface<UIDragPageController>;
