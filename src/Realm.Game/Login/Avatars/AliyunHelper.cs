/*
 * Uploads avatar pictures to the object store and downloads them to local files, full size or
 * resized. AsyncGetObject puts a wish into downNow, and Begin starts it unless another download is
 * running. The coroutine Get leaves its outcome in a one-element array, which TryCallback polls by
 * timer until Complete frees the place, starts the newest wish and tells the callbacks. Uploads
 * use the same polling but no queue. Init must run first, because without a client each transfer
 * fails.
 */
using System.Collections;

namespace Realm.Game.Login.Avatars;

public delegate void EtagCallback(string? etag);

/// <summary>A picture that is wanted, and by whom.</summary>
public sealed class DownItem(string fileToDownload, int w, int h)
{
    /// <summary>
    /// The local path of the full-size picture; its file name alone is the object's name in the
    /// store.
    /// </summary>
    public readonly string fileToDownload = fileToDownload;
    public readonly List<EtagCallback> etagCallback = [];
    /// <summary>0 or less is the full size.</summary>
    public readonly int w = w, h = h;

    /// <summary>
    /// Both sides must be positive: 128 by 0 counts as full size.
    /// </summary>
    public bool IsResized => w > 0 && h > 0;
    /// <summary>
    /// For "a/7" at 128 by 128 this gives "a/7_128_128", the same path that AliyunDownImageHelper
    /// builds for its widget, so the two must change together.
    /// </summary>
    public string LocalPath => IsResized ? $"{fileToDownload}_{w}_{h}" : fileToDownload;
}

/// <summary>
/// The way to the store of avatar pictures. An object is called like the local file. One picture comes at a time, and the newest wish first:
/// the player is looking at that one now.
/// </summary>
public sealed class AliyunHelper
{
    /// <summary>
    /// Counts the running download too, since that stays in downNow until Complete.
    /// </summary>
    const int MostWaiting = 10;
    const float PollSeconds = 0.5f;
    const int MostBytes = 8 * 1024 * 1024;

    static AliyunHelper? instance;
    static Preferences? owner;

    /// <summary>Another start of the program begins anew.</summary>
    public static AliyunHelper Instance
    {
        get
        {
            // A changed Preferences object marks the new start. The fresh instance has an empty
            // queue and no client until Init is called on it.
            if (instance == null || owner != Platform.Preferences) (instance, owner) = (new(), Platform.Preferences);
            return instance;
        }
    }

    public ObjectStore? client;
    /// <summary>
    /// Oldest first; the next download is taken from the end.
    /// </summary>
    public List<DownItem> downNow = [];
    public bool onDownload;
    DownItem? running;

    /// <summary>Runs again after the settings have changed.</summary>
    public void Init() => client = new(GameConfig.AliYun_endpoint ?? "", GameConfig.AliYun_Key, GameConfig.AliYun_Psw);

    /// <summary>Looks every half a second whether a transfer has left its result: a text, or nothing when it has failed.</summary>
    public void TryCallback(string?[] eTag, EtagCallback etagCallback) => Platform.Timers.After(PollSeconds, () =>
    {
        // While the slot holds its starting value the transfer is under way and a new timer is
        // set, so a transfer must write its outcome on every path or the polling goes on.
        if (eTag[0] == "") TryCallback(eTag, etagCallback);
        else etagCallback(eTag[0]);
    });

    // ---- up

    public void AsyncPutObject(string filePath, EtagCallback? etagCallback)
    {
        string?[] result = [""];
        if (etagCallback != null) TryCallback(result, etagCallback);
        Platform.Tasks.Start(Put(filePath, result));
    }

    IEnumerator Put(string filePath, string?[] result)
    {
        using var file = WebRequest.Get(Path.GetFullPath(filePath));
        yield return file;
        string? error = file.Error ?? (client == null ? "the store of pictures is not set up" : null);
        if (error == null)
        {
            using var request = client!.Put(GameConfig.AliYun_Bucket ?? "", Path.GetFileName(filePath), file.Bytes,
                new Dictionary<string, string> { ["Cache-Control"] = "No-Cache", ["Content-Type"] = "png" });
            yield return request;
            error = request.Error;
            result[0] = error == null ? Tag(request) : null;
        }
        else result[0] = null;
        if (error != null) MyDebug.LogWarning($"{filePath} was not uploaded: {error}");
    }

    /// <summary>
    /// Strips the quotes around the ETag; a reply without one becomes "none", so that a finished
    /// transfer does not look like one still under way.
    /// </summary>
    static string Tag(WebRequest request) => request.Header("ETag").Trim('"') is { Length: > 0 } tag ? tag : "none";

    // ---- down

    public void AsyncGetObject(string fileToDownload, EtagCallback? etagCallback, int w, int h)
    {
        // Two full-size wishes match whatever their sizes, while resized ones must agree in both.
        // A match keeps its place in the queue.
        var item = downNow.Find(known => known.fileToDownload == fileToDownload && known.IsResized == (w > 0 && h > 0) && (!known.IsResized || known.w == w && known.h == h));
        if (item == null)
        {
            // With ten known, an eleventh pushes out the oldest that is not running, and its
            // callbacks go with it.
            downNow.Add(item = new(fileToDownload, w, h));
            // The one that is on its way is no longer waiting.
            if (downNow.Count > MostWaiting) downNow.Remove(downNow.First(known => known != running));
        }
        if (etagCallback != null)
        {
            // Equal delegates are kept once, so asking twice does not bring two calls.
            item.etagCallback.Remove(etagCallback);
            item.etagCallback.Add(etagCallback);
        }
        Begin(item);
    }

    void Begin(DownItem item)
    {
        if (onDownload) return;
        (onDownload, running) = (true, item);
        string?[] result = [""];
        TryCallback(result, tag => Complete(item, tag));
        Platform.Tasks.Start(Get(item, result));
    }

    IEnumerator Get(DownItem item, string?[] result)
    {
        string draft = item.LocalPath + ".part", name = Path.GetFileName(item.fileToDownload);
        string? error = client == null ? "the store of pictures is not set up" : null;
        if (error == null)
        {
            RangeDownload.Remove(draft);
            using var request = client!.Get(GameConfig.AliYun_Bucket ?? "", name, item.IsResized ? $"image/resize,m_fixed,w_{item.w},h_{item.h}" : "", draft);
            yield return request;
            error = request.Error;
            // The worker reports by setting either kept or error, and the coroutine looks at both
            // once a frame.
            bool kept = false;
            // Only a whole picture takes the place of an older one.
            if (error == null)
                Platform.Workers.Run("keep a picture", () => Keep(draft, item.LocalPath), _ => kept = true, failure => error = failure.Message);
            while (error == null && !kept) yield return null;
            if (error == null) result[0] = $"{Path.GetFileName(item.LocalPath)}#{Tag(request)}";
        }
        if (error == null) yield break;
        result[0] = null;
        MyDebug.LogWarning($"{name} was not downloaded: {error}");
    }

    static bool Keep(string draft, string path)
    {
        try
        {
            // The size is checked before the draft is read into memory; exactly 8 MiB still
            // passes.
            if (RangeDownload.GetFileLeng(draft) > MostBytes) throw new InvalidDataException("no avatar is that large");
            // Only an exception matters here, as the result is dropped: it keeps the draft from
            // replacing the older picture.
            PictureFile.Read(File.ReadAllBytes(draft), path);
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch
        {
            RangeDownload.Remove(draft);
            throw;
        }
    }

    void Complete(DownItem item, string? tag)
    {
        (onDownload, running) = (false, null);
        // The item leaves the queue before its callbacks run, so one that asks for the same
        // picture again makes a new item and does not change the list being walked.
        downNow.Remove(item);
        if (downNow.Count > 0) Begin(downNow[^1]);
        if (tag == null) return;
        foreach (var callback in item.etagCallback)
        {
            try { callback(tag); }
            catch (Exception error) { Log.Exception(error, $"who wanted {item.fileToDownload}"); }
        }
    }
}
