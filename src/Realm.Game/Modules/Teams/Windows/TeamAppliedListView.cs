/*
 * Lists the applications to the player's team and sends the leader's answers through TeamControl.
 * Opening the window requests the list; it arrives later as UPDATE_TEAM_APPLY_LIST, and
 * DataUpdatedWithParam keeps it in apply_list and redraws. AgreeAll works from that kept list, so
 * it answers only what the window has last received.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>Those who ask the leader to let them in.</summary>
public sealed class TeamAppliedListView : BaseView<TeamAppliedListView>
{
    public override string url => "UI/team/TeamAppliedListView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("teamlist/grid")] UIGrid teamListGrid;
    [Child("desc")]          EmptyNote desc;
    [Child("auto")]          UIToggle togAuto;
    [Child("btn_clear")]     Button btn_clear;
    [Child("btn_agreeAll")]  Button btn_agreeAll;

    List<PTeamApply> apply_list = [];

    public override void Init()
    {
        (btn_clear.onClick, btn_agreeAll.onClick) = (_ => TeamControl.Instance.ClearApplyList(), _ => AgreeAll());
        togAuto.onChange = OnAuto;
    }

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        // Set without notifying, so that showing the setting does not count as a click on it.
        // Without a team the mark is off.
        togAuto.Set(TeamMode.Instance.MyTeamInfo?.autoJoin == TeamMode.OpenToAll, notify: false);
        TeamControl.Instance.GetApplyList();
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_TEAM_APPLY_LIST && param is List<PTeamApply> list) UpdateTeamList(apply_list = list);
    }

    public override void HandleBeforeCloseView()
    {
        // The team window is refreshed only when it is both open and built, since its controls are
        // touched.
        if (TeamInfoView.Instance is { IsOpened: true, isInited: true } team) team.UpdateAuto();
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => btn_agreeAll.PressByKey();

    public void UpdateTeamList(List<PTeamApply> list)
    {
        teamListGrid.Fill<ApplicantRow, PTeamApply>([.. list]);
        desc.Show(list.Count == 0);
        btn_clear.onlyRefuses = btn_agreeAll.onlyRefuses = list.Count == 0;
    }

    /// <summary>As many as there is room for.</summary>
    public void AgreeAll()
    {
        // With 2 of 4 places taken the first two applicants are accepted; with none free, nobody
        // is. The copy keeps the loop independent of changes to the list while answers go out.
        foreach (var applicant in apply_list.Take(TeamMode.MostMembers - TeamMode.Instance.Members.Count).ToArray())
            TeamControl.Instance.AnswerApply(applicant.id, true);
        CloseView();
    }

    /// <summary>The mark only shows the setting, which is changed among the others.</summary>
    public void OnAuto(bool state) { }
}
