/*
 * Checks the texts of the language table from two sides: the keys that the compiled game uses, and
 * the text files themselves. For the keys, the string literals of the game's assembly are read
 * from its metadata and filtered by the pattern Key, then joined with the keys that
 * TextKeysAttribute computes; what LanguageManager does not contain makes the test fail. The other
 * two tests read content/texts line by line and need no loaded game data.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Common;

public sealed partial class TextKeyTests
{
    // "BagView_1200" or "Time.Hour": how the keys of the language table are written.
    [GeneratedRegex(@"^[A-Z]\w*_\d{3,}\z|^[A-Z]\w*\.(?!(txt|xml|json|cs|ttf|png)\z)[A-Za-z]\w*\z")]
    private static partial Regex Key { get; }

    /// <summary>
    /// A literal that only serves as the prefix of computed keys is no key itself, so it is left
    /// out and the attribute's own Keys() are checked in its place.
    /// </summary>
    [Fact]
    public void Every_text_that_the_game_names_is_written()
    {
        GameData.LoadTexts();
        // GetMembers does not return the type it is asked of, hence Prepend. DeclaredOnly keeps an
        // inherited member from being counted again for each subclass.
        var computed = typeof(LanguageManager).Assembly.GetTypes()
            .SelectMany(type => type.GetMembers(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly).Prepend(type))
            .SelectMany(member => member.GetCustomAttributes<TextKeysAttribute>(false)).ToList();
        var prefixes = computed.Select(keys => keys.Prefix).ToHashSet();
        // Guards the scan itself: if no attribute were found, the last assertion would pass with
        // nothing checked. The known key MeVo_100 below does the same for the literals.
        Assert.Contains("Equip.Pos", prefixes);

        var named = Literals().Where(text => Key.IsMatch(text) && !prefixes.Contains(text)).ToList();
        Assert.Contains("MeVo_100", named);
        Assert.Empty(named.Concat(computed.SelectMany(keys => keys.Keys())).Where(key => !LanguageManager.ContainsKey(key)).Order());
    }

    /// <summary>Every text literal of the compiled game, wherever it stands.</summary>
    static IEnumerable<string> Literals()
    {
        // The reader is closed when the method returns, so the strings are gathered in a list
        // first; a lazy sequence would read from a closed file.
        using var file = new PEReader(File.OpenRead(typeof(LanguageManager).Assembly.Location));
        var metadata = file.GetMetadataReader();
        List<string> texts = [];
        // Offset 0 of the heap holds the empty entry, so the walk begins with the one after it and
        // ends at the nil handle.
        for (var handle = metadata.GetNextHandle(MetadataTokens.UserStringHandle(0)); !handle.IsNil; handle = metadata.GetNextHandle(handle))
            texts.Add(metadata.GetUserString(handle));
        return texts;
    }

    /// <summary>
    /// Only what follows a colon is searched, so a key may contain the word. The word boundaries
    /// let "tape" pass but not "taps".
    /// </summary>
    [Fact]
    public void Players_are_asked_to_click_and_never_to_tap() => Assert.DoesNotContain(
        Directory.GetFiles(Path.Combine(GameData.RepoRoot, "content", "texts"), "*.txt").SelectMany(File.ReadLines),
        line => Regex.IsMatch(line, @":.*\b[Tt]ap(s|ped|ping)?\b"));

    /// <summary>
    /// A line without a colon fails, and that includes a blank one. The line break at the end of a
    /// file yields no further line and is allowed.
    /// </summary>
    [Fact]
    public void No_empty_line_cuts_a_text_file_short()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(GameData.RepoRoot, "content", "texts"), "*.txt"))
            Assert.All(File.ReadAllLines(file), line => Assert.Contains(":", line));
    }
}
