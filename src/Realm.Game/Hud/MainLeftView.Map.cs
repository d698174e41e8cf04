/*
 * Shows the name and line of the current map and moves that strip on maps where a boss is named.
 * OnChangeScene, or the first opening of the view, runs ShowMap, which places the strip, fills it
 * in and then picks the tabs of the panel below. Later, CMessageModel codes move the strip and
 * MapMode codes rewrite its line number. Clicks open the map window or ask for the choice of a
 * line.
 */
namespace Realm.Game.Hud;

// Above the tabs: the map's name and the line on which the player is.
public sealed partial class MainLeftView
{
    static readonly Vector3 mapPlace = new(24.75f, 135.6f, 0);
    static readonly Vector2 besideBossName = new(0, -30), offScreen = new(0, 750);

    [Child("mapTop")]            SceneObject mapTop;
    [Child("map")]               SceneObject mapGo;
    [Child("map")]               UIAnchor mapAnchor;
    [Child("map/name")]          UILabel lab_map;
    [Child("map/line")]          Button btnLine;
    [Child("map/line/lineName")] UILabel map_line;

    static bool IsShowBossName => Map.IsDarkBoss || Map.IsZazeDoorBoss || Map.IsFalseWildLeaderMap || Map.IsWorldLeader || Map.IsSYMK;

    void InitMap()
    {
        mapAnchor.container = mapTop;
        btnLine.onClick += OnChangeLineBtnClick;
        mapGo.Get<Button>()?.onClick += OnClickMap;
    }

    public void OnChangeScene()
    {
        // The first scene can come before the layout is built; knowsMap then stays false and
        // HandleAfterOpenView calls ShowMap instead. The request below goes out in either case.
        if (Stands) ShowMap();
        SystemSettingMode.Instance.RequestMy_instance(SystemSettingMode.OwnLine);
    }

    void ShowMap()
    {
        knowsMap = true;
        PlaceMap(besideBossName);
        UpdateMapInfo();
        SetDefaultShow();
        ComeBack();
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        if (sender is not CMessageModel) return;
        if (code == CMessageModel.UPDATE_MAINICON_IN) PlaceMap(besideBossName);
        else if (code == CMessageModel.UPDATE_MAINICON_OUT) PlaceMap(offScreen);
    }

    /// <summary>
    /// The offset counts on maps with a boss name, where the anchor is enabled. Elsewhere the
    /// anchor is off and both message codes lead to mapPlace, so offScreen hides nothing there.
    /// </summary>
    void PlaceMap(Vector2 whereABossIsNamed)
    {
        (mapAnchor.unitOffset, mapAnchor.Enabled) = (whereABossIsNamed, IsShowBossName);
        if (IsShowBossName) mapAnchor.Place();
        else mapGo.LocalPosition = mapPlace;
    }

    public void UpdateMapInfo()
    {
        lab_map.text = Map.GetMapName(Map.MapId);
        // Needs a second entry that is not 0: [1, 2] has lines, while [1, 0], [1] and a missing
        // MapVo have none.
        bool lines = Map.MapVo?.role is [_, not 0, ..];
        btnLine.Owner.SetActive_EX(lines);
        bool hidden = Map.isChangeJobStageOne || Map.isChallengeBoss || Map.isChallengeBattle || Map.Is3_10 || Map.IsMySteriousPlacesMap
            || Map.IsHeroExpedition || Map.Is2_42 && GuildSecretAreaNewMode.Instance.ShowChallengeAdventure;
        // The small map has the name already; without lines there is nothing to add.
        SetMapState(lines && !hidden);
        // Called directly with its own code to fill in the number now, not at the next message.
        UpdateLine(MapMode.Instance, MapMode.UPDATE_LINE);
    }

    public void SetMapState(bool state)
    {
        if (Stands) mapGo.SetActive_EX(state);
    }

    void UpdateLine(object sender, int code)
    {
        if (code == MapMode.UPDATE_LINE) map_line.text = Word("MainLeftView_100", VoUtils.GetChineseNum((int)MapMode.Instance.Line));
    }

    void OnClickMap(SceneObject go)
    {
        if (Map.IsFirstMap) return;
        ViewManager.CloseAllView();
        MapView.Instance.OpenView();
    }

    void OnChangeLineBtnClick(SceneObject go)
    {
        if (!Map.IsFirstMap && !Map.Is2_42) SystemSettingMode.Instance.RequestMy_instance(SystemSettingMode.ChooseLine);
    }
}
