namespace Realm.Practice.Features;

/// <summary>
/// The evening fire of each guild on Banner Green. Whoever is there learns something every few seconds, may treat everybody, answers a quiz
/// and throws dice. An evening is saved, so that a new sign-in or a restart in its middle finds it as it was.
/// </summary>
sealed partial class Campfire : PracticeFeature
{
    static class Refused
    {
        public const ushort NotThere = 54201, IsOut = 54202, TreatedEnough = 54203, TooLate = 54204, Answered = 54205, TooFewRight = 54206, DiceAreAway = 54207;
    }

    const uint Function = 423, Hours = 1058, TreatThanks = 1033, FirstPrize = 1078;
    const uint Longest = 900, Payment = 6, Minute = 60;
    /// <summary>Payments of a minute, and those that a treat is worth.</summary>
    const ulong PaymentsAMinute = 10, PaymentsATreat = 5;
    const int CompanyWanted = 5, BonusOfCompany = 20, BonusOfTreat = 5, MostBonus = 70, Whole = 100;
    static readonly (uint Merit, uint Fund, uint Activity) aMinute = (4, 4, 2);

    sealed class Evening
    {
        public uint Start { get; set; }
        /// <summary>0 while no fire burns.</summary>
        public uint End { get; set; }
        public SortedDictionary<ulong, Party> Parties { get; set; } = [];
    }

    /// <summary>What has happened at the fire of one guild.</summary>
    sealed class Party
    {
        public List<uint> Questions { get; set; } = [];
        /// <summary>How many have been asked, and of how many the answer was told.</summary>
        public byte Asked { get; set; }
        public byte Told { get; set; }
        public int Treats { get; set; }
        public bool Rolls { get; set; }
        /// <summary>The best of the dice, when they have been put away.</summary>
        public List<ulong>? Ranking { get; set; }
        public SortedDictionary<ulong, Part> Parts { get; set; } = [];
    }

    /// <summary>One person's part in the evening.</summary>
    sealed class Part
    {
        public byte Treats { get; set; }
        public ulong Learned { get; set; }
        /// <summary>What of it came with treats.</summary>
        public ulong Eaten { get; set; }
        /// <summary>To the question that was asked last.</summary>
        public byte Answer { get; set; }
        public byte Answered { get; set; }
        public byte Right { get; set; }
        public List<byte> Dice { get; set; } = [];
    }

    Guilds Guilds => Other<Guilds>();
    Evening Tonight => World.State<Evening>();
    bool Burns => World.IsAhead(Tonight.End, Longest);
    /// <summary>Seconds since it was lit.</summary>
    int Clock => (int)((long)World.Timestamp - Tonight.Start);

    protected override void Register()
    {
        RegisterGames();
        On<Request_142_2>((hero, _) =>
        {
            ushort code = Treat(hero);
            hero.Send(Reply_142.write_142_2(code));
            if (code == ResultCodes.Done) Serve(hero, Guilds.GuildOf(hero));
        });
        On<Request_142_6>((hero, _) => hero.Send(Company(Guilds.GuildOf(hero))));
        When<Entered>(entered => Tell(entered.Hero));
        When<GuildJoined>(joined => Tell(joined.Hero));
        When<GuildLeft>(left =>
        {
            if (Tonight.Parties.GetValueOrDefault(left.Guild) is { } party)
            {
                party.Parts.Remove(left.Hero.Id);
                party.Ranking?.Remove(left.Hero.Id);
            }
            if (Burns) TellEnd(left.Hero);
        });
        When<GuildEnded>(ended => Tonight.Parties.Remove(ended.Guild));
        When<MapEntered>(entered =>
        {
            if (Burns && IsThere(entered.Hero)) Welcome(entered.Hero);
        });
        Every(1, Watch);
        World.Console.Add("fire [MINUTES]", "lights the evening fire, as if it had burnt for so many minutes", words =>
        {
            uint start = World.Timestamp - Minute * (words.Length > 0 ? uint.Parse(words[0]) : 0);
            if (Burns) (Tonight.Start, Tonight.End) = (start, start + Longest);
            else Light(start, start + Longest);
            Watch();
            return Burns ? "The fire burns." : "Only embers are left.";
        });
    }

    // ---- who is there

    /// <summary>Members whose client knows of the fire, wherever they are.</summary>
    IEnumerable<Hero> Members(ulong guild) => Guilds.Playing(guild).Where(hero => hero.HasOpen(Function));
    Hero[] Present(ulong guild) => [.. Members(guild).Where(IsThere)];
    bool IsThere(Hero hero) => hero.Place?.Map == PowerTransfers.GuildLand && Guilds.GuildOf(hero) != 0 && hero.HasOpen(Function);

    Party PartyOf(ulong guild)
    {
        if (!Tonight.Parties.TryGetValue(guild, out var party)) Tonight.Parties[guild] = party = new() { Questions = Draw() };
        return party;
    }

    static Part PartOf(Party party, Hero hero)
    {
        if (!party.Parts.TryGetValue(hero.Id, out var part)) party.Parts[hero.Id] = part = new();
        return part;
    }

    ByteStream Company(ulong guild) =>
        Reply_142.write_142_6((byte)Math.Min(byte.MaxValue, Present(guild).Length + GuestsOf(guild).Count), CompanyWanted);

    int BonusFor(ulong guild) =>
        Math.Min(MostBonus, (Present(guild).Length + GuestsOf(guild).Count >= CompanyWanted ? BonusOfCompany : 0) + BonusOfTreat * PartyOf(guild).Treats);

    // ---- the evening

    (uint Start, uint End) Timetable()
    {
        if (Rules.Row<SysMiscClient>(Hours)?.num is not [var days, [var hour, var minute], [var toHour, var toMinute]]
            || !days.Contains((uint)World.Now.DayOfWeek)) return default;
        var midnight = new DateTimeOffset(World.Now.Date, World.Now.Offset);
        return (At(hour, minute), At(toHour, toMinute));

        uint At(uint hours, uint minutes) => (uint)midnight.AddHours(hours).AddMinutes(minutes).ToUnixTimeSeconds();
    }

    void Light(uint start, uint end)
    {
        (Tonight.Start, Tonight.End, Tonight.Parties) = (start, end, []);
        foreach (var hero in World.Heroes.Playing) Tell(hero);
    }

    void Watch()
    {
        if (Tonight.End == 0)
        {
            var (start, end) = Timetable();
            if (start > World.Timestamp || World.Timestamp >= end) return;
            Light(start, end);
        }
        // One evening with a wrong clock must not burn for years.
        if (!World.IsAhead(Tonight.End, Longest) || !World.HasBegun(Tonight.Start))
        {
            PutOut();
            return;
        }
        foreach (var group in World.Heroes.Playing.Where(IsThere).GroupBy(Guilds.GuildOf).ToList())
        {
            Gather(group.Key, group.First().Place!);
            Play(group.Key);
            Entertain(group.Key);
            if (Clock % Payment == 0) Pay(group.Key);
        }
        SendGuestsHome(guild => Present(guild).Length == 0);
    }

    void PutOut()
    {
        // Who has thrown the dice gets the prizes, also when the world was away at the end.
        foreach (ulong guild in Tonight.Parties.Where(one => one.Value is { Rolls: true, Ranking: null }).Select(one => one.Key).ToList()) RankRolls(guild);
        (Tonight.End, Tonight.Parties) = (0, []);
        SendGuestsHome(_ => true);
        foreach (var hero in World.Heroes.Playing) TellEnd(hero);
    }

    // ---- what clients are told

    void Tell(Hero hero)
    {
        if (!Burns || Guilds.GuildOf(hero) is not (> 0 and var guild) || !hero.HasOpen(Function)) return;
        hero.Send(State());
        var party = PartyOf(guild);
        if (party.Rolls) TellDice(hero, party);
        if (party.Ranking is { Count: > 0 }) hero.Send(Ranking(party));
    }

    void Welcome(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        Gather(guild, hero.Place!);
        hero.Send(State());
        TellPart(hero, guild);
        foreach (var mate in Present(guild)) mate.Send(Company(guild));
        // Its window of the dice opens only when it hears of them by the fire.
        if (PartyOf(guild) is { Rolls: true, Ranking: null } party) World.After(1, () => TellDice(hero, party));
        Greet(hero);
    }

    ByteStream State() => Reply_142.write_142_1(Tonight.End, World.Timestamp + Payment);

    static void TellEnd(Hero hero)
    {
        hero.Send(Reply_142.write_142_10(0));
        hero.Send(Reply_142.write_142_1(0, 0));
    }

    void TellPart(Hero hero, ulong guild)
    {
        var part = PartOf(PartyOf(guild), hero);
        hero.Send(Reply_142.write_142_3(part.Treats, (uint)(BonusFor(guild) * Whole), part.Eaten, [new() { key = Goods.Experience, val = part.Learned }]));
    }

    // ---- experience and treats

    ulong PortionFor(Hero hero, ulong guild) =>
        Wages.Experience(hero.Level) / PaymentsAMinute * (ulong)(Whole + BonusFor(guild)) / Whole;

    void Pay(ulong guild)
    {
        foreach (var hero in Present(guild))
        {
            ulong gain = PortionFor(hero, guild);
            PartOf(PartyOf(guild), hero).Learned += gain;
            Other<Growth>().Learn(hero, gain);
            if (Other<Activities>().Used(hero, Function) == 0) Other<Activities>().Count(hero, Function);
            if (Clock % Minute == 0) Guilds.Contribute(hero, aMinute.Merit, aMinute.Fund, aMinute.Activity);
            hero.Send(State());
            TellPart(hero, guild);
        }
    }

    ushort Treat(Hero hero)
    {
        if (!Burns) return Refused.IsOut;
        if (!IsThere(hero)) return Refused.NotThere;
        var terms = Rules.Rows<SysCampfire>().First();
        var part = PartOf(PartyOf(Guilds.GuildOf(hero)), hero);
        if (part.Treats >= terms.limit) return Refused.TreatedEnough;
        ushort code = hero.Goods.Trade([new Goods(Money.OfType(terms.currency), terms.price)], Goods.From(Rules.Row<SysMiscClient>(TreatThanks)!.num));
        if (code == ResultCodes.Done) part.Treats++;
        return code;
    }

    /// <summary>Everybody by the fire eats.</summary>
    void Serve(Hero giver, ulong guild)
    {
        PartyOf(guild).Treats++;
        foreach (var hero in Present(guild))
        {
            ulong gain = PaymentsATreat * PortionFor(hero, guild);
            var part = PartOf(PartyOf(guild), hero);
            (part.Learned, part.Eaten) = (part.Learned + gain, part.Eaten + gain);
            Other<Growth>().Learn(hero, gain);
            TellPart(hero, guild);
        }
        Thank(giver, guild);
    }
}
