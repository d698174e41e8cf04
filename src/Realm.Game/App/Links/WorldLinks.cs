/*
 * Adapters for the world side: map, actors, login data and effects. Like the player's links they
 * keep nothing and ask the singletons on each call; some also fill in fixed arguments or narrow a
 * type on the way.
 */
namespace Realm.Game.App.Links;

public sealed class MapLink : IMapLink
{
    static MapParser Parser => MapParser.Instance;

    public SysMapVo? MapVo => Parser.MapVo;
    public bool IsBloodRuin => Parser.IsBloodRuin;
    public bool Is3_10 => Parser.Is3_10;
    public bool IsTeamMap => Parser.IsTeamMap;
    public bool isChallengeBoss => Parser.isChallengeBoss;
    public bool IsHeroExpedition => Parser.IsHeroExpedition;
    public bool IsMySteriousPlacesMap => Parser.IsMySteriousPlacesMap;
    public bool IsPvpSoloMap => Parser.IsPvpSoloMap;
    public bool NeedSyn => Parser.NeedSyn;
    public bool DisableInput => MapMode.DisableInput;
    /// <summary>
    /// Null as long as there is no MyCamera instance, so callers must be ready for a missing
    /// camera.
    /// </summary>
    public Camera? SceneCamera => MyCamera.Instance?.MainCamera;
    /// <summary>
    /// Only the map id comes from the caller; the other arguments are fixed here.
    /// </summary>
    public void ChangeScene(uint mapId) => MapMode.Instance.changeScene(mapId, false, 0, 0, 0, null, false, false, true);
    public bool CheckGround(float x1, float y1, float x2, float y2, out int tx, out int ty) => VectorUtils.CheckGround(x1, y1, x2, y2, out tx, out ty);
}

public sealed class ActorLink : IActorLink
{
    public IMeDisplay? Me => AppMap.Instance.me;
    public PlayerVo? GetPlayer(ulong id) => PlayerMgr.Instance.getPlayer(id);
    public void RemovePlayer(ulong id, bool delay, bool isRemoveLoveFollow) => PlayerMgr.Instance.removePlayer(id, delay, isRemoveLoveFollow);
    public void AddFllowLovePlayer(PlayerVo player, PMapLove partner) => MapMode.Instance.AddFllowLovePlayer(player, partner);
    /// <summary>
    /// A display that is not an ActionDisplay arrives as null; the cast does not throw.
    /// </summary>
    public void CheckBuffTriggerSkill(uint buffId, uint level, IActionDisplay display, bool isAdd) =>
        BuffMode.Instance.CheckBuffTriggerSkill(buffId, level, display as ActionDisplay, isAdd);
}

public sealed class LoginLink : ILoginLink
{
    public int ServerId => LoginMode.Instance.serverId;
    /// <summary>
    /// Reads serverTime, which GameConfig fills from the server's setting 414.
    /// </summary>
    public uint ServerOpened => LoginMode.Instance.serverTime;
    public bool IsAttention => LoginMode.IsAttention;
}

public sealed class EffectLink : IEffectLink
{
    /// <summary>
    /// The effect starts at the zero position and is handed over through the callback, whose
    /// argument may be null.
    /// </summary>
    public void CreateUIEffect(string effId, Action<SceneObject?> created) => EffectMgr.Instance.CreateUIEffect(effId, Vector3.Zero, createdCallBack: effect => created(effect));
    /// <summary>
    /// Does nothing when the object carries no EffectControler.
    /// </summary>
    public void SetLoop(SceneObject effect, bool loop) => effect.Get<EffectControler>()?.SetLoop(loop);
}
