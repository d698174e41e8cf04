/*
 * Ties function ids to the team screens they lead to: the Jump attribute on each method names its
 * id. The two quest jumps share Target, which is the first map of the quest's activity or NoTarget
 * when there is none.
 */
namespace Realm.Game.Modules.Teams;

/// <summary>The ways into teams and their dungeons.</summary>
public sealed class TeamJumps : Jumps
{
    const uint TeamQuestMap = 63000;

    /// <summary>Where the team quest is played.</summary>
    static uint Target => BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(Function.TeamQuest)?.map is [var first, ..]
        ? first : TeamMode.NoTarget;

    [Jump(Function.MyTeam)]
    void MyTeam()
    {
        // Without a team the jump does nothing.
        if (TeamMode.Instance.MyTeamInfo != null) TeamInfoView.Instance.OpenView();
    }

    [Jump(Function.TeamDungeons)]
    void Dungeons() => DungeonTeamView.Instance.OpenView(Id);

    [Jump(Function.TeamQuest)]
    void TeamQuest()
    {
        // Four cases: without a team one is founded for Target, a plain member gets a notice, a
        // leader whose team is set to TeamQuestMap goes straight to the finder, and a leader with
        // another target is asked first.
        if (TeamMode.Instance.MyTeamInfo is not { } team)
        {
            OpenFinder();
            TeamControl.Instance.CreateTeam(Target, false);
        }
        else if (!TeamMode.Instance.IsLeader()) MessageManager.Show(Word("UIGuideConst_400"));
        else if (team.mapId == TeamQuestMap) OpenFinder();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("UIGuideConst_2900", TeamMode.MapName(TeamQuestMap)), "OK_CANCEL", OpenFinder);
    }

    [Jump(Function.TeamQuestSearch)]
    void TeamQuestSearch() => TeamSelectView.Instance.OpenView(true, Target);

    static void OpenFinder() => TeamSelectView.Instance.OpenView(false, 0);
}
