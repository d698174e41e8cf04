/*
 * Runs a free hunting ground and a daily tally of kills. DownsRules opens a stay on arrival, pays
 * experience and loot for each beast that falls, and closes the stay on leaving; Reward also hands
 * the kill to Count. Count adds it to the day's Tally, credits the activity for the milestones
 * just passed and lets Tell send the new state to the client.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The hunting downs: free of charge and less rewarding than the camps. The day's tally earns liveness at its milestones.
/// </summary>
sealed class IdleHunt : PracticeFeature
{
    const uint Activity = 622, MilestonesSetting = 1129;
    const int Field = 4, Downs = 9, PiecePercent = 5, ElfPiecePercent = 2;
    const ulong KillsAMinute = 24;
    const double ShortestHunt = 60;

    sealed class Tally
    {
        public uint Kills { get; set; }
    }

    sealed class DownsRules(PracticeWorld world) : MapRules(world)
    {
        public override void Arrived(Hero hero) => World.Feature<Stays>().Begin(hero, Place);
        /// <summary>
        /// A visit of less than a minute ends without a report.
        /// </summary>
        public override void Left(Hero hero) => World.Feature<Stays>().End(hero, least: ShortestHunt);

        public override void Reward(Hero killer, Beast beast)
        {
            var loot = World.Feature<Loot>();
            // A kill brings a 24th of the wage for a minute at the beast's level, rounded down, so
            // the pay follows the beast and not the hero.
            World.Feature<Stays>().Teach(killer, Wages.Experience(beast.Kind.lvl) / KillsAMinute);
            loot.Scatter(killer, beast, Place,
                [new(Money.Gold, beast.Kind.gold[0]), .. loot.Gear(killer, beast.Kind.lvl, loot.Lucky(PiecePercent) ? 1 : 0),
                    .. World.Feature<FightElves>().Spare(killer, ElfPiecePercent)]);
            World.Feature<IdleHunt>().Count(killer, 1);
        }
    }

    uint[] Milestones => Rules.Row<SysMiscClient>(MilestonesSetting)?.num[0] ?? [];

    protected override void Register()
    {
        When<Entered>(entered =>
        {
            if (entered.Hero.Today<Tally>().Kills > 0) Tell(entered.Hero);
        });
        When<DayChanged>(day =>
        {
            if (day.Hero.Place != null) Tell(day.Hero);
        });
        Order("hunted KILLS", "adds to the tally of the monster hunt", (hero, words) => Count(hero, uint.Parse(words[0])));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map is { type: Field, subtype: Downs } ? new DownsRules(World) : null;

    void Count(Hero hero, uint kills)
    {
        // Both values are needed, because one addition may pass several milestones. With goals at
        // 100 and 200, going from 90 to 210 counts two, and the next kill counts none.
        uint before = hero.Today<Tally>().Kills, now = hero.Today<Tally>().Kills += kills;
        Other<Activities>().Count(hero, Activity, Milestones.Count(goal => before < goal && goal <= now));
        Tell(hero);
    }

    /// <summary>The milestone that is being worked at; none before the first kill and after the last one.</summary>
    void Tell(Hero hero)
    {
        uint kills = hero.Today<Tally>().Kills;
        // FindIndex gives -1 when no goal is left, the same value as before the first kill. The
        // client gets the index plus one, so 0 stands for no milestone: with goals at 100 and 200,
        // 150 kills send 2 and 200 kills send 0.
        int next = kills == 0 ? -1 : Array.FindIndex(Milestones, goal => goal > kills);
        uint points = (uint)(Rules.Row<SysDailyActivityVo>(Activity)?.each ?? 0);
        hero.Send(Reply_8.write_8_95((byte)(next + 1), kills, next < 0 ? 0 : Milestones[next], points));
    }
}
