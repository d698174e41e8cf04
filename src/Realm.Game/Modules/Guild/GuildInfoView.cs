/*
 * Shows the guild record held by GuildMode and turns button presses into requests to it or into
 * other views. Init wires the buttons once and hands the settings view its object; OnRegiest
 * subscribes the handlers; Show asks for fresh data and draws at once what is already held. After
 * that the codes raised by GuildMode drive the redraws, through UpdateMyGuildInfo for the whole
 * page or through smaller steps such as ShowDeputy. Update adds a slow poll for what depends on
 * time and not on a code.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The page that tells of the guild itself: what it is and has, its notice and its log, and the ways to change them.</summary>
public sealed partial class GuildInfoView : SimpleView
{
    /// <summary>
    /// Compared with the difference of two readings of the game clock, so the polled part of Update
    /// runs at most once in that span.
    /// </summary>
    const double Tick = 1;
    /// <summary>
    /// The key of a price row, not a price: AskForFund looks the row up and quotes its first two
    /// diam values.
    /// </summary>
    const uint FundPrice = 4740;

    [Child("left/guild_info/grid/0/left/labelLeft")]    UILabel labGuildName;
    [Child("left/guild_info/grid/0/left/btnLeft")]      Button m_btnChangeName;
    [Child("left/guild_info/grid/0/right/labelRight")]  UILabel labLevel;
    [Child("left/guild_info/grid/1/left/labelLeft")]    UILabel labCreator;
    [Child("left/guild_info/grid/1/right/labelRight")]  UILabel labWarLvl;
    [Child("left/guild_info/grid/2/left/labelLeft")]    UILabel labVicePresident;
    [Child("left/guild_info/grid/2/right/labelRight")]  UILabel labElite;
    [Child("left/guild_info/grid/2/right/lab")]         UILabel labEliteCaption;
    [Child("left/guild_info/grid/3/left/labelLeft")]    UILabel labGuildId;
    [Child("left/guild_info/grid/3/right/labelRight")]  UILabel labActive;
    [Child("left/guild_info/grid/3/right/btnRight")]    Button m_btnActiveWen;
    [Child("left/guild_info/grid/4/left/labelLeft")]    UILabel labMemberNum;
    [Child("left/guild_info/grid/4/right/labelRight")]  UILabel labFight;
    [Child("left/guild_info/grid/5/left/labelLeft")]    UILabel labFund;
    [Child("left/guild_info/grid/5/left/btnRight")]     Button m_btnLevelWen;
    [Child("left/guild_info/grid/5/right/labelRight")]  UILabel labFee;
    [Child("left/guild_info/grid/5/right/btnRight")]    Button m_btnFeeWen;
    [Child("flag")]                                     UISprite sp_flag;
    [Child("left/btns")]                                UIGrid btns;
    [Child("left/btns/btn_setting")]                    Button btn_setting;
    [Child("left/btns/btn_setting/hhhd")]               SceneObject hhhd_setting;
    [Child("left/btns/btn_go")]                         Button m_btnGo;
    [Child("left/btns/btn_log")]                        Button btn_log;
    [Child("left/btns/btn_upgrade")]                    Button m_btnUpgrade;
    [Child("left/btns/btn_upgrade/hhhd")]               SceneObject hhhd_upGrade;
    [Child("btn_applay")]                               Button m_btnApplay;
    [Child("btn_applay/hhhd")]                          SceneObject hhhd_applay;

    /// <summary>When it was last looked whether the upgrade may be blessed.</summary>
    double lastCheck;

    static GuildMode Mode => GuildMode.Instance;

    public override void Init()
    {
        labEliteCaption.text = Word("GuildInfoView_900");
        m_btnChangeName.onClick = _ => OpenRename();
        // The pressed button is passed along so that Explain can place the tip at its position.
        m_btnActiveWen.onClick = go => Explain(Word("GuildInfoView_ActiveHelp"), go);
        m_btnLevelWen.onClick = go => Explain(Word("GuildInfoView_FundHelp"), go);
        m_btnFeeWen.onClick = AskForFund;
        btn_setting.onClick = OnApplySettingBtnClick;
        m_btnGo.onClick = BackGuildOnClick;
        btn_log.onClick = _ => OpenLog();
        m_btnUpgrade.onClick = UpgradeOnClick;
        m_btnApplay.onClick = ApplayOnClick;
        InitNotice();
        InitRename();
        InitLog();
        // The settings view works on a child of this page. It has to get that object before the
        // close below, which starts it hidden, and before OnApplySettingBtnClick can open it.
        GuildApplySettingView.Instance.gameObject = FindChild("GuildApplySettingView");
        GuildApplySettingView.Instance.CloseView();
    }

    /// <summary>
    /// The four handlers hear the same source, and each picks out its codes by comparing them. A
    /// code that none of them compares changes nothing on this page.
    /// </summary>
    public override void OnRegiest()
    {
        Listen(Mode, UpdateMyGuildInfoHandle);
        Listen(Mode, UpdateUpgradeHandle);
        Listen(Mode, DataUpdated);
        Listen(Mode, UpdateMyGuildLogListHandle);
    }

    /// <summary>
    /// The requests go out first, then the page is drawn from the record at hand so that it need
    /// not wait. When UPDATE_GUILD_INFO is raised, UpdateMyGuildInfoHandle draws it again.
    /// </summary>
    public override void Show()
    {
        base.Show();
        Mode.GetGuildBaseInfo(MeVo.instance.guildId);
        Mode.GetLogList();
        UpdateMyGuildInfo();
    }

    /// <summary>
    /// The settings view and the panels are closed along with the page, so none of them is still
    /// open when it is shown again.
    /// </summary>
    public override void Hide()
    {
        GuildApplySettingView.Instance.CloseView();
        ClosePanels();
        base.Hide();
    }

    void ClosePanels() => m_changeNameObj.Active = go_menxun.Active = m_log.Active = false;

    public override void Update()
    {
        // A view that is missing or not active in the tree returns before lastCheck is touched, so
        // after a longer absence the first visible frame checks at once. With lastCheck at 100, a
        // frame at 100.4 returns and one at 101 goes on.
        if (view is not { ActiveInTree: true } || Platform.Clocks.Game - lastCheck < Tick) return;
        lastCheck = Platform.Clocks.Game;
        hhhd_upGrade.Active = Mode.CanBless;
        // Polled because applyTime is reached by the passing of time, without a code that would
        // call for a redraw.
        ShowLeadership();
    }

    // ---- what the guild is

    void UpdateMyGuildInfoHandle(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_INFO) UpdateMyGuildInfo();
    }

    /// <summary>The record's level has risen already; the new one also knows what was paid.</summary>
    void UpdateUpgradeHandle(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_LEVEL_UP) Mode.GetGuildBaseInfo(MeVo.instance.guildId);
    }

    void DataUpdated(object sender, int code)
    {
        // The codes differ in how much they redraw: hiring touches the fund label alone, a new
        // state or guild id the whole page, and changes among the members just the deputy's name.
        if (code == GuildMode.UPDATE_HIRING && Mode.MyGuildInfo is { } guild) labFund.text = $"{guild.other.fund:N0}";
        else if (code is GuildMode.UPDATE_STATE or GuildMode.UPDATE_GUILD_ID_CHANGED) UpdateMyGuildInfo();
        else if (code is GuildMode.UPDATE_GUILD_MEMBERS or GuildMode.UPDATE_MEMBER_MANAGER) ShowDeputy();
    }

    public void UpdateMyGuildInfo()
    {
        // Without a guild record nothing is touched, so labels and buttons keep what they last
        // showed.
        if (Mode.MyGuildInfo is not { } guild) return;
        var (info, other) = (guild.info, guild.other);
        btn_setting.Owner.Active = Mode.CheckPermissionNoneElder();
        // Nobody leads the guild that takes everybody, so nothing of it can be changed.
        m_btnChangeName.Owner.Active = btn_change.Owner.Active = m_btnFeeWen.Owner.Active = m_btnUpgrade.Owner.Active = info.id != Mode.systemGuildId;
        // Two of the buttons switched above, settings and upgrade, are children of this grid, so
        // it is laid out after their visibility is settled.
        btns.Reposition();
        ShowLeadership();
        SetSettingHHHD();
        GuildMode.SetFlag(sp_flag, info.icon);
        labGuildName.SetLiteral(GuildMode.GetGuildNameIcon(info.name).name);
        if (info.ownerName.Length > 0) labCreator.SetLiteral(info.ownerName);
        else labCreator.text = Word("GuildInfoView.Nobody");
        labWarLvl.text = FamilyWarModel.GetDjstr((int)info.fpGrade);
        labLevel.text = $"{info.lvl}";
        labGuildId.text = $"#{info.id}";
        // A level without a row gives null, which prints as nothing: 12 members then read "12/"
        // and the fee stays blank. The system guild takes its member limit from GuildMode instead
        // of the row.
        var level = GuildMode.LevelRow(info.lvl);
        labMemberNum.text = $"{info.memberNum}/{(info.id == Mode.systemGuildId ? Mode.systemGuildMaxMember : level?.max_member)}";
        labElite.text = $"{other.onlineNum}";
        labActive.text = $"{other.activeValue:N0}";
        labFund.text = $"{other.fund:N0}";
        labFight.text = VoUtils.GetStringValue(other.fightPoint).Grouped();
        labFee.text = $"{level?.consume_fund:N0}";
        ShowDeputy();
        UpdateNotice();
    }

    void ShowDeputy()
    {
        // Find stops at the first vice chairman in the list; an empty list, or one without that
        // position, leads to the fallback text.
        if (Mode.MyGuildMemberList.Find(static member => member.position == (byte)GuildPosition.GUILD_POSITION_VICE_CHAIRMAN) is { } deputy)
            labVicePresident.SetLiteral(deputy.name);
        else labVicePresident.text = Word("GuildSalaryView_1900");
    }

    // ---- the ways on

    /// <summary>Whoever leads the guild needs no button to take the lead.</summary>
    void ShowLeadership()
    {
        // Hidden from the president and from members of the system guild, whose lead cannot be
        // taken.
        m_btnApplay.Owner.Active = !Mode.CheckPresident() && MeVo.instance.guildId != Mode.systemGuildId;
        // The text changes when canApply is set or the time has come, while the mark below follows
        // canApply alone.
        m_btnApplay.text = Word(Mode.canApplay || ServerTime.Instance.Timestamp >= Mode.applyTime ? "GuildInfoView_1500" : "GuildInfoView_1400");
        hhhd_applay.Active = Mode.canApplay;
    }

    public void ApplayOnClick(SceneObject go)
    {
        // The time is read once so that the test and the remaining time agree. With applyTime at
        // 1000 and now at 940, the view stays shut and 60 is passed on to be worded as the wait.
        int now = ServerTime.Instance.Timestamp;
        if (Mode.canApplay || Mode.applyTime < now) GuildApplyOwnerView.Instance.OpenView();
        else MessageManager.Show(Word("GuildInfoView_1100") + TimeUtil.GetRemainTime((int)(Mode.applyTime - now)));
    }

    public void SetSettingHHHD() => hhhd_setting.Active = Mode.ApplySettingHHHD();

    public void OnApplySettingBtnClick(SceneObject go)
    {
        // The click is recorded before the mark is worked out again, so that SetSettingHHHD sees
        // the new state.
        Mode.SetClickApplySettingTrue();
        SetSettingHHHD();
        GuildApplySettingView.Instance.OpenView();
    }

    public void BackGuildOnClick(SceneObject go) => MapMode.Instance.changeScene(GuildMode.guildMapId, isBornPlace: false);
    public void UpgradeOnClick(SceneObject go) => GuildUpgradeView.Instance.OpenView();

    static void Explain(string text, SceneObject go) =>
        TextTipsView.Instance.openView(text, PopupRule.B_ManualRule, go.Position.X, go.Position.Y);

    void AskForFund(SceneObject go)
    {
        // The pattern needs an existing row with at least two diam values; otherwise the press has
        // no effect. The numbers serve the question alone: the purchase waits in AddFeeOnClick,
        // which is handed to the dialog and passes no amount on.
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(FundPrice) is { diam: [var diamonds, var fund, ..] })
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("GuildInfoView_100", diamonds, fund), ConfirmCommands.OK_CANCEL, AddFeeOnClick);
    }

    public void AddFeeOnClick() => Mode.BuyFund();
}
