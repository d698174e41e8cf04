/*
 * Asks the asset manager for a picture by address and puts it on the widget when the answer comes.
 * Activated, Load and Execute lead to one request, Show takes its answer, and step tells which
 * stage the loader is in. A failed request is repeated from LateStep in builds with sub-packages.
 * The turning mark is itself a loaded picture that all loaders share through static fields, with a
 * list of calls for those that needed it before it came.
 */
using System.Runtime.CompilerServices;
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

public enum LoadStep { None, Loading, LoadSucc, LoadFaild }

/// <summary>
/// Fills the texture widget on its object with the picture of a package. While a package that comes later is not here yet, a dark ground with a
/// turning mark stands there.
/// </summary>
public sealed class UITextureLoader : Component
{
    const string loadingTexURL = "UI/TextureLoader/loading.assetbundle";
    const int FramesBetweenTries = 5, MarkSize = 24;
    /// <summary>Pictures are drawn for a smaller screen.</summary>
    const float PictureScale = 1.5f;

    /// <summary>Address without its ending.</summary>
    public string? url;
    public Picture? texture;
    public bool makePixelPerfect = true, unLoadOnDestroy = true, showLoading = true, autoLoad = true;
    [OwnState] public LoadStep step;
    [OwnState] public int resLoadHZ;
    [OwnState] public SceneObject? bg, loading;
    [OwnState] public UITexture? tex;
    [OwnState] public Action? onComplete;

    public static PictureData? bgTex;
    public static LoadStep loadingTexStep;
    public static Picture? loadingTex;
    public static List<Action>? loadingTexCBList;
    public static int loadingResLoadHZ;
    public static IAssetManager? assetManager;

    /// <summary>Which address each picture came from.</summary>
    static readonly ConditionalWeakTable<Picture, string> names = [];

    public string URL => string.IsNullOrEmpty(url) ? "" : url + ".assetbundle";
    /// <summary>
    /// Loaded once, but the picture has since been taken off the widget; Load may then ask again
    /// although step is not None.
    /// </summary>
    public bool HasUnload => step == LoadStep.LoadSucc && tex?.mainTexture == null;

    protected override void Created()
    {
        tex = Owner.Get<UITexture>();
        // Black at half its strength.
        bgTex ??= new(2, 2, [0, 0, 0, 128, 0, 0, 0, 128, 0, 0, 0, 128, 0, 0, 0, 128]);
        if (loadingTexStep == LoadStep.None) LoadMark();
    }

    protected override void Activated()
    {
        if (autoLoad) Load();
    }

    protected override void Destroyed()
    {
        if (unLoadOnDestroy && URL != "") assetManager?.UnloadAsset(URL);
    }

    public void Load(string? url, Action? onComplete = null)
    {
        (this.url, this.onComplete) = (url, onComplete);
        Execute();
    }

    public void Execute()
    {
        // Without this, Load would turn back at a step of Loading, LoadFaild or LoadSucc.
        step = LoadStep.None;
        Load();
    }

    public void Load()
    {
        // A window may ask before it is shown.
        tex ??= Owner.Get<UITexture>();
        if (!tex.Alive() || URL == "" || assetManager == null || step != LoadStep.None && !HasUnload) return;
        // Kept for the answer, since url may change while the request is under way.
        string asked = URL;
        // The widget already shows the picture of this address, for instance after Execute with
        // the same url: no request is made, and its size stays as it is.
        if (tex.mainTexture is { } shown && names.TryGetValue(shown, out var name) && name == asked)
        {
            if (showLoading) Loading(false);
            step = LoadStep.LoadSucc;
            return;
        }
        step = LoadStep.Loading;
        // Comes before the request: an answer given at once hides the cover again, and in the
        // other order the cover would stay on top of the picture.
        if (showLoading && AppStart.isSubPackage && !assetManager.IsExists(asked)) Loading(true);
        assetManager.LoadTextrue(asked, picture => Show(asked, picture));
    }

    void Show(string asked, Picture? picture)
    {
        // An answer for an earlier address is dropped, so a slow old picture can't replace a newer
        // one. The loader or its widget may also be gone by now.
        if (asked != URL || !this.Alive() || !tex.Alive()) return;
        tex.mainTexture = picture;
        if (picture == null)
        {
            (step, resLoadHZ) = (LoadStep.LoadFaild, 0);
            return;
        }
        if (showLoading) Loading(false);
        if (makePixelPerfect)
            (tex.width, tex.height) = ((int)MathF.Ceiling(picture.Width * PictureScale), (int)MathF.Ceiling(picture.Height * PictureScale));
        step = LoadStep.LoadSucc;
        names.AddOrUpdate(picture, asked);
        // Taken out before the call, so it runs once, and a callback that starts another Load
        // keeps the new onComplete it passes. After a failure it stays in place for the next try.
        var complete = onComplete;
        onComplete = null;
        complete?.Invoke();
    }

    /// <summary>What failed is tried again when its package may have arrived meanwhile.</summary>
    protected override void LateStep()
    {
        if (!AppStart.isSubPackage || assetManager is not { } assets) return;
        // Looks for the package at the 5th, 10th, 15th step after a failure, and goes through
        // Execute because Load refuses a step of LoadFaild.
        if (step == LoadStep.LoadFaild && ++resLoadHZ % FramesBetweenTries == 0 && assets.IsExists(URL)) Execute();
        // The count is shared, and each loader that steps raises it: with five of them the check
        // comes in every frame.
        if (loadingTexStep == LoadStep.LoadFaild && ++loadingResLoadHZ % FramesBetweenTries == 0 && assets.IsExists(loadingTexURL)) LoadMark();
    }

    // ---- what stands there meanwhile

    static void LoadMark()
    {
        // Set before the request, so that loaders created while it runs don't ask for the mark a
        // second time.
        loadingTexStep = LoadStep.Loading;
        if (assetManager == null) MarkLoaded(null);
        else assetManager.LoadTextrue(loadingTexURL, MarkLoaded);
    }

    static void MarkLoaded(Picture? picture)
    {
        loadingTex = picture;
        if (picture == null)
        {
            (loadingTexStep, loadingResLoadHZ) = (LoadStep.LoadFaild, 0);
            return;
        }
        loadingTexStep = LoadStep.LoadSucc;
        // The list is detached before its calls run, so a call that adds to it starts a new list
        // and does not disturb this loop. When the mark fails, the list is kept for the next try.
        var waiting = loadingTexCBList;
        loadingTexCBList = null;
        foreach (var call in waiting ?? []) call();
    }

    public void Loading(bool state)
    {
        if (!tex.Alive()) return;
        if (!state)
        {
            bg?.SetActive_EX(false);
            loading?.SetActive_EX(false);
            return;
        }
        if (bg.Alive()) bg.SetActive_EX(true);
        else
        {
            // Made at the first need and only switched on and off afterwards, so the ground keeps
            // the size the widget had at that moment.
            bg = Part("bg", 1, tex.width, tex.height, out var ground);
            ground.mainTexture = bgTex;
        }
        if (loading.Alive())
        {
            loading.SetActive_EX(true);
            return;
        }
        loading = Part("loading", 2, MarkSize, MarkSize, out var mark);
        mark.mainTexture = loadingTex;
        loading.Add(new TweenRotation { to = new(0, 0, 360), duration = 0.4f, style = TweenStyle.Loop }).PlayForward();
        // The mark turns without a picture until the shared one arrives; by then its widget may
        // have been destroyed, hence the check.
        if (loadingTexStep != LoadStep.LoadSucc) (loadingTexCBList ??= []).Add(() => { if (mark.Alive()) mark.mainTexture = loadingTex; });
    }

    SceneObject Part(string name, int over, int width, int height, out UITexture widget)
    {
        var part = new SceneObject(name, Owner);
        // Depth puts the parts in order: over a picture at depth 5 the ground lies at 6 and the
        // mark at 7.
        widget = part.Add(new UITexture { width = width, height = height, depth = tex!.depth + over });
        return part;
    }
}
