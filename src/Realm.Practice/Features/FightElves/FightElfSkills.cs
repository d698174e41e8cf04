/*
 * Keeps which elf skills a hero knows, adds their values to its attributes and raises them on
 * request. Known maps the first id of a skill to the id of the level reached, so a raise replaces
 * the value under the same key. Learn and Raise both ask IsMet, while the order skips it.
 * FightElves.Changed calls Learn after updating the best power, because IsMet reads that.
 */
namespace Realm.Practice.Features;

/// <summary>What a hero's fight elf has learned. It finds the first level of a skill by itself, as soon as it wears what that asks for.</summary>
public sealed class FightElfSkills : PracticeFeature
{
    static class Refused
    {
        public const ushort NotNext = 41385, NotReady = 41386;
    }

    sealed class Kept
    {
        /// <summary>The level of each skill that it knows, by the first one.</summary>
        public SortedDictionary<uint, uint> Known { get; set; } = [];
    }

    protected override void Register()
    {
        // Raise runs before Ids, as arguments are evaluated from left to right, so the answer
        // lists the new level already.
        On<Request_13_40>((hero, wish) => hero.Send(Reply_13.write_13_40(Raise(hero, wish.skillId), Ids(hero))));
        On<Request_13_41>((hero, _) => hero.Send(Reply_13.write_13_41(Ids(hero))));
        Other<PowerSources>().Count(this, PowerSource.Skills);
        Order("elfskill SKILL", "teaches the fight elf a level of a skill", (hero, words) =>
        {
            uint id = uint.Parse(words[0]);
            var book = Rules.Rows<SysSoulSkill>().FirstOrDefault(row => row.skill.Contains(id)) ?? throw new ArgumentException($"There is no elf skill {id}.");
            hero.State<Kept>().Known[book.skill[0]] = id;
            hero.Remeasure();
            hero.Send(Reply_13.write_13_41(Ids(hero)));
        });
    }

    static List<uint> Ids(Hero hero) => [.. hero.State<Kept>().Known.Values];

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (uint id in hero.State<Kept>().Known.Values) sum.Add(Rules.Row<SysSkillBaseVo>(id)?.value ?? []);
    }

    /// <summary>
    /// With eqip [4, 5, 2], four worn pieces of the step's type must have color 5 and two stars, or
    /// a higher color. A missing row or fewer than three numbers counts as not met.
    /// </summary>
    bool IsMet(Hero hero, uint skill) => Rules.Row<SysSoulSkillUp>(skill) is { eqip: [var count, var color, var stars, ..] } step
        && FightElves.BestPower(hero) >= step.power && Other<FightElves>().CountWorn(hero, color, stars, step.type) >= count;

    public void Learn(Hero hero)
    {
        if (!hero.HasOpen(FightElves.Function)) return;
        var known = hero.State<Kept>().Known;
        uint[] found = [.. Rules.Rows<SysSoulSkill>().Where(row => row.skill is [var first, ..] && !known.ContainsKey(first) && IsMet(hero, first))
            .Select(row => row.skill[0])];
        if (found.Length == 0) return;
        foreach (uint first in found) known[first] = first;
        hero.Remeasure();
        hero.Send(Reply_13.write_13_41(Ids(hero)));
    }

    ushort Raise(Hero hero, uint id)
    {
        var known = hero.State<Kept>().Known;
        // Key is 0 when no known level leads to this id. An id of 0 is refused separately, since a
        // level whose next is 0 would match it.
        uint first = known.FirstOrDefault(skill => Rules.Row<SysSkillBaseVo>(skill.Value)?.next == id).Key;
        if (id == 0 || first == 0) return Refused.NotNext;
        if (!IsMet(hero, id)) return Refused.NotReady;
        known[first] = id;
        hero.Remeasure();
        return ResultCodes.Done;
    }
}
