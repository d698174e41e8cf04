using Realm.Game.App.Scripts;

namespace Realm.Game.Ui;

/// <summary>Any window that scripts build: one object for each name, with their settings, which tells them each step of its life.</summary>
public sealed class BaseLuaView : BaseView<BaseLuaView>
{
    static readonly Dictionary<string, BaseLuaView> views = [];

    string luaViewName = "";
    string? _url;
    ViewLayer _layerType = ViewLayer.NoneLayer;
    ViewType _viewType;
    bool _isDestroy, _isCloseCantrol;
    int _panelID;

    public override string? url => _url;
    public override ViewLayer layerType => _layerType;
    public override ViewType viewType => _viewType;
    public override bool isDestroy => _isDestroy;
    public override int panelID => _panelID;
    public override bool IsCloseCantrol => _isCloseCantrol;

    /// <summary>A window that is known already keeps its first settings.</summary>
    public static void OpenByLua(string viewName)
    {
        MyXLua.BaseLuaViewGetVariables(viewName, out string? url, out int layer, out int type, out bool destroys, out bool showsMoney,
            out int panelId, out int tween, out bool closesWithAll);
        if (!views.TryGetValue(viewName, out var view))
        {
            views[viewName] = view = new();
            view.SetVariables(viewName, url, (ViewLayer)layer, (ViewType)type, destroys, showsMoney, panelId, (ShowTweenType)tween,
                closesWithAll);
        }
        view.OpenView();
    }

    /// <summary>The next opening makes a new window, with the settings of that time.</summary>
    public static void CloseByLua(string viewName)
    {
        if (views.TryGetValue(viewName, out var view)) view.Discard();
    }

    public static bool CheckIsOpened(string viewName) => views.TryGetValue(viewName, out var view) && view.IsOpened;

    public void SetVariables(string viewName, string? url, ViewLayer layerType, ViewType viewType, bool isDestroy, bool isShowMoney,
        int panelId, ShowTweenType showTweenType, bool isCloseControl)
    {
        (luaViewName, _url, _layerType, _viewType, _isDestroy) = (viewName, url, layerType, viewType, isDestroy);
        (IsShowMoney, _panelID, isShowTween, _isCloseCantrol) = (isShowMoney, panelId, showTweenType, isCloseControl);
    }

    public override void OpenView() => OpenWhole(base.OpenView);
    public override void LoadViewCallBack(SceneObject? layout) => OpenWhole(() => base.LoadViewCallBack(layout));

    public override void Init() => MyXLua.BaseLuaViewInit(luaViewName, gameObject!);
    public override void RegisterUpdateHandler() => MyXLua.BaseLuaViewRegisterUpdateHandler(luaViewName);
    public override void HandleAfterOpenView() => MyXLua.BaseLuaViewHandleAfterOpenView(luaViewName);

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        TellOfClosing(MyXLua.BaseLuaViewHandleBeforeCloseView);
    }

    public override void CancelUpdateHandler()
    {
        base.CancelUpdateHandler();
        TellOfClosing(MyXLua.BaseLuaViewCancelUpdateHandler);
    }

    public override void Destroy()
    {
        base.Destroy();
        TellOfClosing(MyXLua.BaseLuaViewDestroy);
    }

    /// <summary>A window whose script fails half way would stand there with its mask, and nothing could close it.</summary>
    void OpenWhole(Action open)
    {
        try { open(); }
        catch
        {
            Discard();
            throw;
        }
    }

    /// <summary>The window closes whatever its script does.</summary>
    void TellOfClosing(Action<string> step)
    {
        try { step(luaViewName); }
        catch (Exception error) { Log.Exception(error, $"{luaViewName} close"); }
    }

    /// <summary>Nobody can open this object again, so its layout goes too.</summary>
    void Discard()
    {
        if (views.GetValueOrDefault(luaViewName) == this) views.Remove(luaViewName);
        if (IsOpened) CloseView();
        if (gameObject == null) return;
        Destroy();
        DestoryHelp();
    }
}
