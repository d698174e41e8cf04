namespace Realm.Practice.Features;

/// <summary>
/// Where the goods of the first change's trials come from: embers from bosses, tusks from the high downs, shards from the Wildmane
/// Pastures, and feathers from the Roost. They are found only while they are wanted.
/// </summary>
sealed class JobTrials : PracticeFeature
{
    const uint ForgeTrial = 472001, Ember = 140011;
    /// <summary>Bosses are quickly found by now: they share their embers out over some days.</summary>
    const uint EmbersADay = 5;
    const int Dungeon = 2, OfTrials = 6;

    sealed class Embers
    {
        public uint Found { get; set; }
    }

    /// <summary>The Roost: whoever leaves it may come again. Its feathers are all that it pays.</summary>
    sealed class RoostRules(PracticeWorld world) : DungeonRules(world)
    {
        public override void Died(Hero hero) => End(won: false);

        // The panel of the trial celebrates by itself.
        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(Wages.For(hero.Level, Minutes));
        }

        const double Minutes = 0.5;
    }

    protected override void Register()
    {
        On<Request_144_3>((hero, _) => SendFound(hero));
        When<Killed>(killed =>
        {
            var hero = killed.Hero;
            if (killed.Beast.Kind.quality != Beast.Boss || hero.Today<Embers>().Found >= EmbersADay) return;
            if (!Other<Quests>().Open(hero, Goal.Bring).Any(quest => quest.Id == ForgeTrial)) return;
            if (hero.Goods.Give(new Goods(Ember)) != ResultCodes.Done) return;
            hero.Today<Embers>().Found++;
            SendFound(hero);
        });
        When<DayChanged>(day => SendFound(day.Hero));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map is { type: Dungeon, subtype: OfTrials } ? new RoostRules(World) : null;

    /// <summary>Only embers are counted: of all else there is as much as one has time for.</summary>
    void SendFound(Hero hero)
    {
        if (!Other<Quests>().Holds(hero, ForgeTrial)) return;
        hero.Send(Reply_144.write_144_3([new() { key = Ember, val = hero.Today<Embers>().Found, type = EmbersADay }]));
    }
}
