/*
 * Holds the goods in the guild's depot, its log and the player's score, and decides what the
 * player may take. The goods are kept twice, whole in StorageItems and as short records in
 * DepotItems, and a deletion takes them out of both by id. GetPGoodsByType filters through
 * CheckCanBuy and CheckCanUse, which rest on the score, the player's job and level, and the
 * tables. Before the server has told, the lists are null and count as empty.
 */
namespace Realm.Game.Modules.Guild;

// What the members have given to the guild, and what they may take out for their score.
public sealed partial class GuildMode
{
    /// <summary>
    /// The depot grows with the guild: level 3 gives 3 * 12 + 36 = 72 cells. Without a guild record
    /// the level counts as 0, which leaves 36.
    /// </summary>
    const int EquipmentType = 1, FirstDepotCells = 36, DepotCellsPerLevel = 12;

    public List<PGoods>? StorageItems;
    public List<PGuildStorageLog>? StorageLogs;
    public uint StorageScore;
    public uint DelDepotItemId, DepotAuctionId;
    public List<PGuildItem>? DepotItems;

    // ---- changes

    public void UpdateDepotItems(GuildStorageInfoMsg_31_51 items)
    {
        (StorageItems, StorageLogs, StorageScore) = (items.goodsInfo, items.storageLog, items.score);
        DepotItems = [.. items.goodsInfo.Select(static goods => new PGuildItem { id = goods.id, goodsId = goods.goodsId, bind = goods.bind })];
        DataUpdate(UPDATE_DEPOT_ITEM);
    }

    public void UpdateLogInfo(List<PGuildStorageLog> logInfo)
    {
        StorageLogs = logInfo;
        DataUpdate(UPDATE_STORAGE_LOGS);
    }

    public void UpdateStorageScore(uint score)
    {
        StorageScore = score;
        DataUpdate(UPDATE_STORAGE_SCORE);
    }

    public void UpdateStorageItemsInfo(List<PGoods> goodsInfo)
    {
        StorageItems = goodsInfo;
        DataUpdate(UPDATE_STORAGE_ITEM);
    }

    public void UpdateContribute() => DataUpdate(UPDATE_STORAGE_CONTRIBUTE);

    public void UpdateDelDepotItem(uint id)
    {
        StorageItems?.RemoveAll(goods => goods.id == id);
        DepotItems?.RemoveAll(item => item.id == id);
        GetGuildGiftInfo();
        // Set before the notice, so that a listener can read which item went.
        DelDepotItemId = id;
        DataUpdate(UPDATE_DELETE_DEPOT_ITEM);
    }

    public void UpdateDepotAuction(uint id)
    {
        DepotAuctionId = id;
        DataUpdate(UPDATE_DEPOT_AUCTION);
    }

    // ---- questions

    public int MaxDepotItemNum() => (MyGuildInfo?.info.lvl ?? 0) * DepotCellsPerLevel + FirstDepotCells;

    /// <summary>
    /// Equipment and other goods have separate tables. A missing row gives 0, and CheckCanBuy then
    /// passes at any score.
    /// </summary>
    public uint GetStorageScoreById(uint goodsId) =>
        GoodsConst.IsEquip(goodsId) ? BaseDataMgr.instance.getEquipVo(goodsId)?.warehouse_point ?? 0 : BaseDataMgr.instance.getGoodsVo(goodsId)?.warehouse_point ?? 0;

    /// <summary>
    /// The product is taken as ulong because uint would wrap: 70000 pieces at 70000 points are
    /// 4900000000, which would shrink to 605032704.
    /// </summary>
    public bool CheckCanBuy(uint goodsId, uint num) => StorageScore >= (ulong)num * GetStorageScoreById(goodsId);

    /// <summary>
    /// Equipment must fit the player's job and level, other goods only the level. Goods without a
    /// row cannot be used.
    /// </summary>
    public bool CheckCanUse(uint goodsId)
    {
        var me = MeVo.instance;
        return GoodsConst.IsEquip(goodsId)
            ? BaseDataMgr.instance.getEquipVo(goodsId) is { } piece && piece.job == me.job && piece.lvl <= me.Level
            : BaseDataMgr.instance.getGoodsVo(goodsId) is { } item && item.lvl <= me.Level;
    }

    /// <param name="type">1 for equipment, the best first; anything else for materials.</param>
    public List<PGoods> GetPGoodsByType(uint type, bool canUse, bool canBuy)
    {
        bool equipment = type == EquipmentType;
        // Each flag only narrows the choice; with both false, all goods of the wanted kind pass.
        var chosen = (StorageItems ?? []).Where(goods => GoodsConst.IsEquip(goods.goodsId) == equipment
            && (!canBuy || CheckCanBuy(goods.goodsId, 1)) && (!canUse || CheckCanUse(goods.goodsId)));
        if (!equipment) return [.. chosen.OrderBy(static goods => OrderOf(BaseDataMgr.instance.getGoodsVo(goods.goodsId)?.subtype))];
        // Grade decides first, then color, then the lower pos. Equipment without a row has a null
        // grade and comes last; among equals, a piece with no equip entry comes first.
        return
        [
            .. chosen.OrderByDescending(static goods => BaseDataMgr.instance.getEquipVo(goods.goodsId)?.grade)
                .ThenByDescending(static goods => BaseDataMgr.instance.getEquipVo(goods.goodsId)?.color)
                .ThenBy(static goods => goods.equip.FirstOrDefault()?.pos),
        ];

        // Subtype 10 ranks 0, 6 ranks 1, 2 ranks 2; others and missing rows rank 3. OrderBy is
        // stable, so goods of one rank keep their stored order.
        static int OrderOf(int? subtype) => subtype switch
        {
            9 or 10 or 11 => 0,
            5 or 6 or 7 => 1,
            1 or 2 or 3 => 2,
            _ => 3,
        };
    }

    public static List<PKeyValue> GetSelectItemKV(List<GuildStorageItem>? items) =>
        [.. (items ?? []).Where(static item => item.IsSelect).Select(static item => new PKeyValue { key = item.m_itemContainer.Id, val = item.m_itemContainer.itemCount() })];

    // ---- words

    public static string GetActionName(uint type) => type switch
    {
        1 => Word("GuildMode_1200"),
        2 => Word("GuildMode_1300"),
        3 => Word("GuildMode_1400"),
        _ => "",
    };

    public string GetStorageLogContent(PGuildStorageLog storageLog)
    {
        uint id = storageLog.itemId;
        string item = (GoodsConst.IsEquip(id) ? BaseDataMgr.instance.getEquipVo(id)?.name : BaseDataMgr.instance.getGoodsVo(id)?.name) ?? "";
        // The number is added only from two pieces on; one piece shows the bare name.
        if (storageLog.itemNum >= 2) item += $" ×{storageLog.itemNum}";
        return Word("GuildStorageLog", TimeUtil.GetSaidDay(storageLog.logTime), UILabel.Literal(storageLog.roleName),
            GetActionName(storageLog.opType), item);
    }
}
