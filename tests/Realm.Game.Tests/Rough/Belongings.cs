/*
 * Looks for contradictions in a practice world and describes each as a sentence; an empty result
 * means that none was found. Faults runs the checks at once and returns the finished list, so
 * later changes to the world do not alter it. Stores and the arena's ladder are read from the
 * ledger's records, while places, friends, couples, guilds and teams are asked of the running
 * world. Heroes are checked one by one if they are playing, guilds and teams as a whole.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Rough;

/// <summary>Who belongs where: whatever was asked of a world, nobody is in two places, and what two say of each other agrees.</summary>
static class Belongings
{
    const string Ladder = "world/Ladder";

    /// <summary>Here each thing lies in a cell of its own.</summary>
    static readonly byte[] packed = [Store.Bag, Store.Warehouse, Store.SecondWarehouse];

    /// <summary>What does not fit together.</summary>
    public static IEnumerable<string> Faults(PracticeWorld world, Ledger ledger) =>
    [
        .. world.Heroes.Playing.SelectMany(hero => InStores(ledger, hero).Concat(AmongPeople(world, hero))),
        .. InGuilds(world), .. InTeams(world), .. OnTheLadder(ledger),
    ];

    static IEnumerable<string> InStores(Ledger ledger, Hero hero)
    {
        List<uint> all = [];
        // A hero without a purse record yields the default enumerator, which is empty, so the loop
        // is skipped.
        foreach (var store in ledger.Find($"hero/{hero.Id}/{Ledger.Purse}")?.GetProperty("Stores").EnumerateObject() ?? default)
        {
            var items = store.Value.GetProperty("Items").EnumerateArray().ToList();
            // Gathered over the stores and compared after the loop, so one number in both the bag
            // and a warehouse is found as well.
            all.AddRange(items.Select(item => item.GetProperty("Id").GetUInt32()));
            if (items.Exists(item => item.GetProperty("Count").GetUInt32() == 0))
                yield return $"{hero.Name} has nothing of something in store {store.Name}";
            // Other stores may share cells, so the two checks below do not apply to them.
            if (!packed.Contains(byte.Parse(store.Name))) continue;
            var cells = items.ConvertAll(item => item.GetProperty("Cell").GetByte());
            if (cells.Distinct().Count() < cells.Count) yield return $"{hero.Name} has two things in one cell of store {store.Name}";
            // Cells count from 1 up to and including the store's size: with 20 cells, 0 and 21 are
            // faults and 20 is not.
            if (cells.Exists(cell => cell == 0 || cell > store.Value.GetProperty("Cells").GetByte()))
                yield return $"{hero.Name} has something beside the cells of store {store.Name}";
        }
        if (all.Distinct().Count() < all.Count) yield return $"{hero.Name} has two things of one number";
    }

    static IEnumerable<string> AmongPeople(PracticeWorld world, Hero hero)
    {
        // A hero without a place is passed over. Otherwise its place must list it exactly once, so
        // both a missing and a doubled entry are reported.
        if (hero.Place is { } place && place.Heroes.Count(one => one == hero) != 1) yield return $"{hero.Name} is not where it stands";
        // Friendship must hold in both directions. The first friend who does not return it is
        // reported, and further ones are not.
        if (world.Feature<Friends>().FriendsOf(hero).FirstOrDefault(friend => !Friends.AreFriends(friend, hero)) is { } stranger)
            yield return $"{hero.Name} calls {stranger.Name} a friend, who does not";
        if (world.Feature<Couples>().PartnerOf(hero) is { } partner && world.Feature<Couples>().PartnerOf(partner) != hero)
            yield return $"{partner.Name} belongs to {hero.Name}, and to somebody else";
    }

    static IEnumerable<string> InGuilds(PracticeWorld world)
    {
        var guilds = world.Feature<Guilds>();
        foreach (var guild in guilds.AllGuilds)
        {
            // A guild not yet founded may lack a leader; a founded one needs exactly one.
            if (Guilds.IsFounded(guild) && guild.Members.Count(member => member.Post == GuildPost.Leader) != 1)
                yield return $"{guild.Name} has no leader, or more than one";
            // Plain members are left out, since that post may be held by many; any other post may
            // be held once.
            if (guild.Members.Where(member => member.Post != GuildPost.Member).CountBy(member => member.Post).Any(post => post.Value > 1))
                yield return $"{guild.Name} has given a post twice";
            // Compares the guild's list with what is known of the hero, both guild and post. The
            // existence test comes first because the second one needs the hero it finds.
            foreach (var member in guild.Members)
                if (world.Heroes.Find(member.Id) is not { } hero) yield return $"{guild.Name} has a member who does not exist";
                else if (guilds.GuildOf(hero) != guild.Id || guilds.PostOf(hero) != member.Post)
                    yield return $"{hero.Name} does not know its place in {guild.Name}";
        }
        // Counts over all guilds together, so somebody listed twice in a single guild is reported
        // here too.
        if (guilds.AllGuilds.SelectMany(guild => guild.Members).CountBy(member => member.Id).Any(one => one.Value > 1))
            yield return "somebody is in two guilds";
    }

    static IEnumerable<string> InTeams(PracticeWorld world)
    {
        var teams = world.Feature<Teams>().Standing;
        if (teams.Exists(team => team.Members.Count is 0 or > Team.Most)) yield return "a team is empty, or too large";
        // Grouped by the member across the teams, so being twice in one team counts as well.
        if (teams.SelectMany(team => team.Members).CountBy(member => member).Any(one => one.Value > 1)) yield return "somebody is in two teams";
    }

    static IEnumerable<string> OnTheLadder(Ledger ledger)
    {
        // Before a ladder has been recorded the order is empty, and an empty order has no fault.
        ulong[] order = [.. ledger.Find(Ladder)?.GetProperty("Order").EnumerateArray().Select(id => id.GetUInt64()) ?? []];
        if (order.Distinct().Count() < order.Length) yield return "somebody stands on two places of the arena's ladder";
    }
}
