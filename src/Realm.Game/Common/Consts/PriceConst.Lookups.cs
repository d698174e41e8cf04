/*
 * Looks up a price record by id and takes its first diamond amount; a missing one is reported and
 * costs 0.
 */
namespace Realm.Game.Common.Consts;

public static partial class PriceConst
{
    public static uint ForcePartedCost => FirstDiam(4508);
    public static uint NormalPartedCost => FirstDiam(4507);

    static uint FirstDiam(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(id) is { diam: [var price, ..] }) return price;
        ContentGap.Tell($"Price {id} has no diamonds");
        return 0;
    }
}
