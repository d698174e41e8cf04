/*
 * Tests downloads from a single transfer up to the two updaters built on it, UpdateDataManager for
 * the data package and ApkUpdateManager for the program. Most web calls are answered by a handler
 * in WebRequest.Stand, usually through Serve, which honours ranges and can cut a reply short; one
 * test uses a real local server instead. Range headers are collected in asked, so a test can tell
 * a resumed transfer from one begun anew. The updaters, the view and the channel are process-wide,
 * so they are reset both before and after a test, and the frames are stepped by hand.
 */
using System.IO.Compression;
using System.Text;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.Login;
using Realm.Game.Resources;
using Realm.Game.Resources.Update;
using Realm.Practice;

namespace Realm.Game.Tests.Resources;

/// <summary>Downloads of every kind, with a service that may be as bad as it likes.</summary>
public sealed class DownloadTests : IDisposable
{
    const string Address = "http://practice/data.zip";

    readonly string data = Directory.CreateTempSubdirectory("realm-download").FullName;
    readonly Func<WebCall, WebReply?>? others = WebRequest.Stand;
    readonly List<string> asked = [];
    readonly string? channel = SDKType.GetValue();

    public DownloadTests()
    {
        // The platform must run before the language table, the view and the updates folder are
        // used. Its data folder is a new temporary directory, so nothing is written to the
        // install.
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        LanguageManager.SetUp(new PackageFiles(PackageFiles.FindInstall()).Open(LanguageManager.URL).Load<FileData>().Text);
        AppStart.clientUpdate = new();
        UpdateView.Instance.closeView();
        GameDownLoadingManager.Forget();
        ApkUpdateManager.Forget();
        Directory.CreateDirectory(Updates);
    }

    public void Dispose()
    {
        WebRequest.Stand = others;
        SDKType.init(channel);
        AppStart.isSubPackage = false;
        AppStart.clientUpdate = new();
        GameDownLoadingManager.Forget();
        ApkUpdateManager.Forget();
        UpdateView.Instance.closeView();
        // The platform stops before its data folder is deleted; the managers and the view are
        // reset while it still runs.
        Platform.Stop();
        Directory.Delete(data, recursive: true);
    }

    string Updates => AppStart.PersistentDataPath;
    string Local(string name) => Path.Combine(Updates, name);

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Platform.Frame();
    }

    static string Range(WebCall call) => call.Headers.GetValueOrDefault("Range") ?? "";

    /// <summary>Serves bytes, and goes on from where it is asked to.</summary>
    static WebReply Serve(WebCall call, byte[] whole, int? cut = null)
    {
        // Takes the number between "bytes=" and the closing dash, so "bytes=4-" gives 4. Without a
        // range the reply starts at 0.
        int from = Range(call) is { Length: > 0 } range ? int.Parse(range["bytes=".Length..^1]) : 0;
        if (from > 0 && from >= whole.Length) return new(416, []) { Headers = new Dictionary<string, string> { ["Content-Range"] = $"bytes */{whole.Length}" } };
        byte[] part = whole[from..];
        // The announced length is that of the uncut part. With 4 of 10 bytes held and a cut of 2,
        // the header says 6 while the body is "45", which is how the loss can be noticed.
        var headers = new Dictionary<string, string> { ["Content-Length"] = $"{part.Length}" };
        if (from > 0) headers["Content-Range"] = $"bytes {from}-{whole.Length - 1}/{whole.Length}";
        return new(from > 0 ? 206 : 200, cut is { } most && most < part.Length ? part[..most] : part) { Headers = headers };
    }

    /// <summary>
    /// The last column is success, the one before it the text left on disk. A plain 200 to a range
    /// request replaces the four held bytes, a gzip-encoded reply and a 404 leave them alone, and a
    /// cut one adds the two bytes that came.
    /// </summary>
    [Theory]
    [InlineData(0, "parts", "0123456789", true)]
    [InlineData(4, "parts", "0123456789", true)]
    [InlineData(10, "parts", "0123456789", true)]
    [InlineData(4, "whole", "0123456789", true)]
    [InlineData(4, "packed", "0123", false)]
    [InlineData(4, "cut", "012345", false)]
    [InlineData(4, "missing", "0123", false)]
    public void A_transfer_goes_on_from_the_local_file_and_never_spoils_it(int held, string service, string left, bool done)
    {
        byte[] whole = "0123456789"u8.ToArray();
        WebRequest.Stand = call => service switch
        {
            "whole" => new(200, whole),
            "packed" => new(200, whole) { Headers = new Dictionary<string, string> { ["Content-Encoding"] = "gzip" } },
            "cut" => Serve(call, whole, cut: 2),
            "missing" => new(404, "gone"u8.ToArray()),
            _ => Serve(call, whole),
        };
        // Both kinds of transfer have to pass the same cases, each starting from a freshly written
        // local file.
        foreach (var make in (Func<string, RangeDownload>[])[file => new DownloadHelp(Address, file), file => new DownloadHelp1(Address, file)])
        {
            string file = Local("part.zip");
            File.WriteAllBytes(file, whole[..held]);
            var download = make(file);
            Frames(2);
            // Success and an error text exclude each other: a transfer that is not done must say
            // why.
            Assert.Equal((done, !done, left), (download.IsDone, download.Err.Length > 0, File.ReadAllText(file)));
        }
    }

    [Fact]
    public async Task A_line_that_really_breaks_costs_only_another_try()
    {
        string content = Path.Combine(data, "content");
        Directory.CreateDirectory(Path.Combine(content, "a"));
        // Large enough that a cut can fall inside the body, and varied enough that bytes joined at
        // a wrong offset would usually show.
        byte[] whole = [.. Enumerable.Range(0, 300_000).Select(i => (byte)(i * 7))];
        File.WriteAllBytes(Path.Combine(content, "a", "b.bin"), whole);
        var world = new PracticeWorld(DateTimeOffset.UnixEpoch.AddYears(50)) { Files = content };
        using var server = new PracticeServer(world);
        // Without a handler the calls go over a real connection to the server just started.
        WebRequest.Stand = null;
        foreach (var make in (Func<string, string, RangeDownload>[])[(url, file) => new DownloadHelp(url, file), (url, file) => new DownloadHelp1(url, file)])
        {
            // Ordered anew for each kind of transfer, since the second attempt has to get through.
            await server.Run(() => world.Console.Run("downloads cut"));
            string file = Local($"{asked.Count}.bin");
            asked.Add(file);
            // The stored file is a/b.bin; asking in capitals shows that the server finds it
            // regardless of case.
            var first = End(make($"http://127.0.0.1:{server.WebPort}/v9_1/A/B.bin", file));
            Assert.Equal((false, true), (first.IsDone, first.Progressed));
            Assert.InRange(RangeDownload.GetFileLeng(file), 1, whole.Length - 1);
            Assert.True(End(make($"http://127.0.0.1:{server.WebPort}/v9_1/a/b.bin", file)).IsDone);
            Assert.Equal(whole, File.ReadAllBytes(file));
        }
        // The last fetch noted by the server must carry a range, or the retry would have started
        // from nothing.
        Assert.Contains(" bytes=", world.Feature<Realm.Practice.Features.Updates>().Fetched.Last());

        static RangeDownload End(RangeDownload download)
        {
            // A real connection does not advance with test frames, so this waits up to ten seconds
            // for success or an error.
            Assert.True(SpinWait.SpinUntil(() => download.IsDone || download.Err.Length > 0, 10_000));
            return download;
        }
    }

    // ---- the package with all data

    /// <summary>Lets the updater run on a channel that installs the program without its data.</summary>
    UIHand StartWithPackage(byte[] archive, int? size = null, Func<WebCall, WebReply>? service = null)
    {
        // Plays the whole service: a call with a form gets the address and size of the package,
        // the package address gets the archive, and other http addresses get an empty 200.
        WebRequest.Stand = call =>
        {
            if (!call.Address.StartsWith("http")) return null;
            // The announced size is the archive's own unless a test passes another, which lets the
            // announcement and the body disagree.
            if (call.Form != null) return new(200, Encoding.UTF8.GetBytes($$$"""{"status":0,"data":{"url":"{{{Address}}}","size":{{{size ?? archive.Length}}}}}"""));
            if (call.Address != Address) return new(200, []);
            // Noted before the service runs, so a service that looks at asked.Count sees 1 during
            // the first request.
            asked.Add(Range(call));
            return service?.Invoke(call) ?? Serve(call, archive);
        };
        SDKType.init(SDKType.Default);
        var driver = new SceneObject("driver");
        driver.Add<UpdateDataManager>();
        Platform.Tasks.Start(AppStart.clientUpdate.ClientStart(driver, () => finished = true, false));
        Frames(80);
        return new(UpdateView.Instance.gameObject!);
    }

    /// <summary>
    /// Set by the callback given to ClientStart, and so true once the updater lets the start go on.
    /// </summary>
    bool finished;

    static byte[] Zip(params (string Name, string Text)[] files)
    {
        var to = new MemoryStream();
        // Closing the archive writes its directory, so this block must end before the bytes are
        // taken; leaveOpen keeps the stream usable after that.
        using (var zip = new ZipArchive(to, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, text) in files)
            {
                // Stored without compression, so the text can be found and altered in the raw
                // bytes. The entry closes at the end of each pass, as an archive being written
                // allows one open entry at a time.
                using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return to.ToArray();
    }

    static string Tip(UIHand screen) => screen.Text("tip/tanchuang1/tip");

    [Fact]
    public void The_data_package_is_fetched_once_goes_on_after_a_cut_and_is_unpacked()
    {
        File.WriteAllText(Local("old.txt"), "old");
        byte[] archive = Zip(("Old.txt", "new"), ("Xml/More.txt", "more"));
        // The first reply stops after 50 bytes, and the next request must go on with "bytes=50-".
        StartWithPackage(archive, service: call => Serve(call, archive, cut: asked.Count == 1 ? 50 : null));
        Assert.True(finished);
        Assert.Equal(["", "bytes=50-"], asked);
        // The archive spells its names with capitals, yet the content lands under the lower-case
        // names, replacing the old file.
        Assert.Equal(("new", "more"), (File.ReadAllText(Local("old.txt")), File.ReadAllText(Local("xml/more.txt"))));
        Assert.Empty(Directory.GetFiles(Updates, "*.zip"));

        (finished, AppStart.clientUpdate) = (false, new());
        UpdateView.Instance.closeView();
        StartWithPackage(archive);
        // Still two requests after a second run: the data already unpacked is recognised and not
        // fetched again.
        Assert.Equal((true, 2), (finished, asked.Count));
    }

    [Theory]
    [InlineData("damaged", "UpdateDataManager.Damaged")]
    [InlineData("no archive", "UpdateDataManager.Damaged")]
    [InlineData("leads out", "UpdateDataManager.Damaged")]
    [InlineData("longer", "UpdateDataManager.Damaged")]
    [InlineData("silent", "UpdateDataManager_300")]
    [InlineData("always begins anew", "UpdateDataManager_300")]
    public void A_bad_package_replaces_nothing_and_can_be_fetched_again(string fault, string told)
    {
        File.WriteAllText(Local("old.txt"), "old");
        byte[] good = Zip(("old.txt", "new")), bad = [.. good];
        // Changes one stored letter but not the checksum beside it. The length stays right, so the
        // unpacking has to notice the damage.
        if (fault == "damaged") bad[bad.AsSpan().IndexOf("new"u8)] = (byte)'N';
        if (fault == "no archive") bad = "<html>sign in first</html>"u8.ToArray();
        // The harmless entry comes first. It must not be written either, so the names have to be
        // judged before anything is replaced.
        if (fault == "leads out") bad = Zip(("old.txt", "bad"), ("../../evil.txt", "evil"));
        bool isBad = true;
        // For "longer" the body is the good archive, announced one byte too short; for the other
        // faults the announced size is that of the bad body.
        var screen = StartWithPackage(good, fault == "longer" ? good.Length - 1 : isBad ? bad.Length : null,
            call => !isBad ? Serve(call, good) : fault switch
            {
                "silent" => new(503, []),
                "always begins anew" => new(200, bad[..50]) { Headers = new Dictionary<string, string> { ["Content-Length"] = $"{bad.Length}" } },
                _ => Serve(call, bad),
            });
        Assert.Equal((false, LanguageManager.GetWord(told)), (finished, Tip(screen)));
        Assert.Equal("old", File.ReadAllText(Local("old.txt")));
        // Searches from the temporary root, because the entry's path climbs two levels above the
        // folder it is unpacked to.
        Assert.Empty(Directory.GetFiles(data, "evil*", SearchOption.AllDirectories));

        isBad = false;
        // The size announced before may belong to the bad package, so the right one is set before
        // the button starts another try.
        UpdateDataManager.Instance!.UpdatePkgSize = good.Length;
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(80);
        Assert.Equal("new", File.ReadAllText(Local("old.txt")));
    }

    [Fact]
    public void A_full_disk_is_named_and_tried_again()
    {
        // On systems with this device a write to it fails as if no space were left. Elsewhere the
        // test ends here without checking anything.
        if (!File.Exists("/dev/full")) return;
        string archive = Local("update_100.zip");
        // The link has the name the updater gives its archive, so the download writes through it
        // to the device.
        File.CreateSymbolicLink(archive, "/dev/full");
        var screen = StartWithPackage(Zip(("a.txt", "a")));
        Assert.Equal(LanguageManager.GetWord("UpdateDataManager.DiskFull"), Tip(screen));
        // Removes the link and not the device, which frees the name for an ordinary file on the
        // second try.
        File.Delete(archive);
        screen.Tap("tip/tanchuang1/btn_one");
        Frames(80);
        Assert.Equal((true, "a"), (finished, File.ReadAllText(Local("a.txt"))));
    }

    /// <summary>Brings a megabyte a frame until it is closed.</summary>
    sealed class Endless(string file) : RangeDownload(Address, file)
    {
        int megabytes;
        bool closed;

        public override bool IsDone => closed;
        public override string Err => "";
        public override int Leng { get; set; }
        /// <summary>
        /// Each reading adds 1024 kilobytes until the transfer is closed, after which the value
        /// stands still. An extra reading, in a debugger for instance, therefore changes the
        /// outcome.
        /// </summary>
        public override int Position => closed ? megabytes * 1024 : ++megabytes * 1024;
        public override bool DiskFull => false;
        public override bool Progressed => true;
        public override void Close() => closed = true;
    }

    [Fact]
    public void What_becomes_too_long_is_not_awaited()
    {
        string file = Local("endless.zip");
        File.WriteAllText(file, "much");
        var download = new Endless(file);
        // The limit is in bytes and Position in kilobytes: 5 << 20 is 5120 KB. Five megabytes are
        // still allowed, and the sixth, 6144 KB, closes the transfer and has the file deleted.
        Platform.Tasks.Start(download.Follow(5 << 20, () => { }));
        Frames(20);
        Assert.Equal((DownloadEnd.OtherFile, false, 6 * 1024), (download.End, File.Exists(file), download.Position));
    }

    // ---- a new program

    [Theory]
    [InlineData("10000", 3000, 3000, "", "install")]
    [InlineData("10000", 3000, 1000, "bytes=1000-", "install")]
    [InlineData("10000", 3000, 5000, "", "install")]
    [InlineData("10000", 2999, 0, "", "ask")]
    [InlineData("10001", 3000, 3000, "", "")]
    public void A_program_package_is_installed_when_it_is_newer_and_whole(string installed, int announced, int held, string range, string end)
    {
        // Both the served package and the held file are zeros, so the parts fit together and the
        // cases differ just in length.
        byte[] package = new byte[3000];
        WebRequest.Stand = call =>
        {
            asked.Add(Range(call));
            return Serve(call, package);
        };
        SDKType.init("_000028");
        ApkUpdateManager.SetLocalVersion($"apk-version:{installed}\r\n\r\nassetVersion:7");
        // This must not displace the version set above: with 1 in force, the row that has 10001
        // installed would find an update.
        ApkUpdateManager.SetLocalVersion("apk-version:1");
        // The address and size have to come from the apk element. The attributes of the root
        // differ from them, so a mix-up would show.
        ApkUpdateManager.SetServerVersion($"""<root apkVersion2="10001" pkg_url="http://practice/a?b=1&amp;amp;c=2" pkg_size="1"><apk id="7" url="http://practice/seven" size="{announced}"/></root>""");
        // Broken XML must leave the answer before it in force.
        ApkUpdateManager.SetServerVersion("<root");
        string file = Local("qvapk_10001.apk");
        // 1000 held bytes are continued from 1000; 5000 are more than announced, so the package is
        // fetched from the start.
        File.WriteAllBytes(file, new byte[held]);
        ApkUpdateManager.CheckUpdate(() => Platform.Tasks.Start(ApkUpdateManager.DownloadFromHttp()));
        Frames(80);
        Assert.Equal(end == "install", Platform.Window.CloseAsked);
        Assert.Equal(end == "install", ApkUpdateManager.UpdateProgress == ApkUpdateManager.UPDATE_PROGRESS_TYPE.INSTALLING);
        // A file of another length is another file, and one that is not needed any more goes.
        Assert.Equal(end == "install", File.Exists(file));
        // A file held whole is left out here, because the expected range says nothing about
        // whether a request was made.
        if (end == "install" && held != 3000) Assert.Equal([range], asked);
        if (end != "") Assert.Equal("http://practice/seven", ApkUpdateManager.UpdatePkgUrl);
        if (end == "install") Assert.Equal("10001", Game.Login.Channel.SimulatedInstaller.InstalledVersion);
    }

    /// <summary>
    /// Below 1024 the number stays in KB. 1587 / 1024 is 1.5498, which is cut to 1.54 where
    /// rounding would give 1.55.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023KB")]
    [InlineData(51200, "50MB")]
    [InlineData(1587, "1.54MB")]
    public void Sizes_are_cut_not_rounded(int kilobytes, string text) => Assert.Equal(text, RangeDownload.getBytesDes(kilobytes));

    /// <summary>
    /// Against "7.25", assets 24 are older and give 2, 25 are equal and give 1, 26 are newer and
    /// give 0. An empty answer gives 0 as well.
    /// </summary>
    [Theory]
    [InlineData("7.25", "24", -1, 2)]
    [InlineData("7.25", "25", -1, 1)]
    [InlineData("7.25", "26", -1, 0)]
    [InlineData("1.2.3.4", "2", 33, 2)]
    [InlineData("1.2.3.4", "2", 34, 1)]
    [InlineData("", "2", -1, 0)]
    public void Older_answers_are_compared_by_branch_and_version(string service, string assets, int branch, int result)
    {
        Assert.Equal(result, ClientUpdate2.CheckUpdateVersion(service, assets, branch));
        // The row with branch 33 stores 34 as the local branch; the others leave the preference
        // unset, so the default of -1 comes back.
        Assert.Equal(branch == 33 ? 34 : -1, Platform.Preferences.GetInt(ClientUpdate2.LOCAL_BRANCH_VERSION, -1));
    }
}
