/*
 * Runs the window of the war for the crown, with three tabs whose pages are built once in Init and
 * then shown one at a time. Opening it sends three requests and switches on the tab named by
 * InitOpenEnum; the tab's onChange leads to ShowPage, which hides the other pages. The page of the
 * war is itself a pair, and KingWarSimpleView picks one of the two by the player's nobility.
 * Update and Clear are handed down by these owners, so a page added later has to be wired into
 * them.
 */
namespace Realm.Game.Modules.Wars.Kings;

public enum KingWarEnum { king, war, shop }

/// <summary>The war for the crown: the court, the player's way up to it, and the king's shop.</summary>
public sealed class KingWarView : BaseView<KingWarView>
{
    public const byte KINGSHOPTYPE = 16;

    public override string url => "UI/KingWar/KingWarView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.KingWar;

    [Child("toggles/ckb_king")]      UIToggle tog_king;
    [Child("toggles/ckb_war")]       UIToggle tog_war;
    [Child("toggles/ckb_shop")]      UIToggle tog_shop;
    [Child("toggles/ckb_king/hhhd")] SceneObject King_hhhd;
    [Child("toggles/ckb_war/hhhd")]  SceneObject War_hhhd;
    [Child("KingInfoView")]          SceneObject kingInfoPage;
    [Child("KingWarView")]           SceneObject kingWarPage;
    [Child("KingShopView")]          SceneObject kingShopPage;
    [Child("btn_help")]              Button btn_help;

    readonly KingInfoSimpleView kinginfo = new();
    readonly KingWarSimpleView kingwar = new();
    readonly KingShopSimpleView kingshop = new();

    static KingWarMode Mode => KingWarMode.Instance;

    /// <summary>
    /// Kept in KingWarMode and not in the window, so the choice does not depend on this instance.
    /// </summary>
    public KingWarEnum InitOpenEnum { get => Mode.InitOpenEnum; set => Mode.InitOpenEnum = value; }

    /// <summary>
    /// The type has to be stored before OpenView, because HandleAfterOpenView reads it to choose
    /// the tab.
    /// </summary>
    public void OpenViewByType(KingWarEnum type)
    {
        InitOpenEnum = type;
        OpenView();
    }

    public override void Init()
    {
        kinginfo.buildView(kingInfoPage);
        kingwar.buildView(kingWarPage);
        kingshop.buildView(kingShopPage);
        foreach (var (tab, page) in Tabs)
        {
            // The tabs are switched off silently and hooked up afterwards, so building the window
            // shows no page; the first one appears when HandleAfterOpenView turns its tab on.
            tab.Set(false, notify: false);
            page.Hide();
            tab.onChange = on => { if (on) ShowPage(page); };
        }
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    (UIToggle Tab, SimpleView Page)[] Tabs => [(tog_king, kinginfo), (tog_war, kingwar), (tog_shop, kingshop)];

    void ShowPage(SimpleView shown)
    {
        foreach (var (_, page) in Tabs)
            if (page != shown) page.Hide();
        shown.Show();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        var control = KingWarControl.Instance;
        // The window does not wait for these answers. It draws from what the mode holds now, and
        // DataUpdated refreshes the dots when news comes in.
        control.Send_155_1();
        control.Send_155_4();
        control.Send_155_12(KINGSHOPTYPE);
        (InitOpenEnum switch { KingWarEnum.war => tog_war, KingWarEnum.shop => tog_shop, _ => tog_king }).ForceOn();
        ShowDots();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is KingWarMode.UPDATE_KINGINFO or KingWarMode.UPDATE_WORSHIP or KingWarMode.UPDATE_TASKINFO or KingWarMode.UPDATE_GETAWARD
            or KingWarMode.UPDATE_SOMETASKINFO) ShowDots();
    }

    void ShowDots()
    {
        King_hhhd.Active = Mode.KingWorshipTips;
        // One dot stands for three reasons: a task reward, a duel or other action hinted at by
        // KingWarTips, or a result still waiting.
        War_hhhd.Active = Mode.KingTaskRewardTips || Mode.KingWarTips || Mode.isResult;
    }

    public override void Update()
    {
        base.Update();
        // The war and shop pages are ticked whichever tab is on; the court page gets no tick.
        kingwar.Update();
        kingshop.Update();
    }

    /// <summary>
    /// Presses the main button of the page whose tab is on. In the war tab the path follows
    /// ShowPhase: above LastRankOfCards the duel button of the second phase, otherwise the reward
    /// button if a result waits, else the challenge button. With no tab on, Find returns an empty
    /// pair, and its null Page ends the chain.
    /// </summary>
    public override void OnReturn() => Array.Find(Tabs, one => one.Tab.value).Page?.FindInChild<Button>(
        tog_king.value ? "btn_worship" : tog_shop.value ? "btn_buy" : Mode.nobility > KingWarMode.LastRankOfCards ? "PhaseTwo/war/btn_go"
        : Mode.isResult ? "PhaseOne/war/getAward/btn_get" : "PhaseOne/war/challenge/btn_go")?.PressByKey();

    public override void HandleBeforeCloseView()
    {
        foreach (var (_, page) in Tabs) page.Clear();
        base.HandleBeforeCloseView();
    }
}

/// <summary>The tab of the war itself: a card and a challenger, and above the sixth rank the contention.</summary>
public sealed class KingWarSimpleView : SimpleView
{
    [Child("PhaseOne")] SceneObject PhaseOne;
    [Child("PhaseTwo")] SceneObject PhaseTwo;

    readonly KingWarOneSimpleView one = new();
    readonly KingWarTwoSimpleView two = new();

    public override void Init()
    {
        one.buildView(PhaseOne);
        two.buildView(PhaseTwo);
    }

    public override void OnRegiest() => Listen(KingWarMode.Instance, DataUpdate);

    public override void Show()
    {
        base.Show();
        ShowPhase();
    }

    void DataUpdate(object sender, int code)
    {
        // The rank may change while the tab is open, so the phase is chosen again with each new
        // task info.
        if (code == KingWarMode.UPDATE_TASKINFO) ShowPhase();
    }

    void ShowPhase()
    {
        // The comparison is strict: a player exactly at LastRankOfCards still sees the first
        // phase. The other phase is hidden before the chosen one is shown.
        bool contends = KingWarMode.Instance.nobility > KingWarMode.LastRankOfCards;
        (contends ? (SimpleView)one : two).Hide();
        (contends ? (SimpleView)two : one).Show();
    }

    /// <summary>
    /// Only the second phase is ticked, and it is ticked even while the first is showing.
    /// </summary>
    public override void Update() => two.Update();

    public override void Hide()
    {
        one.Hide();
        two.Hide();
        base.Hide();
    }

    public override void Clear()
    {
        one.Clear();
        two.Clear();
        base.Clear();
    }
}
