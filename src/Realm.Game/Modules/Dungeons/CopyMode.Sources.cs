namespace Realm.Game.Modules.Dungeons;

public partial class CopyMode
{
    /// <summary>The dungeons whose rewards for the player's job hold these goods, the easiest first.</summary>
    /// <param name="showCopySubType">Only dungeons of this kind; 0 = all.</param>
    public int[] GetGoodsCopySource(uint goodsId, int num, int showCopySubType) =>
    [
        .. (from rewards in BaseDataMgr.instance.GetDataListByType<SysDungeonRewardVo>()
            where Holds(rewards.goods_reward1, goodsId) || Holds(rewards.goods_reward2, goodsId) || Holds(rewards.goods_reward3, goodsId)
            let map = BaseDataMgr.instance.GetMapVo((uint)rewards.map_id)
            where map is { type: MapTypeConst.COPY_MAP } && (showCopySubType == 0 || map.subtype == showCopySubType)
            orderby map.lvl, rewards.map_id
            select rewards.map_id).Take(num),
    ];

    static bool Holds(uint[][][] byJob, uint goodsId) =>
        byJob.ElementAtOrDefault(MeVo.instance.job - 1)?.Any(reward => reward is [var goods, ..] && goods == goodsId) == true;
}
