/*
 * Feeds small text tables to LanguageManager.SetUp and reads them back with GetWord, with and
 * without arguments. A table holds one text per line, with the key before the first colon.
 */
namespace Realm.Game.Tests.App;

public sealed class LanguageTests
{
    [Theory]
    [InlineData("LanguageTests_1", "b:c")]
    [InlineData(" LanguageTests_2", " blanks stay ")]
    [InlineData("LanguageTests_3", "second")]
    [InlineData("LanguageTests_4", "")]             // behind the empty line
    public void A_text_is_all_behind_the_first_colon(string key, string text)
    {
        // Blanks around key and text are kept, a line without a colon is passed over, and the
        // later of two equal keys counts. The empty line ends the table, so the key behind it
        // reads as empty.
        LanguageManager.SetUp("LanguageTests_1:b:c\nno colon here\r\n LanguageTests_2: blanks stay \n" +
                              "LanguageTests_3:first\nLanguageTests_3:second\n\nLanguageTests_4:lost\n");
        Assert.Equal(text, LanguageManager.GetWord(key));
    }

    [Theory]
    [InlineData("{1}-{2}-{1}", new[] { "x", "y" }, "x-y-x")]
    [InlineData("{1}{2}", new[] { "{2}" }, "{2}{2}")]
    [InlineData("{1}{2}", new[] { "{2}", "y" }, "yy")]
    [InlineData("{1}", new string[0], "{1}")]
    public void Placeholders_are_filled_one_after_the_other(string text, string[] arguments, string filled)
    {
        // Placeholders count from 1 and are replaced in turn over the whole text: "{1}{2}" with
        // "{2}" and "y" becomes "{2}{2}" and then "yy". One without an argument stays as it is.
        LanguageManager.SetUp("LanguageTests_5:" + text);
        Assert.Equal(filled, LanguageManager.GetWord("LanguageTests_5", arguments));
    }

    [Fact]
    public void A_missing_text_is_empty_and_named_in_the_log()
    {
        var lines = new List<string>();
        void Keep(string line, string trace, LogKind kind) => lines.Add(line);
        Log.Written += Keep;
        try { Assert.Equal("", LanguageManager.GetWord("LanguageTests_6", "argument")); }
        finally { Log.Written -= Keep; }
        Assert.EndsWith("LanguageTests_6", Assert.Single(lines));
    }
}
