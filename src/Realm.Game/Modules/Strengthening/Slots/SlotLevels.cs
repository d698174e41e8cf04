namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>A table with the levels of each slot in each set, without gaps from level 1 on.</summary>
sealed class SlotLevels<TRow>(Func<TRow, (uint Pos, uint Set, int Star)> read) where TRow : BaseVo
{
    const uint SetStep = 1000;

    readonly Dictionary<(uint Pos, uint Set), List<TRow>> rows = BaseDataMgr.instance.GetDataListByType<TRow>()
        .GroupBy(row => (read(row).Pos, read(row).Set)).ToDictionary(slot => slot.Key, slot => slot.ToList());

    /// <summary>
    /// The row of a level; none for a level that there is not. One above the last it is the last row: whoever asks for the next level
    /// compares the row's own.
    /// </summary>
    public TRow? Find(uint pos, uint level, uint set)
    {
        if (!rows.TryGetValue((pos, set), out var levels)) return null;
        if (level > levels.Count) level--;
        foreach (var row in levels)
            if (read(row).Star == set * SetStep + level) return row;
        return null;
    }

    public int Count(uint pos, uint set) => rows.GetValueOrDefault((pos, set))?.Count ?? 0;
}
