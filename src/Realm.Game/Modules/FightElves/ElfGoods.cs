namespace Realm.Game.Modules.FightElves;

/// <summary>What spare pieces and food are worth.</summary>
public static class ElfGoods
{
    /// <summary>The dust of a fine piece, or the experience that a plain one gives a place.</summary>
    public static uint Yield(PGoods piece) =>
        BaseDataMgr.instance.GetDataById<SysDrop>(piece.EquipRow?.destroy ?? 0) is { drop_list: [[_, var count, ..], ..] } ? (uint)count : 0;

    /// <summary>The experience that a worn piece gains by it.</summary>
    public static uint Points(PGoods goods) =>
        goods.EquipRow is { } row ? row.rate_up is [_, var points, ..] ? points : 0
        : ItemRules.RowOf(goods) is { } item && ItemRules.Numbers(item.other) is [var eaten, ..] ? eaten : 0;
}
