namespace Realm.Game.Combat.Visual;

/// <summary>
/// Shows all effects of the scene and of the windows: loads them, keeps up to 21 copies of each to use again, and makes those
/// that can wait one a frame.
/// </summary>
public sealed partial class EffectMgr
{
    public const string MAIN_EFFECT_LAYER = "Default";
    public const string UI_EFFECT_LAYER = "UIEffect";

    public static readonly EffectMgr Instance = new();

    /// <summary>The effect that a window asked for last.</summary>
    public string Id { get; private set; } = "";

    public SceneObject MainEffectRoot => field.Alive() ? field : field = new SceneObject("MainEffectRoot") { SurvivesSceneChange = true };

    // Effects of windows

    public void CreateUIEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null, bool needCache = true, EffectCreateCallback? createdCallBack = null,
        bool isFullUI = false, bool isAbsUrl = false, bool isFast = false, Priority priority = Priority.UIObj) { } // TODO
    public void CreateInternalUIEffect(string url, Vector3 pos, EffectCallback? playedCallBack, bool needCache, EffectCreateCallback? createdCallBack,
        bool isFullUI = false, bool isFast = false, Priority priority = Priority.UIObj) { } // TODO
    public void CreateMoveUIEffect(string id, Vector3 star, Vector3 end, float time, bool needClearRenders = true, bool needDestory = true, SceneObject? parent = null) { } // TODO

    // Effects of the scene

    public void CreateMainEffect(string effectId, Vector3 pos, bool autoDestroy = true, EffectCallback? playedCallBack = null, bool needCache = true, float lastTime = 0,
        float baseY = 0, EffectCreateCallback? createdCallback = null, bool isAbsUrl = false, bool needRotation = true, Priority p = Priority.sceneEff) { } // TODO
    public void CreateInternalMainEffect(string url, Vector3 pos, bool autoDestroy, EffectCallback? playedCallBack, bool needCache, float lastTime,
        EffectCreateCallback? createdCallBack, float baseY, bool needRotation = true, Priority p = Priority.sceneEff) { } // TODO
    public void CreateMainFollowEffect(string effectId, SceneObject target, Vector3 offset, bool autoDestroy = true, EffectCallback? playedCallBack = null,
        EffectCreateCallback? createdCallBack = null, bool needCache = true, bool isAbsUrl = false, bool rotationForMain = false, bool needCheckIsMirror = false,
        Priority p = Priority.sceneEff) { } // TODO
    public void CreateStorySceneEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null, EffectCreateCallback? createdCallBack = null) { } // TODO
    public void CreateStoryMovieEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null) { } // TODO

    // Effects of skills

    public void CreateSkillEffect(Effect vo, bool mustCreate = true, bool fast = true) { } // TODO
    public void ShowBeAttackedEffect(ActionVo? vo, Vector3 point, Quaternion rotation, float y, EffectCallback? callback = null) { } // TODO
    public void ShowBeAttackedEffect(uint skillId, int index, bool isBullet, Vector3 point, Quaternion rotation, float y, EffectCallback? callback = null) { } // TODO

    // All of them end here

    public void CreateEffect(Effect vo, bool isFast, Priority priority) { } // TODO
    public void PreloadUIEffect(string effectId, EffectCreateCallback? callback = null) { } // TODO
    public void CacheEffect(string url, EffectCreateCallback? callback, Priority priority) { } // TODO

    // Ending them

    /// <summary>Takes away all effects, but not those that follow the local player if they may stay.</summary>
    public void Clear(bool clearMe = true) { } // TODO
    public void Clear(BaseSkillControler? skillController, bool excludeBullet = false) { } // TODO
    public void ClearFoTarget(SceneObject? target) { } // TODO
    public void RemoveEffect(string? effectUrl, bool needDestroy = true) { } // TODO
    public void RemoveEffectFromDic(string effectUrl, bool needDestroy = true) { } // TODO
    public void RemoveAllUIEffect() { } // TODO

    // Questions

    /// <summary>Packages of effects that followed the player to this map; who takes them over empties the list.</summary>
    public List<string> GetMyEffects() => []; // TODO
    public bool IsEffectStopped(string url) => true; // TODO
    public bool IsStoryMovieEffectStopped(string effectId) => true; // TODO
    public bool IsEffectPlaying(string url) => false; // TODO
    public SceneObject? GetEffectObject(string? url) => null; // TODO
    public SceneObject? GetMainEffectObject(string effectId, int index = 0) => null; // TODO
    public SceneObject? GetSkillEffectObject(string effectId, int index = 0) => null; // TODO
    public SceneObject? GetUIEffectObject(string effectId, int index = 0) => null; // TODO
    public SceneObject? GetStorySceneEffectObject(string effectId, int index = 0) => null; // TODO

    public void SetRenderQ(SceneObject? go, int queue = 5000) { } // TODO
    public void SetEffect(SceneObject obj, string layer, Vector3 pos, SceneObject? parent = null) { } // TODO
    public void ResetParticleSystem(SceneObject? effectObj) { } // TODO

    /// <summary>Once a frame.</summary>
    public void Update() { } // TODO
}
