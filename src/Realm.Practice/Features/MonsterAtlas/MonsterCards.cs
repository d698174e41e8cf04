namespace Realm.Practice.Features;

/// <summary>The monster atlas: monsters leave their cards, using one activates it, and the essence of spare ones raises others.</summary>
sealed class MonsterCards : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 55901, ActiveAlready = 55902, NotActive = 55903, AtTop = 55904, TooLittleEssence = 55905;
    }

    public const uint Function = 510;
    const int Consumable = 6, Card = 19;
    /// <summary>Spare cards of so many kinds are found at a time: a hundred monsters have one.</summary>
    const int SpareKinds = 1;

    sealed class Album
    {
        public uint Essence { get; set; }
        /// <summary>The levels of the active cards.</summary>
        public SortedDictionary<uint, ushort> Levels { get; set; } = [];
    }

    Dictionary<uint, SysBossManual> ByGoods => field ??= Rules.Rows<SysBossManual>().ToDictionary(card => card.item);
    ILookup<uint, SysBossManual> ByHead => field ??= Rules.Rows<SysBossManual>().ToLookup(card => card.resource_id);

    /// <summary>The steps of each page and colour, the first one first.</summary>
    ILookup<(uint Type, uint Color), SysBossManualSuit> Suits =>
        field ??= Rules.Rows<SysBossManualSuit>().OrderBy(suit => suit.lvl).ToLookup(suit => (suit.type, suit.color));

    protected override void Register()
    {
        On<Request_159_1>((hero, _) => SendAll(hero));
        On<Request_159_2>(Raise);
        On<Request_159_3>(Dissolve);
        Other<Bag>().AddUse(Consumable, Card, Activate);
        // Also where fights are paid in other ways: a card shows that one has met its monster.
        When<Killed>(kill => Leave(kill, Finds(kill.Hero, kill.Beast)));
        Order("essence COUNT", "sets the essence of monster cards", (hero, words) =>
        {
            hero.State<Album>().Essence = uint.Parse(words[0]);
            SendAll(hero);
        });
        Order("card ID [LEVEL]", "activates a card of the monster atlas, or sets its level", (hero, words) =>
        {
            var card = Rules.Row<SysBossManual>(uint.Parse(words[0])) ?? throw new ArgumentException("The atlas has no such card.");
            Set(hero, card, words.Length > 1 ? ushort.Parse(words[1]) : (ushort)1);
            SendAll(hero);
        });
    }

    void SendAll(Hero hero) => hero.Send(Reply_159.write_159_1(hero.State<Album>().Essence,
        [.. hero.State<Album>().Levels.Keys.Select(Rules.Row<SysBossManual>).OfType<SysBossManual>().Select(card => Record(hero, card))]));

    PHandbook Record(Hero hero, SysBossManual card)
    {
        ushort level = hero.State<Album>().Levels[card.id];
        var gains = new Attributes();
        gains.Add(At(card, level));
        return new() { id = card.id, color = (ushort)card.color, type = (ushort)card.type, lvl = level, fightpoint = gains.Weigh(Rules) };
    }

    /// <summary>A row of its table holds an attribute and the values of all levels.</summary>
    static IEnumerable<uint[]> At(SysBossManual card, int level) => card.attr is not [var rows, ..] ? []
        : rows.Where(row => row.Length > 1).Select(row => (uint[])[row[0], row[Math.Min(level, row.Length - 1)]]);

    // ---- cards

    /// <summary>Only for whoever has beaten the monster.</summary>
    internal void Leave(Killed kill, List<Goods> finds)
    {
        if (finds.Count > 0) Other<Loot>().Scatter(kill.Hero, kill.Beast, kill.Place, finds, own: true);
    }

    List<Goods> Finds(Hero hero, Beast beast)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function)) return [];
        int percent = beast.Kind.quality switch { Beast.Boss => 40, Beast.Elite => 12, _ => 3 };
        return [.. ByHead[(uint)beast.Kind.icon].Where(card => Other<Loot>().Lucky(percent) && HasPlaceFor(hero, card)).Select(card => new Goods(card.item))];
    }

    /// <summary>A card that the hero has already is only good for its essence.</summary>
    bool HasPlaceFor(Hero hero, SysBossManual card)
    {
        // A quest that sends a hero to a lord pays with its card.
        if (Other<Quests>().HeldBy(hero).Exists(one => one.Quest.Row.item_reward.Contains($"[{card.item},"))) return false;
        var cards = hero.Goods.Bag.Items.Where(item => ByGoods.ContainsKey(item.GoodsId)).ToList();
        bool lies = cards.Exists(item => item.GoodsId == card.item);
        // Of one that is not active yet, a second would only be spare.
        return !hero.State<Album>().Levels.ContainsKey(card.id) ? !lies : lies || cards.Count(item => hero.State<Album>().Levels.ContainsKey(ByGoods[item.GoodsId].id)) < SpareKinds;
    }

    /// <summary>One is enough, however many were to be used.</summary>
    ushort Activate(ItemUse use)
    {
        var hero = use.Hero;
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        if (!ByGoods.TryGetValue(use.Item.GoodsId, out var card)) return ResultCodes.NotOffered;
        if (hero.State<Album>().Levels.ContainsKey(card.id)) return Refused.ActiveAlready;
        ushort code = hero.Goods.Take(use.Item.Some(1));
        if (code != ResultCodes.Done) return code;
        Set(hero, card, 1);
        hero.Send(Reply_159.write_159_4(Record(hero, card)));
        return code;
    }

    static void Set(Hero hero, SysBossManual card, ushort level)
    {
        hero.State<Album>().Levels[card.id] = level;
        hero.Remeasure();
    }

    void Raise(Hero hero, Request_159_2 wish)
    {
        var card = Rules.Row<SysBossManual>(wish.id);
        ushort level = hero.State<Album>().Levels.GetValueOrDefault(wish.id);
        uint cost = card != null && level < card.exp.Length ? card.exp[level] : 0;
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : card == null || level == 0 ? Refused.NotActive
            : level >= card.lvl ? Refused.AtTop : hero.State<Album>().Essence < cost ? Refused.TooLittleEssence : ResultCodes.Done;
        if (code == ResultCodes.Done)
        {
            hero.State<Album>().Essence -= cost;
            Set(hero, card!, (ushort)(level + 1));
        }
        hero.Send(Reply_159.write_159_2(code, hero.State<Album>().Essence, code == ResultCodes.Done ? [Record(hero, card!)] : []));
    }

    /// <summary>Takes whole stacks, and only spare cards: the last one of its kind may still be wanted.</summary>
    void Dissolve(Hero hero, Request_159_3 wish)
    {
        var stacks = wish.id.Distinct().Select(id => hero.Goods.Bag.Find(id)).ToList();
        bool areSpare = stacks.Count > 0 && stacks.TrueForAll(stack => stack != null && ByGoods.TryGetValue(stack.GoodsId, out var card)
            && hero.State<Album>().Levels.ContainsKey(card.id));
        uint essence = areSpare ? (uint)stacks.Sum(stack => (long)stack!.Count * uint.Parse(Rules.Row<SysItemVo>(stack.GoodsId)!.value)) : 0;
        ushort code = areSpare ? hero.Goods.Take(stacks.ConvertAll(stack => stack!.Some(stack.Count))) : ResultCodes.NotOffered;
        if (code == ResultCodes.Done) hero.State<Album>().Essence += essence;
        hero.Send(Reply_159.write_159_3(code, wish.id, hero.State<Album>().Essence));
    }

    // ---- what they count for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || hero.State<Album>().Levels.Count == 0) return;
        var levels = hero.State<Album>().Levels;
        var active = levels.Keys.Select(Rules.Row<SysBossManual>).OfType<SysBossManual>().ToList();
        foreach (var card in active) sum.Add(At(card, levels[card.id]));
        foreach (var set in active.GroupBy(card => (card.type, card.color)))
            if (Reached(Suits[set.Key].ToArray(), [.. set.Select(card => levels[card.id])]) is { } step) sum.Add(step.attribute);
    }

    /// <summary>Once there are enough cards, the weakest says how far they have come, and no farther than their number.</summary>
    static SysBossManualSuit? Reached(SysBossManualSuit[] steps, ushort[] levels) =>
        steps is not [var first, ..] || levels.Length < first.num ? null
        : steps.ElementAtOrDefault((int)Math.Min(Math.Min(levels.Min(), first.num), (uint)steps.Length) - 1);
}
