/*
 * Drives the news window and UpdateAnnounceMode with pages, web replies and announcement texts
 * that the tests make up. Show opens the window and lets frames pass; a test then reads labels
 * through the returned hand and turns pages with CloseView. WebRequest.Stand is static, so the
 * replies that a test puts there would reach later tests if Dispose did not put the earlier stand
 * back.
 */
using Realm.Engine.Devices;
using Realm.Engine.Resources;
using Realm.Game.Login;

namespace Realm.Game.Tests.Login;

/// <summary>What publishers may write into their news, and how late it may come.</summary>
public sealed class NewsTests : WindowTest
{
    /// <summary>
    /// Field initialisers of a derived class run before the base constructor, so this is the stand
    /// from before WindowTest's constructor.
    /// </summary>
    readonly Func<WebCall, WebReply?>? others = WebRequest.Stand;
    readonly List<string> asked = [];

    public override void Dispose()
    {
        WebRequest.Stand = others;
        base.Dispose();
    }

    static UpdateAnnounceView View => UpdateAnnounceView.Instance;

    /// <summary>Opens the window with these pages.</summary>
    static UIHand Show(params string[] pages)
    {
        View.ShowWindow("News", [.. pages]);
        Frames(40);
        return new(View.gameObject!);
    }

    [Fact]
    public void Seven_pages_are_shown_and_the_last_press_closes()
    {
        var window = Show([.. Enumerable.Range(1, 10).Select(number => $"page {number}")]);
        for (int page = 1; page <= 7; page++)
        {
            Assert.Equal($"page {page}", window.Text("diban/list/panel/announce"));
            // CloseView is the player's press: it turns to the next page while one is left and
            // closes the window on the seventh, though ten were given.
            View.CloseView();
            Frames(2);
        }
        Assert.False(View.IsOpened);
    }

    [Theory]
    [InlineData("[img]http://news/a.png[/img][url]http://news/more[/url]", true, "http://news/more")]
    [InlineData("[img]http://news/a.png[/img]", true, "")]
    [InlineData("[img]http://news/a.png[/img][url]file:///etc/passwd[/url]", true, "")]
    [InlineData("[img]/etc/passwd[/img][url]http://news/more[/url]", false, "http://news/more")]
    [InlineData("[img]file:///etc/passwd[/img]", false, "")]
    public void Pictures_and_links_come_from_the_web_only(string page, bool fetched, string link)
    {
        WebRequest.Stand = call =>
        {
            asked.Add(call.Address);
            return new(404, []);
        };
        Show(page);
        // Asset bundles are asked for through the same stand and are left out of the count.
        Assert.Equal((fetched ? 1 : 0, link), (asked.Count(address => !address.EndsWith(".assetbundle")), View.GoUrl));
        View.imgOnClick(null);
        Assert.Equal(link, string.Concat(((NoWindow)Platform.Window).OpenedAddresses));
    }

    [Fact]
    public void A_late_picture_leaves_the_next_page_alone()
    {
        byte[] picture = PngFile.Write(new(2, 2, new byte[16]));
        // The picture takes three seconds. The page is turned at once and four seconds pass, so it
        // arrives while the text page is up.
        WebRequest.Stand = _ => new(200, picture) { Seconds = 3 };
        var window = Show("[img]http://news/a.png[/img]", "text");
        View.CloseView();
        Seconds(4);
        Assert.Equal(("text", false), (window.Text("diban/list/panel/announce"), window.Shows("diban/Texture")));
    }

    [Fact]
    public void A_second_download_replaces_the_pages_and_one_letter_makes_them_new()
    {
        var mode = new UpdateAnnounceMode();
        mode.ParseAnnounce("<root><title>A</title><content>1</content><content>2</content></root>");
        mode.ParseAnnounce("<root><title>B</title><content>3</content></root>");
        // This text cannot be parsed, and the pages of B have to outlast it.
        mode.ParseAnnounce("<root");
        // The page of a network that wants a sign-in forgets none.
        mode.SaveAnnounce("<html><title>Wi-Fi</title></html>");
        Assert.Null(mode.curAnnounceCode);
        Assert.Equal(("B", "3"), (mode.Title, Assert.Single(mode.Content)));
        // 131 is 65 + 66, the character codes of A and B added.
        Assert.Equal("131", UpdateAnnounceMode.GetSaveCode("AB"));
        Assert.NotEqual(UpdateAnnounceMode.GetSaveCode("news"), UpdateAnnounceMode.GetSaveCode("newt"));
    }
}
