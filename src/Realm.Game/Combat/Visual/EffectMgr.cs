/*
 * Turns requests from windows, scenes and skills into Effect objects and hands them to the pool in
 * the other half of the class. Most go through CreateEffect, which sorts out empty addresses, to
 * CreateInternalEffect: a fast request loads at once, while the others join effectVos, from which
 * Update lets one go on at a time. CacheEffect skips that gate because it wants an idle copy, and
 * CreateSkillEffect first tries to play a resting copy without loading. Callers get the finished
 * object through CreatedCallback, which receives null when loading fails or all copies are busy.
 */
using Realm.Engine.Effects;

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

    const string EggEffect = EffectId.EGG_EFFECT;
    const float EggTime = 3;
    const float BeforeCamera = 40;
    const int MostWaiting = 2;

    SceneObject? mainEffectRoot, uiEffectRoot;

    /// <summary>The effect that a window asked for last.</summary>
    public string Id { get; private set; } = "";

    public SceneObject MainEffectRoot => Root(ref mainEffectRoot, "MainEffectRoot", Layers.Default);
    SceneObject UIEffectRoot => Root(ref uiEffectRoot, "UIEffectRoot", Layers.UIEffect);

    /// <summary>
    /// The root is made at first use and made again if it has been destroyed, so read the
    /// properties and not the fields. It outlives scene changes, and with it the cached copies that
    /// hang below it.
    /// </summary>
    static SceneObject Root(ref SceneObject? root, string name, int layer) =>
        root.Alive() ? root : root = new SceneObject(name) { Layer = layer, SurvivesSceneChange = true };

    // ---- effects of windows

    public void CreateUIEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null, bool needCache = true, EffectCreateCallback? createdCallBack = null,
        bool isFullUI = false, bool isAbsUrl = false, bool isFast = false, Priority priority = Priority.UIObj)
    {
        // Must be set before the call below, which compares Id with EggEffect to choose how long
        // the effect lasts.
        Id = effectId;
        CreateInternalUIEffect(isAbsUrl ? effectId : UrlUtils.GetUIEffectUrl(effectId), pos, playedCallBack, needCache, createdCallBack, isFullUI, isFast, priority);
    }

    public void CreateInternalUIEffect(string url, Vector3 pos, EffectCallback? playedCallBack, bool needCache, EffectCreateCallback? createdCallBack,
        bool isFullUI = false, bool isFast = false, Priority priority = Priority.UIObj)
    {
        if (string.IsNullOrWhiteSpace(url)) return;
        var camera = EffectCameraMgr.Instance;
        // The camera is opened before its position is read for the new effect.
        if (!camera.CameraEnabled) camera.OpenCamera();
        // The caller's Z is replaced so that the effect stands 40 in front of the camera: with the
        // camera at Z -10, a pos of (5, 7, 99) becomes (5, 7, 30). LastTime is 3 for the egg
        // effect and 0 for the rest.
        CreateEffect(new Effect
        {
            URL = url, BasePosition = pos with { Z = camera.CameraPosition.Z + BeforeCamera }, PlayedCallback = playedCallBack, CreatedCallback = createdCallBack,
            AutoDestroy = true, UIEffect = true, isFullScreen = isFullUI, NeedCache = needCache, LastTime = Id == EggEffect ? EggTime : 0,
        }, isFast, priority);
    }

    /// <summary>An effect over all windows, put before the picture of a parent if there is one.</summary>
    public void CreateMoveUIEffect(string id, Vector3 star, Vector3 end, float time, bool needClearRenders = true, bool needDestory = true, SceneObject? parent = null) =>
        CreateUIEffect(id, star, null, false, made =>
        {
            // Null comes here when loading failed or no copy was free.
            if (!made.Alive()) return;
            made.SetLayer(Layers.TopUI);
            if (!parent.Alive()) return;
            // AddLayer binds the drawing order at once, but a layer new to the component is set
            // only in its LateStep; until then TopUI holds. Without a sprite below the parent the
            // target is null.
            made.GetOrAdd<EffectDepth>().AddLayer(parent.GetBelow<UISprite>(includeInactive: true), LayerType.UI);
            // From here on the holder dies with the parent. If it lives, GiveBack moves it away
            // again before its next use.
            made.SetParent(parent);
        });

    // ---- effects of the scene

    public void CreateMainEffect(string effectId, Vector3 pos, bool autoDestroy = true, EffectCallback? playedCallBack = null, bool needCache = true, float lastTime = 0,
        float baseY = 0, EffectCreateCallback? createdCallback = null, bool isAbsUrl = false, bool needRotation = true, Priority p = Priority.sceneEff) =>
        CreateInternalMainEffect(isAbsUrl ? effectId : UrlUtils.GetMainEffectUrl(effectId), pos, autoDestroy, playedCallBack, needCache, lastTime, createdCallback, baseY, needRotation, p);

    public void CreateInternalMainEffect(string url, Vector3 pos, bool autoDestroy, EffectCallback? playedCallBack, bool needCache, float lastTime,
        EffectCreateCallback? createdCallBack, float baseY, bool needRotation = true, Priority p = Priority.sceneEff)
    {
        // A blank address ends the request silently: neither callback is called.
        if (string.IsNullOrWhiteSpace(url)) return;
        // Passing false for isFast puts the request into the queue, so nothing is shown before a
        // later Update picks it.
        CreateEffect(new Effect
        {
            URL = url, BasePosition = pos, PlayedCallback = playedCallBack, CreatedCallback = createdCallBack, LastTime = lastTime,
            AutoDestroy = autoDestroy, NeedCache = needCache, NeedRotationForMain = needRotation,
        }, false, p);
    }

    public void CreateMainFollowEffect(string effectId, SceneObject target, Vector3 offset, bool autoDestroy = true, EffectCallback? playedCallBack = null,
        EffectCreateCallback? createdCallBack = null, bool needCache = true, bool isAbsUrl = false, bool rotationForMain = false, bool needCheckIsMirror = false,
        Priority p = Priority.sceneEff)
    {
        string url = isAbsUrl ? effectId : UrlUtils.GetMainEffectUrl(effectId);
        if (string.IsNullOrWhiteSpace(url)) return;
        // Position and scale are those of the target at the time of the request, and target must
        // not be null. The request waits in the queue, so the target may be gone when the effect
        // has loaded; EffectLoaded then makes no copy and reports null. Play applies Scale only
        // when needCheckIsMirror is set.
        CreateEffect(new Effect
        {
            URL = url, BasePosition = target.Position, Scale = target.LocalScale, IsFollowEffect = true, Offset = offset, Target = target,
            PlayedCallback = playedCallBack, CreatedCallback = createdCallBack, AutoDestroy = autoDestroy, NeedCache = true,
            NeedRotationForMain = rotationForMain, needCheckIsMirror = needCheckIsMirror,
        }, false, p);
    }

    public void CreateStorySceneEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null, EffectCreateCallback? createdCallBack = null) =>
        CreateInternalMainEffect(UrlUtils.GetStorySceneEffectUrl(effectId), pos, true, playedCallBack, true, 0, createdCallBack, 0);

    public void CreateStoryMovieEffect(string effectId, Vector3 pos, EffectCallback? playedCallBack = null, EffectCreateCallback? created = null) =>
        CreateInternalUIEffect(UrlUtils.GetStoryMovieEffectUrl(effectId), pos, playedCallBack, true, created);

    // ---- effects of skills

    /// <summary>What need not be seen is left out when much is going on, or when the player hides what others do.</summary>
    public void CreateSkillEffect(Effect vo, bool mustCreate = true, bool fast = true)
    {
        // With mustCreate set, neither test counts. Otherwise two waiting requests still let this
        // one in and three drop it. A dropped request calls none of its callbacks.
        if (!mustCreate && (vo.IsOtherPlayerSkillEffect && SystemSettingMode.Instance.sysScreenPlayerEffect || effectVos.Count > MostWaiting)) return;
        // A copy at hand starts in the same frame, so that a blow and its spark are seen together.
        if (fast && UrlUtils.isIdValid(vo.URL) && FindIdle(vo) is { } idle) Play(idle, vo);
        else CreateEffect(vo, fast, Priority.skillEff);
    }

    public void ShowBeAttackedEffect(ActionVo? vo, Vector3 point, Quaternion rotation, float y, EffectCallback? callback = null)
    {
        if (vo != null) ShowBeAttackedEffect(vo.SkillId, vo.HurtEffectIndex, vo.IsBullet, point, rotation, y, callback);
    }

    public void ShowBeAttackedEffect(uint skillId, int index, bool isBullet, Vector3 point, Quaternion rotation, float y, EffectCallback? callback = null)
    {
        string url = UrlUtils.GetSkillEffectUrl(BaseSkillControler.GetTargetEffectId(skillId, index, isBullet) ?? "");
        if (url == "") return;
        var angles = SceneObject.ToAngles(rotation);
        // The effect is turned to face against the given rotation: a Y angle of 30 becomes -150.
        // The false at the end is mustCreate, so a hit effect is dropped when the queue is long,
        // but a resting copy can still start at once.
        CreateSkillEffect(new Effect
        {
            URL = url, BasePosition = point, Offset = new(0, y, 0), EulerAngles = angles with { Y = angles.Y - 180 }, NeedCache = true, PlayedCallback = callback,
        }, false);
    }

    // ---- all of them end here

    public void CreateEffect(Effect vo, bool isFast, Priority priority)
    {
        // Blank addresses and "0" count as no effect and are dropped without a callback. The false
        // is isCache: what passes here is played once loaded, not stored.
        if (!string.IsNullOrWhiteSpace(vo.URL) && vo.URL != "0") CreateInternalEffect(vo, false, isFast, priority);
    }

    public void PreloadUIEffect(string effectId, EffectCreateCallback? callback = null) => CacheEffect(UrlUtils.GetUIEffectUrl(effectId), callback, Priority.UIObj);

    /// <summary>Puts one more idle copy into the pool.</summary>
    public void CacheEffect(string url, EffectCreateCallback? callback, Priority priority)
    {
        // With isCache set, a resting copy does not count as free, so a further copy is made,
        // hidden and with its controller disabled. When all 21 keys are taken the callback gets
        // null. Whether the address contains "UI/" decides the root and layer of the copy.
        if (!string.IsNullOrWhiteSpace(url))
            CreateInternalEffect(new Effect { URL = url, CreatedCallback = callback, NeedCache = true, UIEffect = url.Contains("UI/") }, true, true, priority);
    }

    // ---- questions

    public bool IsStoryMovieEffectStopped(string effectId) => IsEffectStopped(UrlUtils.GetStoryMovieEffectUrl(effectId));

    /// <summary>
    /// Gives "" for 0 and "_3" for 3. Keys builds the pool's keys with it and the getters below
    /// look copies up with it, so both depend on the same form.
    /// </summary>
    public static string GetSuffix(int index) => index < 1 ? "" : $"_{index}";

    /// <summary>
    /// The index is the number of the copy, from 0 to 20. A resting, hidden copy is returned as
    /// well; null means that no copy has that key.
    /// </summary>
    public SceneObject? GetMainEffectObject(string effectId, int index = 0) => GetEffectObject(UrlUtils.GetMainEffectUrl(effectId) + GetSuffix(index));
    public SceneObject? GetSkillEffectObject(string effectId, int index = 0) => GetEffectObject(UrlUtils.GetSkillEffectUrl(effectId) + GetSuffix(index));
    public SceneObject? GetUIEffectObject(string effectId, int index = 0) => GetEffectObject(UrlUtils.GetUIEffectUrl(effectId) + GetSuffix(index));
    public SceneObject? GetStorySceneEffectObject(string effectId, int index = 0) => GetEffectObject(UrlUtils.GetStorySceneEffectUrl(effectId) + GetSuffix(index));

    // ---- helpers for who was given an effect

    /// <summary>The highest queue numbers lie over all windows.</summary>
    public void SetRenderQ(SceneObject? go, int queue = 5000)
    {
        // A queue below 5000 is not passed on but becomes a single step: 3000 binds with 1, 6000
        // with 6000.
        if (go.Alive()) UIDrawBinding.Bind(go, null, queue >= 5000 ? queue : 1);
    }

    public void SetEffect(SceneObject obj, string layer, Vector3 pos, SceneObject? parent = null)
    {
        if (parent.Alive()) obj.SetParent(parent);
        // Set after the parent, so that pos counts from the new parent.
        obj.LocalPosition = pos;
        SetRenderQ(obj);
        obj.SetLayer(Layers.Number(layer));
    }

    public void ResetParticleSystem(SceneObject? effectObj)
    {
        if (!effectObj.Alive()) return;
        // The walk reaches nested systems by itself, so each one restarts without its children.
        foreach (var system in effectObj.AllBelow<ParticleSystem>(includeInactive: true)) system.Restart(withChildren: false);
    }
}
