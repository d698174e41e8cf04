namespace Realm.Practice.Features;

/// <summary>From map to map: who is let in, where it arrives, and with whom.</summary>
public sealed class Maps : PracticeFeature
{
    public const double Beat = 0.25;
    const double TimeToLook = 1;

    /// <summary>Where a hero last stood outside a dungeon.</summary>
    internal sealed class WayBack
    {
        public uint Map { get; set; }
        public ushort X { get; set; }
        public ushort Y { get; set; }
    }

    sealed class Journey
    {
        /// <summary>The phase of its map, counted from 1.</summary>
        public int Phase { get; set; } = 1;

        /// <summary>It was let in to its map, and has not arrived yet.</summary>
        public bool IsUnderWay { get; set; }

        /// <summary>Its client knows where it will stand, and is still loading.</summary>
        public bool IsExpected { get; set; }

        /// <summary>The side on which its client believes it to be.</summary>
        public byte Camp { get; set; }

        /// <summary>How that ended, meanwhile, for which it came.</summary>
        public List<ByteStream> Results { get; } = [];
    }

    /// <summary>No map has this number: the client asks for it when it means the town, which has the next.</summary>
    const uint BackToTown = 10000;
    const uint WingedShoe = 100240, FlightPrice = 4799;

    readonly List<Place> places = [];

    protected override void Register()
    {
        On<Request_4_1>((hero, wish) => Travel(hero, wish.mapid == BackToTown ? BackToTown + 1 : wish.mapid, wish.x, wish.y));
        On<Request_4_2>((hero, _) => Show(hero));
        On<Request_4_3>((hero, _) => Arrive(hero));
        On<Request_4_19>(NextPhase);
        On<Request_4_48>(Fly);
        When<Entered>(entered => BeginAnew(entered.Hero));
        When<Left>(left => LeavePlace(left.Hero));
        Every(Beat, () =>
        {
            foreach (var place in Lively) place.Rules.Beat();
        });
        Order("go MAP [X Y]", "sends heroes to a map", (hero, words) =>
        {
            uint map = uint.Parse(words[0]);
            var plan = Rules.Plan(map) ?? throw new ArgumentException($"There is no map {map}.");
            var (x, y) = words.Length > 2 ? (ushort.Parse(words[1]), ushort.Parse(words[2])) : plan.Arrival();
            Call(hero, (map, x, y));
        });
    }

    /// <summary>The places in which somebody plays.</summary>
    public List<Place> Lively => places.FindAll(place => place.Heroes.Count > 0);

    internal bool IsOpen(Place place) => places.Contains(place);

    /// <summary>Has the client ask for a map, 4/17. It does not when it cannot go just now.</summary>
    public static void Call(Hero hero, (uint Map, ushort X, ushort Y) to) => hero.Send(Reply_4.write_4_17(to.Map, to.X, to.Y));

    /// <summary>Where a hero comes out of a dungeon.</summary>
    public (uint Map, ushort X, ushort Y) Outside(Hero hero) =>
        hero.State<WayBack>() is { Map: not 0 } back ? (back.Map, back.X, back.Y) : World.Home;

    /// <summary>
    /// Tells a hero how that has ended for which it is on a map. One whose client still loads the map hears of it on arrival, and nobody who
    /// is somewhere else.
    /// </summary>
    public static void TellResult(Hero hero, uint map, params ReadOnlySpan<ByteStream> results)
    {
        if (hero.Character.Map != map) return;
        foreach (var result in results)
            if (hero.Place != null) hero.Send(result);
            else hero.Visit<Journey>().Results.Add(result);
    }

    /// <summary>Pays a hero who is not there for what has ended in a place: by letter, and it sees the result if it arrives after all.</summary>
    internal static void SettleFor(Hero hero, Place place, Action settle)
    {
        var due = hero.Pack(settle);
        TellResult(hero, place.Map, [.. due.Words]);
        if (due.Goods.Count > 0)
            hero.World.Feature<Mail>().Send(hero, place.Row.name, $"Dear {Mail.Name(hero)},|it was over before you were back. You fought for it, too: here is your part.", due.Goods);
    }

    /// <summary>Takes a hero to a map whose rules admit it, asked for or not, and answers 4/1.</summary>
    public ushort Travel(Hero hero, uint map, ushort x = 0, ushort y = 0)
    {
        var (row, plan) = (Rules.Row<SysMapVo>(map), Rules.Plan(map));
        var rules = plan == null ? null : NewRules(row!);
        // A second click on the way in is no second entry.
        bool again = rules is { IsDungeon: true } && hero.Visit<Journey>().IsUnderWay && hero.Character.Map == map;
        ushort code = again ? ResultCodes.Done : rules?.Admit(hero, row!) ?? ResultCodes.NotOffered;
        if (code == ResultCodes.Done && !again)
        {
            // A way that the hero stands on knows where it ends; other wishes name a tile or leave it to the map.
            var way = (hero.Place?.Plan.Ways ?? []).FirstOrDefault(way => way.Target == map);
            if (hero.Place is { Rules.IsDungeon: false } here) KeepWayBack(hero, here, way);
            LeavePlace(hero);
            var me = hero.Character;
            me.Map = map;
            (me.X, me.Y) = plan!.CanStand(x, y) && (x, y) != (0, 0) ? (x, y)
                : way.Target != 0 && plan.CanStand(way.TargetX, way.TargetY) ? (way.TargetX, way.TargetY)
                : rules!.ArrivalOf(hero, plan);
            (hero.Visit<Journey>().Phase, hero.Visit<Journey>().IsUnderWay) = (rules!.PhaseOf(hero), true);
            hero.Visit<Journey>().Results.Clear();
            rules.Admitted(hero, row!);
        }
        hero.Send(Reply_4.write_4_1(code, map, row?.name ?? ""));
        return code;
    }

    /// <summary>For a winged shoe, or else for its price. A map that turns the hero away costs nothing.</summary>
    void Fly(Hero hero, Request_4_48 wish)
    {
        Goods fare = hero.Goods.Count(WingedShoe) > 0 ? new(WingedShoe)
            : new(Money.BoundDiamonds, Rules.Row<SysPriceVo>(FlightPrice)!.diam[0]);
        ushort code = Rules.Plan(wish.mapid) == null ? ResultCodes.NotOffered : hero.Goods.Check([fare], []);
        hero.Send(Reply_4.write_4_48(code));
        if (code == ResultCodes.Done && Travel(hero, wish.mapid, wish.x, wish.y) == ResultCodes.Done) hero.Goods.Settle([fare]);
    }

    /// <summary>What the rules of a map answer without a place.</summary>
    internal MapRules? RulesOf(uint map) => Rules.Row<SysMapVo>(map) is { } row ? NewRules(row) : null;

    MapRules NewRules(SysMapVo map)
    {
        MapRules? own = null;
        foreach (var feature in World.Features)
            if (feature.RulesFor(map) is { } rules)
                own = own == null ? rules : throw new InvalidOperationException($"Two features have rules for map {map.id}.");
        return own ?? (DungeonRules.AreFor(map) ? new DungeonRules(World) : new MapRules(World));
    }

    /// <summary>A dungeon does not wait for whoever was gone: it begins anew, at its entrance, unless it was over.</summary>
    void BeginAnew(Hero hero)
    {
        var me = hero.Character;
        if (Rules.Plan(me.Map) is not { } plan || RulesOf(me.Map) is not { } rules) return;
        hero.Visit<Journey>().Phase = rules.PhaseOf(hero);
        if (!rules.IsDungeon) return;
        if (rules.TakesBack(hero)) (me.X, me.Y) = rules.ArrivalOf(hero, plan);
        else (me.Map, me.X, me.Y) = Outside(hero);
    }

    /// <summary>Who goes down into a dungeon comes up again before its gate, or else where it stood.</summary>
    static void KeepWayBack(Hero hero, Place here, MapWay gate)
    {
        var (x, y) = (gate.X + (gate.X < here.Plan.Columns / 2 ? Place.Room : -Place.Room), here.Plan.Arrival().Y);
        var back = hero.State<WayBack>();
        back.Map = here.Map;
        (back.X, back.Y) = gate.Target != 0 && here.Plan.CanStand(x, y) ? ((ushort)x, y) : (hero.Character.X, hero.Character.Y);
    }

    /// <summary>Leads on to the phase that the rules have named, and to no other.</summary>
    void NextPhase(Hero hero, Request_4_19 wish)
    {
        if (hero.Place == null) return;
        if (wish.phase == hero.Place.Rules.NextPhase && Rules.Plan(hero.Place.Map, wish.phase) is { } plan)
        {
            hero.Visit<Journey>().Phase = wish.phase;
            (hero.Character.X, hero.Character.Y) = plan.Arrival();
        }
        // Its client waits for a place in any case.
        Show(hero);
    }

    /// <summary>Says where the hero is. From now on its client loads and sees nobody.</summary>
    void Show(Hero hero)
    {
        LeavePlace(hero);
        var (me, journey) = (hero.Character, hero.Visit<Journey>());
        if (Rules.Plan(me.Map, journey.Phase) == null) ((me.Map, me.X, me.Y), journey.Phase) = (World.Home, 1);
        if (Rules.Plan(me.Map, journey.Phase) is { } plan)
        {
            if (!plan.CanStand(me.X, me.Y)) (me.X, me.Y) = plan.Arrival();
            if ((me.X, me.Y) == plan.Arrival() || (me.Map, me.X, me.Y) == World.Home) StepAside(hero, journey.Phase, plan);
        }
        journey.IsExpected = true;
        journey.Camp = RulesOf(me.Map)?.CampOf(hero) ?? 0;
        hero.Send(Reply_4.write_4_2(me.Map, (ushort)journey.Phase, me.X, me.Y, journey.Camp));
    }

    /// <summary>Everybody comes to the same spot, and nobody likes to stand in somebody else.</summary>
    void StepAside(Hero hero, int phase, MapPlan plan)
    {
        var (me, row) = (hero.Character, Rules.Row<SysMapVo>(hero.Character.Map)!);
        var rules = NewRules(row);
        if (!rules.GivesRoom || !row.need_synchronization) return;
        ulong crowd = CrowdOf(hero, rules);
        // Of two who set out together neither is there yet.
        var others = World.Heroes.Playing.Where(other => other != hero && (other.Place != null || other.Visit<Journey>().IsExpected)
            && other.Character.Map == me.Map && other.Visit<Journey>().Phase == phase && CrowdOf(other, rules) == crowd).ToList();
        int[] spots = [.. ((int[])[0, 1, -1, 2, -2, 3, -3]).Select(step => me.X + step * Place.Room)];
        int free = Array.Find(spots, x => plan.CanStand(x, me.Y)
            && !others.Exists(other => other.Character.Y == me.Y && Math.Abs(other.Character.X - x) < Place.Room));
        if (free > 0) me.X = (ushort)free;
    }

    void Arrive(Hero hero)
    {
        int phase = hero.Visit<Journey>().Phase;
        if (hero.Place != null || Rules.Plan(hero.Character.Map, phase) is not { } plan) return;
        (hero.Visit<Journey>().IsUnderWay, hero.Visit<Journey>().IsExpected) = (false, false);
        var place = hero.Place = PlaceFor(hero, phase, plan, out bool isLate);
        Walking.Appear(hero);
        place.Send(Reply_4.write_4_4([hero.Seen()]));
        List<PMapRole> crowd = [.. place.Heroes.Concat(place.Wanderers).Select(other => other.Seen())];
        place.Heroes.Add(hero);
        place.Visitors.Add(hero.Id);
        if (crowd.Count > 0) hero.SendInParts(crowd, Reply_4.write_4_4);
        if (place.Beasts.Count > 0) hero.SendInParts([.. place.Beasts.Values.Select(beast => beast.Seen())], Reply_4.write_4_7);
        bool hasResult = TellKept(hero, place);
        if (isLate) place.Rules.ArrivedLate(hero, hasResult);
        else place.Rules.Arrived(hero);
        // The sides were changed while it was loading.
        if (place.Rules.CampOf(hero) != hero.Visit<Journey>().Camp) Other<Fights>().ShowCamp(hero);
        World.Tell(new MapEntered(hero, place));
    }

    /// <summary>The client first opens the window in which it shows a result.</summary>
    bool TellKept(Hero hero, Place place)
    {
        if (hero.Visit<Journey>().Results.ToArray() is not { Length: > 0 } results) return false;
        hero.Visit<Journey>().Results.Clear();
        World.After(TimeToLook, () =>
        {
            if (hero.Place == place) Array.ForEach(results, hero.Send);
        });
        return true;
    }

    Place PlaceFor(Hero hero, int phase, MapPlan plan, out bool isLate)
    {
        var row = Rules.Row<SysMapVo>(hero.Character.Map)!;
        var rules = NewRules(row);
        if (OpenPlace(hero, phase, rules) is not { } place) places.Add(place = new(row, phase, plan, rules, CrowdOf(hero, rules)));
        isLate = place.Rules.IsOverFor(hero);
        if (isLate || place.HasOpened) return place;
        place.HasOpened = true;
        place.Rules.Open();
        if (place.Crowd == 0) Other<Wanderers>().Invite(place);
        return place;
    }

    Place? OpenPlace(Hero hero, int phase, MapRules rules) =>
        places.Find(place => (place.Map, place.Phase, place.Crowd) == (hero.Character.Map, phase, CrowdOf(hero, rules)));

    ulong CrowdOf(Hero hero, MapRules rules) =>
        Rules.Row<SysMapVo>(hero.Character.Map)!.need_synchronization ? rules.CrowdOf(hero) : hero.Id;

    void LeavePlace(Hero hero)
    {
        if (hero.Place is not { } place) return;
        hero.Place = null;
        place.Heroes.Remove(hero);
        place.Send(Reply_4.write_4_5([hero.Id]));
        place.Rules.Left(hero);
        World.Tell(new PlaceLeft(hero, place));
        if (place.Heroes.Count == 0 && (place.Crowd != 0 || place.Rules.IsDungeon)) places.Remove(place);
    }
}
