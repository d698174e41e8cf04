using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>
/// Doors to the player's own things in the lower right corner, in the place of the skills: the switch of the right side brings
/// them, a tap into the scene sends them away. Each shows once its function is open.
/// </summary>
public sealed partial class MainBottomRightView : BaseView<MainBottomRightView>
{
    const int PerColumn = 4, Gap = 90;
    const int DiggingLevel = 15, DiggingPatience = 5, CardLevel = 39;
    const uint LevelCard = 100039;
    const float Slide = 225, MoveSeconds = 0.5f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container")] SceneObject container;

    readonly List<Button> _allButtons = [], _openedButtons = [], banshuClosed = [];
    /// <summary>The function that a door waits for; a door that was found open leaves.</summary>
    readonly Dictionary<Button, int> buttonDic = [];
    /// <summary>A function has opened: its door may show.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>A switch that scripts may give it; the chat sets it.</summary>
    public UIToggle? ckb_kongzhi;
    bool quickMove, levelUpGoodsGuide;
    double nextShowTipsTime;
    int continueTime, questTimer;

    /// <summary>The doors are away and the skills are there.</summary>
    public bool IsHideIcon { get; private set; }
    public bool HasIcons => _openedButtons.Count > 0;

    // ---- set-up

    public override void Init()
    {
        _allButtons.Clear();
        foreach (var child in container.Children)
            if (child.Get<Button>() is { } button) _allButtons.Add(button);
        InitDoors();
        UpdateButtonOpenStatus();
    }

    // ---- opening

    public override void OpenView()
    {
        if (MapMode.Instance.IsFirstInToScene && isInited) AddButtonOpenLimit();
        base.OpenView();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, MeVODataHandle);
        Listen(SkillMode.Instance, MeVODataHandle);
        Listen(RoleMode.Instance, RoleUpdateHandle);
        Listen(GuideModel.Instance, DataUpdated);
        MeVo.instance.DataUpdated += MeVODataHandle;
    }

    public override void HandleAfterOpenView()
    {
        MainRightView.Instance.hhh_Hide?.Active = false;
        UpdateButtonOpenStatus();
        if (MapParser.Instance.IsPartyMap) gameObject!.Active = false;
        reset();
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= MeVODataHandle;
        base.CancelUpdateHandler();
    }

    void MeVODataHandle(object sender, int code)
    {
        if (code == MeVo.DataVIPLevelUpdate) MallMode.Instance.CheckVipRedPoint();
    }

    void RoleUpdateHandle(object sender, int code)
    {
        if (code != RoleMode.PLAYER_UPGRADE_INFO || MeVo.instance.Level != CardLevel) return;
        levelUpGoodsGuide |= GoodsMode.Instance.GetPGoodsByGoodsId(LevelCard) != null;
    }

    // A guide points at a door.
    public override void DataUpdated(object sender, int code)
    {
        if (sender is not GuideModel || code != GuideModel.ShowGuideStatuUpdate) return;
        if (GuideView.Instance.GetGuideItemTf()?.Parent is { } above && (above == gameObject || above == container))
            QuickSetIconsVisible(true);
    }

    public override void Update()
    {
        if (needCheckFunOpen) UpdateButtonOpenStatus();
        if (Platform.Clocks.Game <= nextShowTipsTime) return;
        nextShowTipsTime = Platform.Clocks.Game + 1;
        skillDot.Active = SkillMode.Instance.ShowTips;
        atlasDot.Active = MonsterAtlasMode.Instance.ShowMonsterAtlasTips;
        achievementDot.Active = AchievementMode.Instance.ShowTips;
        if (MeVo.instance.Level >= DiggingLevel)
        {
            continueTime = DiggerModle.Instance.ShowTips && !ViewManager.hasOpen ? continueTime + 1 : 0;
            if (continueTime >= DiggingPatience) AutoClickWaBao();
        }
        if (!levelUpGoodsGuide || gameObject is not { Active: true }) return;
        levelUpGoodsGuide = false;
        LevelUpGoodsGuide();
    }

    /// <summary>For scripts: a treasure has been waiting to be dug up.</summary>
    void AutoClickWaBao() { }
    /// <summary>For scripts: a level card in the bag is about to become useful.</summary>
    void LevelUpGoodsGuide() { }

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
                if (ShieldingList(gate) || !OpenLevelLimitManager.CheckOpenState(gate)) continue;
                buttonDic.Remove(button);
            }
            AddToOpenList(button);
        }
    }

    void AddToOpenList(Button button)
    {
        if (FunOpenMgr.Instance.CheckNeedAddToOpenList(button.Owner)) _openedButtons.Add(button);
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
            ButtonMoves.Place(button.Owner, new(-Gap * (shown / PerColumn), -Gap * (shown % PerColumn), 0));
            shown++;
        }
    }

    /// <summary>Frees the place of a newly opened function: the doors after it slide on.</summary>
    public void AddFlyTargetButton(SceneObject target)
    {
        if (!isInited || target.Get<Button>() is not { } opened) return;
        var before = _openedButtons.Where(button => button != opened)
            .ToDictionary(button => button.Owner, button => button.Owner.LocalPosition);
        if (!_openedButtons.Contains(opened)) _openedButtons.Add(opened);
        SetButtonPosition();
        MainRightView.Instance.ShowSwitch();
        target.Active = false;
        foreach (var (door, from) in before) ButtonMoves.SlideFrom(door, from, OnMovedAside);
    }

    // Many doors move together; the quests go on once.
    void OnMovedAside()
    {
        Platform.Timers.Cancel(questTimer);
        questTimer = Main.Session.After(MoveSeconds, FunOpenMgr.ResumeQuests);
    }

    // ---- coming and going

    public void HideIcons(bool isHide)
    {
        if (!isInited || gameObject == null) return;
        IsHideIcon = isHide;
        if (!isHide) UpdateButtonOpenStatus();
        float duration = quickMove ? 0 : MoveSeconds;
        var (here, away) = (container.LocalPosition with { Y = 0 }, container.LocalPosition with { Y = -Slide });
        var fade = TweenAlpha.Begin(container, duration, isHide ? 0 : 1);
        fade.from = isHide ? 1 : 0;
        container.LocalPosition = isHide != quickMove ? here : away;
        TweenPosition.Begin(container, duration, isHide ? away : here);
        MainView.Instance.skillView.SetActive(isHide);
        if (MainTopRightView.Instance.IsOpened) MainTopRightView.Instance.UpdateShowState();
        // These come and go with the skills.
        StrengthCopyBattleView.Instance.SetActive(isHide);
        GoldCopyBattleView.Instance.SetActive(isHide);
        ChallengeLordsBattleView.Instance.SetActive(isHide);
    }

    /// <summary>Back to the skills.</summary>
    public void reset()
    {
        if (MainRightView.Instance is { isInited: true, btnHide: { } toggle } && toggle.Alive()) toggle.Set(true, false);
        HideIcons(true);
    }

    /// <summary>Back to the skills, as the switch does it. False when they are there.</summary>
    public bool FoldBack()
    {
        if (!IsOpened || IsHideIcon || !HasIcons || MainRightView.Instance is not { isInited: true, btnHide: { value: false } toggle }) return false;
        toggle.Set(true);
        return true;
    }

    public void QuickSetIconsVisible(bool visible)
    {
        if (MainRightView.Instance is not { isInited: true, btnHide: { } toggle } || !toggle.Alive() || toggle.value != visible) return;
        // Before the first door the switch is hidden, and would tell nobody.
        toggle.Set(!visible, false);
        quickMove = true;
        try { HideIcons(!visible); }
        finally { quickMove = false; }
    }

    public void ShriftBottomRight(bool direction) => ckb_kongzhi?.value = direction;
}
