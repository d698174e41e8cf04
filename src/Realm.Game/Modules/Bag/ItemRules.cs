using System.Globalization;

namespace Realm.Game.Modules.Bag;

/// <summary>How the bag reads the item table.</summary>
public static class ItemRules
{
    public const uint DrawGift = 901001;

    /// <summary>The row of a stack; equipment has none, and is not looked for.</summary>
    public static SysItemVo? RowOf(PGoods? goods) =>
        goods == null || GoodsConst.IsEquip(goods.goodsId) ? null : BaseDataMgr.instance.getGoodsVo(goods.goodsId);

    /// <summary>The numbers in a text of the item table, whatever its brackets; none if it holds anything else.</summary>
    public static uint[] Numbers(string? text)
    {
        if (string.IsNullOrEmpty(text)) return [];
        string[] pieces = text.Split(['[', ']', ',', ' '], StringSplitOptions.RemoveEmptyEntries);
        uint[] numbers = new uint[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
            if (!uint.TryParse(pieces[i], CultureInfo.InvariantCulture, out numbers[i])) return [];
        return numbers;
    }
}
