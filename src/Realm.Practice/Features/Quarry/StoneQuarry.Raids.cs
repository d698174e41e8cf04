/*
 * Lets heroes raid other people's diggers, and lets the robbed or their helpers win the loot back.
 * Raid and TakeBack check a request, Note writes the coming duel down as a Bout, and Duels begins
 * it in the quarry's ring; RingOfQuarry then passes the outcome to Decide, which hands out the
 * loot, and to ShowResult, which tells the client. What happens to an owner is kept as a Story in
 * its Dig, through Suffer and Tell, and Return settles a robbery whoever brought the loot back.
 * People near the hero's level also visit without a duel, and wanderers can bring loot back
 * without one.
 */
using System.Globalization;

namespace Realm.Practice.Features;

// Who robs whom, and how the loot comes back.
sealed partial class StoneQuarry
{
    const ushort RaidsADay = 5;
    const byte Won = 1, DrivenOff = 3;
    /// <summary>
    /// Sixteen neighbours are considered for nine places, so that some can drop out because they
    /// were robbed already.
    /// </summary>
    const int Shown = 9, Neighbours = 16, Lead = 4, MostStories = 30, HelpsADay = 3;
    const uint ThanksForHelp = 1048, RobbedYou = 37, AsksForHelp = 38;
    const double SecondsToHelp = 40, SecondsBetweenCalls = 1200;
    /// <summary>
    /// In seconds. The upper bound is exclusive in the draw of AtWork.
    /// </summary>
    const int ShortestDig = 2 * 3600, LongestDigOfOthers = 6 * 3600;

    /// <summary>
    /// Only a Robbed story can be open and be taken back; Tell enters the other two as settled.
    /// </summary>
    enum Event { Robbed, Repelled, BroughtBack }

    /// <summary>Who has come to somebody's digger, and what became of it.</summary>
    sealed class Story
    {
        public uint Id { get; set; }
        public Event Event { get; set; }
        /// <summary>
        /// For BroughtBack this is whoever won the loot back, which may be the owner itself.
        /// </summary>
        public ulong Visitor { get; set; }
        /// <summary>
        /// Kept beside the id, so that the story can still be told when the visitor is no longer
        /// found.
        /// </summary>
        public string Name { get; set; } = "";
        public byte Digger { get; set; }
        public uint Time { get; set; }
        public uint Loot { get; set; }
        public bool IsSettled { get; set; }
    }

    /// <summary>
    /// One counter for the whole world, so a story's id is unique across all owners.
    /// </summary>
    sealed class Book
    {
        public uint LastId { get; set; }
    }

    sealed class Deeds
    {
        public ushort Raids { get; set; }
        public byte Helps { get; set; }
    }

    /// <summary>The duel that is being fought; saved, so that one which is cut short has its result, too.</summary>
    sealed class Bout
    {
        public bool IsRaid { get; set; }
        /// <summary>Whose digger it is about.</summary>
        public ulong Owner { get; set; }
        public uint Story { get; set; }
        public uint Gain { get; set; }
        /// <summary>
        /// Set by Return together with a Gain for loot brought back; it stays false when a helper
        /// has used up the thanks of the day.
        /// </summary>
        public bool IsFirst { get; set; }
    }

    sealed class RingOfQuarry(PracticeWorld world, StoneQuarry quarry) : RingRules(world)
    {
        protected override double Farewell => 30;
        protected override void Decided(Hero hero, bool won) => quarry.Decide(hero, won);
        protected override void Show(Hero hero, bool won) => quarry.ShowResult(hero, won);
    }

    void RegisterRaids()
    {
        On<Request_160_5>((hero, wish) => Raid(hero, wish.targetId));
        On<Request_160_6>((hero, report) => Finish(hero, report.isWin));
        On<Request_160_7>((hero, wish) => TakeBack(hero, World.Heroes.Find(wish.targetId), wish.targetId, wish.replayId));
        On<Request_160_8>((hero, report) => Finish(hero, report.isWin));
        On<Request_160_10>((hero, _) => SendStories(hero));
        // Nobody watches old duels; whoever asks hears so.
        On<Request_160_11>((hero, _) => hero.Send(Reply_160.write_160_11(ResultCodes.NotOffered, 0, [])));
        On<Request_160_14>((hero, wish) => AnswerCall(hero, wish.replayId));
        On<Request_160_16>(OfferHelp);
        On<Request_160_17>((hero, _) => SendHelps(hero));
        Other<Guilds>().EveryGuild(SecondsBetweenCalls, Function, hero => CallBy(hero));
    }

    /// <summary>
    /// A report counts only while the hero stands in a ring of the quarry; anywhere else the cast
    /// yields null and nothing happens. Both kinds of duel end here, because the Bout knows which
    /// one it is.
    /// </summary>
    static void Finish(Hero hero, byte isWin) => (hero.Place?.Rules as RingOfQuarry)?.Report(hero, isWin == Won);

    // ---- whose diggers a hero sees

    int RaidsLeft(Hero hero) => Math.Max(0, RaidsADay - hero.Today<Deeds>().Raids);

    /// <summary>The hero's own, those of other players, and then those of people of about its level.</summary>
    IEnumerable<Hero> SeenBy(Hero hero) => [.. IsDigging(hero) ? (Hero[])[hero] : [], .. Victims(hero)];

    /// <summary>
    /// This is evaluated anew at each call, and Raid uses it to check the target. AtWork stores the
    /// digs that it makes up, so a second pass finds the same diggers instead of drawing others.
    /// Those whom the hero has robbed in this dig, or who have had as many robbers as their digger
    /// allows, are left out before the nine are taken.
    /// </summary>
    IEnumerable<Hero> Victims(Hero hero) => World.Heroes.All.Where(one => !one.IsWanderer && one != hero && IsDigging(one))
        .Concat(Peers(hero).Take(Neighbours).Select(AtWork))
        .Where(one => one.State<Dig>() is var dig && !dig.Robbers.Contains(hero.Id) && dig.Robbers.Count < RowOf(dig.Digger).rob_able).Take(Shown);

    /// <summary>People a little younger than the hero, whose ordinary gear is then enough for half of them or more.</summary>
    IEnumerable<Hero> Peers(Hero hero) => World.Heroes.Elsewhere.OrderBy(one => Math.Abs(one.Level + Lead - hero.Level)).ThenBy(one => one.Id);

    /// <summary>Others hire the next digger as soon as the last one is done.</summary>
    Hero AtWork(Hero other)
    {
        // A running dig must stay as it is: a new one would empty its list of robbers and open it
        // to the same hero again.
        if (IsDigging(other)) return other;
        // Of the ten numbers drawn, 0 to 3 give digger 1, 4 to 6 give 2, 7 and 8 give 3, and 9
        // gives the best one.
        var dig = other.State<Dig>();
        (dig.Digger, dig.Ends, dig.Robbers) =
            ((byte)(World.Chance.Next(10) switch { < 4 => 1, < 7 => 2, < 9 => 3, _ => Best }), World.Timestamp + (uint)World.Chance.Next(ShortestDig, LongestDigOfOthers), []);
        return other;
    }

    /// <summary>
    /// The first entry of the digger's drop, plus a share that grows with the owner's level. With a
    /// count of 100, a correction of 200 and level 50 it is 100 + 100 * 200 / 10000 * 50 = 200. The
    /// float keeps the fraction that whole numbers would lose before the level is multiplied in.
    /// </summary>
    uint LootOf(byte digger, ushort level)
    {
        var row = RowOf(digger);
        ulong count = Rules.Drop(row.award_drop_2)[0].Count;
        return (uint)count + (uint)((float)count * row.award_correct / 10000 * level);
    }

    // ---- duels

    void Raid(Hero hero, ulong id)
    {
        // It is on its way already: a second click.
        if (hero.Place == null) return;
        var owner = World.Heroes.Find(id);
        // The first reason that applies is the one the client hears. An owner who is not found
        // counts as gone, so it is not null once the code is Done.
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : hero.Place.Map != Grounds ? Refused.IsBusy
            : RaidsLeft(hero) == 0 ? Refused.NoRaids : owner == null || !Victims(hero).Contains(owner) ? Refused.IsGone : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_160.write_160_5(code, id, []));
            return;
        }
        // Counted when the duel begins, so a lost one costs a raid as well.
        hero.Today<Deeds>().Raids++;
        // Must come before the duel begins, because Decide and ShowResult know only from the Bout
        // what is fought about.
        Note(hero, isRaid: true, id, 0);
        Other<Duels>().Begin(hero, Ring, Copies.Rival(owner!), copy => Reply_160.write_160_5(code, id, [copy]));
    }

    void TakeBack(Hero hero, Hero? owner, ulong id, ulong replay)
    {
        if (hero.Place == null) return;
        // The replay is the id of the story. An unknown owner or story gives null here, and is
        // refused below like a settled one.
        var story = StoryOf(owner, replay);
        var robber = World.Heroes.Find(story?.Visitor ?? 0);
        // Unlike a raid, this may start from any place that is no dungeon, and uses up none of the
        // day's raids. The robber cannot win the loot back from itself.
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : hero.Place.Rules.IsDungeon ? Refused.IsBusy
            : story is not { IsSettled: false } || robber == null || robber == hero ? Refused.IsSettled : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_160.write_160_7(code, id, replay, []));
            return;
        }
        Note(hero, isRaid: false, id, story!.Id);
        Other<Duels>().Begin(hero, Ring, Copies.Rival(robber!), copy => Reply_160.write_160_7(code, id, replay, [copy]));
    }

    /// <summary>
    /// Also clears the gain and the mark of the last duel, which ShowResult would otherwise show
    /// again if this one brings nothing.
    /// </summary>
    static void Note(Hero hero, bool isRaid, ulong owner, uint story)
    {
        var bout = hero.State<Bout>();
        (bout.IsRaid, bout.Owner, bout.Story, bout.Gain, bout.IsFirst) = (isRaid, owner, story, 0, false);
    }

    void Decide(Hero hero, bool won)
    {
        var bout = hero.State<Bout>();
        if (World.Heroes.Find(bout.Owner) is not { } owner) return;
        if (bout.IsRaid)
        {
            // Digger and level are read when the duel is decided, not when it began.
            byte digger = owner.State<Dig>().Digger;
            uint loot = won ? LootOf(digger, owner.Level) : 0;
            // Only a won raid enters the hero here. That takes the owner off the hero's list and
            // uses up one of the robberies that the digger allows.
            if (won) owner.State<Dig>().Robbers.Add(hero.Id);
            hero.State<Bout>().Gain = Other<Renown>().Praise(hero, loot);
            // Only a player whose dig has not been cleared meanwhile gets a story and a loss. The
            // raider keeps the gain in any case.
            if (!owner.IsWanderer && owner.State<Dig>().Ends != 0) Suffer(owner, hero, loot);
        }
        else if (won && StoryOf(owner, bout.Story) is { IsSettled: false } story) Return(hero, owner, story);
    }

    /// <summary>
    /// Reads what Decide has left in the Bout, so it has to run after it. A gain of 0 is sent as an
    /// empty list.
    /// </summary>
    void ShowResult(Hero hero, bool won)
    {
        var bout = hero.State<Bout>();
        byte isWin = won ? Won : (byte)0;
        List<PKeyValue> gains = bout.Gain == 0 ? [] : [new() { key = Money.Reputation, val = bout.Gain }];
        hero.Send(bout.IsRaid ? Reply_160.write_160_6(ResultCodes.Done, isWin, (ushort)RaidsLeft(hero), gains)
            : Reply_160.write_160_8(ResultCodes.Done, bout.Owner, bout.Story, isWin, (byte)(bout.IsFirst ? 1 : 0), gains));
    }

    // ---- being robbed

    /// <summary>Somebody comes once in each dig, and every second time takes something along. That also happens while the hero is away.</summary>
    void BeVisited(Hero hero)
    {
        var dig = hero.State<Dig>();
        // A Visit of 0 means that none is due.
        if (dig.Visit == 0 || World.IsAhead(dig.Visit, LongestDig)) return;
        (uint time, hero.State<Dig>().Visit) = (dig.Visit, 0);
        // The visit was cleared above, so it cannot happen twice, even if nobody is near. The
        // story bears the time at which it was due, not the present. With a Count of 4 the visitor
        // takes loot, with 5 it is driven off.
        if (SomebodyNear(hero) is { } visitor) Suffer(hero, visitor, dig.Count % 2 == 0 ? LootOf(dig.Digger, hero.Level) : 0, time);
    }

    void BeRobbed(Hero hero)
    {
        if (hero.State<Dig>().Ends == 0) throw new ArgumentException("Nobody digs for the hero.");
        // The visit that was planned for this dig is dropped, since this one takes its place.
        hero.State<Dig>().Visit = 0;
        if (SomebodyNear(hero) is { } visitor) Suffer(hero, visitor, LootOf(hero.State<Dig>().Digger, hero.Level));
    }

    Hero? SomebodyNear(Hero hero)
    {
        Hero[] near = [.. Peers(hero).Take(Shown)];
        return near.Length == 0 ? null : near[World.Chance.Next(near.Length)];
    }

    /// <param name="loot">0: the visitor was driven off.</param>
    void Suffer(Hero owner, Hero visitor, uint loot, uint time = 0)
    {
        // The loot alone decides between robbed and repelled. The story has to exist before the
        // broadcast, which carries its id.
        var story = Tell(owner, loot > 0 ? Event.Robbed : Event.Repelled, visitor, owner.State<Dig>().Digger, loot, time);
        owner.State<Dig>().Lost += loot;
        if (loot > 0) Broadcasts.Tell(owner, RobbedYou, Broadcasts.Role(visitor), [$"{story.Id}"], [$"{story.Id}"]);
        SendStories(owner);
    }

    Story Tell(Hero owner, Event what, Hero visitor, byte digger, uint loot, uint time = 0)
    {
        var story = new Story
        {
            Id = ++World.State<Book>().LastId, Event = what, Visitor = visitor.Id, Name = visitor.Name, Digger = digger, Loot = loot,
            Time = time != 0 ? time : World.Timestamp, IsSettled = what != Event.Robbed,
        };
        var stories = owner.State<Dig>().Stories;
        stories.Add(story);
        // New stories are added at the end, so the oldest one goes. If that was an open robbery,
        // it can no longer be found and taken back.
        if (stories.Count > MostStories) stories.RemoveAt(0);
        return story;
    }

    /// <summary>
    /// Stories of other kinds are passed over even if the id fits.
    /// </summary>
    static Story? StoryOf(Hero? owner, ulong id) => owner?.State<Dig>().Stories.Find(story => story.Id == id && story.Event == Event.Robbed);

    // ---- taking back

    /// <summary>The loot goes to whom it was taken from, and whoever has helped is thanked, a few times a day.</summary>
    void Return(Hero by, Hero owner, Story story)
    {
        // Settled before anything is paid, so a later duel about the same story finds it closed.
        story.IsSettled = true;
        Tell(owner, Event.BroughtBack, by, story.Digger, story.Loot);
        uint returned = Other<Renown>().Praise(owner, story.Loot);
        Other<GuildCalls>().Finish(call => call.Caller == owner.Id && call.Help == GuildHelp.Mine);
        SendStories(owner);
        var bout = by.State<Bout>();
        // Owners get their own loot back as the gain of the duel, without a daily limit.
        if (by == owner)
        {
            (bout.Gain, bout.IsFirst) = (returned, true);
            return;
        }
        var seen = by.Seen();
        owner.Send(Reply_160.write_160_18(by.Id, by.Name, seen.sex, seen.job, by.Level, 0, by.Attributes.Power, seen.customIcon,
            [new() { key = Money.Reputation, val = story.Loot }]));
        // Loot is returned to the owner without limit, but the helper is thanked only three times
        // a day: with Helps at 2 it still is, with 3 no longer. The Bout then keeps the zero gain
        // that Note gave it.
        if (by.IsWanderer || by.Today<Deeds>().Helps >= HelpsADay) return;
        by.Today<Deeds>().Helps++;
        (bout.Gain, bout.IsFirst) = (Other<Renown>().Praise(by, Thanks), true);
        SendHelps(by);
    }

    uint Thanks => Rules.Row<SysMiscClient>(ThanksForHelp)?.num[0][1] ?? 0;
    static int HelpsLeft(Hero hero) => Math.Max(0, HelpsADay - hero.Today<Deeds>().Helps);
    static void SendHelps(Hero hero) => hero.Send(Reply_160.write_160_17((byte)HelpsLeft(hero), HelpsADay));

    void AnswerCall(Hero hero, ulong replay)
    {
        var story = StoryOf(hero, replay);
        // Calls has the last word on whether an open robbery may be called about. The reply below
        // goes out either way, with zeros and empty names when there is no story.
        ushort code = story is { IsSettled: false } ? Calls.Begin(hero, CallKind.Quarry) : Refused.IsSettled;
        var (seen, robber) = (hero.Seen(), World.Heroes.Find(story?.Visitor ?? 0));
        hero.Send(Reply_160.write_160_14(code, hero.Id, hero.Name, seen.sex, seen.job, hero.Level, 0, hero.Attributes.Power, seen.customIcon, seen.turnLvl,
            story?.Visitor ?? 0, story?.Name ?? "", (uint)Math.Min(robber == null ? 0 : Copies.PowerOfRival(robber), uint.MaxValue), replay));
        if (code != ResultCodes.Done) return;
        CallForHelp(hero, story!);
        // The wanderer is sent for this robbery only. If a player brings the loot back within the
        // 40 seconds, the story is settled and HelpByWanderer does nothing.
        uint called = story!.Id;
        World.After(SecondsToHelp, () => HelpByWanderer(hero, called));
    }

    void CallForHelp(Hero owner, Story story)
    {
        if (World.Heroes.Find(story.Visitor) is not { } robber) return;
        var seen = robber.Seen();
        // The strings have no labels and are told apart by their position alone, so the empty ones
        // must keep their places.
        string[] data =
        [
            "", $"{robber.Id}", robber.Name, Number(Copies.PowerOfRival(robber)), $"{Money.Reputation}", $"{story.Loot}", $"{story.Id}", $"{seen.job}", "", $"{seen.sex}",
            seen.customIcon, $"{seen.turnLvl}",
        ];
        Other<GuildCalls>().Post(owner, GuildHelp.Mine, data);
        // Heroes outside the guild are asked as well. The ids of owner and story go along as a
        // pair, because StoryOf needs both to find the robbery.
        foreach (var other in World.Heroes.Playing)
            if (other != owner && other != robber && other.HasOpen(Function))
                Broadcasts.Tell(other, AsksForHelp, Broadcasts.Role(owner), Broadcasts.Role(robber), [$"{owner.Id}#{story.Id}"]);

        static string Number(ulong number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Where no player comes, a wanderer does: of the hero's guild, if it has one.</summary>
    /// <param name="called">The robbery that the hero has called about; 0 for any.</param>
    void HelpByWanderer(Hero hero, uint called = 0)
    {
        // Stories are kept from old to new, so with 0 the oldest open one is chosen.
        if (hero.State<Dig>().Stories.Find(story => !story.IsSettled && (called == 0 || story.Id == called)) is not { } story) return;
        var helper = Other<Guilds>().Company(hero).FirstOrDefault(mate => mate.Temper == Temper.Accepts)
            ?? World.Heroes.Wanderers.FirstOrDefault(one => one.Temper == Temper.Accepts);
        // No duel is fought: the wanderer simply brings the loot back, and Return leaves it
        // without thanks.
        if (helper != null) Return(helper, hero, story);
    }

    /// <summary>A wanderer of the hero's guild was robbed, and asks for help.</summary>
    void CallBy(Hero hero)
    {
        if (Other<Guilds>().Company(hero).FirstOrDefault(one => one.Temper == Temper.Accepts) is not { } mate || SomebodyNear(hero) is not { } robber) return;
        // The wanderer keeps just the story of this call. An earlier call can no longer be matched
        // to one, so OfferHelp reports it as settled.
        mate.State<Dig>().Stories.Clear();
        CallForHelp(mate, Tell(mate, Event.Robbed, robber, 2, LootOf(2, mate.Level)));
    }

    /// <summary>
    /// Tells only how matters stand with a call; the duel itself starts with TakeBack. That one
    /// does not look at the helps left, so a hero who has helped enough may still fight, without
    /// thanks.
    /// </summary>
    void OfferHelp(Hero hero, Request_160_16 wish)
    {
        const byte Asks = 0, IsSettled = 1, HasHelpedEnough = 2;
        var (owner, robber) = (World.Heroes.Find(wish.targetId), default(Hero));
        var story = StoryOf(owner, wish.replayId);
        if (story != null) robber = World.Heroes.Find(story.Visitor);
        byte state = story is not { IsSettled: false } || robber == null || robber == hero ? IsSettled : HelpsLeft(hero) == 0 ? HasHelpedEnough : Asks;
        hero.Send(Reply_160.write_160_16(wish.targetId, wish.replayId, state, owner?.Name ?? "", robber?.Name ?? "", (byte)HelpsLeft(hero), Thanks));
    }

    // ---- what clients are told of it

    static void SendStories(Hero hero) => hero.Send(Reply_160.write_160_10([.. Enumerable.Reverse(hero.State<Dig>().Stories).Select(story => Told(hero, story))]));

    /// <summary>
    /// Only what happened since the present dig began, from old to new; SendStories sends all that
    /// are kept, newest first.
    /// </summary>
    static List<PMiningPillageLog> StoriesOfDig(Hero hero) =>
        [.. hero.State<Dig>().Stories.Where(story => story.Time >= hero.State<Dig>().Begun).Select(story => Told(hero, story))];

    /// <summary>
    /// Only a robbery gets a replay id, since nothing else can be taken back. Repelled is tested
    /// before IsSettled because such stories are settled from the start and would otherwise be sent
    /// as 1 instead of 3.
    /// </summary>
    static PMiningPillageLog Told(Hero owner, Story story) => new()
    {
        minerId = owner.Id, minerLevel = story.Digger, time = story.Time, pillagerId = story.Visitor, pillager = story.Name, employer = owner.Name,
        employerLevel = owner.Level, replayId = story.Event == Event.Robbed ? story.Id : 0,
        state = story.Event == Event.Repelled ? DrivenOff : story.IsSettled ? (byte)1 : (byte)0,
    };
}
