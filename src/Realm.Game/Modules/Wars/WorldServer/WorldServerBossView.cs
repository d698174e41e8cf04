/*
 * Runs a window with three tabs, for bosses, activities and realms, whose pages open inside one
 * host. OpenView stores the wanted function in subId, and after opening ShowFirst turns it into a
 * tab, falling back when that function is not open. The tab handlers move the shared mark, set the
 * title and open the page; the boss and activity handlers also pass subId on and then clear it.
 * Updates from three models change just the buttons and the dots, not the page on show.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>The window of other realms: who they are, the floors on which all fight for bosses, and what else they play together.</summary>
public sealed class WorldServerBossView : BaseView<WorldServerBossView>
{
    static readonly Color32 chosen = Layouts.Color("gold"), others = Layouts.Color("title");

    public override string url => "UI/Activity/WorldServerBossView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override int panelID => Function.WorldServer;

    [Child("go_root/btn_close")]                              Button btn_close;
    [Child("go_root/go_title/lab_title")]                     UILabel lab_title;
    [Child("go_root/go_child")]                               PageHost go_child;
    [Child("go_root/grid_funcs")]                             UIGrid grid_funcs;
    [Child("go_root/grid_funcs/btn_Boss")]                    Button btn_Boss;
    [Child("go_root/grid_funcs/btn_Activity")]                Button btn_Activity;
    [Child("go_root/grid_funcs/btn_Server")]                  Button btn_Server;
    [Child("go_root/grid_funcs/btn_Boss/go_hhhd_boss")]       SceneObject go_hhhd_boss;
    [Child("go_root/grid_funcs/btn_Activity/go_hhhd_act")]    SceneObject go_hhhd_act;
    [Child("go_root/grid_funcs/btn_Server/go_hhhd_server")]   SceneObject go_hhhd_server;
    [Child("go_root/go_markRoot")]                            SceneObject go_markRoot;
    [Child("go_root/go_markRoot/go_funcMark")]                SceneObject go_funcMark;

    /// <summary>The function whose page opens first; 0 leaves it to the window.</summary>
    int subId;

    static WorldServerModel Model => WorldServerModel.Instance;

    public override void OpenView(object? param)
    {
        // Stored before the base call, since ShowFirst reads it once the window is open. A missing
        // or unreadable parameter leaves subId as it was, which is 0 after a close.
        if (param != null && int.TryParse(param.ToString(), out int id)) subId = id;
        base.OpenView(param);
    }

    public override void Init()
    {
        go_child.Add<ServerBossView>();
        go_child.Add<WorldServerView>();
        go_child.Add<ServerActivityView>();
        btn_close.onClick = OnClickClose;
        (btn_Boss.onClick, btn_Activity.onClick, btn_Server.onClick) = (OnBossBtnClick, OnActivityBtnClick, OnServerBtnClick);
    }

    public override void RegisterUpdateHandler()
    {
        // Three senders share one handler, so DataUpdated matches the sender together with the
        // code: a bare 1 has a meaning there just for GuildSecretAreaNewMode.
        Listen(Model, DataUpdated);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(GuildSecretAreaNewMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        ShowButtons();
        ShowDots();
        ShowFirst();
    }

    public override void HandleBeforeCloseView()
    {
        // Without this, the next opening without a parameter would go to the function asked for
        // last time.
        subId = 0;
        // The mark hangs under the tab chosen last and is brought back to its root.
        UtilsHelper.AddChild(go_markRoot, go_funcMark, false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (WorldServerModel, WorldServerModel.UPDATE_BOSS_HHHD or WorldServerModel.UPDATE_ACT_HHHD) or (GuildSecretAreaNewMode, 1): ShowDots(); break;
            case (CMessageModel, CMessageModel.UPDATE_FUNC_CHECKOPEN): ShowButtons(); break;
        }
    }

    void ShowButtons()
    {
        (btn_Boss.Owner.Active, btn_Activity.Owner.Active, btn_Server.Owner.Active) = (Model.IsBossActOpened(), Model.IsActOpened(), true);
        // Hidden tabs would leave gaps, so the grid is laid out again after the buttons have been
        // switched.
        grid_funcs.Reposition();
    }

    void ShowDots()
    {
        go_hhhd_boss.Active = Model.BossHHHD;
        // Two sources light this dot: the model's own activity flag and the open state of the
        // guild activity. That is why DataUpdated listens for both.
        go_hhhd_act.Active = Model.ActHHHD || GuildSecretAreaNewMode.Instance.crossrverActivityIsOpen;
        go_hhhd_server.Active = false;
    }

    // ---- pages

    void ShowFirst()
    {
        // With no wish the bosses come first. If they are not open, subId goes from 0 to
        // WorldServerPage2 and then to WorldServer, whose tab is shown at all times. A running
        // activity 640 overrides even a page that was asked for.
        if (subId == 0) subId = Function.WorldServerPage2;
        bool isOpen = subId switch
        {
            Function.WorldServerPage3 => Model.IsActOpened(),
            Function.WorldServerPage2 => Model.IsBossActOpened(),
            _ => true,
        };
        if (!isOpen) subId = Function.WorldServer;
        // What happens right now comes first.
        if (Model.Act640HHHD) subId = Function.WorldServerPage3;
        // Two functions share the activity tab, and the page learns from subId which one was
        // meant. A new function id needs a case here, or no page is opened for it.
        switch (subId)
        {
            case Function.WorldServer: OnServerBtnClick(btn_Server.Owner); break;
            case Function.WorldServerPage2: OnBossBtnClick(btn_Boss.Owner); break;
            case Function.WorldServerPage3 or Function.WorldServerPage4: OnActivityBtnClick(btn_Activity.Owner); break;
        }
    }

    public void OnServerBtnClick(SceneObject go)
    {
        Mark(go, "WorldServerBossView_100");
        go_child.Open<WorldServerView>();
    }

    public void OnBossBtnClick(SceneObject go)
    {
        Mark(go, "WorldServerBossView_200");
        // The lambda reads the field when it runs, so Open has to call it before the next line
        // clears subId. A later click on the tab then passes 0, which means no special wish.
        go_child.Open<ServerBossView>(page => page.OpenView(subId));
        subId = 0;
    }

    public void OnActivityBtnClick(SceneObject go)
    {
        Mark(go, "WorldServerBossView_300");
        go_child.Open<ServerActivityView>(page => page.OpenView(subId));
        subId = 0;
    }

    void Mark(SceneObject button, string title)
    {
        // One mark serves all tabs and is moved under the pressed one.
        lab_title.text = Word(title);
        UtilsHelper.AddChild(button, go_funcMark, true);
        // The button passed in has to be a direct child of the grid, because it is found by
        // comparing it with these children. Children without a label are passed over, and a
        // missing icon is tolerated.
        foreach (var other in grid_funcs.Owner.Children)
            if (other.Find("label")?.Get<UILabel>() is { } label)
            {
                var color = other == button ? chosen : others;
                other.Find("icon")?.Get<UISprite>()?.color = color;
                label.color = color;
            }
    }
}
