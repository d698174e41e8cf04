/*
 * Registers the recharge steps with PayEvents and runs the wheel itself. The wheel needs both an
 * open event and its own function open to the hero. Spin draws the prizes, trades the price for
 * them and only then stores the new luck, which is kept in the event's DayEvent and sent back with
 * the reply.
 */
namespace Realm.Practice.Features;

/// <summary>The celebration of a new server: steps that reward recharges, and a wheel of fortune that remembers who had no luck.</summary>
sealed class Celebration : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 42921;
    }

    const uint Recharges = 486, Wheel = 489, OneTurn = 4808, ManyTurns = 4809;
    const byte Once = 1, Often = 10;
    const ushort Full = 200;
    const int LeastLuck = 2, MostLuck = 6;

    /// <summary>What the wheel holds, and how often it brings that in a thousand turns. The first is what full luck brings.</summary>
    static readonly (Goods Prize, int Share)[] prizes =
    [
        (new(100413), 5), (new(Money.Gold, 10_000), 160), (new(100012), 60), (new(160007, 3), 150), (new(1026), 40),
        (new(100049), 150), (new(100301, 2), 95), (new(110001, 2), 120), (new(1027), 70), (new(1022), 150),
    ];

    sealed class Luck
    {
        public ushort Value { get; set; }
    }

    DayEvent Week => Other<EventWeeks>().Celebration;

    protected override void Register()
    {
        Other<PayEvents>().Add(new(Recharges, PayEvent.Counted.Recharges, PayEvent.Window.Celebration, Week,
            (60, [new(1025), new(100049, 2)]), (300, [new(1026), new(110001, 5)]), (680, [new(100012), new(100301, 5)]),
            (1280, [new(1027, 3), new(160007, 20)]), (3280, [new(100414), new(1026, 3)]), (6480, [new(191050), new(100012, 5)]))
        {
            Text = "Every diamond that you recharge in the realm's first week counts toward these rewards.",
        });
        On<Request_29_137>((hero, _) => SendWheel(hero));
        On<Request_29_138>((hero, wish) =>
        {
            ushort code = Spin(hero, wish.type);
            hero.Send(Reply_29.write_29_138(code, Week.Kept<Luck>(hero).Value));
        });
        Week.Tells(hero =>
        {
            SendWheel(hero);
            // The client keeps its list of steps until another one comes.
            if (!Week.IsOpenTo(hero)) hero.Send(Reply_29.write_29_14([new() { id = Recharges, showType = (byte)PayEvent.Window.Celebration }]));
        });
    }

    bool HasWheel(Hero hero) => Week.IsOpenTo(hero) && hero.HasOpen(Wheel);

    void SendWheel(Hero hero)
    {
        // Without the wheel the client gets an end of 0, no luck and no prizes.
        if (!HasWheel(hero)) hero.Send(Reply_29.write_29_137(Wheel, 0, 0, Full, []));
        else hero.Send(Reply_29.write_29_137(Wheel, Week.Ends, Week.Kept<Luck>(hero).Value, Full, Goods.Records(prizes.Select(field => field.Prize))));
    }

    ushort Spin(Hero hero, byte turns)
    {
        if (!HasWheel(hero)) return Refused.IsOver;
        if (turns is not (Once or Often)) return ResultCodes.NotOffered;
        // The turns work on this copy. A refused trade leaves the stored luck as it was, and the
        // drawn prizes are dropped.
        ushort luck = Week.Kept<Luck>(hero).Value;
        List<Goods> gains = [];
        for (int turn = 0; turn < turns; turn++)
        {
            var prize = luck >= Full ? prizes[0].Prize : Turn();
            // The first prize sets luck back to 0, whether drawn or brought by full luck. Other
            // prizes add 2 to 6, up to 200: 197 + 5 is held at 200, and the next turn brings the
            // first prize, even within the same ten.
            luck = prize == prizes[0].Prize ? (ushort)0 : (ushort)Math.Min(Full, luck + World.Chance.Next(LeastLuck, MostLuck + 1));
            // Equal prizes are merged into one entry, so 10,000 gold won twice becomes 20,000.
            int same = gains.FindIndex(gain => gain.Id == prize.Id);
            if (same < 0) gains.Add(prize);
            else gains[same] = prize with { Count = gains[same].Count + prize.Count };
        }
        ushort code = hero.Goods.Trade([Rules.Price(turns == Once ? OneTurn : ManyTurns, 0)], [.. gains]);
        if (code != ResultCodes.Done) return code;
        Week.Kept<Luck>(hero).Value = luck;
        Bag.ShowGains(hero, gains);
        return code;
    }

    Goods Turn()
    {
        // The shares add up to 1000, so stop is 0 to 999, and the prize whose share takes it below
        // zero wins. From 170, taking off 5, 160 and 60 leaves 165, 5 and -55, which is the third
        // prize.
        int stop = World.Chance.Next(prizes.Sum(field => field.Share));
        foreach (var (prize, share) in prizes)
            if ((stop -= share) < 0) return prize;
        // The loop always returns first, as stop is less than the sum of the shares; the method
        // still needs a value here.
        return prizes[^1].Prize;
    }
}
