namespace Realm.Practice.Features;

/// <summary>
/// Three floors below the guild's hall, each with a guardian. A member opens the way for a while and goes down, alone or with a team of its guild.
/// A victory leads to the next floor; a defeat costs nothing but the time.
/// </summary>
sealed class GuildFloors : PracticeFeature
{
    static class Refused
    {
        /// <summary>Clients say nothing about this one.</summary>
        public const ushort IsOpen = 860;
        public const ushort NoGuild = 40890, NoAttempts = 40891, NeedsRest = 40892, IsClosed = 40893, OtherFloor = 40894;
    }

    const uint Function = 604, FirstFloor = 50001, Floors = 3, SecondsOpen = 1800, Rest = 120;
    const int Drops = 1, DropId = 2;
    /// <summary>For so many minutes a floor pays.</summary>
    const double Minutes = 0.75;

    sealed class Day
    {
        public uint Cleared { get; set; }
    }

    sealed class Way
    {
        /// <summary>Dates: when the way closes, and when the next one can be opened.</summary>
        public uint Closes { get; set; }
        public uint Rested { get; set; }
    }

    sealed class FloorRules(PracticeWorld world, GuildFloors floors) : TeamRules(world)
    {
        /// <summary>By whose way the team has come, whoever leads it later.</summary>
        Hero? guide;

        public override ushort MayEnter(Hero hero, SysMapVo map) =>
            base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code : floors.MayEnter(hero, (uint)map.id);

        public override bool IsWelcome(Hero mate, Hero leader) => mate == leader || World.Feature<Fights>().IsGuildMate(mate, leader);

        /// <summary>The guardian comes with the team, whose leader it is measured by.</summary>
        public override void NextWave() { }

        public override void Arrived(Hero hero)
        {
            if (guide == null && World.Feature<Teams>().Of(hero) is { } team)
            {
                guide = World.Feature<Teams>().LeaderOf(team);
                Spawn(Place.Plan.Lair with { Id = (int)floors.GuardianOf(guide, Place.Map) });
            }
            base.Arrived(hero);
        }

        /// <summary>The floor pays, not its guardian.</summary>
        public override void Reward(Hero killer, Beast beast) { }

        public override void Fell(Beast beast)
        {
            base.Fell(beast);
            if (Place.Beasts.Count == 0) End(won: true);
        }

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            var gains = floors.Reward(hero, Place, hero == guide);
            // The only victory that clients show here.
            AfterApplause(hero, () => Bag.ShowGains(hero, gains, RewardPopUp.Victory));
        }
    }

    protected override void Register()
    {
        On<Request_8_85>((hero, _) => hero.Send(Info(hero)));
        On<Request_8_86>((hero, _) =>
        {
            ushort code = Explore(hero);
            hero.Send(Reply_8.write_8_86(code, ClosesFor(hero)));
        });
        When<Entered>(entered => entered.Hero.Send(Info(entered.Hero)));
        When<DayChanged>(day => day.Hero.Send(Info(day.Hero)));
        When<GuildJoined>(joined => joined.Hero.Send(Info(joined.Hero)));
        Order("guildfloors COUNT", "counts so many of today's floors below the guild's hall as cleared", (hero, words) =>
        {
            (hero.Today<Day>().Cleared, hero.State<Way>().Rested) = (Math.Min(Floors, uint.Parse(words[0])), 0);
            hero.Send(Info(hero));
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id is >= (int)FirstFloor and < (int)(FirstFloor + Floors) ? new FloorRules(World, this) : null;

    // ---- the way

    uint ClosesFor(Hero hero) => World.IsAhead(hero.State<Way>().Closes, SecondsOpen) ? hero.State<Way>().Closes : 0;
    uint RestedFor(Hero hero) => World.IsAhead(hero.State<Way>().Rested, Rest) ? hero.State<Way>().Rested : 0;
    static uint Left(Hero hero) => Floors.Less(hero.Today<Day>().Cleared);

    ByteStream Info(Hero hero) => Reply_8.write_8_85(Left(hero), Floors, RestedFor(hero), ClosesFor(hero));

    ushort Explore(Hero hero)
    {
        ushort code = Other<Guilds>().GuildOf(hero) == 0 ? Refused.NoGuild
            : !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
            : ClosesFor(hero) != 0 ? Refused.IsOpen
            : Left(hero) == 0 ? Refused.NoAttempts
            : RestedFor(hero) != 0 ? Refused.NeedsRest : ResultCodes.Done;
        if (code == ResultCodes.Done) hero.State<Way>().Closes = World.Timestamp + SecondsOpen;
        return code;
    }

    /// <summary>Only who leads needs a way of its own.</summary>
    ushort MayEnter(Hero hero, uint map)
    {
        if (Other<Guilds>().GuildOf(hero) == 0) return Refused.NoGuild;
        if (Other<Teams>().Of(hero) is { } team && team.Leader != hero.Id) return ResultCodes.Done;
        return Left(hero) == 0 ? Refused.NoAttempts : ClosesFor(hero) == 0 ? Refused.IsClosed
            : map != FirstFloor + hero.Today<Day>().Cleared ? Refused.OtherFloor : ResultCodes.Done;
    }

    /// <summary>Each level has its own three.</summary>
    uint GuardianOf(Hero leader, uint map)
    {
        var rows = Rules.Rows<SysGuildAdventure>();
        return (rows.LastOrDefault(row => row.lvl <= leader.Level) ?? rows.First()).id[map - FirstFloor];
    }

    // ---- rewards

    List<Goods> Reward(Hero hero, Place place, bool leads)
    {
        // Its way may have closed meanwhile.
        leads &= Left(hero) > 0 && place.Map == FirstFloor + hero.Today<Day>().Cleared;
        List<Goods> gains = [.. Wages.For(hero.Level, leads ? Minutes : Minutes / 2)];
        if (leads)
        {
            gains.AddRange(Rules.Drop(Rules.Row<SysMonsterVo>(GuardianOf(hero, place.Map))!.goods_normal[Drops][DropId]));
            hero.Today<Day>().Cleared++;
            (hero.State<Way>().Closes, hero.State<Way>().Rested) = (0, World.Timestamp + Rest);
        }
        hero.Goods.Grant(gains);
        hero.Send(Info(hero));
        return gains;
    }
}
