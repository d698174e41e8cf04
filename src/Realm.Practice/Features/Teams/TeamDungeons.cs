/*
 * Supplies the rules for each map that has a SysDungeonTeam row and keeps the books on victories
 * there. The nested rules refuse entry without attempts and call Reward for each winner. Attempts
 * are counted by day under the easiest map, so the difficulties of a dungeon share them, while
 * cleared maps and first kills are kept for each map separately.
 */
namespace Realm.Practice.Features;

/// <summary>The team dungeons: attempts, rewards, and who cleared each first.</summary>
sealed class TeamDungeons : PracticeFeature
{
    const int AttemptsADay = 3;
    const byte Running = 1;

    internal sealed class Attempts
    {
        /// <summary>By the easiest map of the dungeon.</summary>
        public SortedDictionary<uint, int> Used { get; set; } = [];
    }

    internal sealed class Cleared
    {
        public SortedSet<uint> Maps { get; set; } = [];
    }

    /// <summary>
    /// Holds values as they were at the victory, so the record does not follow a hero's later level
    /// or power.
    /// </summary>
    internal sealed record Killer(ulong Id, string Name, byte Job, byte Sex, ushort Level, ulong Power);
    internal sealed record FirstKill(uint When, List<Killer> Killers);

    internal sealed class Records
    {
        public SortedDictionary<uint, FirstKill> First { get; set; } = [];
    }

    sealed class TeamDungeonRules(PracticeWorld world, TeamDungeons dungeons) : TeamRules(world)
    {
        /// <summary>
        /// A refusal by the base rules goes first; attempts are looked at only when those are
        /// content.
        /// </summary>
        public override ushort MayEnter(Hero hero, SysMapVo map) =>
            base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code
            : dungeons.Left(hero, (uint)map.id) <= 0 ? TeamRefusal.NoAttempts : ResultCodes.Done;

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            dungeons.Reward(hero, Place, Sharers);
        }
    }

    protected override void Register()
    {
        On<Request_49_1>((hero, _) => SendAttempts(hero));
        On<Request_49_11>((hero, wish) => SendFirstKill(hero, wish.mapId));
        // The client reports what its robots have dealt; nothing here depends on it.
        On<Request_49_21>((_, _) => { });
        When<Entered>(entered => entered.Hero.Send(Reply_49.write_49_13(Running)));
    }

    /// <summary>
    /// Null leaves a map without a row to others.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) => Row((uint)map.id) != null ? new TeamDungeonRules(World, this) : null;

    SysDungeonTeam? Row(uint map) => Rules.Row<SysDungeonTeam>(map);

    /// <summary>The first map of a dungeon's three; any other map is its own.</summary>
    public uint Easiest(uint map) => Row(map) is { } row ? map + 1 - row.diff : map;

    /// <summary>The daily activity that a victory counts for.</summary>
    uint ActivityOf(uint map) => (uint)Rules.Rows<SysDailyActivityVo>().First(row => row.map.Contains(Easiest(map))).id;

    /// <summary>
    /// With diff 3, map 21023 counts under 21023 + 1 - 3 = 21021, so a victory there also uses up
    /// an attempt of the easier maps.
    /// </summary>
    int Left(Hero hero, uint map) => AttemptsADay - hero.Today<Attempts>().Used.GetValueOrDefault(Easiest(map));

    void SendAttempts(Hero hero) => hero.Send(Reply_49.write_49_1(
        [.. Rules.Rows<SysDungeonTeam>().Where(row => row.diff == 1)
            .Select(row => new PTeamDungeon { id = row.map, remainTimes = (byte)Left(hero, row.map) })],
        [.. hero.State<Cleared>().Maps]));

    /// <summary>Only a victory costs an attempt.</summary>
    void Reward(Hero hero, Place place, Hero[] sharers)
    {
        List<Goods> gains = [.. Rules.Drop(Row(place.Map)!.show_reward)];
        var first = World.State<Records>().First;
        // Runs for each winner, but TryAdd keeps the first entry, which already names all sharers.
        // It must come before the lookup of first[place.Map] below.
        first.TryAdd(place.Map, new(World.Timestamp, [.. sharers.Select(one =>
            new Killer(one.Id, one.Name, one.Character.Job, one.Character.Sex, one.Level, one.Attributes.Power))]));
        // Add stands first so that the map is marked as cleared for every winner. The extra reward
        // needs both a first clearance by this hero and a place among the recorded first killers.
        if (hero.State<Cleared>().Maps.Add(place.Map) && first[place.Map].Killers.Exists(killer => killer.Id == hero.Id))
            gains.AddRange(Goods.From(ItemUse.Numbers(Rules.Row<SysTeamDungeonVo>(place.Map)!.first_reward).Chunk(2)));

        // Used goes up by one: with 2 attempts left, 3 - 2 + 1 stores 2.
        hero.Today<Attempts>().Used[Easiest(place.Map)] = AttemptsADay - Left(hero, place.Map) + 1;
        Other<Activities>().Count(hero, ActivityOf(place.Map));
        hero.Goods.Grant([.. gains]);
        Bag.ShowGains(hero, gains, RewardPopUp.TeamDungeon);
        // Sent last, so that the client sees the new count and the newly cleared map.
        SendAttempts(hero);
    }

    void SendFirstKill(Hero hero, uint map)
    {
        // A map that nobody has beaten yet is answered with time 0 and no killers.
        var first = World.State<Records>().First.GetValueOrDefault(map);
        hero.Send(Reply_49.write_49_11(map, first?.When ?? 0, first?.Killers.ConvertAll(killer => new PFirstKiller
        {
            id = killer.Id, name = killer.Name, job = killer.Job, sex = killer.Sex, lvl = killer.Level, fight = killer.Power,
        }) ?? []));
    }
}
