/*
 * Shows who is playing and lets the player turn between six pages, each behind its own tab.
 * OpenView notes the wanted page, Init fills in the player, wires the buttons and registers the
 * pages, and HandleAfterOpenView forces one tab on. A tab that comes on reaches Turn through its
 * handler, which sets the title and asks the page host for the page. Closing resets the noted page
 * and saves through SystemSettingMode. Signing out relies on that: it closes the window first and
 * leaves the session a moment later.
 */
namespace Realm.Game.Modules.Settings;

/// <summary>The pages of the settings window.</summary>
public enum SubView { HookHelper, System, Hook, Screen, Fight, Gift }

/// <summary>The settings window: who is playing, and six pages behind their tabs. Closing it saves what they have changed.</summary>
public sealed class SystemSettingNewView : BaseView<SystemSettingNewView>
{
    /// <summary>The second gives the settings time to leave before the line is cut.</summary>
    const float GiftDelay = 0.1f, SignOutDelay = 0.2f;
    /// <summary>
    /// Positions among the children of the ground, counted from 0, so reordering those children in
    /// the prefab breaks onCDKey.
    /// </summary>
    const int GiftRays = 5, GiftBox = 6;

    public override string url => "UI/SystemSetting/SystemSettingNewView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;

    [Child("")]                     PageHost pages;
    [Child("diban/diban")]          SceneObject ground;
    [Child("diban/title_bg/label")] UILabel lab_title;
    [Child("headIcon")]             UISprite headIcon;
    [Child("txt_name")]             UILabel name;
    [Child("txt_userId")]           UILabel labAccid;
    [Child("txt_server")]           UILabel server;
    [Child("tab")]                  UIGrid tabs;
    [Child("tab/tog_HookHelper")]   UIToggle tog_hookHelper;
    [Child("tab/tog_window")]       UIToggle tog_Window;
    [Child("tab/tog_onhook")]       UIToggle tog_Onhook;
    [Child("tab/tog_screening")]    UIToggle tog_screening;
    [Child("tab/tog_fighting")]     UIToggle tog_skill;
    [Child("tab/tog_cdkey")]        UIToggle tog_cdkey;
    [Child("btn_customer")]         Button btnCustomer;
    [Child("BtnTwBind")]            Button btnTwBind;
    [Child("btn_changeRole")]       Button btn_changeRole;
    [Child("BtnChangeAccount")]     Button btnChangeAccount;

    SystemScreeningView systemScreeningView = new();
    SystemSkillView systemSkillView = new();
    /// <summary>
    /// Only Gift changes which tab opens; with any other value HandleAfterOpenView picks the tab by
    /// itself.
    /// </summary>
    SubView subView;

    /// <summary>The panel of the window that has led here.</summary>
    public uint subParam { get; private set; }

    /// <summary>
    /// Both values must be stored before the window opens, because HandleAfterOpenView reads
    /// subView. They last for one opening: HandleBeforeCloseView puts them back to HookHelper and
    /// 0.
    /// </summary>
    public void OpenView(SubView view, uint subParam)
    {
        (subView, this.subParam) = (view, subParam);
        OpenView();
    }

    public override void Init()
    {
        var me = MeVo.instance;
        (labAccid.text, name.text) = (me.Id.ToString(), UILabel.Literal(me.Name ?? ""));
        server.text = Word("SystemSettingNewView_100") + UILabel.Literal(LoginMode.Instance.serverName);
        headIcon.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        (btnCustomer.onClick, btnChangeAccount.onClick) = (CustomerOnClick, ChangeAccountOnClick);
        (btnTwBind.onClick, btn_changeRole.onClick) = (TwBindOnClick, OnChangeRoleBtnClick);
        // Any one of the three picks the other caption. This decides the text alone; SignOut asks
        // about the platform again for what it does.
        bool changesUser = GameConst.IsYingYongBao() || GameConst.IsZentraTw() || GameConst.IsShowChangeUser();
        btnChangeAccount.text = changesUser ? Word("SystemSettingView_400") : Word("SystemSettingView.ChangeAccount");
        ShowChangeAccountBtn();
        AddPages();
        tog_cdkey.Owner.Active = GameConfig.FuncMode != GameConfig.FUNCTION_MODE.TW_CHECK;
        btnCustomer.Owner.Active = btnTwBind.Owner.Active = GameConst.IsZentraTw();
        // The binding state is read only where its button is visible.
        if (GameConst.IsZentraTw()) ShowBinding();
    }

    /// <summary>
    /// Run by Init and again after a binding request. An unbound account gets text 600 and a live
    /// button, a bound one text 700 and a dead button.
    /// </summary>
    void ShowBinding()
    {
        bool unbound = RoleMode.Instance.TwCheckNeedBind();
        (btnTwBind.text, btnTwBind.isEnabled) = (unbound ? Word("SystemSettingView_600") : Word("SystemSettingView_700"), unbound);
    }

    /// <summary>
    /// Ties each tab to its page. Turn later finds a page by its type alone, so a page that is
    /// opened there must be added here. Screening and skill are built here on their own nodes and
    /// handed over ready made; the other four are given to the host as types.
    /// </summary>
    void AddPages()
    {
        (systemScreeningView = new()).buildView(FindChild("screening"));
        (systemSkillView = new()).buildView(FindChild("skill"));
        pages.Add<HookHelperView>(tog_hookHelper);
        pages.Add<SystemSettingView>(tog_Window, place: "window");
        pages.Add<OnhookSettingView>(tog_Onhook, place: "onhook");
        pages.Add(tog_screening, systemScreeningView);
        pages.Add(tog_skill, systemSkillView);
        pages.Add<CdKeyView>(tog_cdkey, place: "cdkey");
        (tog_hookHelper.onChange, tog_Window.onChange, tog_Onhook.onChange) = (OnHookHelperStateChange, onTogWindow, onTogOnhook);
        (tog_screening.onChange, tog_skill.onChange, tog_cdkey.onChange) = (onTogScreening, onTogSkill, onCDKey);
    }

    /// <summary>On a desktop there is always a way to sign out.</summary>
    public void ShowChangeAccountBtn() => btnChangeAccount.Owner.Active = true;

    /// <summary>
    /// The helper's tab is shown or hidden before the grid is laid out, so that the layout goes by
    /// the tabs as they now stand. Then one tab is forced on, and its handler opens the first page:
    /// the gift page after a tenth of a second if it was asked for, otherwise the helper if that
    /// function is open, or else the system page. OpenView(SubView.Screen, 0), for example, still
    /// starts on one of the last two.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        bool hasAssistant = HookHelperModel.Instance.FuncIsOpen();
        (tog_hookHelper.Owner.Active, btn_changeRole.Owner.Active) = (hasAssistant, false);
        tabs.Reposition();
        if (subView == SubView.Gift) Opening.After(GiftDelay, tog_cdkey.ForceOn);
        else (hasAssistant ? tog_hookHelper : tog_Window).ForceOn();
    }

    // The host closes the page before.
    public void OnHookHelperStateChange(bool state) => Turn<HookHelperView>(state, Word("SystemSettingNewView_300"));
    public void onTogWindow(bool state) => Turn<SystemSettingView>(state, Word("SystemSettingNewView_200"));
    public void onTogOnhook(bool state) => Turn<OnhookSettingView>(state, Word("SystemSettingNewView_400"));
    public void onTogScreening(bool state) => Turn<SystemScreeningView>(state, Word("SystemSettingNewView_500"));
    public void onTogSkill(bool state) => Turn<SystemSkillView>(state, Word("SystemSettingNewView_600"));

    /// <summary>
    /// The two pictures follow the tab both ways, so they are set before Turn, which ignores a tab
    /// that goes off.
    /// </summary>
    public void onCDKey(bool state)
    {
        ground.Children[GiftRays].Active = ground.Children[GiftBox].Active = state;
        Turn<CdKeyView>(state, Word("SystemSettingNewView_700"));
    }

    /// <summary>
    /// Changing tabs also calls the handler of the tab that goes off. Without this check its title
    /// and page could replace those of the new tab.
    /// </summary>
    void Turn<Page>(bool on, string title)
    {
        if (!on) return;
        lab_title.text = title;
        pages.Open<Page>();
    }

    public void CustomerOnClick(SceneObject go) => Main.MySDKManager?.extFunc("CustomerService", "");
    public void OnChangeRoleBtnClick(SceneObject go) => AppNet.main.ReturnToRoleListView();

    /// <summary>
    /// ShowBinding runs again afterwards, so that the button follows what RoleMode now says.
    /// </summary>
    public void TwBindOnClick(SceneObject go)
    {
        if (!GameConst.IsZentraTw()) return;
        RoleMode.Instance.TwBindUser(Word("ActivityItem_1400"));
        ShowBinding();
    }

    /// <summary>
    /// CloseView comes first because closing is what sends the settings. The wait then hangs on the
    /// session and not on this window, which is already closed when SignOut runs.
    /// </summary>
    public void ChangeAccountOnClick(SceneObject go) =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("SystemSettingNewView.SignOut"), ConfirmCommands.OK_CANCEL, () =>
        {
            Instance.CloseView();
            Main.Session.After(SignOutDelay, SignOut);
        });

    /// <summary>
    /// Two platforms show the login view of their SDK and stop there, without the clearing and new
    /// login below. On the others the SDK's own logout, where there is one to offer, comes before
    /// the data are cleared and the login view starts again.
    /// </summary>
    static void SignOut()
    {
        if (GameConst.IsYingYongBao()) AppNet.main.TecentLogined = false;
        if (GameConst.IsZentraTw() || GameConst.IsVerso_iOS())
        {
            AppNet.main.ShowSDKLoginView(true);
            return;
        }
        if (GameConst.IsShowChangeUser()) Main.MySDKManager?.SDKLogout();
        AppNet.main.ClearData(true);
        LoginView.Instance.ReLogin();
    }

    /// <summary>
    /// Passes the return on to the gift page if that is open; otherwise nothing happens.
    /// </summary>
    public override void OnReturn()
    {
        if (CdKeyView.Instance.IsOpened) CdKeyView.Instance.OnReturn();
    }

    // Whichever page is open, its host closes it.
    public override void HandleBeforeCloseView()
    {
        (subView, subParam) = (SubView.HookHelper, 0);
        // What is sent is what SystemSettingMode holds at this moment, so a page must have put its
        // changes there before the window closes.
        SystemSettingMode.Instance.SaveSystemSettingToServer();
    }
}
