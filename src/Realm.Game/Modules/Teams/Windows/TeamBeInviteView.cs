/*
 * Lists the invitations held by TeamMode and lets the player answer each or drop them together. It
 * keeps no copy: opening and both invitation updates redraw from TeamMode.InviteList. Answer sends
 * the decision first and then removes the invitations it settles.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>All invitations that wait for the player's answer.</summary>
public sealed class TeamBeInviteView : BaseView<TeamBeInviteView>
{
    public override string url => "UI/team/TeamBeInviteView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("diban")]         Button diban;
    [Child("teamlist/grid")] UIGrid teamListGrid;
    [Child("btn_clear")]     Button btn_clear;

    /// <summary>
    /// Clearing only drops the invitations; unlike Answer, it calls no TeamRejectInvite.
    /// </summary>
    public override void Init() => (diban.onClick, btn_clear.onClick) = (OnClickClose, _ => TeamMode.Instance.DropInvites(_ => true));

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);
    public override void HandleAfterOpenView() => UpdateTeamList(TeamMode.Instance.InviteList);

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code is TeamMode.UPDATE_BE_INVITE or TeamMode.UPDATE_REMOVE_INVITE) UpdateTeamList(TeamMode.Instance.InviteList);
    }

    public void UpdateTeamList(List<TeamInviteMsg_50_4> list) => teamListGrid.Fill<InvitationRow, TeamInviteMsg_50_4>([.. list]);

    /// <summary>The answer counts for all who invite to that team.</summary>
    public void Answer(TeamInviteMsg_50_4 invitation, bool agree)
    {
        if (agree) TeamControl.Instance.AgreeInvite(invitation.teamId, invitation.mapId);
        else TeamControl.Instance.TeamRejectInvite(invitation.teamId, invitation.roleId);
        // If two players invite to team 7, answering one removes both entries, while the request
        // carries only the chosen one. The window closes once nothing is left.
        TeamMode.Instance.DropInvites(other => other.teamId == invitation.teamId);
        if (TeamMode.Instance.InviteList.Count == 0) CloseView();
    }
}
