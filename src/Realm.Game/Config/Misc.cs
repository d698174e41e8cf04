namespace Realm.Game.Config;

/// <summary>
/// The client's settings table, cell by cell: <c>Misc.Num(1049, 0, 1)</c>. A setting, row or cell that is not there reads as
/// the value given for that.
/// </summary>
public static class Misc
{
    public static uint Num(uint id, int row = 0, int column = 0, uint missing = 0) => Cell(Setting(id)?.num, row, column, missing);

    public static string Text(uint id, int row = 0, int column = 0, string missing = "") => Cell(Setting(id)?.character, row, column, missing);

    /// <summary>A whole row of numbers.</summary>
    public static uint[] Row(uint id, int row = 0) => Setting(id)?.num is { } rows && row >= 0 && row < rows.Length ? rows[row] : [];

    static SysMiscClient? Setting(uint id) => BaseDataMgr.instance.GetDataById<SysMiscClient>(id);

    static T Cell<T>(T[][]? rows, int row, int column, T missing) =>
        rows != null && row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length ? rows[row][column] : missing;
}
