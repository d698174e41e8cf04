namespace Realm.Practice.Features;

/// <summary>
/// Weddings: couples book one of the day's times, and when it comes there is a feast, with a ceremony that makes them married. If nobody begins it,
/// they have their money back. Petra and Ansel renew their vows every evening, so that there is always a feast to go to.
/// </summary>
sealed partial class Weddings : PracticeFeature
{
    static class Refused
    {
        public const ushort NotEngaged = 55231, HasTime = 55232, TooLate = 55233, NoWedding = 55234, NotYours = 55235, PartnerIsMissing = 55236, NoTime = 55237,
            NoFireworks = 55238, Quicker = 55239, EnoughBalloons = 55240, NotAtWedding = 55241, BadWish = 55242, Said = 55243;
    }

    const uint Map = 41000;
    const int MapKind = 8;
    const int FirstMinute = 10 * 60, LastMinute = 22 * 60, Step = 30, AlwaysFree = 12 * 60 + 30, Vows = 21 * 60;
    const uint ReadyBefore = 300, Lasts = 900, ADay = 24 * 3600, Minute = 60;
    const byte Free = 0, Taken = 1, Past = 2;

    enum Stage : byte { Booked, Ready, Open, Ceremony, Over }

    sealed class Wedding
    {
        /// <summary>Also the number of its crowd.</summary>
        public uint Number { get; set; }
        public ulong A { get; set; }
        public ulong B { get; set; }
        /// <summary>From 1.</summary>
        public byte Kind { get; set; }
        public uint Time { get; set; }
        public Stage Stage { get; set; }
        /// <summary>They are married already, and only say it again.</summary>
        public bool IsRenewal { get; set; }
        public ulong Payer { get; set; }
        public uint Money { get; set; }
        public ulong Paid { get; set; }
        /// <summary>Since when both stand at the altar; 0 while one of them is missing.</summary>
        public uint Together { get; set; }
        /// <summary>The couple was asked to begin.</summary>
        public bool IsCalled { get; set; }
        public uint Heat { get; set; }
        public int Goals { get; set; }
        public SortedDictionary<ulong, Part> Parts { get; set; } = [];

        public bool Has(ulong id) => id == A || id == B;
        public bool IsOn => Stage is Stage.Open or Stage.Ceremony;
    }

    /// <summary>What a guest has done and got.</summary>
    sealed class Part
    {
        public byte[] Fireworks { get; set; } = new byte[3];
        public byte Balloons { get; set; }
        public byte Wishes { get; set; }
        public uint Gold { get; set; }
    }

    sealed class Calendar
    {
        public uint LastNumber { get; set; }
        public List<Wedding> Planned { get; set; } = [];
        /// <summary>The day on which Petra and Ansel have last renewed their vows.</summary>
        public int LastVows { get; set; }
    }

    Couples Couples => Other<Couples>();
    List<Wedding> Planned => World.State<Calendar>().Planned;
    Wedding? Now => Planned.Find(static one => one.IsOn);

    protected override void Register()
    {
        On<Request_152_2>((hero, _) => hero.Send(Reply_152.write_152_2(Times())));
        On<Request_152_3>((hero, wish) => hero.Send(Reply_152.write_152_3(Book(hero, wish.roomId, wish.type), wish.roomId)));
        On<Request_152_11>((hero, _) => hero.Send(Reply_152.write_152_11(Cancel(hero))));
        On<Request_152_40>((hero, _) => hero.Send(Reply_152.write_152_40(ResultCodes.Done, Now == null ? 0 : Map)));
        RegisterFeast();
        When<Entered>(entered => Welcome(entered.Hero));
        When<CoupleChanged>(change =>
        {
            if (change.IsOver && Planned.Find(one => one.Has(change.Couple.A) && one.Has(change.Couple.B)) is { } off) CallOff(off);
        });
        Every(1, Watch);
        Order("wedding now [KIND]", "has the hero's wedding begin at once", (hero, words) =>
        {
            if (words is not ["now", ..]) throw new ArgumentException("Say: wedding now.");
            var couple = Couples.Of(hero) ?? throw new ArgumentException("The hero is not engaged.");
            // Both of them have heard the order.
            if (Now is { } begun && begun.Has(hero.Id) && begun.Time == World.Timestamp) return;
            foreach (var other in Planned.FindAll(one => one.IsOn || one.Has(hero.Id))) CallOff(other);
            Add(couple, words.Length > 1 ? byte.Parse(words[1]) : (byte)1, World.Timestamp).IsRenewal = couple.IsMarried;
            Watch();
        });
    }

    // ---- the day's times

    uint At(int minutes) => (uint)new DateTimeOffset(World.Now.Date, World.Now.Offset).AddMinutes(minutes).ToUnixTimeSeconds();
    static ushort RoomOf(int minutes) => (ushort)((minutes - FirstMinute) / Step + 1);
    static int MinutesOf(ushort room) => FirstMinute + (room - 1) * Step;
    static bool IsRoom(ushort room) => room != 0 && MinutesOf(room) <= LastMinute;

    List<PMarryRoom> Times() =>
        [.. Enumerable.Range(1, RoomOf(LastMinute)).Select(room => new PMarryRoom { roomId = (ushort)room, time = (ushort)MinutesOf((ushort)room), state = StateOf((ushort)room) })];

    byte StateOf(ushort room)
    {
        const int OneIn = 5;
        int minutes = MinutesOf(room);
        uint time = At(minutes);
        return time <= World.Timestamp ? Past
            : minutes == Vows || Planned.Exists(one => one.Time == time) ? Taken
            // Other people marry, too.
            : minutes != AlwaysFree && (World.Day + room * 3) % OneIn == 0 ? Taken : Free;
    }

    ushort Book(Hero hero, ushort room, byte kind)
    {
        if (Couples.Of(hero) is not { IsMarried: false } couple) return Refused.NotEngaged;
        if (Planned.Exists(one => one.Has(hero.Id))) return Refused.HasTime;
        if (!IsRoom(room) || StateOf(room) != Free) return Refused.TooLate;
        if (Rules.Rows<SysLoveChoic>().ElementAtOrDefault(kind - 1) is not { } row) return ResultCodes.NotOffered;
        var price = new Goods(Money.OfType((uint)row.monetype), (ulong)row.diam);
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        var wedding = Add(couple, kind, At(MinutesOf(room)));
        (wedding.Payer, wedding.Money, wedding.Paid) = (hero.Id, price.Id, price.Count);
        TellTime(wedding);
        return code;
    }

    Wedding Add(Couple couple, byte kind, uint time)
    {
        var calendar = World.State<Calendar>();
        var wedding = new Wedding { Number = ++calendar.LastNumber, A = couple.A, B = couple.B, Kind = kind, Time = time };
        calendar.Planned.Add(wedding);
        return wedding;
    }

    /// <summary>Until the guests set out.</summary>
    ushort Cancel(Hero hero)
    {
        if (Planned.Find(one => one.Has(hero.Id)) is not { } wedding) return Refused.NoTime;
        if (wedding.Stage != Stage.Booked) return Refused.TooLate;
        CallOff(wedding);
        return ResultCodes.Done;
    }

    /// <summary>There is no wedding. Who has paid for it gets it back, unless the ceremony was held.</summary>
    void CallOff(Wedding wedding)
    {
        bool wasTold = wedding.Stage is not Stage.Booked, wasHeld = wedding.Stage == Stage.Ceremony;
        Planned.Remove(wedding);
        if (!wasHeld && wedding.Paid > 0 && World.Heroes.Find(wedding.Payer) is { } payer)
            Other<Mail>().Send(payer, "Your Wedding", wasTold || !World.IsAhead(wedding.Time, ADay)
                ? "The candles were lit, the cake was there, and nobody said yes. Here is what you paid. The cake is gone; the organist was hungry."
                : "Your time in the wedding book is free again, and the cake had not gone into the oven yet. Here is what you paid.",
                new Goods(wedding.Money, wedding.Paid));
        wedding.Stage = Stage.Over;
        if (wasTold) TellAll(wedding);
        TellTime(null, wedding);
        CloseFeast(wedding);
    }

    // ---- the hours go by

    void Watch()
    {
        RenewVows();
        foreach (var wedding in Planned.ToList())
        {
            // One evening with a wrong clock must not keep a couple waiting for years.
            if (!World.IsAhead(wedding.Time + Lasts, ADay))
            {
                CallOff(wedding);
                continue;
            }
            var due = wedding.Stage == Stage.Ceremony ? Stage.Ceremony : World.SecondsTo(wedding.Time, ADay) switch { 0 => Stage.Open, <= ReadyBefore => Stage.Ready, _ => Stage.Booked };
            if (due != wedding.Stage)
            {
                wedding.Stage = due;
                TellAll(wedding);
            }
            if (wedding.Stage == Stage.Open) CallToAltar(wedding);
        }
    }

    void RenewVows()
    {
        var calendar = World.State<Calendar>();
        uint time = At(Vows);
        if (calendar.LastVows == World.Day || World.Timestamp + ReadyBefore < time || World.Timestamp >= time + Lasts / 2) return;
        calendar.LastVows = World.Day;
        if (World.Heroes.Find("Petra") is { IsWanderer: true } petra && Couples.Of(petra) is { IsMarried: true } couple)
            Add(couple, (byte)(World.Day % 3 + 1), time).IsRenewal = true;
    }

    // ---- what clients are told

    void Welcome(Hero hero)
    {
        if (Planned.Find(one => one.Has(hero.Id)) is { } own) hero.Send(TimeOf(own));
        if (Planned.Find(static one => one.Stage is Stage.Ready || one.IsOn) is { } wedding && Concerns(wedding, hero)) hero.Send(News(wedding, hero));
    }

    ByteStream TimeOf(Wedding? wedding) => wedding == null ? Reply_152.write_152_4(0, 0, 0)
        : Reply_152.write_152_4(RoomOf((int)((wedding.Time - At(0)) / Minute)), World.SecondsTo(wedding.Time, ADay), 1);

    void TellTime(Wedding? wedding, Wedding? off = null)
    {
        foreach (ulong id in (ReadOnlySpan<ulong>)[(wedding ?? off)!.A, (wedding ?? off)!.B]) World.Heroes.Find(id)?.Send(TimeOf(wedding));
    }

    void TellAll(Wedding wedding)
    {
        foreach (var hero in World.Heroes.Playing)
            if (Concerns(wedding, hero)) hero.Send(News(wedding, hero));
    }

    /// <summary>A player's friends are welcome at any level. The vows of Petra and Ansel are for those who know the matchmaker.</summary>
    bool Concerns(Wedding wedding, Hero hero) => hero.HasOpen(Couples.Function) || !wedding.IsRenewal && IsInvited(wedding, hero);

    /// <summary>The friends of both are invited.</summary>
    bool IsInvited(Wedding wedding, Hero hero) => !wedding.Has(hero.Id)
        && (World.Heroes.Find(wedding.A) is { } a && Friends.AreFriends(hero, a) || World.Heroes.Find(wedding.B) is { } b && Friends.AreFriends(hero, b));

    ByteStream News(Wedding wedding, Hero hero)
    {
        PMapRole a = World.Heroes.Find(wedding.A)?.Seen() ?? new(), b = World.Heroes.Find(wedding.B)?.Seen() ?? new();
        // Each of these brings another card. One an evening will do for vows that were heard before.
        bool isOld = wedding is { IsRenewal: true, Stage: Stage.Ceremony };
        uint next = World.IsAhead(wedding.Time, ADay) ? wedding.Time : wedding.Time + Lasts;
        return Reply_152.write_152_10((byte)wedding.Stage, 0, a.id, a.job, a.level, a.name, a.sex, a.customIcon, a.turnLvl, b.id, b.job, b.level, b.name, b.sex, b.turnLvl,
            b.customIcon, World.SecondsTo(next, ADay), wedding.Number, wedding.Kind, IsInvited(wedding, hero) && !isOld, Map);
    }
}
