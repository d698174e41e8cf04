/*
 * Answers a couple's requests about three things: a ring that gains experience and levels, a
 * wishing tree that grows by answered questions, and a box that is bought and pays out gifts.
 * RegisterShared binds each request to a method that yields a result code, and the reply is built
 * afterwards from the state that method has left. Ring, tree and the count of wishes live in the
 * Couple, so both partners see one value, while the daily marks, the open question and the box
 * belong to each hero. Changes to the ring or to the tree's level end in RemeasureBoth, because
 * AddAttributes reckons a player's strength from them.
 */
namespace Realm.Practice.Features;

// A ring that both feed, a tree that answers wishes with questions, and a box for each of them.
sealed partial class Couples
{
    const byte ByPlayer = 1, ByPartner = 2;
    /// <summary>
    /// The values a client may send as the type of gift in Request_152_39.
    /// </summary>
    const byte PurchaseGift = 1, DailyGift = 2;
    const uint DaySeconds = 24 * 3600;
    const int Often = 900;

    /// <summary>What one of them has done today.</summary>
    sealed class Care
    {
        public bool BoughtWishes { get; set; }
        /// <summary>
        /// Stands for the daily gift alone; the one that was bought with the box is kept in
        /// LoveBox.HoldsGift.
        /// </summary>
        public bool HadGift { get; set; }
    }

    sealed class LoveBox
    {
        /// <summary>
        /// A world timestamp in seconds. Read it through EndOf, which turns a past one into 0.
        /// HoldsGift does not depend on it: the purchased gift can still be taken after the box has
        /// run out.
        /// </summary>
        public uint Ends { get; set; }
        /// <summary>The gift that comes with it is still in it.</summary>
        public bool HoldsGift { get; set; }
    }

    /// <summary>A question that has not been answered comes again, and costs nothing.</summary>
    sealed class Riddle
    {
        /// <summary>
        /// The id of the question's row, or 0 while none is open. Wish draws only at 0, and
        /// AnswerTree sets it back.
        /// </summary>
        public byte Question { get; set; }
    }

    void RegisterShared()
    {
        On<Request_152_27>((hero, wish) =>
        {
            // Has to come before the reply, which reads the experience that was just added.
            ushort code = Feed(hero, wish.forageId);
            var couple = Of(hero);
            hero.Send(Reply_152.write_152_27(code, couple?.RingExp ?? 0, couple != null && MayRise(couple) ? (byte)1 : (byte)0));
        });
        On<Request_152_28>((hero, _) =>
        {
            var couple = Of(hero);
            // MayRise is false for too little experience and for a ring at its top, so both are
            // answered with NoMaterial.
            ushort code = couple == null ? Refused.Single : MayRise(couple) ? ResultCodes.Done : Refused.NoMaterial;
            if (code == ResultCodes.Done) Raise(couple!);
            hero.Send(Reply_152.write_152_28(code, couple?.RingLevel ?? 0, couple?.RingExp ?? 0, couple == null ? [] : SkillsOf(couple)));
        });
        On<Request_152_30>((hero, _) => hero.Send(Reply_152.write_152_30(AskForWishes(hero))));
        On<Request_152_31>((hero, _) =>
        {
            ushort code = BuyWishes(hero);
            hero.Send(Reply_152.write_152_31(code, ByPlayer, Of(hero)?.Wishes ?? 0));
            if (code == ResultCodes.Done) SendTree(PartnerOf(hero));
        });
        On<Request_152_32>((hero, _) =>
        {
            ushort code = Wish(hero);
            hero.Send(Reply_152.write_152_32(code, hero.State<Riddle>().Question));
            if (code == ResultCodes.Done) SendTree(PartnerOf(hero));
        });
        On<Request_152_33>((hero, _) =>
        {
            ushort code = RaiseTree(hero);
            var couple = Of(hero);
            hero.Send(Reply_152.write_152_33(code, couple?.TreeExp ?? 0, couple?.TreeLevel ?? 0));
            if (code == ResultCodes.Done) SendTree(PartnerOf(hero));
        });
        On<Request_152_34>((hero, answer) =>
        {
            ushort code = AnswerTree(hero, answer.solution);
            var couple = Of(hero);
            hero.Send(Reply_152.write_152_34(code, couple?.TreeExp ?? 0, couple != null && TreeMayRise(couple) ? (byte)1 : (byte)0, couple?.Wishes ?? 0));
            if (code == ResultCodes.Done) SendTree(PartnerOf(hero));
        });
        On<Request_152_37>((hero, _) =>
        {
            ushort code = BuyBox(hero);
            hero.Send(Reply_152.write_152_37(code, ByPlayer));
            if (code != ResultCodes.Done) return;
            // Each box record also tells when the other's box ends, so a purchase by one changes
            // what both have to be shown.
            SendBox(hero);
            SendBox(PartnerOf(hero));
        });
        On<Request_152_39>((hero, wish) => hero.Send(Reply_152.write_152_39(TakeGift(hero, wish.type), wish.type)));
        // The count of married days moves on with the day. For the engaged it stays 0, so they are
        // passed over.
        When<DayChanged>(day =>
        {
            if (Of(day.Hero) is { IsMarried: true }) SendInfo(day.Hero);
        });
        Every(Often, CareForRings);
    }

    /// <summary>
    /// The gate to tree and box: null for the single and the engaged alike. The ring asks Of
    /// instead, so it can be fed from the engagement on.
    /// </summary>
    Couple? MarriedOf(Hero hero) => Of(hero) is { IsMarried: true } couple ? couple : null;

    // ---- the ring

    SysLoveRingVo? RingRow(int level) => Rules.Row<SysLoveRingVo>((uint)level);

    /// <summary>One's own promise comes first.</summary>
    PWeddingRing Ring(Couple couple, Hero hero) => new()
    {
        id = RingRow(couple.RingLevel)?.icon ?? 1, exp = couple.RingExp, level = couple.RingLevel, breakThrough = MayRise(couple) ? (byte)1 : (byte)0,
        skills = SkillsOf(couple), oathA = hero.Id == couple.A ? couple.OathA : couple.OathB, oathB = hero.Id == couple.A ? couple.OathB : couple.OathA,
    };

    List<uint> SkillsOf(Couple couple) => [.. RingRow(couple.RingLevel)?.skill ?? []];

    /// <summary>
    /// Each gets a record of their own, because Ring puts the reader's promise first.
    /// </summary>
    void SendRing(Couple couple)
    {
        foreach (var hero in People(couple)) hero.Send(Reply_152.write_152_26([Ring(couple, hero)]));
    }

    /// <summary>
    /// Ring experience is a running total that no level uses up, and the threshold stands in the
    /// next level's row. If row 4 asks for 500, a ring of level 3 with 520 may rise and keeps its
    /// 520. Without a next row it is at the top.
    /// </summary>
    bool MayRise(Couple couple) => RingRow(couple.RingLevel + 1) is { } next && couple.RingExp >= next.exp;

    /// <summary>One piece. Each material of the ring's level is worth as many points as its row says.</summary>
    ushort Feed(Hero hero, uint material)
    {
        if (Of(hero) is not { } couple) return Refused.Single;
        // Checked before anything is taken, so a ring at its top costs no material.
        if (RingRow(couple.RingLevel + 1) == null) return Refused.TopRing;
        // The materials come from the row of the present level. In each, the first number is the
        // item and the second its points; without a second it is worth 1.
        if (RingRow(couple.RingLevel)?.goods.FirstOrDefault(row => row.Length > 0 && row[0] == material) is not { } worth) return Refused.NoMaterial;
        ushort code = hero.Goods.Take(new Goods(material));
        if (code == ResultCodes.Done) Grow(couple, hero, worth.Length > 1 ? worth[1] : 1);
        return code;
    }

    /// <summary>Who has fed it hears so by its answer.</summary>
    void Grow(Couple couple, Hero by, uint points)
    {
        couple.RingExp += points;
        if (PartnerOf(by) is { } partner) partner.Send(Reply_152.write_152_26([Ring(couple, partner)]));
        // Needed even though the level has not changed: AddAttributes multiplies by RingExp, so
        // each point counts at once.
        RemeasureBoth(couple);
    }

    /// <summary>
    /// Climbs as many levels as the experience allows in one go. The loop ends at the top, where
    /// MayRise finds no next row.
    /// </summary>
    void Raise(Couple couple)
    {
        while (MayRise(couple)) couple.RingLevel++;
        SendRing(couple);
        RemeasureBoth(couple);
    }

    void RemeasureBoth(Couple couple)
    {
        // Wanderers get nothing from AddAttributes, so there is nothing to measure anew for them.
        foreach (var hero in People(couple))
            if (hero is { IsWanderer: false, IsOnline: true }) hero.Remeasure();
    }

    /// <summary>A wanderer thinks of the ring now and then, when its partner is there to see it.</summary>
    void CareForRings()
    {
        foreach (var couple in Pairs.ToList())
        {
            // Goes on only with one player and one wanderer, both still existing.
            if (Both(couple) is not ({ } a, { } b) || a.IsWanderer == b.IsWanderer) continue;
            var (player, wanderer) = a.IsWanderer ? (b, a) : (a, b);
            if (!player.IsOnline || RingRow(couple.RingLevel + 1) == null) continue;
            // The wanderer passes as the feeder, so Grow sends the new ring to the player. No
            // goods are taken for this point.
            Grow(couple, wanderer, 1);
            if (MayRise(couple)) Raise(couple);
        }
    }

    // What wanderers are worth in a fight is told by their level.
    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || Of(hero) is not { } couple) return;
        foreach (var pair in RingRow(couple.RingLevel)?.attribute ?? []) Add(pair, 1);
        sum.Add(SkillsOf(couple).SelectMany(skill => Rules.Row<SysSkillBaseVo>(skill)?.value ?? []));
        // Whatever the ring was fed with, each point is worth the attributes of the first material
        // in the row of level 1. A pair with the value 2 adds 300 at 150 points.
        if (RingRow(1)?.goods.FirstOrDefault() is [var first, ..])
            foreach (var pair in ItemUse.Numbers(Rules.Row<SysItemVo>(first)?.attr ?? "").Chunk(2)) Add(pair, couple.RingExp);
        if (couple.IsMarried)
            foreach (var pair in Rules.Row<SysLoveWishingTreeVo>(couple.TreeLevel)?.attribute ?? []) Add(pair, 1);

        void Add(uint[] pair, uint times)
        {
            // An odd list of numbers leaves a last chunk of one, which is skipped here.
            if (pair.Length >= 2) sum.Add(pair[0], pair[1] * times);
        }
    }

    // ---- the tree

    PBestWish Tree(Couple couple, Hero hero) => !couple.IsMarried ? new() : new()
    {
        lvl = couple.TreeLevel, exp = couple.TreeExp, breakThrough = TreeMayRise(couple) ? (byte)1 : (byte)0, count = couple.Wishes,
        isOur = HasBought(hero), isOpp = World.Heroes.Find(couple.PartnerOf(hero.Id)) is { } partner ? HasBought(partner) : (byte)0,
    };

    static byte HasBought(Hero hero) => hero.Today<Care>().BoughtWishes ? (byte)1 : (byte)0;

    /// <summary>
    /// Does nothing for null or for somebody single, so callers can hand over PartnerOf unchecked.
    /// </summary>
    void SendTree(Hero? hero)
    {
        if (hero != null && Of(hero) is { } couple) hero.Send(Reply_152.write_152_29([Tree(couple, hero)]));
    }

    SysLoveWishingVo WishRow => Rules.Row<SysLoveWishingVo>(1)!;

    /// <summary>
    /// Unlike the ring's, the tree's threshold stands in the row of the present level, and
    /// RaiseTree subtracts it: 130 points at a threshold of 100 leave 30. A missing present row
    /// compares as false.
    /// </summary>
    bool TreeMayRise(Couple couple) => Rules.Row<SysLoveWishingTreeVo>(couple.TreeLevel + 1u) != null && couple.TreeExp >= Rules.Row<SysLoveWishingTreeVo>(couple.TreeLevel)?.exp;

    ushort BuyWishes(Hero hero)
    {
        if (MarriedOf(hero) is not { } couple) return Refused.NotMarried;
        if (hero.Today<Care>().BoughtWishes) return Refused.BoughtToday;
        // Comes before the payment and keeps the byte from wrapping: with 251 wishes, 5 more would
        // make 256, so the purchase is refused and costs nothing.
        if (couple.Wishes + WishRow.num > byte.MaxValue) return Refused.EnoughWishes;
        // A wanderer has its own purse.
        ushort code = hero.IsWanderer ? ResultCodes.Done : hero.Goods.Take(new Goods(Money.OfType(WishRow.type), WishRow.cost));
        if (code != ResultCodes.Done) return code;
        hero.Today<Care>().BoughtWishes = true;
        couple.Wishes += (byte)WishRow.num;
        return code;
    }

    ushort AskForWishes(Hero hero)
    {
        if (MarriedOf(hero) == null) return Refused.NotMarried;
        var partner = PartnerOf(hero);
        if (partner is not { IsOnline: true }) return Refused.PartnerIsAway;
        if (partner.Today<Care>().BoughtWishes) return Refused.BoughtToday;
        partner.Send(Reply_152.write_152_35(ResultCodes.Done, ByPartner, hero.Id, hero.Name));
        // A player who was asked must buy by their own request; only a wanderer is made to decide
        // here.
        if (partner.IsWanderer)
            World.After(TimeToThink, () =>
            {
                // Much can happen during the delay. The couple is looked up again, and BuyWishes
                // checks the daily mark again, so asking twice quickly still buys once.
                if (PartnerOf(hero) == partner && BuyWishes(partner) == ResultCodes.Done) SendTree(hero);
            });
        return ResultCodes.Done;
    }

    ushort Wish(Hero hero)
    {
        if (MarriedOf(hero) is not { } couple) return Refused.NotMarried;
        var riddle = hero.State<Riddle>();
        // An open question is simply sent again. The wish was spent when it was drawn, not when it
        // is answered.
        if (riddle.Question != 0) return ResultCodes.Done;
        if (couple.Wishes == 0) return Refused.NoWish;
        var questions = Rules.Rows<SysLoveWishingQuestionVo>().ToList();
        couple.Wishes--;
        riddle.Question = (byte)questions[World.Chance.Next(questions.Count)].id;
        return ResultCodes.Done;
    }

    /// <summary>No answer is wrong, but the tree likes some of them better.</summary>
    ushort AnswerTree(Hero hero, byte solution)
    {
        if (MarriedOf(hero) is not { } couple) return Refused.NotMarried;
        var riddle = hero.State<Riddle>();
        // Refuses before the question is cleared, so an invalid solution leaves it open.
        if (Rules.Row<SysLoveWishingQuestionVo>(riddle.Question) is not { } question || solution is not (1 or 2)) return Refused.NoQuestion;
        riddle.Question = 0;
        // Experience may pass the threshold; the level waits for RaiseTree.
        couple.TreeExp += solution == 1 ? question.answer_a : question.answer_b;
        Goods[] gifts = Rules.Drop(WishRow.reward);
        hero.Goods.Grant(gifts);
        Bag.ShowGains(hero, gifts);
        return ResultCodes.Done;
    }

    /// <summary>Both are paid for it.</summary>
    ushort RaiseTree(Hero hero)
    {
        if (MarriedOf(hero) is not { } couple) return Refused.NotMarried;
        // TreeMayRise is false at the top as well, so this must come first to tell a full-grown
        // tree from one that still lacks experience.
        if (Rules.Row<SysLoveWishingTreeVo>(couple.TreeLevel + 1u) == null) return Refused.TopTree;
        if (!TreeMayRise(couple)) return Refused.TreeGrows;
        // Read before the level rises: both the cost and the reward belong to the level that is
        // being left.
        var row = Rules.Row<SysLoveWishingTreeVo>(couple.TreeLevel)!;
        couple.TreeExp -= row.exp;
        couple.TreeLevel++;
        // Rolled once, so the partner's mail holds the same gifts.
        Goods[] gifts = Rules.Drop(row.reward);
        hero.Goods.Grant(gifts);
        Bag.ShowGains(hero, gifts);
        if (PartnerOf(hero) is { IsWanderer: false } partner)
            Other<Mail>().Send(partner, "Your Wishing Tree", $"Our tree has grown to level {couple.TreeLevel}, and {Mail.Name(hero)} has picked what hung on it. This half is yours.", gifts);
        RemeasureBoth(couple);
        return ResultCodes.Done;
    }

    // ---- the box

    const uint LongestBox = 60 * DaySeconds;

    /// <summary>0 for one that has run out, or it would still give.</summary>
    uint EndOf(Hero? hero) => hero != null && World.IsAhead(hero.State<LoveBox>().Ends, LongestBox) ? hero.State<LoveBox>().Ends : 0;

    /// <summary>
    /// isPurchase is the reverse of HoldsGift: 0 while the gift waits, 1 when there is none to
    /// take.
    /// </summary>
    PCrystalBox Box(Couple couple, Hero hero) => new()
    {
        fatalism = EndOf(hero), otherFatalism = EndOf(World.Heroes.Find(couple.PartnerOf(hero.Id))),
        isPurchase = hero.State<LoveBox>().HoldsGift ? (byte)0 : (byte)1, isReward = hero.Today<Care>().HadGift ? (byte)1 : (byte)0,
    };

    void SendBox(Hero? hero)
    {
        if (hero != null && Of(hero) is { } couple) hero.Send(Reply_152.write_152_36([Box(couple, hero)]));
    }

    ushort BuyBox(Hero hero)
    {
        if (MarriedOf(hero) == null) return Refused.NotMarried;
        var row = Rules.Row<SysLoveBoxVo>(1)!;
        // A box that still runs is prolonged from its end, not from now. If a box lasts 30 days
        // and 10 are left, the new end is 40 days away.
        uint from = Math.Max(EndOf(hero), World.Timestamp);
        // There is one mark for one gift, so a second purchase would swallow a gift not yet taken.
        if (hero.State<LoveBox>().HoldsGift) return Refused.GiftWaits;
        // Exactly 60 days ahead is still allowed. With 30 days a box, 31 days left would make 61
        // and are refused before payment.
        if (from + row.time * DaySeconds > World.Timestamp + LongestBox) return Refused.HasBox;
        ushort code = hero.Goods.Take(new Goods(Money.Diamonds, row.condition));
        if (code != ResultCodes.Done) return code;
        var box = hero.State<LoveBox>();
        (box.Ends, box.HoldsGift) = (from + row.time * DaySeconds, true);
        return code;
    }

    /// <summary>What came with the box was paid for, and nobody can open it alone.</summary>
    void EmptyBox(Hero hero)
    {
        if (!hero.State<LoveBox>().HoldsGift) return;
        // Cleared before the mail goes out, so a second call sends nothing.
        hero.State<LoveBox>().HoldsGift = false;
        Other<Mail>().Send(hero, "Your love box", $"Dear {Mail.Name(hero)},|this was still in your love box. It is yours, whatever has become of the two of you.|Philippa Knot",
            Rules.Drop(Rules.Row<SysLoveBoxVo>(1)!.goods));
    }

    ushort TakeGift(Hero hero, byte type)
    {
        if (MarriedOf(hero) == null) return Refused.NotMarried;
        var (row, box) = (Rules.Row<SysLoveBoxVo>(1)!, hero.State<LoveBox>());
        if (type == PurchaseGift)
        {
            if (!box.HoldsGift) return Refused.HadGift;
            Goods[] gifts = Rules.Drop(row.goods);
            // The mark is cleared only if the goods were accepted. Otherwise the gift stays, and
            // the next try rolls it anew.
            ushort full = hero.Goods.Give(gifts);
            if (full == ResultCodes.Done)
            {
                box.HoldsGift = false;
                Bag.ShowGains(hero, gifts);
            }
            return full;
        }
        // The daily gift needs a box that still runs; an unknown type gets the same refusal.
        if (type != DailyGift || EndOf(hero) == 0) return Refused.NoBox;
        if (hero.Today<Care>().HadGift) return Refused.HadGift;
        ushort code = hero.Goods.Give(new Goods(Money.OfType(row.diam[0]), row.diam[1]));
        if (code == ResultCodes.Done) hero.Today<Care>().HadGift = true;
        return code;
    }
}
