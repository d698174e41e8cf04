using System.Text;
using System.Text.Json;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Ui;
using Realm.Game.Login;
using Realm.Game.Resources.Update;

namespace Realm.Game.Tests.App;

/// <summary>The start with an update service behind it, up to the point at which the game itself begins.</summary>
public sealed class UpdateTests : IDisposable
{
    const string Script = "LuaScripts/New.lua";

    readonly string data = Directory.CreateTempSubdirectory("realm-update").FullName;
    readonly List<string> fetched = [];
    readonly Dictionary<string, byte[]> files = new() { [Script] = "return 1"u8.ToArray(), ["Xml/More.txt"] = "more"u8.ToArray() };
    readonly Func<string, IEnumerable<KeyValuePair<string, string>>?, (int, byte[])?>? others = WebRequest.Stand;
    byte[]? spoiled;
    bool finished;

    public void Dispose()
    {
        WebRequest.Stand = others;
        AppStart.clientUpdate = new();
        Platform.Stop();
        Directory.Delete(data, recursive: true);
    }

    (int, byte[])? Answer(string address, IEnumerable<KeyValuePair<string, string>>? form)
    {
        if (form != null)
        {
            var asked = new Dictionary<string, string>(form);
            Assert.Equal(32, asked["sign"].Length);
            var list = files.Select(file => new { name = file.Key, md5 = BaseClientUpdate.GetFileMD5(file.Value), size = file.Value.Length });
            return (200, JsonSerializer.SerializeToUtf8Bytes(new { status = 1, hotfix = new { branch = "1.0.0", version = 2, dir = "v2", asset = list }, asset_version = 2 }));
        }
        if (!address.StartsWith("http")) return null;
        if (!address.Contains("/v2/")) return (200, []);        // statistics
        string name = address[(address.IndexOf("/v2/") + 4)..];
        fetched.Add(name);
        return (200, name == Script && spoiled != null ? spoiled : files[name]);
    }

    UIHand Start()
    {
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        WebRequest.Stand = Answer;
        SDKType.init(SDKType.Default);
        UpdateView.Instance.closeView();
        AppStart.clientUpdate = new();
        (finished, _) = (false, fetched.RemoveAll(_ => true));
        var driver = new SceneObject("driver");
        Platform.Tasks.Start(AppStart.clientUpdate.ClientStart(driver, () => finished = true, false));
        for (int i = 0; i < 60; i++) Platform.Frame();
        return new UIHand(UpdateView.Instance.gameObject!);
    }

    [Fact]
    public void What_has_changed_is_fetched_once_and_only_after_the_player_agreed()
    {
        var screen = Start();
        Assert.Equal((false, 0), (finished, fetched.Count));
        screen.Tap("tip/tanchuang1/btn_one");
        for (int i = 0; i < 30; i++) Platform.Frame();
        Assert.True(finished);
        Assert.Equal(files.Keys, fetched);
        Assert.Equal("return 1", File.ReadAllText(AppStart.clientUpdate.GetLocalAssetBundlePath(Script, true)));
        Assert.Equal("2", Platform.Preferences.GetString(ClientUpdate2.ASSETS_VERSION));

        Start();
        Assert.Equal((true, 0), (finished, fetched.Count));
    }

    [Fact]
    public void A_file_that_is_not_the_listed_one_is_not_kept_and_the_rest_not_fetched_again()
    {
        spoiled = Encoding.UTF8.GetBytes("return 2");
        var screen = Start();
        screen.Tap("tip/tanchuang1/btn_one");
        for (int i = 0; i < 30; i++) Platform.Frame();
        Assert.Equal((false, ""), (finished, AppStart.clientUpdate.GetLocalAssetBundlePath(Script, true)));
        Assert.Equal(LanguageManager.GetWord("UpdateView.Damaged"), screen.Text("tip/tanchuang1/tip"));

        spoiled = null;
        screen = Start();
        screen.Tap("tip/tanchuang1/btn_one");
        for (int i = 0; i < 30; i++) Platform.Frame();
        Assert.True(finished);
        Assert.Equal([Script], fetched);
    }
}
