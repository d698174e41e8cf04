namespace Realm.Practice.Features;

/// <summary>
/// Where the goods of the first change's trials come from: embers from bosses, tusks from the high downs, shards from the Wildmane
/// Pastures, and feathers from the Roost. They are found only while they are wanted. What the second change asks for comes from altars and
/// stages, and from bosses once those have closed.
/// </summary>
sealed class JobTrials : PracticeFeature
{
    const uint ForgeTrial = 472001, Ember = 140011;
    /// <summary>Bosses are quickly found by now: they share their embers out over some days.</summary>
    const uint EmbersADay = 5;
    const int Dungeon = 2, OfTrials = 6;
    /// <summary>What a boss leaves to those who come to the second change after the seal was broken.</summary>
    const uint BossesWithRelics = 4;
    static readonly Goods[] relics = [new(140001, 3), new(140002, 3), new(140003, 2), new(140004), new(140005)];

    sealed class Embers
    {
        public uint Found { get; set; }
        public uint Relics { get; set; }
    }

    /// <summary>The Roost: whoever leaves it may come again, and many feathers take many visits. So each teaches little.</summary>
    sealed class RoostRules(PracticeWorld world) : DungeonRules(world)
    {
        const ulong KillsAMinute = 12;

        public override void Reward(Hero killer, Beast beast)
        {
            World.Feature<Growth>().Learn(killer, Wages.Experience(beast.Kind.lvl) / KillsAMinute, fromFight: true);
            World.Feature<Loot>().Leave(killer, beast, Place);
        }

        public override void Died(Hero hero) => End(won: false);

        // The panel of the trial celebrates by itself.
        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(new Goods(Money.Gold, Wages.Gold(hero.Level) / 2));
        }
    }

    protected override void Register()
    {
        On<Request_144_3>((hero, _) => SendFound(hero));
        When<Killed>(killed =>
        {
            if (killed.Beast.Kind.quality != Beast.Boss) return;
            var wanted = Other<Quests>().Open(killed.Hero, Goal.Bring).ToList();
            if (wanted.Exists(quest => quest.Id == ForgeTrial)) FindEmber(killed.Hero);
            if (wanted.Exists(quest => quest.Type == Quest.SecondTrial)) FindRelics(killed.Hero, wanted);
        });
        When<DayChanged>(day => SendFound(day.Hero));
    }

    void FindEmber(Hero hero)
    {
        if (hero.Today<Embers>().Found >= EmbersADay) return;
        hero.Goods.Grant(new Goods(Ember));
        hero.Today<Embers>().Found++;
        SendFound(hero);
    }

    static void FindRelics(Hero hero, List<Quest> wanted)
    {
        if (hero.Today<Embers>().Relics >= BossesWithRelics) return;
        hero.Goods.Grant(relics.Where(relic => wanted.Exists(quest => quest.Target == relic.Id)));
        hero.Today<Embers>().Relics++;
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map is { type: Dungeon, subtype: OfTrials } ? new RoostRules(World) : null;

    /// <summary>Only embers are counted: of all else there is as much as one has time for.</summary>
    void SendFound(Hero hero)
    {
        if (!Other<Quests>().Holds(hero, ForgeTrial)) return;
        hero.Send(Reply_144.write_144_3([new() { key = Ember, val = hero.Today<Embers>().Found, type = EmbersADay }]));
    }
}
