namespace Realm.Practice.Features;

/// <summary>
/// The blood ruin: two hundred layers, of which only one can be played at a time, so that ten can share a map. A layer is passed with all
/// three stars. Each star pays once; claiming uses an attempt, while defeats and new tries are free.
/// </summary>
public sealed class BloodRuin : PracticeFeature
{
    static class Refused
    {
        public const ushort NoAttempts = 40861, OtherLayer = 40862, NothingPassed = 40863;
    }

    const uint Function = 508;
    /// <summary>The ruin, among the maps that are swept.</summary>
    const uint SweptPlace = 1;
    const byte AttemptsADay = 10, AllStars = 3;
    /// <summary>Who takes less has the star for it. The panel of the client counts the same.</summary>
    const double SecondsOfStar = 13;
    static readonly AchievementGroup passedLayers = new(4, 7);

    sealed class Descent
    {
        /// <summary>The furthest layer that was won, its most stars, and how many of them have paid.</summary>
        public uint Layer { get; set; }
        public byte Stars { get; set; }
        public byte Paid { get; set; }
        /// <summary>The stars of a victory whose reward still waits; 0 for none.</summary>
        public byte Waiting { get; set; }
    }

    sealed class Count
    {
        public byte Used { get; set; }
    }

    sealed class LayerRules(PracticeWorld world, BloodRuin ruin) : SoloFloorRules(world)
    {
        const double SecondsDown = 0.5;

        double began;

        /// <summary>A layer that is passed pays before the next; a new try for more stars gives up the reward of the last one.</summary>
        public override ushort Admit(Hero hero, SysMapVo map)
        {
            if (hero.State<Descent>().Waiting == AllStars) ruin.Take(hero);
            ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
                : AttemptsLeft(hero) == 0 ? BloodRuin.Refused.NoAttempts
                : ruin.Playable(hero)?.map_id != map.id ? BloodRuin.Refused.OtherLayer
                : ResultCodes.Done;
            if (code == ResultCodes.Done && hero.State<Descent>().Waiting != 0) hero.State<Descent>().Waiting = 0;
            return code;
        }

        /// <summary>The clock begins with the fight: its seconds are worth a star.</summary>
        public override void NextWave()
        {
            if (Wave == 0 && !IsOver)
            {
                SetClock(Place.Row.duration);
                began = World.Seconds;
            }
            base.NextWave();
        }

        protected override void Win(Hero hero)
        {
            byte stars = 1;
            if (hero.Character.Hp >= hero.HpFull - hero.Character.Hp) stars++;
            if (World.Seconds - began < SecondsOfStar) stars++;
            ruin.Win(hero, stars);
        }

        /// <summary>The dead may not ask for a map, and so could not try again. The guardian has had enough.</summary>
        protected override void Lose(Hero hero)
        {
            base.Lose(hero);
            foreach (var beast in Place.Beasts.Values) beast.NextStep = beast.NextAttack = double.PositiveInfinity;
            // Its client reports its death as well, which would strike it down once more.
            World.After(SecondsDown, () =>
            {
                if (hero.Place == Place && hero.Dead) World.Feature<Health>().Revive(hero);
            });
        }

        /// <summary>Who taps beside the result, or signs out, has its reward all the same.</summary>
        public override void Left(Hero hero)
        {
            ruin.Take(hero);
            base.Left(hero);
        }
    }

    List<SysAdventure> Layers => field ??= [.. Rules.Rows<SysAdventure>().OrderBy(layer => layer.order)];

    protected override void Register()
    {
        On<Request_8_76>((hero, _) =>
        {
            var gains = Take(hero);
            hero.Send(Reply_8.write_8_76(ResultCodes.Done));
            // The window of gains leads out when it closes. Without one nothing would.
            if (gains.Length > 0) Bag.ShowGains(hero, gains, RewardPopUp.BloodRuin);
            else if (hero.Place?.Rules is LayerRules rules) rules.SendOutside(hero);
        });
        Claim<Request_8_15>((_, wish) => wish.mapid == SweptPlace, (hero, wish) =>
        {
            var (code, gains) = Sweep(hero);
            hero.Send(Reply_8.write_8_15(code, wish.mapid, code == ResultCodes.Done ? [new PDungeonReward { goods = Goods.Records(gains) }] : [], []));
        });
        When<Entered>(entered =>
        {
            // Of a victory whose result the world did not survive.
            Take(entered.Hero);
            Send(entered.Hero);
            CountPassed(entered.Hero);
        });
        When<DayChanged>(day => Send(day.Hero));
        Order("ruin LAYERS", "sets how many layers of the blood ruin are passed", (hero, words) =>
        {
            int passed = Math.Clamp(int.Parse(words[0]), 0, Layers.Count);
            var way = hero.State<Descent>();
            (way.Layer, way.Stars, way.Paid, way.Waiting) = passed == 0 ? (0u, (byte)0, (byte)0, (byte)0) : (Layers[passed - 1].id, AllStars, AllStars, (byte)0);
            Send(hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Layers.Exists(layer => layer.map_id == map.id) ? new LayerRules(World, this) : null;

    static int AttemptsLeft(Hero hero) => Math.Max(0, AttemptsADay - hero.Today<Count>().Used);

    void Send(Hero hero) => hero.Send(Reply_8.write_8_74(hero.State<Descent>().Layer, hero.State<Descent>().Stars, (byte)AttemptsLeft(hero), AttemptsADay));

    // ---- how far a hero has come

    /// <summary>The layer that comes next, or the present one while it lacks a star; none when all are passed.</summary>
    SysAdventure? Playable(Hero hero)
    {
        var way = hero.State<Descent>();
        int reached = Layers.FindIndex(layer => layer.id == way.Layer);
        return Layers.ElementAtOrDefault(way.Stars == AllStars ? reached + 1 : Math.Max(0, reached));
    }

    bool HasPassed(Hero hero, uint layer)
    {
        var way = hero.State<Descent>();
        int asked = Layers.FindIndex(one => one.id == layer), reached = Layers.FindIndex(one => one.id == way.Layer);
        return asked >= 0 && (asked < reached || asked == reached && way.Stars == AllStars);
    }

    void CountPassed(Hero hero) => Other<Achievements>().Raise(hero, passedLayers, (uint)Layers.Count(layer => HasPassed(hero, layer.id)));

    /// <summary>Whether a slot for blood gear is open.</summary>
    public bool HasOpened(Hero hero, byte slot) => Rules.Row<SysBloodActivate>(slot) is not { } rule || HasPassed(hero, rule.id);

    // ---- a victory

    void Win(Hero hero, byte stars)
    {
        if (Playable(hero) is not { } layer) return;
        var way = hero.State<Descent>();
        if (way.Layer != layer.id) (way.Layer, way.Stars, way.Paid) = (layer.id, 0, 0);
        (way.Stars, way.Waiting) = (Math.Max(way.Stars, stars), stars);
        if (way.Stars == AllStars) CountPassed(hero);
        hero.Send(Reply_4.write_4_15(ResultCodes.Done));
        Send(hero);
        // First how many have paid before, then those that will now.
        hero.Send(Reply_8.write_8_75(layer.id, stars, [way.Paid, .. Enumerable.Range(1, stars).Where(star => star > way.Paid).Select(star => (byte)star)]));
    }

    /// <summary>For an attempt, the last layer that is passed pays its second star once more.</summary>
    (ushort Code, Goods[] Gains) Sweep(Hero hero)
    {
        if (!hero.HasOpen(Function)) return (MapRules.Refused.TooWeak, []);
        if (Layers.FindLast(layer => HasPassed(hero, layer.id)) is not { } layer) return (Refused.NothingPassed, []);
        Goods[] gains = Goods.From(layer.reward_2);
        ushort code = AttemptsLeft(hero) == 0 ? Refused.NoAttempts : hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return (code, []);
        hero.Today<Count>().Used++;
        Send(hero);
        return (code, gains);
    }

    Goods[] Take(Hero hero)
    {
        var way = hero.State<Descent>();
        var (stars, paid) = (way.Waiting, way.Paid);
        if (stars == 0) return [];
        way.Waiting = 0;
        if (stars <= paid || Layers.Find(one => one.id == way.Layer) is not { } layer) return [];
        way.Paid = stars;
        hero.Today<Count>().Used++;
        Goods[] gains = [.. Goods.From(new[] { layer.reward_1, layer.reward_2, layer.reward_3 }[paid..stars].SelectMany(tier => tier))];
        hero.Goods.Grant(gains);
        Send(hero);
        return gains;
    }
}
