namespace Realm.Game.Modules.HangUp;

static class Drops
{
    /// <summary>The goods of a drop list as a row of rewards takes them; none where the list is unknown.</summary>
    public static List<(uint Goods, ulong Count)> Of(uint dropId) =>
        [.. from row in BaseDataMgr.instance.GetDropItems(dropId, true) ?? [] where row.Length >= 2 select ((uint)row[0], row[1])];
}
