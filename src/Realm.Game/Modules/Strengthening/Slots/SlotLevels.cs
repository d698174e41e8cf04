namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>A table with the levels of each slot in each set, without gaps from level 1 on.</summary>
sealed class SlotLevels<TRow>(Func<TRow, (uint Pos, uint Set, int Star)> read) where TRow : BaseVo
{
    const uint SetStep = 1000;

    // One number: code for a tuple as the key would have to be compiled when the window first opens.
    readonly ILookup<uint, TRow> rows = BaseDataMgr.instance.GetDataListByType<TRow>().ToLookup(row => Slot(read(row).Pos, read(row).Set));

    static uint Slot(uint pos, uint set) => set * SetStep + pos;

    /// <summary>
    /// The row of a level; none for a level that there is not. One above the last it is the last row: whoever asks for the next level
    /// compares the row's own.
    /// </summary>
    public TRow? Find(uint pos, uint level, uint set)
    {
        if (level > Count(pos, set)) level = level.Less(1);
        foreach (var row in rows[Slot(pos, set)])
            if (read(row).Star == set * SetStep + level) return row;
        return null;
    }

    public int Count(uint pos, uint set) => rows[Slot(pos, set)].Count();
}
