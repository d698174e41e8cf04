/*
 * Passes each step of a script-built window on to a script function found by its name, with the
 * window's name as first argument, so one function can serve many windows. Only BaseLuaViewInit
 * hands over the scene object as well. The steps ignore what the scripts return;
 * BaseLuaViewGetVariables alone unpacks the answers.
 */
namespace Realm.Game.App.Scripts;

// The life of a window that the scripts build, step by step. Without scripts nothing happens.
public static partial class MyXLua
{
    public static void BaseLuaViewInit(string viewName, SceneObject go) => Function("BaseViewInit")?.Run(viewName, go);
    public static void BaseLuaViewHandleAfterOpenView(string viewName) => Function("BaseViewHandleAfterOpenView")?.Run(viewName);
    public static void BaseLuaViewHandleBeforeCloseView(string viewName) => Function("BaseViewHandleBeforeCloseView")?.Run(viewName);
    public static void BaseLuaViewRegisterUpdateHandler(string viewName) => Function("BaseViewRegisterUpdateHandler")?.Run(viewName);
    public static void BaseLuaViewCancelUpdateHandler(string viewName) => Function("BaseViewCancelUpdateHandler")?.Run(viewName);
    public static void BaseLuaViewDestroy(string viewName) => Function("BaseLuaViewDestroy")?.Run(viewName);

    /// <summary>The settings of a window, as the scripts return them, in this order.</summary>
    public static void BaseLuaViewGetVariables(string viewname, out string? url, out int layerType, out int viewType, out bool isDestory,
        out bool isShowMoney, out int panelId, out int showTweenType, out bool isCloseCantrol)
    {
        (url, layerType, viewType, isDestory, isShowMoney, panelId, showTweenType, isCloseCantrol) = (null, 0, 0, false, false, 0, 0, true);
        // Without the function the values set above stand, and isCloseCantrol is the only flag
        // that is then true.
        if (Function("BaseLuaViewGetVariables") is not { } settings) return;
        var answers = settings.Run(viewname);
        // Answers are told apart by position alone, so a new setting belongs at the end, here and
        // in the scripts; one inserted earlier would shift those after it.
        url = settings.Take<string?>(answers, 0);
        layerType = settings.Take<int>(answers, 1);
        viewType = settings.Take<int>(answers, 2);
        isDestory = settings.Take<bool>(answers, 3);
        isShowMoney = settings.Take<bool>(answers, 4);
        panelId = settings.Take<int>(answers, 5);
        showTweenType = settings.Take<int>(answers, 6);
        isCloseCantrol = settings.Take<bool>(answers, 7);
    }
}
