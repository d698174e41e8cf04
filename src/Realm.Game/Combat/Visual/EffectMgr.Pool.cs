namespace Realm.Game.Combat.Visual;

// The queue of what can wait, and the copies. A copy is a holder with the loaded effect in it; it is busy while its controller is
// enabled, and hidden until the next request when it has ended.
public sealed partial class EffectMgr
{
    const int MostCopies = 21;

    /// <summary>All copies by their key: the address, or the address with a number.</summary>
    readonly Dictionary<string, SceneObject> effectDictionary = [];
    /// <summary>The keys that the copies of an address may have.</summary>
    readonly Dictionary<string, string[]> keysOf = [];
    readonly List<Effect> effectVos = [];
    readonly List<string> meEffects = [];
    /// <summary>Those that play or wait to. Ending one may end or start others: whoever walks the list does so from its end.</summary>
    readonly List<EffectControler> playing = [];
    /// <summary>Counts the maps: a bullet whose package comes late belongs to the one on which it was shot.</summary>
    int map;

    /// <summary>Those that are being shown, or wait to be.</summary>
    public IReadOnlyList<EffectControler> Playing => playing;

    /// <summary>Packages of effects that followed the player to this map; who takes them over empties the list.</summary>
    public List<string> GetMyEffects() => meEffects;

    public int WaitingCount => effectVos.Count;
    public int CopyCount => effectDictionary.Count;

    internal void Started(EffectControler controler)
    {
        if (!playing.Contains(controler)) playing.Add(controler);
    }

    internal void Ended(EffectControler controler) => playing.Remove(controler);

    // ---- from a request to an effect

    public void CreateInternalEffect(Effect vo, bool isCache, bool isFast, Priority priority)
    {
        if (!isFast)
        {
            vo.priority = priority;
            vo.EnterFrameUpdateCache = isCache;
            effectVos.Add(vo);
            return;
        }
        int shotOn = map;
        try
        {
            AssetManager.Instance.LoadAsset<SceneObject>(vo.URL, template => EffectLoaded(vo.IsBullet && shotOn != map ? null : template, vo, isCache), priority);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"the effect {vo.URL}");
        }
    }

    /// <summary>Once a frame: starts what was put off, and lets one waiting request go on.</summary>
    public void Update()
    {
        for (int i = playing.Count - 1; i >= 0; i--)
            if (i < playing.Count) playing[i].StartWhenDue();

        for (int i = 0; i < effectVos.Count; i++)
        {
            var vo = effectVos[i];
            if (AssetManager.Instance.GetResourceState(vo.URL) == 1) continue;
            effectVos.RemoveAt(i);
            CreateInternalEffect(vo, vo.EnterFrameUpdateCache, true, vo.priority);
            return;
        }
    }

    void EffectLoaded(SceneObject? template, Effect vo, bool isCache)
    {
        var holder = template.Alive() && (!vo.IsFollowEffect || vo.Target.Alive()) ? GetHierEffectObj(vo, template, isCache) : null;
        if (holder == null)
        {
            if (template.Alive() && vo.CreatedCallback != null && vo.Target is not { Destroyed: true })
                GameUtils.PrintWarning(vo.URL, Word("EffectMgr_100"));
            // Whoever waits for it must hear that nothing comes.
            Tell(vo, null);
            return;
        }
        CommonEffectControler.DoEffectObject(holder, vo.URL);
        if (!isCache)
        {
            Play(holder, vo);
            return;
        }
        var controler = holder.Get<EffectControler>() ?? AddControler(holder);
        controler.Enabled = false;
        holder.Active = false;
        Tell(vo, holder);
    }

    void Play(SceneObject holder, Effect vo)
    {
        if (vo.IsFollowEffect && !vo.Target.Alive()) return;
        holder.Active = false;
        holder.Rotation = SceneObject.FromAngles(vo.EulerAngles);
        if (vo.needCheckIsMirror) holder.LocalScale = vo.Scale;
        if (vo.IsBullet270Angle) EffectControler.MirrorBullet(holder);
        holder.Position = vo.BasePosition;
        holder.MoveAlong(vo.Offset);
        holder.SetDown();
        var controler = holder.Get<EffectControler>() ?? AddControler(holder);
        controler.Enabled = true;
        controler.SetVo(vo);
        Tell(vo, holder);
        controler.Restart();
    }

    static EffectControler AddControler(SceneObject holder)
    {
        var controler = holder.Add<EffectControler>();
        controler.Remember();
        return controler;
    }

    static void Tell(Effect vo, SceneObject? made)
    {
        var created = vo.CreatedCallback;
        vo.CreatedCallback = null;
        created?.Invoke(made);
    }

    // ---- copies

    string[] Keys(string url)
    {
        if (keysOf.TryGetValue(url, out var keys)) return keys;
        keys = new string[MostCopies];
        for (int i = 0; i < MostCopies; i++) keys[i] = url + GetSuffix(i);
        return keysOf[url] = keys;
    }

    static bool IsFree(SceneObject holder, bool isCache) => holder.Get<EffectControler>() is not { } controler || !controler.Enabled && !isCache;

    /// <summary>A copy that rests, without loading anything.</summary>
    SceneObject? FindIdle(Effect vo)
    {
        foreach (string key in Keys(vo.URL))
        {
            CheckEffectNull(key);
            if (!effectDictionary.TryGetValue(key, out var holder)) return null;
            if (!IsFree(holder, false)) continue;
            AssetManager.Instance.UpdateAssetTime(vo.URL);
            return Take(key, holder, vo);
        }
        return null;
    }

    /// <summary>The copy that will play a request; none when all of them are busy.</summary>
    SceneObject? GetHierEffectObj(Effect vo, SceneObject template, bool isCache)
    {
        foreach (string key in Keys(vo.URL))
        {
            CheckEffectNull(key);
            if (!effectDictionary.TryGetValue(key, out var holder)) effectDictionary.Add(key, holder = MakeCopy(key, vo, template));
            else if (!IsFree(holder, isCache)) continue;
            return Take(key, holder, vo);
        }
        return null;
    }

    SceneObject Take(string key, SceneObject holder, Effect vo)
    {
        vo.DictKey = key;
        GiveBack(holder, vo);
        if (vo.NeedRotationForMain && MyCamera.Instance?.MainCamera is { } camera) holder.Child(0)?.Rotation = camera.Owner.Rotation;
        int layer = vo.UIEffect ? Layers.UIEffect : Layers.Default;
        if (holder.Layer != layer || holder.Child(0)?.Layer != layer) holder.SetLayer(layer);
        return holder;
    }

    SceneObject? HomeOf(Effect vo) => !vo.NeedCache ? null : vo.UIEffect ? UIEffectRoot : MainEffectRoot;

    /// <summary>Windows put effects under their own parts, size them and bind them to widgets; the next user wants none of that.</summary>
    void GiveBack(SceneObject holder, Effect vo)
    {
        if (HomeOf(vo) is var home && holder.Parent != home) holder.SetParent(home, keepWorldPlace: false);
        holder.LocalScale = Vector3.One;
        if (holder.Get<UIDrawBinding>() is not { } binding) return;
        binding.Remove();
        holder.Get<DrawGroup>()?.Remove();
    }

    SceneObject MakeCopy(string key, Effect vo, SceneObject template)
    {
        // Nothing in it lives before it is placed.
        var holder = new SceneObject(key, HomeOf(vo)) { Active = false };
        var copy = template.Clone(holder);
        copy.LocalPosition = default;
        return holder;
    }

    // ---- ending them

    /// <summary>Takes away all effects, but not those that follow the local player if they may stay.</summary>
    public void Clear(bool clearMe = true)
    {
        effectVos.Clear();
        var me = clearMe ? null : AppMap.Instance.me?.gameObject;
        foreach (var (key, holder) in effectDictionary.ToArray())
        {
            if (holder.Alive())
            {
                var controler = holder.Get<EffectControler>();
                if (me.Alive() && controler?.Effect is { } vo && vo.Target == me)
                {
                    string asset = AssetManager.GetAssetKey(vo.URL);
                    if (!meEffects.Contains(asset)) meEffects.Add(asset);
                    continue;
                }
                controler?.Clear(false);
            }
            effectDictionary.Remove(key);
            holder.Destroy();
        }
    }

    /// <summary>Nothing flies on into the next map: actors of the last one may have shot while it was loading.</summary>
    public void EndBullets()
    {
        map++;
        for (int i = playing.Count - 1; i >= 0; i--)
            if (i < playing.Count && playing[i].Effect is { IsBullet: true }) playing[i].Clear();
        effectVos.RemoveAll(static vo => vo.IsBullet);
    }

    /// <summary>Ends what a skill controller shows; its bullets and buffs may go on.</summary>
    public void Clear(BaseSkillControler? skillController, bool excludeBullet = false)
    {
        if (skillController == null) return;
        var body = skillController.GetDisplay().body;
        for (int i = playing.Count - 1; i >= 0; i--)
            if (i < playing.Count && playing[i].Effect is { } vo && vo.SkillController == skillController
                && (!excludeBullet || !vo.IsBullet && !vo.IsBuffSkillEffect && vo.Target == body)) playing[i].Clear();
        for (int i = effectVos.Count - 1; i >= 0; i--)
            if (effectVos[i].SkillController == skillController) effectVos.RemoveAt(i);
    }

    /// <summary>Ends what follows an object.</summary>
    public void ClearFoTarget(SceneObject? target)
    {
        if (target == null) return;
        for (int i = playing.Count - 1; i >= 0; i--)
            if (i < playing.Count && playing[i].Effect?.Target == target) playing[i].Clear();
        for (int i = effectVos.Count - 1; i >= 0; i--)
            if (effectVos[i].Target == target) effectVos.RemoveAt(i);
    }

    public void RemoveEffect(string? effectUrl, bool needDestroy = true)
    {
        if (string.IsNullOrEmpty(effectUrl)) return;
        effectVos.RemoveAll(vo => vo.URL == effectUrl);
        RemoveEffectFromDic(effectUrl, needDestroy);
    }

    public void RemoveEffectFromDic(string effectUrl, bool needDestroy = true)
    {
        if (effectDictionary.Remove(effectUrl, out var holder) && needDestroy) holder.Destroy();
    }

    public void RemoveAllUIEffect()
    {
        foreach (var (key, holder) in effectDictionary.ToArray())
            if (holder.Get<EffectControler>()?.Effect is { UIEffect: true }) RemoveEffectFromDic(key);
        effectVos.RemoveAll(static vo => vo.UIEffect);
    }

    /// <summary>Forgets a copy that somebody else destroyed.</summary>
    public void CheckEffectNull(string effectUrl)
    {
        if (effectDictionary.TryGetValue(effectUrl, out var holder) && !holder.Alive()) effectDictionary.Remove(effectUrl);
    }

    // ---- questions

    bool Waits(string url) => effectVos.Exists(vo => vo.URL == url);

    /// <summary>Copies that rest count as well; see <see cref="IsEffectPlaying"/> for what is to be seen.</summary>
    public bool IsEffectStopped(string url) => !effectDictionary.Keys.Any(key => key.StartsWith(url, StringComparison.Ordinal)) && !Waits(url);

    public bool IsEffectPlaying(string url) =>
        effectDictionary.Any(copy => copy.Key.StartsWith(url, StringComparison.Ordinal) && copy.Value is { Destroyed: false, Active: true }) || Waits(url);

    public SceneObject? GetEffectObject(string? url) => string.IsNullOrWhiteSpace(url) ? null : effectDictionary.GetValueOrDefault(url);
}
