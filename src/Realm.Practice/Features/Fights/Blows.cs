/*
 * Rolls the damage of one blow, between two heroes or between a hero and a monster in either
 * direction. Each roll draws an attack from the striker's range, applies the skill's fixed and
 * proportional parts, and passes the sum to Land, which settles miss, critical and the least
 * damage. Between heroes, Cut lets defence divide the attack; with monsters, defence is
 * subtracted. Nothing is applied here: callers take the result.
 */
namespace Realm.Practice.Features;

/// <summary>What a blow does, reckoned as clients reckon theirs.</summary>
/// <param name="Hurt">A miss leaves a scratch of 1.</param>
readonly record struct Blow(ulong Hurt, bool IsCritical)
{
    /// <summary>
    /// In ten thousandths: however great the dodge, 30 % of blows land, and at most 50 % of those
    /// are critical.
    /// </summary>
    const int Whole = 10_000, LeastHit = 3000, MostCrit = 5000;
    const double CriticalFactor = 1.2, DefenceAgainstHeroes = 1.5;

    /// <summary>Heroes among themselves.</summary>
    public static Blow Between(Attributes by, Attributes on, SysSkillBaseVo skill, Random chance)
    {
        double attack = Draw(by[Attr.AttackMin], by[Attr.AttackMax], chance);
        return Land(by[Attr.Hit], by[Attr.Crit], on[Attr.Dodge], Cut(attack, by, on, skill), chance);
    }

    /// <summary>A hero's blow on a monster.</summary>
    public static Blow On(SysMonsterVo kind, Attributes by, SysSkillBaseVo skill, Random chance)
    {
        // A defence above the attack makes this negative and eats into data_fixed; Land lifts the
        // sum to 1.
        double attack = Draw(by[Attr.AttackMin], by[Attr.AttackMax], chance), hurt = Factor(skill) * (attack - Of(kind, Attr.Defence));
        return Land(by[Attr.Hit], by[Attr.Crit], Of(kind, Attr.Dodge), skill.data_fixed + hurt, chance);
    }

    /// <summary>A monster's blow on a hero.</summary>
    public static Blow By(SysMonsterVo kind, Attributes on, SysSkillBaseVo skill, Random chance)
    {
        double attack = Draw(Of(kind, Attr.AttackMin), Of(kind, Attr.AttackMax), chance), hurt = Factor(skill) * (attack - on[Attr.Defence]);
        return Land(Of(kind, Attr.Hit), Of(kind, Attr.Crit), on[Attr.Dodge], skill.data_fixed + hurt, chance);
    }

    /// <summary>What a hero's blow does to a monster, taken over several.</summary>
    public static ulong Usual(SysMonsterVo kind, Attributes by, SysSkillBaseVo skill, Random chance)
    {
        const int tries = 20;
        ulong sum = 0;
        for (int i = 0; i < tries; i++) sum += On(kind, by, skill, chance).Hurt;
        // Misses count as 1 each, so they pull the average down.
        return Math.Max(1, sum / tries);
    }

    /// <summary>The most that an ordinary blow on a monster does.</summary>
    public static double Most(SysMonsterVo kind, Attributes by, SysSkillBaseVo skill) =>
        (skill.data_fixed + Factor(skill) * Math.Max(1, by[Attr.AttackMax] - (double)Of(kind, Attr.Defence))) * CriticalFactor;

    /// <summary>The most that an ordinary blow between heroes does.</summary>
    public static double Most(Attributes by, Attributes on, SysSkillBaseVo skill) => Cut(by[Attr.AttackMax], by, on, skill) * CriticalFactor;

    /// <summary>
    /// NextInt64 excludes its upper bound, hence the 1; Max keeps a reversed range from throwing.
    /// </summary>
    static double Draw(ulong least, ulong most, Random chance) => chance.NextInt64((long)least, (long)Math.Max(least, most) + 1);
    static double Factor(SysSkillBaseVo skill) => skill.data_per / (double)Whole;

    /// <summary>
    /// Attack 1000 on defence 1000 at data_per 10000 gives 1000 * 1000 / 2500 = 400, before
    /// data_fixed and the heroes' rates.
    /// </summary>
    static double Cut(double attack, Attributes by, Attributes on, SysSkillBaseVo skill) =>
        (skill.data_fixed + Factor(skill) * attack * attack / Math.Max(1, attack + DefenceAgainstHeroes * on[Attr.Defence]))
            * Math.Max(0, 1 + ((double)by[Attr.MoreOnHeroes] - on[Attr.LessFromHeroes]) / Whole);

    static Blow Land(ulong hit, ulong crit, ulong dodge, double hurt, Random chance)
    {
        // Signed, since a dodge above the hit would wrap around as ulong.
        if (chance.Next(Whole) >= Math.Max((long)hit - (long)dodge, LeastHit)) return new(1, false);
        bool critical = chance.Next(Whole) < Math.Min((long)crit, MostCrit);
        return new((ulong)Math.Max(1, critical ? hurt * CriticalFactor : hurt), critical);
    }

    /// <summary>
    /// 0 when the monster has no such pair.
    /// </summary>
    static ulong Of(SysMonsterVo kind, uint attribute) =>
        Array.Find(kind.attribute, pair => pair.Length > 1 && pair[0] == attribute) is [_, var value, ..] ? value : 0;
}
