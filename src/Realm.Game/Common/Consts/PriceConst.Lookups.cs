namespace Realm.Game.Common.Consts;

public static partial class PriceConst
{
    public static uint ForcePartedCost => FirstDiam(4508);
    public static uint NormalPartedCost => FirstDiam(4507);

    static uint FirstDiam(uint id) => BaseDataMgr.instance.GetDataById<SysPriceVo>(id) is { diam: [var price, ..] } ? price : 0;
}
