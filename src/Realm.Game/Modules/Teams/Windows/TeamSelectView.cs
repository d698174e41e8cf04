/*
 * Lists the teams of a chosen activity and lets the player apply to them or found one. Opening
 * fills the activities through UpdateMapList, which calls Choose; that asks the server for the
 * teams, and the answer arrives as UPDATE_TEAM_LIST, is kept in CurDate and drawn sorted. Later
 * choices and sortings run through the same methods, with curMap and CurDate as the shared state.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The finder of a player without a team: the teams of an activity, to join one or to found another.</summary>
public sealed class TeamSelectView : BaseView<TeamSelectView>
{
    const float BetweenApplications = 0.1f;

    public override string url => "UI/team/TeamSelectView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.TeamFinder;

    [Child("targetlist/grid")] UIGrid targetlistGrid;
    [Child("sort/lvl")]        UIToggle tog_SortLvl;
    [Child("sort/num")]        UIToggle tog_SortNum;
    [Child("teamlist")]        UIScrollView teamlist;
    [Child("teamlist/grid")]   UIGrid teamListGrid;
    [Child("bg/ListBg/Label")] EmptyNote noTeams;
    [Child("btn_flash")]       Button btn_flash;
    [Child("btn_match")]       Button btn_match;
    [Child("btn_create")]      Button btn_create;
    [Child("btn_help")]        Button btn_help;

    public bool ShowMask;
    /// <summary>The map whose activity is chosen at first.</summary>
    public uint InitMapId;
    public List<PTeamSnapshot>? CurDate;
    public TeampMap? curMap;
    List<TeampMap> targets = [];

    /// <summary>Who has a team sees that instead.</summary>
    public void OpenView(bool ShowMask, uint OpenMapId)
    {
        // TeamInfoView.OpenView sends players without a team back here, but MyTeamInfo is set in
        // this branch, so the two do not call each other in a circle.
        if (TeamMode.Instance.MyTeamInfo != null)
        {
            if (IsOpened) CloseView();
            if (TeamView.Instance.IsOpened) TeamView.Instance.CloseView();
            TeamInfoView.Instance.OpenView();
            return;
        }
        (this.ShowMask, InitMapId) = (ShowMask, OpenMapId);
        OpenView();
    }

    public override void Init()
    {
        (btn_flash.onClick, btn_match.onClick, btn_create.onClick) = (OnFlash, OnMatch, OnCreate);
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
        tog_SortLvl.onChange = tog_SortNum.onChange = OnSortChange;
    }

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView() => UpdateMapList(TeamMode.Instance.GetTeampTypeList());

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_TEAM_LIST && param is TeamViewListMsg_50_15 reply) UpdateTeamList(CurDate = reply.list);
    }

    public override void OnReturn() => btn_create.PressByKey();

    // ---- drawing

    public void UpdateMapList(List<TeampMap> list)
    {
        targets = list;
        // Falls back to the first activity if none fits InitMapId, so the list must not be empty.
        // InitMapId then returns to 0 and does not affect a later filling.
        Choose(TeamMode.TypeFor(list, InitMapId) ?? list[0]);
        InitMapId = 0;
    }

    public void UpdateTeamList(List<PTeamSnapshot> list)
    {
        // Sorts CurDate itself, and stably: after sorting by level and then by number, teams of
        // equal number stay in order of level.
        list.StableSort(OnSort);
        teamListGrid.Fill<FinderTeamRow, PTeamSnapshot>(list);
        noTeams.Show(list.Count == 0);
    }

    /// <summary>
    /// Larger values come first: for levels 40 and 50 the result is 10, which puts the 50 ahead.
    /// </summary>
    public int OnSort(PTeamSnapshot p1, PTeamSnapshot p2) => tog_SortLvl.value ? p2.lvl - p1.lvl : p2.memberNum - p1.memberNum;

    // ---- clicks

    void Choose(TeampMap target)
    {
        // Set before the rows are filled, because they are compared with it to find the chosen
        // one.
        curMap = target;
        TargetRow.Fill(targetlistGrid, targets, other => other == curMap, Choose);
        teamlist.ResetPosition();
        TeamControl.Instance.GetTeamList(target.Id);
    }

    void OnSortChange(bool state)
    {
        if (state && CurDate != null) UpdateTeamList(CurDate);
    }

    public void OnFlash(SceneObject go)
    {
        if (curMap == null) return;
        TeamControl.Instance.GetTeamList(curMap.Id);
        MessageManager.Show(Word("TeamSelectView_300"));
    }

    /// <summary>Applies to every listed team; once one has said yes, the rest is not sent.</summary>
    public void OnMatch(SceneObject go)
    {
        if (CurDate is not { Count: > 0 })
        {
            MessageManager.Show(Word("TeamSelectView_100"));
            return;
        }
        // Spreads the applications out: the first goes with delay 0, the second with 0.1, the
        // third with 0.2.
        foreach (var (place, team) in CurDate.Index())
            Main.Session.After(place * BetweenApplications, () => TeamControl.Instance.ApplyTeam(team.id));
        TeamMode.Instance.isJoin = true;
        MessageManager.Show(Word("TeamSelectView_200"));
    }

    public void OnCreate(SceneObject go)
    {
        // Set before the request, so that TeamInfoView finds it when it opens for the new team.
        TeamInfoView.Instance.isMyCreateTeam = true;
        // Without an activity, or with one whose mapId is 0, the map of MapParser is used.
        TeamControl.Instance.CreateTeam(curMap is { mapId: not 0 } ? curMap.mapId : MapParser.Instance.MapId, false);
        CloseView();
    }
}
