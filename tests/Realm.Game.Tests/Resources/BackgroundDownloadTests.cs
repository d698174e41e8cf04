/*
 * Drives GameDownLoadingManager on an install that lacks some files, with WebRequest.Stand playing
 * the web service. The handler answers from the files dictionary and notes in asked the names it
 * was asked for, found or not. A test first calls Lacks to fill the manager's list, then Play to
 * alternate the manager's DownLoad with a platform frame, and last compares asked, the counters
 * and the files on disk. The manager and the handler are shared by the whole process, so the
 * constructor clears them and Dispose puts them back.
 */
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Resources;

/// <summary>What a small install fetches while it is played.</summary>
public sealed class BackgroundDownloadTests : WindowTest
{
    /// <summary>
    /// Taken before the constructor body replaces the handler, since field initialisers run first;
    /// Dispose needs it to hand the web back.
    /// </summary>
    readonly Func<WebCall, WebReply?>? others = WebRequest.Stand;
    readonly List<string> asked = [];
    readonly Dictionary<string, byte[]> files = [];

    static GameDownLoadingManager Manager => GameDownLoadingManager.instance;

    public BackgroundDownloadTests()
    {
        // The old manager is dropped first, so that the instance used below is a new one. Its list
        // is then emptied and marked as initialised and unfinished, which leaves Lacks as the
        // source of the rows.
        GameDownLoadingManager.Forget();
        AppStart.isSubPackage = true;
        WebRequest.Stand = call =>
        {
            // Null leaves addresses outside http to the ordinary handling, so local files can
            // still be loaded.
            if (!call.Address.StartsWith("http")) return null;
            // Cuts off the domain and the slash after it, which leaves the name as it stands in a
            // row's url.
            string name = call.Address[(Manager.domain.Length + 1)..];
            asked.Add(name);
            return files.TryGetValue(name, out var file) ? new(200, file) : new(404, []);
        };
        // Rows of the test's own.
        Manager.downList.Clear();
        (Manager.initData, Manager.downloadFinish) = (true, false);
    }

    public override void Dispose()
    {
        WebRequest.Stand = others;
        AppStart.isSubPackage = false;
        GameDownLoadingManager.Forget();
        if (Directory.Exists(AppStart.PersistentDataPath)) Directory.Delete(AppStart.PersistentDataPath, recursive: true);
        base.Dispose();
    }

    /// <summary>
    /// Adds the rows in the order given and then sorts them, so a test can show that the priority
    /// decides. TryAdd keeps content the test has already set for a name; other names get three
    /// bytes.
    /// </summary>
    void Lacks(params (uint Id, string Url, uint Priority)[] rows)
    {
        foreach (var (id, url, priority) in rows)
        {
            Manager.downList.Add(new(new() { id = id, url = url, priority = priority }));
            files.TryAdd(url, [1, 2, 3]);
        }
        Manager.downList.Sort(GameDownLoadingManager.SortDownList);
        Manager.totalCount = Manager.downList.Count;
    }

    void Play(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Manager.DownLoad();
            Platform.Frame();
        }
    }

    [Fact]
    public void Files_come_in_their_order_and_what_is_needed_now_comes_first()
    {
        // Sorted by priority, and by id where that is equal, these rows give 1, 2, 3, 4. The
        // immediate call moves number 4 to the front despite its priority of 9.
        Lacks((3, "a/3.txt", 2), (2, "a/2.txt", 1), (1, "a/1.txt", 1), (4, "a/4.txt", 9));
        files.Remove("a/2.txt");
        // A listed file is missing whatever the case of its name, an unlisted one counts as
        // present, and an empty name does not.
        Assert.Equal((false, true, false), (GameDownLoadingManager.IsExists("A/3.txt"), GameDownLoadingManager.IsExists("a/9.txt"), GameDownLoadingManager.IsExists("")));
        Manager.DownLoadImmediately("a/4.txt");
        Assert.True(Manager.IsUnlimit());
        Play(200);
        Assert.Equal(["a/4.txt", "a/1.txt", "a/2.txt", "a/3.txt"], asked);
        // One that is given up counts as present, so that its stand-in stays.
        Assert.Equal((3, 1, true, true), (Manager.DownCount(), Manager.ErrorCount(), Manager.GetDownloadFinish(), GameDownLoadingManager.IsExists("a/2.txt")));
        Assert.Equal((true, false), (GameDownLoadingManager.IsExistInLocalPath("a/3.txt"), GameDownLoadingManager.IsExistInLocalPath("a/2.txt")));
        // Nothing stands in for a map.
        files["a/2.txt"] = [1];
        // The earlier 404 had closed this row as an error. Fetching it again must take it out of
        // the error count and into the finished ones, 3 and 1 becoming 4 and 0.
        Manager.FetchAgain("a/2.txt");
        Play(30);
        Assert.Equal((4, 0, true), (Manager.DownCount(), Manager.ErrorCount(), GameDownLoadingManager.IsExistInLocalPath("a/2.txt")));
    }

    [Fact]
    public void Stop_holds_everything_but_what_a_map_needs()
    {
        Lacks((1, "a/1.txt", 1), (2, "a/2.txt", 2));
        Manager.StopDownload();
        Play(30);
        Assert.Empty(asked);
        // Asking for the file is what sets it going while the queue is held: the first answer is
        // true, and after thirty frames it is false.
        Assert.True(Manager.CheckNeedDownLoad("a/2.txt"));
        Play(30);
        Assert.Equal((false, "a/2.txt"), (Manager.CheckNeedDownLoad("a/2.txt"), Assert.Single(asked)));
        Manager.StartDownload();
        Play(30);
        Assert.Equal(2, asked.Count);
    }

    [Theory]
    [InlineData("model/later/1.assetbundle")]
    [InlineData("video/1.avi")]
    public void A_web_page_is_not_kept_under_the_name_of_a_file(string name)
    {
        files[name] = "<html>please sign in</html>"u8.ToArray();
        Lacks((1, name, 1));
        Play(30);
        Assert.Equal((1, false), (Manager.ErrorCount(), GameDownLoadingManager.IsExistInLocalPath(name)));
        // The pattern ignores the extension, so a partial or temporary file beginning with the
        // same name would be found too.
        Assert.Empty(Directory.GetFiles(AppStart.PersistentDataPath, "1.*", SearchOption.AllDirectories));
    }

    [Fact]
    public void The_stand_in_gives_way_to_the_file_that_has_come()
    {
        const string Wanted = "Model/Later/2.assetbundle", Slime = "Model/Monster/10001/Model/10001.assetbundle";
        // A real bundle from the install is served under the wanted name, because the content must
        // load as a model after it arrives.
        files[Wanted] = File.ReadAllBytes(new PackageFiles(PackageFiles.FindInstall()).Find(Slime)!);
        Lacks((1, Wanted, 1));
        // Replaces the row made by Lacks with one that also has re_url, the model shown until the
        // wanted one is there.
        Manager.downList[0] = new(new() { id = 1, url = Wanted, re_url = Slime, priority = 1 });
        SceneObject? shown = null;
        BatchLoader.LoadUnit(Wanted, null, (go, _, _) => shown = go);
        Frames(20);
        Assert.Equal((true, true), (AssetManager.IsReplaceObj(shown), Manager.IsReplaceAsset(Wanted)));
        Play(30);
        Assert.Equal((false, true), (Manager.IsReplaceAsset(Wanted), GameDownLoadingManager.IsExists(Wanted)));
        // The object shown before is not exchanged by the download; the unit is loaded again to
        // get the real model.
        BatchLoader.LoadUnit(Wanted, null, (go, _, _) => shown = go);
        Frames(20);
        Assert.False(AssetManager.IsReplaceObj(shown));
    }
}
