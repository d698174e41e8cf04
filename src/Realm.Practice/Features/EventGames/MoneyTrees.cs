namespace Realm.Practice.Features;

/// <summary>
/// Two trees that a hero shakes for diamonds: one drops gold, the other pearls. The gold one also gives a free shake every four hours, which
/// does not count. What each shake costs and brings stands in <see cref="SysMoneyTree"/>.
/// </summary>
sealed class MoneyTrees : PracticeFeature
{
    static class Refused
    {
        public const ushort Bare = 55801;
    }

    const uint Function = 509, Activity = 509, SecondsToGrow = 4 * 3600;
    /// <summary>A row's key is its tree times this, and the number of the shake.</summary>
    const uint Trees = 100;
    const byte Look = 0, Gold = 1, Pearls = 2;

    sealed class Shaken
    {
        public uint Gold { get; set; }
        public uint Pearls { get; set; }
    }

    sealed class Ripening
    {
        /// <summary>When the next free shake is ready; 0 is now.</summary>
        public uint Ready { get; set; }
    }

    protected override void Register()
    {
        On<Request_158_1>((hero, wish) =>
        {
            ushort code = wish.opType switch
            {
                Look => ResultCodes.Done, Gold or Pearls => Shake(hero, wish.opType), _ => ResultCodes.NotOffered,
            };
            hero.Send(Reply_158.write_158_1(code, code == ResultCodes.Done ? Records(hero) : []));
        });
        When<DayChanged>(day => Send(day.Hero));
    }

    void Send(Hero hero) => hero.Send(Reply_158.write_158_1(ResultCodes.Done, Records(hero)));

    uint Most(byte tree) => (uint)Rules.Rows<SysMoneyTree>().Count(row => row.type == tree);
    uint Times(Hero hero, byte tree) => tree == Gold ? hero.Today<Shaken>().Gold : hero.Today<Shaken>().Pearls;
    bool IsFree(Hero hero, byte tree) => tree == Gold && !World.IsAhead(hero.State<Ripening>().Ready, SecondsToGrow);

    ushort Shake(Hero hero, byte tree)
    {
        if (!hero.HasOpen(Function)) return RechargeRewards.Refused.NotYet;
        bool free = IsFree(hero, tree);
        uint shaken = Times(hero, tree);
        if (!free && shaken >= Most(tree)) return Refused.Bare;
        var row = Rules.Row<SysMoneyTree>(tree * Trees + Math.Min(shaken + 1, Most(tree)))!;
        Goods[] gains = Goods.From([row.award]);
        ushort code = hero.Goods.Trade(free ? [] : Goods.From([row.cost1]), gains);
        if (code != ResultCodes.Done) return code;
        if (free) hero.State<Ripening>().Ready = World.Timestamp + SecondsToGrow;
        else if (tree == Gold) hero.Today<Shaken>().Gold++;
        else hero.Today<Shaken>().Pearls++;
        // While its window is open, the client says nothing of gold by itself.
        hero.Send(Reply_5.write_5_21(RewardPopUp.Lines, Goods.Records(gains)));
        Other<Activities>().Count(hero, Activity);
        return code;
    }

    /// <summary>The tree of gold first: the client knows them by their order.</summary>
    List<PCoinTree> Records(Hero hero) => [.. new[] { Gold, Pearls }.Select(tree => new PCoinTree
    {
        opType = tree, shookTimes = Times(hero, tree), maxTimes = Most(tree), freeTime = IsFree(hero, tree) || tree != Gold ? 0 : hero.State<Ripening>().Ready,
    })];
}
