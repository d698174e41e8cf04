namespace Realm.Practice.Features;

/// <summary>The gifts of one kind in the tables. A hero claims them by their place in the list.</summary>
sealed class GiftList(WorldRules rules, int id)
{
    public SysGiftVo[] All { get; } = [.. rules.Rows<SysGiftVo>().Where(gift => gift.id == id)];

    /// <summary>For the hero's own job, where the jobs get different things.</summary>
    public static Goods[] For(Hero hero, SysGiftVo gift) => Goods.From(gift.goods.ElementAtOrDefault(hero.Character.Job - 1) ?? gift.goods[0]);

    /// <summary>Pays one once. The hero must have got as far as the gift asks for.</summary>
    /// <param name="taken">The places, from 1, of those that were paid before.</param>
    public ushort Claim(Hero hero, byte place, SortedSet<byte> taken, Func<SysGiftVo, bool> isReached)
    {
        if (!hero.HasOpen(Functions.Rewards) || place == 0 || place > All.Length || !isReached(All[place - 1])) return RechargeRewards.Refused.NotYet;
        if (taken.Contains(place)) return RechargeRewards.Refused.ClaimedAlready;
        var gains = For(hero, All[place - 1]);
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        taken.Add(place);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }
}

static class Functions
{
    public const uint Rewards = 302;
}
