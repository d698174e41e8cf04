using System.Collections;

namespace Realm.Game.Login.Avatars;

/// <summary>
/// Shows the picture that a player has uploaded in a texture widget, while that is on the screen. Widgets of one size share a picture; where there
/// is no file yet, it is fetched in that size.
/// </summary>
public sealed class AliyunDownImageHelper : SeenComponent
{
    const string Placeholder = "sq";

    static readonly AvatarPictures pictures = new();
    public static readonly Dictionary<string, Picture> cachedAssets = pictures.Loaded;
    public static readonly Dictionary<string, int> cachedLinks = pictures.Holders;
    public static readonly List<string> loadingUrl = pictures.Loading;

    [OwnState] public string path = "";
    [OwnState] public UITexture? texture;
    [OwnState] bool isAdd;
    /// <summary>The shared picture that it shows or waits for.</summary>
    [OwnState] string? loadUrl;

    /// <param name="fileName">The player's id, which names the picture.</param>
    public static void LoadImage(string fileName, UITexture texture)
    {
        var helper = texture.Owner.GetOrAdd<AliyunDownImageHelper>();
        (helper.path, helper.texture) = (RoleMode.GetAvatarImageFilePath(fileName), texture);
        if (helper.visible) helper.LoadImage();
    }

    protected override void Appeared() => LoadImage();

    protected override void Destroyed()
    {
        ClearCache();
        base.Destroyed();
    }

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
        yield return pictures.Load(key, key, () => texture.Alive() && loadUrl == key && !isAdd, Show, Failed);

        void Show(Picture picture) => (texture.mainTexture, isAdd) = (picture, true);

        void Failed(string? reason)
        {
            if (errorCallBack != null) errorCallBack();
            else MyDebug.LogWarning($"{key}: {reason}");
        }
    }

    /// <summary>Lets go of the shared picture; the last one to do so removes it.</summary>
    public void ClearCache()
    {
        if (loadUrl is { } key && isAdd) pictures.LetGo(key);
        (loadUrl, isAdd) = (null, false);
    }
}
