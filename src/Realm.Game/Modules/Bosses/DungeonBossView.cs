/*
 * Shows the boss window, with one page behind each tab, a red dot per tab and a log laid over the
 * pages. A caller's guide id and parameter are stored first; once the window is open,
 * HandleAfterOpenView asks for fresh data, shows or hides the tabs, picks the page and draws the
 * dots. After that, changes in the modes reach the dots through OnDataModeUpdate, and a change of
 * page sets the title through onFunChange. The two logs share one grid and its rows, so each kind
 * of entry must set what the other may have left there.
 */
namespace Realm.Game.Modules.Bosses;

/// <summary>The window of bosses: a page for each kind, and the log of what was won from them.</summary>
public sealed class DungeonBossView : BaseView<DungeonBossView>
{
    /// <summary>
    /// HasBlood asks for an hour greater than this, so the tab is missing at 3:59 and can appear
    /// from 4:00 until midnight.
    /// </summary>
    const int BloodHour = 3;

    public override string url => "UI/Boss/DungeonBossView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override int panelID => Function.Bosses;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("")]                                 PageHost host;
    [Child("function")]                         UIGrid function;
    [Child("function/vipBoss")]                 UIToggle tag_vipBoss;
    [Child("function/wildBoss")]                UIToggle tag_WildBoss;
    [Child("function/BloodBoss")]               UIToggle tag_BloodBoss;
    [Child("function/GalaxyBoss")]              UIToggle tag_StarBoss;
    [Child("function/ZazeDoor")]                UIToggle tag_zazeDoor;
    [Child("function/DarkBoss")]                UIToggle tag_darkBoss;
    [Child("title_bg/title")]                   UILabel lab_title;
    [Child("log")]                              SceneObject log;
    [Child("log/mask")]                         UISprite log_mask;
    [Child("log/btn_close")]                    Button btn_closeLog;
    [Child("log/scrollview/scrollView")]        UIScrollView scr_log;
    [Child("log/scrollview/scrollView/grid")]   UIGrid gri_log;
    [Child("btn_log")]                          Button btn_log;
    [Child("diban/go_diban")]                   SceneObject go_diban;

    /// <summary>
    /// DropEntry picks from this by the log's type, so the position is what counts: type 1 gives
    /// DungeonBossView_1100 and type 8 the guest's text. New names belong at the end. Type 9 would
    /// find null, which prints as nothing.
    /// </summary>
    readonly string[] copyName =
        ["0", Word("DungeonBossView_1100"), "2", "3", Word("DungeonBossView_1200"), Word("DungeonBossView_1300"), Word("DungeonBossView_1400"), Word("DungeonBossView_1500"), Word("DungeonBossView.Guest")];
    int defaultGuideID;
    object? otherParam;

    // ---- opening

    public void OpenView(int guidID, object? otherData)
    {
        (otherParam, defaultGuideID) = (otherData, guidID);
        // Both fields are set before this because HandleAfterOpenView reads them. Id 0 skips the
        // level check and ends at the default page, VIPBossView.
        if (guidID == 0 || OpenLevelLimitManager.CheckOpenState(guidID, isShowTips: true)) OpenView();
    }

    public override void Init()
    {
        // The order of these calls matters: onFunChange tells the pages apart by index, from 0 for
        // VIPBossView through 3 for BloodBossView to 5 for ZazeDoorBossView. A page put in between
        // shifts the titles and the SetClicked call.
        host.Add<VIPBossView>(tag_vipBoss, place: "VipBoss");
        host.Add<WorldLeaderView>(tag_WildBoss, place: "wild", open: page => page.OpenView(BossAsked));
        host.Add<StarBossView>(tag_StarBoss);
        host.Add<BloodBossView>(tag_BloodBoss);
        host.Add<DarkBossView>(tag_darkBoss, function: 0, open: OpenDarkBosses);
        host.Add<ZazeDoorBossView>(tag_zazeDoor, function: 0, place: "ZazeDoorView");
        host.onChange = onFunChange;
        btn_closeLog.onClick = _ => log.Active = false;
        btn_log.onClick = _ => OpenLog(BossRemindMode.Instance.logList);
        // Filling the log with another list changes its length, so scrolling starts afresh after
        // each new layout.
        gri_log.onReposition = scr_log.ResetPosition;
        log.ClosesOnEscape(() => log.Active = false);
    }

    public override void RegisterUpdateHandler()
    {
        // Listening is only half of it: a mode added here also needs a case in OnDataModeUpdate,
        // or its news changes nothing.
        foreach (var mode in (IMode[])[WorldLeaderMode.Instance, BloodBossModel.Instance, ActivityMode.Instance, StarBossModel.Instance, ZazeDoorBossMode.Instance,
            VIPBossMode.Instance, DarkBossModel.Instance]) Listen(mode, OnDataModeUpdate);
    }

    public override void HandleAfterOpenView()
    {
        // The log belongs to the window and may still be active from the last time, so each
        // opening begins without it.
        log.Active = false;
        BossRemindControl.Instance.Request_136_6();
        DarkBossControl.Instance.RequestDarkBossInfo();
        UpdateFunTab();
        if (MoneyView.Instance.IsOpened) MoneyView.Instance.CloseView();
        // An id with no case here, 0 included, leads to VIPBossView, whose tab UpdateFunTab never
        // hides.
        switch (defaultGuideID)
        {
            case Function.WorldLeader: host.Open<WorldLeaderView>(); break;
            case Function.BloodBoss: host.Open<BloodBossView>(); break;
            case Function.DarkBoss: host.Open<DarkBossView>(); break;
            case Function.GateBoss: host.Open<ZazeDoorBossView>(); break;
            case Function.StarBoss: host.Open<StarBossView>(); break;
            default: host.Open<VIPBossView>(); break;
        }
        // The dots are drawn once from what the modes hold now, since events tell only of later
        // changes.
        SetWildBosshhhd();
        SetVIPBosshhhd();
        SetBloodBosshhhd();
        SetStarBosshhhd();
        SetZazeDoorBosshhhd();
        SetDarkBosshhhd();
    }

    public override void HandleBeforeCloseView()
    {
        host.Close();
        // Forgets the boss asked for, so that a later opening without a parameter does not lead to
        // it again.
        otherParam = null;
        base.HandleBeforeCloseView();
        VIPBossView.Instance.ClearTexture();
        if (ExperienceView.Instance.IsOpened) ExperienceView.Instance.MoveSelf();
    }

    // ---- pages

    /// <summary>The boss that the caller has named; 0 for none.</summary>
    ulong BossAsked => ulong.TryParse(otherParam?.ToString(), out ulong boss) ? boss : 0;

    /// <summary>
    /// The parameter is used up here, so coming back to this page later asks for boss 0. The wild
    /// page reads BossAsked without clearing it.
    /// </summary>
    void OpenDarkBosses(DarkBossView page)
    {
        page.OpenView(1, 0);
        page.OpenView(1, BossAsked);
        otherParam = null;
    }

    void onFunChange()
    {
        // The index follows the order of the Add calls in Init. ZazeDoorBossView, at 5, takes the
        // last case, as would any page added after it.
        var (title, hasGround) = host.Index switch
        {
            0 => ("DungeonBossView_100", false),
            1 => ("DungeonBossView_200", true),
            2 => ("DungeonBossView_1000", true),
            3 => ("BloodBossViewTitle_100", true),
            4 => ("DungeonBossView_700", true),
            _ => ("DungeonBossView_800", false),
        };
        lab_title.text = Word(title);
        go_diban.Active = hasGround;
        // Choosing the blood page is reported to its model, whose ShowTips feeds that tab's dot.
        if (host.Index == 3) BloodBossModel.Instance.SetClicked();
    }

    /// <summary>
    /// Decides which tabs can be seen, then lays out the grid last, when each tab has its final
    /// state. The gate boss must pass both the level check and the configuration; the blood boss
    /// also needs HasBlood.
    /// </summary>
    public void UpdateFunTab()
    {
        tag_vipBoss.Owner.Active = true;
        tag_WildBoss.Owner.Active = IsOpen(Function.WorldLeader);
        tag_BloodBoss.Owner.Active = IsOpen(Function.BloodBoss) && HasBlood;
        tag_darkBoss.Owner.Active = IsOpen(Function.DarkBoss);
        tag_zazeDoor.Owner.Active = IsOpen(Function.GateBoss) && GameConfig.isFuncOpen(Function.GateBoss);
        tag_StarBoss.Owner.Active = IsOpen(Function.StarBoss);
        function.Reposition();
    }

    static bool IsOpen(int id) => OpenLevelLimitManager.CheckOpenState(id);

    /// <summary>
    /// A missing row or day counts as day 0, leaving only the hour to decide. With day 5 in the
    /// table, the tab stays away on server day 4 and shows on day 5 from 4:00. The value is worked
    /// out at each call, so an open window needs UpdateFunTab to notice the hour.
    /// </summary>
    static bool HasBlood => LoginMode.Instance.serverOpenedDay >= (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.BloodBoss)?.day ?? 0)
        && TimeUtil.GetServerDateTime().Hour > BloodHour;

    /// <summary>Kept for scripts: a tab that is not to be chosen goes.</summary>
    public void SetToggleFalse(UIToggle tog)
    {
        tog.Set(false);
        tog.Owner.Active = false;
    }

    // ---- red dots

    public void OnDataModeUpdate(object sender, int code)
    {
        // Sender and code are matched together because the same number occurs for different modes:
        // 0 from BloodBossModel and 0 from StarBossModel refresh different dots. Pairs not listed
        // are ignored.
        switch (sender, code)
        {
            case (WorldLeaderMode, WorldLeaderMode.UPDATE_INFO or WorldLeaderMode.UPDATE_TIMES): SetWildBosshhhd(); break;
            case (BloodBossModel, 0): SetBloodBosshhhd(); break;
            case (ActivityMode, ActivityMode.UPDATE_TICKESTS_BUYSUCC): SetStarBosshhhd(); break;
            case (StarBossModel, 0): SetStarBosshhhd(); break;
            case (ZazeDoorBossMode, 1): SetZazeDoorBosshhhd(); break;
            case (VIPBossMode, VIPBossMode.BOSSINFO_UPDATE): SetVIPBosshhhd(); break;
            case (DarkBossModel, 1 or 6): SetDarkBosshhhd(); break;
        }
    }

    public void SetWildBosshhhd() => Dot(tag_WildBoss, WorldLeaderMode.Instance.HasRemainTimes);
    public void SetVIPBosshhhd() => Dot(tag_vipBoss, VIPBossMode.Instance.ShowTips);
    /// <summary>
    /// Unlike the wild, VIP, gate and dark dots, this one and the star boss's also require the
    /// function to be open.
    /// </summary>
    public void SetBloodBosshhhd() => Dot(tag_BloodBoss, BloodBossModel.Instance.ShowTips && IsOpen(Function.BloodBoss));
    public void SetStarBosshhhd() => Dot(tag_StarBoss, StarBossModel.Instance.ShowTips && IsOpen(Function.StarBoss));
    public void SetZazeDoorBosshhhd() => Dot(tag_zazeDoor, ZazeDoorBossMode.Instance.ShowTips);
    public void SetDarkBosshhhd() => Dot(tag_darkBoss, DarkBossModel.Instance.ShowTips);

    /// <summary>
    /// A tab without a child called tips is passed over.
    /// </summary>
    static void Dot(UIToggle tab, bool on) => tab.Owner.Find("tips")?.SetActive_EX(on);

    // ---- the log

    public void OpenLog(List<PBossLog> logList)
    {
        // The log is shown before it is filled, so its rows are laid out in an active grid.
        ShowLog();
        gri_log.Fill<DropEntry, PBossLog>(logList);
    }

    public void OpenKillLog(List<PKilledLog> logList)
    {
        ShowLog();
        gri_log.Fill<KillEntry, PKilledLog>(logList);
    }

    void ShowLog()
    {
        log.Active = true;
        PutLogOnTop();
        AdapterLogMask();
    }

    /// <summary>A page that came late may lie over it by now.</summary>
    void PutLogOnTop()
    {
        // Lifts the log's panels above the highest other one while keeping their own order: with
        // others up to 12, log panels at 3 and 5 become 13 and 14. Its own panels are left out of
        // the maximum, so repeated calls do not push them ever higher. At least one panel must
        // exist outside the log, since Max throws on an empty sequence.
        var own = log.AllBelow<UIPanel>(includeInactive: true);
        int top = gameObject!.AllBelow<UIPanel>(includeInactive: true).Except(own).Max(static panel => panel.depth);
        foreach (var panel in own.OrderBy(static panel => panel.depth)) panel.depth = ++top;
    }

    public void AdapterLogMask()
    {
        // The mask is made 2 larger than the view each way: 1136 by 640 gives 1138 by 642. Without
        // a panel, or with a width of 0, it keeps its size.
        if (gameObject?.Get<UIPanel>()?.GetViewSize() is { X: > 0 } size) (log_mask.width, log_mask.height) = ((int)size.X + 2, (int)size.Y + 2);
    }

    /// <summary>Who has won what from whom, and when.</summary>
    sealed class DropEntry : UIEntry<PBossLog>
    {
        [Child("desc")]  UILabel desc;
        [Child("diban")] UISprite diban;
        [Child("time")]  UILabel time;

        /// <summary>
        /// The texts carry url tags, so the label needs a button that passes clicks to the chat's
        /// link handler.
        /// </summary>
        protected override void Init() => desc.Owner.GetOrAdd<Button>().onClick = static go => ChatView.Instance.ContentOnClick(go);

        protected override void Show()
        {
            // The log of kills uses the same rows.
            diban.spriteName = "";
            // The label reads markup, so the player's name goes through UILabel.Literal, while the
            // tags built below are meant to work.
            string boss = BaseDataMgr.instance.getSysMonsterVo(data.bossId)?.name ?? "", who = UILabel.Literal(data.roleName), goods = GoodsConst.GetItemName(data.goodsId, true);
            // Base goods are tested first and link with SHOWITEM, equipment links with
            // showSimpleEquipt, and other goods show a plain name without a link.
            desc.text = GoodsConst.IsBaseGoods(data.goodsId)
                ? $"{Word("DungeonBossView_1600")}{who}{Word("DungeonBossView_1700")}{boss}{Word("DungeonBossView_1800")}[u][url=SHOWITEM#{data.goodsId}]{goods}[/url][/u]"
                : GoodsConst.IsEquip(data.goodsId)
                    ? $"{Word("DungeonBossView_1900")}{who}{Word("DungeonBossView_2000")}{boss}{Word("DungeonBossView_2100")}[u][url=showSimpleEquipt#{data.goodsId}]{goods}[/url][/u]"
                    : $"{Word("DungeonBossView_1600")}{who}{Word("DungeonBossView_1700")}{boss}{Word("DungeonBossView_1800")}{goods}";
            // Trim removes the two leading blanks when the type has no name.
            time.text = $"{Instance.copyName.ElementAtOrDefault(data.type)}  {TimeUtil.GetSaidTime(data.mTime)}".Trim();
        }
    }

    sealed class KillEntry : UIEntry<PKilledLog>
    {
        [Child("desc")]  UILabel desc;
        [Child("diban")] UISprite diban;
        [Child("time")]  UILabel time;

        protected override void Show()
        {
            // The row may have served a drop before, whose click handler and time would otherwise
            // remain on it.
            desc.Owner.Get<Button>()?.onClick = null;
            time.text = "";
            diban.SetCommon("ph_diban_1");
            diban.type = SpriteType.Sliced;
            // The map is named only if some SysBossFight row uses it; otherwise the place stays
            // empty and the sentence goes on without it.
            string place = BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.map == data.mapId) is { } boss ? BaseDataMgr.instance.GetMapVo(boss.map)?.name ?? "" : "";
            desc.text = $"[96612d]{TimeUtil.GetSaidTime(data.mTime)}[96612d]{Word("DungeonBossView_2200")}{place}[9d7354]{Word("DungeonBossView_2300")}"
                + UILabel.Literal(data.roleName) + Word("DungeonBossView_2400");
        }
    }
}

/// <summary>Nothing opens it.</summary>
public sealed class BossRewardView : BaseView<BossRewardView>;
