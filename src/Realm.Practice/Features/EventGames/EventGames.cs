/*
 * Runs the games that features register through Add, and answers the 175 requests of clients about
 * them. A request to take something goes to Sell or Pay by the kind of entry; both write the count
 * through the game, and only a success is followed by an Update and the window of gains. Count is
 * the other way in: it moves progress and pays the entries that pay themselves. Counts are kept
 * with the game's event for each hero, so the lists here hold no hero's data. When an event
 * closes, SendUnclaimed mails what was earned but not taken.
 */
namespace Realm.Practice.Features;

/// <summary>Plays the event games that features add: lists them, sells, counts and pays, and posts what nobody has claimed in time.</summary>
public sealed class EventGames : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 57501, SoldOut = 57502, NotEarned = 57503, Claimed = 57504;
    }

    readonly List<EventGame> games = [];
    /// <summary>
    /// Each event once, however many games share it, so that its callbacks are hooked up only once.
    /// </summary>
    readonly HashSet<DayEvent> events = [];

    protected override void Register()
    {
        On<Request_175_1>((hero, _) => SendList(hero));
        // An empty answer for what does not run would light its button.
        On<Request_175_2>((hero, wish) =>
        {
            if (games.Find(game => game.Id == wish.id && game.IsOpenTo(hero)) is { } game) SendWhole(hero, game);
        });
        On<Request_175_3>((hero, wish) =>
        {
            var game = games.Find(game => game.Id == wish.id && game.IsOpenTo(hero));
            // An entry that pays itself is not found here, so a client cannot claim it.
            var entry = game?.Entries.FirstOrDefault(entry => entry.Index == wish.index && !entry.PaysItself);
            ushort code = game == null ? Refused.IsOver : entry == null || wish.num == 0 ? ResultCodes.NotOffered
                : entry.IsForSale ? Sell(hero, game, entry, wish.num) : Pay(hero, game, entry);
            hero.Send(Reply_175.write_175_3(code));
            if (code != ResultCodes.Done) return;
            // Done comes only from Sell or Pay, so neither game nor entry is null from here on.
            if (entry!.IsForSale) game!.Sold(hero, entry, wish.num);
            Update(hero, game!);
            // A claim hands over its goods once, whatever number the request carried.
            Bag.ShowGains(hero, Times(entry.Goods, entry.IsForSale ? wish.num : 1), game!.GainsWindow);
        });
        When<DayChanged>(day =>
        {
            // The event itself tells when it opens or closes. Only a game that overrides IsOpenTo
            // can differ from its event, and one such game is enough to send the event's games
            // anew.
            foreach (var days in events)
                if (games.Exists(game => game.Days == days && game.IsOpenTo(day.Hero) != days.IsOpenTo(day.Hero))) Tell(day.Hero, days);
        });
    }

    // ---- what features call

    public T Add<T>(T game) where T : EventGame
    {
        // Requests find a game by its id and the counts are filed under it, so two games may not
        // share one.
        if (games.Exists(known => known.Id == game.Id)) throw new ArgumentException($"there is an event game {game.Id} already");
        games.Add(game);
        // A later game of a known event needs no callbacks of its own: those of the first look
        // through the games when they run.
        if (!events.Add(game.Days)) return game;
        game.Days.Tells(hero => Tell(hero, game.Days));
        game.Days.Closes(hero => SendUnclaimed(hero, game.Days));
        return game;
    }

    /// <summary>Counts a deed towards an entry's goal, while the game is open to the hero.</summary>
    public void Count(Hero hero, EventGame game, uint index, uint by = 1)
    {
        if (hero.IsWanderer || !game.IsOpenTo(hero) || game.Entries.FirstOrDefault(entry => entry.Index == index) is not { } entry) return;
        uint before = game.Progress(hero, entry);
        // A reached goal ends the counting, so an entry that pays itself does so once.
        if (before >= entry.Goal) return;
        // The sum is made in ulong so that it cannot wrap, then capped: 4 of 5 and 3 more gives 5.
        game.Reach(hero, entry, (uint)Math.Min(entry.Goal, (ulong)before + by));
        if (entry.PaysItself && game.IsEarned(hero, entry))
        {
            game.Take(hero, entry, 1);
            hero.Goods.Grant(entry.Goods);
            // It comes in the middle of something else.
            Bag.ShowGains(hero, entry.Goods, RewardPopUp.Lines);
        }
        Update(hero, game);
    }

    /// <summary>Tells a hero's client that entries look different.</summary>
    public void Update(Hero hero, EventGame game) => hero.Send(Reply_175.write_175_4(game.Id, Records(hero, game), [.. game.Other]));

    // ---- buying and claiming

    static ushort Sell(Hero hero, EventGame game, EventEntry entry, uint count)
    {
        if (game.StatusOf(hero, entry) != EventGame.Open) return ResultCodes.NotOffered;
        if (game.Forbids(hero, entry) is not ResultCodes.Done and var refusal) return refusal;
        // Taken is capped at the limit so that the subtraction cannot go below zero. With a limit
        // of 5 and 3 taken, 2 are left: a wish for 3 is sold out.
        if (entry.Limit != 0 && entry.Limit - Math.Min(entry.Limit, game.Taken(hero, entry)) < count) return Refused.SoldOut;
        ushort code = hero.Goods.Trade([new Goods(Money.OfType(entry.MoneyType), (ulong)entry.Price * count)], Times(entry.Goods, count));
        if (code == ResultCodes.Done) game.Take(hero, entry, count);
        return code;
    }

    static ushort Pay(Hero hero, EventGame game, EventEntry entry)
    {
        if (game.Taken(hero, entry) > 0) return Refused.Claimed;
        if (!game.IsEarned(hero, entry)) return Refused.NotEarned;
        ushort code = game.Give(hero, entry);
        // Counted only once the goods are handed over, so a refused claim can be tried again.
        if (code == ResultCodes.Done) game.Take(hero, entry, 1);
        return code;
    }

    static IEnumerable<Goods> Times(IEnumerable<Goods> goods, uint count) => goods.Select(one => one with { Count = one.Count * count });

    void SendUnclaimed(Hero hero, DayEvent days)
    {
        foreach (var game in games.Where(game => game.Days == days))
        {
            // The list must be made before Take runs: the filter reads Taken, and a lazy query
            // would find nothing left for the mail.
            var waiting = game.Entries.Where(entry => !entry.IsForSale && !entry.PaysItself && game.Taken(hero, entry) == 0 && game.IsEarned(hero, entry))
                .ToList();
            if (waiting.Count == 0) continue;
            foreach (var entry in waiting) game.Take(hero, entry, 1);
            Other<Mail>().Send(hero, "Left behind", "The event is over, and you had earned more than you took. Here it is.",
                waiting.SelectMany(entry => entry.Goods));
        }
    }

    // ---- what the client is told

    void Tell(Hero hero, DayEvent days)
    {
        // The list goes out even if no game is open, which is how a client learns that one has
        // gone.
        SendList(hero);
        foreach (var game in games)
            if (game.Days == days && game.IsOpenTo(hero)) SendWhole(hero, game);
    }

    void SendList(Hero hero) => hero.Send(Reply_175.write_175_1([.. games.Where(game => game.IsOpenTo(hero)).Select(game => new PActTime
    {
        id = game.Id, typeId = game.Type, previewTime = game.Days.Began, startTime = game.Days.Began, endTime = game.Ends,
        delTime = game.Ends, status = EventGame.Open,
    })]));

    static void SendWhole(Hero hero, EventGame game) => hero.Send(Reply_175.write_175_2(game.Id, game.Days.Began, game.Days.Began, game.Ends,
        game.Ends, EventGame.Open, "", "", Records(hero, game), [.. game.Other]));

    static List<PActData> Records(Hero hero, EventGame game) => [.. game.Entries.Select(entry => game.Record(hero, entry))];
}
