/*
 * Plants small windows and modes of a feature to test two analyzers: WindowWaits, for timers and
 * coroutines that a closing window would leave running, and FeatureStatics, for static state. A
 * null in a row means that the rule stays silent.
 */
namespace Realm.Analyzers.Tests;

public class WindowRuleTests
{
    /// <summary>
    /// The second value is the method the message should offer on Opening, so StartCoroutine
    /// becomes Start. A wait is accepted if it already goes through Opening, or if its callback,
    /// method or lambda, carries OutlivesWindow.
    /// </summary>
    [Theory]
    [InlineData("Platform.Timers.After(1, Fold)", "After")]
    [InlineData("Platform.Timers.Repeat(1, 1, 3, () => Fold())", "Repeat")]
    [InlineData("CoroutineManager.StartCoroutine(null)", "Start")]
    [InlineData("Opening.After(1, Fold)", null)]
    [InlineData("Platform.Timers.After(1, Land)", null)]
    [InlineData("Platform.Timers.After(1, [OutlivesWindow] () => Fold())", null)]
    public void What_a_window_waits_for_belongs_to_something(string wait, string? instead)
    {
        const string game = """
            class OutlivesWindowAttribute : Attribute;
            class Timers { public void After(float s, Action call) { } public void Repeat(float s, float t, int n, Action call) { } }
            static class Platform { public static Timers Timers = new(); }
            static class CoroutineManager { public static void StartCoroutine(object? routine) { } }
            class Scope { public void After(float s, Action call) { } }
            class BaseView<T> { protected Scope Opening = new(); }
            """;
        // Both classes below share these members, so they differ in their base class and not in
        // the wait itself.
        string members = $"void Show() => {wait}; void Fold() {{ }} [OutlivesWindow] void Land() {{ }}";
        string[] messages = Planted.Messages(new WindowWaits(), $"{game} class PostcardView : BaseView<PostcardView> {{ {members} }}");
        // The text before the first parenthesis names the call, here 'Platform.Timers.After' for
        // the first row.
        Assert.Equal(instead == null ? [] : [$"'{wait.Split('(')[0]}' does not end when PostcardView closes: write "
            + $"'Opening.{instead}(...)', or 'Main.Session.{instead}(...)' for what outlives it"], messages);
        // Whoever is no window has no opening.
        Assert.Empty(Planted.Messages(new WindowWaits(), $"{game} class PostcardMode {{ Scope Opening = new(); {members} }}"));
    }

    /// <summary>
    /// A field that can be assigned is reported even if nothing writes to it. A readonly collection
    /// is reported only where Change alters it, by Add or by index; Contains merely reads.
    /// Constants, computed properties and members with OutlivesLogout are accepted.
    /// </summary>
    [Theory]
    [InlineData("static int seen;", "", "seen")]
    [InlineData("public static string? Last { get; set; }", "", "Last")]
    [InlineData("static readonly List<int> seen = [];", "seen.Add(1);", "seen")]
    [InlineData("static readonly Dictionary<int, int> seen = [];", "seen[1] = 2;", "seen")]
    [InlineData("static readonly List<int> levels = [1, 5];", "levels.Contains(5);", null)]
    [InlineData("const int Most = 5; static readonly int[] levels = [1, 5]; static int Sum => levels.Sum();", "", null)]
    [InlineData("[OutlivesLogout] static int number; [OutlivesLogout] public static int Speed { get; set; }", "number++;", null)]
    public void A_static_field_of_a_feature_knows_nothing_of_a_character(string members, string change, string? named)
    {
        string code = $"class OutlivesLogoutAttribute : Attribute; class PostcardMode {{ {members} void Change() {{ {change} }} }}";
        string[] messages = Planted.Messages(new FeatureStatics(), code);
        // Compares just the first word of each message, apostrophes included, such as
        // 'PostcardMode.seen'.
        Assert.Equal(named == null ? [] : [$"'PostcardMode.{named}'"], messages.Select(message => message.Split(' ')[0]));
    }
}
