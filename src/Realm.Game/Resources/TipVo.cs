/*
 * Turns a table row into hints by splitting its texts at '|' and dropping empty pieces.
 */
namespace Realm.Game.Resources;

/// <summary>The hints for players from a level on.</summary>
public sealed class TipVo
{
    public readonly int startLevel, minTime = 20, maxTime = 30;
    public readonly List<string> petWords, quoteStrings;

    public TipVo(SysTipsVo row)
    {
        (startLevel, petWords, quoteStrings) = (row.lvl, Pieces(row.content), Pieces(row.tips));
        // Fewer than two numbers leave 20 and 30 in place; further ones are ignored.
        if (StringUtils.GetArrayStringToInt(row.interval) is [var least, var most, ..]) (minTime, maxTime) = (least, most);

        static List<string> Pieces(string text) => [.. text.Split('|', StringSplitOptions.RemoveEmptyEntries)];
    }
}
