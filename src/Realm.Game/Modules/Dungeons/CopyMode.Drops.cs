namespace Realm.Game.Modules.Dungeons;

// What dungeons drop.
public partial class CopyMode
{
    const int Treasure = 20, Foremost = 2, Featured = 5, LongestCut = 8;
    const uint Soul = 900005, PlainMaterial = 100001;

    /// <summary>The dungeons that drop some goods for any job. Job, order and count are the caller's, and are not kept.</summary>
    readonly Dictionary<string, int[]> GoodsCopyMap = [];
    readonly Dictionary<string, bool> GoodsCopyMapFlag = [];

    static BaseDataMgr Tables => BaseDataMgr.instance;

    /// <summary>The dungeons that drop these goods for the player's job.</summary>
    /// <param name="showCopySubType">Only dungeons of this kind; 0 = all.</param>
    public int[] GetGoodsCopySource(uint goodsId, int num, int showCopySubType)
    {
        string key = $"{goodsId}_{showCopySubType}";
        if (GoodsCopyMapFlag.TryAdd(key, true))
            GoodsCopyMap[key] =
            [
                .. from rewards in Tables.GetDataListByType<SysDungeonRewardVo>()
                where rewards.goods_reward3.Any(job => IdsOf(job).Contains(goodsId))
                let map = Tables.GetMapVo((uint)rewards.map_id)
                where isCopyMap(map) && (showCopySubType == 0 || map!.subtype == showCopySubType)
                select rewards.map_id,
            ];
        var mine = GoodsCopyMap[key].Where(map => DropsOf((uint)map).Contains(goodsId));
        return [.. mine.StableOrder(copySourceSortFunc).Take(num)];
    }

    /// <summary>Open dungeons first.</summary>
    public int copySourceSortFunc(int idA, int idB) =>
        (!CopyControl.Instance.IsCopyOpened((uint)idA), idA).CompareTo((!CopyControl.Instance.IsCopyOpened((uint)idB), idB));

    static IEnumerable<uint> IdsOf(uint[][]? entries) => entries?.Where(entry => entry.Length > 0).Select(entry => entry[0]) ?? [];

    static IEnumerable<uint> DropsOf(uint mapId) =>
        IdsOf(Tables.GetSysDungeonReward(mapId)?.goods_reward3.ElementAtOrDefault(MeVo.instance.job - 1));

    /// <summary>What a dungeon drops for the player's job, the best first. What it is known for is among the first so many.</summary>
    public uint[] GetGoodsRewards(uint mapId, int num)
    {
        List<uint> all = [.. DropsOf(mapId).Distinct()];
        uint featured = all.Find(id => Tables.getGoodsVo(id) is { type: Treasure, subtype: Featured });
        all = [.. all.StableOrder(CompareGoodsOrEquip)];
        if (num > 0 && all.IndexOf(featured) >= num && all.Remove(featured)) all.Insert(num - 1, featured);
        return [.. num >= all.Count ? all : all.Take(Math.Min(num, LongestCut))];
    }

    /// <summary>What the first clearing gives: goods and count, goods and count, …; the souls come first and do not count.</summary>
    public uint[] GetFirstGoodsRewards(uint mapId, int num)
    {
        if (Tables.GetSysDungeonReward(mapId) is not { } rewards) return [];
        int[] pairs = StringUtils.GetArrayStringToInt(rewards.first_goods);
        return [Soul, (uint)rewards.first_soul, .. pairs.Take(2 * Math.Min(pairs.Length / 2, num)).Select(number => (uint)number)];
    }

    /// <summary>Negative when the first is shown first.</summary>
    public int CompareGoodsOrEquip(uint a, uint b) => RankOf(a).CompareTo(RankOf(b));
    public int CompareGoodsOrEquip(PGoodsSimple a, PGoodsSimple b) => CompareGoodsOrEquip(a.id, b.id);

    static (int Kind, bool IsPlain, int Color, int Class, int Subtype) RankOf(uint id)
    {
        int[] facts = GoodsConst.GetGoodsOrEquipColorTypes((int)id);
        var (color, type, subtype) = (facts[0], facts[1], facts[2]);
        int kind = (type, subtype) switch { (Treasure, Foremost) => 0, (Treasure, Featured) => 1, _ => 2 };
        return (kind, id is GoodsConst.GOLD_GOODS_ID or PlainMaterial, -color, GoodsConst.IsEquip(id) ? 0 : type == Treasure ? 1 : 2, subtype);
    }
}
