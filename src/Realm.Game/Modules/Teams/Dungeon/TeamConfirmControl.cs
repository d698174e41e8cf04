/*
 * Runs the ready check from the player's side. IsTeamFull starts it on the leader's client,
 * through BeginCheck or, for BloodlineMap, through the prompts of TeamTaskTips. SendConfirmMsg
 * sends an answer, and the server's word on the check comes in as 49_5. Fun_49_5 hands it to
 * TeamConfirmModel, which opens or closes the window or changes the scene, or it answers no for a
 * player who cannot go along.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>Server traffic of the ready check before a dungeon.</summary>
public class TeamConfirmControl : BaseControl<TeamConfirmControl>
{
    const uint BloodlineMap = 30100;
    const int BloodlineQuest = 459;

    /// <summary>The player's last answer was a yes.</summary>
    public bool m_isConfirm;
    public bool SystemSettingModel { get; set; }

    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_49_5, Fun_49_5);

    /// <summary>Answers a check; the leader's yes begins one.</summary>
    public void SendConfirmMsg(uint mapId, byte confirm)
    {
        // Map 0 sends nothing and leaves m_isConfirm as it was.
        if (mapId == 0) return;
        Send(Module_49.write_49_5(mapId, confirm));
        m_isConfirm = confirm == TeamControl.Yes;
    }

    /// <summary>A team that has become full sets out for its target.</summary>
    public void IsTeamFull()
    {
        // Every client may call this, but only the leader's goes on, so a full team gets one check
        // and not one from each member. The pattern also turns away a missing team.
        if (!TeamMode.Instance.IsLeader() || TeamMode.Instance.MyTeamInfo is not { list.Count: TeamMode.MostMembers } team
            || !MapParser.Instance.IsWildMap) return;
        if (team.mapId == BloodlineMap) TeamTaskTips();
        else BeginCheck(team.mapId);
    }

    /// <summary>Asks the team; robots answer on this client.</summary>
    public void BeginCheck(uint mapId)
    {
        if (TeamMode.Instance.HasOnlyRobots()) DungeonTeamConfirmView.Instance.OpenView(mapId);
        else SendConfirmMsg(mapId, TeamControl.Yes);
    }

    public void TeamTaskTips()
    {
        if (!TeamMode.Instance.IsLeader()) return;
        if (TaskModel.Instance.TeamTask == null)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("TeamConfirmControl_200"), "OK_CANCEL", static () =>
            {
                if (BloodTaskMode.Instance.HasQuestsLeft) BloodTaskMode.Instance.TakeAndSetOut();
                else ExperienceMode.Instance.OpenExperieItem(BloodlineQuest);
            });
        else
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("TeamConfirmControl_100"), "OK_CANCEL", () =>
            {
                // The alert may be answered long after it opened, so the team is looked up again
                // at the click.
                if (TeamMode.Instance.MyTeamInfo == null) return;
                TeamControl.Instance.CallFollow();
                BloodTaskMode.Instance.OnTeamTask();
            });
    }

    void Fun_49_5(INetData data)
    {
        var reply = data.Read<TeamDungeonEnterConfirmMsg_49_5>();
        if (!Accepted(reply.code)) return;
        if (MapParser.Instance.IsWildMap || MapParser.Instance.isHangUpOnline || ChangeJobTaskModel.Instance.IsInMidMap())
        {
            // Set before the model runs, because UpdateConfirmView may open the window at once.
            TeamCopyMode.Instance.IntoMapId = reply.mapId;
            TeamConfirmModel.Instance.UpdateConfirmView(reply);
        }
        else if (reply.opType == TeamConfirmModel.UnderWay) SendConfirmMsg(reply.mapId, TeamControl.No);
    }
}
