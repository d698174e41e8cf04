/*
 * Lets heroes take score from each other while the lord's challenge runs. A player's raid is
 * checked by MayRaid, its target is kept in the hero's Bout, and Duels starts the fight; the
 * report then goes to RoadRules, which settles it through Plunder. Raids by wanderers have no
 * duel: RaidOn goes straight to Plunder. Plunder moves Worth between the entrants of Now and logs
 * the raid, and the lists for clients are built from both.
 */
namespace Realm.Practice.Features;

// Whoever has scored can be plundered until the end: in a duel against a copy, which leaves a part of the score with the winner.
sealed partial class LordsChallenge
{
    const uint Road = 12012;
    const ushort FoeColumn = 95, FoeRow = 12;
    const byte Won = 1, ByGuild = 1, OnGuild = 2;
    /// <summary>
    /// MostRaids limits the one log that all heroes share, so a busy day pushes out older raids for
    /// everybody. MostTargets limits the list of targets and also each list from Newest.
    /// </summary>
    const int MostRaids = 200, MostTargets = 30, NewestOfGuild = 10;
    /// <summary>A wanderer tries its luck with each hero about once in so many seconds, and wins every other time.</summary>
    const int SecondsToRaid = 240;

    sealed class Raid
    {
        public uint Time { get; set; }
        public ulong By { get; set; }
        public ulong Of { get; set; }
        /// <summary>
        /// Seen from By, the raider, also when the raid is shown to its victim. Score is what
        /// changed hands, whichever way it went.
        /// </summary>
        public bool HasWon { get; set; }
        public uint Score { get; set; }
    }

    /// <summary>The duel of a hero, and how it went.</summary>
    sealed class Bout
    {
        public ulong Target { get; set; }
        public uint Score { get; set; }
    }

    sealed class RoadRules(PracticeWorld world, LordsChallenge challenge) : RingRules(world)
    {
        protected override double Farewell => 30;

        protected override void Decided(Hero hero, bool won)
        {
            // If the target cannot be found any more, nothing is moved and the score stays at the
            // 0 set before the duel.
            if (World.Heroes.Find(hero.State<Bout>().Target) is { } target) hero.State<Bout>().Score = challenge.Plunder(hero, target, won);
        }

        protected override void Show(Hero hero, bool won)
        {
            // Needs the score that Decided has stored, so it must come after it.
            var bout = hero.State<Bout>();
            hero.Send(Reply_127.write_127_4(ResultCodes.Done, World.Heroes.Find(bout.Target)?.Name ?? "", won ? Won : (byte)0, bout.Score));
        }
    }

    void RegisterRaids()
    {
        On<Request_127_2>((hero, _) => hero.Send(Reply_127.write_127_2(ResultCodes.Done, TargetsOf(hero))));
        On<Request_127_3>((hero, wish) =>
        {
            // It is on its way already, or there: a second click.
            if (hero.Place == null || hero.Place.Rules is RingRules) return;
            // Nobody walks out of a dungeon or a wedding for this without meaning to.
            ushort code = hero.Place is { Rules.IsDungeon: true, Map: not Hall } ? Contests.Refused.IsBusy : MayRaid(hero, wish.targetId);
            if (code != ResultCodes.Done)
            {
                hero.Send(Reply_127.write_127_3(code, []));
                return;
            }
            (hero.State<Bout>().Target, hero.State<Bout>().Score) = (wish.targetId, 0);
            // The target surely exists here: MayRaid gives Done only if it has found that hero.
            Other<Duels>().Begin(hero, Road, CopyOf(World.Heroes.Find(wish.targetId)!, hero), copy => Reply_127.write_127_3(code, [copy]));
        });
        On<Request_127_4>((hero, report) =>
        {
            // A report counts only on the road and for the target chosen at the start; any other
            // is dropped without an answer.
            if (hero.Place?.Rules is RoadRules road && hero.State<Bout>().Target == report.targetId) road.Report(hero, report.isWin == Won);
        });
        On<Request_127_8>((hero, _) => hero.Send(Reply_127.write_127_8(ResultCodes.Done,
            [.. Newest(raid => raid.By == hero.Id).Select(raid => Line(raid, raid.Of))], [.. Newest(raid => raid.Of == hero.Id).Select(raid => Line(raid, raid.By))])));
        On<Request_127_13>((hero, _) => hero.Send(Reply_127.write_127_13(NewsOf(hero))));
        // Places are counted after the filter, so they are places within the guild. Without a
        // guild the list is empty.
        On<Request_127_15>((hero, _) => hero.Send(Reply_127.write_127_15(
            [.. Scorers.Where(one => Guilds.GuildOf(hero) is not 0 and var guild && Guilds.GuildOf(one.Hero) == guild).Select(Line)])));
        Order("plunder", "has somebody plunder heroes at the lords' challenge, with success", (hero, _) => RaidOn(hero, hasWon: true));
    }

    // ---- the duel

    bool IsMate(Hero one, Hero other) => Guilds.GuildOf(one) is not 0 and var guild && guild == Guilds.GuildOf(other);

    /// <summary>
    /// The first reason that applies is the one told. Whoever has no entry yet has no rest to wait
    /// for, and asking does not create one.
    /// </summary>
    ushort MayRaid(Hero hero, ulong id) => !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
        : !IsOn ? Refused.IsOver
        : Now.Entrants.GetValueOrDefault(hero.Id) is { } own && World.IsAhead(own.RaidsAgain, Row.rob_cd) ? Refused.RaidRests
        : id == hero.Id || Now.Entrants.GetValueOrDefault(id) is not { Score: > 0 } target || World.Heroes.Find(id) is not { } other || IsMate(hero, other) ? Refused.NoTarget
        : World.IsAhead(target.Protected, Row.pro_cd) ? Refused.IsProtected : ResultCodes.Done;

    /// <summary>A player's is as it is. Wanderers are of all strengths: theirs goes by the challenger's, and by their place.</summary>
    PRobot CopyOf(Hero target, Hero challenger)
    {
        var copy = Copies.Of(target);
        (copy.x, copy.y) = (FoeColumn, FoeRow);
        if (!target.IsWanderer) return copy;
        (copy.attr, copy.fightpoint) = (challenger.Attributes.Pairs(), challenger.Attributes.Power);
        // The first place gives 85, the second 82, the fourteenth 46, and from the fifteenth on it
        // stays at 45.
        int place = Scorers.FindIndex(one => one.Hero == target);
        return Copies.Scale(copy, (ulong)Math.Max(45, 85 - 3 * place));
    }

    /// <returns>The score that was won or lost.</returns>
    uint Plunder(Hero by, Hero of, bool won)
    {
        // A duel may outlast the challenge. Then it moves no score, starts no rest and is not
        // logged.
        if (Now.IsOver) return 0;
        var (winner, loser) = (EntrantOf(won ? by : of), EntrantOf(won ? of : by));
        // A won raid takes a percentage, a lost one costs the raider a fixed sum. If score_success
        // is 10, a loser with a worth of 50,000 gives up 5,000, which is told as a score of 50.
        // The fixed sum is capped by what the loser has, or the unsigned subtraction below would
        // wrap.
        ulong worth = won ? loser.Worth * Row.score_success / Percent : Math.Min(loser.Worth, Row.score_fail * DamagePerPoint);
        loser.Worth -= worth;
        winner.Worth += worth;
        if (won) winner.Raids++;
        // The raider must rest whether it won or not, but only a plundered target is protected:
        // one that beat the raider off can be raided again at once.
        EntrantOf(by).RaidsAgain = World.Timestamp + Row.rob_cd;
        if (won) loser.Protected = World.Timestamp + Row.pro_cd;
        // Guilds are ranked by the guild noted in the entry, which may be new or out of date here.
        foreach (var hero in (Hero[])[by, of]) EntrantOf(hero).Guild = Guilds.GuildOf(hero);
        uint score = (uint)Math.Min(uint.MaxValue, worth / DamagePerPoint);
        Now.Raids.Add(new() { Time = World.Timestamp, By = by.Id, Of = of.Id, HasWon = won, Score = score });
        if (Now.Raids.Count > MostRaids) Now.Raids.RemoveAt(0);
        return score;
    }

    // ---- others

    void RaidByOthers()
    {
        foreach (var hero in World.Heroes.Playing.Where(hero => hero.Place is { Rules.IsDungeon: false }).ToList())
            if (World.Chance.Next(SecondsToRaid) == 0) RaidOn(hero, World.Chance.Next(2) == 0);
    }

    void RaidOn(Hero hero, bool hasWon)
    {
        // Applies to the order as well: a hero without score, or still protected, is left alone.
        if (Now.Entrants.GetValueOrDefault(hero.Id) is not { Score: > 0 } own || World.IsAhead(own.Protected, Row.pro_cd)) return;
        // Only wanderers with a score of their own come, as a failed raid is paid from it.
        var others = Scorers.FindAll(one => one.Hero.IsWanderer && !IsMate(one.Hero, hero));
        if (others.Count > 0) Plunder(others[World.Chance.Next(others.Count)].Hero, hero, hasWon);
    }

    // ---- what clients are told

    List<PChallengeLordSnatch> TargetsOf(Hero hero) => !IsOn ? [] :
    [
        .. Scorers.Index().Where(one => one.Item.Hero != hero && !IsMate(one.Item.Hero, hero)).Take(MostTargets).Select(one =>
        {
            // Numbered before the filter, so this is the place among all scorers: whoever leads
            // sees a list that starts with rank 2.
            var (place, (target, entrant)) = one;
            var seen = target.Seen();
            return new PChallengeLordSnatch
            {
                roleId = target.Id, roleName = target.Name, job = seen.job, sex = seen.sex, lvl = target.Level, customIcon = seen.customIcon,
                fpTitle = PowerTitles.TitleOf(target), guildId = Guilds.GuildOf(target), guildName = Guilds.Of(target)?.Title ?? "",
                pet = [.. Other<Inspection>().PetsOf(target).Take(1).Select(pet => new PKvt { key = pet.petId, val = pet.star, type = pet.awakeLevel })],
                rank = (uint)place + 1, score = entrant.Score, protectedCd = Ahead(entrant.Protected, Row.pro_cd), serverId = RealmOf(target),
            };
        }),
    ];

    /// <summary>
    /// Raids are appended as they happen, so reversing puts the newest first.
    /// </summary>
    IEnumerable<Raid> Newest(Func<Raid, bool> which) => Now.Raids.Where(which).Reverse().Take(MostTargets);

    PChallengeLordSnatchLog Line(Raid raid, ulong other) => new()
    {
        time = raid.Time, roleId = other, roleName = World.Heroes.Find(other)?.Name ?? "", isWin = raid.HasWon ? 1u : 0, score = raid.Score, serverId = HomeOf(other),
    };

    uint HomeOf(ulong id) => World.Heroes.Find(id) is { } hero ? RealmOf(hero) : Heroes.ServerId;

    /// <summary>What members of the hero's guild did and suffered, the newest last.</summary>
    List<PChallengeLordGuildSnatchLog> NewsOf(Hero hero)
    {
        // The hero's own id is tested apart because IsMate is false without a guild. If both sides
        // are ours by now, the raid is shown as done by the guild, since By is asked first.
        bool Ours(ulong id) => id == hero.Id || World.Heroes.Find(id) is { } one && IsMate(one, hero);
        return
        [
            .. Now.Raids.Where(raid => Ours(raid.By) || Ours(raid.Of)).TakeLast(NewestOfGuild).Select(raid => new PChallengeLordGuildSnatchLog
            {
                time = raid.Time, snatchType = Ours(raid.By) ? ByGuild : OnGuild, sname = World.Heroes.Find(raid.By)?.Name ?? "",
                tname = World.Heroes.Find(raid.Of)?.Name ?? "", tid = raid.Of, isWin = raid.HasWon ? Won : (byte)0, score = raid.Score,
                serverId = HomeOf(Ours(raid.By) ? raid.Of : raid.By),
            }),
        ];
    }
}
