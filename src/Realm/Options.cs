/*
 * Declares the options that commands have in common and the small factories that build them. Flag
 * makes a switch without a value; Text and Value make options with one value, and Text is Value
 * with a check for plain text. Each value goes through a read function that answers null for a
 * wrong form, which Value turns into a parse error naming the option, the text and the expected
 * form.
 */
using System.CommandLine;
using System.CommandLine.Parsing;

namespace Realm;

/// <summary>The options that several commands share. One that a single command has stands in that command's file.</summary>
static class Options
{
    public static readonly Option<string> Data = Text("--data", "DIR", "keep characters, settings and logs in this folder");
    public static readonly Option<string> Content = Text("--content", "DIR", "read the installed packages from this folder");
    public static readonly Option<string> Keys = Text("--keys", "FILE", "sign messages with that server's keys");
    public static readonly Option<bool> Traffic = Flag("--traffic", "print every message to and from the server");
    public static readonly Option<int?> Seed = Value("--seed", "N", "let all chance start from this number", NumberOf);

    public static readonly Option<(int, int)?> Size = Value("--size", "WxH", "size of the window in pixels", SizeOf);
    public static readonly Option<bool> FullScreen = Flag("--full-screen", "start in full screen");
    public static readonly Option<bool> Headless = Flag("--headless", "run without a window, sound or devices");

    public static readonly Option<bool> Dev = Flag("--dev", "start without updates and channel; any name is an account");
    /// <summary>
    /// The list of texts is stricter than NumberOf alone: "01" is turned down, though it would
    /// parse as 1.
    /// </summary>
    public static readonly Option<int?> Job =
        Value("--job", "1|2|3", "a new hero is a knight, a mage or a ranger", text => text is "1" or "2" or "3" ? NumberOf(text) : null);

    /// <summary>What every command takes.</summary>
    public static Option[] Common => [Data, Content, Keys, Traffic, Seed];

    /// <summary>What a command takes that builds a <see cref="Stage"/>.</summary>
    public static Option[] OfStage => [Size, FullScreen, Headless, .. Common];

    public static Option<bool> Flag(string name, string description) => new(name) { Description = description, Arity = ArgumentArity.Zero };

    /// <summary>
    /// Turning down a leading "--" keeps the name of a following option from being taken for a
    /// forgotten value.
    /// </summary>
    public static Option<string> Text(string name, string form, string description) =>
        Value(name, form, description, text => text.Length > 0 && !text.StartsWith("--", StringComparison.Ordinal) ? text : null)!;

    /// <param name="read">Gives null for a text that is not of this form.</param>
    public static Option<T> Value<T>(string name, string form, string description, Func<string, T> read)
    {
        // The arity of exactly one is what lets Read take the first token without counting.
        return new(name) { Description = description, HelpName = form, Arity = ArgumentArity.ExactlyOne, CustomParser = Read };

        T Read(ArgumentResult given)
        {
            var value = read(given.Tokens[0].Value);
            if (value == null) given.AddError($"{name} {given.Tokens[0].Value}: expected {form}");
            return value;
        }
    }

    public static int? NumberOf(string text) => int.TryParse(text, out int number) ? number : null;

    /// <summary>
    /// "1280x720" gives (1280, 720). "1280", "1x2x3" and "0x720" give null, as there must be two
    /// parts, both whole numbers above zero.
    /// </summary>
    static (int, int)? SizeOf(string text) =>
        text.Split('x') is [var width, var height] && NumberOf(width) is > 0 and int wide && NumberOf(height) is > 0 and int high
            ? (wide, high)
            : null;
}
