namespace Realm.Practice.Features;

/// <summary>
/// Duels that clients fight by themselves, against a copy. One is granted before its map is entered, both begin whole, and each has one
/// result: who leaves, loses the line or never arrives has lost. Nobody wins sooner than its blows allow.
/// </summary>
public sealed class Duels : PracticeFeature
{
    /// <summary>With a single life equals would fall within eight seconds, before their skills have come round.</summary>
    const ulong Lives = 3;

    /// <summary>The duel that has no result yet. It is saved, so that one which the world did not survive is lost, too.</summary>
    sealed class Bout
    {
        /// <summary>Its map; 0 when there is none.</summary>
        public uint Map { get; set; }
    }

    /// <summary>Whom it fights, and what that one can bear.</summary>
    sealed class Trial
    {
        public Attributes Foe { get; set; } = new();
    }

    protected override void Register()
    {
        When<Entered>(entered => Forfeit(entered.Hero));
        When<Left>(left =>
        {
            Forfeit(left.Hero);
            Lend(left.Hero, 1);
        });
        When<MapEntered>(entered =>
        {
            if (entered.Place.Map != entered.Hero.State<Bout>().Map) Forfeit(entered.Hero);
            if (entered.Place.Rules is not RingRules) Lend(entered.Hero, 1);
        });
    }

    /// <summary>Takes a hero to its duel, on a map that has <see cref="RingRules"/>.</summary>
    /// <param name="grant">The reply with the opponent: clients need it before they load the map.</param>
    public void Begin(Hero hero, uint map, PRobot foe, Func<PRobot, ByteStream> grant)
    {
        Forfeit(hero);
        hero.State<Bout>().Map = map;
        foreach (var pair in foe.attr)
            if (pair.key is Attr.Hp or Attr.HpNow) pair.val *= Lives;
        var known = hero.Visit<Trial>().Foe = new();
        foreach (var pair in foe.attr) known.Add(pair.key, pair.val);
        hero.Send(grant(foe));
        if (hero.Dead) Other<Health>().Revive(hero);
        Lend(hero, Lives);
        Health.Refresh(hero);
        Other<Maps>().Travel(hero, map);
    }

    internal static bool IsGranted(Hero hero, uint map) => hero.State<Bout>().Map == map;

    /// <summary>Seconds that the hero's duel takes at the least, from its arrival on.</summary>
    internal double Shortest(Hero hero) => Other<Fights>().TimeToBeat(hero, hero.Visit<Trial>().Foe);

    /// <summary>True only once for each duel.</summary>
    internal static bool Settle(Hero hero)
    {
        bool open = hero.State<Bout>().Map != 0;
        hero.State<Bout>().Map = 0;
        return open;
    }

    /// <summary>What is left of its health remains the same part of it.</summary>
    static void Lend(Hero hero, ulong lives)
    {
        if (hero.Lives == lives) return;
        hero.Character.Hp = (hero.Character.Hp * lives + hero.Lives - 1) / hero.Lives;
        hero.Lives = lives;
        hero.Remeasure();
        hero.ShowHp(gained: true);
    }

    void Forfeit(Hero hero)
    {
        uint map = hero.State<Bout>().Map;
        if (map != 0) (Other<Maps>().RulesOf(map) as RingRules)?.Forfeit(hero);
    }
}

/// <summary>
/// The map of a duel. A feature derives from this, names it in <see cref="PracticeFeature.RulesFor"/>, opens it by
/// <see cref="Duels.Begin"/>, and calls <see cref="Report"/> when the client says who has won.
/// </summary>
public abstract class RingRules(PracticeWorld world) : DungeonRules(world)
{
    double began;
    bool hasAsked, hasReported;

    /// <summary>Here clients answer the end of the time by reporting their defeat.</summary>
    protected virtual bool ReportsTimeUp => false;

    /// <summary>The duel's only result. The hero may have left already.</summary>
    protected abstract void Decided(Hero hero, bool won);

    /// <summary>Shows the result to a hero who is still here, after <see cref="Decided"/>.</summary>
    protected virtual void Show(Hero hero, bool won) => hero.Send(Reply_4.write_4_15(won ? ResultCodes.Done : Lost));

    public override ushort Admit(Hero hero, SysMapVo map) =>
        Duels.IsGranted(hero, (uint)map.id) ? ResultCodes.Done : ResultCodes.NotOffered;

    /// <summary>A new client would not know the opponent.</summary>
    public override bool TakesBack(Hero hero) => false;

    /// <summary>
    /// What the hero's client says of the duel. It says so once, and never again: a victory that comes too soon for the hero's blows is not refused,
    /// but waits until it can have come.
    /// </summary>
    public void Report(Hero hero, bool won)
    {
        if (IsOver || hasReported) return;
        hasReported = true;
        double wait = won ? began + World.Feature<Duels>().Shortest(hero) - World.Seconds : 0;
        if (wait <= 0) End(won);
        else World.After(wait, () =>
        {
            if (hero.Place == Place) End(won: true);
        });
    }

    public override void Arrived(Hero hero)
    {
        base.Arrived(hero);
        began = World.Seconds;
        // It has left its duel for the same map.
        if (!Duels.IsGranted(hero, Place.Map)) End(won: false);
    }

    // Who has won may still be struck down by what was in the air.
    public override void Died(Hero hero) => Report(hero, won: false);

    // Who has won may have been granted the next duel already.
    public override void Left(Hero hero)
    {
        if (!IsOver) Forfeit(hero);
    }

    internal void Forfeit(Hero hero)
    {
        if (Duels.Settle(hero)) Decided(hero, won: false);
    }

    protected sealed override void Win(Hero hero) => Close(hero, won: true);
    protected sealed override void Lose(Hero hero) => Close(hero, won: false);

    void Close(Hero hero, bool won)
    {
        if (Duels.Settle(hero)) Decided(hero, won);
        Show(hero, won);
    }

    protected override void TimeUp()
    {
        if (!ReportsTimeUp || hasAsked) End(won: false);
        else Place.Send(Reply_4.write_4_15(Lost));
        hasAsked = true;
    }
}
