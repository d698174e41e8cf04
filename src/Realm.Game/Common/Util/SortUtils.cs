/*
 * Sorts PRingAttr lists by ascending type, with compareAttr reduced to 1, -1 or 0.
 */
namespace Realm.Game.Common.Util;

public static class SortUtils
{
    public static void sortPRingAttrList(List<PRingAttr> list) => list.StableSort(compareAttr);

    public static int compareAttr(PRingAttr a, PRingAttr b) => a.type.CompareTo(b.type) switch { > 0 => 1, < 0 => -1, _ => 0 };
}
