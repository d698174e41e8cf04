namespace Realm.Game.Hud;

/// <summary>
/// The left side: quests and team in a panel that folds away, and above it the line of the map on which the player is. The panel
/// stays hidden as long as there is neither a quest nor a team to show.
/// </summary>
public sealed class MainLeftView : BaseView<MainLeftView>
{
    const uint FirstMap = 99999, GuildLand = 42000;
    const float Folded = -450;
    static readonly Vector3 buttonOut = new(159, 79.5f, 0), buttonIn = new(-109.5f, 79.5f, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("task")] SceneObject task;
    [Child("task/panel")] SceneObject panel;
    [Child("task/btnLeft")] Button btnLeft;
    [Child("map")] SceneObject mapGo;
    [Child("map/name")] UILabel lab_map;
    [Child("map/line")] Button btnLine;
    [Child("map/line/lineName")] UILabel map_line;

    bool isOpen = true, firstMapShow = true;

    static MapParser Map => MapParser.Instance;
    static bool HasPages => Map.MapId != GuildLand && (TaskModel.Instance.CurrentMainTaskVo != null || !TeamMode.Instance.IsTeamNull);

    // ---- set-up

    public override void Init()
    {
        btnLeft.onClick += OnClickFold;
        btnLine.onClick += OnChangeLineBtnClick;
        mapGo.Get<Button>()?.onClick += OnClickMap;
    }

    public override void RegisterUpdateHandler()
    {
        TaskModel.Instance.dataUpdated += UpdateTask;
        TeamMode.Instance.dataUpdated += UpdateTask;
        MapMode.Instance.dataUpdated += UpdateLine;
    }

    public override void CancelUpdateHandler()
    {
        TaskModel.Instance.dataUpdated -= UpdateTask;
        TeamMode.Instance.dataUpdated -= UpdateTask;
        MapMode.Instance.dataUpdated -= UpdateLine;
        base.CancelUpdateHandler();
    }

    public override void HandleAfterOpenView() => UpdateTask(this, 0);

    void UpdateTask(object sender, int code)
    {
        if (isInited && gameObject != null) task.SetActive_EX(HasPages);
    }

    // ---- the panel folds away

    void OnClickFold(SceneObject go) => FunctionMenuSwitch();

    void FunctionMenuSwitch()
    {
        isOpen = !isOpen;
        btnLeft.Owner.LocalAngles += new Vector3(0, 0, 180);
        Engine.Motion.TweenPosition.Begin(btnLeft.Owner, 0.15f, isOpen ? buttonOut : buttonIn);
        Engine.Motion.TweenPosition.Begin(panel, 0.2f, panel.LocalPosition with { X = isOpen ? 0 : Folded });
    }

    public void Show()
    {
        if (!firstMapShow || !isInited || gameObject == null) return;
        if (!isOpen) FunctionMenuSwitch();
        btnLeft.Owner.Active = true;
    }

    public void Hide()
    {
        if (!isInited || gameObject == null) return;
        if (isOpen) FunctionMenuSwitch();
        btnLeft.Owner.Active = false;
    }

    public void FirstMapShowHide(bool val)
    {
        firstMapShow = val;
        if (val) Show();
        else Hide();
    }

    /// <summary>The fight needs the room, except where the panel shows its score.</summary>
    public void OnEnterBattle()
    {
        if (!Map.IsGuildRobber && !Map.IsYearMonsterMap && !Map.IsHangUp) Hide();
    }

    // ---- the map

    public void OnChangeScene()
    {
        if (!isInited || gameObject == null) return;
        UpdateMapInfo();
        UpdateTask(this, 0);
    }

    public void UpdateMapInfo()
    {
        lab_map.text = Map.GetMapName(Map.MapId);
        bool lines = Map.MapVo?.role is [_, not 0, ..];
        btnLine.Owner.SetActive_EX(lines);
        // The small map has the name already; without lines there is nothing to add.
        SetMapState(lines && !(Map.isChangeJobStageOne || Map.isChallengeBoss || Map.isChallengeBattle || Map.Is3_10 || Map.IsMySteriousPlacesMap || Map.IsHeroExpedition));
        UpdateLine(MapMode.Instance, MapMode.UPDATE_LINE);
    }

    public void SetMapState(bool state)
    {
        if (isInited && gameObject != null) mapGo.SetActive_EX(state);
    }

    void UpdateLine(object sender, int code)
    {
        if (code == MapMode.UPDATE_LINE) map_line.text = Word("MainLeftView_100", VoUtils.GetChineseNum((int)MapMode.Instance.Line));
    }

    void OnClickMap(SceneObject go)
    {
        if (Map.MapId == FirstMap) return;
        ViewManager.CloseAllView();
        MapView.Instance.OpenView();
    }

    void OnChangeLineBtnClick(SceneObject go)
    {
        if (Map.MapId != FirstMap && !Map.Is2_42) SystemSettingMode.Instance.RequestMy_instance(2);
    }
}
