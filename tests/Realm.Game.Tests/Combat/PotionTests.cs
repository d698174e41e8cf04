/*
 * Follows the automatic drinking through one long scene: nothing without Auto, then a tonic for
 * health, a draught for mana, and any potion once the tonics are gone. The steps share one bag and
 * one pause between drinks, so their order matters.
 */
namespace Realm.Game.Tests.Combat;

/// <summary>The setting "Drink a potion" of the automatic fight.</summary>
public sealed class PotionTests : BattleTest
{
    const uint Tonic = 100125, Draught = 100130, SmallPotion = 1001;

    static long Owned(uint goods) => GoodsMode.Instance.getGoodsCountInBag(goods);

    [Fact]
    public void A_hero_on_Auto_drinks_below_the_shares_that_were_set_one_after_the_other()
    {
        foreach (uint goods in (uint[])[Tonic, Draught]) Server.World.Console.Run($"give {goods} 2");
        // The hero may own some already. Two more are given, so potions + 1 at the end means that
        // one was drunk.
        uint potions = (uint)Owned(SmallPotion);
        Server.World.Console.Run($"give {SmallPotion} 2");
        Seconds(1);
        (SystemSettingMode.Instance.AutoEatHpPer, SystemSettingMode.Instance.AutoEatMpPer) = (0.5f, 0.5f);
        Me.CurHp = Me.Hp / 10;
        // Health is below the set half, yet nothing is drunk while Auto is off.
        Seconds(2);
        Assert.Equal((2, 2), (Owned(Tonic), Owned(Draught)));

        Player.SetHalfAi(true);
        Until(() => Owned(Tonic) == 1 && Me.CurHp > Me.Hp / 10, "one tonic is drunk");
        Seconds(3);
        Assert.Equal((1, 2), (Owned(Tonic), Owned(Draught)));
        (Me.CurHp, Me.CurMp) = (1, 1);
        Until(() => Owned(Tonic) == 0 && Owned(Draught) == 1, "the pause has ended, and mana is missing, too", 600);
        Me.CurHp = 1;
        Until(() => Owned(SmallPotion) == potions + 1, "without a tonic any potion will do", 600);
    }
}
