using System.Collections;
using System.Security.Cryptography;
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Resources.Update;

public delegate void UpdateFinish();

public enum NetWorkState { Client_Update, Net_Disabled, CanDown, Down_OK }

/// <summary>One file of an update.</summary>
public sealed record AssetFileDes(string fileName, string md5, int length);

/// <summary>Where the files of the game lie, and what is known of the install. An updated copy counts before the installed one.</summary>
public class BaseClientUpdate
{
    public string AssetsVersion = "", PackVersion = "", PackAssetsVersion = "", BranchVersion = "", PackBranchVersion = "";

    /// <summary>Takes the place of the file server that the install names.</summary>
    public static string? FileServer;

    /// <summary>The server with the files of updates, and with the list of game servers.</summary>
    public string domain = FileServer ?? "http://127.0.0.1";
    public const string commonAssetFileName = "UI/Common/common.assetbundle";

    /// <summary>What every window needs. The program reads them while its window opens, before anything is updated.</summary>
    public static readonly string[] SharedFonts = ["Fonts/Lato-Heavy", "Fonts/Lato-Bold"], SharedAtlases =
    [
        "UI/Common/common", "UI/Common/common1", "UI/Common/common2", "UI/Common/common3",
        "UI/Icon/CommonIcon/CommonIcon", "UI/Icon/CommonIcon/CommonIcon1", "UI/Icon/CommonIcon/CommonIcon2", "UI/Icon/SkillIcon/SkillIcon",
        "UI/Font/ImgFont/ImgFont", "UI/Font/ImgFont/HudFont",
    ];

    public string login_logo = "", login_bg = "", loading_bg = "";
    public List<AssetFileDes> downLoadList = [];
    public long totalSize;
    public string urlSubDir = "";

    /// <summary>The root of the interface stands already.</summary>
    public bool updateInit;
    public bool updateFinish;
    public NetWorkState netWorkState = NetWorkState.Net_Disabled;
    public string localVersionStr = "", announceUrl = "";
    public string OpenURL { get; protected set; } = "";

    string[]? loadingBgs;

    public string persistentDataPath => AppStart.PersistentDataPath;
    public string dataPathURL => Platform.Folders.Install + "/";
    public string GetPackPath(string assetsName) => PackageFiles.Resolve(Platform.Folders.Install, assetsName);
    public string FilePersistentDataPath => "file://" + persistentDataPath + "/";

    /// <summary>The place of a file; empty when only an update's copy would do and there is none.</summary>
    public string GetLocalAssetBundlePath(string assetsName, bool forceLocal)
    {
        if (persistentDataPath.Length > 0 && PackageFiles.Resolve(persistentDataPath, assetsName) is var updated && File.Exists(updated)) return updated;
        return forceLocal ? "" : GetPackPath(assetsName);
    }

    /// <summary>One of the loading pictures; by chance when the index is negative.</summary>
    public string? GetRandomLoadingBg(int index)
    {
        if (loading_bg.Length == 0) return null;
        loadingBgs ??= loading_bg.Split(',');
        return loadingBgs[index < 0 ? Platform.Random.Next(loadingBgs.Length) : Math.Min(index, loadingBgs.Length - 1)];
    }

    public bool IsTWVersion() => SDKType.GetValue() is "000401" or "000402" or "290401";

    public virtual IEnumerator ClientStart(SceneObject gameObject, UpdateFinish call, bool init)
    {
        yield return null;
    }

    /// <summary>The player agrees: to fetch the new program from its page, or to the download.</summary>
    public void OnButtonClick(SceneObject? obj)
    {
        if (netWorkState == NetWorkState.Client_Update) Platform.Window.OpenAddress(OpenURL);
        if (netWorkState != NetWorkState.CanDown) return;
        netWorkState = NetWorkState.Down_OK;
        obj?.Active = false;
    }

    /// <summary>Puts up the root of the interface below an object that outlives every scene.</summary>
    public static SceneObject BuildRoot(SceneObject owner)
    {
        owner.SurvivesSceneChange = true;
        Layouts.Word = LanguageManager.GetWord;
        var root = addChild(owner, UIRoot.Template(), -30);
        root.Find("viewtree/Logo/background")?.Destroy();
        return root;
    }

    public static SceneObject addChild(SceneObject parent, SceneObject template, int layer)
    {
        var child = template.Clone(parent);
        child.LocalPosition = new(0, 0, layer);
        return child;
    }

    public static string[] getLineString(string str) => GameUtils.GetLineString(str);

    /// <summary>Text from a web page, as it was meant.</summary>
    public static string GetDecodeUrl(string url) => StringUtils.GetDecodeUrl(url);

#pragma warning disable CA5351 // the lists of the update service carry this sum
    public static string GetFileMD5(byte[] data) => Convert.ToHexStringLower(MD5.HashData(data));
#pragma warning restore CA5351

    /// <summary>Writes a file as a whole: one that was there stays until the new one is complete.</summary>
    public static bool CreateFile(string path, string fileName, byte[] bytes)
    {
        try
        {
            string full = PackageFiles.Resolve(path, fileName);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllBytes(full + ".new", bytes);
            File.Move(full + ".new", full, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or PackageException)
        {
            MyDebug.LogError("写文件失败:" + error.Message);
            return false;
        }
    }
}
