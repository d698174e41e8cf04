namespace Realm.Practice.Features;

/// <summary>
/// A map whose `role` is [most players, lines] runs several times, each with a crowd of its own. Everybody comes to line 1.
/// </summary>
sealed class Lines : PracticeFeature
{
    static class Refused
    {
        public const ushort NoSuchLine = 40433, Full = 40434;
    }

    sealed class Chosen
    {
        public uint Map { get; set; }
        public uint Line { get; set; }
    }

    sealed class LinedRules(PracticeWorld world, uint map) : MapRules(world)
    {
        public override ulong CrowdOf(Hero hero) => LineOf(hero) - 1;
        public override int PhaseOf(Hero hero) => World.Feature<Lines>().Looks.GetValueOrDefault(map)?.Invoke(hero) ?? base.PhaseOf(hero);
    }

    /// <summary>Which phase a hero finds, for maps that a story changes.</summary>
    internal Dictionary<uint, Func<Hero, int>> Looks { get; } = [];

    protected override void Register()
    {
        On<Request_4_32>((hero, _) => hero.Send(Reply_4.write_4_32(LineOf(hero), Ids(hero.Character.Map))));
        On<Request_4_33>(Switch);
        When<MapEntered>(entered =>
        {
            if (entered.Hero.Visit<Chosen>() is var chosen && chosen.Map != entered.Place.Map) chosen.Map = 0;
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Count(map) > 1 ? new LinedRules(World, (uint)map.id) : null;

    static int Count(SysMapVo? map) => map is { need_synchronization: true, role: [_, > 1 and var lines, ..] } ? (int)lines : 1;

    static uint LineOf(Hero hero) => hero.Visit<Chosen>() is var chosen && chosen.Map == hero.Character.Map ? chosen.Line : 1;

    /// <summary>One window reads this list as the ids of the lines, another as their crowds: 1, 2, … suits both.</summary>
    List<uint> Ids(uint map) => [.. Enumerable.Range(1, Count(Rules.Row<SysMapVo>(map))).Select(line => (uint)line)];

    /// <summary>How many are on each line.</summary>
    List<uint> Crowds(uint map) =>
    [
        .. Ids(map).Select(line => (uint)World.Heroes.Playing.Concat(World.Heroes.Wanderers)
            .Count(hero => hero.IsOnline && hero.Character.Map == map && LineOf(hero) == line)),
    ];

    void Switch(Hero hero, Request_4_33 wish)
    {
        var crowds = Crowds(hero.Character.Map);
        ushort code = hero.Place?.Map != wish.mapId || hero.Dead || wish.instance == LineOf(hero) ? ResultCodes.NotOffered
            : wish.instance < 1 || wish.instance > crowds.Count ? Refused.NoSuchLine
            : crowds[(int)wish.instance - 1] >= hero.Place.Row.role[0] ? Refused.Full
            : ResultCodes.Done;
        hero.Send(Reply_4.write_4_33(code, wish.instance));
        if (code != ResultCodes.Done) return;
        (hero.Visit<Chosen>().Map, hero.Visit<Chosen>().Line) = (wish.mapId, wish.instance);
        Other<Maps>().Travel(hero, wish.mapId, hero.Character.X, hero.Character.Y);
    }
}
