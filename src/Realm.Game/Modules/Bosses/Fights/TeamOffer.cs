/*
 * Chooses between inviting, applying, changing and founding a team by whether the player and the
 * other one have a team. Changing and founding wait for the player's consent.
 */
namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>What the button for a common team does beside somebody who fights for the same boss.</summary>
static class TeamOffer
{
    const byte OfTheMap = 4;

    /// <param name="teamId">Theirs; 0 for none.</param>
    public static void Make(ulong roleId, uint teamId, string full, string changeTeam, string foundTeam)
    {
        var (teams, control) = (TeamMode.Instance, TeamControl.Instance);
        // A full team is tested first, so it only brings a message, even if the other has a team
        // to change to.
        if (teams.MyTeamInfo != null)
        {
            if (teams.IsTeamFull()) MessageManager.Show(Word(full));
            else if (teamId == 0) control.Invite(OfTheMap, roleId, false);
            else ConfirmMgr.Instance.ShowOkCancelAlert(Word(changeTeam), ConfirmCommands.OK_CANCEL, () =>
            {
                (teams.joinNewTeam, teams.newTeamId) = (true, teamId);
                // The new team is noted before quitting, so that it is known when the old one is
                // left.
                control.QuitTeam();
            });
        }
        else if (teamId != 0) control.ApplyTeam(teamId);
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word(foundTeam), ConfirmCommands.OK_CANCEL, () =>
        {
            control.CreateTeam(MapParser.Instance.MapId, false);
            control.Invite(OfTheMap, roleId, false);
        });
    }
}
