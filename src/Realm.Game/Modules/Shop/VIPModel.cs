namespace Realm.Game.Modules.Shop;

public enum VIPRewardState { cannotGet = 1, canGet, cannotBuy, canBuy }

[Unbuilt]
public class VIPModel : BaseMode<VIPModel>
{
    public const int UPDATE_VIP_INFO = 1, UPDATE_BUYVIPCLICKRECORD = 999;
    /// <summary>The highest VIP level.</summary>
    public const int VIP_LVEVLCAP = 12;
    /// <summary>Where the shop lists the gifts of the VIP levels.</summary>
    public const byte GiftPage = 3, GiftSaleType = 10;

    public uint vipLevel { get; set; }
    public uint exp { get; set; }
    public bool IsShowHHHD;

    public override bool ShowTips => IsShowHHHD || ChapterMode.Instance.canGetNum > 0 || ChapterMode.Instance.canGet;

    public static List<PLimitGoods> GiftsOf(int vip) =>
        MallMode.Instance.GetMallGoodsByPageAndSaleType(GiftPage, GiftSaleType).FindAll(offer => offer.vipLimit == vip);

    public VIPRewardState GetVipRewardState(int vip) => vip > vipLevel ? VIPRewardState.cannotGet
        : GiftsOf(vip).Exists(offer => offer.count != 0 || offer.sum == 0) ? VIPRewardState.canBuy : VIPRewardState.cannotBuy;

    public void SetShowHHHDState() => IsShowHHHD = !ChapterMode.isOpenView
        && BaseDataMgr.instance.GetDataListByType<SysVipInfoVo>().Exists(row => GetVipRewardState(row.id) == VIPRewardState.canBuy);

    public void UpdateVipInfo()
    {
        SetShowHHHDState();
        DataUpdate(UPDATE_VIP_INFO);
    }

    /// <summary>How many more purchases of a price setting the player may make today.</summary>
    /// <param name="vipType">The right that adds to those that everybody has.</param>
    public int CanBuyTimes(uint priceType, uint vipType, int buyTimes) =>
        BaseDataMgr.instance.GetDataById<SysMiscClient>(priceType)?.num is [[_, var basic, ..], ..]
            ? Math.Max(GetRight(vipType) + (int)basic - buyTimes, 0) : 0;

    /// <summary>The amount of a right at the player's VIP level.</summary>
    public int GetRight(uint vipType) =>
        int.TryParse(BaseDataMgr.instance.GetGrowFreeTime(MeVo.instance.vip, vipType)?.value, out int amount) ? amount : 0;
}
