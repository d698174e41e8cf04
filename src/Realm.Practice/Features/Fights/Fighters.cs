namespace Realm.Practice.Features;

/// <summary>Whom a fighter seeks by itself. It strikes back at anybody.</summary>
[Flags]
public enum Quarry { None = 0, Players = 1, Wanderers = 2, Monsters = 4, All = 7 }

/// <summary>What a fighter is there for.</summary>
public sealed record Duty
{
    public Quarry Seeks { get; init; } = Quarry.All;

    /// <summary>Its side, which it spares on any map; 0 has none. Its guild is its side everywhere.</summary>
    public byte Camp { get; init; }

    /// <summary>The spot that it holds: it takes on whoever comes near, and goes back. Without one it seeks everywhere.</summary>
    public (ushort X, ushort Y)? Post { get; init; }

    /// <summary>So many take on the same hero; others look for somebody else, as long as there is one.</summary>
    public int Company { get; init; } = int.MaxValue;

    /// <summary>Seconds until it is back when it has fallen.</summary>
    public double Rest { get; init; } = 8;
}

/// <summary>
/// Wanderers who fight on synchronised maps as players do, against players, monsters and each other: they walk up, show a skill, wound,
/// fall and come back. They are 60 to 100 % as strong as the players present, evenly, so that each wins about half of its fights.
/// </summary>
public sealed class Fighters : PracticeFeature
{
    /// <summary>Seconds from the beginning of a blow to its hit: time to step aside.</summary>
    internal const double Swing = 0.4;

    /// <summary>Seconds from one blow to the next.</summary>
    const double Pace = 0.8;

    /// <summary>
    /// How much less they suffer from heroes, in ten thousandths. A player's strokes follow each other faster, and a fight is to last long
    /// enough for every skill. The measurement "duels" tells how often a hero wins.
    /// </summary>
    const ulong Toughness = 7450;

    const double Grudge = 6, Step = 0.5;
    /// <summary>Columns that it runs in a step, that it goes from its post, and that a target may shrink from a blow.</summary>
    const int Stride = 9, Guarded = 30, Dodged = 5;
    /// <summary>Columns that it goes farther for somebody who is free.</summary>
    const int Detour = 60;
    const int Rows = 2;
    /// <summary>So many levels farther off may be who is met elsewhere, too.</summary>
    const int Familiar = 15;
    const byte CriticalEffect = 4;

    sealed class Fighter(Hero hero, Place place, Duty duty)
    {
        public Hero Hero => hero;
        public Place Place => place;
        public Duty Duty { get; set; } = duty;
        public bool IsMatched { get; set; }
        public double Rises { get; set; }
        public double NextStep { get; set; }
        public int Strokes { get; set; }
        /// <summary>When its skills have cooled down.</summary>
        public Dictionary<int, double> ReadyAt { get; } = [];
        public (Hero By, double At)? Struck { get; set; }
        public Hero? Aim { get; set; }
    }

    readonly Dictionary<Hero, Fighter> all = [];
    readonly Queue<ulong> shares = [];

    double Time => World.Seconds;
    Fights Fights => Other<Fights>();

    protected override void Register()
    {
        Every(Maps.Beat, () =>
        {
            foreach (var one in all.Values.ToArray())
                if (one.Place.Heroes.Count == 0) Dismiss(one.Hero);
                else Act(one);
        });
        When<HeroHurt>(news =>
        {
            if (all.TryGetValue(news.Hero, out var one)) one.Struck = (news.By, Time);
        });
        When<Died>(died =>
        {
            if (all.TryGetValue(died.Hero, out var one)) one.Rises = Time + one.Duty.Rest;
        });
        Order("fighters COUNT [players|monsters]", "has wanderers come and fight", (hero, words) =>
        {
            if (hero.Place is not { IsSynchronised: true } place) throw new ArgumentException("Fighters come only to maps that the world moves.");
            var seeks = words.Length > 1 ? Enum.Parse<Quarry>(words[1], ignoreCase: true) : Quarry.All;
            Call(place, int.Parse(words[0]), new() { Seeks = seeks });
        });
    }

    /// <summary>
    /// Has wanderers come to a place and fight until its last player has left. Those of the players' level come first, and rather somebody
    /// whom one knows; where no more are free, there are fewer than asked for.
    /// </summary>
    /// <param name="who">Only these, such as the members of a guild.</param>
    public List<Hero> Call(Place place, int count, Duty duty, Func<Hero, bool>? who = null)
    {
        double level = place.Heroes.Select(hero => (double)hero.Level).DefaultIfEmpty(place.Row.lvl).Average();
        var come = World.Heroes.Wanderers.Concat(World.Heroes.Elsewhere)
            .Where(one => Other<Wanderers>().IsFree(one) && who?.Invoke(one) != false)
            .OrderBy(one => Math.Abs(one.Level - level) + (one.Temper == Temper.Elsewhere ? Familiar : 0)).Take(count).ToList();
        foreach (var hero in come) Bring(hero, place, duty);
        return come;
    }

    /// <summary>This one comes, whatever else it does.</summary>
    public void Bring(Hero hero, Place place, Duty duty)
    {
        var one = all[hero] = new(hero, place, duty) { NextStep = Time + Step };
        Match(one);
        var (x, y) = duty.Post ?? place.Rules.EntranceOf(hero);
        Other<Wanderers>().StandAt(hero, place, duty.Post != null ? x : Beside(place, x, y), y);
    }

    /// <summary>None for whoever does not fight.</summary>
    public Duty? DutyOf(Hero hero) => hero.IsWanderer ? all.GetValueOrDefault(hero)?.Duty : null;

    /// <summary>A fighter goes on with something else.</summary>
    public void Charge(Hero hero, Duty duty)
    {
        if (!all.TryGetValue(hero, out var one)) return;
        one.Duty = duty;
        Fights.ShowCamp(hero);
    }

    public void Dismiss(Hero hero)
    {
        if (!all.Remove(hero)) return;
        hero.Matched = null;
        hero.Character.Hp = hero.HpFull;
        Other<Wanderers>().SendHome(hero);
    }

    // ---- strength

    /// <summary>In percent of the players' strength. Every five have all of them.</summary>
    ulong NextShare()
    {
        if (shares.Count == 0)
        {
            ulong[] deck = [60, 70, 80, 90, 100];
            World.Chance.Shuffle(deck);
            foreach (ulong share in deck) shares.Enqueue(share);
        }
        return shares.Dequeue();
    }

    /// <summary>Anew each time that it comes back: the players may have changed, too.</summary>
    void Match(Fighter one)
    {
        var hero = one.Hero;
        one.IsMatched = one.Place.Heroes.Count > 0;
        if (one.IsMatched)
        {
            hero.Matched = Attributes.LikeThe([.. one.Place.Heroes.Select(player => player.Attributes)], NextShare());
            hero.Matched.Add(Attr.LessFromHeroes, Toughness);
        }
        hero.Character.Hp = hero.HpFull;
        if (hero.Place != one.Place) return;
        one.Place.Send(Reply_4.write_4_47(hero.Id, hero.Strength.Power,
            [.. hero.Strength.Pairs().Select(pair => new PAttrPiece { type = pair.key, val = pair.val })]));
        hero.ShowHp(gained: true);
    }

    // ---- what it does

    void Act(Fighter one)
    {
        var hero = one.Hero;
        if (hero.Dead)
        {
            if (Time < one.Rises) return;
            Other<Health>().Revive(hero);
            Match(one);
            one.NextStep = Time + Step;
        }
        if (!one.IsMatched) Match(one);
        if (Time < one.NextStep) return;
        var choice = Choose(one);
        one.Aim = choice?.Hero;
        if (choice is { } target) Attack(one, target);
        else if (one.Duty.Post is { } post && (hero.Character.X, hero.Character.Y) != post) Run(one, post.X, post.Y);
    }

    /// <summary>A hero or a monster.</summary>
    readonly record struct Target(Hero? Hero, Beast? Beast)
    {
        public ushort X => Hero?.Character.X ?? Beast!.X;
        public ushort Y => Hero?.Character.Y ?? Beast!.Y;
    }

    Target? Choose(Fighter one)
    {
        bool isAngry = one.Struck is var (by, at) && Time < at + Grudge && IsFair(one, by);
        if (isAngry && !IsBusy(one, one.Struck!.Value.By)) return new(one.Struck.Value.By, null);
        Target? nearest = null;
        int least = int.MaxValue;
        if (one.Duty.Seeks.HasFlag(Quarry.Players)) one.Place.Heroes.ForEach(other => Consider(new(other, null)));
        if (one.Duty.Seeks.HasFlag(Quarry.Wanderers)) one.Place.Wanderers.ForEach(other => Consider(new(other, null)));
        if (one.Duty.Seeks.HasFlag(Quarry.Monsters))
            foreach (var beast in one.Place.Beasts.Values.Where(beast => !beast.IsThing)) Consider(new(null, beast));
        // Whoever strikes many at once has all of them after it only when nobody else is left.
        return nearest ?? (isAngry ? new(one.Struck!.Value.By, null) : null);

        void Consider(Target other)
        {
            int apart = Math.Abs(other.X - one.Hero.Character.X);
            if (other.Hero != null && IsBusy(one, other.Hero)) apart += Detour;
            if (apart >= least || one.Duty.Post is { } post && Math.Abs(other.X - post.X) > Guarded
                || other.Hero != null && !IsFair(one, other.Hero)) return;
            (nearest, least) = (other, apart);
        }
    }

    /// <summary>Enough others are after it already.</summary>
    bool IsBusy(Fighter one, Hero other)
    {
        if (one.Duty.Company == int.MaxValue) return false;
        int others = 0;
        foreach (var fighter in all.Values)
            if (fighter != one && fighter.Aim == other && !fighter.Hero.Dead && ++others >= one.Duty.Company) return true;
        return false;
    }

    bool IsFair(Fighter one, Hero other) =>
        !other.Dead && Fights.AreFoes(one.Hero, other) && !Fights.IsSafe(other) && !Fights.IsGuildMate(one.Hero, other)
            && (one.Duty.Camp == 0 || Fights.CampOf(other) != one.Duty.Camp);

    void Attack(Fighter one, Target target)
    {
        var me = one.Hero.Character;
        var skill = NextSkill(one);
        int reach = Math.Max(Place.Room / 2, skill.mon_spacing - 2);
        bool isSafe = Fights.IsSafe(one.Hero);
        if (isSafe || Math.Abs(target.X - me.X) > reach || Math.Abs(target.Y - me.Y) > Rows)
        {
            // To its own side of the target, not into it, unless that is safe ground.
            Run(one, target.X + (isSafe ? 0 : target.X > me.X ? 1 - reach : reach - 1), target.Y);
            return;
        }
        if (!skill.is_normal_attack) one.ReadyAt[skill.id] = Time + skill.cd / 1000.0;
        one.Strokes++;
        one.NextStep = Time + Pace;
        Fights.ShowBlow(one.Hero, skill, target.X, target.Y);
        World.After(Swing, () => Land(one, target, skill, reach + Dodged));
    }

    SysSkillBaseVo NextSkill(Fighter one)
    {
        var strokes = Other<Skills>().Strokes(one.Hero);
        return Other<Skills>().Blows(one.Hero).Find(skill => Time >= one.ReadyAt.GetValueOrDefault(skill.id)) ?? strokes[one.Strokes % strokes.Length];
    }

    /// <summary>Whoever has stepped aside meanwhile is not hit.</summary>
    void Land(Fighter one, Target target, SysSkillBaseVo skill, int reach)
    {
        var hero = one.Hero;
        if (!all.ContainsKey(hero) || hero.Dead || Math.Abs(target.X - hero.Character.X) > reach || Math.Abs(target.Y - hero.Character.Y) > 2 * Rows) return;
        if (target.Beast is { } beast)
        {
            if (one.Place.Beasts.ContainsValue(beast))
                Other<Monsters>().Wound(one.Place, beast, Blow.On(beast.Kind, hero.Strength, skill, World.Chance).Hurt, hero);
            return;
        }
        if (target.Hero is not { } other || !IsFair(one, other)) return;
        var (hurt, critical) = Blow.Between(hero.Strength, other.Strength, skill, World.Chance);
        other.Send(Reply_13.write_13_13([new()
        {
            id = other.Id, type = ActorKind.Player, hurt = hurt, actorId = hero.Id, actorType = ActorKind.Player, skillId = (uint)skill.id,
            effect = critical ? [new() { key = CriticalEffect, val = 1 }] : [],
        }]));
        Other<Health>().Hurt(other, hurt, hero);
    }

    /// <summary>A monster's blow at a fighter hits all fighters who stand there.</summary>
    internal void Suffer(Place place, Beast beast, SysSkillBaseVo skill, ushort x, ushort y)
    {
        if (!place.Beasts.ContainsKey(beast.Id)) return;
        foreach (var hero in place.Wanderers.Where(one => all.ContainsKey(one) && !one.Dead
            && Math.Abs(one.Character.X - x) < Dodged && Math.Abs(one.Character.Y - y) <= Rows).Take(skill.target_num).ToArray())
            Other<Health>().Hurt(hero, Blow.By(beast.Kind, hero.Strength, skill, World.Chance).Hurt);
    }

    // ---- ways

    /// <summary>One step on the way to a tile, around what is in the way.</summary>
    void Run(Fighter one, int x, int y)
    {
        one.NextStep = Time + Step;
        var (place, me) = (one.Place, one.Hero.Character);
        int column = me.X + Math.Clamp(x - me.X, -Stride, Stride);
        for (int aside = 0; aside <= Stride; aside++)
            foreach (int row in (ReadOnlySpan<int>)[y + aside, y - aside])
            {
                int line = me.Y + Math.Clamp(row - me.Y, -Stride, Stride);
                if ((column, line) == (me.X, me.Y) || !IsOpen(place, (me.X, me.Y), (column, line))) continue;
                Walking.Lead(place, one.Hero.Id, Walking.Player, (me.X, me.Y), (column, line));
                Walking.Put(one.Hero, column, line);
                return;
            }
    }

    static bool IsOpen(Place place, (int X, int Y) from, (int X, int Y) to)
    {
        int steps = Math.Max(Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y));
        for (int step = 1; step <= steps; step++)
            if (!place.Plan.CanStand(from.X + (to.X - from.X) * step / steps, from.Y + (to.Y - from.Y) * step / steps)) return false;
        return true;
    }

    /// <summary>Those who arrive together do not stand in each other.</summary>
    static ushort Beside(Place place, ushort x, ushort y)
    {
        for (int step = 1; step < Stride; step++)
            foreach (int column in (ReadOnlySpan<int>)[x + step * Place.Room, x - step * Place.Room])
                if (place.Plan.CanStand(column, y) && !place.Wanderers.Concat(place.Heroes).Any(other => Math.Abs(other.Character.X - column) < Place.Room))
                    return (ushort)column;
        return x;
    }
}
