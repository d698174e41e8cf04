namespace Realm.Practice.Features;

/// <summary>Cards that last for thirty days. Two of them pay every day, by a letter for all days since the last one.</summary>
sealed class MonthCards : PracticeFeature
{
    const uint PayMode = 3;
    const int Days = 30, Most = 36 * Days;

    /// <param name="Price">In hundredths: no two may have the same.</param>
    sealed record Card(uint Id, string Name, uint Price, string Text, Goods AtOnce, params Goods[] Daily);

    static readonly Card[] cards =
    [
        new(2001, "Diamond Card", 499, "A letter brings 20 diamonds every day, for thirty days.\n\nIts holders may also buy the card offers in the gift shop.",
            new(Money.Diamonds, 100), new Goods(Money.Diamonds, 20)),
        new(2005, "Pearl Card", 799, "A letter brings 60 pearls every day, for thirty days.\n\nIts holders may also buy the card offers in the gift shop.",
            new(Money.Pearls, 300), new Goods(Money.Pearls, 60)),
        new(2003, "Crown Card", 999, "Two Wishing Stars at once.\n\nFor thirty days the gift shop sells you its card offers, which nobody else may buy.", new(1026, 2)),
    ];

    sealed class Held
    {
        /// <summary>By card: the first day on which it is over, and the first that is not paid yet.</summary>
        public SortedDictionary<uint, int> Ends { get; set; } = [];
        public SortedDictionary<uint, int> Unpaid { get; set; } = [];
    }

    protected override void Register()
    {
        foreach (var card in cards) Other<Payments>().Add(new Product($"realm.card.{card.Id}", card.Price, PayMode, hero => Begin(hero, card)));
        // The letters come by themselves: nothing is claimed.
        On<Request_45_34>((hero, _) => hero.Send(Reply_45.write_45_34(ResultCodes.NotOffered, 0, false)));
        When<Entered>(entered => Send(entered.Hero));
        When<DayChanged>(day =>
        {
            RepairDates(day.Hero);
            foreach (var card in cards) Pay(day.Hero, card);
            Send(day.Hero);
        });
    }

    public bool HasAny(Hero hero) => Array.Exists(cards, card => DaysLeft(hero, card) > 0);

    int DaysLeft(Hero hero, Card card) => Math.Max(0, hero.State<Held>().Ends.GetValueOrDefault(card.Id) - World.Day);

    /// <summary>A card that would last longer than any was begun while the machine's date was wrong. It was paid for, and begins today.</summary>
    void RepairDates(Hero hero)
    {
        var held = hero.State<Held>();
        foreach (var card in cards.Where(card => DaysLeft(hero, card) > Most + 1)) (held.Ends[card.Id], held.Unpaid[card.Id]) = (World.Day + Days, World.Day);
    }

    /// <summary>A second one of a kind lasts from the end of the first.</summary>
    void Begin(Hero hero, Card card)
    {
        var held = hero.State<Held>();
        bool runs = DaysLeft(hero, card) > 0;
        held.Ends[card.Id] = World.Day + Math.Min(Most, DaysLeft(hero, card) + Days);
        if (!runs) held.Unpaid[card.Id] = World.Day;
        hero.Goods.Grant(card.AtOnce);
        Bag.ShowGains(hero, [card.AtOnce], RewardPopUp.Lines);
        Pay(hero, card);
        Send(hero);
    }

    void Pay(Hero hero, Card card)
    {
        var held = hero.State<Held>();
        if (card.Daily.Length == 0 || !held.Unpaid.TryGetValue(card.Id, out int first)) return;
        int end = held.Ends[card.Id], days = Math.Min(World.Day + 1, end) - first;
        if (days <= 0) return;
        held.Unpaid[card.Id] = first + days;
        if (first + days == end) held.Unpaid.Remove(card.Id);
        string since = days == 1 ? "today" : $"the last {days} days";
        Other<Mail>().Send(hero, card.Name, $"Your {card.Name} has paid for {since}.|Thank you for holding it!",
            card.Daily.Select(goods => goods with { Count = goods.Count * (ulong)days }));
    }

    void Send(Hero hero) => hero.Send(Reply_45.write_45_33([.. cards.Select(card => new PMonthCard
    {
        id = card.Id, remainDays = (uint)DaysLeft(hero, card), totalDays = Days, price = (ushort)card.Price, desc = card.Text,
        rewards = [card.AtOnce.Record()], dailyRewards = Goods.Records(card.Daily),
    })]));
}
