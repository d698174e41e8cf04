/*
 * Tests the store AliyunHelper and the widgets' helper AliyunDownImageHelper, with a function in
 * WebRequest.Stand answering in place of the network. That function notes each request in asked,
 * and the usual callback notes each tag in told, so a test makes its wishes, lets seconds pass and
 * compares both lists. Pictures land in a temporary folder, which Dispose deletes after it has put
 * the former function back.
 */
using Realm.Engine.Resources;
using Realm.Game.Login.Avatars;

namespace Realm.Game.Tests.Login;

/// <summary>The store of avatars from the game's side: who is served first, and what is kept.</summary>
public sealed class AvatarTests : WindowTest
{
    readonly Func<WebCall, WebReply?>? others = WebRequest.Stand;
    readonly List<string> asked = [], told = [];
    readonly string folder = Directory.CreateTempSubdirectory("realm-avatars").FullName;
    double seconds = 1;
    /// <summary>
    /// Makes an answer take 1000 seconds, longer than any test here waits.
    /// </summary>
    bool silent;

    static AliyunHelper Store => AliyunHelper.Instance;

    public AvatarTests()
    {
        (GameConfig.AliYun_endpoint, GameConfig.AliYun_Bucket) = ("store", "avatars");
        Store.Init();
        byte[] picture = PngFile.Write(new(2, 2, new byte[16]));
        WebRequest.Stand = call =>
        {
            if (!call.Address.StartsWith("http")) return null;
            // Keeps what follows the 9 characters of "/avatars/", drops ".png" and turns the
            // resize order into a space, so a wish in size 64 is noted as the name, a space and
            // the measures.
            asked.Add(call.Address[(call.Address.IndexOf("/avatars/") + 9)..].Replace(".png", "").Replace("?process=image/resize,m_fixed,", " "));
            // "missing" gets a 404, while "forged" gets a good status with three bytes that are no
            // picture.
            return new(call.Address.Contains("missing") ? 404 : 200, call.Address.Contains("forged") ? [1, 2, 3] : picture)
            {
                Seconds = silent ? 1000 : seconds, Headers = new Dictionary<string, string> { ["ETag"] = "\"tag\"" },
            };
        };
    }

    public override void Dispose()
    {
        WebRequest.Stand = others;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    void Want(string name, int size = 0, EtagCallback? callback = null) => Store.AsyncGetObject(Path.Combine(folder, name + ".png"), callback ?? (tag => told.Add(tag!)), size, size);

    [Fact]
    public void The_newest_wish_comes_first_and_the_oldest_of_many_is_dropped()
    {
        for (int i = 0; i <= 12; i++) Want($"{i}");
        // Of 13 wishes 0 starts at once and 12 wait. The nine newest, 12 to 4, are kept and served
        // from the newest down; 1, 2 and 3 are dropped.
        Seconds(40);
        // The running one is not dropped for the limit.
        Assert.Equal(["0", "12", "11", "10", "9", "8", "7", "6", "5", "4"], asked);
        Assert.Equal("0.png#tag", told[0]);
    }

    [Fact]
    public void Each_size_comes_once_whoever_asks()
    {
        EtagCallback twice = tag => told.Add(tag!);
        // A callback given twice for one picture is called once. So size 64 brings two tags, one
        // from twice and one from the usual callback, and size 96 a third.
        Want("a", 64, twice);
        Want("a", 64, twice);
        Want("a", 64);
        Want("a", 96);
        Seconds(5);
        Assert.Equal(["a 64", "a 96"], asked.Select(one => one.Replace("w_", "").Split(',')[0]));
        Assert.Equal(["a.png_64_64#tag", "a.png_64_64#tag", "a.png_96_96#tag"], told);
        Assert.True(File.Exists(Path.Combine(folder, "a.png_64_64")));
    }

    [Fact]
    public void A_bad_answer_keeps_the_old_picture_and_holds_up_nobody()
    {
        File.WriteAllText(Path.Combine(folder, "forged.png"), "old");
        Want("forged");
        Seconds(3);
        Want("missing");
        Seconds(3);
        silent = true;
        Want("never");
        Seconds(2);
        // The duration was fixed when "never" was requested, so that request stays silent; the
        // store must give it up for b and c to be served.
        silent = false;
        // The exception has to end up in Errors and must not keep c from its callback.
        Want("b", callback: _ => throw new InvalidOperationException("faulty"));
        Want("c");
        Seconds(40);
        Assert.Equal("old", File.ReadAllText(Path.Combine(folder, "forged.png")));
        Assert.Equal("c.png#tag", Assert.Single(told));
        Assert.Contains("faulty", Assert.Single(Errors));
    }

    [Fact]
    public void Widgets_of_one_size_share_a_picture_until_the_last_of_them_is_gone()
    {
        UITexture[] widgets = [.. new[] { 64, 64, 96 }.Select(size =>
        {
            var widget = new SceneObject("avatar", ViewTree.go).Add<UITexture>();
            (widget.width, widget.height) = (size, size);
            AliyunDownImageHelper.LoadImage("7", widget);
            widget.Owner.Get<AliyunDownImageHelper>()!.LoadImage();
            return widget;
        })];
        Seconds(8);
        Assert.Equal(2, asked.Count);
        Assert.Same(widgets[0].mainTexture, widgets[1].mainTexture);
        Assert.NotSame(widgets[0].mainTexture, widgets[2].mainTexture);
        int[] Holders() => [.. AliyunDownImageHelper.cachedLinks.Values.Order()];
        // One count for each picture: 1 widget holds the one of 96 and 2 share the one of 64. Each
        // destroyed widget takes one off, and a picture without holders leaves the cache.
        Assert.Equal([1, 2], Holders());
        widgets[0].Owner.Destroy();
        Assert.Equal([1, 1], Holders());
        widgets[1].Owner.Destroy();
        widgets[2].Owner.Destroy();
        Assert.Empty(AliyunDownImageHelper.cachedAssets);
    }

    [Fact]
    public void An_upload_of_nothing_says_so()
    {
        // Starts as something other than null, so that a null can only come from the callback.
        string? tag = "";
        Store.AsyncPutObject(Path.Combine(folder, "none.png"), got => tag = got);
        Seconds(1);
        Assert.Null(tag);
    }
}
