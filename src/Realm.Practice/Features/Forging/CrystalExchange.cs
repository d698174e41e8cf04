/*
 * A purchase is a single trade: the offer and the hero's right to it are checked, then cost and
 * goods are both multiplied by the wished number and exchanged.
 */
namespace Realm.Practice.Features;

/// <summary>Sells equipment for crystals and star gear for stardust.</summary>
sealed class CrystalExchange : PracticeFeature
{
    const uint Function = 522;

    protected override void Register() =>
        On<Request_17_2>((hero, wish) => hero.Send(Reply_17.write_17_2(Buy(hero, wish), wish.id, wish.num)));

    ushort Buy(Hero hero, Request_17_2 wish)
    {
        if (wish.num == 0 || Rules.Row<SysExchangeCrystalVo>(wish.id) is not { } offer) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function) || hero.Level < offer.lvl_limit) return Recycling.Refused.IsClosed;
        ushort code = hero.Goods.Trade([Times(offer.formula)], [Times(offer.target)]);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, [Times(offer.target)]);
        return code;

        // A row is a goods id, then a count: [5, 20] bought 3 times gives 60 of goods 5.
        Goods Times(uint[] row) => new(row[0], (ulong)row[1] * wish.num);
    }
}
