using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>
/// Doors to the player's own things in the lower right corner, in the place of the skills: the switch of the right side brings
/// them, a tap into the scene sends them away. Each shows once its function is open.
/// </summary>
public sealed class MainBottomRightView : BaseView<MainBottomRightView>
{
    const int PerColumn = 4, Gap = 90, Screened = 438;
    const int Skills = 162, Wings = 65, Settings = 9, Wedding = 165, Atlas = 510, Elf = 593, Wardrobe = 654;
    const float Slide = 225;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container")] SceneObject container;

    readonly List<Button> _allButtons = [], _openedButtons = [], banshuClosed = [];
    readonly Dictionary<Button, int> buttonDic = [];
    /// <summary>A function has opened: its door may show.</summary>
    public bool needCheckFunOpen = true;
    bool quickMove;

    /// <summary>The doors are away and the skills are there.</summary>
    public bool IsHideIcon { get; private set; }
    public bool HasIcons => _openedButtons.Count > 0;

    // ---- set-up

    public override void Init()
    {
        _allButtons.Clear();
        banshuClosed.Clear();
        foreach (var child in container.Children)
            if (child.Get<Button>() is { } button) _allButtons.Add(button);
        foreach (string name in (string[])["btn_mount", "btn_fabao"])
            if (Door(name) is { } button) banshuClosed.Add(button);
        AddButtonOpenLimit();
        foreach (var button in _allButtons) button.onClick += OnClickDoor;
        UpdateButtonOpenStatus();
    }

    Button? Door(string name) => _allButtons.Find(button => button.Owner.Name == name);

    void AddButtonOpenLimit()
    {
        buttonDic.Clear();
        foreach (var (name, function) in (ReadOnlySpan<(string, int)>)[("btn_wing", Wings), ("btn_jineng", Skills), ("btn_bossBook", Screened), ("btn_setting", Settings),
            ("btn_marry", Wedding), ("btn_monsterAtlas", Atlas), ("btn_fightElf", Elf), ("btn_roleDecorate", Wardrobe)])
            if (Door(name) is { } button) buttonDic[button] = function;
    }

    // Each feature opens its window through the list of functions, as other entries to it do.
    void OnClickDoor(SceneObject go)
    {
        int function = go.Name switch
        {
            "btn_jineng" => Skills, "btn_wing" => Wings, "btn_setting" => Settings, "btn_marry" => Wedding,
            "btn_monsterAtlas" => Atlas, "btn_fightElf" => Elf, "btn_roleDecorate" => Wardrobe,
            "btn_achieve" => Function.Achievements, _ => 0,
        };
        if (function == 0 || !OpenLevelLimitManager.CheckOpenState(function, true)) return;
        if (function != Function.Achievements) ViewManager.CloseAllView();
        UIGuideConst.openByUIGuideID(function);
    }

    // ---- opening

    public override void OpenView()
    {
        if (MapMode.Instance.IsFirstInToScene && isInited) AddButtonOpenLimit();
        base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        UpdateButtonOpenStatus();
        if (MapParser.Instance.IsPartyMap) gameObject!.Active = false;
        reset();
    }

    public override void Update()
    {
        if (needCheckFunOpen) UpdateButtonOpenStatus();
    }

    // ---- which doors, and where

    void UpdateButtonOpenStatus()
    {
        needCheckFunOpen = false;
        CalculateOpenedButton();
        SetButtonPosition();
        MainRightView.Instance.ShowSwitch();
    }

    void CalculateOpenedButton()
    {
        _openedButtons.Clear();
        foreach (var button in _allButtons)
        {
            if (GameConfig.IS_BANSHU && banshuClosed.Contains(button)) continue;
            if (buttonDic.TryGetValue(button, out int gate))
            {
                if (gate == Screened || !OpenLevelLimitManager.CheckOpenState(gate, false)) continue;
                buttonDic.Remove(button);
            }
            if (FunOpenMgr.Instance.CheckNeedAddToOpenList(button.Owner)) _openedButtons.Add(button);
        }
    }

    /// <summary>Columns of four, from the top, the next one to the left.</summary>
    void SetButtonPosition()
    {
        if (IsHideIcon) return;
        int shown = 0;
        foreach (var button in _allButtons)
        {
            bool open = _openedButtons.Contains(button) && button.Owner.Name != "btn_fashion";
            button.Owner.SetActive_EX(open);
            button.Owner.Find("hhhd")?.SetActive_EX(false);
            if (!open) continue;
            button.Owner.LocalPosition = new(-Gap * (shown / PerColumn), -Gap * (shown % PerColumn), 0);
            shown++;
        }
    }

    // ---- coming and going

    public void HideIcons(bool isHide)
    {
        if (!isInited || gameObject == null) return;
        IsHideIcon = isHide;
        if (!isHide) UpdateButtonOpenStatus();
        float duration = quickMove ? 0 : 0.5f;
        var (here, away) = (container.LocalPosition with { Y = 0 }, container.LocalPosition with { Y = -Slide });
        var fade = TweenAlpha.Begin(container, duration, isHide ? 0 : 1);
        fade.from = isHide ? 1 : 0;
        container.LocalPosition = isHide ? here : away;
        TweenPosition.Begin(container, duration, isHide ? away : here);
        MainView.Instance.skillView.SetActive(isHide);
    }

    /// <summary>Back to the skills.</summary>
    public void reset()
    {
        if (MainRightView.Instance is { isInited: true, btnHide: { } toggle } && toggle.Alive()) toggle.Set(true, false);
        HideIcons(true);
    }

    public void QuickSetIconsVisible(bool visible)
    {
        if (MainRightView.Instance is not { isInited: true, btnHide: { } toggle } || !toggle.Alive()) return;
        quickMove = true;
        try { toggle.Set(!visible); }
        finally { quickMove = false; }
    }
}
