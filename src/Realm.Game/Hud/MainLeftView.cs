/*
 * Runs the folding panel with its tabs for quests, team and two events. Init hands the pages to
 * the singleton views that fill them, so it has to run before those views open. A map change picks
 * the starting tab through SetDefaultShow; after that the toggles switch pages and Update fits the
 * background to the active one. isOpen says whether the panel is unfolded, the button's Active
 * whether the player can fold it by hand, and firstMapShow can block Show altogether. Quest and
 * guide messages start the delayed hint for the main quest.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>
/// The left side: quests, team and the score of an event in a panel that folds away. The map's line has a file of its own.
/// </summary>
public sealed partial class MainLeftView : BaseView<MainLeftView>
{
    /// <summary>
    /// Folded is how far the panel slides aside: its X goes from 0 to -450, or to +450 in the
    /// layout on the right.
    /// </summary>
    const float Folded = 450, GuideDelay = 0.5f, MainTaskDelay = 0.4f;
    const int TabsHeight = 42, LeastPage = 40, MostPage = 232, Foot = 6;
    static readonly Vector3 buttonOut = new(159, 79.5f, 0), buttonIn = new(-109.5f, 79.5f, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("task")]                       SceneObject task;
    [Child("task/btnLeft")]               Button btnLeft;
    [Child("task/panel")]                 SceneObject panel;
    [Child("task/panel/bg")]              UIWidget ground;
    [Child("task/panel/noQuests")]        SceneObject noQuests;
    [Child("task/panel/btnTask")]         UIToggle togTask;
    [Child("task/panel/btnTeam")]         UIToggle togTeam;
    [Child("task/panel/btnTeam/tips")]    SceneObject teamTips;
    [Child("task/panel/tog_Robber")]      UIToggle togRobber;
    [Child("task/panel/tog_YearMonster")] UIToggle togYearMonster;
    [Child("task/panel/task")]            SceneObject goTask;
    [Child("task/panel/team")]            SceneObject goTeam;
    [Child("task/panel/robber")]          SceneObject goRobber;
    [Child("task/panel/yearMonster")]     SceneObject goYearMonster;

    bool isOpen = true, firstMapShow = true, knowsMap;
    double nextTime;

    public UIToggle TogTask => togTask;
    static MapParser Map => MapParser.Instance;
    /// <summary>
    /// Guards the entry points that may run before the layout exists, such as Show, Hide and
    /// OnChangeScene.
    /// </summary>
    bool Stands => isInited && gameObject != null;

    // ---- set-up

    public override void Init()
    {
        if (LoginMode.IsAttention) MoveToTheRight();
        TaskNavigator.Instance.Init(goTask);
        GuildTaskShowView.Instance.gameObject = FindChild("guildTask");
        MainTeam.Instance.gameObject = goTeam;
        GuildRobberFightView.Instance.gameObject = goRobber;
        NewYearMonsterScoreView.Instance.gameObject = goYearMonster;
        btnLeft.onClick += FunctionMenuSwitch;
        togTask.onChange = OnTaskTab;
        togTeam.onChange = OnTeamTab;
        togRobber.onChange = OnRobberTab;
        togYearMonster.onChange = OnYearMonsterTab;
        foreach (var tab in (ReadOnlySpan<UIToggle>)[togTask, togTeam, togRobber, togYearMonster])
            tab.Owner.GetOrAdd<UIWidgetContainer>().onPress = OnPressTab;
        InitMap();
    }

    void MoveToTheRight()
    {
        gameObject!.KeepTo(AnchorSide.TopRight, new(-186, -275));
        // On the mirrored side the button has to point the other way. FunctionMenuSwitch adds
        // another half turn per fold, so two folds bring it back to this angle.
        btnLeft.Owner.LocalAngles += new Vector3(0, 0, 180);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TaskModel.Instance, UpdateTask);
        Listen(GuideModel.Instance, UpdateGuide);
        Listen(MapMode.Instance, UpdateLine);
        Listen(CMessageModel.Instance, DataUpdated);
    }

    /// <summary>
    /// HandleBeforeCloseView closes the guild and team pages, so the one that belongs to the map or
    /// to the chosen tab is reopened here. The guild map is asked first, since the whole tab panel
    /// is off there.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        // The first map can be there before this layout is; and after a story, the tab that was chosen has its page again.
        if (!knowsMap) ShowMap();
        else if (Map.MapId == MapTypeConst.Guild_MAP) GuildTaskShowView.Instance.OpenView();
        else if (togTeam.value) MainTeam.Instance.OpenView();
    }

    public override void Update()
    {
        FitGround();
        // What follows runs about once a second of game time, while the background above is fitted
        // on every call.
        if (Platform.Clocks.Game <= nextTime) return;
        nextTime = Platform.Clocks.Game + 1;
        teamTips.SetActive_EX(TeamMode.Instance.IsShowApplyTips);
        TaskNavigator.Instance.Udpate();
    }

    public override void HandleBeforeCloseView()
    {
        // A hint or a quest click that is still waiting for its delay must not run once the view
        // is closed.
        Platform.Timers.Cancel(ShowTaskGuide);
        Platform.Timers.Cancel(DoMainTask);
        MainTeam.Instance.CloseView();
        GuildTaskShowView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        TaskNavigator.Instance.Clear();
        base.Clear();
    }

    // ---- the panel folds away

    void FunctionMenuSwitch(SceneObject? go)
    {
        isOpen = !isOpen;
        btnLeft.Owner.LocalAngles += new Vector3(0, 0, 180);
        if (!LoginMode.IsAttention) TweenPosition.Begin(btnLeft.Owner, 0.15f, isOpen ? buttonOut : buttonIn);
        TweenPosition.Begin(panel, 0.2f, panel.LocalPosition with { X = isOpen ? 0 : LoginMode.IsAttention ? Folded : -Folded });
    }

    public void Show()
    {
        // After FirstMapShowHide(false) this does nothing, whoever calls it, until
        // FirstMapShowHide(true). The test of isOpen matters because FunctionMenuSwitch toggles:
        // without it a second Show would fold the panel again.
        if (!firstMapShow || !Stands) return;
        if (!isOpen) FunctionMenuSwitch(null);
        btnLeft.Owner.Active = true;
    }

    public void Hide()
    {
        if (!Stands) return;
        // Folding by hand leaves the button in place; Hide takes it away too, and ComeBack reads
        // the missing button as the sign that the player did not fold the panel.
        if (isOpen) FunctionMenuSwitch(null);
        btnLeft.Owner.Active = false;
    }

    public void FirstMapShowHide(bool val)
    {
        // Set before the calls, because Show reads it.
        firstMapShow = val;
        if (val) Show();
        else Hide();
    }

    /// <summary>
    /// A feast or a fight of the last map has put the panel away, with the button that would bring it back. Whoever folded it by hand still has that.
    /// </summary>
    void ComeBack()
    {
        if (!btnLeft.Owner.Active && !Map.IsMarryMap && !BattleView.Instance.IsOpened) Show();
    }

    /// <summary>The fight needs the room, except where the panel shows its score.</summary>
    public void OnEnterBattle()
    {
        if (!Map.IsGuildRobber && !Map.IsYearMonsterMap && !Map.IsHangUp) Hide();
    }

    // ---- the tab that a map begins with

    void SetDefaultShow()
    {
        // The two event maps get an event tab, the guild map swaps the panel for
        // GuildTaskShowView, and other maps start with the quests. If both event checks held, the
        // robbers would win.
        if (Map.IsGuildRobber || Map.IsYearMonsterMap) ShowEventTab(Map.IsGuildRobber);
        else if (Map.MapId != MapTypeConst.Guild_MAP) SetCommonDefaultShow();
        else
        {
            task.Active = false;
            GuildTaskShowView.Instance.OpenView();
        }
    }

    void ShowEventTab(bool robbers)
    {
        task.Active = true;
        GuildTaskShowView.Instance.CloseView();
        MainTeam.Instance.OpenView();
        togTask.Owner.Active = false;
        togRobber.Owner.Active = goRobber.Active = robbers;
        togYearMonster.Owner.Active = goYearMonster.Active = !robbers;
        (robbers ? togRobber : togYearMonster).ForceOn();
        if (robbers) GuildRobberFightView.Instance.OpenView();
        else NewYearMonsterScoreView.Instance.OpenView();
        // With both off, FitGround falls through to MostPage, the height that an event page gets.
        // This comes after MainTeam.OpenView, so that the team page stays hidden behind the event.
        goTask.Active = goTeam.Active = false;
    }

    void SetCommonDefaultShow()
    {
        task.Active = true;
        UpdateTaskGuideStatu();
        MainTeam.Instance.CloseView();
        togRobber.Owner.Active = goRobber.Active = togYearMonster.Owner.Active = goYearMonster.Active = false;
        GuildRobberFightView.Instance.CloseView();
        NewYearMonsterScoreView.Instance.CloseView();
        GuildTaskShowView.Instance.CloseView();
        togTask.Owner.Active = true;
        togTask.ForceOn();
        // OpenTracker reads togTask.value when it runs, not now, so a tab that is chosen in
        // between keeps its page.
        Main.Session.After(0, OpenTracker);
    }

    void OpenTracker()
    {
        TaskNavigator.Instance.OpenView();
        TaskNavigator.Instance.SetActive(togTask.value);
    }

    // ---- tabs

    /// <summary>The panel hides no more of the world than its page needs.</summary>
    void FitGround()
    {
        // An event page has no height of its own and takes MostPage. A quest page of 0 means no
        // grid or no active row, and brings up noQuests.
        float page = goTask.Active ? QuestRowsHeight() : goTeam.Active ? MainTeam.Instance.Height : MostPage;
        noQuests.SetActive_EX(page == 0);
        // Three rows of 60 make a page of 180 and a ground of 42 + 180 + 6 = 228; an empty page is
        // raised to 40 and gives 88. Math.Clamp throws when its lower bound exceeds the upper, so
        // MirroredHeight must not fall below LeastPage.
        ground.height = TabsHeight + Math.Clamp((int)page, LeastPage, LoginMode.IsAttention ? TaskNavigator.MirroredHeight : MostPage) + Foot;
    }

    float QuestRowsHeight()
    {
        if (goTask.Find("ScrollView/Grid")?.Get<UIGrid>() is not { } grid) return 0;
        int rows = 0;
        // Inactive children add no height: five children with two switched off count as three
        // rows.
        for (int i = 0; i < grid.Owner.ChildCount; i++)
            if (grid.Owner.Children[i].Active) rows++;
        return rows * grid.cellHeight;
    }

    void OnTaskTab(bool on) => goTask.Active = on;
    void OnRobberTab(bool on) => goRobber.Active = on;
    void OnYearMonsterTab(bool on) => goYearMonster.Active = on;

    /// <summary>
    /// The team page goes through its view instead of goTeam.Active, so that MainTeam opens and
    /// closes along with the tab.
    /// </summary>
    void OnTeamTab(bool on)
    {
        if (on) MainTeam.Instance.OpenView();
        else MainTeam.Instance.CloseView();
    }

    /// <summary>The tab that is chosen already leads to its window.</summary>
    void OnPressTab(SceneObject go, bool pressed)
    {
        // A press on a tab that is off ends here and leaves the switching to the toggle. For the
        // team tab the window depends on the player: the selection without a team, the team's own
        // window with one.
        if (!pressed || go.Get<UIToggle>() is not { value: true } tab) return;
        if (tab == togTask) TaskView.Instance.OpenView(TaskView.TaskTogView.taken);
        else if (tab == togRobber) GuildRobberFightView.Instance.OpenView();
        else if (tab == togYearMonster) NewYearMonsterScoreView.Instance.OpenView();
        else if (TeamMode.Instance.IsTeamNull()) TeamSelectView.Instance.OpenView(false, 0);
        else TeamInfoView.Instance.OpenView();
    }

    // ---- the first quest

    void UpdateTask(object sender, int code)
    {
        if (code == TaskModel.EventMainTaskStatuUpdate) UpdateTaskGuideStatu();
        else if (code == TaskModel.EventMainTaskAutoGuide) Main.Session.After(MainTaskDelay, DoMainTask);
    }

    void UpdateGuide(object sender, int code)
    {
        if (code != GuideModel.ShowGuideStatuUpdate) return;
        UpdateTaskGuideStatu();
        // Where the panel has been folded away, nobody could do what the guide asks for.
        if (GuideModel.Instance.IsShowGuide && GuideView.Instance.GetGuideItemTf() is { } asked && IsInPanel(asked)) Show();
    }

    /// <summary>
    /// Climbs from parent to parent until it meets the panel or runs out. The panel itself counts
    /// as inside, null does not.
    /// </summary>
    bool IsInPanel(SceneObject? node)
    {
        while (node != null && node != panel) node = node.Parent;
        return node != null;
    }

    void DoMainTask() => TaskNavigator.Instance.OnClickTask(TaskType.Main);

    /// <summary>
    /// The pending hint is cancelled first, so repeated messages restart the delay instead of
    /// queueing several hints. A running guide hides the quest hint at once; with neither a guide
    /// nor a main quest the hint stays as it is.
    /// </summary>
    void UpdateTaskGuideStatu()
    {
        Platform.Timers.Cancel(ShowTaskGuide);
        if (GuideModel.Instance.IsShowGuide) TaskNavigator.Instance.ShowGuide(false);
        else if (TaskModel.Instance.CurrentMainTaskVo != null) Main.Session.After(GuideDelay, ShowTaskGuide);
    }

    void ShowTaskGuide()
    {
        // The quest is checked again, since it can be gone after the delay. Above level 1 the hint
        // is left as it is; up to level 1 it shows, or is hidden while the welcome window is open.
        if (MeVo.instance.Level <= 1 && TaskModel.Instance.CurrentMainTaskVo != null) TaskNavigator.Instance.ShowGuide(!WelcomeView.Instance.IsOpened);
    }
}
