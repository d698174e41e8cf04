namespace Realm.Game.Ui;

/// <summary>Base of every window.</summary>
public class BaseView<T> : Singleton<T>, IView where T : class, new()
{
    public SceneObject? gameObject { get; set; }
    public SceneObject? transform => gameObject;
    public bool IsOpened { get; protected set; }
    public Action? AfterOpenGuideDelegate;
    public Action? AfterCloseGuideDelegate;
    public Action? updateCallback;
    public Button? guideButton;
    public Button? btnClose;
    public PopupRule popupRule;

    public virtual bool IsCloseCantrol => true;
    public virtual bool CanCloseByMask => false;
    public virtual bool IsHideMainView { get; set; }
    public virtual bool IsLazyUI => false;
    public virtual ViewLayer layerType => string.IsNullOrEmpty(url) ? ViewLayer.NoneLayer : ViewLayer.BaseLayer;
    public virtual bool IsFullUI => false;
    public virtual bool isDestroy => false;
    public virtual bool IsShowMoney { get; set; }
    public virtual bool FirstOpen => true;
    public virtual string? url => null;
    public virtual string? viewName => null;
    public virtual bool isAssetbundle => true;
    public virtual bool waiting { get => true; set { } }
    public virtual ViewType viewType => ViewType.NormalView;
    public virtual ShowTweenType isShowTween { get; set; }
    public virtual int panelID => 0;
    public virtual bool MoneyViewChangePosition => true;
    public virtual bool IsAdaptive => false;

    public virtual void DestroyGameObjects() { }
    public virtual void RefreshView() { }
    public virtual void Init() { }
    public virtual void AfterInit() => DisposeLangText();
    public virtual void DisposeLangText() { }
    public virtual void HandleAfterOpenView() { }
    public virtual void HandleBeforeCloseView() { }
    public virtual void OpenView() { }
    public virtual void OpenView(object? param) => OpenView();
    public virtual bool CheckOpen() => true;
    public virtual void OnReConnect() { }
    public virtual void OnClickClose(object? go) => CloseView();
    public virtual void OpenTweenFinished() { }
    public virtual void CloseView() { }
    public virtual void Update() { }
    public virtual void Destroy() { }
    public virtual void DestoryHelp() { }
    public virtual void RegisterUpdateHandler() { }
    public virtual void DataUpdated(object sender, int code) { }
    public virtual void CancelUpdateHandler() { }
    public virtual void SelfAdaptive() { }

    public SceneObject? FindChild(string path) => gameObject?.Find(path);
    public C? FindInChild<C>(string path) where C : Component => FindChild(path)?.Get<C>();
}
