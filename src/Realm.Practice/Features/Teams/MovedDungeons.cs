/*
 * When the world starts, renumbers maps 21001 to 21003 as 21021 to 21023 in team targets, first
 * kills and each player's position, attempts and cleared maps. A flag in the world's state lets
 * this happen only once, because a later run would also move entries of the map that has the old
 * numbers now.
 */
namespace Realm.Practice.Features;

/// <summary>Takes over, once, what was saved of Frostfang Pass under its old numbers, which another map has now.</summary>
sealed class MovedDungeons : PracticeFeature
{
    const uint First = 21001, Last = 21003, Step = 20;

    internal sealed class Moved
    {
        public bool IsDone { get; set; }
    }

    protected override void Register() => When<Started>(_ =>
    {
        if (World.State<Moved>().IsDone) return;
        World.State<Moved>().IsDone = true;
        foreach (var team in Other<Teams>().Standing) team.Target = NumberOf(team.Target);
        MoveKeys(World.State<TeamDungeons.Records>().First);
        foreach (var hero in World.Heroes.All.Where(hero => !hero.IsWanderer))
        {
            hero.Character.Map = NumberOf(hero.Character.Map);
            MoveKeys(hero.Today<TeamDungeons.Attempts>().Used);
            hero.State<TeamDungeons.Cleared>().Maps = [.. hero.State<TeamDungeons.Cleared>().Maps.Select(NumberOf)];
        }
    });

    static uint NumberOf(uint map) => map is >= First and <= Last ? map + Step : map;

    static void MoveKeys<T>(SortedDictionary<uint, T> byMap)
    {
        // Old and new numbers do not overlap, so nothing moves twice: 21002 becomes 21022 and
        // stays there.
        for (uint old = First; old <= Last; old++)
            if (byMap.Remove(old, out var value)) byMap[NumberOf(old)] = value;
    }
}
