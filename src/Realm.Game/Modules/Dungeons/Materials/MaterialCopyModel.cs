namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>Fodder for mounts, and what wings grow by. The server calls each a group.</summary>
public enum MaterialType { ZuoQi = 1, YuLing = 2 }

/// <summary>The material dungeons as the server last told them, and the end of a run for its panel.</summary>
public class MaterialCopyModel : BaseMode<MaterialCopyModel>
{
    // These come with a parameter: the groups, the purchase, nothing.
    public const int UpdateMaterial = 1, UpdateCopyCount = 6, UpdateSaoDang = 7;
    // These come without.
    public const int UpdateResultSucc = 2, UpdateResultFail = 3, UpdateReward = 4, UpdateWave = 5;

    public const uint SweepPrices = 4918;
    const uint EntryPrices = 4904, HintedGoods = 1133, SweepRight = 6;

    public List<PDungeonMapInfo> m_mapGroup = [];
    public GoodsRewardPopUpMsg_5_21 m_msgReward = new();
    uint costGoodsId, copyRewardGoodsId;

    // ---- questions

    public PDungeonMapInfo? GetMapInfoByID(uint group) => m_mapGroup.Find(info => info.group == group);

    /// <summary>The group of a level, not its row.</summary>
    public PDungeonMapInfo? GetSysDungeonMaterial(uint mapid) =>
        BaseDataMgr.instance.GetDataById<SysDungeonMaterial>(mapid) is { } level ? GetMapInfoByID(level.type) : null;

    /// <summary>The ticket for one more entry.</summary>
    public uint GetCostGoodId() => costGoodsId != 0 ? costGoodsId : costGoodsId = Misc.Num(GameConst.BuyTimes_mount, 0, 2);

    /// <summary>The goods of which the list says how many more the next level gives.</summary>
    public uint CopyRewardGoodsId() => copyRewardGoodsId != 0 ? copyRewardGoodsId : copyRewardGoodsId = Misc.Num(HintedGoods);

    public uint GetBuyMoney(uint mapid) => PriceAt(EntryPrices, GetSysDungeonMaterial(mapid)?.buyTimes ?? 0);

    /// <summary>It rises with the entries that were bought, not with the sweeps.</summary>
    public uint GetSaoDangMoney(uint mapid) => PriceAt(SweepPrices, GetSysDungeonMaterial(mapid)?.buyTimes ?? 0);

    public static uint PriceAt(uint ladder, uint bought) =>
        BaseDataMgr.instance.GetSysPriceVos(ladder)?.diam is [_, ..] prices ? prices[Math.Min(bought, prices.Length - 1)] : 0;

    public static int SweepsLeft(PDungeonMapInfo group) => (int)Math.Max(0, VIPModel.Instance.GetRight(SweepRight) - group.mopUpTimes);

    public bool CheaskMopUpTimes() => GetMapInfoByID((uint)MaterialType.ZuoQi) is { } group && SweepsLeft(group) > 0;

    // ---- changes

    public void UpdateMaterialInfo(DungeonGroupInfoMsg_8_3 copysInfo)
    {
        m_mapGroup = copysInfo.group;
        DataUpdateWithParam(UpdateMaterial, m_mapGroup);
    }

    public void UpdateCopyCountInfo(DungeonBuyEnterCountMsg_8_63 msg) => DataUpdateWithParam(UpdateCopyCount, msg);
    public void UpdateSaoDangCount() => DataUpdateWithParam(UpdateSaoDang, null);
    public void ResultSuccuss() => DataUpdate(UpdateResultSucc);
    public void ResultFail() => DataUpdate(UpdateResultFail);

    public void ResultReward(GoodsRewardPopUpMsg_5_21 msg)
    {
        m_msgReward = msg;
        DataUpdate(UpdateReward);
    }
}
