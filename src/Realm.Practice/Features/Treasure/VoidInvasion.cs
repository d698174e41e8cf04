/*
 * Keeps a daily list of invaders on the field maps and ties each team fight to one of them.
 * Opening the dungeon makes BehindTheRift take a free invader through Challenge; a win or an empty
 * dungeon hands it back through Release. A beaten invader is Gone and a lost fight frees it again.
 * Once a whole field is Gone its captain turns Free, and some time after the captain falls the
 * others return. Changes of state are sent to the heroes on that map.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Invaders from the void stand in the fields. A team that sets out follows one of them; when all of a field are beaten their captain
/// comes, and pays twice.
/// </summary>
sealed class VoidInvasion : PracticeFeature
{
    const uint Function = 465;
    const int Dungeon = 2, Invasion = 33;
    const double RunMinutes = 4;
    const uint CaptainsRest = 300, SecondsToBreathe = 20;

    /// <summary>
    /// Sent to the client as a byte, so the order of the names fixes the numbers 0, 1 and 2.
    /// </summary>
    enum State : byte { Free, Challenged, Gone }

    sealed record Invader(ushort Id, uint Map, ushort X, ushort Y, bool IsCaptain)
    {
        public State State { get; set; }
        /// <summary>Until then it lets nobody come near.</summary>
        public uint Busy { get; set; }

        /// <summary>When a captain's whole field is back; 0 while it is not beaten.</summary>
        public uint Returns { get; set; }

        public PInvasionNpc Seen() => new() { id = Id, x = X, y = Y, state = (byte)State, isBoss = IsCaptain, cd = Busy };
    }

    /// <summary>How they stand today. Each day they are all back.</summary>
    sealed class Front
    {
        public List<Invader> All { get; set; } = [];
    }

    sealed class BehindTheRift(PracticeWorld world, VoidInvasion invasion) : TeamRules(world)
    {
        Invader? invader;
        bool isBeaten;

        /// <summary>
        /// A refusal by the base rules comes first and is passed on as it is; only then are the
        /// hero's attempts looked at.
        /// </summary>
        public override ushort MayEnter(Hero hero, SysMapVo map) => base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code
            : World.Feature<Activities>().Left(hero, Function) == 0 ? TeamRefusal.NoAttempts : ResultCodes.Done;

        public override void Open()
        {
            base.Open();
            // Null when no invader of the field is free. The fight then goes on with single pay,
            // and Release has nothing to hand back.
            invader = invasion.Challenge(Place.Map);
        }

        public override void Left(Hero hero)
        {
            base.Left(hero);
            // A team that leaves without a win gives its invader back here, with isBeaten still
            // false.
            if (Place.Heroes.Count == 0) Release();
        }

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // Whoever leaves at once is paid, too.
            var gains = invasion.Reward(hero, Place, invader is { IsCaptain: true } ? 2ul : 1);
            AfterApplause(hero, () => Bag.ShowGains(hero, gains, RewardPopUp.VoidInvasion));
            isBeaten = true;
            // Put off, because Release clears invader: done at once, a later Win for a teammate
            // would no longer see a captain and would pay single.
            World.After(0, Release);
        }

        void Release()
        {
            // May be called both from Win and from Left. Clearing invader makes the second call do
            // nothing.
            if (invader != null) invasion.Release(invader, isBeaten);
            invader = null;
        }
    }

    List<Invader> Invaders
    {
        get
        {
            // The day's list starts empty and is filled at the first look, which is how a new day
            // brings everyone back.
            var all = World.Today<Front>().All;
            if (all.Count > 0) return all;
            // The last spot of a row is its captain, who starts as Gone. Ids run on across rows:
            // with two rows of five spots, the captains are 5 and 10.
            foreach (var row in Rules.Rows<SysMonsterInvasion>())
                foreach (var (i, at) in row.born.Index())
                    all.Add(new((ushort)(all.Count + 1), row.map, (ushort)at[0], (ushort)at[1], IsCaptain: i == row.born.Length - 1)
                        { State = i == row.born.Length - 1 ? State.Gone : State.Free });
            return all;
        }
    }

    protected override void Register()
    {
        // Fights do not outlive the world. A team that comes back to one challenges its invader anew.
        When<Started>(_ => Invaders.FindAll(one => one.State == State.Challenged).ForEach(one => one.State = State.Free));
        Every(1, () =>
        {
            foreach (var captain in Invaders.FindAll(one => one.Returns != 0 && !World.IsAhead(one.Returns, CaptainsRest)))
            {
                // Cleared so that the next pass, a second later, does not bring the field back
                // again.
                captain.Returns = 0;
                // The captain itself stays Gone until its field is beaten anew.
                Of(captain.Map).FindAll(one => !one.IsCaptain).ForEach(Return);
            }
        });
        On<Request_140_4>((hero, _) => SendAttempts(hero));
        On<Request_140_1>((hero, _) => Show(hero));
        When<Entered>(entered => SendAttempts(entered.Hero));
        When<MapEntered>(entered => Show(entered.Hero));
        When<ActivityDone>(done =>
        {
            if (done.Id == Function) SendAttempts(done.Hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        map is { type: Dungeon, subtype: Invasion } ? new BehindTheRift(World, this) : null;

    List<Invader> Of(uint map) => Invaders.FindAll(one => one.Map == map);

    void Show(Hero hero)
    {
        if (!hero.HasOpen(Function) || hero.Place is not { } place) return;
        var here = Of(place.Map).FindAll(one => one.State != State.Gone);
        if (here.Count > 0) hero.Send(Reply_140.write_140_1(here.ConvertAll(one => one.Seen())));
    }

    void SendAttempts(Hero hero)
    {
        var activities = Other<Activities>();
        // Capped before the cast: 300 used attempts are sent as 255, where a bare cast would give
        // 44.
        hero.Send(Reply_140.write_140_4((byte)Math.Min(byte.MaxValue, activities.Used(hero, Function)), (byte)activities.Allowed(hero, Function)));
    }

    // ---- how they fare

    Invader? Challenge(uint dungeon)
    {
        uint field = Rules.Rows<SysMonsterInvasion>().First(row => row.copy == dungeon).map;
        // Takes the first free one in list order. The captain becomes free only when the others
        // are Gone, so it is met alone.
        var free = Of(field).Find(one => one.State == State.Free);
        if (free != null) Change(free, State.Challenged);
        return free;
    }

    void Release(Invader invader, bool won)
    {
        // The list may have been replaced by a new day's during the fight. Invader is a record, so
        // Contains compares values, State, Busy and Returns included.
        if (!Invaders.Contains(invader)) return;
        Change(invader, won ? State.Gone : State.Free);
        // Read after Change, so the invader just beaten counts as Gone. With four invaders and a
        // captain, the fourth win finds all five Gone and frees the captain.
        var all = Of(invader.Map);
        if (!won)
        {
            invader.Busy = World.Timestamp + SecondsToBreathe;
            SendTo(invader.Map, Reply_140.write_140_3(invader.Id, invader.Busy));
        }
        else if (invader.IsCaptain) invader.Returns = World.Timestamp + CaptainsRest;
        else if (all.TrueForAll(one => one.State == State.Gone)) all.FindAll(one => one.IsCaptain).ForEach(Return);
    }

    void Change(Invader invader, State state)
    {
        invader.State = state;
        SendTo(invader.Map, Reply_140.write_140_2(invader.Id, (byte)state, invader.IsCaptain));
    }

    /// <summary>
    /// Sends the whole invader and not just its state, since Show leaves out those that are Gone
    /// and a client may not know its place.
    /// </summary>
    void Return(Invader invader)
    {
        invader.State = State.Free;
        SendTo(invader.Map, Reply_140.write_140_1([invader.Seen()]));
    }

    void SendTo(uint map, ByteStream news)
    {
        foreach (var hero in Other<Maps>().Lively.Where(place => place.Map == map).SelectMany(place => place.Heroes))
            if (hero.HasOpen(Function)) hero.Send(news);
    }

    Goods[] Reward(Hero hero, Place place, ulong times)
    {
        Goods[] gains = [.. Wages.For(hero.Level, RunMinutes).Select(wage => wage with { Count = Wages.Due(wage.Count, hero, place) }), .. Rules.Drop(place.Map), .. Other<Loot>().Pieces(hero, place.Row.lvl + 5, 1)];
        // Doubles counts but leaves equipment single: 100 of a good become 200, while a piece of
        // gear stays as it was.
        if (times > 1) gains = [.. gains.Select(gain => Goods.IsEquipment(gain.Id) ? gain : gain with { Count = gain.Count * times })];
        // An attempt is counted here, on the way from Win, so a lost fight does not reach this
        // line.
        Other<Activities>().Count(hero, Function);
        hero.Goods.Grant(gains);
        return gains;
    }
}
