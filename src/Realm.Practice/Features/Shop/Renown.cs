namespace Realm.Practice.Features;

/// <summary>Reputation is won from champions, lords of the wild and by the quests of the day, and only so much in a day.</summary>
sealed class Renown : PracticeFeature
{
    const uint MostSetting = 1142, OfElite = 8, OfBoss = 60, OfQuest = 40;

    sealed class Won
    {
        public uint Count { get; set; }
    }

    protected override void Register()
    {
        On<Request_5_64>((hero, ask) => hero.Send(Reply_5.write_5_64(ask.goodsId, ask.goodsId == Money.Reputation ? hero.Today<Won>().Count : 0)));
        When<Killed>(news => Praise(news.Hero, news.Beast.Kind.quality switch { Beast.Boss => OfBoss, Beast.Elite => OfElite, _ => 0 }));
        When<QuestDone>(news =>
        {
            if (Rules.Row<SysDailyTaskVo>((uint)news.Quest.type) != null) Praise(news.Hero, OfQuest);
        });
    }

    /// <summary>Pays as much of it as the day still allows, and answers how much that was.</summary>
    public uint Praise(Hero hero, uint reputation)
    {
        if (hero.IsWanderer || reputation == 0) return 0;
        uint most = Rules.Row<SysMiscClient>(MostSetting)?.num[0][0] ?? 0;
        reputation = Math.Min(reputation, most - Math.Min(most, hero.Today<Won>().Count));
        if (reputation == 0) return 0;
        hero.Today<Won>().Count += reputation;
        hero.Goods.Grant(new Goods(Money.Reputation, reputation));
        return reputation;
    }
}
