/*
 * Runs the whole client start without a network and checks what it reports, shows and stores. The
 * constructor resets the shared static state, starts the platform on a temporary data folder and
 * answers web calls from a lambda that notes each http address in asked. Start then places a main
 * script, with an optional patch, where an update would have left it, and turns frames until the
 * login. Since the platform, the Lua machine and the views are static, Dispose resets them again.
 */
using System.Text;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.App.Scripts;
using Realm.Game.Login;
using Realm.Game.Resources.Update;

namespace Realm.Game.Tests.App;

/// <summary>The whole start, from the first object to the login, with the scripts that an update has brought.</summary>
public sealed class StartTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("realm-start").FullName;
    readonly List<string> asked = [];

    public StartTests()
    {
        Forget();
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        // A call with a form gets status 0, and other http calls get an empty body. Null goes back
        // for addresses that do not begin with http, and those are not noted either.
        WebRequest.Stand = call =>
        {
            if (!call.Address.StartsWith("http")) return null;
            asked.Add(call.Address);
            return new(200, call.Form != null ? """{"status":0}"""u8.ToArray() : []);
        };
    }

    static void Forget()
    {
        Platform.Stop();
        MyXLua.Stop();
        UpdateView.Instance.closeView();
        Features.Forget();
    }

    /// <summary>
    /// The folder is deleted last, after the platform has been stopped and started again without
    /// it.
    /// </summary>
    public void Dispose()
    {
        WebRequest.Stand = null;
        Forget();
        Platform.Start();
        Directory.Delete(data, recursive: true);
    }

    /// <summary>
    /// The file and the MD5 stored under its name both come from the patched bytes, so a patch
    /// never makes the two disagree.
    /// </summary>
    void Start(int debug, string patch = "")
    {
        const string Name = "LuaScripts/LuaMain.lua";
        var script = Encoding.UTF8.GetBytes(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "LuaMain.lua")) + patch);
        BaseClientUpdate.CreateFile(AppStart.PersistentDataPath, Name, script);
        Platform.Preferences.Set(Name, BaseClientUpdate.GetFileMD5(script));
        AppStart.debug = debug;
        new SceneObject("driver").Add<AppStart>();
        // A start that fails never logs in, so the limit of 400 frames ends the loop and leaves
        // the verdict to the test.
        for (int i = 0; i < 400 && !AppNet.main.GetIsLogin(); i++) Platform.Frame();
    }

    [Theory]
    [InlineData(0, new int[] { })]
    [InlineData(1, new[] { 8001, 8002, 8005, 8006, 8007, 8008, 8009, 8010, 8011, 8012, 8013 })]
    public void The_start_reports_its_steps_in_order_and_leads_to_the_login_even_without_a_ticket(int debug, int[] steps)
    {
        Start(debug);
        // Takes the four characters after "step=", so an address with "step=8001" gives 8001. With
        // debug 0 the list must be empty.
        Assert.Equal(steps, asked.Where(address => address.Contains("cmd=set")).Select(address => int.Parse(address.Split("step=")[1][..4])));
        Assert.Equal((true, false, "v1.0.0"), (LoginView.Instance.IsOpened, UpdateView.Instance.IsOpen, Main.VersionStr));
    }

    [Fact]
    public void A_step_is_reported_once_and_a_name_cannot_add_keys_to_a_report()
    {
        Start(1);
        asked.Clear();
        // Start has already reported 8001, so this call must add nothing. The single address left
        // in asked is then the one from StepPayLog.
        AppStart.StepLog(null, 8001);
        AppStart.StepPayLog("", "7", "1", "anna", "A&role_vip=9", "5", "3", "0");
        Assert.Contains("&role_name=A%26role_vip%3D9&role_id=5&role_lvl=3&role_vip=0&info=7", Assert.Single(asked));
    }

    [Fact]
    public void The_branch_of_an_install_never_falls()
    {
        var start = new AppStart();
        // 1.2.3 gives the branch 23. The lower 1.2.1 and the two versions that are not three
        // numbers must leave it alone, while versionName simply follows the last one set.
        foreach (string version in (string[])["1.2.3", "1.2.1", "1.x.9", "2"]) start.SetApkInfo(version);
        Assert.Equal((23, "2"), (Platform.Preferences.GetInt(ClientUpdate2.LOCAL_BRANCH_VERSION), AppStart.versionName));
    }

    [Theory]
    [InlineData("head_1001_x.png#e1")]
    [InlineData("1001.png#e1")]
    public void The_tag_of_an_avatar_is_kept_under_its_player(string arrived)
    {
        AppNet.main.OnDownloadAvatarResult(arrived);
        Assert.Equal("e1", Platform.Preferences.GetString("1001AVATAR_ETAG"));
    }

    [Fact]
    public void A_script_from_an_update_takes_part_in_the_game()
    {
        // The patch runs at the end of the main script, and Patched is set only if initApp really
        // reaches the replaced Init.
        Start(1, "replace(class 'DevelopHelper', 'Init', function() Patched = true; replace(class 'DevelopHelper', 'Init') end)");
        AppNet.main.initApp();
        Assert.Equal(true, MyXLua.luaenv!["Patched"]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_script_that_fails_stops_the_start_with_a_word(int debug)
    {
        // The error is appended to the script, so everything before it in the file still runs.
        Start(debug, "error 'oh'");
        Assert.False(AppNet.main.GetIsLogin());
        var screen = new UIHand(UpdateView.Instance.gameObject!);
        Assert.Equal(LanguageManager.GetWord("Main_3500"), screen.Text("tip/tanchuang1/tip"));
        screen.Tap("tip/tanchuang1/btn_one");
        Assert.True(Platform.Window.CloseAsked);
    }
}
