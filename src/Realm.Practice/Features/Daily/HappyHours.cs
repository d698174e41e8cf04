/*
 * Pays extra for kills and gathered herbs while a timed activity runs. Each handler asks TakesPart
 * for one activity after another, so several that run at once add up. TakesPart is more than a
 * question: it also reports the hero to Timetable as a participant.
 */
namespace Realm.Practice.Features;

/// <summary>The timed activities of the open country: while one runs, hunting or gathering on its map pays more.</summary>
sealed class HappyHours : PracticeFeature
{
    /// <summary>
    /// Keys of timetable rows; the function that a hero must have open comes from the row's id.
    /// </summary>
    const uint MorningHarvest = 20111, SlimeTide = 20112, GoldRush = 20113, GuildFair = 20114, NightHarvest = 20115, CrystalNight = 20116,
        ScholarsHunt = 20117;
    const uint Duskmint = 2111, Emberbloom = 2112, SlimeJelly = 2003, CrystalShard = 2005;
    const ulong LessonsAMinute = 12;
    const int GoldPerLevel = 3, PercentOfShards = 25, LeastTakings = 2_000, MostTakings = 9_000;

    protected override void Register()
    {
        Other<Timetable>().Ranks(GuildFair, Takings);
        When<Killed>(killed =>
        {
            var (hero, level) = (killed.Hero, killed.Beast.Kind.lvl);
            if (TakesPart(hero, SlimeTide)) hero.Goods.Grant(new Goods(SlimeJelly), Lesson(level));
            if (TakesPart(hero, ScholarsHunt)) hero.Goods.Grant(Lesson(level));
            if (TakesPart(hero, GoldRush)) hero.Goods.Grant(new Goods(Money.Gold, (ulong)(GoldPerLevel * level)));
            if (TakesPart(hero, GuildFair)) hero.Goods.Grant(new Goods(Money.Pearls));
            // TakesPart stands before the draw, so a kill without luck still counts as taking
            // part.
            if (TakesPart(hero, CrystalNight) && Other<Loot>().Lucky(PercentOfShards)) hero.Goods.Grant(new Goods(CrystalShard));
        });
        When<Gathered>(gathered =>
        {
            if (!Chores.IsHerb(Rules, gathered)) return;
            if (TakesPart(gathered.Hero, MorningHarvest)) gathered.Hero.Goods.Grant(new Goods(Duskmint, 2));
            if (TakesPart(gathered.Hero, NightHarvest)) gathered.Hero.Goods.Grant(new Goods(Emberbloom, 2));
        });
    }

    /// <summary>
    /// Whole division: 1000 experience gives 83, and less than 12 gives 0.
    /// </summary>
    Goods Lesson(int level) => new(Goods.Experience, Wages.Experience(level) / LessonsAMinute);

    bool TakesPart(Hero hero, uint key)
    {
        if (!Other<Timetable>().IsRunning(key) || Rules.Row<SysCrontabActivity>(key) is not { } row) return false;
        if (!row.map.Contains(hero.Character.Map) || !hero.HasOpen(row.id)) return false;
        // Called at each paid kill or herb; Timetable ignores repeats of the same key on a day.
        Other<Timetable>().TakePart(hero, key);
        return true;
    }

    const int Stalls = 5;

    /// <summary>What the guilds took at the last fair: the same for everybody, all day.</summary>
    List<PProfit> Takings()
    {
        // Seeding with the day repeats the same numbers at each call, given out in the guilds'
        // order before sorting. The upper bound is exclusive, so takings run from 2000 to 8999.
        var luck = new Random(World.Day);
        return
        [
            .. Other<Guilds>().AllGuilds.Where(guild => !Guilds.IsFounded(guild)).Take(Stalls).Select(guild => new PProfit { guildName = guild.Title, profitNum = (uint)luck.Next(LeastTakings, MostTakings) })
                .OrderByDescending(guild => guild.profitNum),
        ];
    }
}
