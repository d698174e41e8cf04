/*
 * Lists players who could be invited and lets the tabs choose among them. OpenView stores the
 * wanted tab and HandleAfterOpenView turns it on; OnTab keeps it in currTog and asks TeamControl
 * for its players. The answer comes back through TeamMode as UPDATE_CAN_INVITE and fills the rows,
 * which send the invitations themselves. Other notices repeat the question for the current tab,
 * and the loss of the team closes the window.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>Who could be invited: friends, members of the guild, and those who are near.</summary>
public sealed class TeamInviteView : BaseView<TeamInviteView>
{
    /// <summary>
    /// GuildArea has no tab of its own: it shows the guild's tab alone, under another caption and
    /// moved to OnlyTab.
    /// </summary>
    public enum ToggleType { Friend, Guild, Near, GuildArea }

    static readonly Vector3 OnlyTab = new(-6, 0, 0);

    public override string url => "UI/team/TeamInviteView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("function/tog_friend")]     UIToggle tog_friend;
    [Child("function/tog_guild")]      UIToggle tog_guild;
    [Child("function/tog_guild/name")] UILabel guildName;
    [Child("function/tog_near")]       UIToggle tog_near;
    [Child("teamlist")]                UIScrollView teamlist;
    [Child("teamlist/grid")]           UIGrid teamListGrid;
    [Child("desc")]                    EmptyNote desc;

    ToggleType type;
    UIToggle? currTog;

    public void OpenView(ToggleType type)
    {
        this.type = type;
        OpenView();
    }

    public override void Init() => tog_friend.onChange = tog_guild.onChange = tog_near.onChange = OnTab;

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        bool guildOnly = type == ToggleType.GuildArea;
        tog_friend.Owner.Active = tog_near.Owner.Active = !guildOnly;
        guildName.text = Word(guildOnly ? "TeamInviteView_200" : "TeamInviteView_100");
        if (guildOnly) tog_guild.Owner.LocalPosition = OnlyTab;
        (type switch { ToggleType.Friend => tog_friend, ToggleType.Near => tog_near, _ => tog_guild }).ForceOn();
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_CAN_INVITE && param is List<PTeamApply> players) UpdateTeamList(players);
        else if (TeamMode.Instance.MyTeamInfo == null && code == TeamMode.UPDATE_MYTEAM) CloseView();
        else AskForPlayers();
    }

    public void UpdateTeamList(List<PTeamApply> list)
    {
        teamListGrid.Fill<InviteeRow, PTeamApply>(list);
        desc.Show(list.Count == 0);
    }

    void OnTab(bool state)
    {
        // The tab that goes off calls this too and must not ask for its players.
        if (!state) return;
        // UIToggle.current holds only during the callback, so the tab is kept for the later calls
        // of AskForPlayers.
        currTog = UIToggle.current;
        teamlist.ResetPosition();
        AskForPlayers();
    }

    void AskForPlayers()
    {
        if (currTog == tog_friend) TeamControl.Instance.GetAvailInviteFriend();
        else if (currTog == tog_guild) TeamControl.Instance.GetAvailInviteGuild();
        else if (currTog == tog_near) TeamControl.Instance.GetAvailInviteNear();
    }
}
