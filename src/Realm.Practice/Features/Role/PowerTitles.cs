namespace Realm.Practice.Features;

/// <summary>How far a hero has come in the mysterious places.</summary>
public sealed class MysteriousClimb
{
    /// <summary>The map of the highest floor that is cleared; 0 before the first. Floors have consecutive ids.</summary>
    public uint Layer { get; set; }
}

public sealed record Promoted(Hero Hero) : WorldEvent;

/// <summary>The ladder of titles of strength. A step is named by order × 10 + rank; it costs medals, and later a cleared floor.</summary>
public sealed class PowerTitles : PracticeFeature
{
    public static class Refused
    {
        public const ushort Highest = 53201, FloorNotCleared = 53202, NoReward = 53203;
    }

    public const uint Function = 406;
    const byte RankRewards = 1, OrderReward = 2;
    /// <summary>Its key in 4/10.</summary>
    const byte Medal = 29;

    sealed class Standing
    {
        public uint Title { get; set; }
        public List<uint> RanksPaid { get; set; } = [];
        public List<uint> OrdersPaid { get; set; } = [];
    }

    List<SysFightPointTitleVo> Ladder => field ??= [.. Rules.Rows<SysFightPointTitleVo>().OrderBy(NumberOf)];

    protected override void Register()
    {
        On<Request_132_1>((hero, _) => SendStanding(hero));
        On<Request_132_2>((hero, _) => hero.Send(Reply_132.write_132_2(Promote(hero), TitleOf(hero))));
        On<Request_132_3>((hero, wish) => hero.Send(Reply_132.write_132_3(Pay(hero, wish), wish.type, wish.fightPointTitle)));
        Order("rank NUMBER", "sets the title of strength: order × 10 + rank", (hero, words) =>
        {
            uint title = uint.Parse(words[0]);
            Set(hero, Ladder.Exists(step => NumberOf(step) == title) ? title : throw new ArgumentException($"There is no rank {title}."));
            SendStanding(hero);
        });
    }

    public static uint TitleOf(Hero hero) => hero.State<Standing>().Title;
    public static uint NumberOf(uint order, uint rank) => order * 10 + rank;
    static uint NumberOf(SysFightPointTitleVo step) => NumberOf(step.level, step.grade);

    public SysFightPointTitleVo? StepOf(Hero hero) => Ladder.Find(step => NumberOf(step) == TitleOf(hero));

    protected internal override void AddAttributes(Hero hero, Attributes sum) => sum.Add(StepOf(hero)?.attribute ?? []);
    protected internal override void Describe(Hero hero, PRoleAttr record) => record.fightPointTitle = TitleOf(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.fightPointTitle = TitleOf(hero);

    static void SendStanding(Hero hero)
    {
        var own = hero.State<Standing>();
        hero.Send(Reply_132.write_132_1(own.Title, own.OrdersPaid, own.RanksPaid, (ushort)hero.State<MysteriousClimb>().Layer));
    }

    ushort Promote(Hero hero)
    {
        if (!hero.HasOpen(Function)) return Bag.Refused.LevelTooLow;
        if (Ladder.Find(step => NumberOf(step) > TitleOf(hero)) is not { } next) return Refused.Highest;
        // As in the client, a floor that does not exist holds nobody back.
        if (Rules.Row<SysMysteriousPlace>(next.floor) != null && hero.State<MysteriousClimb>().Layer < next.floor)
            return Refused.FloorNotCleared;
        ushort code = hero.Goods.Take(new Goods(next.goods1, next.goodsnum1));
        if (code == ResultCodes.Done) Set(hero, NumberOf(next));
        return code;
    }

    /// <summary>The client takes the medal from 4/10 alone, and looks at it when the reply comes: this goes first.</summary>
    public void Set(Hero hero, uint title)
    {
        hero.State<Standing>().Title = title;
        hero.Show(Medal, title);
        hero.Remeasure();
        World.Tell(new Promoted(hero));
    }

    ushort Pay(Hero hero, Request_132_3 wish)
    {
        var own = hero.State<Standing>();
        bool ranks = wish is { type: RankRewards, fightPointTitle: 0 };
        var paid = ranks ? own.RanksPaid : own.OrdersPaid;
        var due = Ladder.FindAll(step => NumberOf(step) <= own.Title && !paid.Contains(NumberOf(step))
            && (ranks || wish.type == OrderReward && NumberOf(step) == wish.fightPointTitle && step.rewardnum2 > 0));
        ushort code = due.Count == 0 ? Refused.NoReward
            : hero.Goods.Give(due.Select(step => ranks ? new Goods(step.reward1, step.rewardnum1) : new(step.reward2, step.rewardnum2)));
        if (code == ResultCodes.Done) paid.AddRange(due.Select(NumberOf));
        return code;
    }
}
