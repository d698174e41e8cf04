/*
 * Passes each question on to the map, mode, camera or ground-check code when it is asked and
 * stores nothing, so no answer here can go stale.
 */
namespace Realm.Game.Scene.Map;

/// <summary>Answers what shared code asks about the current map.</summary>
public sealed class MapLink : IMapLink
{
    static MapParser Map => MapParser.Instance;

    public SysMapVo? MapVo => Map.MapVo;
    public bool IsBloodRuin => Map.IsBloodRuin;
    public bool Is3_10 => Map.Is3_10;
    public bool IsTeamMap => Map.IsTeamMap;
    public bool isChallengeBoss => Map.isChallengeBoss;
    public bool IsHeroExpedition => Map.IsHeroExpedition;
    public bool IsMySteriousPlacesMap => Map.IsMySteriousPlacesMap;
    public bool IsPvpSoloMap => Map.IsPvpSoloMap;
    public bool NeedSyn => Map.NeedSyn;
    public bool DisableInput => MapMode.DisableInput;
    /// <summary>
    /// Null as long as there is no MyCamera instance, so callers must allow for that.
    /// </summary>
    public Camera? SceneCamera => MyCamera.Instance?.MainCamera;
    /// <summary>
    /// Callers choose only the map; the other arguments are fixed here for all who come through
    /// this link.
    /// </summary>
    public void ChangeScene(uint mapId) => MapMode.Instance.changeScene(mapId, true, 0, 0, 0, null, false, false, true);
    public bool CheckGround(float x1, float y1, float x2, float y2, out int tx, out int ty) => VectorUtils.CheckGround(x1, y1, x2, y2, out tx, out ty);
}
