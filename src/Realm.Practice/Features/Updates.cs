/*
 * Serves the web pages that a client asks for around an update: the signed query, the news,
 * package lists and the files to download. Register ties each path to a handler and adds the
 * console orders. Check, News and Packages only write answers, which point the client to further
 * paths of this site. The data archive, the program package and versioned files go out through
 * Send, which keeps a record and applies the faults that Spoil has set. News and package number
 * live in the world's Announced state, while the faults are fields here.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Practice.Features;

/// <summary>
/// The update service: whether something is new, the news of the publisher, the files that a small install lacks, and new packages of the
/// program. Its console orders make downloads as bad as they can be.
/// </summary>
public sealed class Updates : PracticeFeature
{
    /// <summary>
    /// PackageBytes is both the size that Packages announces and the length that Package makes, so
    /// the two agree.
    /// </summary>
    const int WrongParameters = -1, UpToDate = 0, PackageBytes = 3_000_000;
    const string NewsPath = "/news.xml", PicturePath = "/news.png", DataPath = "/data.zip", PackagePath = "/package.apk";

    /// <summary>Part of a channel, with a package of its own.</summary>
    const string Part = "7";

    /// <summary>
    /// The order counts: Check runs the values together in this order before it works out the
    /// signature, so a name moved or added changes the expected result.
    /// </summary>
    static readonly string[] checkSigned = ["channel", "branch", "apk_version", "local_version", "is_test_mode", "action"];
    static readonly string[] versionSigned = ["channel", "is_test_mode", "action"];

    /// <summary>Channels whose program comes without its data.</summary>
    static readonly string[] withoutData = ["_000502", "_002001", "_001101", "_292001"];

    /// <summary>
    /// The initial values double as the first news: ChangeNews takes them from a fresh instance
    /// when it gets no words.
    /// </summary>
    sealed class Announced
    {
        public string Title { get; set; } = "News from Sunhaven";
        public List<string> Pages { get; set; } =
        [
            "[c=bronze]Welcome to Realm![-]\n\nThe lamp of Sunhaven burns as it always has, the gate stands open, and the baker has promised buns for every hero who finds the way home."
                + "\n\n[c=bronze]New here?[-]\n\nMake a hero and follow the quests on the left: click one, and your hero knows the way. Everything else opens along the road, one thing at a time.",
            "[img]{site}/news.png[/img][url]{site}/news.html[/url]",
            "[c=bronze]Good to know[-]\n\nThis is a practice world. Unless friends have joined it, everybody else who walks here is a wanderer, and nothing you buy costs any real money."
                + "\n\n[c=bronze]Bring a friend[-]\n\nStart the game twice, and both heroes stand in one world. You meet at the fountain.",
        ];
        /// <summary>Of the program; 0 while there is no newer one.</summary>
        public uint Package { get; set; }
    }

    /// <summary>What becomes of the next downloads.</summary>
    int cuts, speed;
    readonly Queue<string> fetched = new();

    protected internal override bool NeedsRules => false;

    /// <summary>What clients have fetched, the oldest first.</summary>
    public IReadOnlyCollection<string> Fetched => fetched;

    protected override void Register()
    {
        // The handlers look up news, package number and archive on each request, so a console
        // order shows in the next answer without registering again.
        World.Site.Page("/api/client_update/check_update.php", Check);
        World.Site.Page("/api/client_update/package.xml", _ => Packages());
        World.Site.Page(NewsPath, _ => PageAnswer.Text(News(), "text/xml"));
        // The picture and the news pages bypass Send, so they use up no cut and leave no trace in
        // Fetched.
        World.Site.Page(PicturePath, _ => World.Files is { } files && File.Exists(Path.Combine(files, "loading3.png"))
            ? PageAnswer.FromFile(Path.Combine(files, "loading3.png")) : PageAnswer.NotFound);
        World.Site.Page("/news.html", _ => PageAnswer.Text("<!doctype html><title>Realm</title><h1>Sunhaven is open</h1><p>See you at the fountain!</p>", "text/html"));
        World.Site.Page(DataPath, request => World.DataPackage is { } archive ? Send(request, PageAnswer.FromFile(archive)) : PageAnswer.NotFound);
        World.Site.Page(PackagePath, request => Send(request, PageAnswer.Bytes(Package(World.State<Announced>().Package))));
        World.Site.Otherwise = ServeFile;

        World.Console.Add("news [TITLE | PAGE | PAGE...]", "changes the news that the login screen shows; without words there are the first ones", ChangeNews);
        World.Console.Add("package [VERSION]", "announces a new program to channels on phones, such as 101; without a number there is none", words =>
        {
            // A word that is no number makes Parse throw before anything is assigned, so the
            // earlier announcement stays.
            World.State<Announced>().Package = words is [var version, ..] ? uint.Parse(version, CultureInfo.InvariantCulture) : 0;
            return "done";
        });
        World.Console.Add("downloads cut [COUNT] | slow KILOBYTES | on", "breaks off the next downloads half-way, lets them trickle, or mends them", Spoil);
    }

    string ChangeNews(string[] words)
    {
        // Titles and pages contain spaces, so the words are joined again and split at the bars:
        // "Feast | Come at noon | Bring buns" gives the title "Feast" and two pages. Empty parts
        // are dropped, and a title alone leaves no pages.
        string[] parts = string.Join(' ', words).Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var news = World.State<Announced>();
        (news.Title, news.Pages) = parts is [var title, .. var pages] ? (title, [.. pages]) : (new Announced().Title, new Announced().Pages);
        return "done";
    }

    string Spoil(string[] words)
    {
        switch (words)
        {
            case ["cut"]: cuts = 1; return "done";
            case ["cut", var count]: cuts = int.Parse(count, CultureInfo.InvariantCulture); return "done";
            // The speed is kept in bytes: 500 becomes 512000. It stays until "on", whereas cuts
            // run out by themselves, and both can be in force together.
            case ["slow", var kilobytes]: speed = int.Parse(kilobytes, CultureInfo.InvariantCulture) * 1024; return "done";
            case ["on"]: (cuts, speed) = (0, 0); return "done";
            default: return "say: downloads cut, downloads slow 500, or downloads on";
        }
    }

    // ---- what is new

    PageAnswer Check(PageRequest request)
    {
        // An unknown or missing action gives an empty list, which the next step refuses just like
        // a wrong signature.
        string[] signed = request["action"] switch { "check" => checkSigned, "get_version" => versionSigned, _ => [] };
        if (signed.Length == 0 || request["sign"] != Signature.Of(string.Concat(signed.Select(name => request[name]))))
            return PageAnswer.Json(new { status = WrongParameters });
        // This also guards the size below, which reads the archive's length and needs one to be
        // there.
        bool needsData = withoutData.Contains(request["channel"]) && World.DataPackage != null;
        return PageAnswer.Json(new
        {
            status = UpToDate, announce = World.SiteAddress + NewsPath, asset_version = 1,
            data = needsData ? new { url = World.SiteAddress + DataPath, size = new FileInfo(World.DataPackage!).Length } : null,
        });
    }

    string News()
    {
        var news = World.State<Announced>();
        // XElement escapes the text, so a page may contain signs such as & or <. The site's
        // address is filled in only here, and the stored pages keep their mark.
        return new XElement("root", new XElement("title", news.Title),
            news.Pages.Select(page => new XElement("content", page.Replace("{site}", World.SiteAddress)))).ToString();
    }

    // ---- packages of the program

    PageAnswer Packages()
    {
        uint version = World.State<Announced>().Package;
        if (version == 0) return PageAnswer.Text("<root/>", "text/xml");
        string address = $"{World.SiteAddress}{PackagePath}?version={version}";
        return PageAnswer.Text(new XElement("root", new XAttribute("apkVersion2", version), new XAttribute("pkg_url", address), new XAttribute("pkg_size", PackageBytes),
            new XElement("apk", new XAttribute("id", Part), new XAttribute("url", address + "&part=" + Part), new XAttribute("size", PackageBytes))).ToString(), "text/xml");
    }

    /// <summary>Nobody can run it; it only has to be the same each time.</summary>
    static byte[] Package(uint version)
    {
        byte[] bytes = new byte[PackageBytes];
        // A Random with the same seed repeats its bytes, so separate requests for one version get
        // the same content.
        new Random((int)version).NextBytes(bytes);
        return bytes;
    }

    // ---- files

    /// <summary>The folder is called after the versions of the program and of its parts: "/v1.0.0_1/".</summary>
    PageAnswer ServeFile(PageRequest request)
    {
        // The search starts at 1 to pass over the leading slash. "/v1.0.0_1/Data/A.png" is cut
        // down to "data/a.png", whatever the version says.
        if (!request.Path.StartsWith("/v", StringComparison.Ordinal) || request.Path.IndexOf('/', 1) < 0) return PageAnswer.NotFound;
        string name = request.Path[(request.Path.IndexOf('/', 1) + 1)..].ToLowerInvariant();
        // Only an answer with a file reaches Send, so a miss is not recorded and uses up no cut.
        return World.Files is { } files && PageAnswer.FromFolder(files, name) is { File: not null } page ? Send(request, page) : PageAnswer.NotFound;
    }

    PageAnswer Send(PageRequest request, PageAnswer page)
    {
        const int Kept = 500;
        const double Half = 0.5;
        string range = request.Headers.GetValueOrDefault("Range") ?? "";
        // The record holds the path and, if the client sent one, its Range header; Trim removes
        // the space left without it. Past 500 entries the oldest goes.
        fetched.Enqueue($"{request.Path} {range}".Trim());
        if (fetched.Count > Kept) fetched.Dequeue();
        bool cut = cuts > 0;
        // One cut is spent per answer: after "downloads cut 2" the next two stop at half, and the
        // third has no cut.
        if (cut) cuts--;
        return page with { CutAfter = cut ? Half : null, BytesPerSecond = speed };
    }
}
