/*
 * Decides whether the announced package is newer than the installed program, downloads it and
 * passes it to the system's installer. SetLocalVersion and SetServerVersion fill the static fields
 * first, because CheckUpdate compares them and builds the file path from them. CheckUpdate then
 * installs a package that is already complete, or starts the download through downloadFunc, at
 * once on WiFi and otherwise by way of a question to the player. DownloadFromHttp ends in
 * InstallApk, in another start or in a message on the update screen. InstallApk finally asks the
 * window to close.
 */
using System.Collections;
using System.Globalization;
using System.Xml.Linq;
using Realm.Engine.Packages;

namespace Realm.Game.Resources;

/// <summary>The program package of one part of a channel.</summary>
public sealed record ChannelApkInfo(string Id, string url, int size);

/// <summary>
/// Replaces the installed program by a newer one, as phones do: fetches the announced package and hands it to the system's installer.
/// A package is never run from here.
/// </summary>
public static class ApkUpdateManager
{
    public enum UPDATE_PROGRESS_TYPE { DOWNLOADING = 1, INSTALLING, COMPLETE }

    /// <summary>The channel whose packages can differ from part to part.</summary>
    const string PartedChannel = "_000028";
    const float SecondsToRead = 2;

    /// <summary>
    /// With these defaults 10000 stands against 0, so CheckUpdate finds nothing to do until a
    /// higher version is announced.
    /// </summary>
    public static string LocalApkFilePath = "", UpdatePkgUrl = "update.zip", ServerApkVersion = "0", LocalApkVersion = "10000";
    public static int UpdatePkgSize;

    /// <summary>Part of the channel that an install came from; empty where there are no parts.</summary>
    public static string SubChannelId = "";

    public static List<ChannelApkInfo> channelApks = [];
    public static Action? downloadFunc;
    public static UPDATE_PROGRESS_TYPE UpdateProgress = UPDATE_PROGRESS_TYPE.COMPLETE;

    static DownloadHelp1? dl;

    /// <summary>The running download has received something.</summary>
    static bool goDown => dl?.Progressed == true;

    static UpdateView Screen => UpdateView.Instance;

    /// <summary>Each start of the program begins anew.</summary>
    public static void Forget()
    {
        (UpdatePkgUrl, UpdatePkgSize, ServerApkVersion, LocalApkVersion, SubChannelId) = ("update.zip", 0, "0", "10000", "");
        (channelApks, downloadFunc, UpdateProgress, dl) = ([], null, UPDATE_PROGRESS_TYPE.COMPLETE, null);
    }

    // ---- what is installed, and what is announced

    /// <summary>The values of two lines "label:value"; nothing for any other text.</summary>
    public static string[]? getLocalVersionString(string text)
    {
        // Exactly two non-empty lines are needed, each with a colon: "a:10200" and "b:35" give
        // 10200 and 35. What follows a second colon in a line is dropped.
        string[][] lines = [.. text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(':'))];
        return lines is [[_, var package, ..], [_, var assets, ..]] ? [package, assets] : null;
    }

    public static void SetLocalVersion(string text)
    {
        if (getLocalVersionString(text) is [var package, _]) LocalApkVersion = package;
    }

    public static void SetServerVersion(string text)
    {
        // Without a readable root and its version nothing changes. Past this point each missing or
        // unreadable value leaves its field as it was, and the list of parts is replaced only if
        // there are parts.
        if (ParseRoot(text) is not { } root || (string?)root.Attribute("apkVersion2") is not { } version) return;
        ServerApkVersion = version;
        if ((string?)root.Attribute("pkg_url") is { } url) UpdatePkgUrl = StringUtils.GetDecodeUrl(url);
        if (SizeOf(root.Attribute("pkg_size")) is { } size) UpdatePkgSize = size;
        if (root.Elements("apk").ToArray() is { Length: > 0 } parts)
            channelApks = [.. parts.Select(part => new ChannelApkInfo((string?)part.Attribute("id") ?? "", StringUtils.GetDecodeUrl((string?)part.Attribute("url") ?? ""), SizeOf(part.Attribute("size")) ?? 0))];
    }

    /// <summary>
    /// Digits only: a sign, a space, a missing attribute or a number above 2147483647 gives null,
    /// which is different from an announced 0.
    /// </summary>
    static int? SizeOf(XAttribute? size) => int.TryParse(size?.Value, NumberStyles.None, CultureInfo.InvariantCulture, out int bytes) ? bytes : null;

    static XElement? ParseRoot(string text)
    {
        try { return XDocument.Parse(text).Root is { Name.LocalName: "root" } root ? root : null; }
        catch (System.Xml.XmlException error)
        {
            MyDebug.LogWarning("The announced package: " + error.Message);
            return null;
        }
    }

    /// <summary>
    /// Text such as "1.2", or a number too large for uint, counts as 0. An unreadable announced
    /// version therefore never starts an update, while an unreadable local one is older than any
    /// announced number above 0.
    /// </summary>
    static uint Number(string version) => uint.TryParse(version, NumberStyles.None, CultureInfo.InvariantCulture, out uint number) ? number : 0;

    // ---- deciding

    /// <param name="callback">Starts <see cref="DownloadFromHttp"/>, also when it must be tried again.</param>
    public static void CheckUpdate(Action? callback)
    {
        downloadFunc = callback;
        SubChannelId = GetChannelId();
        // The version comes from outside: a name that is no number would lead anywhere.
        LocalApkFilePath = PackageFiles.Resolve(AppStart.PersistentDataPath, $"qvapk_{Number(ServerApkVersion)}.apk");
        // The installed program is up to date, so a package left under this path has served its
        // purpose. UpdateProgress is not touched on this way out.
        if (Number(LocalApkVersion) >= Number(ServerApkVersion))
        {
            RangeDownload.Remove(LocalApkFilePath);
            return;
        }
        RangeDownload.SaveLogFile($"CheckUpdate:{ServerApkVersion},{LocalApkVersion}\n");
        // Must come before the file is measured, since it can replace UpdatePkgSize, with which
        // the length is compared.
        CheckChannelApk();
        if (File.Exists(LocalApkFilePath))
        {
            long held = RangeDownload.GetFileLeng(LocalApkFilePath);
            // Equal length in bytes is what counts as complete here. A longer file cannot be the
            // announced one and is removed; a shorter one stays where the download will write.
            if (held == UpdatePkgSize)
            {
                InstallApk(LocalApkFilePath);
                return;
            }
            if (held > UpdatePkgSize) RangeDownload.Remove(LocalApkFilePath);
        }
        // From here CheckUpdating answers true; in this class only Forget sets COMPLETE again.
        UpdateProgress = UPDATE_PROGRESS_TYPE.DOWNLOADING;
        MyDebug.LogWarning($"updatepkg:{UpdatePkgUrl},{LocalApkFilePath}");
        if (AppStart.IsWiFi)
        {
            downloadFunc?.Invoke();
            return;
        }
        // Whole megabytes, rounded down: 52953088 bytes are 50.5 MB and appear as 50.
        string message = string.Format(Word("ApkUpdateManager_100"), (int)((float)UpdatePkgSize / 1024 / 1024), 0);
        ShowInfo(message);
        Screen.ShowTip(message, Word("ApkUpdateManager_1000"), Word("ApkUpdateManager_1100"), downloadFunc, () => Close(null, false));
    }

    public static void CheckChannelApk()
    {
        if (SDKType.GetValue() != PartedChannel) return;
        RangeDownload.SaveLogFile($"channelId:{SubChannelId}\n");
        // The id must match exactly. Without a match the address and size from the root element
        // stay in force.
        if (channelApks.Find(part => part.Id == SubChannelId) is not { } own) return;
        RangeDownload.SaveLogFile("Find SubchannelId:" + own.url);
        (UpdatePkgUrl, UpdatePkgSize) = (own.url, own.size);
    }

    public static string GetChannelId() => AskChannel("getChannelId");
    public static string GetRegisterChannelId() => AskChannel("getRegisterChannelId");

    /// <summary>
    /// The bridge is asked only on the channel with parts; any answer that is not a string becomes
    /// empty, as on other channels.
    /// </summary>
    static string AskChannel(string question) =>
        SDKType.GetValue() == PartedChannel ? Bridge.Call(BridgedSDKManager.SDK_JAVA_CLASS, question) as string ?? "" : "";

    public static bool CheckUpdating() => UpdateProgress != UPDATE_PROGRESS_TYPE.COMPLETE;

    // ---- fetching

    public static IEnumerator DownloadFromHttp()
    {
        ShowInfo(Word("ApkUpdateManager_600"));
        // Leng is in kilobytes and serves the display: 1500000 bytes become 1464. The field dl is
        // set before the download is followed, because UpdateDownloadProgress reads it.
        var download = dl = new(UpdatePkgUrl, LocalApkFilePath) { Leng = (int)((float)UpdatePkgSize / 1024) };
        // Kilobytes would take a file for whole that lacks its last bytes.
        yield return download.Follow(UpdatePkgSize, UpdateDownloadProgress);
        switch (download.End)
        {
            case DownloadEnd.Whole: InstallApk(LocalApkFilePath); break;
            // Another start goes through the callback, as this iterator does nothing unless
            // somebody steps it. The player is not asked, and the new run puts its own download
            // into dl.
            case DownloadEnd.Broken: downloadFunc?.Invoke(); break;
            case DownloadEnd.OtherFile: ShowNetFailTip("ApkUpdateManager.Damaged"); break;
            case DownloadEnd.DiskFull: ShowNetFailTip("UpdateDataManager.DiskFull"); break;
            default: ShowNetFailTip(); break;
        }
    }

    public static void UpdateDownloadProgress()
    {
        // Nothing is shown before a download exists, nor for a package below 1024 bytes, whose
        // Leng is 0.
        if (dl is not { Leng: > 0 } download) return;
        ShowInfo(string.Format(CultureInfo.InvariantCulture, Word("ApkUpdateManager_200"), getBytesDes(download.Leng), download.Percent));
        ShowProgress(download.Percent / 100);
    }

    public static string getBytesDes(int kilobytes) => RangeDownload.getBytesDes(kilobytes);
    public static void ShowInfo(string info) => Screen.SetInfo(info);
    public static void ShowProgress(float value) => Screen.ShowProgress(value);

    public static void ShowNetFailTip() => ShowNetFailTip("ApkUpdateManager_500");

    static void ShowNetFailTip(string message)
    {
        // While the screen is closed nobody is asked and nothing is started again.
        if (Screen.IsOpen) Screen.ShowTip(Word(message), Word("ApkUpdateManager_300"), Word("ApkUpdateManager_400"), downloadFunc, () => Close(null, false));
    }

    // ---- handing over

    /// <summary>Only phones install packages; elsewhere nothing more happens.</summary>
    public static void InstallApk(string path)
    {
        ShowInfo(Word("ApkUpdateManager_700"));
        UpdateProgress = UPDATE_PROGRESS_TYPE.INSTALLING;
        // The installer gets the file as an absolute URI, so path has to be absolute; a relative
        // one makes the Uri constructor throw.
        Bridge.Call(AppStart.ActivityClass, "startActivity", "android.intent.action.VIEW", new Uri(path).AbsoluteUri, "application/vnd.android.package-archive");
        // The player reads why the game ends.
        ShowProgress(1);
        Platform.Timers.After(SecondsToRead, () => Close(null, true));
    }

    public static void Close(object? obj, bool isOk) => Platform.Window.CloseAsked = true;
}
