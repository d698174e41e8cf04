namespace Realm.Game.Ui;

/// <summary>A panel of which there is one, shown and hidden as a whole.</summary>
public class BaseSubView<T> : Singleton<T> where T : class, new()
{
    readonly OpenWindow life = new();
    protected SceneObject? go;
    protected bool isInited;

    /// <summary>It starts hidden.</summary>
    public SceneObject? Go
    {
        get => go;
        set
        {
            go = value;
            isInited = false;
            value?.Active = false;
        }
    }

    /// <summary>Before the first showing.</summary>
    public virtual void init() { }
    public virtual void handleAfterShow() { }
    public virtual void handleBeforeHide() { }

    /// <summary>Hears a Mode until it is hidden.</summary>
    protected void Listen(IMode mode, DataUpateHandler handler) => life.Add(mode, handler);
    protected void Listen(IMode mode, DataUpateHandlerWithParam handler) => life.Add(mode, handler);

    /// <summary>Ends when it is hidden, and with its window: <c>Opening.After(2, Fold)</c>.</summary>
    protected Scope Opening => life.Opening;

    public void show()
    {
        go?.Active = true;
        life.Begin(go);
        if (!isInited)
        {
            if (go.Alive()) Binder.Bind(this, go, GetType().Name);
            init();
            isInited = true;
        }
        handleAfterShow();
    }

    public void hide()
    {
        handleBeforeHide();
        life.Clear();
        CommonPart.CloseAllIn(go);
        go?.Active = false;
    }

    public void Open(bool isOpen)
    {
        if (!go.Alive() || go.Active == isOpen) return;
        if (isOpen) show();
        else hide();
    }
}
