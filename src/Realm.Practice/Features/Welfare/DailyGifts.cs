/*
 * Offers two kinds of gifts from one table. Those for liveness are asked for by the client and
 * checked in Claim; those for money are registered as products with Payments, which gets Deliver
 * as the action to run. Both ways enter the gift's id into Taken, which is kept with the hero's
 * day, and Send reads that set to tell the client which gifts are used up.
 */
using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>The gifts of the day, each once: some for liveness, the others for play money.</summary>
sealed class DailyGifts : PracticeFeature
{
    const uint Function = 519, PayMode = 2;
    const byte ForMoney = 0, ForLiveness = 1;

    /// <param name="Id">The client knows the first one by its number.</param>
    /// <param name="Value">The liveness that it takes, or its price in hundredths: no two may have the same.</param>
    sealed record Gift(uint Id, byte Type, uint Value, string Text, params Goods[] Holds);

    /// <summary>
    /// The ids go into Taken and into the names of the products, so no two gifts may share one.
    /// </summary>
    static readonly Gift[] gifts =
    [
        new(1000, ForLiveness, 20, "", new(Money.Pearls, 20), new(100049), new(Money.Gold, 1_000)),
        new(1001, ForLiveness, 60, "", new(Money.Pearls, 40), new(1022, 2), new(Money.Gold, 2_500)),
        new(1002, ForLiveness, 100, "", new(Money.Pearls, 60), new(100050), new(1025)),
        new(1011, ForMoney, 95, "2.99,For a start", new(Money.Pearls, 100), new(1022, 3), new(100240, 2)),
        new(1012, ForMoney, 295, "7.99,Most popular", new(Money.Pearls, 250), new(110001, 3), new(100050, 2)),
        new(1013, ForMoney, 595, "14.99,Half price", new(Money.Pearls, 500), new(1027, 2), new(101001)),
        new(1014, ForMoney, 1195, "29.99,Best of all", new(Money.Pearls, 1_000), new(1026), new(110002, 2)),
        new(1015, ForMoney, 1995, "49.99,For collectors", new(Money.Pearls, 1_800), new(191050), new(101001, 2)),
    ];

    sealed class Taken : SortedSet<uint>;

    protected override void Register()
    {
        foreach (var gift in gifts.Where(gift => gift.Type == ForMoney))
            Other<Payments>().Add(new Product($"realm.daily.{gift.Id}", gift.Value, PayMode, hero => Deliver(hero, gift)));
        On<Request_29_102>((hero, _) => Send(hero));
        On<Request_29_104>((hero, wish) => hero.Send(Reply_29.write_29_104(Claim(hero, wish.id), wish.id)));
        When<DayChanged>(day => Send(day.Hero));
    }

    static void Send(Hero hero) => hero.Send(Reply_29.write_29_102([.. gifts.Select(gift => new PDailyGiftItem
    {
        id = gift.Id, type = gift.Type, val = gift.Value, desc = gift.Text, reward = Goods.Records(gift.Holds), showReward = Goods.Records(gift.Holds),
        state = hero.Today<Taken>().Contains(gift.Id) ? (byte)1 : (byte)0,
    })]));

    ushort Claim(Hero hero, uint id)
    {
        // The type is part of the search, so a gift for money cannot be had this way: 1011 is
        // answered with NotYet, whatever the hero's liveness.
        if (!hero.HasOpen(Function) || Array.Find(gifts, gift => gift.Id == id && gift.Type == ForLiveness) is not { } gift
            || Other<Activities>().Liveness(hero) < gift.Value) return Refused.NotYet;
        if (hero.Today<Taken>().Contains(id)) return Refused.ClaimedAlready;
        ushort code = hero.Goods.Give(gift.Holds);
        if (code != ResultCodes.Done) return code;
        // Entered only after Give has succeeded, so a gift that was refused can still be claimed.
        hero.Today<Taken>().Add(id);
        Bag.ShowGains(hero, gift.Holds, RewardPopUp.Lines);
        return code;
    }

    /// <summary>What was paid for arrives, also if it was paid for twice.</summary>
    static void Deliver(Hero hero, Gift gift)
    {
        // Adding an id that the set already holds changes nothing, so a second payment passes here
        // and the goods are granted again.
        hero.Today<Taken>().Add(gift.Id);
        hero.Goods.Grant(gift.Holds);
        Bag.ShowGains(hero, gift.Holds, RewardPopUp.Lines);
        // A claim is answered with its code and id; a payment has no such reply here, so the whole
        // list goes out to show the gift as taken.
        Send(hero);
    }
}
