namespace Realm.Practice.Features;

/// <summary>
/// Doors that treasure maps open in the fields, each to a dungeon of its own. Whoever sees one may go in while there is room, and those
/// who went in together fight together.
/// </summary>
sealed class MysticalDoors : PracticeFeature
{
    static class Refused
    {
        public const ushort Gone = 46706, Full = 46707;
    }

    const int Event = 6, Mystical = 13, RewardsADay = 3;
    /// <summary>The doors of a hero lie so far apart, and their numbers begin again after so many.</summary>
    const uint FirstDoor = 5_000_000, Apart = 5_000_000, Turns = 500;
    const double StaysOpen = 600;
    /// <summary>For what a run takes, less what its monsters leave.</summary>
    const double RunMinutes = 1;

    /// <param name="Crowd">Which of its map's crowds sees it.</param>
    sealed record Door(uint Id, SysNpcVo Row, uint Map, ulong Crowd, ushort X, ushort Y)
    {
        public HashSet<ulong> Inside { get; } = [];

        public PMapNpc Seen() => new() { id = Id, npcId = (uint)Row.npcId, x = X, y = Y, enterNum = (byte)Inside.Count };
    }

    /// <summary>A hero's own door, until it has paid. It outlives the world, and waits for who is away.</summary>
    sealed class Found
    {
        public uint Turn { get; set; }
        /// <summary>0 for none.</summary>
        public uint Kind { get; set; }
        public uint Map { get; set; }
        public ushort X { get; set; }
        public ushort Y { get; set; }
    }

    sealed class Finds
    {
        /// <summary>How many doors the hero has opened.</summary>
        public uint Opened { get; set; }
        public List<Found> Doors { get; set; } = [];
    }

    /// <summary>The door through which a hero went last.</summary>
    sealed class Way
    {
        public uint Door { get; set; }
    }

    sealed class Prizes
    {
        public ushort Taken { get; set; }
    }

    sealed class BehindDoor(PracticeWorld world, MysticalDoors doors) : DungeonRules(world)
    {
        public override ushort Admit(Hero hero, SysMapVo map) =>
            hero.Visit<Way>().Door == 0 ? MysticalDoors.Refused.Gone : base.Admit(hero, map);

        public override ulong CrowdOf(Hero hero) => hero.Visit<Way>().Door;

        /// <summary>A door is found once: who was gone stands before it again.</summary>
        public override bool TakesBack(Hero hero) => false;

        /// <summary>The door closes behind the last fight, so whoever is gone then has its part all the same.</summary>
        protected override bool IsMissing(Hero hero) => HasNotLeft(hero);

        /// <summary>Only in the usual dungeons do clients ask for the first wave.</summary>
        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            if (Wave == 0) NextWave();
        }

        public override void Reward(Hero killer, Beast beast) => RewardAll(beast);

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // Whoever leaves at once is paid, too.
            var prize = doors.Reward(hero, Place);
            AfterApplause(hero, () => hero.Send(prize));
            doors.Forget((uint)Place.Crowd);
            World.After(0, () => doors.Close((uint)Place.Crowd));
        }
    }

    readonly List<Door> doors = [];

    protected override void Register()
    {
        // The client names the door in the place of a server.
        Claim<Request_4_1>((_, wish) => IsBehindDoor(wish.mapid), (hero, wish) => Enter(hero, wish.mapid, wish.serverId));
        When<MapEntered>(entered =>
        {
            var (hero, place) = entered;
            foreach (var own in DoorsOf(hero))
                if (own.Map == place.Map && !doors.Exists(door => door.Id == NumberOf(hero, own.Turn)))
                    place.Send(Reply_4.write_4_36([PutUp(hero, own, place).Seen()]), except: hero);
            if (doors.FindAll(door => IsHere(door, entered.Place)) is { Count: > 0 } here)
                entered.Hero.Send(Reply_4.write_4_36(here.ConvertAll(door => door.Seen())));
        });
    }

    bool IsBehindDoor(uint map) => Rules.Row<SysMapVo>(map) is { type: Event, subtype: Mystical };

    protected internal override MapRules? RulesFor(SysMapVo map) => IsBehindDoor((uint)map.id) ? new BehindDoor(World, this) : null;

    static List<Found> DoorsOf(Hero hero)
    {
        // An older world knew only one of them.
        if (hero.State<Found>() is { Kind: not 0 } only)
        {
            hero.State<Finds>().Doors.Add(new() { Turn = Turns, Kind = only.Kind, Map = only.Map, X = only.X, Y = only.Y });
            only.Kind = 0;
        }
        return hero.State<Finds>().Doors;
    }

    static uint NumberOf(Hero hero, uint turn) => FirstDoor + turn * Apart + (uint)(hero.Id - Heroes.LastRobot);

    /// <summary>The door that a hero opens next.</summary>
    public static uint NextOf(Hero hero) => NumberOf(hero, hero.State<Finds>().Opened % Turns);

    static bool IsHere(Door door, Place? place) => (place?.Map, place?.Crowd) == (door.Map, door.Crowd);

    // ---- opening and closing

    /// <param name="kind">The row of the door, whose map lies behind it.</param>
    public void Open(Hero hero, uint kind)
    {
        var place = hero.Place!;
        var (x, y) = Digging.Beside(hero, place);
        var own = new Found { Turn = hero.State<Finds>().Opened++ % Turns, Kind = kind, Map = place.Map, X = x, Y = y };
        DoorsOf(hero).Add(own);
        place.Send(Reply_4.write_4_36([PutUp(hero, own, place).Seen()]));
    }

    Door PutUp(Hero hero, Found own, Place place)
    {
        var door = new Door(NumberOf(hero, own.Turn), Rules.Row<SysNpcVo>(own.Kind)!, own.Map, place.Crowd, own.X, own.Y);
        doors.Add(door);
        World.After(StaysOpen, () =>
        {
            if (!doors.Contains(door)) return;
            if (hero.Session != null) Forget(door.Id);
            Close(door.Id);
        });
        return door;
    }

    /// <summary>It has paid, or was open for long enough.</summary>
    void Forget(uint id)
    {
        if (World.Heroes.Find((id - FirstDoor) % Apart + Heroes.LastRobot) is { } hero) DoorsOf(hero).RemoveAll(door => NumberOf(hero, door.Turn) == id);
    }

    void Close(uint id)
    {
        if (doors.Find(door => door.Id == id) is not { } door) return;
        doors.Remove(door);
        foreach (var place in Other<Maps>().Lively.Where(place => IsHere(door, place))) place.Send(Reply_4.write_4_37([id]));
    }

    // ---- going in

    void Enter(Hero hero, uint map, uint id)
    {
        var door = doors.Find(door => door.Id == id && door.Row.mapid == map && IsHere(door, hero.Place));
        ushort code = door == null ? Refused.Gone
            : door.Inside.Count >= door.Row.enter_num && !door.Inside.Contains(hero.Id) ? Refused.Full : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_4.write_4_1(code, map, ""));
            return;
        }
        hero.Visit<Way>().Door = id;
        var place = hero.Place!;
        if (Other<Maps>().Travel(hero, map) != ResultCodes.Done || !door!.Inside.Add(hero.Id)) return;
        place.Send(Reply_4.write_4_38(id, (byte)door.Inside.Count));
    }

    /// <summary>The client says how many prizes were left before this one, and asks for none after the last.</summary>
    ByteStream Reward(Hero hero, Place place)
    {
        var prizes = hero.Today<Prizes>();
        uint kind = (uint)Rules.Rows<SysNpcVo>().First(row => row.mapid == place.Map).npcId;
        Goods[] gains = prizes.Taken < RewardsADay ? [.. Wages.For(hero.Level, RunMinutes), .. Rules.Drop(kind)] : [];
        hero.Goods.Grant(gains);
        return Reply_67.write_67_7(gains.Length > 0 ? prizes.Taken++ : prizes.Taken, RewardsADay, Goods.Records(gains));
    }
}
