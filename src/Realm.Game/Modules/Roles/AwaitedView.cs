namespace Realm.Game.Modules.Roles;

/// <summary>A window that shows what something has become. Other news, such as the gain of power, waits until it has closed.</summary>
public abstract class AwaitedView<T> : BaseView<T> where T : class, new()
{
    /// <summary>Pop-ups that have waited for this window. They run once.</summary>
    public Action? closedCallback;

    /// <summary>What waits for this window.</summary>
    protected abstract RoleMode.DelayShowsType Delays { get; }

    public override void CloseView()
    {
        base.CloseView();
        Release();
    }

    /// <summary>It has closed, or will not come: what has waited for it goes on, and nothing else begins to wait.</summary>
    public void Release()
    {
        var waiting = closedCallback;
        closedCallback = null;
        waiting?.Invoke();
        if (RoleMode.DelayShows == Delays) RoleMode.DelayShows = RoleMode.DelayShowsType.none;
    }
}
