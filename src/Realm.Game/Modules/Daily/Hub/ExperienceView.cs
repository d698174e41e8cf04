/*
 * Runs the hub window: its section tabs, the pages within the activities section, the red dots and
 * the refresh on news from the modes. OpenView and OpenSubView store what is asked for and open
 * the window; HandleAfterOpenView then picks the section, and UpdateTogState leads to ShowSection
 * or to one of the pages. ShowSection closes the section before, opens the new one and, for the
 * activities, calls UpdateTogState again for the page. The stored page and parameter outlive a
 * change of section and are reset only when the window closes.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The hub: what can be done today. Its other sections are windows of other features, which stand in its layout.</summary>
public sealed partial class ExperienceView : BaseView<ExperienceView>
{
    /// <summary>
    /// DailyTask, LimitTask and Teil are pages of the activities section; BloodRuin and
    /// HeroExpeditiont are passed on to the dungeon section.
    /// </summary>
    public enum SubViewType { None, DailyTask, LimitTask, BloodRuin, HeroExpeditiont, Teil }

    const string Pages = "panelTop/scrollview/grid/";
    const float SlideSeconds = 0.3f;
    /// <summary>How much higher the panels of a pop-up lie than those of the lists.</summary>
    const int OverLists = 3;
    /// <summary>
    /// Only x and y are used when sliding; MoveSelf puts the window's own z into both.
    /// </summary>
    static readonly Vector3 Place = new(-20, 0, 0), Below = new(-20, -1000, 0);

    public override string url => "UI/Experience/ExperienceView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;

    [Child("")]                           PageHost sections;
    [Child("bg/biaoti/label")]            UILabel title;
    [Child("left")]                       UIGrid left;
    [Child("left/ckb_rchd")]              UIToggle togRCHD;
    [Child("left/ckb_rchd/tips")]         RedDot activitiesDot;
    [Child("left/ckb_findback")]          UIToggle togQuickSweep;
    [Child("left/ckb_findback/tips")]     RedDot findBackDot;
    [Child("left/ckb_stronger")]          UIToggle togStronger;
    [Child("left/ckb_copy")]              UIToggle togCopy;
    [Child("left/ckb_copy/tips")]         RedDot copyDot;
    [Child("panelTop")]                   SceneObject panelTop;
    /// <summary>
    /// The page tabs are bound by child number, 0 daily, 1 timed, 2 treasure, while toggles lists
    /// the timed one first.
    /// </summary>
    [Child(Pages + "0")]                  UIToggle togDaily;
    [Child(Pages + "0/hhhd")]             RedDot dailyDot;
    [Child(Pages + "1")]                  UIToggle togTimed;
    [Child(Pages + "1/hhhd")]             RedDot timedDot;
    [Child(Pages + "2")]                  UIToggle togTeil;
    [Child(Pages + "2/hhhd")]             RedDot teilDot;
    [Child("activitys")]                  SceneObject activitys;
    [Child("activitys/hookInfo/times")]   UILabel hookTimes;
    [Child("activitys/hookInfo/add")]     Button btn_addHook;
    [Child("activitys/btn_offhook")]      Button btn_offhook;
    [Child("activitys/btn_offhook/hhhd")] RedDot offhookDot;
    [Child("activitys/btn_week")]         Button btn_week;

    /// <summary>
    /// Read once after opening to choose the section; clicks on tabs do not change it.
    /// </summary>
    ExperienceViewType openViewType;
    /// <summary>
    /// The page asked for or last shown. Each page writes its own value and the other sections
    /// leave it alone, so a player who returns to the activities finds the same page.
    /// </summary>
    SubViewType openSubPageId;
    /// <summary>The entry that is asked for: the id of a daily activity, or the key of a timed one.</summary>
    object? openSubPageParam;
    /// <summary>The section that stays when another one is refused.</summary>
    UIToggle? lastTog;

    /// <summary>The tabs of the timed, the daily and the treasure page.</summary>
    public UIToggle[] toggles => [togTimed, togDaily, togTeil];

    static ExperienceMode Mode => ExperienceMode.Instance;

    // ---- the ways in

    public void OpenView(ExperienceViewType type, SubViewType openViewSubType = SubViewType.None, object? subPageParam = null)
    {
        // Stored before OpenSubView, which opens the window and so leads to HandleAfterOpenView,
        // where the type is read.
        openViewType = type;
        OpenSubView(openViewSubType, subPageParam);
    }

    /// <summary>
    /// Leaves the section type as it is: RCHD after a close, since closing resets it.
    /// </summary>
    public void OpenSubView(SubViewType subPageId, object? subPageParam = null)
    {
        (openSubPageId, openSubPageParam) = (subPageId, subPageParam);
        // The page and its parameter must be in place by now, because the opening reads them.
        OpenView();
    }

    /// <summary>Slides up into view, when a window over it has gone.</summary>
    public void MoveSelf()
    {
        // Without a window object there is nothing to slide.
        if (gameObject is not { } window) return;
        // Its z is its place among the windows.
        float z = window.LocalPosition.Z;
        window.LocalPosition = Below with { Z = z };
        TweenPosition.Begin(window, SlideSeconds, Place with { Z = z });
    }

    // ---- opening

    public override void Init()
    {
        // Only switching on is acted on; the tab that goes off in exchange is ignored.
        foreach (var tog in (UIToggle[])[togRCHD, togQuickSweep, togStronger, togCopy, .. toggles])
            tog.onChange = on => { if (on) UpdateTogState(tog); };
        (btn_addHook.onClick, btn_offhook.onClick, btn_week.onClick) = (OnClickAddHook, OnClickOffHook, OnClickWeek);
        sections.Add<NewFindBackView>(place: "newFindback");
        sections.Add<ExperienceCopyView>(place: "copy");
        sections.Add<strongerView>(place: "stronger");
        sections.Add<TeilTreasure_OpenedView>();
        // These open by themselves.
        sections.Add<WeekView>(place: "week");
        sections.Add<ActivityTips>(place: "activitys/activitysTips");
        sections.Add<ActivityTipsView>(place: "activitys/ActivityTipsView");
        // Depths are raised from what they are, so running this twice would lift the pop-ups
        // twice. Inactive panels are included, since they would otherwise lie too low once shown.
        foreach (var popUp in (SceneObject[])[WeekView.Instance.gameObject!, ActivityTips.Instance.gameObject!])
            foreach (var panel in popUp.AllBelow<UIPanel>(includeInactive: true)) panel.depth += OverLists;
        gameObject!.LocalPosition = Place;
        // Clones the chest boxes that the later calls with isFirst false rely on.
        RetSetLivenessReward(isFirst: true);
    }

    public override void RegisterUpdateHandler()
    {
        // One handler serves these modes and tells them apart by sender as well as code.
        foreach (var mode in (IMode[])[Mode, OffHookMode.Instance, HangUpMode.Instance, MoneyTreeMode.Instance, TeilTreasureModel.Instance])
            Listen(mode, DataUpdated);
        // The dungeon mode also passes a parameter, so it needs a handler with another signature.
        Listen(DailyDungeonMode.Instance, OnDungeonUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Must come before UpdateTogState: ShowSection falls back to the daily page when the
        // treasure tab is hidden.
        togTeil.Owner.Active = TeilTreasureModel.Instance.IsOpened();
        togQuickSweep.Owner.Active = Mode.ShowFindBackTogTime() && OpenLevelLimitManager.CheckOpenState(Function.FindBack);
        togStronger.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.GrowStronger);
        // After the tabs are shown or hidden, so that the grid is laid out for those that remain.
        left.Reposition();
        ResetSubViewInfo(removeMark: true);
        UdpateCopyHhhd();
        UpdateHookInfo();
        // A guide goes on from the daily page.
        if (GuideScriptManager.IsInGuide && openViewType == ExperienceViewType.RCHD) openSubPageId = SubViewType.DailyTask;
        UpdateTogState(openViewType switch
        {
            ExperienceViewType.QUICKSWEEP => togQuickSweep,
            ExperienceViewType.STRONGER => togStronger,
            ExperienceViewType.COPY => togCopy,
            _ => togRCHD,
        });
        UpdateDailyTaskHHHD();
        findBackDot.Show(Mode.isshowFindBackTips);
    }

    // ---- sections and pages

    /// <summary>Switches a tab on and shows what belongs to it, also when it was on already.</summary>
    public void UpdateTogState(UIToggle tog)
    {
        // Set without notice, as onChange calls this method and would run it again. A refused
        // dungeon tab is switched on here too, and the call for lastTog then moves the choice
        // back: from the stronger section, the player gets the tip and stays there.
        tog.Set(true, notify: false);
        if (tog == togDaily) ShowDailyPage();
        else if (tog == togTimed) ShowTimedPage();
        else if (tog == togTeil) ShowTeilPage();
        else if (tog == togCopy && !OpenLevelLimitManager.CheckOpenState(FirstDungeon, isShowTips: true)) UpdateTogState(lastTog ?? togRCHD);
        else ShowSection(tog);
    }

    /// <summary>The dungeon section opens with the earlier of its two pages.</summary>
    static int FirstDungeon =>
        OpenLevelLimitManager.GetOpenLevel(Function.BloodRuin) < OpenLevelLimitManager.GetOpenLevel(Function.HeroExpedition)
        ? Function.BloodRuin : Function.HeroExpedition;

    void ShowSection(UIToggle tog)
    {
        // Reached only after the dungeon check has passed, so a refused tab is never remembered
        // here.
        lastTog = tog;
        // A long list is filled over several frames; without this the rest would still be built
        // after the player has left it.
        StopBuilding();
        sections.Close();
        // The page tabs and the activity list belong to the first section alone.
        panelTop.Active = activitys.Active = tog == togRCHD;
        title.text = Word(tog == togRCHD ? "ExperienceView_300" : tog == togQuickSweep ? "ExperienceView_900"
            : tog == togCopy ? "ExperienceView_1000" : "ExperienceView_1100");
        // Takes both markers off the entries and back to their root, hidden.
        ResetSubViewInfo(removeMark: true);
        if (tog == togQuickSweep) sections.Open<NewFindBackView>();
        else if (tog == togStronger) sections.Open<strongerView>();
        else if (tog == togCopy)
            sections.Open<ExperienceCopyView>(
                page => page.OpenSubView(openSubPageId == SubViewType.HeroExpeditiont ? openSubPageId : SubViewType.BloodRuin));
        else
        {
            // Brings the ready effects back as well, which DestroyEffect stops when the window
            // closes.
            RetSetLivenessReward(isFirst: false);
            // Anything but the timed page, or the treasure page while its tab is visible, ends on
            // the daily page; that covers None and the dungeon pages.
            UpdateTogState(openSubPageId == SubViewType.LimitTask ? togTimed
                : openSubPageId == SubViewType.Teil && togTeil.Owner.Active ? togTeil : togDaily);
        }
    }

    /// <summary>
    /// Hiding the activity list also keeps RefreshDailyPage from acting behind the treasure page.
    /// ShowList undoes both steps: it shows the list and closes the treasure view.
    /// </summary>
    void ShowTeilPage()
    {
        (openSubPageId, activitys.Active) = (SubViewType.Teil, false);
        sections.Open<TeilTreasure_OpenedView>();
    }

    // ---- red dots and the time of hunting offline

    public void UpdateDailyTaskHHHD()
    {
        bool daily = Mode.DailyTaskHHHD || Mode.costItemTips(), teil = TeilTreasureModel.Instance.ShowTips, offline =
            OffHookMode.Instance.ShowTips;
        // Sums up the pages and offline hunting. For timed activities it asks limitActHasOpening,
        // while the page's own dot asks LimitActCanHHHD, so one can be lit without the other.
        activitiesDot.Show(daily || Mode.limitActHasOpening || teil || offline);
        dailyDot.Show(daily);
        timedDot.Show(Mode.LimitActCanHHHD);
        teilDot.Show(teil);
        offhookDot.Show(offline);
    }

    public void UdpateCopyHhhd() => copyDot.Show(ExperienceCopyView.BloodRuinWaits);

    public void UpdateHookInfo()
    {
        // The first bracket colours the time and [-] ends the colour.
        hookTimes.text = $"[FCFF25]{TimeUtil.GetTimeHhmmss((int)OffHookMode.Instance.info.remainTime)}[-]";
    }

    // ---- news

    public override void DataUpdated(object sender, int code)
    {
        // Matches the sender's type together with the code; a pair that is not listed does
        // nothing.
        switch (sender, code)
        {
            // These three can change points, dots and entries alike, so all of them are redrawn.
            // RefreshDailyPage does nothing unless the daily page is showing, and keeps the scroll
            // place and the chosen entry.
            case (ExperienceMode, ExperienceMode.UPDATE_LIVENESS):
            case (HangUpMode, HangUpMode.UPDATE_INFO):
            case (MoneyTreeMode, MoneyTreeMode.UPDATE_BUY):
                UpdateDailyTaskHHHD();
                RetSetLivenessReward(isFirst: false);
                RefreshDailyPage();
                break;
            // A claimed chest changes only the chests; the list is left alone.
            case (ExperienceMode, ExperienceMode.UPDATE_REWARD):
                RetSetLivenessReward(isFirst: false);
                break;
            case (ExperienceMode, ExperienceMode.UPDATE_HHHD):
            case (TeilTreasureModel, TeilTreasureModel.UPDATE_HHHD):
                UpdateDailyTaskHHHD();
                break;
            case (ExperienceMode, ExperienceMode.UPDATE_FINDBACK):
                findBackDot.Show(Mode.isshowFindBackTips);
                RefreshDailyPage();
                break;
            case (OffHookMode, OffHookMode.UPDATE_INFO):
                UpdateDailyTaskHHHD();
                UpdateHookInfo();
                RefreshDailyPage();
                break;
            case (TeilTreasureModel, TeilTreasureModel.UPDATE_INFO):
                // The tab is set first, as the test below reads it to see whether the page must be
                // left.
                togTeil.Owner.Active = TeilTreasureModel.Instance.IsOpened();
                // The vault has been shut while the player was looking at it.
                if (!togTeil.Owner.Active && openSubPageId == SubViewType.Teil) UpdateTogState(togDaily);
                break;
        }
    }

    void OnDungeonUpdated(object sender, int code, object? param)
    {
        // Only the two codes for what remains of experience and gold runs matter to the daily
        // entries.
        if (code is DailyDungeonMode.UPDATE_REMAIN_EXP or DailyDungeonMode.UPDATE_REMAIN_GOLD) RefreshDailyPage();
    }

    // ---- clicks

    void OnClickWeek(SceneObject go) => WeekView.Instance.OpenView();

    void OnClickOffHook(SceneObject go)
    {
        // The check itself tells the player why when the function is still closed.
        if (OpenLevelLimitManager.CheckOpenState(Function.OfflineTraining, isShowTips: true)) OffHookView.Instance.OpenView();
    }

    internal void OnClickAddHook(SceneObject go)
    {
        // Clears the mark and the requested entry before leaving, so the list no longer points at
        // it.
        OnItemJobBtnClickCB();
        UIGuideConst.openByUIGuideID(Function.OfflineTraining);
    }

    public override void OnClickClose(object? go)
    {
        // HandleBeforeCloseView does not touch this flag, so only a close by click clears it here.
        Mode.isOpenLogview = false;
        CloseView();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        // Stops the chest effects while the boxes still exist and are in use.
        DestroyEffect();
        (openViewType, openSubPageId, openSubPageParam, lastTog) = (ExperienceViewType.RCHD, SubViewType.None, 0, null);
        // Brings the markers home, so that they do not stay on an entry until the next opening.
        ResetSubViewInfo(removeMark: true);
        base.HandleBeforeCloseView();
    }
}
