/*
 * Puts each row's condition into Camp.Asks and checks whether the SavedDates analyzer reports it.
 * A date read through State may not meet World.Timestamp in a comparison, even by way of a sum,
 * Math.Max, a pattern variable, a lambda or another method.
 */
namespace Realm.Analyzers.Tests;

public class SavedDateTests
{
    /// <summary>
    /// The accepted rows ask IsAhead, read through Visit instead of State, or compare two saved
    /// dates with each other. With Timestamp 5 and a longest of 60, IsAhead holds for dates 6 to 64
    /// only, so a date far ahead does not count.
    /// </summary>
    [Theory]
    [InlineData("hero.State<Rest>().Until > World.Timestamp", true)]
    [InlineData("World.Timestamp + 5 >= hero.State<Rest>().Until", true)]
    [InlineData("hero.State<Rest>().Until is not 0 and var until && until <= World.Timestamp", true)]
    [InlineData("Math.Max(hero.State<Rest>().Until, World.Timestamp) > 5", true)]
    [InlineData("Math.Max(0, (long)hero.State<Rest>().Until - World.Timestamp) > 5", true)]
    [InlineData("hero.State<Rest>().Parts.Exists(part => part.Ends < World.Timestamp)", true)]
    [InlineData("hero.State<Rest>().Dates.Any(date => date.Value > World.Timestamp)", true)]
    [InlineData("EndOf(hero) > World.Timestamp", true)]
    [InlineData("World.IsAhead(hero.State<Rest>().Until, 60)", false)]
    [InlineData("(World.IsAhead(hero.State<Rest>().Until, 60) ? hero.State<Rest>().Until : 0) > World.Timestamp", false)]
    [InlineData("hero.Visit<Breath>().Until > World.Timestamp", false)]
    [InlineData("hero.State<Rest>().Until > hero.State<Rest>().Parts[0].Ends", false)]
    public void A_saved_date_is_not_compared_with_today(string code, bool isRefused)
    {
        string[] messages = Planted.Messages(new SavedDates(), $$"""
            namespace Realm.Practice
            {
                class PracticeWorld { public uint Timestamp => 5; public bool IsAhead(uint date, uint longest) => date > Timestamp && date < Timestamp + longest; }
                class Hero { public T State<T>() where T : new() => new(); public T Visit<T>() where T : new() => new(); }
                class Part { public uint Ends { get; set; } }
                class Rest { public uint Until { get; set; } public List<Part> Parts { get; set; } = []; public Dictionary<uint, uint> Dates { get; set; } = []; }
                class Breath { public uint Until { get; set; } }
                class Camp
                {
                    PracticeWorld World = new();
                    uint EndOf(Hero hero) => hero.State<Rest>().Until;
                    bool Asks(Hero hero) => {{code}};
                }
            }
            """);
        // Only the number of messages matters, not their wording. A refused row must give exactly
        // one, also where it holds two conditions, as the row with 'is not 0' does.
        Assert.Equal(isRefused ? 1 : 0, messages.Length);
    }
}
