/*
 * Checks how a label reads its markup, measures and breaks its text, finds links and picks its
 * signs from fonts or pictures. No window, camera or frame is needed: Label makes a bare node, and
 * sizes are worked out when they are read. The tests therefore change a property and look at the
 * result at once, mostly comparing one label with another, as widths depend on the font.
 */
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Text;

namespace Realm.Engine.Tests.Ui;

public sealed class LabelTests
{
    public LabelTests() => Platform.Start();

    static UILabel Label(string text)
    {
        var label = new SceneObject("label").Add<UILabel>();
        label.text = text;
        return label;
    }

    /// <summary>
    /// Only complete and known tags vanish. A closing tag without its opening one is dropped,
    /// "zz0000" is no colour and stays, and so do a link that is never closed and a lone bracket at
    /// the end.
    /// </summary>
    [Theory]
    [InlineData("[ff0000]red[-] and [b]bold[/b]", "red and bold")]
    [InlineData("[1da5f3][/b]Name[-]", "Name")]                         // closing without opening
    [InlineData("[d248fa][[/b]Name][-]", "[Name]")]                     // brackets that are no tag
    [InlineData("[-][-]a[zz0000]b[", "a[zz0000]b[")]
    [InlineData("[url=findPath#3]go there[/url] now", "go there now")]
    [InlineData("[url=broken", "[url=broken")]
    [InlineData("1/[FED600FF]7[-]", "1/7")]
    public void Markup_is_read_and_never_fails(string text, string shown) => Assert.Equal(shown, Label(text).plainText);

    [Fact]
    public void Text_from_players_is_shown_as_it_is_written()
    {
        var label = Label("");
        label.SetLiteral("[ff0000]x[-]");
        Assert.Equal("[ff0000]x[-]", label.plainText);
        // Literal protects one piece inside a text with markup, where SetLiteral takes the whole
        // text as written. It does so with signs of no width, which are removed here before
        // comparing.
        Assert.Equal("Hello [b]", Label($"[ffffff]Hello {UILabel.Literal("[b]")}[-]").plainText.Replace("\u200B", ""));
    }

    [Fact]
    public void The_size_is_known_at_once_and_markup_takes_none()
    {
        var label = Label("Aldric");
        int width = label.width;
        Assert.InRange(width, 40, 70);
        label.text = "[ff0000]Aldric[-]";
        Assert.Equal(width, label.width);
        label.text = "Aldric\nAldric";
        // Both lines hold the same word, so the width stays and only the count of lines grows.
        Assert.Equal((width, 2), (label.width, label.lineCount));
        label.text = "";
        Assert.Equal((0, 0), (label.width, label.height));
    }

    [Fact]
    public void Wide_signs_look_like_plain_ones_in_a_font_without_them()
    {
        Assert.Equal(Label("Attack: 120").width, Label("Attack：120").width);
        Assert.Equal(Label("(7)").width, Label("（７）").width);
        Assert.Equal(Label("[Dawnmere").width, Label("【Dawnmere").width);
    }

    [Fact]
    public void Lines_break_at_words_and_the_height_follows()
    {
        var label = Label("one two three four five six");
        int line = label.height;
        label.fit = LabelFit.Wrap;
        label.width = 120;
        Assert.True(label.printedSize.X <= 120);
        // Breaks are only put in after the space that ends a line. Without them the text is the
        // same as before, and each line but the last ends in a space.
        Assert.Equal(label.text, label.processedText.Replace("\n", ""));
        Assert.All(label.processedText.Split('\n')[..^1], part => Assert.EndsWith(" ", part));
        // Each line may lose up to one unit to rounding.
        Assert.InRange(label.height, line * label.lineCount - label.lineCount, line * label.lineCount);
        label.maxLineCount = 1;
        Assert.True(label.isCut);
        // Shrink makes the signs smaller until the text fits the one line, so nothing is cut off
        // any more.
        label.fit = LabelFit.Shrink;
        Assert.False(label.isCut);
        Assert.True(label.printedSize.X <= 120);
    }

    [Fact]
    public void A_link_is_found_under_the_pointer()
    {
        var label = Label("see [url=item#5]the sword[/url]");
        // With this pivot the text begins at x = 100 and is centred on y = 50. So 105 falls on
        // "see", 5 before the right end falls on the link, and y = 90 is above the line.
        label.pivot = Pivot.Left;
        label.Owner.LocalPosition = new(100, 50, 0);
        Assert.Null(label.GetUrlAt(new(105, 50, 0)));
        Assert.Equal("item#5", label.GetUrlAt(new(100 + label.width - 5, 50, 0)));
        Assert.Null(label.GetUrlAt(new(100 + label.width - 5, 90, 0)));
    }

    [Fact]
    public void Picture_fonts_take_the_longest_name_first_and_a_number_needs_its_set_once()
    {
        var atlas = new Realm.Engine.Assets.AtlasData("numbers", new Realm.Engine.Assets.PictureData(64, 16, new byte[64 * 16 * 4]),
            [new("t_1", 0, 0, 10, 16), new("t_10", 10, 0, 30, 16), new("t_:", 40, 0, 6, 16)]);
        var label = Label("t_10t_:t_1");
        (label.pictureFont, label.fontSize) = ("numbers", 16);
        // Reading the width before the atlas exists makes the label measure plain text. Adding the
        // atlas must make it measure again, though nothing on the label has changed.
        int plain = label.width;
        UIAtlases.Add(atlas);
        // "t_10" is 30 wide, "t_:" 6 and "t_1" 10. Taking the shorter "t_1" first would leave a
        // stray 0 behind.
        Assert.Equal(46, label.width);
        Assert.NotEqual(46, plain);
        label.text = "t_1111";
        // After the first "t_1" the digits that follow need no "t_" of their own: 4 * 10 = 40.
        Assert.Equal(40, label.width);
    }

    /// <summary>Has one sign, U+F1234, twice as wide as the font is high.</summary>
    const string Triangle =
        "AAEAAAAHAAAAAAAAY21hcAAAAAAAAAB8AAAAKGdseWYAAAAAAAAApAAAAB5oZWFkAAAAAAAAAMQAAAA2aGhlYQAAAAAAAAD8AAAAJGhtdHgAAAAAAAABIAAA"
        + "AAhsb2NhAAAAAAAAASgAAAAGbWF4cAAAAAAAAAEwAAAABgAAAAEAAwAKAAAADAAMAAAAAAAcAAAAAAAAAAEADxI0AA8SNAAAAAEAAQAAAAAD6AMgAAIAAAEB"
        + "AQAAAfQB9AAAAyD84AAAAAABAAAAAQAAAAAAAF8PPPUAAAPoAAAAAAAAAAAAAAAAAAAAAAAAAAAD6AMgAAAACAACAAAAAAAAAAEAAAMg/zgAAAfQAAAAAAPo"
        + "AAEAAAAAAAAAAAAAAAAAAAACAfQAAAfQAAAAAAAAAA8AAAAAUAAAAgAA";

    [Fact]
    public void A_sign_that_the_font_lacks_is_lent_by_another()
    {
        UIFont.Register("Triangle", Convert.FromBase64String(Triangle));
        var label = Label("\U000F1234");
        // The label's own font is not set to Triangle, so a width of twice the font size shows
        // that the sign came from there.
        Assert.InRange(label.printedSize.X, label.fontSize * 2 - 1, label.fontSize * 2 + 1);
    }

    /// <summary>
    /// Joiners, direction marks, variation selectors and soft hyphens must add no width, and U+0085
    /// must not start a new line either, as the height is compared too.
    /// </summary>
    [Theory]
    [InlineData("a\u200Db")]
    [InlineData("\uFEFFa\u202Eb\uFE0F")]
    [InlineData("a\u00AD\u0085b")]
    public void Signs_of_no_width_leave_no_box(string text) => Assert.Equal(Label("ab").printedSize, Label(text).printedSize);
}
