/*
 * Keeps a soul level and the cards placed in orbs for each hero, and turns both into attributes.
 * Requests arrive through Register, which passes them to PutIn, TakeOut, Resolve and Raise and
 * answers with the code that each returns. PutIn, TakeOut and Raise move the goods first and
 * change Kept only when that is done, so a refused trade leaves orbs and level as they were. They
 * then remeasure the hero, because AddAttributes reads Kept. Loot from bosses and elites gets its
 * cards through Finds.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Element souls: cards with a bag of their own, which lie in orbs, four in each. Floors of the mysterious places open
/// both. Spare cards become spirit power, and that raises the level of all souls.
/// </summary>
sealed class ElementSouls : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsClosed = 54801, OrbIsClosed = 54802, CardIsSealed = 54803, AtTop = 54804, NothingThere = 54805;
    }

    public const uint SpiritPower = 900041;
    const uint Cards = 437, Levels = 438;
    /// <summary>
    /// Places count from 1 to 4; PutIn refuses 0 and 5.
    /// </summary>
    const byte Places = 4;
    const int FromLeaders = 25, FromBosses = 80;

    sealed class Kept
    {
        /// <summary>
        /// A hero starts at 1, so the first raise pays the price in the row of level 2.
        /// </summary>
        public uint Level { get; set; } = 1;
        /// <summary>The cards by orb and place.</summary>
        public SortedDictionary<uint, SortedDictionary<byte, uint>> Orbs { get; set; } = [];
    }

    protected override void Register()
    {
        When<Entered>(entered =>
        {
            SendPower(entered.Hero);
            entered.Hero.Send(Reply_148.write_148_2(Of(entered.Hero).Level));
        });
        When<GoodsChanged>(change =>
        {
            // Raise and Resolve do not send the new balance themselves; it goes out from here.
            if (change.GoodsId == SpiritPower) SendPower(change.Hero);
        });
        // Arguments are evaluated from left to right, so the level is read after Raise has changed
        // it.
        On<Request_148_3>((hero, _) => hero.Send(Reply_148.write_148_3(Raise(hero), Of(hero).Level)));
        On<Request_148_4>((hero, _) => hero.Send(Reply_148.write_148_4([.. Of(hero).Orbs.Select(Record)])));
        On<Request_148_5>((hero, wish) =>
        {
            ushort code = PutIn(hero, wish, out uint card);
            hero.Send(Reply_148.write_148_5(code, wish.groupId, card, wish.pos, wish.isOnekey));
        });
        On<Request_148_6>((hero, wish) => hero.Send(Reply_148.write_148_6(TakeOut(hero, wish.groupId, wish.pos), wish.groupId, wish.pos)));
        On<Request_148_7>((hero, wish) => hero.Send(Reply_148.write_148_7(Resolve(hero, wish.list))));
        Other<Loot>().AddFinds((hero, beast) => beast.Kind.quality switch
        {
            Beast.Boss => Finds(hero, FromBosses),
            Beast.Elite => Finds(hero, FromLeaders),
            _ => [],
        });
        Order("souls LEVEL", "sets the level of the element souls", (hero, words) =>
        {
            uint level = uint.Parse(words[0]);
            if (RowOf(level) == null) throw new ArgumentException("Element souls have no such level.");
            Of(hero).Level = level;
            hero.Send(Reply_148.write_148_2(level));
            hero.Remeasure();
        });
    }

    static Kept Of(Hero hero) => hero.State<Kept>();
    static void SendPower(Hero hero) => hero.Send(Reply_148.write_148_1(hero.Goods.Count(SpiritPower)));

    static PPearlInlay Record(KeyValuePair<uint, SortedDictionary<byte, uint>> orb) =>
        new() { type = (byte)orb.Key, inlayList = [.. orb.Value.Select(card => new PKeyValue { key = card.Key, val = card.Value })] };

    SysEleSoulLevel? RowOf(uint level) => Rules.Rows<SysEleSoulLevel>().FirstOrDefault(row => row.level == level);

    /// <summary>
    /// Null leaves the goods to other rules; cards get the store in which PutIn and Resolve look
    /// for them.
    /// </summary>
    protected internal override byte? StoreFor(uint goodsId) => Rules.Row<SysEleSoul>(goodsId) == null ? null : Store.Souls;

    // ---- where they come from

    /// <summary>One of the cards that the hero can wear already, or none.</summary>
    public Goods[] Finds(Hero hero, int percent)
    {
        // The roll stands last, so it is made only for a hero who may receive cards at all.
        if (hero.IsWanderer || !hero.HasOpen(Cards) || !Other<Loot>().Lucky(percent)) return [];
        SysEleSoul[] fitting = [.. Rules.Rows<SysEleSoul>().Where(soul => Other<MysteriousPlaces>().HasPassed(hero, soul.level))];
        return fitting.Length == 0 ? [] : [new(fitting[World.Chance.Next(fitting.Length)].id)];
    }

    // ---- the orbs

    ushort PutIn(Hero hero, Request_148_5 wish, out uint card)
    {
        card = 0;
        if (!hero.HasOpen(Cards)) return Refused.IsClosed;
        // The wish names an item in the souls store, not a kind of card. The card's type must
        // equal the orb's number, so a card of type 2 fits only orb 2.
        if (wish.pos is 0 or > Places || hero.Goods[Store.Souls].Find(wish.id) is not { } item
            || Rules.Row<SysEleSoul>(item.GoodsId) is not { } soul || soul.type != wish.groupId
            || Rules.Row<SysEleSoulBall>(wish.groupId) is not { } orb) return ResultCodes.NotOffered;
        if (!Other<MysteriousPlaces>().HasPassed(hero, orb.level)) return Refused.OrbIsClosed;
        if (!Other<MysteriousPlaces>().HasPassed(hero, soul.level)) return Refused.CardIsSealed;

        // The goods id of the card that lies there now, or 0 for an empty place or an orb without
        // cards.
        uint old = Of(hero).Orbs.GetValueOrDefault(wish.groupId)?.GetValueOrDefault(wish.pos) ?? 0;
        // One trade takes the new card and returns the old one, so a swap cannot stop halfway with
        // a card lost or doubled.
        ushort code = hero.Goods.Trade([item.Some(1)], old == 0 ? [] : [new Goods(old)]);
        if (code != ResultCodes.Done) return code;
        var orbs = Of(hero).Orbs;
        if (!orbs.TryGetValue(wish.groupId, out var cards)) orbs[wish.groupId] = cards = [];
        // The out value is set only here, so a refused wish is answered with card 0.
        cards[wish.pos] = card = soul.id;
        hero.Remeasure();
        Other<FirstUses>().Add(hero, Cards);
        return code;
    }

    static ushort TakeOut(Hero hero, uint orb, byte place)
    {
        if (Of(hero).Orbs.GetValueOrDefault(orb) is not { } cards || !cards.TryGetValue(place, out uint card)) return Refused.NothingThere;
        // The card leaves the orb only after the bag has taken it; the other way round, a refusal
        // would lose it.
        ushort code = hero.Goods.Give(new Goods(card));
        if (code != ResultCodes.Done) return code;
        cards.Remove(place);
        // No empty orb is kept, so the list that is sent holds only orbs with cards.
        if (cards.Count == 0) Of(hero).Orbs.Remove(orb);
        hero.Remeasure();
        return code;
    }

    // ---- spirit power

    /// <summary>All of the cards that were chosen, or none.</summary>
    ushort Resolve(Hero hero, List<PKeyValue> chosen)
    {
        if (!hero.HasOpen(Cards)) return Refused.IsClosed;
        List<Item> cards = [.. chosen.Select(one => one.key).Distinct().Select(hero.Goods[Store.Souls].Find).OfType<Item>()];
        // An id named twice or not found makes the counts differ, and the whole wish is refused:
        // 7, 7 and 9 leave two cards against three chosen.
        if (cards.Count == 0 || cards.Count != chosen.Count) return ResultCodes.NotOffered;
        ulong power = (ulong)cards.Sum(card => (long)(Rules.Row<SysEleSoul>(card.GoodsId)?.destroy ?? 0));
        // One card of each chosen item is spent, whatever number the wish gives with it.
        return hero.Goods.Trade(cards.Select(card => card.Some(1)), [new Goods(SpiritPower, power)]);
    }

    ushort Raise(Hero hero)
    {
        if (!hero.HasOpen(Levels)) return Refused.IsClosed;
        // The price stands in the row of the level to be reached: going from 3 to 4 takes the
        // consume of row 4. Without such a row the hero is at the top.
        if (RowOf(Of(hero).Level + 1) is not { } next) return Refused.AtTop;
        ushort code = hero.Goods.Take(new Goods(SpiritPower, next.consume));
        if (code != ResultCodes.Done) return code;
        Of(hero).Level = next.level;
        hero.Remeasure();
        Other<FirstUses>().Add(hero, Cards);
        return code;
    }

    // ---- what they count for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || !hero.HasOpen(Cards)) return;
        var own = Of(hero);
        // Levels add up: at level 3 the rows 1, 2 and 3 all count, not just the last.
        foreach (var row in Rules.Rows<SysEleSoulLevel>())
            if (row.level <= own.Level) sum.Add(row.attribute);
        foreach (uint card in own.Orbs.Values.SelectMany(cards => cards.Values)) sum.Add(Rules.Row<SysEleSoul>(card)?.attribute ?? []);
    }
}
