/*
 * Checks how the channel id switches the editions of the game on and off, and how a level is
 * matched to a bracket. SDKType keeps the channel in static state, so Dispose puts it back to null
 * after each case.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.Common;

public sealed class EditionTests : IDisposable
{
    public void Dispose() => SDKType.init(null);

    [Theory]
    [InlineData("401", "IsHW_a IsShowChangeUser")]
    [InlineData("43", "IsShowChangeUser IsSimpleVer IsVerso")]
    [InlineData("44", "IsSimpleVer")]
    [InlineData("_001005", "IsEngMob")]
    [InlineData("_001002", "IsEngMob IsEnglishVer")]
    [InlineData("290599", "IsXinmaZh")]
    [InlineData("_000401", "IsZentraTw")]
    [InlineData("900000", "")]
    [InlineData(null, "")]
    public void The_channel_decides_the_edition(string? channel, string editions)
    {
        SDKType.init(channel);
        // Calls each public bool method of GameConst that takes no arguments and joins the sorted
        // names of those that hold. A new method of that shape therefore joins the comparison and
        // must be static to be invoked on null.
        Assert.Equal(editions, string.Join(' ', typeof(GameConst).GetMethods()
            .Where(method => method.ReturnType == typeof(bool) && method.GetParameters().Length == 0 && (bool)method.Invoke(null, null)!)
            .Select(method => method.Name).Order()));
    }

    /// <summary>
    /// The bracket is the first entry not below the level: 10 stays in 10 and 15 goes to 20. Past
    /// the end, 35 takes the last entry.
    /// </summary>
    [Theory]
    [InlineData(5, 10)]
    [InlineData(10, 10)]
    [InlineData(15, 20)]
    [InlineData(35, 30)]
    public void A_level_finds_its_bracket(int level, int bracket) => Assert.Equal(bracket, GameConst.GetLevelFromList(level, [10, 20, 30]));
}
