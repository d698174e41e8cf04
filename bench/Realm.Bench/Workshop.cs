/*
 * Times the searches for red dots in exchange, star recycling, synthesis and forging over a bag
 * filled to capacity with one kind of armour. The bag is filled once, outside the timed action,
 * and each of the 21 rounds searches it again.
 */
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>What every change of the bag costs for recycling, synthesis and forging.</summary>
public static class Workshop
{
    const int Rounds = 21;
    const uint Armour = 101100402;

    [Bench("workshop-dots", "the red dots of exchange, star recycling, synthesis and forging over a full bag", Milliseconds = 1)]
    public static (double Milliseconds, long Bytes) MeasureDots()
    {
        Town.Enter();
        Game.Common.Vo.MeVo.instance.Level = 40;
        GoodsMode.Instance.UpdateGoodsInfo([.. Enumerable.Range(0, GoodsMode.CapacityMax)
            .Select(i => new PGoods { id = 7000 + (uint)i, goodsId = Armour, type = 1, count = 1, equip = [new() { pos = 2 }] })]);
        return Median.Of(Rounds, () =>
        {
            var exchange = MagicExchangeMode.Instance;
            exchange.OnGoodsUpdate();
            SynthesisMode.Instance.OnGoodsChanged();
            ForgeMode.Instance.CalulateHHHD();
            // The single bars read all three states in every round, where double bars would stop
            // at the first true one.
            if (exchange.StarEquipDestroyHHHDState | exchange.EquipExchangeHHHDState | ForgeMode.Instance.ShowTips)
                throw new InvalidOperationException("A red dot has ended its search early.");
        });
    }
}
