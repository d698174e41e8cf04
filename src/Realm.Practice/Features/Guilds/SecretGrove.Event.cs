/*
 * Keeps the score of a timed event from its start to its payment, in one Points object held in the
 * world's state. The timetable's begin and end drive it: the handlers in RegisterEvent open a new
 * score or call Settle. While IsOn holds, Score and ScoreForGuild add points, and HaveMateShare
 * puts finds into the halls of guilds. Rankings are worked out afresh from these points on each
 * request and again in Settle. Settle must rank and pay before it resets the score, because
 * ScoreOf and Reward still read it.
 */
namespace Realm.Practice.Features;

// The event in the secret area, from noon to midnight: points for members and their guilds, a log, and letters with what the places bring. On Sundays
// the guilds of all realms are ranked together, and places pay more.
sealed partial class SecretGrove
{
    const uint EventKey = 651, SharedKey = 113, Together = 652, DropOfChests = 65100;
    const byte FoundGoods = 1, Fought = 2, FoughtTogether = 3;
    const int LongestLog = 60, MostRanked = 50, OwnRealm = 0, AllRealms = 1, MostOfMates = 3;
    const double SecondsBetweenFinds = 420;

    sealed class Points
    {
        /// <summary>When the event began whose points these are; 0 when all is paid.</summary>
        public uint Start { get; set; }
        /// <summary>
        /// Tells a resumed event from a new one when the timetable reports a beginning, and stops
        /// the growth of wanderers' scores.
        /// </summary>
        public uint End { get; set; }
        /// <summary>All realms take part.</summary>
        public bool IsShared { get; set; }
        /// <summary>
        /// Holds players only, since Score turns wanderers away. Having a key here also counts as
        /// having taken part, which Settle asks for before it pays a guild's place.
        /// </summary>
        public SortedDictionary<ulong, uint> Heroes { get; set; } = [];
        /// <summary>What guilds have won beside the points of their members.</summary>
        public SortedDictionary<ulong, uint> Guilds { get; set; } = [];
    }

    Points Scores => World.State<Points>();
    uint Start => Scores.Start;
    /// <summary>
    /// Both are needed: once the timetable has stopped, no more points are taken, though Start
    /// stays set until Settle has paid.
    /// </summary>
    bool IsOn => Start != 0 && Other<Timetable>().IsRunning(EventKey);

    void RegisterEvent()
    {
        On<Request_177_4>((hero, _) => hero.Send(Reply_177.write_177_4([.. Ranking(World.Heroes.All.Where(one => Guilds.GuildOf(one) != 0)).Take(MostRanked)])));
        On<Request_177_5>((hero, _) => hero.Send(Reply_177.write_177_5([.. RankedGuilds().Select((one, place) => new PGuildMysteryGuildRank
        {
            rank = (ushort)(place + 1), guildName = one.Guild.Title, score = one.Score,
            serverId = Scores.IsShared ? Other<OtherRealms>().RealmOf(one.Guild.Id) : Heroes.ServerId,
            guildOwnerName = NameOf(World, one.Guild.Holder(GuildPost.Leader)?.Id ?? 0) is { Length: > 0 } leader ? leader : one.Guild.Founder,
        })])));
        On<Request_177_6>((hero, _) => hero.Send(Reply_177.write_177_6([.. Ranking(Guilds.MembersOf(Guilds.GuildOf(hero)))])));
        When<ActivityBegan>(began =>
        {
            // Covers a shared entry that begins while the event is already on. If it begins first,
            // the assignment below reads it from the timetable, as Settle clears this flag.
            if (began.Row.key == SharedKey) Scores.IsShared = true;
            uint end = Other<Timetable>().EndOf(EventKey);
            // After a restart the same one goes on.
            if (began.Row.key != EventKey || Start != 0 && Scores.End == end) return;
            // Pays what an earlier event may have left before its Start and points are
            // overwritten.
            Settle();
            (Scores.Start, Scores.End, Scores.IsShared) = (World.Timestamp, end, Other<Timetable>().IsRunning(SharedKey));
            TellAll();
        });
        When<ActivityEnded>(ended =>
        {
            if (ended.Row.key != EventKey) return;
            Settle();
            TellAll();
        });
        // Its end was missed: the world stood still.
        When<Started>(_ =>
        {
            if (Start != 0 && !IsOn) Settle();
        });
        // Only the guild's extra points go; its former members keep their own.
        When<GuildEnded>(ended => Scores.Guilds.Remove(ended.Guild));
        Guilds.EveryGuild(SecondsBetweenFinds, Function, hero =>
        {
            if (IsOn) HaveMateShare(hero);
        });
    }

    /// <summary>A wanderer of the hero's guild has found something for all, unless enough of that waits already.</summary>
    void HaveMateShare(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        // The guild's boss doesn't count towards the limit: with a boss and two other finds, a
        // third may still come.
        if (Guilds.Company(hero).ToArray() is not { Length: > 0 } mates || HallOf(guild).Finds.Count(one => one.Kind != Find.GuildBoss) >= MostOfMates) return;
        var find = New(World.Chance.Next(2) == 0 ? Find.LuckyBag : Find.GuildBeast, hero.Level);
        find.Sharer = mates[World.Chance.Next(mates.Length)].Id;
        HallOf(guild).Finds.Add(find);
        Tell(guild, Shared, find);
    }

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing) hero.Send(Info(hero));
    }

    // ---- points

    void Score(Hero hero, uint points)
    {
        if (!IsOn || points == 0 || hero.IsWanderer) return;
        // Must come before the points are written, as the missing key is what marks a hero's first
        // points in this event.
        if (!Scores.Heroes.ContainsKey(hero.Id)) Other<Timetable>().TakePart(hero, EventKey);
        Scores.Heroes[hero.Id] = Scores.Heroes.GetValueOrDefault(hero.Id) + points;
        hero.Send(Reply_177.write_177_7(Scored, ScoreOf(hero), []));
    }

    void ScoreForGuild(ulong guild, uint points)
    {
        // Kept apart from members' points and added to them only in RankedGuilds, so these stay
        // with the guild when a member leaves.
        if (IsOn && guild != 0) Scores.Guilds[guild] = Scores.Guilds.GetValueOrDefault(guild) + points;
    }

    /// <summary>Wanderers collect theirs little by little, some faster than others.</summary>
    uint ScoreOf(Hero hero)
    {
        if (!hero.IsWanderer) return Scores.Heroes.GetValueOrDefault(hero.Id);
        const uint secondsAPoint = 360, kinds = 9;
        uint until = World.HasBegun(Scores.End) ? Scores.End : World.Timestamp;
        // Nothing is stored for wanderers: time and id give the score. An id with remainder 4
        // earns 5 points per 360 seconds, so 500 seconds give 2500 / 360 = 6. Dividing first would
        // give only 5.
        return Start == 0 ? 0 : until.Less(Start) * (1 + (uint)(hero.Id % kinds)) / secondsAPoint;
    }

    /// <summary>
    /// Members are summed by their present guild, so a hero who moves takes its points along.
    /// Guilds without points get no place.
    /// </summary>
    List<(Guild Guild, uint Score)> RankedGuilds() =>
    [
        .. Guilds.AllGuilds.Select(guild => (Guild: guild, Score: Scores.Guilds.GetValueOrDefault(guild.Id) + (uint)Guilds.MembersOf(guild.Id).Sum(one => ScoreOf(one))))
            .Where(one => one.Score > 0).OrderByDescending(one => one.Score).Take(MostRanked),
    ];

    IEnumerable<PGuildMysteryRoleRank> Ranking(IEnumerable<Hero> heroes) =>
        Ranked(heroes).Select((hero, place) => new PGuildMysteryRoleRank
        {
            rank = (ushort)(place + 1), roleName = hero.Name, guildName = Guilds.Of(hero)?.Title ?? "", score = ScoreOf(hero),
            serverId = Scores.IsShared ? Other<OtherRealms>().RealmOf(hero) : Heroes.ServerId,
        });

    /// <summary>
    /// The id settles ties, so equal scores keep the same order from one request to the next.
    /// </summary>
    IEnumerable<Hero> Ranked(IEnumerable<Hero> heroes) => heroes.Where(hero => ScoreOf(hero) > 0).OrderByDescending(ScoreOf).ThenBy(hero => hero.Id);

    // ---- the log

    void Log(ulong guild, byte kind, ulong by, ulong sharer, uint what)
    {
        if (guild == 0) return;
        var log = HallOf(guild).Log;
        log.Add(new() { roleName = NameOf(World, by), shareName = NameOf(World, sharer), type = kind, data = what, time = World.Timestamp });
        // One entry goes in per call, so taking out the oldest one is enough to hold the limit.
        if (log.Count > LongestLog) log.RemoveAt(0);
    }

    // ---- the end

    /// <summary>Pays the places of an event, once, and takes away what the guilds had found in it.</summary>
    void Settle()
    {
        var scores = Scores;
        // With Start at 0 nothing is paid, but the finds below are still cleared. This is also
        // what keeps a second call from paying twice.
        if (scores.Start != 0)
        {
            // Wanderers keep their places without being paid: a player behind two of them gets the
            // reward for third place.
            foreach (var (place, hero) in Ranked(World.Heroes.All.Where(one => Guilds.GuildOf(one) != 0)).Take(MostRanked).Index().ToList())
                if (!hero.IsWanderer) Reward(hero, "Your place in the secret area", place, row => row.rank, row => row.show_reward);
            foreach (var (place, (guild, _)) in RankedGuilds().Index())
                foreach (var hero in Guilds.MembersOf(guild.Id).Where(hero => Scores.Heroes.ContainsKey(hero.Id)).ToList())
                    Reward(hero, "Your guild's place in the secret area", place, row => row.guild_rank,
                        row => Guilds.PostOf(hero) == GuildPost.Leader ? row.rank_reward_leader : row.rank_reward);
        }
        // Crowd numbers from BossCrowds upwards belong to fights with a guild's boss; other fights
        // in the grove use a hero's id and are not ended here.
        foreach (var place in Other<Maps>().Lively.Where(place => place.Map == Grove && place.Crowd >= BossCrowds)) (place.Rules as DungeonRules)!.End(won: false);
        foreach (var hall in World.State<Halls>().All.Values)
        {
            // Has to come before the list is cleared, as the boss's id is taken from it.
            if (hall.Finds.Find(one => one.Kind == Find.GuildBoss) is { } boss) Other<Inspiration>().End(Inspired, boss.Id);
            hall.Finds.Clear();
        }
        (scores.Start, scores.IsShared, scores.Heroes, scores.Guilds) = (0, false, [], []);
    }

    /// <summary>
    /// The index counts from 0, while the bands in the table count from 1 and include both ends.
    /// With a band of 4 to 10, index 3 is place 4 and matches. A place outside all bands brings no
    /// letter.
    /// </summary>
    void Reward(Hero hero, string title, int index, Func<SysGuildAdventureChallenge, int[]> band, Func<SysGuildAdventureChallenge, uint[]> drops)
    {
        int place = index + 1;
        if (Rules.Rows<SysGuildAdventureChallenge>().FirstOrDefault(row => band(row) is [var first, var last, ..] && first <= place && place <= last) is not { } row) return;
        // Clients below its level keep to their own realm.
        uint drop = drops(row)[Scores.IsShared && hero.HasOpen(Together) ? AllRealms : OwnRealm];
        Other<Mail>().Send(hero, title, $"Dear {Mail.Name(hero)},|the event in the secret area is over. Place {place} brings you this.", Rules.Drop(drop));
    }
}
