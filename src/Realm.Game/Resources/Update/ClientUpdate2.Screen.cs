using System.Collections;
using Realm.Engine.Ui.Text;

namespace Realm.Game.Resources.Update;

// What the player sees of it, before there are windows.
public sealed partial class ClientUpdate2
{
    static UpdateView Screen => UpdateView.Instance;

    /// <param name="init">The root of the interface stands already.</param>
    public void Init(SceneObject gameObject, bool init)
    {
        if (!init)
        {
            BuildRoot(gameObject);
            AppStart.Setlog("a2", 1, "", "", false);
        }
        ViewTree.Use(gameObject.Find("uiroot(Clone)")!);
        updateInit = true;
    }

    public IEnumerator LoadFontAssets() =>
        LoadEach(SharedFonts, "获取本地字体文件失败：", (name, font) => UIFont.Register(name, font.Load<FileData>().Bytes));

    public IEnumerator LoadCommonAssets() => LoadAtlases(SharedAtlases);

    static IEnumerator LoadAtlases(string[] addresses) => LoadEach(addresses, "获取本地common图集失败:", (_, atlas) => UIAtlases.Add(atlas.Load<AtlasData>()));

    /// <summary>Where one cannot be read, the game goes on with what it has.</summary>
    static IEnumerator LoadEach(string[] addresses, string failure, Action<string, Package> use)
    {
        foreach (var (address, load) in addresses.Select(address => (address, Platform.Loads.Load(address))).ToArray())
        {
            yield return load;
            try
            {
                if (load.Package is { } package) use(AssetManager.GetAssetKey(address), package);
            }
            catch (PackageException error) { MyDebug.LogError($"{failure}{error.Message}\n{address}"); }
        }
    }

    /// <summary>Without its screen the game can tell nothing: it ends, and the log says why.</summary>
    IEnumerator OpenScreen()
    {
        if (Screen.IsOpen) yield break;
        var layout = Platform.Loads.Load(UpdateView.url);
        if (UIAtlases.Find(AtlasManager.Common) == null) yield return LoadAtlases([commonAssetFileName]);
        yield return layout;
        AppStart.Setlog("a3", 1, "", "", false);
        if (layout.Package == null)
        {
            MyDebug.LogError("获取本地加载文件View失败");
            Quit();
            yield break;
        }
        Screen.openView(PackagedObject.Read(layout.Package, layout.Package.AssetNames[0]).Make());
        Screen.gameObject!.SetParent(ViewTree.go, keepWorldPlace: false);
        Screen.setCurrentVersion($"v{PackVersion}.{AssetsVersion}");
        if (AppStart.GetLoadingBgUrl(0) is not { } path) yield break;
        using var picture = WebRequest.GetPicture(path);
        yield return picture;
        if (picture.Error != null) MyDebug.LogWarning("获取本地加载文件LoadingBg失败");
        Screen.ShowBg(picture.Picture);
    }

    /// <summary>The start has failed, here or later: says why, and all that is left is to quit.</summary>
    public IEnumerator GiveUp(SceneObject gameObject, string message, string quit)
    {
        Init(gameObject, updateInit);
        yield return OpenScreen();
        if (Screen.IsOpen) ShowEnd(message, quit);
    }

    /// <summary>The only words that cannot come from the language table.</summary>
    public IEnumerator GiveUpWithoutTexts(SceneObject gameObject) => GiveUp(gameObject, "The game's texts cannot be read. Please install it again.", "Quit");

    /// <summary>The end of the road, until the player starts again.</summary>
    static void Stop(string key, string? detail = null) => ShowEnd(Word(key, detail), Word("QuitAlertView.Quit"));

    static void ShowEnd(string message, string quit)
    {
        Screen.SetInfo(message);
        Screen.ShowTip(message, quit, "", Quit, null);
    }

    /// <summary>The question stays: this version will not start any more, and the page may be wanted again.</summary>
    void AskForNewPackage() => Question("UpdateView.NewPackage", "ConfirmView.Ok", () =>
    {
        OnButtonClick(null);
        AskForNewPackage();
    });

    static void Question(string key, string ok, Action onOk, string? detail = null) =>
        Screen.ShowTip(Word(key, detail), Word(ok), Word("QuitAlertView.Quit"), onOk, Quit);

    static void Quit() => Platform.Window.CloseAsked = true;
}
