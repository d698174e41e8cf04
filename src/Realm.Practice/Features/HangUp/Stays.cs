namespace Realm.Practice.Features;

/// <summary>Keeps count of what a hero gains while it fights unattended: its client is told the rate, and at the end the sum.</summary>
sealed class Stays : PracticeFeature
{
    public const uint BlackGold = 100074;

    const double TellEvery = 10, Minute = 60;

    sealed class Stay
    {
        /// <summary>0 while there is none.</summary>
        public uint Map { get; set; }
        public double Began { get; set; }
        public SortedDictionary<uint, ulong> Gains { get; } = [];
        /// <summary>The experience of the last minute.</summary>
        public Queue<(double Time, ulong Exp)> Lately { get; } = [];
    }

    protected override void Register()
    {
        When<GoodsChanged>(change =>
        {
            if (change is { Change: > 0, GoodsId: Money.Gold or Money.Pearls or BlackGold })
                Add(change.Hero.Visit<Stay>(), change.GoodsId, (ulong)change.Change);
        });
        Every(TellEvery, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Visit<Stay>() is { Map: not 0 } stay && World.Seconds >= stay.Began + TellEvery)
                    hero.Send(Reply_8.write_8_94(Rate(stay)));
        });
    }

    public void Begin(Hero hero, Place place)
    {
        var stay = hero.Visit<Stay>();
        (stay.Map, stay.Began) = (place.Map, World.Seconds);
        stay.Gains.Clear();
        stay.Lately.Clear();
    }

    public void Teach(Hero hero, ulong exp)
    {
        ulong all = exp + Other<WorldLevel>().Extra(hero, exp);
        Add(hero.Visit<Stay>(), Goods.Experience, all);
        hero.Visit<Stay>().Lately.Enqueue((World.Seconds, all));
        Other<Growth>().Learn(hero, exp, fromFight: true);
    }

    /// <summary>As the hero leaves: its client keeps the result only between its wish to go and its arrival.</summary>
    /// <param name="least">Whoever stays for fewer seconds had something else to do there, and is told nothing.</param>
    public void End(Hero hero, double least = 0)
    {
        var stay = hero.Visit<Stay>();
        if (World.Seconds - stay.Began >= least)
            hero.Send(Reply_8.write_8_81(stay.Map, (uint)(World.Seconds - stay.Began),
                [.. stay.Gains.Select(gain => new PKeyValue64 { key = gain.Key, val = gain.Value })]));
        stay.Map = 0;
    }

    static void Add(Stay stay, uint goodsId, ulong count)
    {
        if (stay.Map != 0) stay.Gains[goodsId] = stay.Gains.GetValueOrDefault(goodsId) + count;
    }

    ulong Rate(Stay stay)
    {
        while (stay.Lately.TryPeek(out var oldest) && oldest.Time < World.Seconds - Minute) stay.Lately.Dequeue();
        return (ulong)(stay.Lately.Sum(gain => (double)gain.Exp) * Minute / Math.Min(Minute, World.Seconds - stay.Began));
    }
}
