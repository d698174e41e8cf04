/*
 * Runs solo dungeon layers that open one after another, daily sweeps and the rankings of who
 * passed what. Enter checks a wish with Refusal and travels to the layer's map, where LayerRules
 * makes the same check again and records a win in the hero's Trek. The count of passages there is
 * the progress that MaxPass reports, and entry, sweeps, opened places and rankings all build on
 * it. Sweep pays without a fight, first from the free daily ones and then for a price.
 */
namespace Realm.Practice.Features;

/// <summary>The heroes' expedition: a layer pays when it is first passed, and sweeps pay for all that lie behind.</summary>
sealed class Expedition : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooFar = 40851, NothingToSweep = 40852, NoSweeps = 40853;
    }

    const uint Function = 592, FreeSweeps = 1103, SweepPrices = 1108;
    /// <summary>
    /// A layer's ranking has the key LayerRanks plus its id, so ids must stay below 3100 to keep
    /// clear of OverallRanks.
    /// </summary>
    const int LayerRanks = 31000, OverallRanks = 34100, Leaders = 3, SecondsOfDay = 86_400;
    const byte Passed = 0;

    sealed class Passage
    {
        public uint When { get; set; }
        /// <summary>
        /// The shortest win so far. An order sets it to the greatest value, so that the first real
        /// win replaces it.
        /// </summary>
        public uint BestSeconds { get; set; }
    }

    sealed class Trek
    {
        /// <summary>One for each layer that is passed, from the first on.</summary>
        public List<Passage> Layers { get; set; } = [];
    }

    sealed class Sweeps
    {
        /// <summary>
        /// Sweeps used today, not those left; likewise for the paid ones.
        /// </summary>
        public byte Free { get; set; }
        public byte Paid { get; set; }
    }

    sealed class LayerRules(PracticeWorld world, Expedition trek, SysEctypeTower layer) : SoloFloorRules(world)
    {
        /// <summary>
        /// The base check is not called; Refusal alone decides, so travelling here by another way
        /// meets the same rules as Enter.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) => trek.Refusal(hero, layer);

        protected override void Win(Hero hero)
        {
            var passages = hero.State<Trek>().Layers;
            // End calls Win before it sets the farewell clock, so SecondsLeft still belongs to the
            // fight. With a duration of 180 and 62.4 left, 117.6 is rounded up to 118.
            uint seconds = (uint)Math.Ceiling(Place.Row.duration - SecondsLeft);
            // Has to be settled before the loop below adds passages, since afterwards the layer
            // would count as passed. A repeated win has no gains.
            var gains = layer.id > passages.Count ? World.Rules.Drop((uint)layer.award_first) : [];
            // An order may have taken away the layers below while the fight went on.
            while (layer.id > passages.Count) passages.Add(new() { When = World.Timestamp, BestSeconds = seconds });
            // Layer n lies at index n - 1, so the ids must run from 1 without gaps.
            var passage = passages[layer.id - 1];
            passage.BestSeconds = Math.Min(passage.BestSeconds, seconds);
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(gains);
            // Sent for a repeated win too, with no goods, so that the client can show this time
            // beside the best.
            hero.Send(Reply_8.write_8_91(Passed, (ushort)layer.id, Goods.Records(gains), passage.BestSeconds, seconds));
        }
    }

    /// <summary>
    /// Sorted once and kept. MaxPass and OpenedPlaces take layers from the front, so the order has
    /// to be that of progress.
    /// </summary>
    List<SysEctypeTower> Layers => field ??= [.. Rules.Rows<SysEctypeTower>().OrderBy(layer => layer.id)];

    protected override void Register()
    {
        On<Request_8_89>((hero, wish) => hero.Send(Reply_8.write_8_89(wish.layer, wish.layer <= MaxPass(hero) ? (byte)1 : (byte)0,
            hero.Today<Sweeps>().Free, hero.Today<Sweeps>().Paid, [.. Passers(wish.layer).Take(Leaders).Select(Leader)])));
        On<Request_8_90>((hero, _) => hero.Send(Reply_8.write_8_90((ushort)MaxPass(hero))));
        On<Request_8_92>(Sweep);
        On<Request_8_93>(Enter);
        // The functions given to Rankings read the heroes when they are called, so no list needs
        // upkeep after a win.
        Other<Rankings>().Add(OverallRanks, () => World.Heroes.All.Where(hero => MaxPass(hero) > 0).OrderByDescending(MaxPass)
            .Select(hero => Rankings.Row(hero, (ulong)MaxPass(hero))));
        // A wanderer's time is reckoned back from the start of the day: level 60 at layer 10 gives
        // 60 - 20 + 1 = 41 steps of 71,353 seconds. It has passed a layer only from three times
        // that level on, so the steps stay positive and the time lies in the past.
        foreach (var layer in Layers)
            Other<Rankings>().Add(LayerRanks + layer.id, () => Passers(layer.id).Select(one => Rankings.Row(one.Hero, one.When)));
        Order("expedition LAYERS", "sets how many layers of the expedition are passed", (hero, words) =>
        {
            // Replaces the whole list, so a smaller number takes layers away and earlier times are
            // lost.
            hero.State<Trek>().Layers =
                [.. Layers.Take(int.Parse(words[0])).Select(_ => new Passage { When = World.Timestamp, BestSeconds = uint.MaxValue })];
            hero.Send(Reply_8.write_8_90((ushort)MaxPass(hero)));
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Layers.Find(layer => layer.map_id == map.id) is { } layer ? new LayerRules(World, this, layer) : null;

    /// <summary>Wanderers have come as far as their level suggests.</summary>
    int MaxPass(Hero hero) => hero.IsWanderer ? Math.Min(Layers.Count, hero.Level / 3) : hero.State<Trek>().Layers.Count;

    /// <summary>How many places for pet equipment the layers have opened.</summary>
    public int OpenedPlaces(Hero hero) => Layers.Take(MaxPass(hero)).Select(layer => layer.open_type).DefaultIfEmpty().Max();

    // ---- fights

    ushort Refusal(Hero hero, SysEctypeTower? layer) => layer == null ? ResultCodes.NotOffered
        : !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
        : layer.id > MaxPass(hero) + 1 ? Refused.TooFar : ResultCodes.Done;

    /// <summary>Also from the layer's own map, and for one who has fallen there.</summary>
    void Enter(Hero hero, Request_8_93 wish)
    {
        // Null for an unknown layer, which Refusal turns into NotOffered; past the check below the
        // row is there.
        var layer = Rules.Row<SysEctypeTower>(wish.layer);
        ushort code = Refusal(hero, layer);
        hero.Send(Reply_8.write_8_93(code));
        // Without a place it is on its way already.
        if (code != ResultCodes.Done || hero.Place == null) return;
        if (hero.Dead) Other<Health>().Revive(hero);
        Other<Maps>().Travel(hero, (uint)layer!.map_id);
    }

    // ---- sweeps

    /// <summary>The wish names the layer that comes next, or the last.</summary>
    void Sweep(Hero hero, Request_8_92 wish)
    {
        // With 40 layers and 12 passed, only a wish for 13 is accepted, and row 13 says what the
        // sweep pays; with all 40 passed it is 40.
        var gains = wish.layer == Math.Min(MaxPass(hero) + 1, Layers.Count)
            ? Rules.Drop((uint)(Rules.Row<SysEctypeTower>(wish.layer)?.award_clear_up ?? 0)) : [];
        // Empty gains are refused before paying, so such a wish uses up no sweep and no price.
        ushort code = gains.Length == 0 ? Refused.NothingToSweep : PayForSweep(hero, gains);
        hero.Send(Reply_8.write_8_92(code));
        if (code == ResultCodes.Done) Bag.ShowGains(hero, gains);
    }

    ushort PayForSweep(Hero hero, Goods[] gains)
    {
        var sweeps = hero.Today<Sweeps>();
        // The free number is the first value of the first entry. If the row or the value is
        // missing, no sweep is free.
        bool free = Rules.Row<SysMiscClient>(FreeSweeps)?.num is [[var allowed, ..], ..] && sweeps.Free < allowed;
        // The price depends on how many were bought today; null means that no more are for sale.
        var price = Rules.Purchase(SweepPrices, sweeps.Paid);
        if (!free && price == null) return Refused.NoSweeps;
        // Price and gains go through one trade with one result, and the counters below move only
        // when it succeeds.
        ushort code = hero.Goods.Trade(free ? [] : [price!], gains);
        if (code == ResultCodes.Done && free) sweeps.Free++;
        else if (code == ResultCodes.Done) sweeps.Paid++;
        return code;
    }

    // ---- rankings

    /// <summary>Who has passed a layer, the first first. The more seasoned a wanderer, the longer ago.</summary>
    IEnumerable<(Hero Hero, uint When)> Passers(int layer) =>
        from hero in World.Heroes.All
        where layer > 0 && MaxPass(hero) >= layer
        let when = hero.IsWanderer
            ? (uint)(World.Timestamp / SecondsOfDay * SecondsOfDay - (hero.Level - 2 * layer + 1) * 71_353)
                : hero.State<Trek>().Layers[layer - 1].When
        orderby when
        select (hero, when);

    /// <summary>
    /// The place counts from 0, as Select hands it over, while the client is sent positions from 1.
    /// </summary>
    PRankRoleData Leader((Hero Hero, uint When) passer, int place) => new()
    {
        id = passer.Hero.Id, name = passer.Hero.Name, pos = (ushort)(place + 1), data = [passer.When],
        fightPoint = passer.Hero.Attributes.Power,
        fightPointList = passer.Hero.Whole().fightPointList.ConvertAll(share => new PKeyValue64 { key = share.key, val = share.val }),
        pet = Other<Inspection>().PetsOf(passer.Hero),
    };
}
