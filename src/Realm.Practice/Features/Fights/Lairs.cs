namespace Realm.Practice.Features;

/// <summary>
/// Bosses that outlive their place, and the world. A place is dropped when its last player leaves; what a boss has suffered from whom, how
/// often it has fallen, whose it is and when it returns is kept here, under the name of its lair.
/// </summary>
public sealed class Lairs : PracticeFeature
{
    public sealed class Boss
    {
        /// <summary>0 while it is gone, and before anybody has touched it.</summary>
        public ulong Hp { get; set; }
        /// <summary>0 for as much as its kind has.</summary>
        public ulong HpFull { get; set; }
        public Damage Damage { get; set; } = new();
        public uint Deaths { get; set; }

        /// <summary>Who had hurt it most when it fell, unless its feature names somebody else.</summary>
        public ulong Owner { get; set; }

        /// <summary>The date of its return; 0 while it is there.</summary>
        public uint Returns { get; set; }
    }

    sealed class Names
    {
        public SortedSet<string> All { get; set; } = [];
    }

    sealed record Site(Place Place, MapThing Home, double Rest);

    const uint LongestRest = 7 * 24 * 3600;

    readonly Dictionary<string, Site> sites = [];
    /// <summary>Those who are gone, and until when.</summary>
    readonly Dictionary<string, uint> gone = [];

    protected override void Register()
    {
        When<Started>(_ =>
        {
            foreach (string lair in World.State<Names>().All)
                if (Of(lair).Returns is not 0 and var date) gone[lair] = World.IsAhead(date, LongestRest) ? date : World.Timestamp;
        });
        // Told in the step of the blow, so that both are saved together.
        When<BeastHurt>(news =>
        {
            if (news.Beast.Lair is { } lair && news.Beast.Hp > 0) (Of(lair).Hp, Of(lair).Damage) = (news.Beast.Hp, news.Beast.Damage);
        });
        Every(1, () =>
        {
            foreach (var (lair, date) in gone)
                if (date <= World.Timestamp) Return(lair);
        });
    }

    public Boss Of(string lair) => World.Saved.Get<Boss>($"{PracticeWorld.Owner}{lair}/");

    /// <summary>Gives a boss a place: it stands there as it was left, or comes when its rest is over.</summary>
    /// <param name="rest">Seconds from its fall to its return. For another time call <see cref="Delay"/> when it has fallen.</param>
    /// <param name="lair">By default each crowd of a map has bosses of its own.</param>
    public void Settle(Place place, MapThing home, double rest, string? lair = null)
    {
        lair ??= $"{place.Map}.{place.Phase}.{place.Crowd}.{home.Id}.{home.X}";
        if (!World.State<Names>().All.Contains(lair)) World.State<Names>().All.Add(lair);
        sites[lair] = new(place, home, rest);
        if (!gone.ContainsKey(lair)) Put(lair);
    }

    /// <summary>Has a fallen boss return after so many seconds from now.</summary>
    public void Delay(string lair, double seconds) => Of(lair).Returns = gone[lair] = World.Timestamp + (uint)Math.Max(1, seconds);

    /// <summary>From now on it is there, as if nobody had ever touched it. For bosses that come at hours of their own, before anybody is there.</summary>
    /// <param name="hpFull">0 for as much as its kind has.</param>
    public void Renew(string lair, ulong hpFull = 0)
    {
        gone.Remove(lair);
        var boss = Of(lair);
        (boss.Hp, boss.HpFull, boss.Damage, boss.Owner, boss.Returns) = (0, hpFull, new(), 0, 0);
    }

    /// <summary>
    /// Makes a boss that nobody has touched a match for whoever comes first: it bears so many of that hero's plain blows, and at most what its kind
    /// has. One that others stand before stays as it is.
    /// </summary>
    public void Measure(string lair, SysMonsterVo kind, Hero hero, ulong blows)
    {
        var boss = Of(lair);
        if (boss.Damage.Shares.Count > 0 || boss.Hp > 0 || sites.TryGetValue(lair, out var site) && Other<Maps>().IsOpen(site.Place)) return;
        boss.HpFull = Math.Min(Blow.Usual(kind, hero.Strength, Other<Skills>().Strokes(hero)[0], World.Chance) * blows, Beast.Strength(kind));
    }

    /// <summary>Nobody's part in it counts any more, but for those who are kept. Its wounds stay.</summary>
    public void Forget(string lair, Predicate<Hero> keeps) =>
        Of(lair).Damage.Shares.RemoveAll(share => World.Heroes.Find(share.Hero) is not { } hero || !keeps(hero));

    internal void Fell(Beast beast)
    {
        string lair = beast.Lair!;
        var boss = Of(lair);
        (boss.Hp, boss.Damage) = (0, beast.Damage);
        boss.Deaths++;
        boss.Owner = beast.Damage.Ranking().FirstOrDefault()?.Hero ?? 0;
        Delay(lair, sites[lair].Rest);
    }

    void Return(string lair)
    {
        gone.Remove(lair);
        var boss = Of(lair);
        (boss.Returns, boss.Owner, boss.Damage) = (0, 0, new());
        Put(lair);
        World.Tell(new BossReturned(lair));
    }

    void Put(string lair)
    {
        if (!sites.TryGetValue(lair, out var site) || !Other<Maps>().IsOpen(site.Place)) return;
        // One that is called while it stands there stays the only one.
        if (site.Place.Beasts.Values.Any(beast => beast.Lair == lair)) return;
        var boss = Of(lair);
        Other<Monsters>().Spawn(site.Place, [site.Home], beast =>
        {
            (beast.Lair, beast.Damage) = (lair, boss.Damage);
            if (boss.HpFull > 0) beast.Hp = beast.HpFull = boss.HpFull;
            if (boss.Hp > 0) beast.Hp = Math.Min(boss.Hp, beast.HpFull);
        });
    }
}

/// <summary>A boss is back in its lair, whether anybody is there or not.</summary>
public sealed record BossReturned(string Lair) : WorldEvent;
