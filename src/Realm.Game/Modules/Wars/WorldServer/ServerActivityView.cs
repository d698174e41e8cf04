/*
 * Hosts two activity pages behind tabs and opens the one that was asked for. OpenView notes the
 * wish before the base opens anything; Init adds the pages to the host, and HandleAfterOpenView
 * sets up the tabs and then goes through the same handler as a click. One mask marks the chosen
 * tab by being moved under it, and returns to its root on closing. The red dot follows news from
 * GuildSecretAreaNewMode.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>What the realms play together at certain hours: a tab for each activity, and its page.</summary>
public sealed class ServerActivityView : BaseView<ServerActivityView>
{
    [Child("go_acts/list/sv_L")]                               UIScrollView sv_L;
    [Child("go_acts/list/sv_L/grid_L")]                        UIGrid grid_L;
    [Child("go_acts/list/sv_L/grid_L/btn_challengeTheLeader")] Button btn_challengeTheLeader;
    [Child("go_acts/list/sv_L/grid_L/btn_guildSecretArea")]    Button btn_guildSecretArea;
    [Child("go_acts/list/sv_L/grid_L/btn_challengeTheLeader/hhhd")] SceneObject hhhdChallenge;
    [Child("go_acts/list/sv_L/grid_L/btn_guildSecretArea/hhhd")] SceneObject hhhd;
    [Child("go_acts/btn_lefe")]                                Button btn_lefe;
    [Child("go_acts/btn_right")]                               Button btn_right;
    [Child("go_maskRoot")]                                     SceneObject go_maskRoot;
    [Child("go_maskRoot/go_btn_mask")]                         SceneObject go_btn_mask;
    [Child("go_child")]                                        PageHost go_child;

    StripArrows arrows = null!;
    /// <summary>The activity that was asked for; 0 for none.</summary>
    uint subView;

    public override void OpenView(object? param)
    {
        // Anything that is not a whole number, null included, becomes 0, which leads to the
        // challenge tab.
        subView = uint.TryParse(param?.ToString(), out uint id) ? id : 0;
        // The wish is stored first, since HandleAfterOpenView reads it during opening.
        base.OpenView(param);
    }

    public override void Init()
    {
        go_child.Add<ServerActivity_ChallengeTheLeaderView>();
        go_child.Add<ServerActivity_GuildSecretAreaView>();
        (btn_challengeTheLeader.onClick, btn_guildSecretArea.onClick) = (OnChallengeTheLeaderBtnClick, OnGuildSecretAreaBtnClick);
        arrows = new(sv_L, grid_L, btn_lefe, btn_right);
    }

    public override void RegisterUpdateHandler() => Listen(GuildSecretAreaNewMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The guild tab appears only when its function is open to the player. This comes before
        // Reposition, so the grid is laid out with the tabs that are really shown, and before the
        // arrows, which depend on that grid.
        btn_guildSecretArea.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.WorldServerPage4);
        grid_L.Reposition();
        ShowHHHD();
        arrows.Show();
        // Only the guild page has to be asked for by its id; every other value falls to the
        // challenge page.
        if (subView == Function.WorldServerPage4) OnGuildSecretAreaBtnClick(btn_guildSecretArea.Owner);
        else OnChallengeTheLeaderBtnClick(btn_challengeTheLeader.Owner);
    }

    public override void HandleBeforeCloseView()
    {
        UtilsHelper.AddChild(go_maskRoot, go_btn_mask, false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildSecretAreaNewMode.UPDATE_INFO) ShowHHHD();
    }

    /// <summary>
    /// The challenge tab never shows a dot; the guild tab shows one while its activity between
    /// realms is open.
    /// </summary>
    public void ShowHHHD() => (hhhdChallenge.Active, hhhd.Active) = (false, GuildSecretAreaNewMode.Instance.crossrverActivityIsOpen);

    public void OnChallengeTheLeaderBtnClick(SceneObject button)
    {
        // Moving the mask also takes it from the other tab, so no more than one tab is marked.
        UtilsHelper.AddChild(button, go_btn_mask, true);
        go_child.Open<ServerActivity_ChallengeTheLeaderView>();
    }

    public void OnGuildSecretAreaBtnClick(SceneObject button)
    {
        UtilsHelper.AddChild(button, go_btn_mask, true);
        go_child.Open<ServerActivity_GuildSecretAreaView>();
    }
}
