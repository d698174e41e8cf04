namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>For suits whose bonuses ask for so many pieces of at least some grade: star gear and forging.</summary>
public static class SuitCounts
{
    /// <summary>For each grade that occurs, ascending, how many have that grade or a higher one.</summary>
    public static List<PKeyValue> Of(IEnumerable<uint> grades)
    {
        uint[] all = [.. grades];
        return [.. all.Distinct().Order().Select(grade => new PKeyValue { key = grade, val = (uint)all.Count(other => other >= grade) })];
    }

    public static uint AtLeast(List<PKeyValue> counts, uint grade) => counts.Find(count => count.key >= grade)?.val ?? 0;

    /// <summary>The rows of a suit's first grade: one for each number of pieces that it rewards.</summary>
    public static List<SysSuitAttVo> BaseRows(uint suit) =>
        BaseDataMgr.instance.GetItems<SysSuitAttVo>(row => row.suit == suit && row.grade == 1);

    public static SysSuitAttVo? Row(uint suit, uint grade, uint num) =>
        BaseDataMgr.instance.GetItem<SysSuitAttVo>(row => row.suit == suit && row.grade == grade && row.num == num);

    /// <summary>The row of the highest grade that as many pieces reach as a base row asks for; none without enough.</summary>
    public static SysSuitAttVo? Reached(List<PKeyValue> counts, SysSuitAttVo baseRow) =>
        counts.FindLast(count => count.val >= baseRow.num) is { } best ? Row(baseRow.suit, best.key, baseRow.num) : null;
}
