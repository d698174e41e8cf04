/*
 * Brings the data archive of the running version onto the disk and unpacks it. CheckUpdate
 * compares the stored version with LocalApkVersion, then either unpacks an archive that is already
 * complete or starts a download. DownloadFromHttp runs as a task and leads to Unpack, which hands
 * UpdateDownLoad to a worker; UpdateProgress tells which stage is reached. Failures that are not
 * simply tried again end in Question, where the player chooses between another fetch and leaving.
 * LocalApkVersion and the package details must be set before CheckUpdate, which builds the paths
 * from them and picks the address.
 */
using System.Collections;
using System.Globalization;
using System.IO.Compression;

namespace Realm.Game.Resources.Update;

public enum UPDATE_PROGRESS_TYPE { DOWNLOADING = 1, UNZIPING, COMPLETE }

/// <summary>The package with the data of one version of the program.</summary>
public sealed record UpdateDataInfo(string version, string url, int size);

/// <summary>Fetches all data of an install that came without them, once for each version: one archive, unpacked among the updates.</summary>
public sealed class UpdateDataManager : Component
{
    /// <summary>Names the preference with the version whose data are in place.</summary>
    public const string DataVersion = "SplitDataVersion";

    static UpdateDataManager? instance;

    public string LocalUpdateZipPath = "", LocalPersistentDataPath = "";
    public string UpdatePkgUrl = "update.zip", LocalApkVersion = "";
    public int UpdatePkgSize;
    public List<UpdateDataInfo> updateDataInfos = [];
    public UPDATE_PROGRESS_TYPE UpdateProgress = UPDATE_PROGRESS_TYPE.COMPLETE;

    /// <summary>0 to 1; written while the archive is unpacked elsewhere.</summary>
    volatile float extractProgress;
    DownloadHelp? dl;

    /// <summary>The running try has brought something.</summary>
    bool goDown => dl?.Progressed == true;

    public static UpdateDataManager? Instance => instance.Alive() ? instance : null;

    protected override void Started() => instance = this;

    /// <summary>
    /// A transfer still running would otherwise keep its request open after its owner is gone.
    /// </summary>
    protected override void Destroyed() => dl?.Close();

    protected override void Step()
    {
        // Speaks during unpacking alone; while downloading, ShowDownload writes to the same line
        // and bar.
        if (UpdateProgress != UPDATE_PROGRESS_TYPE.UNZIPING) return;
        // Cut off, not rounded: 0.99999 shows as 99.99, so 100.00 does not appear before the last
        // file is out.
        float percent = MathF.Truncate(extractProgress * 10000) / 100;
        UpdateView.Instance.SetDataInfo(LanguageManager.GetWord("UpdateDataManager_100", Decimals(percent)), extractProgress);
    }

    static string Decimals(float number) => number.ToString("0.00", CultureInfo.InvariantCulture);

    void initPath()
    {
        LocalPersistentDataPath = AppStart.clientUpdate.persistentDataPath;
        // The version in the name keeps the archives of two versions apart, so a download does not
        // go on from the remains of another version's package.
        LocalUpdateZipPath = PackageFiles.Resolve(LocalPersistentDataPath, $"update_{LocalApkVersion}.zip");
    }

    // ---- what there is

    public void SetPkgConfig2(DataVO data)
    {
        // An answer without an address leaves both fields as they were, so address and size stay a
        // pair.
        if (data.url.Length > 0) (UpdatePkgUrl, UpdatePkgSize) = (data.url, data.size);
    }

    /// <summary>Reads the older form of the service's answer.</summary>
    public void SetPkgConfig(System.Xml.Linq.XElement root) => updateDataInfos =
    [
        .. root.Elements("data").Select(data => new UpdateDataInfo((string?)data.Attribute("version") ?? "", (string?)data.Attribute("url") ?? "",
            int.TryParse((string?)data.Attribute("size"), CultureInfo.InvariantCulture, out int size) ? size : 0)),
    ];

    public void SetPkgInfo()
    {
        // Overrides what SetPkgConfig2 has set when a version matches. Of several matches the last
        // one counts; without a match nothing changes.
        foreach (var info in updateDataInfos)
            if (info.version == LocalApkVersion) (UpdatePkgUrl, UpdatePkgSize) = (info.url, info.size);
    }

    /// <summary>Whether a package is due; then it is on its way.</summary>
    public bool CheckUpdate()
    {
        // Has to come first, because the test for an existing archive below needs
        // LocalUpdateZipPath.
        initPath();
        string known = Platform.Preferences.GetString(DataVersion);
        MyDebug.Log($"数据包版本：{known} apk版本：{LocalApkVersion}");
        if (known == LocalApkVersion)
        {
            MyDebug.Log("本地已经是最新的数据包,无需下载");
            return false;
        }
        SetPkgInfo();
        MyDebug.Log($"需下载数据包:{UpdatePkgUrl},size:{UpdatePkgSize}");
        if (new FileInfo(LocalUpdateZipPath) is { Exists: true } archive)
        {
            // A file of exactly the announced length is taken as complete and not fetched again;
            // its contents are tested during unpacking.
            if (UpdatePkgSize > 0 && archive.Length == UpdatePkgSize)
            {
                MyDebug.Log("准备解压数据包...");
                Unpack();
                return true;
            }
            // A longer file cannot be the beginning of this package. A shorter one stays, for the
            // download to go on from. With an unknown size of 0, an archive holding any bytes is
            // deleted as well.
            if (archive.Length > UpdatePkgSize) archive.Delete();
        }
        UpdateProgress = UPDATE_PROGRESS_TYPE.DOWNLOADING;
        MyDebug.Log("准备下载数据包...");
        Fetch();
        return true;
    }

    public bool CheckUpdating() => UpdateProgress != UPDATE_PROGRESS_TYPE.COMPLETE;

    // ---- fetching

    void Fetch() => Platform.Tasks.Start(DownloadFromHttp(UpdatePkgUrl, LocalUpdateZipPath), Owner.Scope);

    public IEnumerator DownloadFromHttp(string strUrl, string strFileName)
    {
        MyDebug.Log("正在下载数据包...");
        // The field lets Destroyed close the transfer. The local variable ties the progress
        // display to this try, even after a later Fetch has replaced the field.
        var download = dl = new(strUrl, strFileName);
        // A size of 0 is passed on as null, which makes Follow skip its comparison of lengths.
        yield return download.Follow(UpdatePkgSize > 0 ? UpdatePkgSize : null, () => ShowDownload(download));
        switch (download.End)
        {
            case DownloadEnd.Whole:
                MyDebug.Log("数据包下载完毕...");
                Unpack();
                break;
            // Follow gives Broken only when this try brought new bytes. Trying again without a
            // question therefore goes forward; a try that brought nothing falls to the default
            // case and asks.
            case DownloadEnd.Broken:
                MyDebug.Log("数据包下载失败,尝试再次下载...");
                Fetch();
                break;
            case DownloadEnd.OtherFile: Question("UpdateDataManager.Damaged"); break;
            case DownloadEnd.DiskFull: Question("UpdateDataManager.DiskFull"); break;
            default: Question("UpdateDataManager_300"); break;
        }
    }

    static void ShowDownload(DownloadHelp download) => UpdateView.Instance.SetDataInfo(
        LanguageManager.GetWord("UpdateDataManager_200", [RangeDownload.getBytesDes(download.Leng), Decimals(download.Percent)]), download.Percent / 100);

    void Question(string message)
    {
        // After a failed unpacking this stops Step from writing progress, and CheckUpdating stays
        // true while the question stands.
        UpdateProgress = UPDATE_PROGRESS_TYPE.DOWNLOADING;
        UpdateView.Instance.ShowTip(LanguageManager.GetWord(message), LanguageManager.GetWord("UpdateDataManager_400"), LanguageManager.GetWord("UpdateDataManager_500"),
            Fetch, () => Close(null, false));
    }

    public void Close(object? obj, bool isOk) => Platform.Window.CloseAsked = true;

    // ---- unpacking

    void Unpack()
    {
        // Reset before the stage changes, or Step could show the end of an earlier try for a
        // frame.
        extractProgress = 0;
        UpdateProgress = UPDATE_PROGRESS_TYPE.UNZIPING;
        Platform.Workers.Run("unpack the data", UpdateDownLoad, _ =>
        {
            MyDebug.Log("数据包解压完毕...");
            // Reached only when UpdateDownLoad has returned without an exception. The preference
            // DataVersion is not written here.
            UpdateProgress = UPDATE_PROGRESS_TYPE.COMPLETE;
        }, failure =>
        {
            MyDebug.LogWarning($"{LocalUpdateZipPath}: {failure.Message}");
            // A full disk says nothing against the archive, so in that case it is kept.
            bool full = WebRequest.IsDiskFull(failure);
            // A damaged archive would fail for ever: the next try fetches it anew.
            if (!full) RangeDownload.Remove(LocalUpdateZipPath);
            Question(full ? "UpdateDataManager.DiskFull" : "UpdateDataManager.Damaged");
        });
    }

    /// <summary>Runs on another thread. Each file takes the place of an older one only when it is whole.</summary>
    bool UpdateDownLoad()
    {
        MyDebug.Log("正在解压数据包...");
        // Entries with an empty Name are folders and are passed over, since Extract creates the
        // folders it needs. ToArray resolves all paths before the loop starts.
        using (var archive = ZipFile.OpenRead(LocalUpdateZipPath))
        {
            // Names that lead out of the folder spoil the whole package, before any of it is written.
            var files = archive.Entries.Where(entry => entry.Name.Length > 0).Select(entry => (entry, path: PackageFiles.Resolve(LocalPersistentDataPath, entry.FullName))).ToArray();
            for (int i = 0; i < files.Length; i++)
            {
                Extract(files[i].entry, files[i].path);
                // Counts files, not bytes: the first of four gives 0.25, the last exactly 1.
                extractProgress = (i + 1f) / files.Length;
            }
        }
        // Stands after the using block because an open archive may refuse deletion. Remove only
        // logs such a refusal, so it does not spoil a finished unpacking.
        RangeDownload.Remove(LocalUpdateZipPath);
        return true;
    }

    static void Extract(ZipArchiveEntry entry, string path)
    {
        // Written beside its target, so the final move stays within one folder and an older file
        // remains usable until then.
        string draft = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            using (var from = entry.Open())
            using (var to = File.Create(draft))
            {
                uint sum = 0;
                long length = 0;
                byte[] buffer = new byte[81920];
                // The length grows after the body has run, so the test inside adds count itself
                // and stops before the surplus is written.
                for (int count; (count = from.Read(buffer)) > 0; length += count)
                {
                    // An archive may say less than it holds.
                    if (length + count > entry.Length) throw new InvalidDataException($"{entry.FullName} is longer than announced");
                    // Carries the sum of the earlier blocks along, so the result covers the whole
                    // file.
                    sum = Crc32.Of(buffer.AsSpan(0, count), sum);
                    to.Write(buffer, 0, count);
                }
                // Also catches an entry that ends too early, which the test in the loop cannot
                // see.
                if (length != entry.Length || sum != entry.Crc32) throw new InvalidDataException($"{entry.FullName} is damaged");
            }
            // Both streams are closed by now; an open draft could not be moved on every system.
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            // Clears away the half-written draft, then lets the exception go on to the failure
            // branch of Unpack.
            RangeDownload.Remove(draft);
            throw;
        }
    }
}
