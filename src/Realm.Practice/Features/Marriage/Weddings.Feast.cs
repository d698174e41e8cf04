/*
 * Runs the feast in the hall of the wedding that is on. FeastRules gives the hall that wedding's
 * number as its crowd, and IsThere and Hall match heroes and places by it. Fireworks, wishes and
 * red packets all end in Warm, which raises Heat and pays each goal it passes. What a guest has
 * done or got is kept in the wedding's Part for that hero, so going out and coming back resets
 * nothing. While the stage is Open the regular watch calls CallToAltar; from there Hold follows,
 * directly for two wanderers and otherwise by a request that MayBegin checks. The handlers ask
 * IsThere before they rely on Now.
 */
namespace Realm.Practice.Features;

// The feast: whatever the guests do warms it up, and each goal brings gold for all, and balloons.
sealed partial class Weddings
{
    const byte SceneChannel = 10;
    const uint Packets = 3;
    const int HeatOfWish = 5, WishesThatWarm = 5, HeatOfPacket = 50, LongestWish = 45;
    const int BalloonsAGoal = 10, BalloonsAGuest = 2, MostBalloons = 30, Spread = 34;
    const uint BalloonLasts = 30;
    const int MostGuests = 6;
    const double BetweenWishes = 0.5, Farewell = 6;
    /// <summary>
    /// Seconds for which both must be in the hall before CallToAltar acts: the short wait for
    /// players, the long one when both are wanderers.
    /// </summary>
    const uint TimeToSit = 2, TimeForVows = 150;

    /// <summary>By their kinds: the price, how many each guest may set off, and how they warm the feast.</summary>
    static readonly (uint Price, byte Most, uint Heat)[] fireworks = [(4511, 3, 20), (4509, 10, 50), (4510, 10, 200)];

    static readonly Goods[][] loads =
        [[new(Money.Gold, 600), new(100043)], [new(400195), new(Money.Gold, 1500)], [new(400196), new(Money.BoundDiamonds, 5)], [new(400197), new(Money.BoundDiamonds, 20)]];

    /// <summary>Wanderers who have come, as guests or to be married.</summary>
    readonly List<Hero> company = [];

    /// <summary>Until when a guest catches breath after a wish.</summary>
    sealed class Breath
    {
        public double Until { get; set; }
    }

    /// <summary>
    /// Remembers which wedding a hero was last admitted to. Numbers start at 1, so the 0 of a fresh
    /// state matches no wedding.
    /// </summary>
    sealed class Invitation
    {
        public uint Number { get; set; }
    }

    sealed class FeastRules(PracticeWorld world, Weddings feasts) : DungeonRules(world)
    {
        readonly Balloons balloons = new(world, BalloonLasts, loads);

        public override bool GivesRoom => true;
        /// <summary>
        /// Everyone let in during one wedding gets the same crowd number, and therefore belongs to
        /// the same feast.
        /// </summary>
        public override ulong CrowdOf(Hero hero) => feasts.Now?.Number ?? 0;
        public override ushort Admit(Hero hero, SysMapVo map) => feasts.Now == null ? Weddings.Refused.NoWedding : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            // Now may be relied on here only because Admit turns heroes away while no wedding is
            // on.
            hero.State<Invitation>().Number = feasts.Now!.Number;
        }

        /// <summary>
        /// An invitation to an earlier wedding does not open a later one, since the numbers differ.
        /// </summary>
        public override bool TakesBack(Hero hero) => feasts.Now is { } now && hero.State<Invitation>().Number == now.Number;

        public override bool IsOverFor(Hero hero) => feasts.Now == null;
        public override void Open() { }
        public override void NextWave() { }
        public override void Fell(Beast beast) { }

        public override void Arrived(Hero hero)
        {
            // Whoever arrives is told how things stand, from the wedding and from his own Part, so
            // a returning guest sees his old counts. The clock shows what is left of 900 seconds:
            // 300 seconds into the feast it says 600.
            var wedding = feasts.Now!;
            var part = feasts.PartOf(wedding, hero);
            // The panel of the feast stays bare until it knows of the fireworks.
            hero.Send(Reply_152.write_152_16([.. fireworks.Select((kind, number) => feasts.Record(part, number))]));
            hero.Send(Reply_152.write_152_17(wedding.Heat));
            hero.Send(Reply_152.write_152_13(part.Gold));
            hero.Send(Reply_152.write_152_19(ResultCodes.Done, 0, part.Balloons));
            hero.Send(Reply_8.write_8_8(World.SecondsTo(wedding.Time + Lasts, ADay)));
            // The goal that set these balloons off may have been reached before this guest came,
            // so he has to be told of them now.
            if (balloons.Flying is { Count: > 0 } flying) hero.Send(Reply_152.write_152_18(flying));
            feasts.Gather(wedding, Place);
        }

        public override void Left(Hero hero)
        {
            if (Place.Heroes.Count == 0) World.After(0, feasts.SendCompanyHome);
        }

        public override void Beat() => balloons.Drift();

        public void LetFly()
        {
            // With 5 heroes in the hall 10 + 2 * 5 = 20 balloons fly; from 10 heroes on it stays
            // at 30.
            int count = Math.Min(MostBalloons, BalloonsAGoal + BalloonsAGuest * Place.Heroes.Count);
            Place.Send(Reply_152.write_152_18([.. Enumerable.Range(0, count).Select(_ => NewBalloon())]));
            // Most people have never been to a wedding.
            foreach (var guest in Place.Heroes)
                if (feasts.Now is { } wedding && feasts.PartOf(wedding, guest).Balloons == 0)
                    guest.Send(Reply_10.write_10_6("Balloons! Run into one to catch it: what it carries is yours.", ""));
        }

        /// <summary>They come down among the guests.</summary>
        PBubble NewBalloon()
        {
            // The column of a random hero is the middle, so there must be somebody in the hall.
            // From column 100 the balloon lands between 66 and 134, as the upper bound of Next is
            // exclusive.
            int middle = Place.Heroes[World.Chance.Next(Place.Heroes.Count)].Character.X;
            // The arrival cell is the fallback if none of the 20 tries finds a cell to stand on.
            var (x, y) = Place.Plan.Arrival();
            for (int tries = 0; tries < 20; tries++)
            {
                int toX = middle + World.Chance.Next(-Spread, Spread + 1), toY = World.Chance.Next(Place.Plan.Rows);
                if (!Place.Plan.CanStand(toX, toY)) continue;
                (x, y) = ((ushort)toX, (ushort)toY);
                break;
            }
            return balloons.LetFly(((ushort)middle, (ushort)(Place.Plan.Rows - 1)), (x, y));
        }

        public ushort Catch(Hero hero, ushort id, Part part)
        {
            // The balloon bursts and is counted only after the goods were given, so one that a
            // hero cannot take stays in the air for others. If the row is missing, the comparison
            // with null is false and there is no limit.
            if (balloons.Within(hero, id) is not { } goods) return Weddings.Refused.Quicker;
            if (part.Balloons >= World.Rules.Row<SysLoveWedding>(1)?.can_num) return Weddings.Refused.EnoughBalloons;
            ushort code = hero.Goods.Give(goods);
            if (code != ResultCodes.Done) return code;
            balloons.Burst(id);
            part.Balloons++;
            return code;
        }
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.type == MapKind ? new FeastRules(World, this) : null;

    void RegisterFeast()
    {
        On<Request_152_14>((hero, wish) => Light(hero, wish.type));
        On<Request_152_19>(Catch);
        On<Request_152_21>((hero, _) =>
        {
            // The answer goes out before Hold, which changes the stage and sends messages of its
            // own.
            ushort code = MayBegin(hero);
            hero.Send(Reply_152.write_152_21(code));
            if (code == ResultCodes.Done) Hold(Now!);
        });
        On<Request_152_23>(Wish);
        When<PacketHung>(hung =>
        {
            // A packet warms the feast only if it was hung in the circle of this very wedding.
            // That circle is the wedding's number, which AddCircle below gives to heroes in the
            // hall and to nobody else.
            if (hung.Packet.Type == Packets && Now is { } wedding && hung.Packet.Circle == wedding.Number) Warm(wedding, HeatOfPacket);
        });
        Other<RedPackets>().AddCircle((byte)Packets, hero => IsThere(hero) ? Now!.Number : null);
        // Every wish comes on this channel as well. Whoever should read it has it already.
        Other<Chat>().AddChannel(SceneChannel, static _ => []);
    }

    bool IsThere(Hero hero) => hero.Place is { Rules: FeastRules } place && Now?.Number == place.Crowd;
    /// <summary>
    /// Null while no wedding is on, because no crowd equals null, and also while no lively place
    /// has the wedding's crowd.
    /// </summary>
    Place? Hall => Other<Maps>().Lively.Find(place => place.Rules is FeastRules && place.Crowd == Now?.Number);

    Part PartOf(Wedding wedding, Hero hero)
    {
        // The first question about a hero makes his entry, so callers never get null. The entries
        // belong to the wedding and go with it.
        if (!wedding.Parts.TryGetValue(hero.Id, out var part)) wedding.Parts[hero.Id] = part = new();
        return part;
    }

    PFireworksInfo Record(Part part, int kind)
    {
        // The panel shows the first entry of the price row, while Light charges what Rules.Price
        // gives for the same id. Both start from the table of fireworks.
        var price = Rules.Row<SysPriceVo>(fireworks[kind].Price)!;
        return new() { useTimes = part.Fireworks[kind], totalTimes = fireworks[kind].Most, priceType = (byte)price.money, price = (ushort)price.diam[0] };
    }

    // ---- warmth

    void Light(Hero hero, byte type)
    {
        // The type counts from 1 and becomes an index below, so 0 and anything above 3 must be
        // stopped here. The 3 has to agree with the length of fireworks and of Part.Fireworks.
        ushort code = !IsThere(hero) ? Refused.NotAtWedding : type is 0 or > 3 ? ResultCodes.NotOffered : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_152.write_152_14(code, type, 0, 0));
            return;
        }
        var (wedding, kind) = (Now!, type - 1);
        var part = PartOf(wedding, hero);
        var price = Rules.Price(fireworks[kind].Price);
        // The limit is checked before the price is taken, so a guest who has used up his share
        // pays nothing. Type 2, for example, is index 1: ten for each guest, and 50 heat for each
        // one lit.
        code = part.Fireworks[kind] >= fireworks[kind].Most ? Refused.NoFireworks : price.Count == 0 ? ResultCodes.Done : hero.Goods.Take(price);
        if (code == ResultCodes.Done) part.Fireworks[kind]++;
        hero.Send(Reply_152.write_152_14(code, type, part.Fireworks[kind], (ushort)price.Count));
        if (code != ResultCodes.Done) return;
        // They rise from the ground: no row.
        hero.Place!.Send(Reply_152.write_152_15(type, hero.Character.X, 0));
        Warm(wedding, fireworks[kind].Heat);
    }

    void Wish(Hero hero, Request_152_23 wish)
    {
        // Line endings become spaces before control characters are dropped, or words on two lines
        // would run together: "Joy" above "luck" becomes "Joy luck". Text of nothing but blanks
        // ends up empty and is refused.
        string words = new([.. wish.barrage.ReplaceLineEndings(" ").Trim().Where(letter => !char.IsControl(letter)).Take(LongestWish)]);
        ushort code = !IsThere(hero) ? Refused.NotAtWedding : words.Length == 0 ? Refused.BadWish
            : hero.Visit<Breath>().Until > World.Seconds ? Chat.Refused.TooSoon : ResultCodes.Done;
        var seen = hero.Seen();
        // Built before the code is checked, because a refusal uses the same reply and only goes to
        // the sender alone. The fight points are capped before the cast, so that a huge value does
        // not wrap round to a small one.
        var reply = Reply_152.write_152_23(code, seen.id, seen.name, seen.sex, seen.job, seen.level, seen.vip, seen.customIcon,
            (uint)Math.Min(seen.fightPoint, uint.MaxValue), World.Timestamp, seen.turnLvl, words);
        if (code != ResultCodes.Done)
        {
            hero.Send(reply);
            return;
        }
        hero.Visit<Breath>().Until = World.Seconds + BetweenWishes;
        foreach (var guest in hero.Place!.Heroes)
            if (!Chat.HasBlocked(guest, hero)) guest.Send(reply);
        var part = PartOf(Now!, hero);
        // Only the first five wishes warm the feast, 25 heat in all from one guest. Later ones are
        // still read by the others.
        if (part.Wishes >= WishesThatWarm) return;
        part.Wishes++;
        Warm(Now!, HeatOfWish);
    }

    void Warm(Wedding wedding, uint by)
    {
        // Heat counts even when there is no hall. Goals passed in the meantime are then paid at
        // the next warming that finds one.
        wedding.Heat += by;
        if (Hall is not { } hall) return;
        hall.Send(Reply_152.write_152_17(wedding.Heat));
        uint[] goals = Rules.Row<SysLoveWedding>(1)?.hot ?? [];
        // Goals is the index of the next unpaid goal, so each is paid once, and one step may pay
        // several. If the goals were 100 and 200, going from 90 to 290 would pay both, with
        // balloons for each.
        for (; wedding.Goals < goals.Length && wedding.Heat >= goals[wedding.Goals]; wedding.Goals++)
        {
            foreach (var guest in hall.Heroes)
            {
                // Only those in the hall at this moment get gold, each by his own level.
                uint gold = 2 * (uint)Wages.Gold(guest.Level);
                var part = PartOf(wedding, guest);
                part.Gold += gold;
                guest.Goods.Grant(new Goods(Money.Gold, gold));
                guest.Send(Reply_152.write_152_13(part.Gold));
            }
            ((FeastRules)hall.Rules).LetFly();
        }
    }

    void Catch(Hero hero, Request_152_19 wish)
    {
        if (!IsThere(hero))
        {
            hero.Send(Reply_152.write_152_19(Refused.NotAtWedding, wish.bubbleId, 0));
            return;
        }
        var part = PartOf(Now!, hero);
        // IsThere has made sure that the rules of this place are FeastRules, so the cast holds.
        ushort code = ((FeastRules)hero.Place!.Rules).Catch(hero, wish.bubbleId, part);
        hero.Send(Reply_152.write_152_19(code, wish.bubbleId, part.Balloons));
        // For the others it is gone, and their own count stays.
        if (code == ResultCodes.Done) hero.Place.Send(Reply_152.write_152_19(code, wish.bubbleId, 0), except: hero);
    }

    // ---- the ceremony

    bool IsAtAltar(ulong id) => World.Heroes.Find(id) is { } hero && Hall is { } hall && hero.Place == hall;

    /// <summary>
    /// When both have come, both are asked, and again when one was gone. Petra and Ansel need no asking, but an audience.
    /// </summary>
    void CallToAltar(Wedding wedding)
    {
        // Being at the altar means no more than being in the hall. If either leaves, the wait
        // starts again from nothing and the couple is asked anew.
        if (!IsAtAltar(wedding.A) || !IsAtAltar(wedding.B))
        {
            (wedding.Together, wedding.IsCalled) = (0, false);
            return;
        }
        if (wedding.Together == 0) wedding.Together = World.Timestamp;
        var (a, b) = (World.Heroes.Find(wedding.A)!, World.Heroes.Find(wedding.B)!);
        uint wait = a.IsWanderer && b.IsWanderer ? TimeForVows : TimeToSit;
        // This runs again with every watch while the stage is Open, and IsCalled keeps the
        // question from being repeated each time.
        if (wedding.IsCalled || World.IsAhead(wedding.Together + wait, wait)) return;
        wedding.IsCalled = true;
        if (a.IsWanderer && b.IsWanderer)
        {
            Hold(wedding);
            return;
        }
        a.Send(Reply_152.write_152_20(b.Id, b.Name));
        b.Send(Reply_152.write_152_20(a.Id, a.Name));
    }

    /// <summary>
    /// Now finds only weddings that are Open or in Ceremony, so a stage other than Open means that
    /// the vows were said already.
    /// </summary>
    ushort MayBegin(Hero hero) => Now is not { } wedding || !IsThere(hero) ? Refused.NotAtWedding
        : !wedding.Has(hero.Id) ? Refused.NotYours
        : wedding.Stage != Stage.Open ? Refused.Said
        : !IsAtAltar(wedding.A) || !IsAtAltar(wedding.B) ? Refused.PartnerIsMissing : ResultCodes.Done;

    void Hold(Wedding wedding)
    {
        // The stage comes first: from here on Watch leaves it alone until the time is up,
        // CallToAltar is no longer called, and CallOff gives no money back.
        wedding.Stage = Stage.Ceremony;
        TellAll(wedding);
        Hall?.Send(Reply_152.write_152_22());
        // A renewal ends here, with the announcement but without a second marriage or presents.
        if (wedding.IsRenewal || World.Heroes.Find(wedding.A) is not { } a || Couples.Of(a) is not { } couple) return;
        Couples.Marry(couple);
        // Drawn once, so both get the same presents. Kind counts from 1, hence the step down to
        // the index.
        var gifts = Rules.Drop((uint)(Rules.Rows<SysLoveChoic>().ElementAtOrDefault(wedding.Kind - 1)?.reward ?? 0));
        foreach (var one in (ReadOnlySpan<Hero?>)[a, World.Heroes.Find(wedding.B)])
            if (one is { IsWanderer: false }) Other<Mail>().GiveOrSend(one, "Just Married", "This lay on the table with the presents, and your names are on it.", gifts);
    }

    // ---- who comes

    void Gather(Wedding wedding, Place hall)
    {
        // Every arrival calls this, but one of the company standing in the hall is enough to leave
        // it at that.
        if (company.Exists(one => one.Place == hall)) return;
        var (x, y) = hall.Plan.Arrival();
        List<Hero> coming = [.. new[] { wedding.A, wedding.B }.Select(World.Heroes.Find).OfType<Hero>().Where(static one => one.IsWanderer)];
        // ToList completes the choice before the list grows, because the filter itself reads that
        // list.
        coming.AddRange(World.Heroes.Wanderers.Where(one => !coming.Contains(one) && IsFree(one)).Take(MostGuests).ToList());
        foreach (var (number, one) in coming.Index())
        {
            int column = x + Place.Room * (number + 1);
            // They stand in a row from the arrival cell, one Place.Room apart, and the first
            // blocked column ends it. A marrying wanderer is at the head of the list, so the extra
            // guests are the ones left out.
            if (!hall.Plan.CanStand(column, y)) break;
            company.Add(one);
            Other<Wanderers>().StandAt(one, hall, (ushort)column, y);
        }
    }

    bool IsFree(Hero one) => one.Temper is Temper.Accepts or Temper.Refuses && Other<Wanderers>().IsFree(one);

    void SendCompanyHome()
    {
        foreach (var one in company) Other<Wanderers>().SendHome(one);
        company.Clear();
    }

    /// <summary>The last guests find their way out after a moment.</summary>
    void CloseFeast(Wedding wedding)
    {
        // Hall would not do here: CallOff has already taken the wedding out of the plan, so Now no
        // longer finds it and the halls are sought by its number.
        foreach (var hall in Other<Maps>().Lively.FindAll(place => place.Rules is FeastRules && place.Crowd == wedding.Number))
            foreach (var hero in hall.Heroes.ToList())
                World.After(Farewell, () =>
                {
                    // Whoever has left by himself in those six seconds is not moved again.
                    if (hero.Place == hall) hall.Rules.SendOutside(hero);
                });
    }
}
