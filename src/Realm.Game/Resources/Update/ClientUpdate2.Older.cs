using System.Collections;
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Resources.Update;

// The older form of the service's answers, which packages of the program are still announced in.
public sealed partial class ClientUpdate2
{
    /// <summary>Channels on phones that replace the whole program.</summary>
    const string PackagedChannel = "_000028";

    /// <summary>Where a new package of the program is announced.</summary>
    public static string PackageAPI => ServiceAddress + "/api/client_update/package.xml";

    /// <summary>Looks whether a newer program is to be installed; then the game ends here, and the installer goes on.</summary>
    IEnumerator CheckProgram()
    {
        ApkUpdateManager.Forget();
        if (SDKType.GetValue() != PackagedChannel) yield break;
        using var request = WebRequest.Get($"{PackageAPI}?channel={Uri.EscapeDataString(SDKType.GetValue()!)}", timeOut: Patience);
        yield return request;
        if (request.Error != null)
        {
            MyDebug.LogWarning($"{PackageAPI}: {request.Error}");
            yield break;
        }
        ApkUpdateManager.SetLocalVersion($"apk-version:{SimulatedInstaller.InstalledVersion ?? PackVersion}\nassetVersion:{PackAssetsVersion}");
        ApkUpdateManager.SetServerVersion(request.Text);
        ApkUpdateManager.CheckUpdate(() => Platform.Tasks.Start(ApkUpdateManager.DownloadFromHttp()));
    }

    /// <summary>The branch and the version of the files, such as "1" and "25" of "v1.25"; nothing when the answer names none.</summary>
    public (string Branch, string Version)? getVersionString(string str, out XElement? result)
    {
        result = null;
        try { result = XDocument.Parse(str).Root; }
        catch (System.Xml.XmlException error) { MyDebug.LogWarning("The update service answers with nonsense: " + error.Message); }
        if (result is not { Name.LocalName: "root" } root) return null;
        announceUrl = (string?)root.Attribute("announce") ?? announceUrl;
        UpdateDataManager.Instance?.SetPkgConfig(root);
        if ((string?)root.Attribute("assetVersion") is not { } version) return null;
        localVersionStr = version;
        return Pieces(version) is [var branch, var files, ..] ? (branch[1..], files) : null;
    }

    static string[] Pieces(string version) => version.Split('.', StringSplitOptions.RemoveEmptyEntries);

    static int Number(string piece) => int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>2: the service has something newer, 1: the same, 0: neither.</summary>
    /// <param name="localBranchVer">Negative where the branch does not count.</param>
    public static int CheckUpdateVersion(string str, string localAssetVersion, int localBranchVer)
    {
        string[] pieces = Pieces(str);
        if (localBranchVer >= 0 && pieces.Length > 3 && Number(pieces[2]) * 10 + Number(pieces[3]) is var branch && localBranchVer < branch)
        {
            MyDebug.LogWarning($"large branch:{localBranchVer},{branch}");
            if (Platform.Preferences.GetInt(LOCAL_BRANCH_VERSION, -1) < branch) Platform.Preferences.Set(LOCAL_BRANCH_VERSION, branch);
            return 2;
        }
        if (pieces.Length < 2) return 0;
        return localAssetVersion == pieces[1] ? 1 : Number(localAssetVersion) < Number(pieces[1]) ? 2 : 0;
    }

    /// <summary>1002 of "v3.1.2": a branch as one number.</summary>
    public static int ConvertBranchVersion(string version) => Pieces(version) is [_, var minor, var patch, ..] ? Number(minor) * 1000 + Number(patch) : 0;
}
