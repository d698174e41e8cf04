namespace Realm.Practice.Features;

/// <summary>Where medals, medicines and canvases come from: the tougher monsters leave them, by a tally of kills.</summary>
sealed class RoleFinds : PracticeFeature
{
    const uint MedalOfValour = 117001, Canvas = 117021;
    const int FirstLevel = 12, KillsForAMedal = 12, KillsForAMedicine = 30, MedalsOfBoss = 3, BossesForACanvas = 2;

    sealed class Tally
    {
        public int Kills { get; set; }
        public int Bosses { get; set; }
    }

    protected override void Register() => Other<Loot>().AddFinds((hero, beast) => Finds(hero, beast.Kind), isPromised: true);

    IEnumerable<Goods> Finds(Hero hero, SysMonsterVo kind)
    {
        if (kind.lvl < FirstLevel || !hero.HasOpen(PowerTitles.Function)) yield break;
        int kills = ++hero.State<Tally>().Kills;
        if (kills % KillsForAMedal == 0 || kind.quality == Beast.Elite) yield return new(MedalOfValour);
        // Only those that its title lets it eat, one after the other.
        if (kills % KillsForAMedicine == 0 && hero.HasOpen(Medicines.Function) && Other<PowerTitles>().StepOf(hero)?.medicine is { Length: > 0 } allowed)
            yield return new(allowed[kills / KillsForAMedicine % allowed.Length][0]);
        if (kind.quality != Beast.Boss) yield break;
        yield return new(MedalOfValour, MedalsOfBoss);
        if (++hero.State<Tally>().Bosses % BossesForACanvas == 0) yield return new(Canvas);
    }
}
