namespace Realm.Practice.Features;

/// <summary>One entry of an event game: with a price it is for sale; without one it is earned by reaching its goal.</summary>
/// <param name="Index">Its number within the game, for good.</param>
public sealed record EventEntry(uint Index, params IReadOnlyList<Goods> Goods)
{
    /// <summary>How clients name what is paid: the small number of a money, or an item.</summary>
    public uint MoneyType { get; init; }
    public uint Price { get; init; }

    /// <summary>What it is said to have cost before.</summary>
    public uint FormerPrice { get; init; }

    /// <summary>How many may be bought in a run; 0 is any number.</summary>
    public uint Limit { get; init; }

    public uint Goal { get; init; }

    /// <summary>A task, which pays at its goal; others wait to be claimed.</summary>
    public bool PaysItself { get; init; }

    /// <summary>Its place, where that is not by its number.</summary>
    public uint Place { get; init; } = Index;
    public string Title { get; init; } = "";
    public string Text { get; init; } = "";

    /// <summary>What its page reads beyond this: for a task, the function that leads to it.</summary>
    public uint[] Other { get; init; } = [];

    internal bool IsForSale => MoneyType != 0;
}

/// <summary>
/// An activity that clients list by id, with entries to buy, to claim or to work for. A feature makes one with its rows, or derives from
/// it where it has a rule of its own; <see cref="EventGames"/> does the rest.
/// </summary>
/// <param name="type">What the game shows it in: 10001 the tavern, 10002 the carnival, 100020 and on the battle pass.</param>
/// <param name="days">When it runs, and for whom.</param>
public class EventGame(uint id, uint type, DayEvent days, params IReadOnlyList<EventEntry> entries)
{
    protected internal const byte NotYet = 0, Open = 1, Done = 2;

    public uint Id => id;
    public uint Type => type;
    public DayEvent Days => days;
    public IReadOnlyList<EventEntry> Entries => entries;

    /// <summary>What its page reads for the whole game: first the goods that it pays.</summary>
    public uint[] Other { get; init; } = [];

    /// <summary>The client's window that shows what was bought or claimed.</summary>
    public ushort GainsWindow { get; init; } = RewardPopUp.Alert;

    /// <summary>Whether it runs for a hero now. Some run for a part of their event only; what has changed is told at midnight.</summary>
    protected internal virtual bool IsOpenTo(Hero hero) => days.IsOpenTo(hero);
    protected internal virtual uint Ends => days.Ends;

    /// <summary>Why a hero may not buy an entry that is on sale; 0 when it may.</summary>
    protected internal virtual ushort Forbids(Hero hero, EventEntry entry) => ResultCodes.Done;

    /// <summary>New in each run.</summary>
    internal sealed class Played
    {
        /// <summary>By game and entry.</summary>
        public SortedDictionary<uint, SortedDictionary<uint, uint>> Progress { get; set; } = [];
        /// <summary>How often it was bought or claimed.</summary>
        public SortedDictionary<uint, SortedDictionary<uint, uint>> Taken { get; set; } = [];
    }

    public uint Progress(Hero hero, EventEntry entry) => Of(days.Kept<Played>(hero).Progress).GetValueOrDefault(entry.Index);
    public uint Taken(Hero hero, EventEntry entry) => Of(days.Kept<Played>(hero).Taken).GetValueOrDefault(entry.Index);

    internal void Reach(Hero hero, EventEntry entry, uint progress) => Of(days.Kept<Played>(hero).Progress)[entry.Index] = progress;
    internal void Take(Hero hero, EventEntry entry, uint count) => Of(days.Kept<Played>(hero).Taken)[entry.Index] = Taken(hero, entry) + count;

    SortedDictionary<uint, uint> Of(SortedDictionary<uint, SortedDictionary<uint, uint>> games)
    {
        if (!games.TryGetValue(id, out var counts)) games[id] = counts = [];
        return counts;
    }

    /// <summary>Whether a hero has earned what it may claim.</summary>
    protected internal virtual bool IsEarned(Hero hero, EventEntry entry) => Progress(hero, entry) >= entry.Goal;

    /// <summary>Hands over what was earned, or says why that cannot be. Some prizes are no goods.</summary>
    protected internal virtual ushort Give(Hero hero, EventEntry entry) => hero.Goods.Give(entry.Goods);

    /// <summary>So many of an entry were just bought.</summary>
    protected internal virtual void Sold(Hero hero, EventEntry entry, uint count) { }

    /// <summary>What a hero may do with an entry: 0 not yet, 1 it is open, 2 it is done. Nothing is sold that is not open.</summary>
    protected internal virtual byte StatusOf(Hero hero, EventEntry entry) =>
        entry.IsForSale || entry.PaysItself ? Open : Taken(hero, entry) > 0 ? Done : IsEarned(hero, entry) ? Open : NotYet;

    /// <summary>An entry as a hero sees it. Whoever overrides this completes what the base has made.</summary>
    protected internal virtual PActData Record(Hero hero, EventEntry entry)
    {
        uint goal = entry.IsForSale ? entry.Limit : entry.Goal;
        return new()
        {
            pos = entry.Place, index = entry.Index, status = StatusOf(hero, entry), desc1 = entry.Title, desc2 = entry.Text,
            curN = entry.IsForSale ? Taken(hero, entry) : Math.Min(Progress(hero, entry), goal), maxN = goal, limitN = goal,
            goodsList = Goods.Records(entry.Goods), moneyType = entry.MoneyType, price = [entry.Price, entry.FormerPrice], other = [.. entry.Other],
        };
    }
}
