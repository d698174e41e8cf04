using Realm.Engine.Packages;

namespace Realm.Game.Ui;

/// <summary>
/// A part of a window with a life of its own: a page, a list at its side. It is bound to an object of the window's layout, or loads a layout.
/// </summary>
public class SimpleView
{
    readonly OpenWindow life = new();
    SceneObject? _view;
    Action<SceneObject>? completeFunc;
    bool isCleared;
    /// <summary>Applied to the object as soon as there is one.</summary>
    protected bool visible = true;

    public bool isInit { get; protected set; }
    /// <summary>It was bound or began to load; both happen once at most.</summary>
    public bool isBuild { get; protected set; }
    public SceneObject? parent { get; set; }
    public bool IsVisible => visible;

    /// <summary>The first <see cref="Show"/> sets it up.</summary>
    public virtual bool IsLazyUI => false;
    public virtual string? url => null;
    public virtual ViewLayer layerType => ViewLayer.BaseLayer;
    public virtual ViewType viewType => ViewType.NormalView;
    public virtual bool isAssetbundle => true;
    public virtual bool isAsyncLoad => true;

    /// <summary>The object that it controls.</summary>
    public SceneObject? view
    {
        get => _view.Alive() ? _view : null;
        set
        {
            isInit = false;
            _view = value;
            if (value.Alive() && ViewManager.LayerOf(layerType) is { } layer) value.SetLayer(layer);
        }
    }

    public virtual void Update() { }

    /// <summary>Once for each object: binds widgets and handlers. The fields marked as children are filled by then.</summary>
    public virtual void Init() => FindInChild<Button>("btn_close")?.onClick += OnClose;

    public virtual void OnClose(object? go) => Hide();

    /// <summary>Subscribes to data; runs at every showing.</summary>
    public virtual void OnRegiest() { }
    public virtual void OnRemove() { }

    /// <summary>Hears a Mode until it is hidden or cleared.</summary>
    protected void Listen(IMode mode, DataUpateHandler handler) => life.Add(mode, handler);
    protected void Listen(IMode mode, DataUpateHandlerWithParam handler) => life.Add(mode, handler);

    /// <summary>Ends when it is hidden or cleared, and with its window: <c>Opening.After(2, Fold)</c>.</summary>
    protected Scope Opening => life.Opening;

    public void buildView(SceneObject? view)
    {
        if (isBuild) return;
        isBuild = true;
        this.view = view;
        Template();
    }

    public void loadView(SceneObject? parent = null, Action<SceneObject>? completeFunc = null)
    {
        if (isBuild) return;
        isBuild = true;
        this.parent = parent;
        this.completeFunc = completeFunc;
        if (isAssetbundle) AssetManager.Instance.LoadAsset<SceneObject>(url, Loaded, Priority.defalt);
        else Loaded(AssetManager.LoadBuiltIn(url));
    }

    void Loaded(SceneObject? layout)
    {
        // Without a layout only the flag and the hooks are left of it; the log has said why.
        if (layout == null || isCleared) return;
        view = layout.Clone(parent.Alive() ? parent : ViewTree.Of(viewType));
        Template();
        completeFunc?.Invoke(view!);
        view?.Active = visible;
        ViewManager.resetAllDepth();
    }

    void Template()
    {
        if (view is not { } bound) return;
        if (IsLazyUI)
        {
            bound.Active = false;
            return;
        }
        life.Begin(bound);
        SetUp(bound);
        OnRegiest();
        bound.Active = visible;
    }

    void SetUp(SceneObject bound)
    {
        if (isInit) return;
        Binder.Bind(this, bound, GetType().Name);
        Init();
        isInit = true;
    }

    public virtual void Show()
    {
        if (view is { } bound)
        {
            life.Begin(bound);
            SetUp(bound);
            bound.Active = true;
        }
        visible = true;
        OnRegiest();
    }

    public virtual void Hide()
    {
        view?.Active = false;
        visible = false;
        OnRemove();
        life.Clear();
        CommonPart.CloseAllIn(view);
    }

    /// <summary>Ends it for good: it cannot be bound again.</summary>
    public virtual void Clear()
    {
        OnRemove();
        life.Clear();
        isCleared = true;
        isInit = false;
        _view?.Destroy();
        _view = null;
    }

    public SceneObject? FindChild(string path) => view?.Find(path);
    public C? FindInChild<C>(string? path) where C : Component => ViewManager.FindIn<C>(view, path);
}
