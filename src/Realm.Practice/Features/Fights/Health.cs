namespace Realm.Practice.Features;

/// <summary>A hero's HP and MP: wounds, rest, death and revival.</summary>
public sealed class Health : PracticeFeature
{
    /// <summary>Seconds without a blow after which a hero recovers a little.</summary>
    const double Breath = 3;
    const byte Gain = 1;
    const uint WithItem = 2, AtHome = 3, AtTheEntrance = 4;
    const uint ReviveItem = 100055;

    /// <summary>
    /// Among others a client heals its hero, or one of its pets, by so many lives at once, and by such a part of one again each second: about as
    /// much as all skills and buffs that heal do together.
    /// </summary>
    const double HealedAtOnce = 1.5, HealedASecond = 0.08;

    sealed class Condition
    {
        public byte Revivals { get; set; }

        /// <summary>When it last struck or was struck, or got its breath back.</summary>
        public double Stirred { get; set; }

        /// <summary>Who or what struck it down last.</summary>
        public string? Killer { get; set; }

        /// <summary>The lives by which its client may heal it and its pets just now, and when that was reckoned. The hero itself is 0.</summary>
        public Dictionary<ulong, (double Left, double At)> Healing { get; } = [];

        /// <summary>On the last map that it came to, its client fought alone. At first it does not know either what the hero has regained.</summary>
        public bool Alone { get; set; } = true;
    }

    protected override void Register()
    {
        On<Request_3_6>((hero, now) => Believe(hero, now.hp, now.mp));
        On<Request_3_20>((hero, wish) => Revive(hero, wish.type));
        On<Request_4_13>((hero, death) =>
        {
            if (death.id == hero.Id && hero.Place != null) Die(hero);
        });
        On<Request_13_15>((hero, gain) =>
        {
            if (gain.type == ActorKind.Player && gain.id == hero.Id) Heal(hero, Healed(hero, Math.Min(gain.addHp, Lacks(hero)), hero.HpFull));
        });
        On<Request_13_18>((hero, now) => hero.Keep(hero.Character.Hp, now.mp));
        On<Request_13_28>((hero, hurts) =>
        {
            foreach (var hurt in hurts.damage)
                if (hurt.id == 0) Hurt(hero, hurt.hurt);
        });
        On<Request_35_7>((hero, change) =>
        {
            if (change.type != ActorKind.Player) return;
            if (change.opt == Gain) Heal(hero, Healed(hero, Math.Min(change.diff, Lacks(hero)), hero.HpFull));
            else Hurt(hero, change.diff);
        });
        When<MapEntered>(Arrived);
        Every(Maps.Beat, () =>
        {
            foreach (var hero in World.Heroes.Playing) Rest(hero);
        });
        Order("hp POINTS", "sets the HP of living heroes", (hero, words) =>
        {
            ulong wanted = Math.Max(1, ulong.Parse(words[0])), now = hero.Character.Hp;
            if (wanted < now) Hurt(hero, now - wanted);
            else Heal(hero, wanted - now);
        });
        Order("kill", "strikes heroes dead", (hero, _) => Die(hero, cause: "A bolt from the blue"));
    }

    /// <summary>What a living hero has left where its client fights alone. Its death is told by itself, and among others the world counts.</summary>
    internal static void Believe(Hero hero, ulong hp, uint mp)
    {
        if (!hero.Dead && hero.Place is { IsSynchronised: false }) hero.Keep(Math.Max(1, hp), mp);
    }

    /// <summary>As much of what a client says to have healed as can be.</summary>
    /// <param name="full">What the hero, or the pet, has when it is whole.</param>
    internal ulong Healed(Hero hero, ulong gain, ulong full, ulong pet = 0)
    {
        if (hero.Place is not { IsSynchronised: true }) return gain;
        var healing = hero.Visit<Condition>().Healing;
        var (left, at) = healing.GetValueOrDefault(pet, (HealedAtOnce, World.Seconds));
        left = Math.Min(HealedAtOnce, left + (World.Seconds - at) * HealedASecond);
        gain = Math.Min(gain, (ulong)(left * full));
        healing[pet] = (left - (double)gain / Math.Max(1, full), World.Seconds);
        return gain;
    }

    public void Stir(Hero hero) => hero.Visit<Condition>().Stirred = World.Seconds;

    public void Hurt(Hero hero, ulong hurt, Hero? by = null)
    {
        if (hero.Dead || hurt == 0 || hero.Place is { Rules.IsDecided: true }) return;
        Stir(hero);
        if (by != null && by != hero) World.Tell(new HeroHurt(hero, by, Math.Min(hurt, hero.Character.Hp)));
        if (hurt >= hero.Character.Hp)
        {
            Die(hero, by, by?.Name);
            return;
        }
        hero.Character.Hp -= hurt;
        hero.ShowHp(gained: false);
    }

    public static void Heal(Hero hero, ulong gain)
    {
        if (hero.Dead) return;
        hero.Keep(hero.Character.Hp + Math.Min(gain, hero.HpFull), hero.Character.Mp);
        hero.ShowHp(gained: true);
    }

    /// <summary>Where the client fights alone it does the same by itself, and the world only keeps count.</summary>
    public static void Restore(Hero hero, ulong hp, uint mp)
    {
        hero.Keep(hero.Character.Hp + hp, hero.Character.Mp + mp);
        if (hero.Place is not { IsSynchronised: true }) return;
        if (hp > 0) hero.ShowHp(gained: true);
        if (mp > 0) hero.ShowMp();
    }

    /// <summary>Gives a living hero its full strength.</summary>
    public static void Refresh(Hero hero)
    {
        if (hero.Dead) return;
        hero.Keep(hero.HpFull, hero.MpFull);
        hero.ShowHp(gained: true);
        hero.ShowMp();
    }

    static ulong Lacks(Hero hero) => hero.HpFull - Math.Min(hero.HpFull, hero.Character.Hp);

    void Rest(Hero hero)
    {
        if (World.Seconds < hero.Visit<Condition>().Stirred + Breath) return;
        Stir(hero);
        if (hero.Dead) return;
        Restore(hero, Buffs.CanRestore(hero, Attr.Hp) ? Math.Min(Lacks(hero), hero.Attributes[Attr.RecoverHp]) : 0,
            Buffs.CanRestore(hero, Attr.Mp) ? Math.Min(hero.MpFull - hero.Character.Mp, (uint)hero.Attributes[Attr.RecoverMp]) : 0);
    }

    // Among others the world's count of its strength holds, whatever its client made of it alone.
    static void Arrived(MapEntered arrival)
    {
        var (hero, place) = arrival;
        var condition = hero.Visit<Condition>();
        if (place.IsSynchronised && condition.Alone && !hero.Dead)
        {
            hero.ShowHp(gained: true);
            hero.ShowMp();
        }
        condition.Alone = !place.IsSynchronised;
    }

    /// <param name="cause">Whom or what the client names as the killer.</param>
    public void Die(Hero hero, Hero? killer = null, string? cause = null)
    {
        bool lived = !hero.Dead;
        hero.Character.Hp = 0;
        var condition = hero.Visit<Condition>();
        // Its client reports the same death when it has seen it, and would forget who it was.
        if (lived) condition.Killer = cause;
        else cause ??= condition.Killer;
        byte revivals = hero.Place?.Rules.RevivalsLeft(hero) ?? condition.Revivals;
        hero.Send(cause != null ? Reply_4.write_4_67(cause, revivals) : Reply_4.write_4_13(hero.Id, revivals));
        // A client leaves the last point to whom it strikes, and would go on striking.
        hero.Place?.Send(hero.HpRecord(gained: false), except: hero);
        hero.Place?.Send(Reply_4.write_4_13(hero.Id, revivals), except: hero);
        if (!lived) return;
        if (!hero.IsWanderer) hero.Place?.Rules.Died(hero);
        World.Tell(new Died(hero, killer));
    }

    /// <summary>Only the ways that lead off the spot are free.</summary>
    static Goods PriceOf(uint way, Place? place) => way switch
    {
        WithItem => new(ReviveItem),
        AtHome or AtTheEntrance => new(Money.Diamonds, 0),
        _ => new(Money.Diamonds, place?.Row.revive_cost is [var cost, ..] ? cost : 0),
    };

    public void Revive(Hero hero, uint way = AtTheEntrance)
    {
        ushort code = hero.Dead ? hero.Goods.Take(PriceOf(way, hero.Place)) : ResultCodes.NotOffered;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_3.write_3_20(code, way, hero.Id));
            return;
        }
        var me = hero.Character;
        hero.Visit<Condition>().Revivals++;
        hero.Keep(hero.HpFull, hero.MpFull);
        if (way == AtTheEntrance && hero.Place != null)
        {
            (me.X, me.Y) = hero.Place.Rules.EntranceOf(hero);
            Walking.Appear(hero);
        }
        hero.SendAround(Reply_3.write_3_20(code, way, hero.Id, me.X, me.Y));
        // Out of a dungeon it is taken at once: its client goes on to ask for the way out, which would lead elsewhere.
        if (way == AtHome && hero.Place is { Rules.IsDungeon: true }) Other<Maps>().Travel(hero, World.Home.Map, World.Home.X, World.Home.Y);
        else if (way == AtHome) Maps.Call(hero, World.Home);
        else if (hero.Place != null) hero.ShowMp();
    }
}
