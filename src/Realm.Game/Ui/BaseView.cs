namespace Realm.Game.Ui;

/// <summary>
/// Base of every window: one object for each class. A window names its layout, its layer and how it behaves, marks its widgets as
/// children, and fills in the hooks below, which are called in this order: <see cref="CheckOpen"/>, <see cref="Init"/>,
/// <see cref="AfterInit"/>, <see cref="RegisterUpdateHandler"/>, <see cref="HandleAfterOpenView"/>; on closing
/// <see cref="HandleBeforeCloseView"/>, <see cref="DestroyGameObjects"/>, <see cref="CancelUpdateHandler"/>.
/// </summary>
public partial class BaseView<T> : Singleton<T>, IView, IKept where T : class, new()
{
    SceneObject? root;
    bool _isHideMainView, _isShowMoney;
    /// <summary>From the end of opening to the beginning of closing: a close that completes late sees that the window was opened again.</summary>
    bool openState;
    double opened;
    /// <summary>What it may stand over when its layout is there.</summary>
    Busy over;
    /// <summary>Waits for its layout.</summary>
    protected bool isOnLoad;
    ShowTweenType showTweenType;

    protected SceneObject? mParentObject;
    protected Action? LoadedCallBackFunc;
    protected UISprite? UIMask;
    protected UIAnchor? CloseAnchor;

    /// <summary>It was opened and not closed since, also while its layout is loading.</summary>
    public bool IsOpened { get; protected set; }
    /// <summary>It has come: one that waits for its turn, or for its layout, is only <see cref="IsOpened"/>.</summary>
    public bool IsStanding => openState;
    /// <summary>It stands, or will as soon as its layout is there. One that still waits for its turn may do so for long.</summary>
    public bool HasTurn => openState || isOnLoad;
    /// <summary>For how many seconds it has been there to read.</summary>
    public double StoodFor => openState ? Platform.Clocks.Real - opened : 0;
    /// <summary>It closes only for something else, and must keep what it shows: it comes again.</summary>
    protected bool ComesAgain { get; private set; }
    /// <summary><see cref="Init"/> has run on the present object.</summary>
    public bool isInited { get; protected set; }

    /// <summary>Run once, when the window has opened.</summary>
    public Action? AfterOpenGuideDelegate;
    /// <summary>Run once, when the window has closed.</summary>
    public Action? AfterCloseGuideDelegate;
    /// <summary>For windows that tell somebody once that they have refreshed.</summary>
    public Action? updateCallback;
    /// <summary>The button that the tutorial points at.</summary>
    public Button? guideButton;
    public Button? btnClose;
    public PopupRule popupRule;
    public float clickX, clickY;

    // ---- settings

    /// <summary>The address of the layout. Without one the window opens only when another window has given it an object.</summary>
    public virtual string? url => null;
    public virtual ViewLayer layerType => string.IsNullOrEmpty(url) ? ViewLayer.NoneLayer : ViewLayer.BaseLayer;
    public virtual ViewType viewType => ViewType.NormalView;
    public virtual Priority Priority => Priority.View;
    /// <summary>Hides the windows below it and the main screen.</summary>
    public virtual bool IsFullUI => false;
    /// <summary>Closing destroys it; otherwise it is kept hidden for the next time.</summary>
    public virtual bool isDestroy => false;
    /// <summary>It closes when all windows are to be closed.</summary>
    public virtual bool IsCloseCantrol => true;
    /// <summary>How it comes when nobody has asked for it: it then waits until there is room for it.</summary>
    public virtual Kind Kind => Kind.Asked;
    /// <summary>Its matter is over: while it still waits to be shown, it goes.</summary>
    public virtual bool IsPointless => false;
    /// <summary>While there is no room it is open all the same, and hides itself.</summary>
    public virtual bool StepsAside => false;
    /// <summary>The player's own window, opened during a change of maps, comes when the map is there; others stay shut then.</summary>
    public virtual bool WaitsForMap => false;
    /// <summary>A tap beside it closes it.</summary>
    public virtual bool CanCloseByMask => false;
    /// <summary>The chat of the guild comes and goes with it.</summary>
    public virtual bool IsHideMainView { get => _isHideMainView; set => _isHideMainView = value; }
    /// <summary>The money bar comes and goes with it.</summary>
    public virtual bool IsShowMoney { get => _isShowMoney; set => _isShowMoney = value; }
    /// <summary>The money bar takes its place by this window.</summary>
    public virtual bool MoneyViewChangePosition => true;
    /// <summary>An object that it is given stays hidden and as it is until the window first opens.</summary>
    public virtual bool IsLazyUI => false;
    /// <summary>False: its first opening only loads it.</summary>
    public virtual bool FirstOpen => true;
    /// <summary>The busy sign shows while the layout loads.</summary>
    public virtual bool waiting { get => true; set { } }
    public virtual ShowTweenType isShowTween { get => showTweenType; set => showTweenType = value; }
    /// <summary>The function that must be open for the player; 0 = none.</summary>
    public virtual int panelID => 0;
    public virtual string? viewName => null;
    /// <summary>False: the layout comes from the install, and the window opens within the call.</summary>
    public virtual bool isAssetbundle => true;
    public virtual bool isAsyncLoad => true;
    public virtual bool isFastestAssetBundleLoad => true;

    // ---- hooks

    /// <summary>Once for each object, when the marked children are bound: handlers.</summary>
    public virtual void Init() { }
    /// <summary>Its fixed texts.</summary>
    public virtual void DisposeLangText() { }
    /// <summary>At each opening: subscribe to data.</summary>
    public virtual void RegisterUpdateHandler() { }
    /// <summary>At each opening, after <see cref="RegisterUpdateHandler"/>: show what there is, ask for what is missing.</summary>
    public virtual void HandleAfterOpenView() { }
    /// <summary>Handles the events of Modes.</summary>
    public virtual void DataUpdated(object sender, int code) { }
    /// <summary>The window has outlived a change of maps.</summary>
    public virtual void RefreshView() { }
    /// <summary>The connection has come back.</summary>
    public virtual void OnReConnect() { }
    /// <summary>At each closing: what was made while it was open.</summary>
    public virtual void DestroyGameObjects() { }
    /// <summary>
    /// The maps change, and the window stays closed and kept: the rows of long lists go that each opening fills anew, see
    /// <see cref="UIList.ForgetRows"/>.
    /// </summary>
    public virtual void ForgetRows() { }

    public virtual void OnClickClose(object? go) => CloseView();

    /// <summary>Called at the frames of the window list while it is open.</summary>
    public virtual void Update() => curSubView?.Update();

    /// <summary>At each closing: unsubscribe. Overrides call the base.</summary>
    public virtual void CancelUpdateHandler() => UnRegiserRedPointLoginInfo();

    // ---- its object

    public SceneObject? transform => gameObject;

    /// <summary>The window of this class that there is now: one that closing destroys makes way for another.</summary>
    public IView Latest => (IView)(object)Instance;

    /// <summary>The window's object: a copy of its layout, or a part of another window. Only the first one counts, until it is destroyed.</summary>
    public SceneObject? gameObject
    {
        get => root.Alive() ? root : null;
        set
        {
            if (gameObject != null || !value.Alive()) return;
            root = value;
            isInited = false;
            // Without a panel of its own it would be drawn among the others.
            if (layerType != ViewLayer.NoneLayer) value.GetOrAdd<UIPanel>();
            // Looking for it would have a page that is made later made now.
            if (!IsLazyUI) FitMask(value);
            if (ViewManager.LayerOf(layerType) is { } layer) value.SetLayer(layer);
            if (!FirstOpen) return;
            if (IsLazyUI)
            {
                value.Active = false;
                return;
            }
            SetUp(value);
        }
    }

    void FitMask(SceneObject window)
    {
        UIMask = window.Find("mask")?.Get<UISprite>();
        if (UIMask?.Owner.Get<UICollider>() is not { } collider) return;
        // The window begins to grow at a third of its size, and its mask covers the screen from then on.
        const int side = 7000;
        UIMask.width = UIMask.height = side;
        collider.size = new(side, side);
        UIMask.Owner.LocalPosition = Vector3.Zero;
        if (CanCloseByMask) UIMask.Owner.GetOrAdd<Button>().onClick = OnClickMask;
    }

    void OnClickMask(object? go) => CloseView();

    void SetUp(SceneObject window)
    {
        if (IsLazyUI) FitMask(window);
        Binder.Bind(this, window, GetType().Name, once: true);
        life.Begin(window);
        Init();
        isInited = true;
        AfterInit();
    }

    public virtual void AfterInit()
    {
        DisposeLangText();
        GameUtils.AdaptPhone(gameObject);
        if (subViews != null && curSubType != UISubViewGroupType.None) OpenSubTypeView(curSubType);
        btnClose = FindInChild<Button>("btn_close");
        if (btnClose == null) return;
        btnClose.onClick += OnClickClose;
        if (btnClose.background?.spriteName == "btn_close") PlaceCloseButton(btnClose);
    }

    /// <summary>The usual close button sits in the corner of the screen.</summary>
    void PlaceCloseButton(Button button)
    {
        foreach (var part in (UISprite?[])[button.highLight, button.background, button.disable])
            if (part != null) (part.width, part.height) = (65, 39);
        CloseAnchor = button.Owner.GetOrAdd<UIAnchor>();
        CloseAnchor.side = AnchorSide.TopRight;
        CloseAnchor.unitOffset = new(-31.3f, -19.5f);
        CloseAnchor.runOnlyOnce = isShowTween == ShowTweenType.NONE;
    }

    /// <summary>The object at a path below the window.</summary>
    public SceneObject? FindChild(string path) => gameObject?.Find(path);

    /// <summary>A component of the object at a path; without a path, of the window itself.</summary>
    public C? FindInChild<C>(string? path) where C : Component => ViewManager.FindIn<C>(gameObject, path);
}
