/*
 * Runs the arena's requests, its duels and what they pay. Register ties client requests and world
 * events to the methods below. A duel goes from Challenge, which checks the wish and saves a Bout,
 * through RingOfArena to Decide, which pays and moves places, and to ShowResult, which reads the
 * gains that Decide left in the Bout. Places live in the shared Ladder, reached through Now, while
 * each hero's own numbers live in Fame, which has to be read through FameOf so that a new week is
 * noticed.
 */
namespace Realm.Practice.Features;

/// <summary>
/// A hundred heroes on a ladder: whoever beats somebody above takes their place. Each duel also adds to a score, by which the season ranks and
/// grades everybody. Place and grade pay at midnight, the ranking at the season's end.
/// </summary>
sealed partial class Arena : PracticeFeature
{
    public static class Refused
    {
        public const ushort HasMoved = 41901, NoChallenges = 41902, NeedsRest = 41903, HasRested = 41904, NoPurchases = 41905;
    }

    const uint Function = 18, Ring = 25001;
    const uint Rests = 1047, EndOfRest = 1902, NewRivals = 4848, Purchases = 1042, PurchaseRight = 10;
    const byte PurchaseKind = 21, Won = 0;
    const int Rivals = 4, DaysPaidAtOnce = 7, DaysOfWeek = 7, Day = 24 * 3600;
    /// <summary>Whoever fights their way up to here is named to the world.</summary>
    const int Famous = 10;

    sealed class Rival
    {
        public ulong Id { get; set; }
        /// <summary>0 is yet to be challenged, 1 was beaten without a place to win, 2 has won.</summary>
        public byte Result { get; set; }
    }

    /// <param name="Type">0: the hero has challenged somebody.</param>
    /// <param name="Result">0: the hero has won.</param>
    sealed record Story(byte Type, ulong Foe, byte Result, uint Time, int Place);

    sealed class Fame
    {
        public int Week { get; set; }
        /// <summary>
        /// Counts for the season in Week alone; FameOf sets it back to 0 when the week changes.
        /// </summary>
        public uint Score { get; set; }
        public byte LastGrade { get; set; }
        public ushort Wins { get; set; }
        /// <summary>
        /// The lowest place number reached so far, with 0 for none yet. A new season leaves it
        /// alone.
        /// </summary>
        public int Best { get; set; }
        /// <summary>When the hero has rested from its duels.</summary>
        public uint Rested { get; set; }
        public List<Rival> Rivals { get; set; } = [];
        public int RivalsOf { get; set; }
        /// <summary>Who was beaten, and who has come in their place; told once.</summary>
        public ulong Beaten { get; set; }
        public ulong Next { get; set; }
        public List<Story> Stories { get; set; } = [];
        public byte Unread { get; set; }
        /// <summary>When somebody challenges this hero.</summary>
        public uint Visit { get; set; }
    }

    sealed class Bought
    {
        public ushort Count { get; set; }
    }

    /// <summary>The duel that is being fought; saved, so that one which is cut short has its result, too.</summary>
    sealed class Bout
    {
        public ulong Foe { get; set; }
        /// <summary>Which grade's reward is at stake: the hero's own, or the next.</summary>
        public int GradesAbove { get; set; }
        /// <summary>
        /// How many challenges this one duel uses up; goods and points are multiplied by it.
        /// </summary>
        public int Runs { get; set; }
        public List<Goods> Gains { get; set; } = [];
    }

    /// <summary>
    /// Holds nothing of the duel itself: who fights and for what is in the hero's saved Bout, so a
    /// ring can be made anew at any time.
    /// </summary>
    sealed class RingOfArena(PracticeWorld world, Arena arena) : RingRules(world)
    {
        protected override bool ReportsTimeUp => true;
        protected override double Farewell => 40;
        protected override void Decided(Hero hero, bool won) => arena.Decide(hero, won);
        protected override void Show(Hero hero, bool won) => arena.ShowResult(hero, won);
    }

    protected override void Register()
    {
        On<Request_19_0>((hero, _) =>
        {
            SendStanding(hero);
            if (hero.HasOpen(Function)) SendRivals(hero);
        });
        On<Request_19_1>((hero, _) => hero.Send(Reply_19.write_19_1([.. Now.Order.Take(Shown).Select((id, place) => Record(id, place + 1))])));
        On<Request_19_3>((hero, _) => hero.Send(Reply_19.write_19_3(EndRest(hero))));
        // A report from a hero who is no longer in an arena ring is dropped.
        On<Request_19_5>((hero, report) => (hero.Place?.Rules as RingOfArena)?.Report(hero, report.result == Won));
        On<Request_19_8>((hero, _) =>
        {
            FameOf(hero).Unread = 0;
            hero.Send(Reply_19.write_19_8(FameOf(hero).Stories.ConvertAll(Told)));
        });
        On<Request_19_10>(Challenge);
        On<Request_19_13>((hero, _) => SendRanking(hero));
        On<Request_19_14>((hero, _) => SendLastRanking(hero));
        On<Request_19_15>((hero, _) =>
        {
            ushort code = hero.HasOpen(Function) ? hero.Goods.Take(Rules.Price(NewRivals)) : MapRules.Refused.TooWeak;
            hero.Send(Reply_19.write_19_15(code));
            // Whoever could not pay keeps the rivals they had.
            if (code != ResultCodes.Done) return;
            FameOf(hero).Rivals = [];
            SendRivals(hero);
        });
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) => hero.Send(Reply_136.write_136_4(BuyChallenge(hero))));
        // The window counts its challenges by 19/0 alone.
        When<AttemptsAdded>(added =>
        {
            if (added.Id == Function) SendStanding(added.Hero);
        });
        When<ActivityDone>(done =>
        {
            if (done.Id == Function) SendStanding(done.Hero);
        });
        When<Entered>(entered =>
        {
            // Whoever is too young for it does not wake the whole ladder.
            if (!entered.Hero.HasOpen(Function)) return;
            Join(entered.Hero);
            BeVisited(entered.Hero);
            if (FameOf(entered.Hero).Unread is > 0 and var unread) entered.Hero.Send(Reply_19.write_19_11(unread));
        });
        When<LevelChanged>(changed =>
        {
            // Only the step across the limit counts: with a limit of 30, going from 29 to 30 or
            // from 28 to 31 passes, and from 30 to 31 does not.
            if (changed.Before >= Rules.Row<SysGuideLimitVo>(Function)!.lvl || !changed.Hero.HasOpen(Function)) return;
            Join(changed.Hero);
            SendStanding(changed.Hero);
        });
        // A made-up rival fills the gap as long as one is free, so nobody below moves up.
        When<Deleted>(deleted => World.State<Ladder>().Leave(deleted.Id));
        Every(Pause, () =>
        {
            foreach (var hero in World.Heroes.Playing) BeVisited(hero);
        });
        RegisterOrders();
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Ring ? new RingOfArena(World, this) : null;

    void Join(Hero hero)
    {
        if (hero.HasOpen(Function)) Now.Join(hero.Id);
    }

    // ---- what a hero is told of itself

    Fame FameOf(Hero hero)
    {
        // The season turns for each hero when their fame is first read in the new week. If it is
        // week 12, a score from week 11 becomes LastGrade, but one from week 10 gives 0. The grade
        // has to be worked out before the score is cleared.
        int week = Now.Week;
        var fame = hero.State<Fame>();
        if (fame.Week == week) return fame;
        fame.LastGrade = fame.Week == week - 1 && fame.Score > 0 ? GradeOf(fame.Score) : (byte)0;
        (fame.Week, fame.Score) = (week, 0);
        return fame;
    }

    /// <summary>
    /// The highest grade whose threshold is reached: with thresholds 0, 100 and 300 for grades 1 to
    /// 3, a score of 250 gives 2. The table needs a row that a score of 0 reaches, as Max throws on
    /// an empty sequence.
    /// </summary>
    byte GradeOf(uint score) => (byte)Rules.Rows<SysArenaRank>().Where(row => row.rank_score <= score).Max(row => row.id);
    /// <summary>
    /// Past the last grade the highest row stands in, so a hero at the top who fights for the next
    /// grade's reward gets that of the top grade.
    /// </summary>
    SysArenaRank RowOf(int grade) => Rules.Row<SysArenaRank>((uint)grade) ?? Rules.Rows<SysArenaRank>().MaxBy(row => row.id)!;

    /// <summary>
    /// Seconds still to rest. The check comes first because the subtraction is unsigned and would
    /// wrap for a time in the past.
    /// </summary>
    uint RestOf(Hero hero) => World.IsAhead(FameOf(hero).Rested, Day) ? FameOf(hero).Rested - World.Timestamp : 0;
    (uint Each, uint Most) Rest => Rules.Row<SysMiscClient>(Rests)!.num[0] is [var each, var most, ..] ? (each, most) : default;

    void SendStanding(Hero hero)
    {
        if (!hero.HasOpen(Function))
        {
            hero.Send(Reply_19.write_19_0(ResultCodes.Done, 0, 0, 0, 0, 0, 0, 0, 0, SeasonEnds, 0));
            return;
        }
        var fame = FameOf(hero);
        hero.Send(Reply_19.write_19_0(ResultCodes.Done, (ushort)Now.PlaceOf(hero.Id), (ushort)Other<Activities>().Left(hero, Function),
            RestOf(hero), fame.Wins, (ushort)fame.Best, hero.Today<Bought>().Count, fame.Score, GradeOf(fame.Score), SeasonEnds, fame.LastGrade));
    }

    ushort EndRest(Hero hero)
    {
        uint rest = RestOf(hero);
        if (rest == 0) return Refused.HasRested;
        var price = Rules.Price(EndOfRest, 1);
        uint minutes = (uint)Rules.Price(EndOfRest).Count;
        // Each stretch that has begun is charged. If a stretch is 10 minutes, 599 seconds cost one
        // unit and 600 already cost two. The minutes come from the rules and must not be 0, or the
        // division throws.
        ushort code = hero.Goods.Take(price with { Count = price.Count * (rest / (minutes * 60) + 1) });
        if (code == ResultCodes.Done) FameOf(hero).Rested = 0;
        return code;
    }

    ushort BuyChallenge(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        ushort bought = hero.Today<Bought>().Count;
        if (Rules.Purchase(Purchases, bought, Dungeons.VipRight(hero, PurchaseRight)) is not { } price) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        // Counted only once it is paid, and before the attempt is added, so that a standing sent
        // upon AttemptsAdded shows the new count.
        hero.Today<Bought>().Count++;
        Other<Activities>().AddAttempts(hero, Function);
        return code;
    }

    // ---- a duel

    void Challenge(Hero hero, Request_19_10 wish)
    {
        // It is on its way already: a second click.
        if (hero.Place == null || hero.Place.Rules is RingRules) return;
        var rivals = FameOf(hero).Rivals;
        // A rival already fought is not found, which gives -1. The index matters later, too: it
        // decides which grade's reward is at stake.
        int index = rivals.FindIndex(rival => rival.Id == wish.id && rival.Result == 0), left = Other<Activities>().Left(hero, Function);
        // The first reason that applies is the one told. The place the client saw must still be
        // the rival's. Rest may pile up to Rest.Most: a hero with exactly that much left may still
        // fight.
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : hero.Place.Rules.IsDungeon ? Contests.Refused.IsBusy
            : index < 0 || Now.PlaceOf(wish.id) != wish.pos ? Refused.HasMoved
            : left == 0 ? Refused.NoChallenges : RestOf(hero) > Rest.Most ? Refused.NeedsRest : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_19.write_19_10(code, new()));
            if (code == Refused.HasMoved && hero.HasOpen(Function)) SendRivals(hero);
            return;
        }
        int runs = Math.Min(left, Other<Assistant>().Runs(hero, Function));
        // Challenges are used up at the start, so a duel that is cut short has cost them as well.
        Other<Activities>().Count(hero, Function, runs);
        // Must be filled before the duel begins, as Decide knows the foe only from here. Of the
        // four rivals, those at index 0 and 1 stake the hero's own grade, those at 2 and 3 the
        // next.
        var bout = hero.State<Bout>();
        (bout.Foe, bout.GradesAbove, bout.Runs) = (wish.id, index >= Rivals / 2 ? 1 : 0, runs);
        Other<Duels>().Begin(hero, Ring, CopyOf(wish.id), copy => Reply_19.write_19_10(code, copy));
    }

    void Decide(Hero hero, bool won)
    {
        var (bout, fame, ladder) = (hero.State<Bout>(), FameOf(hero), Now);
        // Taken before the score changes, so that the points of this duel cannot raise its own
        // reward.
        var stake = RowOf(GradeOf(fame.Score) + bout.GradesAbove);
        // Drawn once and then multiplied: 5 coins in a duel that counts for 3 runs become 15.
        bout.Gains = [.. Rules.Drop(won ? stake.show : stake.single_award_lose).Select(goods => goods with { Count = goods.Count * (ulong)bout.Runs })];
        hero.Goods.Grant([.. bout.Gains]);
        var own = RowOf(GradeOf(fame.Score));
        // Points follow the hero's own grade, even where the reward is that of the next.
        fame.Score += (won ? own.win_point : own.lose_point) * (uint)bout.Runs;
        // Rest adds up, once per duel whatever its runs: with 200 seconds left and 600 for each
        // duel, it is 800 from now.
        fame.Rested = World.Timestamp + RestOf(hero) + Rest.Each;
        if (won) fame.Wins++;

        int place = ladder.PlaceOf(hero.Id), above = ladder.PlaceOf(bout.Foe);
        // Either of them may have left the ladder and have place 0. Then nothing is swapped, which
        // Swap relies on, since it indexes by place - 1.
        bool rises = won && above > 0 && above < place;
        if (rises) ladder.Swap(place, above);
        // Read again after the swap: a hero at 40 who beat the one at 12 now stands at 12.
        place = ladder.PlaceOf(hero.Id);
        if (place > 0 && (fame.Best == 0 || place < fame.Best))
        {
            fame.Best = place;
            // Only a new best is named to the world, so winning back an old place stays quiet.
            if (rises && place <= Famous) Other<Broadcasts>().Rumor(Climbed, Broadcasts.Role(hero), [$"{place}"]);
        }
        // Either value ends the chance to challenge this rival again, as Challenge looks for 0.
        if (fame.Rivals.Find(rival => rival.Id == bout.Foe) is { } rival) rival.Result = won ? (byte)1 : (byte)2;
        if (rises) Replace(hero, bout.Foe);
        Tell(hero, new(0, bout.Foe, won ? (byte)0 : (byte)1, World.Timestamp, place));
        // The same duel from the other side, so the result is turned round and the place is the
        // foe's after the swap. Wanderers are told nothing.
        if (World.Heroes.Find(bout.Foe) is { IsWanderer: false } other)
            TellOfVisit(other, new(1, hero.Id, won ? (byte)1 : (byte)0, World.Timestamp, ladder.PlaceOf(other.Id)));
    }

    void ShowResult(Hero hero, bool won)
    {
        // Decide has to come first: gains, score and place are shown as it left them.
        var (gains, score) = (hero.State<Bout>().Gains, FameOf(hero).Score);
        hero.Send(Reply_19.write_19_5(ResultCodes.Done, (ushort)Now.PlaceOf(hero.Id), RestOf(hero), won ? Won : (byte)1,
            (uint)(gains.Find(goods => goods.Id == Money.ArenaCoins)?.Count ?? 0),
            gains.ConvertAll(goods => new PKeyValue { key = goods.Id, val = (uint)goods.Count }), score, GradeOf(score)));
    }
}
