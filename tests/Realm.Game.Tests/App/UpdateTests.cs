/*
 * Drives ClientStart against an imitated update service and checks which files are fetched, kept
 * or thrown away and what the player is told. Start sets up the platform and a driver object, runs
 * the update as a task for sixty frames and returns a hand for tapping the update window.
 * Meanwhile Answer serves the list and the files, steered by the fields files, spoiled and reply,
 * which a test sets before it calls Start. A second Start in one test works on the same data
 * folder and so plays the next run of the game.
 */
using System.Text;
using System.Text.Json;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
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
    /// <summary>
    /// Read when the test object is created, before Start puts Answer in its place, so that Dispose
    /// can restore it.
    /// </summary>
    readonly Func<WebCall, WebReply?>? others = WebRequest.Stand;
    /// <summary>
    /// Sent instead of the script's own bytes while the list still names the MD5 of the real ones.
    /// Null means that the real bytes are sent.
    /// </summary>
    byte[]? spoiled;
    /// <summary>
    /// The raw answer to a form call. While it is null, Answer builds a list from files.
    /// </summary>
    string? reply;
    bool finished;

    public void Dispose()
    {
        WebRequest.Stand = others;
        AppStart.clientUpdate = new();
        Platform.Stop();
        Directory.Delete(data, recursive: true);
    }

    /// <summary>
    /// A call with a form is the question to the service, an address with "/v2/" is a download from
    /// the directory that the list names, and null is returned for what is not http.
    /// </summary>
    WebReply? Answer(WebCall call)
    {
        string address = call.Address;
        if (call.Form != null)
        {
            var asked = new Dictionary<string, string>(call.Form);
            Assert.Equal(32, asked["sign"].Length);
            if (reply != null) return (200, Encoding.UTF8.GetBytes(reply));
            // Built anew for each question, so a file added to files before Start is in the list
            // with its own MD5 and size.
            var list = files.Select(file => new { name = file.Key, md5 = BaseClientUpdate.GetFileMD5(file.Value), size = file.Value.Length });
            return (200, JsonSerializer.SerializeToUtf8Bytes(new { status = 1, hotfix = new { branch = "1.0.0", version = 2, dir = "v2", asset = list }, asset_version = 2 }));
        }
        if (!address.StartsWith("http")) return null;
        if (!address.Contains("/v2/")) return new(200, []);        // statistics
        // "/v2/" is four characters long, so an address ending in "/v2/Xml/More.txt" gives
        // "Xml/More.txt", the key in files.
        string name = address[(address.IndexOf("/v2/") + 4)..];
        fetched.Add(name);
        return (200, name == Script && spoiled != null ? spoiled : files[name]);
    }

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Platform.Frame();
    }

    /// <summary>A file that an earlier update has left.</summary>
    void Leave(string name, byte[] bytes) => Assert.True(BaseClientUpdate.CreateFile(Path.Combine(data, "update"), name, bytes));

    /// <summary>
    /// Clears finished and fetched, so the checks after it speak of this run alone. The prepare
    /// action comes after the platform has started, because it may write preferences, and before
    /// the update begins, because the update has to find what it wrote.
    /// </summary>
    UIHand Start(Action<SceneObject>? prepare = null)
    {
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        WebRequest.Stand = Answer;
        SDKType.init(SDKType.Default);
        UpdateView.Instance.closeView();
        AppStart.clientUpdate = new();
        (finished, _) = (false, fetched.RemoveAll(_ => true));
        var driver = new SceneObject("driver");
        prepare?.Invoke(driver);
        Platform.Tasks.Start(AppStart.clientUpdate.ClientStart(driver, () => finished = true, false));
        // Enough frames to reach either the end or a question to the player, which the returned
        // hand can then answer.
        Frames(60);
        return new UIHand(UpdateView.Instance.gameObject!);
    }

    [Fact]
    public void What_has_changed_is_fetched_once_and_only_after_the_player_agreed()
    {
        var screen = Start();
        // Before the tap the update must be waiting: not finished, and nothing fetched yet.
        Assert.Equal((false, 0), (finished, fetched.Count));
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(40);
        Assert.True(finished);
        Assert.Equal(files.Keys, fetched);
        Assert.Equal("return 1", File.ReadAllText(AppStart.clientUpdate.GetLocalAssetBundlePath(Script, true)));
        Assert.Equal("2", Platform.Preferences.GetString(ClientUpdate2.ASSETS_VERSION));

        // The files of the first run are still in the data folder, so this run finishes without a
        // tap and without a download.
        Start();
        Assert.Equal((true, 0), (finished, fetched.Count));
    }

    [Fact]
    public void A_file_that_is_not_the_listed_one_is_not_kept_and_the_rest_not_fetched_again()
    {
        // As long as "return 1", so the size in the list still fits and only the MD5 can give it
        // away.
        spoiled = Encoding.UTF8.GetBytes("return 2");
        var screen = Start();
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(40);
        Assert.Equal((false, ""), (finished, AppStart.clientUpdate.GetLocalAssetBundlePath(Script, true)));
        Assert.Equal(LanguageManager.GetWord("UpdateView.Damaged"), screen.Text("tip/tanchuang1/tip"));

        // The other file was kept in the first run, so now the script alone is fetched.
        spoiled = null;
        screen = Start();
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(40);
        Assert.True(finished);
        Assert.Equal([Script], fetched);
    }

    [Fact]
    public void An_updated_atlas_is_shown_in_the_run_that_fetched_it()
    {
        // The bytes are those of the install, so the content stays equal. The check at the end is
        // therefore for another atlas object, which shows that the loaded one was replaced.
        files[BaseClientUpdate.commonAssetFileName] = File.ReadAllBytes(new PackageFiles(PackageFiles.FindInstall()).Find(BaseClientUpdate.commonAssetFileName)!);
        var screen = Start();
        var before = UIAtlases.Find("common");
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(40);
        Assert.True(finished);
        Assert.NotSame(before, UIAtlases.Find("common"));
    }

    /// <summary>
    /// Where told is null the start must go on, even with numbers sent as strings, a null list or a
    /// null entry in it. Otherwise told is the key of the text shown, and the start must not
    /// finish.
    /// </summary>
    [Theory]
    [InlineData("""{"status":0,"announce":null,"hotfix":null}""", null)]
    [InlineData("""{"status":"1","hotfix":{"version":"2","asset":null}}""", null)]
    [InlineData("""{"status":1,"hotfix":{"version":2,"asset":[null]}}""", null)]
    [InlineData("""{"status":2,"apk":{"url":"http://127.0.0.1/new"}}""", "UpdateView.NewPackage")]
    [InlineData("""{"status":-1}""", "UpdateView.WrongParameters")]
    [InlineData("<html>", "UpdateView.NoAnswer")]
    public void Whatever_the_service_says_the_game_starts_or_tells_why_not(string said, string? told)
    {
        reply = said;
        var screen = Start();
        Assert.Equal(told == null, finished);
        if (told != null) Assert.Equal(Everyday.Word(told, ClientUpdate2.ServiceAddress), screen.Text("tip/tanchuang1/tip"));
    }

    [Fact]
    public void Without_its_texts_the_game_says_so_and_offers_to_quit()
    {
        // Three bytes that are no text table take the place of the texts. The message is compared
        // with plain English here, since no word can be looked up.
        Leave(LanguageManager.URL, [1, 2, 3]);
        var screen = Start();
        Assert.Contains("texts cannot be read", screen.Text("tip/tanchuang1/tip"));
        screen.Tap("tip/tanchuang1/btn_one");
        Assert.Equal((false, true), (finished, Platform.Window.CloseAsked));
    }

    [Fact]
    public void Another_install_throws_away_the_updates_and_settings_of_the_old_one()
    {
        reply = """{"status":0}""";
        Leave(Script, files[Script]);
        // The stored pack version 99 is not that of this install, so the left script must be gone
        // and the assets version must be back at 1 instead of 7.
        Start(_ =>
        {
            Platform.Preferences.Set(ClientUpdate2.PACK_VERSION, "99");
            Platform.Preferences.Set(ClientUpdate2.ASSETS_VERSION, "7");
        });
        Assert.Equal((true, "", "1"), (finished, AppStart.clientUpdate.GetLocalAssetBundlePath(Script, true), AppStart.clientUpdate.AssetsVersion));
    }

    [Fact]
    public void A_data_package_is_awaited_and_then_the_service_is_asked_anew()
    {
        reply = """{"status":0}""";
        // The manager sits on the driver before ClientStart runs, and as long as it says
        // DOWNLOADING the start waits. COMPLETE lets it go on, and the pack version is then stored
        // as the data version.
        Start(driver => driver.Add<UpdateDataManager>().UpdateProgress = UPDATE_PROGRESS_TYPE.DOWNLOADING);
        Assert.False(finished);
        UpdateDataManager.Instance!.UpdateProgress = UPDATE_PROGRESS_TYPE.COMPLETE;
        Frames(40);
        Assert.Equal((true, AppStart.clientUpdate.PackVersion), (finished, Platform.Preferences.GetString(UpdateDataManager.DataVersion)));
    }
}
