/*
 * Plants short pieces of game code and compares what an analyzer says with what each row expects,
 * where null stands for silence. Planted.Messages refuses code with compile errors before it runs
 * the rule, so every row must be valid C# inside the class wrapped around it. The first theory
 * covers UnsignedMinus and the second PlayersWords. The last test runs no analyzer: it looks up
 * the ids of the BannedSymbols files in an otherwise empty compilation.
 */
using Microsoft.CodeAnalysis;

namespace Realm.Analyzers.Tests;

public class RuleTests
{
    /// <summary>
    /// With uint operands 3 - 5 wraps to 4294967294, and a cast does the same to a negative int. So
    /// 'limit - 1' alone is accepted, as an int may be -1, while '(uint)(limit - 1)' is reported.
    /// '5u - 1' is a constant 4 and cannot wrap, and an explicit unchecked is accepted too.
    /// </summary>
    [Theory]
    [InlineData("left - used", "left.Less(used)")]
    [InlineData("left + 1 - used", "(left + 1).Less(used)")]
    [InlineData("left -= used", "left = left.Less(used)")]
    [InlineData("left--", "left = left.Less(1)")]
    [InlineData("(uint)(limit - used)", "(uint)Math.Max(0, limit - used)")]
    [InlineData("(uint)(limit - 1)", "(uint)Math.Max(0, limit - 1)")]
    [InlineData("left.Less(used)", null)]
    [InlineData("(uint)Math.Max(0, limit - used)", null)]
    [InlineData("unchecked(left - used)", null)]
    [InlineData("left + (5u - 1)", null)]
    [InlineData("limit - 1", null)]
    public void A_feature_takes_away_from_unsigned_numbers_by_Less(string difference, string? instead)
    {
        // The return type is object so that uint, int and assignment expressions all fit the same
        // method.
        string[] messages = Planted.Messages(new UnsignedMinus(), $"class Shop {{ object Left(uint left, uint used, int limit) => {difference}; }}");
        // The whole array is compared, so a second report fails as well. The message must quote
        // the expression as the row spells it: 'left--' has to come with 'left = left.Less(1)'.
        Assert.Equal(instead == null ? [] : [$"'{difference}' becomes huge where it should fall below 0: write '{instead}'"], messages);
    }

    /// <summary>What the game has around its labels, in small.</summary>
    const string Texts = """
        using Realm.Engine.Ui; using Realm.Protocol;
        static class Everyday
        {
            public static string Word(string key, params ReadOnlySpan<object?> values) => Fill(key, values);
            static string Fill(string text, params ReadOnlySpan<object?> values)
            {
                var filled = new System.Text.StringBuilder();
                for (int i = 0; i < values.Length; i++) filled.Append(text).Append(Convert.ToString(values[i]));
                return filled.ToString();
            }
            public static string Green(string words) => $"[00ff00]{words}[-]";
            public static string Safe(string words) => UILabel.Literal(words).Trim();
        }
        static class MessageManager
        {
            static UILabel label = new();
            static readonly List<(string Text, bool Error)> early = [];
            public static void Show(string message) { if (early.Count < 20) early.Add((message, false)); else label.text = message; }
        }
        record Row(string Title, uint Id);
        class Friend { string name = ""; public uint id; public string Name { get => name; set { name = value; id++; } } public string Shown => Everyday.Green(Name); }
        """;

    /// <summary>
    /// The second value is the expression at which the rule reports the read, which need not be
    /// where the name entered. Once msg.name is stored in a Friend, the report is at 'friend.Name',
    /// or at 'Name' inside the getter of Shown. The silent rows pass the name through Literal or
    /// SetLiteral, or, as in the Count row, only compare it, so that a number reaches the label.
    /// </summary>
    [Theory]
    [InlineData("label.text = msg.name;", "msg.name")]
    [InlineData("label.text = Word(\"Friend\", 5, msg.name);", "msg.name")]
    [InlineData("label.text += Word(\"Friend\") + msg.name;", "msg.name")]
    [InlineData("(label.text, label.width) = (Green(msg.name), 5);", "msg.name")]
    [InlineData("MessageManager.Show(string.Format(\"{0}\", msg.name));", "msg.name")]
    [InlineData("if (msg is { name: { Length: > 0 } found }) label.text = found;", "name")]
    [InlineData("if (list.Find(one => one.roleId == 5)?.name is { } found) label.text = found;", "list.Find(one => one.roleId == 5)?.name")]
    [InlineData("label.text = string.Join(\", \", list.Select(one => one.name));", "one.name")]
    [InlineData("var names = new List<string>(); foreach (var one in list) names.Add(one.name); label.text = names[0];", "one.name")]
    [InlineData("var friend = new Friend(); friend.Name = msg.name; label.text = friend.Name;", "friend.Name")]
    [InlineData("var friend = new Friend { Name = msg.name }; label.text = friend.Shown;", "Name")]
    [InlineData("var row = new Row(msg.name, 5); label.text = row.Title;", "row.Title")]
    [InlineData("void Show(string title) => label.text = title; Show(msg.name);", "msg.name")]
    [InlineData("label.text = input.value;", "input.value")]
    [InlineData("label.SetLiteral(msg.name);", null)]
    [InlineData("label.text = Word(\"Friend\", UILabel.Literal(msg.name)) + Safe(msg.name);", null)]
    [InlineData("label.text = string.Join(\", \", list.Select(one => UILabel.Literal(one.name)));", null)]
    [InlineData("string shown = Green(msg.name); label.SetLiteral(shown); label.text = Green(\"Nobody\");", null)]
    [InlineData("label.text = Word(\"Level\", msg.lvl, list.Count(one => one.name == msg.name));", null)]
    [InlineData("label.text = announcement.content;", null)]
    public void A_players_words_never_become_markup(string code, string? read)
    {
        // Two dollar signs make only double braces a hole, so the braces of the planted class stay
        // as they are. Texts begins with using directives and must therefore stay ahead of every
        // type. The using static lets a row call Word, Green and Safe without naming Everyday.
        string[] messages = Planted.Messages(new PlayersWords(), $$"""
            using static Everyday; {{Texts}}
            class Window
            {
                UILabel label = new(); UIInput input = new();
                void Show(PRelationInfo msg, List<PRelationInfo> list, ChatSysAnounceMsg_10_6 announcement) { {{code}} }
            }
            """);
        // Takes what stands between the first two apostrophes of each message and leaves the other
        // wording free. A row with an expected text needs exactly one message.
        Assert.Equal(read == null ? [] : [read], messages.Select(message => message.Split('\'')[1]));
    }

    /// <summary>A line that names nothing forbids nothing, and nobody would notice.</summary>
    [Fact]
    public void Every_forbidden_call_exists()
    {
        // Empty code is enough, because the lookup needs only the references, which are the
        // platform assemblies this test process was started with.
        var library = Planted.Compile("");
        string[] lines = [.. Directory.GetFiles(AppContext.BaseDirectory, "BannedSymbols*.txt").SelectMany(File.ReadAllLines)];
        // Without this an empty or missing list would pass, since the next check finds no bad line
        // among none.
        Assert.True(lines.Length > 20);
        // The id is the part before the first semicolon; an id that no referenced symbol has gives
        // null.
        Assert.DoesNotContain(lines, line => DocumentationCommentId.GetFirstSymbolForDeclarationId(line.Split(';')[0], library) == null);
    }
}
