namespace Realm.Game.Hud;

public delegate void OnHideOrShow(bool shown);

// Where the buttons stand: a first row beside the map, then rows of seven. The rules of the functions name the candidates; those of them
// that pass the filters are opened, and shown unless the map has folded them away.
public sealed partial class MainTopRightView
{
    const int Column = 90, Right = 189, Columns = 7, GridTop = 210, FoldedGrid = -86, MirroredRow = -351, MirroredGrid = -526;
    const float Usual = 0.82f, PlayerPanel = 400, MapPanel = 234, MoveSeconds = 0.5f;
    /// <summary>Half a button of the rows, and what the way out, which never shrinks, needs from its middle.</summary>
    const float HalfButton = 33, ExitRoom = 39;
    /// <summary>A boss's health was shown when the buttons were placed.</summary>
    bool makesRoom;
    /// <summary>On a narrower screen the buttons of a fight stand below the boss's health, which has no room beside them.</summary>
    const float WidthForBossBeside = 1360, BelowBoss = 82;
    /// <summary>The margin is room for the rows that begin one column further left.</summary>
    static readonly Vector2 attentionPlace = new(575, -252), mirroredMargin = new(Column, -12);

    [Child("container/content")] SceneObject content;
    [Child("container/content/container")] SceneObject area;
    [Child("container/content/horizontal")] SceneObject grid;
    [Child("container/content/btn_hide")] Button btn_hide;
    [Child("container/content/btn_show")] Button btn_show;
    /// <summary>Takes the taps beside the function strip while that is open.</summary>
    [Child("container/content/mask")] public SceneObject mask;

    Entry[] functions = [];
    List<Button> firstRow = [], _allButtonsTop = [], sortClone = [], banshuClosed = [];
    Dictionary<int, Button> openCheckList = [];
    Dictionary<Button, int> levelLimit = [];
    readonly List<Button> _openedButtonsTop = [], _openedButtonsRight = [];
    bool isCopysFuncBtnShow = true, IsFilterDeactive, wantsHide, wantsShow, folds;
    int questTimer, rowsBelow;

    /// <summary>A candidate or a red dot came or went: the next step places the buttons anew.</summary>
    bool needUpdateButtonStatus;
    /// <summary>Functions may have opened: looked at with the next step.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>Only the first row may show.</summary>
    public bool IsHideIcon { get; set; }
    public bool IsActive { get; private set; }
    /// <summary>Told when the player folds or unfolds the buttons of a fight.</summary>
    public OnHideOrShow? _OnHideOrShow;

    void InitButtonOpen()
    {
        _allButtonsTop = [.. sortClone];
        InitMenu();
        // Before the first placing, so that no closed function is seen for a moment.
        UpdateButtonByOpenState();
        updateActBtnState();
        UpdateButtonOpenStatus(true, null, true);
        UpdateButtonOpenStatus(false, null, true);
    }

    // ---- candidates

    public void UpdateButtonByOpenState()
    {
        if (gameObject == null) return;
        needCheckFunOpen = false;
        KeepOpenFunctions();
        // A level or a quest also lets buttons through the filters.
        needUpdateButtonStatus = true;
    }

    void KeepOpenFunctions()
    {
        foreach (var (function, button) in openCheckList) Keep(button, IsOpen(function));
        ApplyRule(btnLilian);
    }

    /// <summary>Asks every function whether it keeps its button.</summary>
    void updateActBtnState()
    {
        foreach (var function in functions) ApplyRule(function);
    }

    void ApplyRule(Button button)
    {
        foreach (var function in functions)
            if (function.Button == button) ApplyRule(function);
    }

    void ApplyRule(Entry function)
    {
        if (function.Kept != null) Keep(function.Button, function.Kept());
    }

    void Keep(Button button, bool kept) => modifyButtonList(true, button, !kept, true);

    public void modifyButtonList(bool top, Button? btn, bool isRemove, bool rePosition)
    {
        if (!top || btn == null || _allButtonsTop.Contains(btn) != isRemove) return;
        if (isRemove)
        {
            btn.Owner.Active = false;
            _allButtonsTop.Remove(btn);
        }
        else _allButtonsTop.Add(btn);
        needUpdateButtonStatus = true;
    }

    // ---- which of them are open

    /// <summary>Counts the open buttons again and, for the upper edge, places them.</summary>
    public void UpdateButtonOpenStatus(bool top, Button? flyBtn, bool rePosition)
    {
        if (gameObject == null || !rePosition) return;
        CalculateOpenedButton(top, flyBtn);
        if (top) SetButtonPositionTop(flyBtn);
    }

    void CalculateOpenedButton(bool top, Button? flyBtn)
    {
        SortCandidates();
        var opened = top ? _openedButtonsTop : _openedButtonsRight;
        opened.Clear();
        foreach (var button in _allButtonsTop)
        {
            if (button == btn_changeJob) UpdateChangeJobState(button, _openedButtonsTop);
            else if (MeVo.instance.Level >= levelLimit.GetValueOrDefault(button) && button != btnCopy && button != btnSign) openButtonAdd(opened, button);
        }
    }

    // Buttons without a place of their own keep the order in which they came.
    void SortCandidates() => _allButtonsTop = [.. _allButtonsTop.StableOrder(SortButton)];

    int SortButton(Button a, Button b) => sortClone.IndexOf(a) - sortClone.IndexOf(b);

    void openButtonAdd(List<Button> btnList, Button btn)
    {
        bool closed = btnList.Contains(btn)
            || btn == btn_download && !DownloadWaits
            || GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK && (btn == btnLoginReward || btn == btnSign)
            || GameConfig.IS_BANSHU && banshuClosed.Contains(btn)
            || IsHideIcon && !firstRow.Contains(btn)
            || MainTopGongNengView.Instance.IsOpened;
        // Asked last: the question may start the function's flight.
        if (!closed && FunOpenMgr.Instance.CheckNeedAddToOpenList(btn.Owner)) btnList.Add(btn);
    }

    /// <summary>Shown from the level of the next job on, as long as there is one.</summary>
    void UpdateChangeJobState(Button btn, List<Button> openButtons)
    {
        var me = MeVo.instance;
        var next = BaseDataMgr.instance.GetDataListByType<SysJob>().Find(row => row.job == me.job && row.lvl == me.ChangeJobLevel + 1);
        btn.Owner.Active = next != null && me.Level >= next.role_lvl && !MainTopGongNengView.Instance.IsOpened;
        openButtons.Remove(btn);
        if (btn.Owner.Active) openButtons.Add(btn);
    }

    // ---- places

    void SetButtonPositionTop(Button? flyBtn)
    {
        int first = 0, others = 0;
        folds = FoldKind != 1 && _openedButtonsTop.Exists(button => button != btnShouChong && !cloneDic.ContainsValue(button.Owner));
        foreach (var button in firstRow)
            if (CheckButtonVisible(button) && Show(button, true)) ButtonMoves.Place(button.Owner, PlaceInRow(first++));
        foreach (var button in _allButtonsTop)
        {
            if (firstRow.Contains(button) || !CheckButtonVisible(button)) continue;
            folds |= FoldKind == 1 && _openedButtonsTop.Contains(button);
            if (Show(button, !IsFilterDeactive || button.Owner.Find("hhhd") is { Active: true }))
                ButtonMoves.Place(button.Owner, PlaceInGrid(others++));
        }
        rowsBelow = (others + Columns - 1) / Columns;
        if (rowsBelow > 1) MyDebug.LogError($"{others} buttons make a third row: give the new one a place in a group, in InitMenu");
        // Its group has gone from the rows.
        if (clickedClone is { Active: false }) HidePopMenu();
        ShowToggles();

        bool Show(Button button, bool wanted) => button.Owner.Active = wanted && _openedButtonsTop.Contains(button) && (isCopysFuncBtnShow || button == btnShouChong && MapParser.Instance is { IsPvpSoloMap: false, IsKingWarMap: false });
    }

    static Vector3 PlaceInRow(int place) => new(LoginMode.IsAttention ? MirroredRow + Column * place : Right - Column * place, 0, 0);

    /// <summary>Rows after the first begin one column further left.</summary>
    static Vector3 PlaceInGrid(int place)
    {
        var (row, column) = Math.DivRem(place, Columns);
        int x = LoginMode.IsAttention ? MirroredGrid + Column * column : Right - Column * column;
        return new(x - (row > 0 ? Column : 0), -Column * (row + 1), 0);
    }

    /// <summary>Buttons start beside the map, or beside what stands there already, and leave the player's corner free.</summary>
    void FitButtons()
    {
        bool exit = exitIsNear && btnExit.Owner.Active, toggle = btn_hide.Owner.Active || btn_show.Owner.Active;
        int taken = (exit ? 1 : 0) + (toggle ? 1 : 0);
        float scale = Math.Min(Usual, (UIRoot.Width - PlayerPanel - MapPanel) / (Column * (Columns + Math.Max(1, taken)) - grid.LocalPosition.X));
        float aside = exit ? Math.Max(0, ExitRoom - (Column - HalfButton) * scale) : 0;
        makesRoom = MainTopLeftView.Instance.ShowsBoss;
        float below = makesRoom && FoldKind == 2 && UIRoot.Width < WidthForBossBeside ? BelowBoss : 0;
        content.LocalScale = new(scale, scale, 1);
        content.LocalPosition = LoginMode.IsAttention ? new Vector3(-attentionPlace + (attentionPlace + mirroredMargin) * scale, 0)
            : new(Right - (Right + Column * taken) * scale - aside, 127.5f - GridTop * scale - below, 0);
    }

    /// <summary>In attention mode the rows begin in the upper left corner.</summary>
    void MoveToTheLeft()
    {
        gameObject!.KeepTo(AnchorSide.TopLeft, attentionPlace);
        btn_hide.Owner.LocalPosition = btn_show.Owner.LocalPosition = new(-525, 205, 0);
    }

    // ---- folding

    /// <summary>The buttons that a fight hides are shown all the same, until they are put away again.</summary>
    public bool IsSpread => wantsHide && FoldKind == 2;

    /// <summary>The map says whether the buttons are put away for good (0), spread (1), or wait behind a button (2).</summary>
    static int FoldKind => (int)(MapParser.Instance.MapVo?.main_icon ?? 0);

    public void SetDefaultMainIconState()
    {
        int kind = FoldKind;
        if (kind is < 0 or > 2) return;
        (wantsHide, wantsShow) = (kind == 1, kind == 2);
        if (kind != 0) needCheckFunOpen = kind == 1;
        grid.LocalPosition = new(kind == 1 ? 0 : FoldedGrid, GridTop, 0);
        area.LocalPosition = new(-120, 0, 0);
        // What was folded on the last map is not folded on this one.
        IsFilterDeactive = false;
        FilterCopysFuncBtn(kind == 1);
    }

    // Nobody needs a button that folds nothing.
    void ShowToggles()
    {
        btn_hide.Owner.Active = wantsHide && folds;
        btn_show.Owner.Active = wantsShow && folds;
        FitButtons();
    }

    public void OnHide(SceneObject? go)
    {
        (wantsHide, wantsShow) = (false, true);
        if (FoldKind == 2)
        {
            FilterCopysFuncBtn(false);
            _OnHideOrShow?.Invoke(false);
        }
        else if (FoldKind == 1) FilterDeActiveBtn(true);
        CMessageModel.Instance.TriggerMainIconGroupAction(true);
    }

    public void OnShow(SceneObject? go)
    {
        if (FoldKind is 1 or 2) (wantsHide, wantsShow, needCheckFunOpen) = (true, false, true);
        if (FoldKind == 2)
        {
            FilterCopysFuncBtn(true);
            _OnHideOrShow?.Invoke(true);
        }
        else if (FoldKind == 1) FilterDeActiveBtn(false);
        CMessageModel.Instance.TriggerMainIconGroupAction(false);
    }

    public void FilterCopysFuncBtn(bool value)
    {
        isCopysFuncBtnShow = value;
        UpdateButtonOpenStatus(true, null, true);
    }

    public void FilterDeActiveBtn(bool value)
    {
        IsFilterDeactive = value;
        UpdateButtonOpenStatus(true, null, true);
    }

    // ---- sliding, and room for a function that has just opened

    public void SetActive(bool active)
    {
        IsActive = active;
        var (near, far) = (mainContainer.LocalPosition with { Y = -3.5f * Scale }, mainContainer.LocalPosition with { Y = 250 * Scale });
        TweenUtils.AddTweenAlphaComponent(mainContainer, active ? 0 : 1, active ? 1 : 0, MoveSeconds);
        TweenUtils.AddTweenPositionComponent(mainContainer, active ? far : near, active ? near : far, MoveSeconds);
    }

    public void QuickShowIcons()
    {
        if (IsActive) return;
        SetActive(true);
        (wantsHide, wantsShow) = (true, false);
        grid.LocalPosition = grid.LocalPosition with { X = -4 };
        ShowToggles();
    }

    /// <summary>Whether an icon must wait before it can fly to its place.</summary>
    public bool IsHidden(SceneObject go) => (isInBattle || !MapParser.Instance.IsCommonMap()) && go.Parent == grid;

    /// <summary>Frees the place of a newly opened function. Buttons that keep their row move aside, the others are there at once.</summary>
    public void AddFlyTargetButton(SceneObject target)
    {
        if (gameObject == null || target.Get<Button>() is not { } opened) return;
        if (!_allButtonsTop.Contains(opened)) _allButtonsTop.Add(opened);
        if (!_openedButtonsTop.Contains(opened)) _openedButtonsTop.Add(opened);
        var before = _allButtonsTop.Where(button => button != opened && button.Owner.Active).ToDictionary(button => button.Owner, button => button.Owner.LocalPosition);
        // Its place is the one that it will keep.
        SortCandidates();
        SetButtonPositionTop(null);
        target.Active = false;
        if (GroupOf(target) is { } group) target.Position = group.Position;
        foreach (var (node, from) in before)
            if (node.Active && node.LocalPosition.Y == from.Y) ButtonMoves.SlideFrom(node, from, OnMovedAside);
    }

    // Many buttons move together; the quests go on once.
    void OnMovedAside()
    {
        Platform.Timers.Cancel(questTimer);
        questTimer = Opening.After(MoveSeconds, FunOpenMgr.ResumeQuests);
    }
}
