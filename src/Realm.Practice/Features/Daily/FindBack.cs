/*
 * Lets a hero buy back what yesterday's unused attempts would have paid. LossesOf fixes the list
 * on its first use of the day, from what Activities counts as missed, and offers, prices and
 * purchases read that same list. BuyOne and BuyAll only choose entries; Buy checks them, trades,
 * and then raises Found, which shrinks the later offers and prices.
 */
namespace Realm.Practice.Features;

/// <summary>Sells the rewards of the attempts that a hero let pass yesterday: in full for diamonds, in part for gold.</summary>
sealed class FindBack : PracticeFeature
{
    public static class Refused
    {
        public const ushort NothingMissed = 51801, TooEarly = 51802;
    }

    const byte ForDiamonds = 1, ForGold = 2;
    const int FirstHour = 4;

    sealed class Losses
    {
        /// <summary>Made once a day, so that what opens today was not missed yesterday.</summary>
        public List<Loss>? All { get; set; }
    }

    sealed class Loss
    {
        public byte Id { get; set; }
        public byte Missed { get; set; }
        public byte Found { get; set; }
    }

    protected override void Register()
    {
        On<Request_118_1>((hero, _) => SendList(hero));
        On<Request_118_2>(BuyOne);
        On<Request_118_3>((hero, _) => hero.Send(Reply_118.write_118_3([PriceOfAll(hero, ForDiamonds), PriceOfAll(hero, ForGold)])));
        On<Request_118_4>(BuyAll);
        When<DayChanged>(day => SendList(day.Hero));
    }

    /// <summary>
    /// An empty list is kept as well, so a level gained later in the day adds no entries. Missed is
    /// capped by the terms: 5 attempts let pass with times at 3 give 3.
    /// </summary>
    List<Loss> LossesOf(Hero hero) => hero.Today<Losses>().All ??=
    [
        .. from activity in Rules.Rows<SysDailyActivityVo>()
           let terms = Rules.Row<SysFindBackVo>((uint)activity.find_id)
           where terms != null && terms.lvl <= hero.Level && hero.HasOpen((uint)activity.id)
           let missed = Math.Min(Other<Activities>().Missed(hero, (uint)activity.id), terms.times)
           where missed > 0
           select new Loss { Id = (byte)terms.id, Missed = (byte)missed },
    ];

    List<(Loss Loss, byte Times)> AllOpen(Hero hero) =>
        [.. LossesOf(hero).Where(IsOpen).Select(loss => (loss, (byte)(loss.Missed - loss.Found)))];

    /// <summary>
    /// An entry whose row is gone counts as closed, so Terms finds a row for whatever AllOpen
    /// yields.
    /// </summary>
    bool IsOpen(Loss loss) => loss.Found < loss.Missed && Rules.Row<SysFindBackVo>(loss.Id) != null;

    void SendList(Hero hero) => hero.Send(Reply_118.write_118_1(ResultCodes.Done, 0,
        [.. LossesOf(hero).Select(loss => new PRewardFind { id = loss.Id, remain = loss.Missed, already = loss.Found })]));

    void BuyOne(Hero hero, Request_118_2 wish)
    {
        // A count of 0 or above what is left matches no entry, and Buy then answers NothingMissed.
        var wanted = AllOpen(hero).Where(open => open.Loss.Id == wish.id && wish.retrieveNum > 0 && wish.retrieveNum <= open.Times);
        var (code, gains) = Buy(hero, [.. wanted.Select(open => (open.Loss, wish.retrieveNum))], wish.moneyType);
        hero.Send(Reply_118.write_118_2(code, wish.id, code == ResultCodes.Done ? wish.retrieveNum : 0u, 0));
        if (code == ResultCodes.Done) Bag.ShowGains(hero, gains, RewardPopUp.Lines);
    }

    void BuyAll(Hero hero, Request_118_4 wish)
    {
        var (code, gains) = Buy(hero, AllOpen(hero), wish.moneyType);
        hero.Send(Reply_118.write_118_4(code, Goods.Records(gains)));
    }

    (ushort Code, Goods[] Gains) Buy(Hero hero, List<(Loss Loss, byte Times)> wanted, byte money)
    {
        // Creation is moved to the world's offset so that its date is the local one: a hero made
        // on the 3rd at 23:00 can buy from the 4th at 04:00.
        var born = DateTimeOffset.FromUnixTimeSeconds(hero.Character.Created).ToOffset(World.Now.Offset);
        if (money is not (ForDiamonds or ForGold)) return (ResultCodes.NotOffered, []);
        if (wanted.Count == 0) return (Refused.NothingMissed, []);
        if (World.Now.DateTime < born.Date.AddDays(1).AddHours(FirstHour)) return (Refused.TooEarly, []);
        // The reward is drawn once per entry and multiplied, so 3 attempts bring three times the
        // same goods.
        var gains = Goods.Joined(wanted.SelectMany(one => Reward(hero, one.Loss, money).Select(goods => goods with { Count = goods.Count * one.Times })));
        ushort code = hero.Goods.Trade([new(Money.OfType(money), Price(wanted, money))], gains);
        if (code != ResultCodes.Done) return (code, []);
        // Only after a successful trade, so a refused one leaves the attempts open. The entries
        // are the day's own objects, not copies.
        foreach (var (loss, times) in wanted) loss.Found += times;
        return (code, gains);
    }

    PKeyValue PriceOfAll(Hero hero, byte money) => new() { key = money, val = (uint)Price(AllOpen(hero), money) };

    /// <summary>
    /// Cost times attempts, summed: 2 at 10 and 3 at 5 make 35.
    /// </summary>
    ulong Price(List<(Loss Loss, byte Times)> wanted, byte money) =>
        (ulong)wanted.Sum(one => (long)(money == ForDiamonds ? Terms(one.Loss).cost_diam : Terms(one.Loss).common_cost) * one.Times);

    SysFindBackVo Terms(Loss loss) => Rules.Row<SysFindBackVo>(loss.Id)!;

    /// <summary>The terms list [level, drop list] with rising levels.</summary>
    Goods[] Reward(Hero hero, Loss loss, byte money)
    {
        var steps = money == ForDiamonds ? Terms(loss).reward : Terms(loss).common_reward;
        // Takes the highest step reached: with steps at 1, 30 and 60, level 45 gets that of 30. A
        // hero below the first step gets the first, and an empty list asks for drop 0.
        return Rules.Drop((steps.LastOrDefault(step => step[0] <= hero.Level) ?? steps.FirstOrDefault())?[1] ?? 0);
    }
}
