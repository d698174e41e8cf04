namespace Realm.Game.Scene.Display;

// The body: loading it, and swapping one that only stands in for it.
public partial class BaseDisplay
{
    /// <summary>The body, or its texture, only stands in for one that is still to be downloaded.</summary>
    public bool bodyR, bodyTextureR;
    public OnFinish? realLoadCallBack;

    public SceneObject? body { get; protected set; }

    /// <summary>Where the body stands in its root at rest.</summary>
    public Vector3 OrignalLocalPos { get; set; }

    public Priority Priority => !isSence ? Priority.UIObj : Type switch
    {
        DisplayType.ROLE or DisplayType.ROLE_MODE => Priority.role,
        DisplayType.NPC or DisplayType.SERVER_NPC => Priority.npc,
        DisplayType.MONSTER => Priority.mon,
        DisplayType.PET => this is PetDisplay { MasterDisplay: MeDisplay master } && master == AppMap.Instance.me ? Priority.owner : Priority.pet,
        DisplayType.MAP_POINT => Priority.mp,
        DisplayType.Trap => Priority.trap,
        _ => Priority.mode,
    };

    /// <summary>Calls once the real body stands: at once when it does already.</summary>
    public void AddRealLoadCallBack(OnFinish call)
    {
        if (body.Alive() && !bodyR) call(this);
        else realLoadCallBack = call;
    }

    public void LoadMode()
    {
        if (vo is not { ClothUrl.Length: > 0 }) return;
        bodyR = bodyTextureR = false;
        if (vo.ModelID != "0") DoLoadMode(vo.ClothUrl, vo.Mapping);
        else LoadModelCallBack(new SceneObject(""), null, vo.ClothUrl, vo.Mapping, false);
    }

    public virtual void DoLoadMode(string? modUrl, string? mappingUrl) =>
        BatchLoader.LoadUnit(modUrl, mappingUrl, (go, texture, repTexture) => LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture), Priority);

    /// <summary>Shows what stands in for the body.</summary>
    public void LoadRepModel(bool repTexture)
    {
        bodyR = bodyTextureR = false;
        var (url, mapping) = (vo?.ClothUrl, vo?.Mapping);
        BatchLoader.LoadRepModel(url, (go, texture, flag) => LoadModelCallBack(go, texture, url, mapping, flag), repTexture, Priority);
    }

    /// <summary>A body has come. It takes the place of the old one in this frame, so that nobody sees two.</summary>
    public virtual void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (go == null) return;
        if (IsDetroyed)
        {
            callback = null;
            DestroyGo(modUrl, go);
            return;
        }
        var old = body;
        body = go;
        box = AdjustBox(go);
        AttachToParent(go, gameObject!);
        bodyTextureR = repTexture;
        bodyR = AssetManager.IsReplaceObj(go);
        Try(CleayBodyChildNodes);
        Try(AddOtherPart);
        DestroyGo(old);
        if (callback is { } created)
        {
            callback = null;
            Try(() => created(this));
            if (IsDetroyed) return;
        }
        if (isSence)
        {
            go.Name = "body";
            AddFootShadow();
            AdjustSceneLayer();
        }
        else if (go.Get<BoxCollider>() is { } unused) unused.Enabled = false;
        go.SetLayer(gameObject!.Layer);
        if (!bodyR) realLoadCallBack?.Invoke(this);
        AdjustParticleEffectScale(go);
    }

    /// <summary>What goes wrong with one part must not keep the actor from appearing.</summary>
    protected void Try(Action step)
    {
        try { step(); }
        catch (Exception error) { Log.Exception(error, $"new body of {Key}"); }
    }

    public void DestroyGo(string? url, SceneObject? go) => DestroyGo(go);

    public void DestroyGo(SceneObject? go)
    {
        if (go.Alive()) go.Destroy();
    }

    /// <summary>Takes the parts off a body that goes.</summary>
    public virtual void CleayBodyChildNodes() { }
    /// <summary>Puts the parts on a body that has come.</summary>
    public virtual void AddOtherPart() { }

    public virtual void CheckReplaceAssets()
    {
        if (!CheckReplacePart(bodyR, bodyTextureR, vo?.ClothUrl, vo?.Mapping)) return;
        bodyR = bodyTextureR = false;
        LoadMode();
    }

    /// <summary>Something only stands in, and the real files have all arrived.</summary>
    public bool CheckReplacePart(bool modelR, bool textureR, string? modelUrl, string? textureUrl) =>
        (modelR || textureR) && !(modelR && !Exists(modelUrl)) && !(textureR && !Exists(textureUrl));

    static bool Exists(string? url) => !string.IsNullOrEmpty(url) && GameDownLoadingManager.IsExists(url);
}
