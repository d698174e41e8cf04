namespace Realm.Practice.Features;

/// <summary>Two who are engaged, or married, and what they share.</summary>
public sealed class Couple
{
    /// <summary>Who has proposed.</summary>
    public ulong A { get; set; }
    public ulong B { get; set; }
    public uint Engaged { get; set; }
    /// <summary>The day of the wedding; 0 before.</summary>
    public int Married { get; set; }
    public string OathA { get; set; } = "";
    public string OathB { get; set; } = "";
    public uint RingExp { get; set; }
    public ushort RingLevel { get; set; } = 1;
    public byte TreeLevel { get; set; }
    public uint TreeExp { get; set; }
    public byte Wishes { get; set; }
    /// <summary>How often a wanderer was asked to part. It wants to be asked twice.</summary>
    public int Partings { get; set; }

    public bool IsMarried => Married != 0;
    public bool Has(ulong id) => id == A || id == B;
    public ulong PartnerOf(ulong id) => id == A ? B : A;
}

/// <summary>Two are engaged, married, or neither any more.</summary>
public sealed record CoupleChanged(Couple Couple, bool IsOver = false) : WorldEvent;

/// <summary>
/// Who belongs to whom. One of a team of two asks the other, both promise something, and a wedding makes them a married couple; either may leave.
/// What they share is in <c>Couples.Shared.cs</c>, and the feast in <see cref="Weddings"/>.
/// </summary>
public sealed partial class Couples : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotTwo = 55201, SameSex = 55202, Taken = 55203, NotAsked = 55204, Single = 55205, NotMarried = 55206, BadOath = 55207,
            NoMaterial = 55208, TopRing = 55209, NoWish = 55210, BoughtToday = 55211, TreeGrows = 55212, TopTree = 55213, HasBox = 55214, NoBox = 55215,
            HadGift = 55216, NoQuestion = 55217, GiftWaits = 55218, EnoughWishes = 55219, SaysNo = 55220, IsYoung = 55221;
        /// <summary>The client offers to part without the other's word.</summary>
        public const ushort PartnerIsAway = 6120;
    }

    public const uint Function = 165;

    const byte Proposal = 1, Parting = 2;
    const byte Engaged = 1, Married = 2;
    const uint PriceOfParting = 4507, PriceOfLeaving = 4508;
    const double TimeToThink = 1.5, TimeToWrite = 4;
    const int LongestOath = 60, FirstCouples = 100;
    const uint OldFriends = 2600;

    static readonly string[] oaths =
    [
        "I'll carry the heavy bag. Always. Unless there is cake in it.", "You may have the last dumpling. I have thought about this for a long time.",
        "I promise to stand where the dragon looks first.", "I'll never again say that your hat is a lampshade.",
    ];

    sealed class Rolls
    {
        public List<Couple> Couples { get; set; } = [];
        /// <summary>Who married whom, and when: the earliest first. It stays when they part.</summary>
        public List<Wed> Weddings { get; set; } = [];
    }

    public sealed record Wed(ulong A, string NameA, ulong B, string NameB, uint Time);

    /// <summary>The question that waits for somebody's answer.</summary>
    sealed class Asked
    {
        public ulong By { get; set; }
        public byte About { get; set; }
    }

    List<Couple> Pairs => World.State<Rolls>().Couples;

    /// <summary>The first weddings of this world.</summary>
    public IReadOnlyList<Wed> FirstWeddings => World.State<Rolls>().Weddings;

    /// <summary>Petra and Ansel, who had married before anybody came.</summary>
    public IEnumerable<Wed> OldCouples => Pairs.Where(static one => one.IsMarried).Select(Both)
        .Where(static both => both is ({ IsWanderer: true }, { IsWanderer: true })).Select(static both => new Wed(both.A!.Id, both.A.Name, both.B!.Id, both.B.Name, 0));

    protected override void Register()
    {
        On<Request_152_1>((hero, _) => SendInfo(hero));
        On<Request_152_5>((hero, wish) => hero.Send(Reply_152.write_152_5(Propose(hero, World.Heroes.Find(wish.roleId)), wish.roleId)));
        On<Request_152_6>((hero, wish) => hero.Send(Reply_152.write_152_6(Part(hero, wish.isForce))));
        On<Request_152_7>((hero, answer) => hero.Send(Reply_152.write_152_7(Answer(hero, answer.type, answer.roleId, answer.isAgree), answer.roleId)));
        On<Request_152_25>((hero, promise) => hero.Send(Reply_152.write_152_25(Promise(hero, promise.oath))));
        RegisterShared();
        When<Started>(_ => Settle());
        When<Entered>(entered =>
        {
            if (Of(entered.Hero) is not null) entered.Hero.Send(State(entered.Hero));
        });
        // A question goes with whoever was to answer it.
        When<Left>(left =>
        {
            var asked = left.Hero.Visit<Asked>();
            if (World.Heroes.Find(asked.By) is not { } asker || asked.About == Parting && PartnerOf(asker) != left.Hero) return;
            asked.By = 0;
            asker.Send(asked.About == Parting ? Reply_152.write_152_6(Refused.PartnerIsAway) : Reply_152.write_152_5(Refused.PartnerIsAway, left.Hero.Id));
        });
        When<Deleted>(gone =>
        {
            if (Pairs.Find(one => one.Has(gone.Id)) is { } couple) End(couple);
        });
        When<Renamed>(renamed =>
        {
            if (PartnerOf(renamed.Hero) is not { } partner) return;
            partner.SendAround(State(partner));
            SendInfo(partner);
        });
        Order("partner NAME", "has somebody be the hero's betrothed at once", (hero, words) =>
        {
            var other = World.Heroes.Find(string.Join(' ', words)) ?? throw new ArgumentException("Nobody has this name.");
            // An order to everybody comes to the other one, too.
            if (other == hero || PartnerOf(hero) == other) return;
            if (Of(other) != null || Of(hero) != null) throw new ArgumentException("One of them belongs to somebody already.");
            Engage(hero, other);
        });
        Order("marriage DAYS", "marries the hero to its betrothed, so many days ago", (hero, words) =>
        {
            var couple = Of(hero) ?? throw new ArgumentException("The hero is not engaged.");
            Marry(couple);
            couple.Married = World.Day + 1 - Math.Max(1, int.Parse(words[0]));
            ShowBoth(couple);
        });
    }

    /// <summary>Petra and Ansel have been together for longer than anybody remembers.</summary>
    void Settle()
    {
        // They were about to write when the world stopped.
        foreach (var couple in Pairs.ToList())
            foreach (var one in People(couple))
                if (one.IsWanderer && (one.Id == couple.A ? couple.OathA : couple.OathB).Length == 0) Promise(one, oaths[(int)(one.Id % (ulong)oaths.Length)]);
        if (World.Heroes.Find("Petra") is not { IsWanderer: true } petra || World.Heroes.Find("Ansel") is not { IsWanderer: true } ansel || Of(petra) != null) return;
        const int Years = 3 * 365;
        Pairs.Add(new() { A = petra.Id, B = ansel.Id, Married = World.Day - Years, OathA = oaths[0], OathB = oaths[1], RingLevel = 3, TreeLevel = 3 });
    }

    // ---- questions

    public Couple? Of(Hero hero) => Pairs.Find(one => one.Has(hero.Id));
    public Hero? PartnerOf(Hero hero) => Of(hero) is { } couple ? World.Heroes.Find(couple.PartnerOf(hero.Id)) : null;
    /// <summary>Those of the two who have not been deleted.</summary>
    List<Hero> People(Couple couple) => [.. new[] { couple.A, couple.B }.Select(World.Heroes.Find).OfType<Hero>()];
    public (Hero? A, Hero? B) Both(Couple couple) => (World.Heroes.Find(couple.A), World.Heroes.Find(couple.B));

    /// <summary>Days of marriage, of which the wedding's is the first; 0 before.</summary>
    int DaysOf(Couple couple) => couple.IsMarried ? Math.Clamp(World.Day - couple.Married + 1, 1, ushort.MaxValue) : 0;

    static byte StateOf(Couple couple) => couple.IsMarried ? Married : Engaged;

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        if (Of(hero) is not { } couple || World.Heroes.Find(couple.PartnerOf(hero.Id)) is not { } partner) return;
        (record.loveState, record.loveId, record.loveName, record.loveTime) = (StateOf(couple), partner.Id, partner.Name, couple.Engaged);
        record.loveIntimate = hero.IsWanderer && partner.IsWanderer ? OldFriends : Friends.Intimacy(hero, partner);
    }

    protected internal override void Describe(Hero hero, PMapRole record)
    {
        if (Of(hero) is { } couple && World.Heroes.Find(couple.PartnerOf(hero.Id)) is { } partner)
            (record.loveState, record.loveId, record.loveName) = (StateOf(couple), partner.Id, partner.Name);
    }

    // ---- the proposal

    ushort Propose(Hero hero, Hero? other)
    {
        ushort code = Obstacle(hero, other);
        if (code != ResultCodes.Done) return code;
        Ask(hero, other!, Proposal);
        other!.Ask(yes =>
        {
            if (World.Heroes.Find(hero.Id) == hero) Answer(other, Proposal, hero.Id, yes);
        });
        return code;
    }

    /// <summary>Both must be there, alone with each other, and free.</summary>
    ushort Obstacle(Hero hero, Hero? other)
    {
        var team = Other<Teams>().Of(hero);
        return !hero.HasOpen(Function) ? ResultCodes.NotOpen : other is { IsWanderer: false } && !other.HasOpen(Function) ? Refused.IsYoung
            : other == null || team is not { Members.Count: 2, Robots.Count: 0 } || team.Leader != hero.Id || !team.Members.Contains(other.Id) || !other.IsOnline ? Refused.NotTwo
            : hero.Character.Sex == other.Character.Sex ? Refused.SameSex
            : Of(hero) != null || Of(other) != null ? Refused.Taken : ResultCodes.Done;
    }

    static void Ask(Hero hero, Hero other, byte about)
    {
        var asked = other.Visit<Asked>();
        (asked.By, asked.About) = (hero.Id, about);
        var seen = hero.Seen();
        other.Send(Reply_152.write_152_8(about, hero.Id, hero.Name, seen.turnLvl, seen.customIcon));
    }

    /// <summary>Only what was asked can be answered, and once.</summary>
    ushort Answer(Hero hero, byte about, ulong askerId, bool yes)
    {
        var asked = hero.Visit<Asked>();
        if (World.Heroes.Find(askerId) is not { } asker || asked.By != askerId || asked.About != about) return Refused.NotAsked;
        asked.By = 0;
        if (about == Parting) return AnswerParting(hero, asker, yes);
        ushort code = yes ? Obstacle(asker, hero) : ResultCodes.Done;
        bool agreed = yes && code == ResultCodes.Done;
        if (agreed) Engage(asker, hero);
        if (agreed && asker is { Session: null, IsWanderer: false }) Congratulate(asker, hero);
        asker.Send(Reply_152.write_152_9(about, agreed, true, hero.Seen()));
        // Clients say nothing of a no, and the one who has asked would wait for ever.
        if (!agreed) asker.Send(Reply_152.write_152_5(yes ? code : Refused.SaysNo, hero.Id));
        return code;
    }

    /// <summary>Whoever had to go before there was an answer reads it.</summary>
    void Congratulate(Hero hero, Hero partner) => Other<Mail>().Send(hero, "From the matchmaker",
        $"Dear {Mail.Name(hero)},|you were gone before you could hear it: {Mail.Name(partner)} has said yes! "
        + "Write your promise next to your wedding ring, and then come to me for a day.|Philippa Knot");

    void Engage(Hero hero, Hero other)
    {
        var couple = new Couple { A = hero.Id, B = other.Id, Engaged = World.Timestamp };
        Pairs.Add(couple);
        Other<Friends>().Unite(hero, other);
        ShowBoth(couple);
        foreach (var one in (ReadOnlySpan<Hero>)[hero, other])
            if (one.IsWanderer) World.After(TimeToWrite, () => Promise(one, oaths[World.Chance.Next(oaths.Length)]));
        World.Tell(new CoupleChanged(couple));
    }

    ushort Promise(Hero hero, string words)
    {
        if (Of(hero) is not { } couple) return Refused.Single;
        string oath = new([.. words.ReplaceLineEndings(" ").Trim().Where(letter => !char.IsControl(letter)).Take(LongestOath)]);
        if (oath.Length == 0) return Refused.BadOath;
        if (hero.Id == couple.A) couple.OathA = oath;
        else couple.OathB = oath;
        SendRing(couple);
        if (!couple.IsMarried) Broadcasts.Tell(hero, "You are engaged! Philippa the matchmaker will find you a day for the wedding.");
        return ResultCodes.Done;
    }

    // ---- the wedding

    /// <summary>The ceremony is over: they are married.</summary>
    public void Marry(Couple couple)
    {
        if (couple.IsMarried) return;
        (couple.Married, couple.TreeLevel) = (World.Day, 1);
        var register = World.State<Rolls>();
        if (Both(couple) is ({ } a, { } b) && register.Weddings.Count < FirstCouples) register.Weddings.Add(new(a.Id, a.Name, b.Id, b.Name, World.Timestamp));
        ShowBoth(couple);
        World.Tell(new CoupleChanged(couple));
    }

    // ---- parting

    ushort Part(Hero hero, bool alone)
    {
        if (Of(hero) is not { } couple) return Refused.Single;
        if (alone)
        {
            ushort code = hero.Goods.Take(Rules.Price(PriceOfLeaving));
            if (code == ResultCodes.Done) End(couple);
            return code;
        }
        var other = PartnerOf(hero);
        if (other is not { IsOnline: true }) return Refused.PartnerIsAway;
        ushort price = hero.Goods.Check([Rules.Price(PriceOfParting)], []);
        if (price != ResultCodes.Done) return price;
        Ask(hero, other, Parting);
        if (other.IsWanderer)
            World.After(TimeToThink, () =>
            {
                if (World.Heroes.Find(hero.Id) == hero && Of(hero) == couple) Answer(other, Parting, hero.Id, couple.Partings++ > 0);
            });
        return ResultCodes.Done;
    }

    /// <summary>The matchmaker parts only those who are married. Nobody stays engaged for ever to somebody who does not come back.</summary>
    public void OfferToLeave(Hero hero)
    {
        if (Of(hero) is { IsMarried: false } && PartnerOf(hero) is not { IsOnline: true }) World.After(0, () => hero.Send(Reply_152.write_152_6(Refused.PartnerIsAway)));
    }

    /// <summary>Who has asked pays, and only now.</summary>
    ushort AnswerParting(Hero hero, Hero asker, bool yes)
    {
        // Both have asked at once, or one has gone without a word: nobody is turned down who has what they wanted.
        if (Of(asker) is not { } couple || couple != Of(hero)) return ResultCodes.Done;
        ushort payment = yes ? asker.Goods.Take(Rules.Price(PriceOfParting)) : ResultCodes.Done;
        if (payment != ResultCodes.Done)
        {
            // Without the money there was no question, and the other's purse is not to blame.
            asker.Send(Reply_152.write_152_6(payment));
            return Refused.NotAsked;
        }
        if (yes) End(couple);
        asker.Send(Reply_152.write_152_9(Parting, yes, true, hero.Seen()));
        return ResultCodes.Done;
    }

    void End(Couple couple)
    {
        Pairs.Remove(couple);
        World.Tell(new CoupleChanged(couple, IsOver: true));
        foreach (var hero in People(couple))
        {
            hero.SendAround(Reply_152.write_152_12(hero.Id, 0, 0, "", 0, 0));
            SendInfo(hero);
            if (hero.IsWanderer) continue;
            hero.Remeasure();
            EmptyBox(hero);
            var partner = World.Heroes.Find(couple.PartnerOf(hero.Id));
            if (hero.Session == null || partner == null) Condole(hero, partner);
        }
    }

    /// <summary>Whoever was away finds nobody beside them, and would not know why; nor does anybody say that a partner was deleted.</summary>
    void Condole(Hero hero, Hero? partner) => Other<Mail>().Send(hero, "From the matchmaker",
        $"Dear {Mail.Name(hero)},|{(partner == null ? "the one who had promised you something has left these parts for good" : $"{Mail.Name(partner)} has asked me to strike out your two names")}. "
        + "You are free, and my door is open. There is cake.|Philippa Knot");

    // ---- what clients are told

    /// <summary>All who see one of them read the other's name over its head.</summary>
    void ShowBoth(Couple couple)
    {
        foreach (var hero in People(couple))
        {
            hero.SendAround(State(hero));
            SendInfo(hero);
            if (!hero.IsWanderer) hero.Remeasure();
        }
    }

    ByteStream State(Hero hero)
    {
        var couple = Of(hero)!;
        var partner = World.Heroes.Find(couple.PartnerOf(hero.Id));
        return Reply_152.write_152_12(hero.Id, StateOf(couple), couple.PartnerOf(hero.Id), partner?.Name ?? "", couple.Engaged, 0);
    }

    /// <summary>An empty list would keep what the client had before: who has nothing gets records of zeros.</summary>
    void SendInfo(Hero hero)
    {
        if (Of(hero) is not { } couple)
        {
            hero.Send(Reply_152.write_152_1(ResultCodes.Done, 0, [new()], [new()], [new() { isPurchase = 1 }], []));
            return;
        }
        var partner = PartnerOf(hero);
        hero.Send(Reply_152.write_152_1(ResultCodes.Done, (ushort)DaysOf(couple), [Tree(couple, hero)], [Ring(couple, hero)], [Box(couple, hero)],
            partner == null ? [] : [partner.Portrait()]));
    }
}
