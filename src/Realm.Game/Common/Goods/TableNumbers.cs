namespace Realm.Game.Common.Goods;

/// <summary>Numbers in the free texts of a table, such as an item's <c>other</c>. A text that is something else holds none.</summary>
public static class TableNumbers
{
    /// <summary>"7"; 0 for anything else.</summary>
    public static uint Id(string? text) => uint.TryParse(text, out uint id) ? id : 0;

    /// <summary>"[1,2]".</summary>
    public static int[] List(string? text) => Read(text, StringUtils.GetArrayStringToInt);

    /// <summary>"[[1,2],[3,4]]".</summary>
    public static int[][] Rows(string? text) => Read(text, StringUtils.GetArrayStringToInt2);

    /// <summary>The id with which a row begins; 0 where there is no such row.</summary>
    public static uint FirstOfRow(string? text, int row) => Rows(text).ElementAtOrDefault(row) is [> 0 and var id, ..] ? (uint)id : 0;

    static T[] Read<T>(string? text, Func<string, T[]> parse)
    {
        try { return parse(text ?? ""); }
        catch (Exception error) when (error is FormatException or OverflowException) { return []; }
    }
}
