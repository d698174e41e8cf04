namespace Realm.Practice.Features;

/// <summary>The other "players": they stroll and hunt around their haunts, and stand in nobody's way.</summary>
sealed partial class Wanderers : PracticeFeature
{
    /// <summary>Columns that a wanderer roams to each side, and that its pet stays behind.</summary>
    const int Roam = 16, Heel = 6;
    const int Room = Place.Room;
    const ulong PetIdsAbove = 100_000;
    const int FirstElsewhere = 1000;

    sealed class Stroller(Hero hero, Guest guest)
    {
        public Hero Hero => hero;
        public Guest Guest => guest;
        public ushort X => hero.Character.X;
        public ushort Y => hero.Character.Y;
        public ulong PetId => PetOf(hero);
        public (int X, int Y) PetAt { get; set; }
        public double NextStep { get; set; }

        /// <summary>While it is away on a visit: where it has come from.</summary>
        public (Place? Place, ushort X, ushort Y)? Home { get; set; }

        public bool StandsStill { get; set; }

        /// <summary>Whom it follows, as a member of that one's team.</summary>
        public Hero? Leader { get; set; }

        /// <summary>The column around which it stays.</summary>
        public int Haunt => Leader != null && Leader.Place == hero.Place ? Leader.Character.X : guest.Haunt;

        /// <summary>Since when somebody stands in its place.</summary>
        public double? Crowded { get; set; }
    }

    /// <summary>Those who can be met, and who else has come to fight.</summary>
    readonly List<Stroller> all = [];
    readonly Dictionary<Hero, Guest> guests = [];

    static ulong PetOf(Hero hero) => hero.Id + PetIdsAbove;

    double Time => World.Seconds;

    protected override void Register()
    {
        foreach (var (number, guest) in Guest.All.Index()) all.Add(new(Settle(number, guest), guest));
        foreach (var (number, guest) in Guest.Elsewhere.Index()) Settle(FirstElsewhere + number, guest);
        When<Started>(_ => all.ForEach(one => Equip(one.Hero, one.Guest)));
        When<MapEntered>(entered => ComeAlong(entered.Place));
        Every(1, Follow);
        Every(Maps.Beat, () =>
        {
            foreach (var one in all)
                if (one.Hero.Place is { Heroes.Count: > 0 } place && !one.StandsStill) Wander(place, one);
        });
    }

    Hero Settle(int number, Guest guest)
    {
        var character = new Character
        {
            Name = guest.Name, Job = guest.Job, Sex = guest.Sex, Level = guest.Level, Head = guest.Face, Hair = guest.Hair,
            Hat = guest.Hat,
            Map = guest.Map, X = guest.Haunt, LastSeen = World.Timestamp,
        };
        bool isElsewhere = guest.Temper == Temper.Elsewhere;
        var hero = World.Heroes.AddWanderer(number, character, guest.Temper, isElsewhere ? one => Equip(one, guest) : null);
        guests.Add(hero, guest);
        return hero;
    }

    protected internal override void Describe(Hero hero, PMapRole record)
    {
        if (!guests.TryGetValue(hero, out var guest)) return;
        (record.fashion, record.wing) = (guest.Clothes != 0 ? guest.Clothes : record.fashion, guest.Wing);
        ulong petHp = hero.HpFull / 2;
        // Nobody counts what its pet suffers, so it stays out of fights.
        if (guest.Pet != 0 && Other<Fighters>().DutyOf(hero) == null)
            record.petList.Add(new()
            {
                id = PetOf(hero), petId = guest.Pet, name = guest.PetName, level = guest.Level, star = 1, hp = petHp, hpFull = petHp,
            });
        // Clients work its blows out from these. They are weak: the monsters are there for the player.
        record.battleInfo.Find(pair => pair.key == Attr.AttackMin)!.val = 14 + 2ul * guest.Level;
        record.battleInfo.Find(pair => pair.key == Attr.AttackMax)!.val = 18 + 3ul * guest.Level;
    }

    /// <summary>Those who live on this map come into its public place.</summary>
    public void Invite(Place place)
    {
        foreach (var one in all.Where(one => one.Guest.Map == place.Map && one.Hero.IsOnline && one.Home == null && one.Hero.Place is null or { Heroes.Count: 0 }))
        {
            one.Hero.Place?.Wanderers.Remove(one.Hero);
            one.Hero.Character.Y = place.Plan.Arrival().Y;
            (one.Hero.Place, one.PetAt, one.NextStep) = (place, (one.X - Heel, one.Y), Time + 4 + all.IndexOf(one));
            place.Wanderers.Add(one.Hero);
        }
    }

    /// <summary>Of a map that looks different now and then, they live where somebody is: by day or by night.</summary>
    void ComeAlong(Place place)
    {
        if (place.Crowd != 0) return;
        foreach (var one in all.FindAll(one => one is { Home: null, Hero.Place: { Heroes.Count: 0 } other } && other != place && (other.Map, other.Crowd) == (place.Map, 0)))
            Shift(one, place, place.Map, one.X, one.Y);
    }

    /// <summary>A wanderer comes to another place, and stays until it is sent home.</summary>
    public void Visit(Hero wanderer, Place place)
    {
        var one = all.First(one => one.Hero == wanderer);
        one.Home ??= (wanderer.Place, one.X, one.Y);
        var (x, y) = place.Plan.Arrival();
        Shift(one, place, place.Map, (ushort)(x + Room * (place.Wanderers.Count + 1)), y);
    }

    /// <summary>A visit on which it does not leave its spot.</summary>
    public void StandAt(Hero wanderer, Place place, ushort x, ushort y)
    {
        var one = all.Find(one => one.Hero == wanderer);
        if (one == null) all.Add(one = new(wanderer, guests[wanderer]));
        (one.Home, one.StandsStill) = (one.Home ?? (wanderer.Place, one.X, one.Y), true);
        if ((wanderer.Place, one.X, one.Y) != (place, x, y)) Shift(one, place, place.Map, x, y);
    }

    public bool IsVisiting(Hero wanderer) => all.Exists(one => one.Hero == wanderer && one.Home != null);

    /// <summary>Nobody has asked it for anything: it is on no visit, in no fight and in no team.</summary>
    public bool IsFree(Hero wanderer) => !IsVisiting(wanderer) && Other<Fighters>().DutyOf(wanderer) == null && Other<Teams>().Of(wanderer) == null;

    public void SendHome(Hero wanderer)
    {
        if (all.Find(one => one.Hero == wanderer) is not { Home: var (place, x, y) } one) return;
        (one.Home, one.StandsStill) = (null, false);
        if (wanderer.Temper is Temper.Accepts or Temper.Refuses)
            place ??= Other<Maps>().Lively.Find(open => open.Map == one.Guest.Map && open.Crowd == 0);
        Shift(one, place, one.Guest.Map, x, y);
        if (wanderer.Temper == Temper.Elsewhere) all.Remove(one);
    }

    static void Shift(Stroller one, Place? to, uint map, ushort x, ushort y)
    {
        var hero = one.Hero;
        hero.Place?.Wanderers.Remove(hero);
        hero.Place?.Send(Reply_4.write_4_5([hero.Id]));
        (hero.Place, hero.Character.Map, hero.Character.X, hero.Character.Y, one.PetAt) = (to, map, x, y, (x - Heel, y));
        to?.Wanderers.Add(hero);
        to?.Send(Reply_4.write_4_4([hero.Seen()]));
    }

    void Wander(Place place, Stroller one)
    {
        // Somebody who only passes by is no reason to go.
        bool hasRoom = HasRoom(place, one, one.X, Room);
        one.Crowded = hasRoom ? null : one.Crowded ?? Time;
        if (Time < one.NextStep && (hasRoom || Time < one.Crowded + 1)) return;
        (one.NextStep, one.Crowded) = (Time + 3 + World.Chance.NextDouble() * 5, null);

        var prey = PreyFor(place, one);
        int reach = one.Guest.Job == 1 ? 7 : 16;
        if (prey != null && hasRoom && Math.Abs(prey.X - one.X) <= reach && Math.Abs(prey.Y - one.Y) < 3)
        {
            Cast(place, one, prey);
            return;
        }
        for (int tries = 0; tries < 12; tries++)
        {
            // First to the near side of its prey, then to the far one, then anywhere.
            bool hunts = prey != null && tries < 2;
            int x = hunts ? prey!.X + (prey.X > one.X == (tries == 0) ? 1 - reach : reach - 1)
                : one.Haunt + World.Chance.Next(-Roam, Roam + 1);
            if (!HasRoom(place, one, x, Room) || !Walk(place, one, x, hunts ? prey!.Y : World.Chance.Next(5, 10))) continue;
            if (hunts) one.NextStep = Time + 2;
            return;
        }
    }

    /// <summary>People are taller than the ground is deep, so only the columns count.</summary>
    bool HasRoom(Place place, Stroller one, int x, int room)
    {
        bool Near(int column) => Math.Abs(column - x) < room;
        return !place.Heroes.Exists(hero => Near(hero.Character.X))
            && !all.Exists(other => other != one && other.Hero.Place == place
                && (Near(other.X) || other.Guest.Pet != 0 && Near(other.PetAt.X)))
            && !Array.Exists(place.Plan.Things, thing => thing.Kind is MapPlan.Person or MapPlan.Birthplace && Near(thing.X))
            && !Array.Exists(place.Plan.Ways, way => Near(way.X))
            // Whoever comes to pick a herb wants the herb, not a chat.
            && !Other<Traps>().In(place).Exists(trap => trap.IsGathered && Near(trap.X));
    }

    /// <summary>A common monster of its haunt that no hero has to do with.</summary>
    static Beast? PreyFor(Place place, Stroller one) => place.Beasts.Values
        .Where(beast => beast is { Prey: null, IsThing: false, Kind.quality: Beast.Common } && Math.Abs(beast.X - one.Haunt) <= Roam
            && !place.Heroes.Exists(hero => Math.Abs(hero.Character.X - beast.X) < 2 * Room))
        .MinBy(beast => Math.Abs(beast.X - one.X));

    /// <summary>In a straight line, if nothing is in the way; its pet comes along.</summary>
    bool Walk(Place place, Stroller one, int x, int y)
    {
        int steps = Math.Max(Math.Abs(x - one.X), Math.Abs(y - one.Y)), behind = x < one.X ? Heel : -Heel;
        if (steps < 2) return false;
        for (int step = 1; step <= steps; step++)
            if (!place.Plan.CanStand(one.X + (x - one.X) * step / steps, one.Y + (y - one.Y) * step / steps)) return false;
        Walking.Lead(place, one.Hero.Id, Walking.Player, (one.X, one.Y), (x, y));
        Walking.Put(one.Hero, x, y);
        if (one.Guest.Pet == 0) return true;
        (int X, int Y) heel = (x + (HasRoom(place, one, x + behind, Room - 2) ? behind : -behind), y - 1);
        if (!place.Plan.CanStand(heel.X, heel.Y)) return true;
        Walking.Lead(place, one.PetId, Walking.Pet, one.PetAt, heel);
        one.PetAt = heel;
        return true;
    }

    void Cast(Place place, Stroller one, Beast target)
    {
        var basic = Rules.Rows<SysSkillBaseVo>().FirstOrDefault(skill => skill.job == one.Guest.Job && skill.is_normal_attack);
        if (basic == null) return;
        one.NextStep = Time + 1.2;
        Fights.ShowBlow(one.Hero, basic, target.X, target.Y);
        Other<Monsters>().Wound(place, target, (ulong)(40 + World.Chance.Next(40)), null);
    }
}
