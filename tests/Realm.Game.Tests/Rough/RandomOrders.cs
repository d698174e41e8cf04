/*
 * Makes random console orders out of the console's own help text. The usages, ids and names are
 * gathered once, when the object is built, so the world must have its tables and wanderers by
 * then. Next picks a usage, settles its optional part and its alternatives, and puts a value in
 * place of each word in capitals.
 */
using System.Text.RegularExpressions;
using Realm.Practice;
using Realm.Practice.World;

namespace Realm.Game.Tests.Rough;

/// <summary>What players don't do themselves: bosses wake, events begin, strangers come. The console has orders for all of it.</summary>
sealed partial class RandomOrders(PracticeWorld world, Random chance)
{
    /// <summary>These concern the machine, take away what a hero has reached, or fill its bag to the brim.</summary>
    static readonly HashSet<string> left =
        ["help", "who", "cut", "send", "away", "level", "cap", "kill", "login", "payment", "news", "package", "downloads", "reports",
            "expedition", "give", "goods", "timed", "tradable", "wear"];

    static readonly string[] events =
        ["fair", "races", "celebration", "festival", "carnival", "recharges", "news", "offer", "visits", "returns", "tavern", "pass", "vault"];

    /// <summary>
    /// Two spaces part a usage from its explanation in the help. The first word of the usage
    /// decides whether it is left out.
    /// </summary>
    readonly string[] usages =
    [
        .. world.Console.Run("help").Split('\n').Select(line => line.Split("  ")[0]).Where(usage => !left.Contains(usage.Split(' ')[0])),
    ];
    readonly uint[] goods = [.. world.Rules.Rows<SysItemVo>().Select(row => (uint)row.id), .. world.Rules.Rows<SysEquipVo>().Select(row => (uint)row.id)];
    readonly uint[] activities = [.. world.Rules.Rows<SysCrontabActivity>().Select(row => (uint)row.id)];
    readonly string[] people = [.. world.Heroes.Wanderers.Select(one => one.Name)];

    [GeneratedRegex(@"[A-Z]+")]
    private static partial Regex Argument { get; }

    public string Next()
    {
        string usage = usages[chance.Next(usages.Length)];
        // An optional part is dropped or kept by even chance: "x A [B]" becomes "x A " or "x A B".
        // Dropping cuts off all that follows the first bracket.
        if (usage.Contains('[')) usage = chance.Next(2) == 0 ? usage[..usage.IndexOf('[')] : usage.Replace("[", "").Replace("]", "");
        // Empty entries are removed because the cut above may leave a space at the end. Of
        // "on|off" one word stays.
        var words = usage.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => One(word.Split('|')));
        // Each run of capitals is replaced by itself, so a placeholder that occurs twice may get
        // two values. Next leaves out its upper bound: counts run from 1 to 199, unknown
        // placeholders from 1 to 11.
        return Argument.Replace(string.Join(' ', words), word => word.Value switch
        {
            "GOODS" => $"{One(goods)}",
            "KEY" or "ACTIVITY" => $"{One(activities)}",
            "NAME" or "WANDERER" => usage.StartsWith("event") ? One(events) : One(people),
            "COUNT" or "DIAMONDS" or "EXP" or "AMOUNT" or "POINTS" or "MINUTES" => $"{chance.Next(1, 200)}",
            _ => $"{chance.Next(1, 12)}",
        });
    }

    T One<T>(T[] all) => all[chance.Next(all.Length)];
}
