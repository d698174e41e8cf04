/*
 * Lists the teams for a chosen target and asks the server for them again at a fixed interval.
 * OpenView keeps the wanted map, and HandleAfterOpenView fills the picker and selects the matching
 * target. Choices go through Select, which sets curMap for matching and selectMapID for refreshing
 * and creating. OnFlash sends the request; the answer returns as an update of TeamMode to
 * DataUpdatedWithParam, which refills the grid.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The finder for one map or dungeon. It keeps its list fresh by itself.</summary>
public sealed class TeamView : BaseView<TeamView>
{
    const float RefreshSeconds = 5;
    /// <summary>So many harder maps may follow a dungeon's own.</summary>
    const uint HarderMaps = 2;

    public override string url => "UI/team/TeamView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("btn_choose")]    Button btn_choose;
    [Child("teamlist/grid")] UIGrid teamListGrid;
    [Child("btn_flash")]     Button btn_flash;
    [Child("btn_match")]     Button btn_match;
    [Child("btn_create")]    Button btn_create;
    [Child("superMapList")]  SceneObject superMapList;

    /// <summary>0 lists all teams.</summary>
    public uint selectMapID;
    public TeampMap? curMap;
    uint initMapId;
    double time;
    TargetPicker picker = null!;

    /// <summary>Who has a team sees that instead.</summary>
    public void OpenView(uint initMapId)
    {
        if (TeamMode.Instance.MyTeamInfo != null)
        {
            if (IsOpened) CloseView();
            TeamInfoView.Instance.OpenView();
            return;
        }
        this.initMapId = initMapId;
        OpenView();
    }

    public override void Init()
    {
        // Opening a group hides the match button until Select decides again from the chosen
        // target's is_match.
        picker = new(superMapList, OnMapToggle, OnDifficulty) { OnGroup = () => btn_match.SetActive(false) };
        (btn_choose.onClick, btn_flash.onClick) = (_ => OnChoose(), _ => OnFlash());
        (btn_match.onClick, btn_create.onClick) = (_ => OnMatch(), _ => OnCreate());
    }

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        UpdateMapList(TeamMode.Instance.GetTeampMapList(), true);
        TeamControl.Instance.GetTeamList(0);
        // The line above has already asked for all teams, so without a target it is enough to
        // start the timer. With one, OnFlash asks for the narrower list and starts the timer
        // itself.
        if (selectMapID != 0) OnFlash();
        else time = Platform.Clocks.Game;
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_TEAM_LIST && param is TeamViewListMsg_50_15 reply) UpdateTeamList(reply.list);
    }

    public override void Update()
    {
        // Counted from the last request, by hand or not: after one at 100 and a click at 103, the
        // next goes out at 108.
        if (Platform.Clocks.Game - time >= RefreshSeconds) OnFlash();
    }

    public override void OnReturn() => btn_create.PressByKey();

    // ---- drawing

    /// <param name="isInit">Also chooses the target that the window was opened for.</param>
    public void UpdateMapList(List<TeampMap> list, bool isInit)
    {
        picker.Offer(list);
        if (!isInit) return;
        // An entry covers its own map and the HarderMaps after it: one with map 100, if above
        // AllTargets, is found for 100 to 102 but not for 103. On then gives the target the exact
        // map asked for.
        if (list.Find(target => target.mapId > TeamMode.AllTargets && initMapId >= target.mapId && initMapId <= target.mapId + HarderMaps) is { } wanted)
            Select(wanted.On(initMapId), TeamMode.MapName(initMapId));
        else btn_match.SetActive(false);
        // The wanted map serves one opening. A 0 matches no entry, since it would have to reach a
        // mapId above AllTargets.
        initMapId = 0;
    }

    public void UpdateDiff(uint diff) => picker.ShowDifficulties(diff);
    public void UpdateTeamList(List<PTeamSnapshot> list) => teamListGrid.Fill<DungeonTeamRow, PTeamSnapshot>(list);

    void Select(TeampMap target, string name)
    {
        (curMap, btn_choose.text) = (target, name);
        // The team list request knows "all" as 0, so the picker's AllTargets is translated here.
        selectMapID = target.mapId == TeamMode.AllTargets ? 0 : target.mapId;
        btn_match.SetActive(target.is_match);
    }

    // ---- clicks

    public void OnChoose()
    {
        if (picker.IsShown) picker.Hide();
        else picker.Show();
    }

    void OnMapToggle(TeampMap target)
    {
        Select(target, target.mapName);
        // This must follow Select, because OnFlash sends the selectMapID that was set there.
        OnFlash();
        if (target.diff != 0) UpdateDiff(target.diff);
    }

    void OnDifficulty(uint step)
    {
        if (curMap == null) return;
        Select(curMap.On(curMap.mapId + step), TeamMode.MapName(curMap.mapId + step));
        OnFlash();
    }

    /// <summary>Brings a row into view.</summary>
    public void OnCenter(SceneObject row)
    {
        if (row.Entry<DungeonTeamRow, PTeamSnapshot>() is { } entry) teamListGrid.Owner.Get<UIList>()?.ScrollTo(entry.index);
    }

    public void OnFlash()
    {
        time = Platform.Clocks.Game;
        TeamControl.Instance.GetTeamList(selectMapID);
    }

    public void OnMatch()
    {
        if (curMap == null) return;
        TeamCopyMode.Instance.StartMatch(curMap.mapId);
        CloseView();
    }

    public void OnCreate()
    {
        // Set before the request goes out, so that it already stands when the answer arrives.
        TeamInfoView.Instance.isMyCreateTeam = true;
        // Without a target the team is created for the MapId of MapParser.
        TeamControl.Instance.CreateTeam(selectMapID != 0 ? selectMapID : MapParser.Instance.MapId, false);
    }
}
