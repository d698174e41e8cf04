/*
 * Grows a hero's wings, sells and shows their figures, and turns all of it into attributes.
 * Plumage is the state that the methods share, reached through Of. Advance pays for experience and
 * raises star and grade, aptitude and growth are fed through Feeding, and Activate and Wear deal
 * with figures. Whatever changes grade, star or owned figures here must call Remeasure afterwards,
 * as AddAttributes reads them for the hero's sums. Wanderers have no Plumage that counts: their
 * standing is worked out from their level.
 */
namespace Realm.Practice.Features;

/// <summary>A hero's wings: their grade and star, aptitude and growth, and the figures that it has and wears.</summary>
public sealed class Wings : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 45101, NotOwned = 45102, OwnedAlready = 45103, GradeTooLow = 45104, AtTop = 45105;
    }

    public const uint Function = 65;
    const uint Aptitude = 100302, Growth = 100303, Dust = 100300;
    const uint PrismFeather = 100301, SkyIron = 100304, StormCore = 100305;
    /// <summary>
    /// A figure's id divided by this gives the grade under which it counts for a suit.
    /// </summary>
    const uint IdsOfGrade = 1000, DiamondsForDust = 2;
    const byte WingKey = 14, Stars = 10, LevelOfWings = 28;

    sealed class Plumage
    {
        public byte Grade { get; set; } = 1;
        /// <summary>
        /// Kept from 0 to 9: a tenth star turns into star 0 of the next grade.
        /// </summary>
        public byte Star { get; set; }
        /// <summary>
        /// Gathered towards the next star only; what is left over is carried on.
        /// </summary>
        public uint Exp { get; set; }
        public uint Talent { get; set; }
        public uint Grown { get; set; }
        public uint Worn { get; set; }
        public List<uint> Figures { get; set; } = [];
    }

    Feeding Feeding => Other<Feeding>();

    /// <summary>
    /// Built once and keyed by grade and star. The row of a star holds both the cost of reaching it
    /// and the attributes it gives.
    /// </summary>
    Dictionary<(int Grade, int Star), SysWingGrowVo> Rows =>
        field ??= Rules.Rows<SysWingGrowVo>().ToDictionary(row => (row.level, row.star));

    protected override void Register()
    {
        On<Request_51_1>((hero, _) => Send(hero));
        On<Request_51_2>((hero, wish) => Advance(hero, wish.autoBuy, toNextStar: false));
        On<Request_51_14>((hero, _) => Advance(hero, buys: false, toNextStar: true));
        On<Request_51_3>((hero, _) => FeedOne(hero, Aptitude, code => Reply_51.write_51_3(code, Of(hero).Talent)));
        On<Request_51_4>((hero, _) => FeedOne(hero, Growth, code => Reply_51.write_51_4(code, Of(hero).Grown)));
        On<Request_51_9>((hero, wish) => hero.Send(Reply_51.write_51_9(Wear(hero, wish.wingId), (byte)wish.wingId)));
        On<Request_51_13>((hero, wish) => hero.Send(Reply_51.write_51_13(Activate(hero, wish.wingId), wish.wingId)));
        // The room left for aptitude comes from the row of the next star; at the top, where there
        // is none, from the row of star 0, and without that it is 0.
        Feeding.Add(Aptitude, hero => ((Next(hero) ?? Rows.GetValueOrDefault((GradeOf(hero), 0)))?.aptitude_max[1] ?? 0) - Of(hero).Talent,
            (hero, count) => hero.Send(Reply_51.write_51_3(ResultCodes.Done, Of(hero).Talent += count)));
        // Without any figure the cap is asked for grade 0 instead of the hero's own.
        Feeding.Add(Growth, hero => Feeding.CapOf(Growth, Of(hero).Figures.Count == 0 ? 0 : GradeOf(hero)) - Of(hero).Grown,
            (hero, count) => hero.Send(Reply_51.write_51_4(ResultCodes.Done, Of(hero).Grown += count)));
        Other<Loot>().AddFinds((hero, beast) => !hero.HasOpen(Function) ? [] : Feeding.Finds(beast, common: [(Dust, 15), (SkyIron, 6)],
            rare: [(SkyIron, 60), (PrismFeather, 40), (Aptitude, 25), (StormCore, 15), (Growth, 10)]), staples: [Dust]);
        Other<PowerSources>().Count(this, PowerSource.Wings);
        Order("wings GRADE [STAR]", "sets the grade of the wings", SetGrade);
    }

    static Plumage Of(Hero hero) => hero.State<Plumage>();

    public static byte GradeOf(Hero hero) => Of(hero).Grade;

    /// <summary>Grade and star; nothing before the first wings. Those of wanderers have grown with their level.</summary>
    public static (byte Grade, byte Star)? Standing(Hero hero)
    {
        if (!hero.HasOpen(Function)) return null;
        if (!hero.IsWanderer) return (Of(hero).Grade, Of(hero).Star);
        // Three steps for every two levels above 28, rounded down: level 38 gives 10 * 3 / 2 = 15,
        // so grade 2, star 5.
        int grown = (hero.Level - LevelOfWings) * 3 / 2;
        return ((byte)(grown / Stars + 1), (byte)(grown % Stars));
    }

    /// <summary>
    /// Null when no further star exists. At star 9 it asks for row 10 of the same grade, not for
    /// the next grade.
    /// </summary>
    SysWingGrowVo? Next(Hero hero) => Rows.GetValueOrDefault((Of(hero).Grade, Of(hero).Star + 1));

    static void Send(Hero hero)
    {
        var own = Of(hero);
        hero.Send(Reply_51.write_51_1(own.Exp, own.Grade, own.Star, own.Talent, own.Grown, own.Figures,
            hero.Goods.Records(hero.Goods[WingForge.Worn].Items)));
    }

    // ---- growing

    void Advance(Hero hero, bool buys, bool toNextStar)
    {
        var (own, goal) = (Of(hero), Next(hero));
        // This first payment decides the code that is sent. Running out later, on the way to the
        // next star, still answers Done.
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : goal == null ? Refused.AtTop : Pay(hero, goal, buys);
        byte doubled = 0;
        // Next returns the same cached row until a star is gained, so comparing it with the goal
        // ends the loop there, before another payment is taken.
        bool PaysAgain() => toNextStar && Next(hero) == goal && Pay(hero, goal!, buys) == ResultCodes.Done;
        for (bool paid = code == ResultCodes.Done; paid; paid = PaysAgain())
        {
            bool lucky = Feeding.IsDouble();
            if (lucky) doubled = 1;
            own.Exp += (uint)goal!.exp[0] * (lucky ? 2u : 1);
            // The loop's own step still runs after this and decides whether to pay again.
            if (own.Exp < goal.exp[1]) continue;
            // With 95 gathered, a gain of 10 and a need of 100, the star is reached and 5 remain.
            own.Exp -= (uint)goal.exp[1];
            // The last star is the beginning of the next grade.
            if (++own.Star == Stars) (own.Grade, own.Star) = ((byte)(own.Grade + 1), 0);
            hero.Remeasure();
        }
        hero.Send(toNextStar ? Reply_51.write_51_14(code, own.Exp, own.Grade, own.Star, doubled, own.Worn)
            : Reply_51.write_51_2(code, own.Exp, own.Grade, own.Star, doubled));
    }

    static ushort Pay(Hero hero, SysWingGrowVo goal, bool buys)
    {
        // When buying, only what is missing is charged: of 10 needed and 7 owned, 7 are taken
        // along with 3 * 2 = 6 diamonds. Otherwise the whole need is asked of the bag, with 0
        // diamonds.
        uint item = (uint)goal.goods[0], need = (uint)goal.goods[1], own = buys ? Math.Min(need, hero.Goods.Count(item)) : need;
        return hero.Goods.Take(new Goods(item, own), new Goods(Money.Diamonds, (need - own) * DiamondsForDust));
    }

    /// <summary>What is fed answers by itself.</summary>
    void FeedOne(Hero hero, uint item, Func<ushort, ByteStream> refusal)
    {
        // Only a refusal is sent here; the callbacks given to Feeding.Add in Register add the
        // count and answer a success.
        if (Feeding.FeedOne(hero, item) is var code and not ResultCodes.Done) hero.Send(refusal(code));
    }

    void SetGrade(Hero hero, string[] words)
    {
        byte grade = byte.Parse(words[0]), star = words.Length > 1 ? byte.Parse(words[1]) : (byte)0;
        // Either the next star or this one must have a row, which admits star 0 of a grade that
        // begins with star 1.
        if (star >= Stars || !Rows.ContainsKey((grade, star + 1)) && !Rows.ContainsKey((grade, star)))
            throw new ArgumentException("Wings have no such grade and star.");
        (Of(hero).Grade, Of(hero).Star, Of(hero).Exp) = (grade, star, 0);
        hero.Remeasure();
        Send(hero);
    }

    // ---- figures

    ushort Activate(Hero hero, uint id)
    {
        if (Rules.Row<SysWingVo>(id) is not { } figure) return ResultCodes.NotOffered;
        // Payment is the last test, so a hero who is too young, owns the figure or lacks the grade
        // is charged nothing.
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : Of(hero).Figures.Contains(id) ? Refused.OwnedAlready
            : GradeOf(hero) < figure.level ? Refused.GradeTooLow : hero.Goods.Take(Goods.From([figure.goods]));
        if (code != ResultCodes.Done) return code;
        Of(hero).Figures.Add(id);
        hero.Remeasure();
        return code;
    }

    static ushort Wear(Hero hero, uint id)
    {
        // Id 0 stands for no figure and needs no ownership. No Remeasure follows, since owned
        // figures count whether they are worn or not.
        if (id != 0 && !Of(hero).Figures.Contains(id)) return Refused.NotOwned;
        hero.Show(WingKey, Of(hero).Worn = id);
        return ResultCodes.Done;
    }

    // ---- what it counts for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        var own = Of(hero);
        // At star 0 the row of the tenth star of the grade below still applies: grade 3, star 0
        // uses (2, 10). Fresh wings at grade 1 look for (0, 10), and a missing row adds nothing.
        sum.Add(Rows.GetValueOrDefault(own.Star == 0 ? (own.Grade - 1, Stars) : (own.Grade, own.Star))?.attribute ?? []);
        sum.Add([.. Feeding.Gains(Aptitude, own.Talent), .. Feeding.Gains(Growth, own.Grown)]);
        sum.Add(hero.Goods[WingForge.Worn].Items.SelectMany(piece => Rules.Row<SysEquipVo>(piece.GoodsId)?.attribute ?? []));
        sum.Add(own.Figures.SelectMany(id => Rules.Row<SysWingVo>(id)?.attribute ?? []));
        // Figures 2001, 2003 and 3001 count as two of grade 2 and one of grade 3. The last suit
        // row whose count is reached wins, so the rows of a grade must stand in rising order of
        // count.
        foreach (var grade in own.Figures.CountBy(id => id / IdsOfGrade))
            sum.Add(Rules.Rows<SysWingSuitVo>()
                .LastOrDefault(suit => suit.level == grade.Key && suit.count <= grade.Value)?.attribute ?? []);
    }

    /// <summary>
    /// Only null leaves the record as it was; a hero without a figure writes 0.
    /// </summary>
    protected internal override void Describe(Hero hero, PRoleAttr record) => record.wing = WornBy(hero) ?? record.wing;
    protected internal override void Describe(Hero hero, PMapRole record) => record.wing = WornBy(hero) ?? record.wing;
    protected internal override void Describe(Hero hero, PLoginInfo record) => record.wing = WornBy(hero) ?? record.wing;

    /// <summary>Wanderers bring their own.</summary>
    static uint? WornBy(Hero hero) => hero.IsWanderer ? null : Of(hero).Worn;
}
