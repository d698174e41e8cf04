namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class VIPModel : BaseMode<VIPModel>
{
    public const int UPDATE_VIP_INFO = 1;
    /// <summary>The highest VIP level.</summary>
    public const int VIP_LVEVLCAP = 12;

    /// <summary>How many more purchases of a price setting the player may make today.</summary>
    /// <param name="vipType">The right that adds to those that everybody has.</param>
    public int CanBuyTimes(uint priceType, uint vipType, int buyTimes) =>
        BaseDataMgr.instance.GetDataById<SysMiscClient>(priceType)?.num is [[_, var basic, ..], ..]
            ? Math.Max(GetRight(vipType) + (int)basic - buyTimes, 0) : 0;

    /// <summary>The amount of a right at the player's VIP level.</summary>
    public int GetRight(uint vipType) =>
        int.TryParse(BaseDataMgr.instance.GetGrowFreeTime(MeVo.instance.vip, vipType)?.value, out int amount) ? amount : 0;
}
