using System.Collections;

namespace Realm.Game.Login.Avatars;

/// <summary>
/// Shows the picture that a player has uploaded in a texture widget, while that is on the screen. Widgets of one size share a picture; where there
/// is no file yet, it is fetched in that size.
/// </summary>
public sealed class AliyunDownImageHelper : Component
{
    const int LongestWait = 300;
    const float CheckSeconds = 1, LeastStagger = 0.1f, MostStagger = 0.5f, ViewMargin = 0.1f;
    const string Placeholder = "sq";

    public static readonly Dictionary<string, Picture> cachedAssets = [];
    /// <summary>How many widgets show each of them.</summary>
    public static readonly Dictionary<string, int> cachedLinks = [];
    static readonly List<string> loadingUrl = [];

    [OwnState] public string path = "";
    [OwnState] public UITexture? texture;
    [OwnState] bool visible, isAdd;
    [OwnState] Camera? gameCamera;
    [OwnState] double upDateTime;
    /// <summary>The shared picture that it shows or waits for.</summary>
    [OwnState] string? loadUrl;

    /// <param name="fileName">The player's id, which names the picture.</param>
    public static void LoadImage(string fileName, UITexture texture)
    {
        var helper = texture.Owner.GetOrAdd<AliyunDownImageHelper>();
        (helper.path, helper.texture) = (RoleMode.GetAvatarImageFilePath(fileName), texture);
        if (helper.visible) helper.LoadImage();
    }

    protected override void LateStep()
    {
        double now = Platform.Clocks.Real;
        // Widgets that come together look at different moments.
        if (upDateTime == 0) upDateTime = now - float.Lerp(LeastStagger, MostStagger, Platform.Random.NextSingle());
        if (now - upDateTime <= CheckSeconds) return;
        upDateTime = now;
        if (!gameCamera.Alive() && (gameCamera = GameUtils.FindCameraForLayer(Owner.Layer)) == null) return;
        bool seen = gameCamera.WorldToViewport(Owner.Position)
            is { X: >= -ViewMargin and <= 1 + ViewMargin, Y: >= -ViewMargin and <= 1 + ViewMargin };
        if (seen == visible) return;
        visible = seen;
        if (visible) LoadImage();
    }

    protected override void Deactivated() => visible = false;
    protected override void Destroyed() => ClearCache();

    public void LoadImage()
    {
        if (!texture.Alive() || path.Length == 0) return;
        var (file, widget) = (path, texture);
        LoadFilePath(file, widget, () => AliyunHelper.Instance.AsyncGetObject(file, _ => OnDownloadAvatarResult(file, widget), widget.width, widget.height));
    }

    public void LoadFilePath(string url, UITexture texture, Action? errorCallBack) => CoroutineManager.StartCoroutine(LoadTexture("file://" + url, texture, errorCallBack));

    public void OnDownloadAvatarResult(string path, UITexture texture)
    {
        ClearCache();
        // The widget may show somebody else by now.
        if (texture.Alive() && path == this.path) LoadFilePath(path, texture, null);
    }

    IEnumerator LoadTexture(string url, UITexture texture, Action? errorCallBack)
    {
        if (!texture.Alive()) yield break;
        string key = $"{url}_{texture.width}_{texture.height}";
        if (loadUrl == key && texture.mainTexture is { } shown && shown.Name != Placeholder) yield break;
        ClearCache();
        loadUrl = key;
        for (int frames = 0; loadingUrl.Contains(key) && frames < LongestWait; frames++) yield return null;
        if (!Wants(key, texture)) yield break;
        if (cachedAssets.TryGetValue(key, out var shared))
        {
            Show(key, texture, shared);
            yield break;
        }
        if (!loadingUrl.Contains(key)) loadingUrl.Add(key);
        using var request = WebRequest.GetPicture(key);
        try { yield return request; }
        finally { loadingUrl.Remove(key); }
        if (!Wants(key, texture)) yield break;
        // One that had tired of waiting may have been faster.
        if ((cachedAssets.GetValueOrDefault(key) ?? request.Picture) is { } picture) Show(key, texture, picture);
        else if (errorCallBack != null) errorCallBack();
        else MyDebug.LogWarning($"{key}: {request.Error}");
    }

    /// <summary>The widget lives, and has not been given another picture meanwhile.</summary>
    bool Wants(string key, UITexture texture) => texture.Alive() && loadUrl == key && !isAdd;

    void Show(string key, UITexture texture, Picture picture)
    {
        texture.mainTexture = picture;
        cachedAssets[key] = picture;
        cachedLinks[key] = cachedLinks.GetValueOrDefault(key) + 1;
        isAdd = true;
    }

    /// <summary>Lets go of the shared picture; the last one to do so removes it.</summary>
    public void ClearCache()
    {
        if (loadUrl is { } key && isAdd && --cachedLinks[key] == 0)
        {
            cachedLinks.Remove(key);
            cachedAssets.Remove(key);
        }
        (loadUrl, isAdd) = (null, false);
    }
}
