/*
 * Hosts the arena's main page and the sheets laid over it, each a singleton view that Init gives a
 * child node of this window. The ways in set _subView first and then call OpenArenaViewJudge,
 * which opens the window or, if it already shows, runs HandleAfterOpenView directly. That method
 * forces a tab on, and the toggle's change handler opens the page. Closing or destroying the
 * window passes the same step on to the child views.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>The arena's window: its main page, and the sheets that its buttons lay over it.</summary>
public sealed class ArenaView : BaseView<ArenaView>
{
    const int Main = 1, Sheet = 3, Fame = 4;

    public override string url => "UI/Arena/ArenaView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.Arena;
    /// <summary>
    /// Reads as false whatever is assigned, as the setter discards the value.
    /// </summary>
    public override bool waiting { get => false; set { } }
    public override bool IsShowMoney => true;

    [Child("left/ckb_arena")]      UIToggle ckb_ArenaMain;
    [Child("left/ckb_arena/hhhd")] SceneObject hhhd_arenamain;
    [Child("left/ckb_fame")]       UIToggle ckb_Fame;
    [Child("left/ckb_fame/hhhd")]  SceneObject hhhd_fame;
    [Child("title")]               UILabel txtTitle;
    [Child("btn_help")]            Button btn_help;

    /// <summary>What the window shows when it has opened: a tab, or only what was laid over it.</summary>
    int _subView = Main;
    /// <summary>
    /// The last tab that was really opened. onArenaMain switches it back on when the arena is
    /// refused.
    /// </summary>
    UIToggle? curTab;

    public override void Init()
    {
        hhhd_arenamain.Active = hhhd_fame.Active = false;
        // Switched off silently, so that onArenaMain does not run during set-up;
        // HandleAfterOpenView switches it on later.
        ckb_ArenaMain.Set(false, notify: false);
        ckb_ArenaMain.onChange = onArenaMain;
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
        ArenaMainView.Instance.gameObject = FindChild("ArenaMainView");
        ArenaRankView.Instance.gameObject = FindChild("ArenaRankView");
        ArenaRecordView.Instance.gameObject = FindChild("ArenaRecordView");
        ArenaRewardView.Instance.gameObject = FindChild("ArenaRewardView");
        ArenaDanRankView.Instance.gameObject = FindChild("ArenaDanRankView");
    }

    // ---- the ways in

    public void OpenArenaMainView()
    {
        // A locked arena is refused before _subView changes or the window opens.
        if (!OpenLevelLimitManager.CheckOpenState(Function.Arena, isShowTips: true)) return;
        _subView = Main;
        OpenArenaViewJudge();
    }

    public void OpenArenaRankView() => LayOver(ArenaRankView.Instance.OpenView);
    public void OpenArenaRecordView() => LayOver(ArenaRecordView.Instance.OpenView);
    public void OpenArenaRewardView() => LayOver(static () => ArenaRewardView.Instance.OpenView(0));
    public void OpenArenaDanRankView() => LayOver(static () => ArenaDanRankView.Instance.OpenView(0));

    void LayOver(Action open)
    {
        // Sheet matches neither tab in HandleAfterOpenView, so the main page is not opened along
        // with what is laid over.
        _subView = Sheet;
        open();
        OpenArenaViewJudge();
    }

    public void OpenArenaViewJudge()
    {
        // A window already on screen is not opened again; only the choice of tab is repeated.
        if (gameObject is { ActiveInTree: true }) HandleAfterOpenView();
        else OpenView();
    }

    public override void HandleAfterOpenView()
    {
        if (_subView == Fame) ckb_Fame.ForceOn();
        else if (_subView == Main) ckb_ArenaMain.ForceOn();
    }

    /// <summary>
    /// Runs when the main tab changes. Switching it off closes its pages. Switching it on checks
    /// the open state again, since a click on the toggle does not pass through OpenArenaMainView;
    /// if refused, the previous tab is restored without notifying, which would otherwise call this
    /// handler again.
    /// </summary>
    public void onArenaMain(bool state)
    {
        if (!state)
        {
            ArenaMainView.Instance.CloseView();
            ArenaRankView.Instance.CloseView();
            ArenaRecordView.Instance.CloseView();
            ArenaRewardView.Instance.CloseView();
        }
        else if (OpenLevelLimitManager.CheckOpenState(Function.Arena, isShowTips: true))
        {
            curTab = ckb_ArenaMain;
            ArenaMainView.Instance.OpenView();
            txtTitle.text = Word("ArenaView_100");
        }
        else curTab?.Set(true, notify: false);
    }

    public override void HandleBeforeCloseView()
    {
        // The window is kept between openings, so a Sheet left here would make a later plain
        // opening show no tab.
        _subView = Main;
        base.HandleBeforeCloseView();
        ArenaMainView.Instance.CloseView();
        ArenaRankView.Instance.CloseView();
        ArenaRecordView.Instance.CloseView();
        ArenaRewardView.Instance.CloseView();
        ArenaDanRankView.Instance.CloseView();
        if (ExperienceView.Instance.IsOpened) ExperienceView.Instance.MoveSelf();
    }

    public override void Destroy()
    {
        base.Destroy();
        ArenaMainView.Instance.Clear();
        ArenaRankView.Instance.Clear();
        ArenaRecordView.Instance.Clear();
        ArenaRewardView.Instance.Clear();
        ArenaDanRankView.Instance.Clear();
    }
}
