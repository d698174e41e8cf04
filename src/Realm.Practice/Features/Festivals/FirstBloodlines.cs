/*
 * Lets heroes claim a limited number of rewards for the level of their bloodline during the
 * celebration of a new server. A hero's claims and the count of winners for the realm are both
 * kept by the event, and Note writes the two together. The state of a prize is worked out afresh
 * from them, from the hero's level and from a stock that shrinks by the day. Claim pays during the
 * event, and Settle mails what is still waiting when it closes.
 */
namespace Realm.Practice.Features;

/// <summary>The first bloodlines of a new server: whoever raises one far enough may claim a reward, for as long as some are left.</summary>
sealed class FirstBloodlines : PracticeFeature
{
    static class Refused
    {
        public const ushort NothingLeft = 42926;
    }

    const uint Function = 488, BloodFunction = 410, FirstReward = 4881;
    const int Week = 7, DaysForAll = 10;
    const byte Open = 0, Waits = 1, Taken = 2;

    /// <summary>By the rewards of <see cref="SysActivity"/>.</summary>
    /// <param name="Most">So many are there for all.</param>
    sealed record Prize(int Level, ushort Most, params Goods[] Goods);

    /// <summary>
    /// The place in this list is the prize's number, in the kept claims and winners as well as in
    /// its id (4881 for the first, 4885 for the last), so the order has to stay as it is.
    /// </summary>
    static readonly Prize[] prizes =
    [
        new(1, 50, new Goods(1022, 2)),
        new(5, 30, new(1026), new(110001, 5)),
        new(10, 20, new(100012), new(1027)),
        new(20, 10, new Goods(191050)),
        new(30, 3, new(100413), new(1026, 5)),
    ];

    sealed class Claims
    {
        public SortedSet<int> Prizes { get; set; } = [];
    }

    /// <summary>How many players have claimed each.</summary>
    sealed class Winners
    {
        public SortedDictionary<int, int> Of { get; set; } = [];
    }

    DayEvent Event => Other<EventWeeks>().Celebration;

    protected override void Register()
    {
        On<Request_29_132>((hero, wish) => hero.Send(Reply_29.write_29_132(Claim(hero, wish.id), wish.id)));
        When<BloodRisen>(risen => Send(risen.Hero));
        When<LevelChanged>(grown =>
        {
            if (IsOpenTo(grown.Hero)) Send(grown.Hero);
        });
        When<DayChanged>(day => Send(day.Hero));
        Event.Tells(Send);
        Event.Closes(Settle);
    }

    bool IsOpenTo(Hero hero) => Event.IsOpenTo(hero) && IsOldEnough(hero);
    /// <summary>
    /// Stands apart from IsOpenTo because Settle asks for this alone, without asking whether the
    /// event is open.
    /// </summary>
    static bool IsOldEnough(Hero hero) => hero.HasOpen(Function) && hero.HasOpen(BloodFunction);

    /// <summary>The people of the realm raise theirs, too, and take more than half of each in the course of the week.</summary>
    int Left(int prize)
    {
        // Each day that has passed takes a tenth of the stock. Of 50, day 1 leaves 50 and day 4
        // leaves 50 * 7 / 10 = 35; once the event no longer runs it counts as day 7, which leaves
        // 20. Claims by players are then taken off, and the result does not go below zero.
        int days = (Event.IsRunning ? Event.Day : Week) - 1;
        return Math.Max(0, prizes[prize].Most * (DaysForAll - days) / DaysForAll - Event.Kept<Winners>().Of.GetValueOrDefault(prize));
    }

    /// <summary>
    /// A claim is looked up first, so a prize stays Taken for its owner when none are left.
    /// </summary>
    byte StateOf(Hero hero, int prize) => Event.Kept<Claims>(hero).Prizes.Contains(prize) ? Taken
        : Bloodline.LevelOf(hero) >= prizes[prize].Level && Left(prize) > 0 ? Waits : Open;

    ushort Claim(Hero hero, uint id)
    {
        // Both are made signed before the subtraction, so an id below the first gives a negative
        // number, which is refused below.
        int prize = (int)id - (int)FirstReward;
        if (!IsOpenTo(hero)) return Celebration.Refused.IsOver;
        if (prize < 0 || prize >= prizes.Length) return ResultCodes.NotOffered;
        if (StateOf(hero, prize) is not Waits and var state)
            return state == Taken ? FirstVictories.Refused.Claimed : Left(prize) == 0 ? Refused.NothingLeft : FirstVictories.Refused.NotEarned;
        ushort code = hero.Goods.Give(prizes[prize].Goods);
        if (code != ResultCodes.Done) return code;
        Note(hero, prize);
        Bag.ShowGains(hero, prizes[prize].Goods, RewardPopUp.Lines);
        // The stock is shared, so one claim changes what the others see.
        foreach (var other in World.Heroes.Playing) Send(other);
        return code;
    }

    void Note(Hero hero, int prize)
    {
        // The claim bars a second payment to this hero, and the count lowers the stock for all;
        // one without the other would put them at odds.
        Event.Kept<Claims>(hero).Prizes.Add(prize);
        var winners = Event.Kept<Winners>().Of;
        winners[prize] = winners.GetValueOrDefault(prize) + 1;
    }

    /// <summary>What was earned and not claimed in time comes by letter.</summary>
    void Settle(Hero hero)
    {
        if (!IsOldEnough(hero)) return;
        List<Goods> left = [];
        for (int prize = 0; prize < prizes.Length; prize++)
        {
            // Noting a prize lowers its stock at once, so heroes who are settled later may find
            // none left.
            if (StateOf(hero, prize) != Waits) continue;
            Note(hero, prize);
            left.AddRange(prizes[prize].Goods);
        }
        if (left.Count > 0) Other<Mail>().Send(hero, "First bloodlines", "The week of the first bloodlines is over. These rewards were still waiting for you.", [.. left]);
    }

    void Send(Hero hero) => hero.Send(!IsOpenTo(hero) ? Reply_29.write_29_131(0, 0, [])
        : Reply_29.write_29_131(Function, Event.Ends, [.. prizes.Select((one, prize) => new PActBlood
        {
            id = (uint)(FirstReward + prize), state = StateOf(hero, prize), remain = (ushort)Left(prize), max = one.Most, reward = Goods.Records(one.Goods),
        })]));
}
