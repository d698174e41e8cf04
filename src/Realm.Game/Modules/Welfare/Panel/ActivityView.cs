/*
 * Builds the rewards window out of pairs of a tab and a page, and decides which tabs are visible
 * and which one opens first. Init fills the page host and the tabs list in step, so one index
 * finds a page in the host and its follow-up action in tabs. After opening, the window is drawn
 * from what the modes already hold, a tab is chosen, and only then are the modes called for newer
 * data. A toggle that turns on reaches CheckBoxStateChange, which opens the page and runs its
 * action. Gift pages are also kept in viewDic, by id.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>
/// The window of the rewards: a column of tabs, a page for each, and along the lower edge the gifts for the time that is played. Which
/// tabs there are is the server's to say.
/// </summary>
public sealed partial class ActivityView : BaseView<ActivityView>
{
    public enum ActivityType { LOGIN, LEVEL, ONLINE, TEST_PAYBACK, GongGao, ZhanLi, LoginLimitTime, FbInvite, Award, Gift, GrowthFund, EightDay }

    const string GIFT_RETURN_TAG = "giftReturn_";
    /// <summary>
    /// InvitationCodes is the number ShowFixedTabs checks with GameConfig. CheckAllGet compares the
    /// count of taken gifts with AllOnlineGifts: 5 give false, 6 give true, and a missing list
    /// gives false.
    /// </summary>
    const int InvitationCodes = 20002, AllOnlineGifts = 6;

    public override string url => "UI/Activity/ActivityView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;

    [Child("")]                            PageHost pages;
    [Child("left")]                        UIScrollView tabScrollView;
    [Child("left/grid")]                   UIGrid tabGrid;
    [Child("left/grid/tab000")]            UIToggle tab_gonggao;
    [Child("left/grid/900tab_mrjl")]       UIToggle tab_mrjl;
    [Child("left/grid/900tab_mrjl/hhhd")]  RedDot hhhd_mrjl;
    [Child("left/grid/seven_day")]         UIToggle tab_seven_day;
    [Child("left/grid/seven_day/hhhd")]    RedDot hhhd_sevenDay;
    [Child("left/grid/901tab_hg")]         UIToggle tab_hg;
    [Child("left/grid/901tab_hg/hhhd")]    RedDot hhhd_hg;
    [Child("left/grid/902tab_dj")]         UIToggle tab_dj;
    [Child("left/grid/902tab_dj/hhhd")]    RedDot hhhd_dj;
    [Child("left/grid/902tab_zl")]         UIToggle tab_zl;
    [Child("left/grid/902tab_zl/hhhd")]    RedDot hhhd_zl;
    [Child("left/grid/act_xhdl")]          UIToggle tab_xsdl;
    [Child("left/grid/tog_growthFund")]    UIToggle tab_growthFund;
    [Child("left/grid/tog_growthFund/tips")] RedDot tip_growthFund;
    [Child("left/grid/903tab_wx")]         UIToggle tab_wx;
    [Child("left/grid/903tab_wx/name")]    UILabel wxName;
    [Child("left/grid/903tab_wx/hhhd")]    RedDot hhhd_wx;
    [Child("left/grid/904tab_zy")]         UIToggle tab_hp;
    [Child("left/grid/905tab_payback")]    UIToggle tab_payback;
    [Child("left/grid/905tab_payback/hhhd")] RedDot hhhd_payback;
    [Child("left/grid/906tab_bind")]       UIToggle tab_bind;
    [Child("left/grid/906tab_bind/hhhd")]  RedDot hhhd_bind;
    [Child("left/grid/908tab_fbinvite")]   UIToggle tab_fbinvite;
    [Child("left/grid/909tab_gzwx")]       UIToggle tab_gzwx;
    [Child("left/grid/999_yq")]            UIToggle tab_yq;
    [Child("left/grid/999_yq/hhhd")]       RedDot hhhd_yq;
    [Child("right_xsdl")]                  SceneObject right_xsdl;
    [Child("desc")]                        SceneObject descObj;
    [Child("desc/label")]                  UILabel descLabel;
    [Child("desc/labeldown")]              UILabel descLabelDown;
    [Child("invitehead")]                  SceneObject fbInviteObj;
    [Child("invitehead/btn_fb_share")]     Button btn_fb_share;
    [Child("invitehead/btn_fb_invite")]    Button btn_fb_invite;
    [Child("invitehead/btn_line_share")]   Button btn_line_share;
    [Child("online/next")]                 Countdown nextOnline;
    [Child("online/done")]                 SceneObject allOnline;

    /// <summary>The tab that was asked for.</summary>
    public ActivityType defType = ActivityType.Award;
    /// <summary>
    /// Null until a tab first turns on; CheckBoxStateChange then sets it.
    /// </summary>
    public UIToggle? curTab;
    /// <summary>The pages that list gifts, by the gifts' id or that of their event.</summary>
    public readonly Dictionary<int, ActivityRewardView> viewDic = [];
    readonly ActivityInvitationCodeView invitationCode = new();
    readonly ActivityAttentionWXView attentionWX = new();
    readonly NoticePage notices = new();
    /// <summary>In the order in which the host has their pages, with what stands beside the page.</summary>
    readonly List<(UIToggle Tab, Action Shown)> tabs = [];

    static ActivityMode Mode => ActivityMode.Instance;
    /// <summary>
    /// In this mode ShowFixedTabs hides the tabs for friend invites, account binding and invitation
    /// codes.
    /// </summary>
    static bool IsReduced => GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK;

    public void OpenView(ActivityType type)
    {
        // Has to be set before the window opens, because HandleAfterOpenView passes it to
        // ChooseTab.
        defType = type;
        OpenView();
    }

    /// <summary>Every gift for the time that is played was taken.</summary>
    public bool CheckAllGet() => Mode.OnlineGiftList?.Count >= AllOnlineGifts;

    // ---- opening

    public override void Init()
    {
        AddPages();
        btn_fb_share.onClick = fbshareOnClick;
        btn_fb_invite.onClick = inviteOnClick;
        btn_line_share.onClick = lineShareOnClick;
        // Each new layout of the tabs puts the scroll view back to its start, so no old offset
        // remains when tabs come or go.
        tabGrid.onReposition += tabScrollView.ResetPosition;
        ShowFixedTabs();
        // The layout stands as much further to the left.
        gameObject!.LocalPosition = new(20, 0, 0);
    }

    /// <summary>
    /// The order of these calls fixes the places in tabs: tab_mrjl gets 0, tab_seven_day 1,
    /// tab_growthFund 2, tab_dj 3 and so on. It need not match the order on screen.
    /// </summary>
    void AddPages()
    {
        Host<LoginAwardView>(tab_mrjl, "right_award");
        Host<LoginSevenDayView>(tab_seven_day, "LoginSevenDayView");
        Host<GrowthFundView>(tab_growthFund, "growthFund");
        AddGifts(tab_dj, ActivityConstant.LEVEL_REWARD, "right_dj");
        AddGifts(tab_zl, ActivityConstant.ZHANLI_REWARD, "right_zl", static () => Word("ActivityView_1100"));
        AddGifts(tab_hg, ActivityConstant.RETURN_LANDING, "right_hg", ReturnLandingText);
        AddGifts(tab_bind, ActivityConstant.BIND_REWARD, "right_bind", static () => Word("ActivityView_1500"));
        AddGifts(tab_fbinvite, ActivityConstant.FBINVITE_REWARD, "right_fbinvite", InvitedText);
        Add(tab_wx, new WeixinGiftPage(), "right_wx", ShowWeixinGift);
        Add(tab_hp, new RatingPage(), "right_hp");
        Add(tab_payback, new SimplePage(), "right_payback", ShowPayback);
        Add(tab_gzwx, attentionWX, "right_gzwx");
        Add(tab_yq, invitationCode, "right_yq");
        // Who has not bound an account is asked to by the button itself.
        viewDic[ActivityConstant.BIND_REWARD].setItemStatus(0, StatusReward.Get);

        // It has no tab: it shows beside every page.
        var online = viewDic[ActivityConstant.ONLINE_REWARD] = new() { type = ActivityConstant.ONLINE_REWARD };
        online.buildView(FindChild("right_zx"));
        online.Show();
    }

    /// <summary>
    /// For a view the host is given by type and path; Add instead passes on a view that is already
    /// built.
    /// </summary>
    void Host<V>(UIToggle tab, string place, Action? shown = null) where V : BaseView<V>, new()
    {
        pages.Add<V>(tab, function: 0, place);
        Register(tab, shown);
    }

    void AddGifts(UIToggle tab, int id, string place, Func<string?>? description = null) =>
        AddGifts(tab, id, FindChild(place), description);

    /// <summary>
    /// The id is the key in viewDic. A second call with the same id would replace the first page
    /// there, while the first tab and its hosted page stayed.
    /// </summary>
    void AddGifts(UIToggle tab, int id, SceneObject? place, Func<string?>? description)
    {
        var page = viewDic[id] = new() { type = id };
        // Runs each time the tab is chosen, so the description is made anew and shows current
        // values, such as the number of invited friends. Without a description the text box stays
        // hidden.
        Add(tab, page, place, () =>
        {
            Describe(description?.Invoke());
            MoveToNextCanGet(page);
        });
    }

    void Add(UIToggle tab, SimpleView page, string place, Action? shown = null) => Add(tab, page, FindChild(place), shown);

    void Add(UIToggle tab, SimpleView page, SceneObject? place, Action? shown)
    {
        page.buildView(place);
        pages.Add(tab, page);
        Register(tab, shown);
    }

    /// <summary>
    /// Call this once for every page given to the host, directly after it. A call left out or
    /// doubled would shift the places of all later tabs.
    /// </summary>
    void Register(UIToggle tab, Action? shown)
    {
        // An empty action stands in for null, so CheckBoxStateChange can call Shown without a
        // test.
        tabs.Add((tab, shown ?? (static () => { })));
        tab.onChange = CheckBoxStateChange;
    }

    void ShowFixedTabs()
    {
        // These start hidden whatever is known so far. ChooseTab passes over a tab that is still
        // inactive.
        foreach (var template in (ReadOnlySpan<UIToggle>)[tab_xsdl, tab_gonggao, tab_hp, tab_payback, tab_hg]) template.Owner.Active = false;
        tab_wx.Owner.Active = Mode.MyGift != null && !GameConst.IsFantiVer();
        wxName.text = Mode.MyGift?.title ?? "";
        // A missing message and an empty list both hide the tab.
        tab_gzwx.Owner.Active = Mode.AttentionWXmsg is { list.Count: > 0 };
        tab_fbinvite.Owner.Active = GameConst.IsZentraTw() && !IsReduced;
        // Reads the result of the line above, so the two must keep their order: binding needs all
        // that the invite tab needs, and an account that is not bound yet.
        tab_bind.Owner.Active = tab_fbinvite.Owner.Active && Mode.BindAccountRewardState == ActivityMode.BindAcountAwardType.Not;
        tab_yq.Owner.Active = GameConfig.isFuncOpen(InvitationCodes) && !IsReduced;
        hhhd_wx.Show(!Mode.isWeiXinSee);
        hhhd_payback.Show(!Mode.isTestModeSee);
        // Needs no condition, because the tab itself shows only while the account is not bound.
        hhhd_bind.Show(true);
    }

    public override void RegisterUpdateHandler()
    {
        // Growth funds are kept in CActivityMode and the other gifts in Mode, so the window
        // listens to both.
        Listen(Mode, UpdateHandler);
        Listen(CActivityMode.Instance, UpdateHandler);
    }

    public override void HandleAfterOpenView()
    {
        // Visibility comes first, then the layout, then the choice, because ChooseTab accepts only
        // tabs that are active by then.
        ShowKnown();
        showGongGao();
        updateGiftReturnTog();
        tabGrid.Reposition();
        ChooseTab(defType);

        // These calls come last, so a tab is already chosen from known data before they are made.
        LoginAwardMode.Instance.ApplySignInfo();
        Mode.ApplyReturnLandingInfo();
        Mode.ApplyLoginLimitTimeInfo();
        Mode.ApplyDayInfo();
        Mode.ApplyLevelGiftInfo();
        Mode.ApplyZhanliGiftInfo();
        Mode.ApplyFbInviteInfo();
        Mode.SendhpflInfo();
    }

    /// <summary>
    /// Types without a case of their own, such as LOGIN, ONLINE or Gift, lead to tab_mrjl.
    /// </summary>
    void ChooseTab(ActivityType type)
    {
        var wanted = type switch
        {
            ActivityType.GongGao => tabGongGao.FirstOrDefault(),
            ActivityType.LEVEL => tab_dj,
            ActivityType.ZhanLi => tab_zl,
            ActivityType.EightDay => tab_seven_day,
            ActivityType.GrowthFund => tab_growthFund,
            ActivityType.FbInvite => tab_fbinvite,
            ActivityType.LoginLimitTime => ActivityTabList.Values.FirstOrDefault(),
            _ => tab_mrjl,
        };
        // The pattern fails for null as well as for a hidden tab. GongGao without any notice gives
        // null, and LEVEL may find tab_dj hidden; both end in setTabTrue.
        if (wanted is { Owner.Active: true }) wanted.ForceOn();
        else setTabTrue();
    }

    /// <summary>What every hero has: the calendar always shows.</summary>
    public void setTabTrue() => Array.Find([tab_mrjl, tab_dj, tab_zl], static tab => tab.Owner.Active)?.ForceOn();

    public override void Update()
    {
        base.Update();
        // Polled here, since RegisterUpdateHandler does not listen to LoginAwardMode.
        hhhd_mrjl.Show(LoginAwardMode.Instance.ShowTips);
    }

    public override void OnReturn() => pages.OnReturn();

    // ---- choosing a page

    public void CheckBoxStateChange(bool state)
    {
        // A switch calls this for the tab that goes off too, and that call is dropped. The
        // callback carries only the state, so the tab is taken from UIToggle.current.
        if (!state || UIToggle.current is not { } tab) return;
        curTab = tab;
        // Clears the text of the page before. It must precede Shown, which may set a new one.
        Describe(null);
        fbInviteObj.Active = tab == tab_fbinvite;
        // The toggle must have gone through Register: for any other, FindIndex gives -1 and the
        // access to tabs below throws.
        int place = tabs.FindIndex(entry => entry.Tab == tab);
        pages.Open(place);
        tabs[place].Shown();
    }

    /// <summary>The list begins with what can be claimed.</summary>
    public void MoveToNextCanGet(ActivityRewardView page) => page.MoveToNextCanGet();

    void Describe(string? text, string below = "")
    {
        // Null hides the box, while an empty text still shows it.
        descObj.Active = text != null;
        (descLabel.text, descLabelDown.text) = (text ?? "", below);
    }

    void ShowPayback()
    {
        Describe(Word("ActivityView_800"), Word("ActivityView_4300"));
        // The mark is kept in the mode and not in the window, so ShowFixedTabs leaves the dot off
        // when the window is built again.
        Mode.isTestModeSee = true;
        hhhd_payback.Show(false);
    }

    void ShowWeixinGift()
    {
        // Without a gift this passes null, and the box stays hidden.
        Describe(Mode.MyGift?.top);
        Mode.isWeiXinSee = true;
        hhhd_wx.Show(false);
    }

    static string InvitedText() => Word("ActivityView_1600") + Mode.InviteNum;

    /// <summary>
    /// Only the first entry is used. A missing or empty list gives null, which hides the
    /// description.
    /// </summary>
    static string? ReturnLandingText() => Mode.ReturnLandingList is not [var back, ..] ? null
        : Word("ActivityView_2800") + Said(TimeUtil.GetSaidDay(back.startTime) + Word("ActivityView_2900") + TimeUtil.GetSaidDay(back.endTime) + "\n")
            + Word("ActivityView_3000", Said(TimeUtil.GetSaidDay(back.leaveTime)), Said($"{back.leaveLvl}")) + back.desc;

    /// <summary>
    /// Wraps a value in colour markup: a level of 40 becomes "[c=sky]40[-]".
    /// </summary>
    static string Said(string fact) => $"[c=sky]{fact}[-]";
}
