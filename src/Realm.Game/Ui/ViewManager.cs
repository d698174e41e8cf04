using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui;

/// <summary>
/// The open windows, oldest first: who hides whom, who is told what, and the closing of them all. A window that fails is logged and
/// holds up no other one.
/// </summary>
public static partial class ViewManager
{
    static readonly List<IView> openViewList = [], loadingViewList = [], refreshViews = [];
    static SceneObject? hudview;
    static bool isCheckingOpen;

    /// <summary>An ordinary window is open; see <see cref="CheckOpenStateTaskImmediately"/>.</summary>
    public static bool hasOpen;

    public static IReadOnlyList<IView> OpenViews => openViewList;
    /// <summary>For who asks in every frame: it leaves no garbage.</summary>
    public static bool IsAnyOpen(Predicate<IView> fits) => openViewList.Exists(fits);
    /// <summary>Windows whose layouts are on their way.</summary>
    public static IReadOnlyList<IView> LoadingViews => loadingViewList;

    /// <summary>The main screen.</summary>
    public static SceneObject? Hudview => hudview.Alive() ? hudview : hudview = ViewTree.go.Alive() ? ViewTree.go.Find("hudview") : null;

    // ---- opening and closing one

    public static void Register(IView view)
    {
        if (view.IsFullUI)
        {
            HidePrevFullUI(view, true);
            EnableMainCamera(false);
        }
        AddView(view);
        CheckOpenStateTask();
        if (view.Kind == Kind.Asked && Unasked.CoversScene(view))
            Log.Error($"{view.GetType().Name} covers a scene, and nobody has asked for it: it needs a kind");
    }

    public static void UnRegister(IView view)
    {
        openViewList.Remove(view);
        if (view.IsFullUI) ShowPrevFullUI();
        CheckOpenStateTask();
    }

    /// <summary>Notes that a window's layout is loading, or no longer. False when that was known.</summary>
    public static bool doLoadingView(IView view, bool action)
    {
        if (!action) return loadingViewList.Remove(view);
        if (loadingViewList.Contains(view)) return false;
        loadingViewList.Add(view);
        return true;
    }

    /// <summary>At a change of maps: closed windows that are kept let go what their next opening makes at once.</summary>
    public static void ForgetRows() => Leaving.ForgetRows();

    static readonly HashSet<Type> refused = [];

    /// <summary>A window has nothing to show: no layout, and no other window gave it an object. The log says so once.</summary>
    internal static void Refuse(IView view)
    {
        if (refused.Add(view.GetType())) Log.Warning($"{view.GetType().Name} does not open: it has no layout");
    }

    // ---- full-screen windows

    /// <summary>Hides the windows below one that takes the whole screen; the main screen is put on a layer that nobody draws.</summary>
    public static void HidePrevFullUI(IView? topObj, bool hideHundview)
    {
        for (int i = openViewList.Count - 1; i >= 0; i--)
        {
            var view = openViewList[i];
            if (view == topObj || !ViewTree.Holds(view.gameObject)) continue;
            if (view is LevelUpEffect or GuideView or NpcDialogView or StoryView or FadeView or BlackSlideStoryView or EquipPutOnView) continue;
            view.gameObject!.Active = false;
        }
        // Its panel alone: what is hung into it meanwhile belongs to the interface all the same, and must follow its camera.
        if (hideHundview) Hudview?.Layer = Layers.Default;
    }

    /// <summary>Shows what the topmost full-screen window leaves free, down to the next one.</summary>
    public static void ShowPrevFullUI()
    {
        for (int i = openViewList.Count - 1; i >= 0; i--)
        {
            var view = openViewList[i];
            if (view.gameObject is not { } window)
            {
                openViewList.RemoveAt(i);
                continue;
            }
            if (window.Parent is not { } parent) continue;
            if (ViewTree.Holds(window) && view is not (LevelUpEffect or GuideView or NpcDialogView)) window.Active = true;
            // What a talk has put away comes back when it ends.
            if ((view.IsFullUI || view is NpcDialogView { IsStanding: true }) && parent.ActiveInTree) return;
        }
        Hudview?.Layer = Layers.UI;
        EnableMainCamera(true);
        CheckOpenStateTask();
    }

    /// <summary>The scene is drawn all the time: this is for scripts.</summary>
    public static void EnableMainCamera(bool enable) { }

    // ---- whether any is open

    /// <summary>Has <see cref="hasOpen"/> found out anew at the next frame of the window list.</summary>
    public static void CheckOpenStateTask() => isCheckingOpen = true;

    /// <summary>For who reads <see cref="hasOpen"/> now.</summary>
    public static void CheckOpenStateTaskImmediately()
    {
        if (isCheckingOpen) CheckOpenState();
    }

    public static void CheckOpenState()
    {
        isCheckingOpen = false;
        hasOpen = HasOpenView();
    }

    public static bool HasOpenView()
    {
        foreach (var view in openViewList)
            if (IsOrdinary(view)) return true;
        return false;
    }

    /// <summary>A window that the player works with, and no part of the main screen, sign or message.</summary>
    public static bool IsOrdinary(IView view) => view.gameObject is { Parent: { } parent, ActiveInTree: true }
        && view is not (MapView or GuildChatView or TopMaskView or GetItemView or WaitingView or AttributeTipsView or StoryView or AchievementMessageView
            or CommonNewItemsAlertView or CommonNewItemsAlert1View)
        && (view is ChatView or NpcDialogView or GuideView || view.IsCloseCantrol && (parent == ViewTree.go || parent == ViewTree.city));

    /// <summary>A window stands where short messages usually appear: they belong into the strip below it. Dialogues leave none.</summary>
    public static bool CoversMessages()
    {
        if (NpcDialogView.Instance.IsOpened) return false;
        for (var at = UIEvents.HitAt(new(Platform.Window.Width / 2f, Platform.Window.Height / 4f)); at != null; at = at.Parent)
            if (ViewTree.Holds(at)) return at != Hudview && at != WaitingView.Instance.gameObject && at != GuideView.Instance.gameObject;
        return false;
    }

    // ---- all of them

    /// <summary>One step of every open window.</summary>
    public static void Update()
    {
        Unasked.Update();
        MessageManager.ShowKept();
        if (isCheckingOpen) CheckOpenState();
        // A window's step may close some: the next one moves back by as many.
        for (int i = 0; i < openViewList.Count; i++)
        {
            int before = openViewList.Count;
            Tell(openViewList[i], static view => view.Update(), "step");
            int closed = before - openViewList.Count;
            if (closed > 0) i = Math.Max(i - closed, 0);
        }
    }

    /// <summary>Gives up the windows whose layouts are on their way.</summary>
    public static void CloseAllLoadingView()
    {
        foreach (var view in loadingViewList.ToArray().Reverse())
        {
            // The others still open when their layouts come.
            if (!view.IsCloseCantrol) continue;
            loadingViewList.Remove(view);
            Tell(view, MakeRoom, "close");
        }
    }

    static void MakeRoom(IView view)
    {
        if (!Unasked.TakesBack(view)) view.CloseView();
    }

    /// <summary>Closes all windows that let themselves be closed; with force also the others.</summary>
    /// <param name="topObj">Stays open.</param>
    /// <param name="isChangeMap">What stays open refreshes once the new map is there.</param>
    public static void CloseAllView(bool force = false, IView? topObj = null, bool isChangeMap = false)
    {
        CloseAllLoadingView();
        var kept = new List<IView>();
        // One that opens another while it closes is answered in kind, but not for ever.
        for (int left = openViewList.Count + 100; openViewList.Count > 0 && left > 0; left--)
        {
            var view = openViewList[0];
            if (view == topObj) kept.Add(view);
            else if (view.gameObject is not { Parent: not null } window) { }
            else if (force || view.IsCloseCantrol && ViewTree.Holds(window))
            {
                if (view.layerType != ViewLayer.NoneLayer && view is not (CopyEnterView or ChallengeTheLordsView)) Tell(view, force ? static view => view.CloseView() : MakeRoom, "close");
                else if (isChangeMap && view.layerType != ViewLayer.NoneLayer) refreshViews.Add(view);
                // It stays in use: its clocks go on, and Escape closes it. What the loading screen has hidden must not come back on the next map.
                else if (!force && view is ChallengeTheLordsView && window.ActiveInTree) kept.Add(view);
            }
            else
            {
                if (isChangeMap && !view.IsCloseCantrol) refreshViews.Add(view);
                kept.Add(view);
            }
            openViewList.Remove(view);
        }
        if (force) Unasked.Forget();
        foreach (var view in kept)
            if (view.gameObject is { Parent: not null }) openViewList.Add(view);
        CheckOpenStateTask();
    }

    /// <summary>The new map is there.</summary>
    public static void OnChangeMapOver()
    {
        var waiting = refreshViews.ToArray();
        refreshViews.Clear();
        foreach (var view in waiting)
            if (view.gameObject != null) Tell(view, static view => view.RefreshView(), "refresh");
    }

    public static void ReConnect()
    {
        foreach (var view in openViewList.ToArray().Reverse()) Tell(view, static view => view.OnReConnect(), "reconnect");
    }

    /// <summary>The root of the interface ends, and all windows with it.</summary>
    internal static void Forget()
    {
        foreach (var view in openViewList.Concat(loadingViewList).ToArray()) Tell(view, static view => view.Clear(), "end");
        openViewList.Clear();
        loadingViewList.Clear();
        refreshViews.Clear();
        Unasked.Forget();
        hasOpen = isCheckingOpen = false;
        ResetPlaces();
        ConfirmMgr.Instance.Forget();
    }

    static void Tell(IView view, Action<IView> call, string what)
    {
        try { call(view); }
        catch (Exception error) { Log.Exception(error, $"{view.GetType().Name} {what}"); }
    }

    // ---- shared by windows and their parts

    /// <summary>The layer that the objects of a high window stand on; the others keep that of their layout.</summary>
    public static int? LayerOf(ViewLayer layer) => layer switch
    {
        ViewLayer.HighLayer or ViewLayer.TopLayer => Layers.Viewport,
        ViewLayer.TopUILabyer => Layers.TopUI,
        _ => null,
    };

    /// <summary>A component of the object at a path, or of the root itself without one. Buttons and the like are added where the layout has none.</summary>
    internal static C? FindIn<C>(SceneObject? root, string? path) where C : Component =>
        (string.IsNullOrEmpty(path) ? root : root?.Find(path)) is { } node ? Layouts.Component<C>(node) : null;
}
