namespace Realm.Game.Config;

// Drop lists. Some are written for one job and sex; the player then gets their own version of each piece of equipment. The
// stored lists stay as they are, so that they also fit the next character.
public sealed partial class BaseDataMgr
{
    /// <summary>A drop with the equipment that the player would get.</summary>
    public SysDrop? GetDropVo(uint id)
    {
        if (Find<SysDrop>(id) is not { MatchDrop: true } drop)
            return Find<SysDrop>(id);
        var own = drop.Copy();
        own.drop_list = GoodsConst.GetItemArrBySelf(drop.drop_list)!;
        return own;
    }

    /// <summary>
    /// The [goods, count, …] rows of a drop. Only a list that was made to fit the player joins the counts of an item that
    /// comes again, and only when asked to.
    /// </summary>
    public ulong[][]? GetDropItems(uint dropId, bool ingoreRepeat)
    {
        if (GetDropVo(dropId) is not { } drop)
            return null;
        if (!drop.MatchDrop || !ingoreRepeat)
            return drop.drop_list;

        var rows = new List<ulong[]>();
        foreach (ulong[] row in drop.drop_list)
        {
            if (!GoodsConst.IsEquip((uint)row[0]) && rows.Find(other => other[0] == row[0]) is { } first)
                first[1] += row[1];
            else
                rows.Add(row);
        }
        return [.. rows];
    }

    /// <summary>The ids that several drops can give.</summary>
    public List<uint> GetDropItems(IEnumerable<uint> dropIds, bool ingoreRepeat)
    {
        var ids = DropRows(dropIds).Select(row => (uint)row[0]);
        return [.. ingoreRepeat ? ids.Distinct() : ids];
    }

    /// <summary>What several drops give together, by id.</summary>
    public Dictionary<uint, ulong> GetDropItemDic(IEnumerable<uint> dropIds)
    {
        var counts = new Dictionary<uint, ulong>();
        foreach (ulong[] row in DropRows(dropIds))
            counts[(uint)row[0]] = counts.GetValueOrDefault((uint)row[0]) + row[1];
        return counts;
    }

    IEnumerable<ulong[]> DropRows(IEnumerable<uint> dropIds) => dropIds.SelectMany(id => GetDropVo(id)?.drop_list ?? []);
}
