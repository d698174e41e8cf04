namespace Realm.Game.Ui;

// Opening and closing.
public partial class BaseView<T>
{
    public virtual void OpenView(object? param) => OpenView();

    public virtual void OpenView()
    {
        bool noMap = MapMode.Instance.IsChangingScene && !OpensWhileChangingMaps && layerType != ViewLayer.NoneLayer;
        if (noMap && !WaitsForMap && Kind is Kind.Asked or Kind.Word) return;
        if (noMap || MustWait)
        {
            IsOpened = true;
            Unasked.Await(this, Unasked.MayStandOver(this));
            return;
        }
        if (CheckOpen())
        {
            Unasked.NoteOpening(this);
            // Closing has dropped it. Without this its next opening would be another window, over this one.
            TakePlace();
            if (gameObject == null && string.IsNullOrEmpty(url))
            {
                ViewManager.Refuse(this);
                return;
            }
            IsOpened = true;
            if (gameObject == null) LoadView();
            else
            {
                // It stays the same window, wherever it stands.
                if (mParentObject.Alive() && gameObject.Parent != mParentObject) gameObject.SetParent(mParentObject, keepWorldPlace: false);
                OpenViewHelp();
                if (mParentObject.Alive()) LoadedCallBackFunc?.Invoke();
            }
            if (ExperienceView.Instance.IsOpened) IsShowMoney = ExperienceMode.Instance.OpenTheViewIsHideExperView(panelID);
        }
        StatisLog.OpenView(this);
    }

    /// <summary>It has waited long enough. Until it has opened, it is as closed as before it was told to.</summary>
    public void OpenInTurn()
    {
        IsOpened = false;
        OpenView();
    }

    bool MustWait => !StepsAside && !openState && !isOnLoad && !Unasked.MayOpen(this);

    bool OpensWhileChangingMaps => (object)this is StartLoadingView or WaitingView or StoryView or CopyEnterView;

    /// <summary>Opens under another object than the usual root; the callback runs when the layout is there and the window open.</summary>
    public void LoadToParent(SceneObject parent, Action? callback)
    {
        StandIn(parent, callback);
        OpenView();
    }

    /// <summary>The next opening is there.</summary>
    internal void StandIn(SceneObject parent, Action? callback) => (mParentObject, LoadedCallBackFunc) = (parent, callback);

    /// <summary>Whether the window may open; says why not.</summary>
    public virtual bool CheckOpen() => panelID == 0 || OpenLevelLimitManager.CheckOpenState(panelID, isShowTips: true);

    void LoadView()
    {
        if (!isAssetbundle)
        {
            LoadViewCallBack(AssetManager.LoadBuiltIn(url));
            return;
        }
        if (waiting && (object)this is not WaitingView) WaitingView.Instance.OpenView(true, null);
        (isOnLoad, over) = (true, Unasked.MayStandOver(this));
        // It is loading already, and opens when that is done.
        if (!ViewManager.doLoadingView(this, true)) return;
        if (!isDestroy) AssetManager.Instance.AddUnDestoryList(url, true);
        var load = AssetManager.Instance.LoadAsset<SceneObject>(url, LoadViewCallBack, Priority);
        WaitingView.Instance.loadProcess = load;
        // It comes in a later frame, which has enough to do with showing the window.
        if (load != null) load.CopiesAhead = true;
        else (AssetManager.Instance.Cached(url!) as SceneObject)?.CopyAhead();
    }

    public virtual void LoadViewCallBack(SceneObject? layout)
    {
        // It waits for another turn, or has had that already.
        bool isLate = isAssetbundle && !isOnLoad;
        isOnLoad = false;
        ViewManager.doLoadingView(this, false);
        if (waiting && isAssetbundle && (object)this is not WaitingView) WaitingView.Instance.CloseView();
        if (!IsOpened || isLate)
        {
            layout?.ForgetCopyAhead();
            return;
        }
        if (layout == null)
        {
            Log.Error($"{GetType().Name} did not open: no layout {url}");
            IsOpened = false;
            return;
        }
        // A talk, a fight or the next map has begun meanwhile.
        if (Kind >= Kind.Call && !StepsAside && !Unasked.MayShow(Kind, over))
        {
            layout.ForgetCopyAhead();
            PutBack(over);
            return;
        }
        var parent = mParentObject.Alive() ? mParentObject : ViewTree.Of(viewType);
        gameObject = layout.Clone(parent);
        if (!isDestroy && isAssetbundle && !mParentObject.Alive()) AssetManager.Instance.HandOver(url!, layout);
        gameObject?.Active = FirstOpen;
        if (!FirstOpen) return;
        OpenViewHelp();
        LoadedCallBackFunc?.Invoke();
    }

    void OpenViewHelp()
    {
        if (gameObject is not { } window) return;
        if (!window.ActiveInTree) window.Active = true;
        life.Begin(window);
        if (!isInited) SetUp(window);
        ViewManager.Register(this);
        (openState, opened) = (true, Platform.Clocks.Real);
        RegisterUpdateHandler();
        HandleAfterOpenView();
        // It found nothing to show and is gone: nothing may follow it.
        if (!window.Alive()) return;
        ViewMode.Instance.DataUpdateWithParam(ViewMode.OPENVIEW, this);
        CheckFirstOpenGuide();
        if (IsAdaptive) SelfAdaptive();
        if (layerType != ViewLayer.NoneLayer && !IgnoresKeys) window.GetOrAdd<UIFitScreen>().Fit();
        if (IsShowMoney) MoneyView.Instance.OpenView(this, MoneyViewChangePosition ? gameObject : null);
        if (IsHideMainView) GuildChatView.Instance.OpenView();
        // One that has closed meanwhile does not move, and nobody would take the mask away.
        if (isShowTween == ShowTweenType.NONE || GuideModel.Instance.IsInButtonGuide || !IsOpened)
        {
            // It may have been closed half grown.
            if (showTween.Alive()) showTween.ShowEnd();
            OpenTweenFinished();
        }
        else OpenWithTween(window);
    }

    /// <summary>Some windows are explained when they are first opened, or as long as a quest is held.</summary>
    void CheckFirstOpenGuide()
    {
        if (panelID == 0 || BaseDataMgr.instance.GetDataById<SysGuideLimitVo>((uint)panelID) is not { guide: { } guides }) return;
        foreach (var guide in guides)
        {
            if (guide.Length == 1 && SystemSettingMode.Instance.GetSystemSetting((uint)panelID) != 1)
            {
                GuideScriptManager.Instance.BeginScript(guide[0]);
                SystemSettingMode.Instance.SaveSystemSetting((uint)panelID, 1);
            }
            else if (guide.Length == 2 && TaskModel.Instance.CheckHaveTask((uint)guide[1])) GuideScriptManager.Instance.BeginScript(guide[0]);
        }
    }

    public virtual void CloseView()
    {
        if (gameObject != null && isInited)
        {
            Leave();
            if (closeTween.Alive()) CloseWithTween();
            else CloseViewHelp();
        }
        else
        {
            // Its object may have gone with the window that it stood in.
            openState = false;
            life.Clear();
            // The load ends on this object and finds it closed; the next opening starts with a new one.
            if (isOnLoad) base.Clear();
            isOnLoad = false;
        }
        guideButton = null;
        // Whoever waited for the end may have opened it again.
        IsOpened = openState;
    }

    void Leave()
    {
        if (gameObject == null) return;
        openState = false;
        if (IsShowMoney && layerType != ViewLayer.NoneLayer)
        {
            MoneyView.Instance.CloseView();
            TryRemoveMoneyView();
        }
        if (IsHideMainView && layerType != ViewLayer.NoneLayer) GuildChatView.Instance.CloseView();
        if (ExperienceView.Instance.IsOpened) ExperienceMode.Instance.CloseTheViewIsShowExperView(panelID);
        HandleBeforeCloseView();
        DestroyGameObjects();
        CommonPart.CloseAllIn(gameObject);
        ViewMode.Instance.DataUpdateWithParam(ViewMode.CLOSEVIEW, this);
        CancelUpdateHandler();
        life.Clear();
        ViewManager.UnRegister(this);
    }

    /// <summary>Something else takes the screen before anybody can have read it: it goes, keeps what it shows, and waits for its turn again.</summary>
    public virtual void PutBack(Busy over)
    {
        ComesAgain = true;
        try
        {
            if (gameObject != null && isInited)
            {
                Leave();
                Hide();
            }
        }
        finally { (ComesAgain, openState, isOnLoad, IsOpened) = (false, false, false, Kind != Kind.Asked); }
        // An ordinary one is opened anew by whoever opened it.
        if (IsOpened) Unasked.Await(this, over);
    }

    void CloseViewHelp()
    {
        // It was opened again while its closing was shown.
        if (openState) return;
        Hide();
        var closed = AfterCloseGuideDelegate;
        AfterCloseGuideDelegate = null;
        closed?.Invoke();
    }

    void Hide()
    {
        if (showTween.Alive()) TopMaskView.Instance.CloseView(gameObject);
        if (isDestroy)
        {
            if (!ComesAgain) Clear();
            Destroy();
            DestoryHelp();
        }
        else if (gameObject is { } window)
        {
            window.Active = false;
            UIPanel.Forget(window);
        }
    }

    /// <summary>Drops the window's object of this class, and those of the windows in it.</summary>
    public override void Clear()
    {
        foreach (var view in subViewGroupDic.Keys.ToArray()) view.Clear();
        base.Clear();
    }

    void IKept.MapChanges()
    {
        if (IsOpened) return;
        if (gameObject is { } window)
        {
            // One that stands in another window did not know whether that would stay.
            if (!isDestroy && isAssetbundle && url is { } address && AssetManager.Instance.Cached(address) is SceneObject layout)
                AssetManager.Instance.HandOver(address, layout);
            if (isInited) ForgetRows();
            foreach (var row in window.AllBelow<RewardRow>(includeInactive: true)) row.ForgetRows();
            foreach (var model in window.AllBelow<UIModel>(includeInactive: true)) model.Forget();
        }
        // It was a page of a window that is gone, and would keep in memory what it knows of that.
        else if (root != null && IsInstance) Clear();
    }

    private protected override void End()
    {
        if (IsOpened) CloseView();
        Clear();
        if (gameObject == null) return;
        if (url is { } address) AssetManager.Instance.TakeBack(address);
        Destroy();
        DestoryHelp();
    }

    public virtual void Destroy()
    {
        foreach (var view in subViewGroupDic.Keys.ToArray()) view.Destroy();
    }

    public virtual void DestoryHelp()
    {
        if (gameObject is { } window)
        {
            window.Destroy();
            isInited = false;
        }
        root = null;
        LoadedCallBackFunc = null;
        mParentObject = null;
    }

    /// <summary>Hands the money bar back to the window below.</summary>
    public void TryRemoveMoneyView()
    {
        if ((object)this is not MoneyView) MoneyTreeMode.Instance.RemoveView(this);
    }
}
