namespace Realm.Game.Modules.Shop.VipLevels;

public enum VIPRewardState
{
    cannotGet = 1,      // the level is above the player's
    canGet,             // its reward waits
    cannotBuy,          // its gift is bought, or there is none
    canBuy,
}

/// <summary>The player's VIP level and experience, and which gifts of the levels are left. The gifts are offers of the shop.</summary>
public sealed class VIPModel : BaseMode<VIPModel>
{
    public const int UPDATE_VIP_INFO = 1, UPDATE_BUYVIPCLICKRECORD = 999;
    /// <summary>So much experience comes with each diamond of a recharge.</summary>
    public const int ExperienceADiamond = 10;
    /// <summary>The highest VIP level.</summary>
    public const int VIP_LVEVLCAP = 12;
    /// <summary>Where the shop lists the gifts of the VIP levels.</summary>
    public const byte GiftPage = 3, GiftSaleType = 10;

    /// <summary>The levels whose reward for paying is taken, and those whose own reward is.</summary>
    List<byte> awardState = [], rewardState = [];
    readonly List<byte> _canGet = [], _canGetReward = [];
    /// <summary>The levels whose gift the player has looked at since the sign-in.</summary>
    readonly List<int> buyVipHHHDClickStateList = [];

    public uint vipLevel { get; set; }
    public uint exp { get; set; }
    public bool IsShowHHHD;

    // ---- questions

    public override bool ShowTips => IsShowHHHD || ChapterMode.Instance.canGetNum > 0 || ChapterMode.Instance.canGet;

    public static List<PLimitGoods> GiftsOf(int vip) =>
        MallMode.Instance.GetMallGoodsByPageAndSaleType(GiftPage, GiftSaleType).FindAll(offer => offer.vipLimit == vip);

    public VIPRewardState GetVipRewardState(int vip) => vip > vipLevel ? VIPRewardState.cannotGet
        : GiftsOf(vip).Exists(static offer => !MallMode.IsSoldOut(offer)) ? VIPRewardState.canBuy : VIPRewardState.cannotBuy;

    /// <summary>The levels that the player has reached without taking their reward; the list is used again.</summary>
    public List<byte> canGet => Untaken(_canGet, awardState);
    public List<byte> canGetVipReward => Untaken(_canGetReward, rewardState);

    List<byte> Untaken(List<byte> levels, List<byte> taken)
    {
        levels.Clear();
        for (byte level = 1; level <= vipLevel; level++)
            if (!taken.Contains(level)) levels.Add(level);
        return levels;
    }

    /// <summary>None above the highest.</summary>
    public SysVipInfoVo? NextLevel => vipLevel >= VIP_LVEVLCAP ? null : BaseDataMgr.instance.GetVIPInfoVo(vipLevel + 1);

    /// <summary>The diamonds of a recharge that lead to a level.</summary>
    public long DiamondsTo(SysVipInfoVo level) => (Math.Max(0, level.exp - (long)exp) + ExperienceADiamond - 1) / ExperienceADiamond;

    public bool IsRecordBuyVipClick(int vip) => buyVipHHHDClickStateList.Contains(vip);

    /// <summary>How many more purchases of a price setting the player may make today.</summary>
    /// <param name="vipType">The right that adds to those that everybody has.</param>
    public int CanBuyTimes(uint priceType, uint vipType, int buyTimes) =>
        Misc.Row(priceType) is [_, var basic, ..] ? Math.Max(GetRight(vipType) + (int)basic - buyTimes, 0) : 0;

    /// <summary>The amount of a right at the player's VIP level.</summary>
    public int GetRight(uint vipType) =>
        int.TryParse(BaseDataMgr.instance.GetGrowFreeTime(MeVo.instance.vip, vipType)?.value, out int amount) ? amount : 0;

    // ---- changes

    public void UpdateVipReward(List<byte> taken)
    {
        rewardState = taken;
        SetShowHHHDState();
    }

    public void UpdateVipAwardl(List<byte> taken)
    {
        awardState = taken;
        SetShowHHHDState();
    }

    public void AddVipReward(uint vip)
    {
        if (rewardState.Contains((byte)vip)) return;
        rewardState.Add((byte)vip);
        SetShowHHHDState();
    }

    /// <summary>A gift that is for sale lights its dot only until the player has looked at it.</summary>
    public void AddBuyVipHHHDClickRecord(int vip)
    {
        if (IsRecordBuyVipClick(vip) || GetVipRewardState(vip) != VIPRewardState.canBuy) return;
        buyVipHHHDClickStateList.Add(vip);
        SetShowHHHDState();
        DataUpdate(UPDATE_BUYVIPCLICKRECORD);
    }

    public void ResetBuyVipClickRecord()
    {
        buyVipHHHDClickStateList.Clear();
        DataUpdate(UPDATE_BUYVIPCLICKRECORD);
    }

    /// <summary>The first level with something to take or to buy decides. What is for sale counts until the chapters have been looked at.</summary>
    public void SetShowHHHDState()
    {
        IsShowHHHD = false;
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysVipInfoVo>())
        {
            var state = GetVipRewardState(row.id);
            if (state is not (VIPRewardState.canBuy or VIPRewardState.canGet)) continue;
            IsShowHHHD = state == VIPRewardState.canGet || !ChapterMode.isOpenView;
            return;
        }
    }

    public void UpdateVipInfo()
    {
        AppMap.Instance.me?.SetVip(MeVo.instance.vip);
        SetShowHHHDState();
        DataUpdate(UPDATE_VIP_INFO);
    }

    public override void Clear()
    {
        base.Clear();
        ResetBuyVipClickRecord();
    }
}
