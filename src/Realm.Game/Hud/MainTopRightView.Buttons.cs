using Realm.Engine.Motion;

namespace Realm.Game.Hud;

public delegate void OnHideOrShow(bool shown);

// The buttons of functions: a first row beside the map, then rows of seven. Some maps fold them away.
public sealed partial class MainTopRightView
{
    const int Column = 90, Right = 189, Columns = 7, GridTop = 210;
    const string FirstRow = "container/content/container/firstRow/", Grid = "container/content/horizontal/";
    const float Usual = 0.82f, PlayerPanel = 400, MapPanel = 234;

    [Child("container/content")] SceneObject content = null!;
    [Child("container/content/container")] SceneObject area = null!;
    [Child("container/content/horizontal")] SceneObject grid = null!;
    [Child("container/content/btn_hide")] Button btn_hide = null!;
    [Child("container/content/btn_show")] Button btn_show = null!;

    ButtonGroup group = null!;
    HudButton firstPay = null!;
    bool isCopysFuncBtnShow = true, IsFilterDeactive, wantsHide, wantsShow;
    double nextCheck;
    int rows;

    /// <summary>Functions may have opened: looked at with the next step.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>Only the first row may show.</summary>
    public bool IsHideIcon { get; set; }
    public bool IsActive { get; private set; }
    /// <summary>Told when the player folds or unfolds the buttons of a fight.</summary>
    public OnHideOrShow? _OnHideOrShow;

    // In the order in which they are shown. A feature adds its line.
    static HudButton[] Table(HudButton firstPay) =>
    [
        new(FirstRow + "btn_lilian", 60),
        new(FirstRow + "btn_dungeonBoss", 296, ClosesOthers: false),
        new(FirstRow + "btn_denglujiangli", 302, static () => GameConfig.FuncMode != GameConfig.FUNCTION_MODE.TW_CHECK),
        new(FirstRow + "btn_shangcheng", 46),
        new(FirstRow + "btn_auction", 401),
        firstPay,
        new(Grid + "btn_leichong", 509, static () => !LoginMode.IsAttention),
        new(Grid + "btn_KingWar", 480, static () => GameConfig.isFuncOpen(480), ClosesOthers: false),
        new(Grid + "btn_newYear", 478, ClosesOthers: false),
        new(Grid + "btn_challenge", 400, ClosesOthers: false),
        new(Grid + "btn_compete", 485, ClosesOthers: false),
        new(Grid + "btn_newServerGift", 501, ClosesOthers: false),
        new(Grid + "btn_HangUp", 561, ClosesOthers: false),
        new(Grid + "btn_WorldServer", 590, ClosesOthers: false),
    ];

    void InitButtons()
    {
        firstPay = new(FirstRow + "btn_shouchong", 43, static () => !GameConfig.IS_BANSHU && MallMode.Instance.firstPayStatus != MallMode.HASGET);
        group = new(gameObject!, Table(firstPay), SetButtonPositionTop);
        btn_hide.onClick += OnHide;
        btn_show.onClick += OnShow;
    }

    // ---- which are there

    void StepButtons()
    {
        if (!needCheckFunOpen && !group.IsStale && Platform.Clocks.Game < nextCheck) return;
        nextCheck = Platform.Clocks.Game + 1;
        UpdateButtonByOpenState();
    }

    public void UpdateButtonByOpenState()
    {
        needCheckFunOpen = false;
        group.Check();
    }

    /// <summary>Places the buttons anew.</summary>
    public void UpdateButtonOpenStatus(bool top, Button? flyBtn, bool rePosition)
    {
        if (gameObject == null || !top || !rePosition) return;
        group.IsStale = true;
        group.Check();
    }

    void UpdateRole(object sender, int code)
    {
        if (code == RoleMode.PLAYER_UPGRADE_INFO) needCheckFunOpen = true;
    }

    void UpdateFunctions(object sender, int code)
    {
        if (code == CMessageModel.UPDATE_FUNC_CHECKOPEN) needCheckFunOpen = true;
    }

    bool IsShown(HudButton button) => button.IsOpen && (isCopysFuncBtnShow || button == firstPay);

    void SetButtonPositionTop()
    {
        int first = 0, others = 0;
        foreach (var button in group.Buttons)
        {
            if (button.Button?.Owner is not { } node) continue;
            bool inRow = button.Path.StartsWith(FirstRow, StringComparison.Ordinal);
            bool shown = IsShown(button) && (inRow || !IsHideIcon && (!IsFilterDeactive || button.HasRedDot));
            node.Active = shown;
            if (shown) node.LocalPosition = inRow ? PlaceInRow(first++) : PlaceInGrid(others++);
        }
        rows = (others + Columns - 1) / Columns + (first > 0 ? 1 : 0);
        ShowToggles();
    }

    public static Vector3 PlaceInRow(int place) => new(Right - Column * place, 0, 0);

    /// <summary>Rows after the first begin one column further left.</summary>
    public static Vector3 PlaceInGrid(int place)
    {
        var (row, column) = Math.DivRem(place, Columns);
        return new(Right - Column * column - (row > 0 ? Column : 0), -Column * (row + 1), 0);
    }

    /// <summary>Buttons start beside the map, or beside what stands there already, and leave the player's corner free.</summary>
    void FitButtons()
    {
        bool exit = exitIsNear && btnExit.Owner.Active, toggle = btn_hide.Owner.Active || btn_show.Owner.Active;
        float scale = Math.Min(Usual, (UIRoot.Width - PlayerPanel - MapPanel) / (Column * (Columns + 1)));
        int taken = (exit ? 1 : 0) + (toggle ? 1 : 0);
        content.LocalScale = new(scale, scale, 1);
        content.LocalPosition = new(Right - (Right + Column * taken) * scale, 127.5f - GridTop * scale, 0);
    }

    /// <summary>How much of the screen's upper edge the buttons take.</summary>
    public float Depth => rows * Column * content.LocalScale.Y;

    // ---- folding

    /// <summary>The map says whether the buttons are spread, put away for good, or wait behind a button.</summary>
    public void SetDefaultMainIconState()
    {
        int kind = (int)(MapParser.Instance.MapVo?.main_icon ?? 0);
        if (kind > 2) return;
        isCopysFuncBtnShow = kind == 1;
        IsFilterDeactive = false;
        (wantsHide, wantsShow) = (kind == 1, kind == 2);
        needCheckFunOpen = kind == 1;
        grid.LocalPosition = new(kind == 1 ? 0 : -86, GridTop, 0);
        area.LocalPosition = new(-120, 0, 0);
        UpdateButtonOpenStatus(true, null, true);
    }

    // Nobody needs a button that folds nothing.
    void ShowToggles()
    {
        bool any = false;
        foreach (var button in group.Buttons) any |= button.IsOpen;
        btn_hide.Owner.Active = wantsHide && any;
        btn_show.Owner.Active = wantsShow && any;
        FitButtons();
    }

    public void OnHide(SceneObject? go)
    {
        (wantsHide, wantsShow) = (false, true);
        if (MapParser.Instance.MapVo?.main_icon == 2)
        {
            FilterCopysFuncBtn(false);
            _OnHideOrShow?.Invoke(false);
        }
        else FilterDeActiveBtn(true);
        CMessageModel.Instance.TriggerMainIconGroupAction(true);
    }

    public void OnShow(SceneObject? go)
    {
        (wantsHide, wantsShow, needCheckFunOpen) = (true, false, true);
        if (MapParser.Instance.MapVo?.main_icon == 2)
        {
            FilterCopysFuncBtn(true);
            _OnHideOrShow?.Invoke(true);
        }
        else FilterDeActiveBtn(false);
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
        var (x, z) = (mainContainer.LocalPosition.X, mainContainer.LocalPosition.Z);
        var (near, far) = (new Vector3(x, -3.5f * Scale, z), new Vector3(x, 250 * Scale, z));
        TweenUtils.AddTweenAlphaComponent(mainContainer, active ? 0 : 1, active ? 1 : 0, 0.5f);
        TweenUtils.AddTweenPositionComponent(mainContainer, active ? far : near, active ? near : far, 0.5f);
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

    /// <summary>Frees the place of a newly opened function. Buttons of its row move aside, others are there at once.</summary>
    public void AddFlyTargetButton(SceneObject target)
    {
        if (group?.Of(target) is not { } opened) return;
        var before = new Dictionary<HudButton, Vector3>();
        foreach (var button in group.Buttons)
            if (button.Button is { Owner: { Active: true } node }) before[button] = node.LocalPosition;
        opened.IsOpen = true;
        SetButtonPositionTop();
        target.Active = false;
        foreach (var (button, place) in before)
        {
            var node = button.Button!.Owner;
            if (button == opened || !node.Active || node.LocalPosition.Y != place.Y || node.LocalPosition == place) continue;
            var to = node.LocalPosition;
            node.LocalPosition = place;
            TweenPosition.Begin(node, 0.5f, to).delay = 0.5f;
        }
    }
}
