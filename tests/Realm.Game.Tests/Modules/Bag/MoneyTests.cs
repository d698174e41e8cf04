using Realm.Practice.World;

namespace Realm.Game.Tests.Modules.Bag;

/// <summary>Prices name their money by a small number, which the world and the game must read alike.</summary>
public sealed class MoneyTests : WorldTest
{
    [Fact]
    public void Whatever_a_price_is_in_can_be_paid_as_soon_as_the_hero_has_it()
    {
        Arrive();
        foreach (uint type in new uint[] { 1, 2, 3, 11, 15, 16, 17, 19, 20 })
        {
            uint money = VoUtils.GetMoneyId(type), before = Owned(money);
            Assert.Equal(money, Money.OfType(type));
            Server.World.Console.Run($"give {money} 7");
            Until(() => Owned(money) == before + 7, $"money {type} is counted");
        }
        static uint Owned(uint money) => GoodsMode.Instance.getGoodsCountInBag(money);
    }
}
