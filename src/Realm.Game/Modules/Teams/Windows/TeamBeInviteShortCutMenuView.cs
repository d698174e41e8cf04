/*
 * Prompts for the first entry of TeamMode.InviteList and moves on when that entry changes. Without
 * a team, accepting goes straight to the server. With one, the player must first confirm leaving:
 * the invitation is kept in asked, twoSure is set, and QuitTeam is sent. TakeChosenInvite then
 * hands the invitation over for the step after leaving.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The oldest invitation into a team.</summary>
public sealed class TeamBeInviteShortCutMenuView : WaitingPrompt<TeamBeInviteShortCutMenuView>
{
    /// <summary>The player leaves the team in order to follow an invitation.</summary>
    public bool twoSure;
    public uint curTeamId;
    /// <summary>The invitation on the prompt, and the one that the question about leaving names.</summary>
    TeamInviteMsg_50_4? shown, asked;

    protected override float Lifetime => TeamMode.Instance.BeInviteCD;
    /// <summary>
    /// Running out of time drops the invitation without calling TeamRejectInvite.
    /// </summary>
    protected override void TimedOut() => DropShown();

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);
    public override void HandleAfterOpenView() => ShowFirstInvite();

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // Drawing restarts the time, so it happens only when another invitation has come to the
        // front. One that is added behind it leaves the prompt as it is.
        if (IsOpened && code is TeamMode.UPDATE_BE_INVITE or TeamMode.UPDATE_REMOVE_INVITE
            && TeamMode.Instance.InviteList.FirstOrDefault() != shown) ShowFirstInvite();
    }

    public void ShowFirstInvite()
    {
        shown = TeamMode.Instance.InviteList.FirstOrDefault();
        if (shown == null)
        {
            CloseView();
            return;
        }
        StartTime();
        curTeamId = shown.teamId;
        lab_name.text = Word("TeamBeInviteShortCutMenuView.Inviter", UILabel.Literal(shown.name), shown.lvl);
    }

    void DropShown() => TeamMode.Instance.DropInvites(invitation => invitation == shown);

    public override void OnCancelBtnClick(SceneObject go)
    {
        if (shown != null && !TeamMode.Instance.IsTeamNull()) TeamControl.Instance.TeamRejectInvite(shown.teamId, shown.roleId);
        DropShown();
    }

    public override void OnOKBntClick(SceneObject go)
    {
        if (shown == null) return;
        if (TeamMode.Instance.IsTeamNull())
        {
            TeamMode.Instance.isExit = true;
            TeamControl.Instance.AgreeInvite(shown.teamId, shown.mapId);
            return;
        }
        // Kept apart from shown, because the prompt can move to the next invitation while the
        // question is still open. Both answers must concern the one it named.
        asked = shown;
        ConfirmMgr.Instance.ShowCommonAlert2(
            Word("TeamBeInviteShortCutMenuView_100") + ChatText.Name(shown.name) + Word("TeamBeInviteShortCutMenuView_200"),
            Word("TeamBeInviteShortCutMenuView_300"), DetermineInvit, Word("TeamBeInviteShortCutMenuView_400"),
            CancelInvit, Word("TeamBeInviteShortCutMenuView_500"));
    }

    public void DetermineInvit()
    {
        // Set before the request to leave, so that TakeChosenInvite finds the choice whenever the
        // departure is handled.
        twoSure = true;
        TeamControl.Instance.QuitTeam();
    }

    public void CancelInvit()
    {
        if (asked != null) TeamControl.Instance.TeamRejectInvite(asked.teamId, asked.roleId);
        if (IsOpened) CloseView();
    }

    /// <summary>The invitation for which the player has left the team, once; also when it has left the prompt meanwhile.</summary>
    public TeamInviteMsg_50_4? TakeChosenInvite()
    {
        // Read before the mark is cleared, so a second call returns null, as does a departure for
        // other reasons.
        var chosen = twoSure ? asked : null;
        twoSure = false;
        return chosen;
    }
}
