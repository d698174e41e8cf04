namespace Realm.Practice.Features;

/// <summary>What works on a hero for a while: the buffs of its skills, and potions.</summary>
sealed class Buffs : PracticeFeature
{
    const byte ForSeconds = 2;
    const int OnAttributes = 1, ByRate = 1;

    /// <summary>The client says when a buff is over; for one that could not, the world waits so many seconds longer.</summary>
    const double Grace = 3;
    /// <summary>Of a buff that the main screen lists, the client does not tell the end.</summary>
    const uint Listed = 1;
    const uint LongestBought = 7 * 24 * 3600;

    /// <summary>
    /// By so much, in ten thousandths, do all buffs raise an attribute of which only the hero's client has told. Its skills, its pets and its star gear
    /// together come to less.
    /// </summary>
    const long MostTold = 10_000;

    /// <summary>Who has been untouchable can be struck for three times as long before it is so again.</summary>
    const int Exposed = 3;

    /// <summary>
    /// What a buff keeps a hero from, by the attribute that it names: bits of its state. Clients work out the states of all others, and wait to be
    /// told that of their own hero.
    /// </summary>
    static readonly Dictionary<int, uint> states = new()
    {
        [Stunned] = Walking | Skills, [Silenced] = Skills, [Asleep] = Walking | Skills | Waking, [Untouchable] = 1 << 4, [Bound] = Walking,
        [Sober] = 1 << 10, [Winded] = 1 << 11, [Drained] = 1 << 12, [Frozen] = Walking | Skills | 1 << 15,
    };

    const int Stunned = 1000, Silenced = 1001, Asleep = 1002, Untouchable = 1006, Bound = 1007, Sober = 1017, Winded = 1018, Drained = 1019, Frozen = 1027;
    const uint Walking = 1, Skills = 2, Waking = 4;

    /// <summary>What its skills and its foes have put on it, by the number of the buff, and until when.</summary>
    sealed class Working : Dictionary<uint, (SysBuffVo Row, double Ends, bool IsTold)>
    {
        /// <summary>Until when its client's word makes it untouchable no more.</summary>
        public double Exposed { get; set; }

        /// <summary>The state that its client was told of last.</summary>
        public uint State { get; set; }
    }

    /// <summary>What was paid for, by the number of the buff, and until when. It outlasts a broken line, and the world.</summary>
    sealed class Bought
    {
        public SortedDictionary<uint, uint> Ends { get; set; } = [];
    }

    protected override void Register()
    {
        When<Entered>(entered => GoOn(entered.Hero));
        On<Request_3_2>((hero, _) => hero.Send(Reply_3.write_3_2(Records(hero))));
        On<Request_35_2>((hero, add) =>
        {
            if (add.type != ActorKind.Player || add.objectId != hero.Id || Row(add.buffId, add.lvl) is not { } buff) return;
            double seconds = buff.last_val / 1000.0;
            var working = hero.Visit<Working>();
            if (Array.Exists(buff.valueArray, static row => row is [Untouchable, ..]))
            {
                if (World.Seconds < working.Exposed) return;
                working.Exposed = World.Seconds + (1 + Exposed) * seconds;
            }
            working[add.buffId] = (buff, World.Seconds + seconds, true);
            // Passive skills that answer a harmful state wait for this list.
            if (buff.is_debuff) hero.Send(Reply_3.write_3_2(Records(hero)));
            Changed(hero);
        });
        On<Request_35_4>((hero, gone) =>
        {
            if (gone.type == ActorKind.Player && gone.objectId == hero.Id) End(hero, gone.buffId);
        });
        Every(Maps.Beat, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                foreach (var (id, buff) in hero.Visit<Working>())
                    if (World.Seconds > buff.Ends + (buff.Row.ui == Listed ? 0 : Grace)) End(hero, id);
        });
        // A potion has a buff of its own number.
        foreach (var item in Rules.Rows<SysItemVo>())
            if (Row((uint)item.id, 1) is { } potion) Other<Bag>().AddUse((uint)item.id, use => Drink(use, potion));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        Dictionary<(int, int), long>? told = null;
        foreach (var (buff, _, isTold) in hero.Visit<Working>().Values.Where(buff => buff.Row.type == OnAttributes))
            foreach (var row in buff.valueArray)
            {
                if (row is not [var id, var mode, var value, ..]) continue;
                long change = buff.is_debuff ? -value : value;
                if (isTold && change > 0)
                {
                    long before = (told ??= []).GetValueOrDefault((id, mode));
                    told[(id, mode)] = before + (change = Math.Min(change, MostTold - before));
                }
                sum.AddPassing((uint)id, amount: mode == ByRate ? 0 : change, rate: mode == ByRate ? change : 0);
            }
    }

    /// <summary>Puts a buff on a hero and tells its client.</summary>
    public void Put(Hero hero, uint id, double seconds)
    {
        hero.Visit<Working>()[id] = (Row(id, 1) ?? throw new ArgumentException($"There is no buff {id}."), World.Seconds + seconds, false);
        hero.Send(Reply_3.write_3_2(Records(hero)));
        Changed(hero);
    }

    /// <summary>Puts one on that was paid for: it adds to what is left of the last.</summary>
    public void Buy(Hero hero, uint id, uint seconds)
    {
        var ends = hero.State<Bought>().Ends;
        uint from = ends.TryGetValue(id, out uint last) && World.IsAhead(last, LongestBought) ? last : World.Timestamp;
        ends[id] = Math.Min(from + seconds, World.Timestamp + LongestBought);
        Put(hero, id, ends[id] - World.Timestamp);
    }

    void GoOn(Hero hero)
    {
        foreach (var (id, end) in hero.State<Bought>().Ends.ToArray())
            if (World.IsAhead(end, LongestBought) && Row(id, 1) != null) Put(hero, id, end - World.Timestamp);
    }

    /// <summary>Takes it away before its time.</summary>
    public void Lift(Hero hero, uint id)
    {
        if (!hero.Visit<Working>().Remove(id)) return;
        hero.State<Bought>().Ends.Remove(id);
        hero.Send(Reply_3.write_3_2(Records(hero)));
        Changed(hero);
    }

    SysBuffVo? Row(uint id, uint level) => Rules.Row<SysBuffVo>(id * 100 + level);

    static void End(Hero hero, uint id)
    {
        if (!hero.Visit<Working>().Remove(id)) return;
        hero.State<Bought>().Ends.Remove(id);
        Changed(hero);
    }

    static void Changed(Hero hero)
    {
        hero.Remeasure();
        var working = hero.Visit<Working>();
        uint now = 0;
        foreach (var (buff, _, _) in working.Values)
            foreach (var row in buff.valueArray)
                if (row.Length > 0) now |= states.GetValueOrDefault(row[0]);
        if (now == working.State) return;
        working.State = now;
        hero.SendAround(Reply_35.write_35_5(ActorKind.Player, hero.Id, now));
    }

    List<PBuff> Records(Hero hero) =>
        [.. hero.Visit<Working>().Values.Where(buff => buff.Ends > World.Seconds)
            .Select(buff => Record(buff.Row, buff.Ends - World.Seconds))];

    static PBuff Record(SysBuffVo buff, double seconds) => new()
    {
        id = (uint)buff.id, lvl = (byte)buff.lvl, isDebuff = buff.is_debuff ? (byte)1 : (byte)0, type = ForSeconds,
        val = (uint)Math.Ceiling(seconds), lastEffectTime = (uint)(buff.last_interval / 1000), overlap = 1,
    };

    /// <summary>Whether a hero can get back HP or MP, by the number of the attribute. Its client minds the same of all that it heals by itself.</summary>
    public static bool CanRestore(Hero hero, uint what) =>
        (hero.Visit<Working>().State & (what == Attr.Hp ? states[Winded] : what == Attr.Mp ? states[Drained] : 0)) == 0;

    /// <summary>Spends a potion, unless it would do nothing.</summary>
    public static ushort Spend(ItemUse use, params IEnumerable<uint> restored) =>
        (use.Hero.Visit<Working>().State & states[Sober]) == 0 && restored.All(what => CanRestore(use.Hero, what)) ? use.Spend() : Bag.Refused.OutOfBreath;

    ushort Drink(ItemUse use, SysBuffVo potion)
    {
        var hero = use.Hero;
        ushort code = Spend(use, potion.valueArray.Where(static row => row.Length > 0).Select(static row => (uint)row[0]));
        if (code != ResultCodes.Done) return code;
        // A client that fights alone knows better than the world what its hero lacks: it is handed the potion's buff, not the sum.
        if (hero.Place is not { IsSynchronised: true })
            hero.Send(Reply_3.write_3_2([.. Records(hero), .. Enumerable.Repeat(Record(potion, 1), use.Count)]));
        foreach (var row in potion.valueArray)
            if (row is [var what, _, var amount, ..])
                Health.Restore(hero, what == Attr.Hp ? (ulong)amount * use.Count : 0, what == Attr.Mp ? (uint)amount * use.Count : 0);
        return code;
    }
}
