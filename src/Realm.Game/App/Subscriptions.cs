namespace Realm.Game.App;

/// <summary>The Modes that somebody listens to, so that one call leaves them all, also those that a logout has replaced since.</summary>
public class Subscriptions
{
    readonly List<(IMode Mode, Delegate Handler)> taken = [];

    public void Add(IMode mode, DataUpateHandler handler)
    {
        if (IsNew(mode, handler)) mode.AddListener(handler);
    }

    public void Add(IMode mode, DataUpateHandlerWithParam handler)
    {
        if (IsNew(mode, handler)) mode.AddListenerWithParam(handler);
    }

    public virtual void Clear()
    {
        foreach (var (mode, handler) in taken)
        {
            if (handler is DataUpateHandler plain) mode.RemoveListener(plain);
            else mode.RemoveListenerWithParam((DataUpateHandlerWithParam)handler);
        }
        taken.Clear();
    }

    // A window that is opened while it is open subscribes again.
    bool IsNew(IMode mode, Delegate handler)
    {
        if (taken.Contains((mode, handler))) return false;
        taken.Add((mode, handler));
        return true;
    }
}
