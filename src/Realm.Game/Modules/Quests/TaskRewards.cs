namespace Realm.Game.Modules.Quests;

/// <summary>What a quest promises, as the windows list it.</summary>
public static class TaskRewards
{
    public const uint Experience = GoodsConst.EXP_GOODS_ID, Gold = GoodsConst.GOLD_GOODS_ID, GuildMerit = GoodsConst.GUILD_DEVOTE;

    /// <summary>
    /// Goods for the player's job, then merit, experience and gold. Each window has its own sums for the last two: the player's level may add
    /// experience to a quest whose row has none.
    /// </summary>
    public static List<(uint Goods, ulong Count)> Of(TaskVo vo, ulong exp, ulong gold)
    {
        if (vo.SysTaskVo is not { } row) return [];
        OrderedDictionary<uint, ulong> goods = [];
        foreach (var (id, count) in Items(row)) DicAddValue(goods, id, count);
        if (row.guild_con > 0) DicAddValue(goods, GuildMerit, (ulong)row.guild_con);
        if (exp > 0) DicAddValue(goods, Experience, exp);
        if (row.gold > 0) DicAddValue(goods, Gold, gold);
        bool starred = vo.type is TaskType.Exp or TaskType.Reward;
        return [.. goods.Select(one => (one.Key, starred ? (uint)(one.Value * GetStarMultip(vo.star)) : one.Value))];
    }

    public static IEnumerable<(uint Goods, ulong Count)> Items(SysTask row) => row.item_reward.Length <= "[]".Length ? []
        : from pair in StringUtils.GetArrayStringToInt2(row.item_reward)
          where pair.Length >= 2
          select (GoodsConst.ConvertEquipBySelf((uint)pair[0]), (ulong)pair[1]);

    public static void DicAddValue(IDictionary<uint, ulong> goods, uint key, ulong value) =>
        goods[key] = value + (goods.TryGetValue(key, out ulong before) ? before : 0);

    public static float GetStarMultip(uint stars) => stars switch { 2 => 1.2f, 3 => 1.5f, 4 => 2, 5 => 3, _ => 1 };
}
