namespace Realm.Practice.Features;

/// <summary>
/// Heroes as clients make them fight, against the player or at its side: a copy of anybody, also of who is away, with its arms, skills
/// and pets. It begins whole. Whoever sends one changes what differs: its place, its camp, its master.
/// </summary>
public static class Copies
{
    public static PRobot Of(Hero hero)
    {
        var whole = hero.Whole();
        foreach (var pair in whole.attr)
            pair.val = pair.key switch { Attr.HpNow => hero.Strength[Attr.Hp], Attr.MpNow => hero.MpFull, _ => pair.val };
        var pets = hero.World.Feature<Inspection>().PetsOf(hero);
        pets.ForEach(pet => pet.reviveTime = 0);
        return new()
        {
            userid = hero.Id, name = whole.name, job = whole.job, sex = whole.sex, lvl = whole.level, vip = whole.vip,
            turnLvl = whole.turnLvl, customIcon = whole.customIcon, fightpoint = hero.Attributes.Power, attr = whole.attr,
            weapon = whole.weapon, weaponStar = (byte)whole.weaponStar, suitRefine = whole.suitRefine,
            head = whole.head, fashion = whole.fashion, wing = whole.wing, petList = pets,
            skills = whole.skills, skillRefine = whole.skillRefine, cultivateSkill = whole.cultivateSkill, fightSpirit = whole.fightSpirit,
        };
    }

    /// <summary>Somebody who does not exist, with the arms and the skills of the most seasoned wanderer of its job who is about.</summary>
    public static PRobot Stranger(PracticeWorld world, ulong id, int job)
    {
        var copy = Of(world.Heroes.Wanderers.Where(one => one.Character.Job == job && one.IsOnline).MaxBy(one => one.Level)!);
        (copy.userid, copy.name, copy.customIcon, copy.head, copy.fashion, copy.wing, copy.petList) = (id, "", "", 0, 0, 0, []);
        return copy;
    }

    /// <summary>
    /// People from elsewhere hold back, so that a hero of their level in ordinary gear beats every second. They fight better with each level, so from some
    /// power on the same is enough; whoever has changed the job shows more. The measurement "rivals" tells how often a hero wins.
    /// </summary>
    const ulong Restraint = 74, MostPower = 44_000, MostPowerAfterChange = 50_000;

    /// <summary>What somebody shows of their strength to players who come to take something from them. They differ: some are easy prey.</summary>
    static ulong PercentOf(Hero hero)
    {
        const ulong least = 65, range = 71, apart = 27;
        if (hero.Temper != Temper.Elsewhere) return 100;
        ulong most = JobChanges.Of(hero) > 0 ? MostPowerAfterChange : MostPower;
        return Math.Min(Restraint, 100 * most / Math.Max(1, hero.Attributes.Power)) * (least + hero.Id * apart % range) / 100;
    }

    /// <summary>Somebody as they fight such players.</summary>
    public static PRobot Rival(Hero hero) => Scale(Of(hero), PercentOf(hero));

    public static ulong PowerOfRival(Hero hero) => hero.Attributes.Power * PercentOf(hero) / 100;

    /// <summary>Makes a copy weaker or stronger than its model, and its pets with it.</summary>
    public static PRobot Scale(PRobot copy, ulong percent)
    {
        foreach (var pair in copy.attr)
            if (pair.key == Attr.HpNow || Attributes.Amounts.Contains(pair.key)) pair.val = pair.val * percent / 100;
        foreach (var pet in copy.petList)
            pet.fightAttr = pet.fightAttr.ConvertAll(pair => new PKeyValue
            {
                key = pair.key, val = Attributes.Amounts.Contains(pair.key) ? (uint)(pair.val * percent / 100) : pair.val,
            });
        copy.fightpoint = copy.fightpoint * percent / 100;
        return copy;
    }
}
