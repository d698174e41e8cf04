/*
 * Runs a weekly event of two days from Saturday as four event games that share one DayEvent: the
 * guest, the errands, the token shop and the diamond hampers. Finished activities raise the
 * errands' counts, Welcome counts days for the guest, and Paid adds recharged diamonds to the
 * guest's account. That account is kept in the DayEvent, so Register reaches it through weekend
 * and GuestOfHonour through Days. Register sets the guest field before it subscribes Welcome,
 * which reads it.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The tavern, every weekend. Its errands lead to the activities of the day and pay tokens, which its shop takes, now or at another
/// weekend. Its hampers cost diamonds, and its guest of honour goes home with whoever comes on both days.
/// </summary>
sealed class Tavern : PracticeFeature
{
    const uint Function = 628, Window = 10001, Token = 100701, RareMap = 100022, Diamonds = 1;

    /// <param name="Activity">Of the hub.</param>
    sealed record Errand(uint Activity, uint Times, uint Tokens, string Title, string Text);

    /// <summary>
    /// A row's position plus one is its entry number, both when the entries are built and when an
    /// activity is counted. Activities must not repeat, since the search stops at the first match.
    /// </summary>
    static readonly Errand[] errands =
    [
        new(20101, 10, 8, "Something for the pot", "The stew tastes of nothing. Gather ten herbs."),
        new(20102, 3, 10, "A quiet road", "Guests arrive out of breath. Defeat three champions."),
        new(20103, 1, 10, "The cellar goes on", "Somebody dug too deep. Clear Glimmer Hollow."),
        new(10007, 3, 10, "Wanted, badly drawn", "Bring in the three faces from the board by the door."),
        new(441, 2, 12, "Oats for the stable", "Drive the pests out of the Wildmane Pastures twice."),
        new(62, 2, 14, "A table for four", "Bring friends, or find some. Win two team dungeons."),
        new(10005, 2, 8, "A round of darts", "Steady hands win. Finish two practice quests."),
    ];

    static readonly EventEntry[] shelf =
    [
        Sells(1, new(1026), 30, 1), Sells(2, new(RareMap), 12, 2), Sells(3, new(100012), 24, 1), Sells(4, new(1027), 18, 2),
        Sells(5, new(100049), 8, 2), Sells(6, new(160007, 5), 6, 4), Sells(7, new(100402, 5), 6, 4), Sells(8, new(100002, 5), 5, 4),
        Sells(9, new(100006), 6, 4), Sells(10, new(100240, 5), 3, 5), Sells(11, new(1002, 10), 2, 10),
    ];

    static readonly EventEntry[] hampers =
    [
        new(1, new Goods(1051)) { MoneyType = Diamonds, Price = 30, FormerPrice = 60, Limit = 3 },
        new(2, new Goods(1052)) { MoneyType = Diamonds, Price = 80, FormerPrice = 160, Limit = 2 },
        new(3, new Goods(1053)) { MoneyType = Diamonds, Price = 200, FormerPrice = 480, Limit = 1 },
    ];

    static EventEntry Sells(uint index, Goods goods, uint tokens, uint limit) => new(index, goods) { MoneyType = Token, Price = tokens, Limit = limit };

    /// <summary>The guest: it goes with who came on enough days, or has recharged enough.</summary>
    sealed class GuestOfHonour(uint id, DayEvent days) : EventGame(id, Window, days, new EventEntry(1, new Goods(Piglet)) { Goal = Visits })
    {
        const uint Piglet = 5110, PigletPet = 10, Visits = 2, Recharge = 500;

        public sealed class Account
        {
            public uint Diamonds { get; set; }
            /// <summary>The days on which the hero was here.</summary>
            public SortedSet<int> Seen { get; set; } = [];
        }

        // Adds a second way to what the base accepts: 500 diamonds recharged during the event earn
        // the guest even without the visits.
        protected internal override bool IsEarned(Hero hero, EventEntry entry) =>
            base.IsEarned(hero, entry) || Days.Kept<Account>(hero).Diamonds >= Recharge;

        /// <summary>Its page says itself what is still missing.</summary>
        protected internal override byte StatusOf(Hero hero, EventEntry entry) => Taken(hero, entry) > 0 ? Done : Open;

        protected internal override PActData Record(Hero hero, EventEntry entry)
        {
            var record = base.Record(hero, entry);
            // Shows the pet's own id, the one that Give hands over, because the entry itself holds
            // a different id, 5110.
            record.goodsList = [new() { id = PigletPet, count = 1 }];
            // Capped, so that 730 recharged diamonds are shown as 500 of 500.
            record.other = [Math.Min(Days.Kept<Account>(hero).Diamonds, Recharge), Recharge];
            return record;
        }

        /// <summary>It walks in by itself, and needs no room in the bag but one among the pets.</summary>
        protected internal override ushort Give(Hero hero, EventEntry entry)
        {
            var pets = hero.World.Feature<Pets>();
            // Must come before the gift: a hero without room gets the refusal code and no pet.
            if (!pets.HasRoom(hero)) return Pets.Refused.NoRoom;
            pets.Give(hero, PigletPet);
            return ResultCodes.Done;
        }
    }

    GuestOfHonour guest = null!;

    protected override void Register()
    {
        var weekend = Other<EventDays>().Add("tavern", Function, Season.Weekly(DayOfWeek.Saturday, 2));
        var games = Other<EventGames>();
        guest = games.Add(new GuestOfHonour(100011, weekend));
        var tasks = games.Add(new EventGame(100012, Window, weekend, [.. errands.Select((errand, at) => new EventEntry((uint)at + 1, new Goods(Token, errand.Tokens))
        {
            Goal = errand.Times, PaysItself = true, Title = errand.Title, Text = errand.Text, Other = [errand.Activity],
        })]) { Other = [Token] });
        games.Add(new EventGame(100013, Window, weekend, shelf) { Other = [Token] });
        games.Add(new EventGame(100014, Window, weekend, hampers));

        When<ActivityDone>(done =>
        {
            // FindIndex gives -1 for an activity without an errand, which is then ignored.
            // Activity 20103 is at position 2 and so counts for entry 3.
            int at = Array.FindIndex(errands, errand => errand.Activity == done.Id);
            if (at >= 0) games.Count(done.Hero, tasks, (uint)at + 1, (uint)done.Times);
        });
        weekend.Tells(Welcome);
        When<DayChanged>(day => Welcome(day.Hero));
        When<Paid>(payment =>
        {
            if (!payment.IsRecharge || !weekend.IsOpenTo(payment.Hero)) return;
            // Added before the update, because IsEarned reads this sum.
            weekend.Kept<GuestOfHonour.Account>(payment.Hero).Diamonds += payment.Product.Diamonds;
            games.Update(payment.Hero, guest);
        });
    }

    void Welcome(Hero hero)
    {
        // Runs when the event tells a hero and when the day changes, so perhaps several times a
        // day. Add returns false for a day already in the set, which keeps it to one visit a day.
        // The check for an open event comes first, so that a day outside it is never noted.
        if (guest.Days.IsOpenTo(hero) && guest.Days.Kept<GuestOfHonour.Account>(hero).Seen.Add(World.Day)) Other<EventGames>().Count(hero, guest, 1);
    }
}
