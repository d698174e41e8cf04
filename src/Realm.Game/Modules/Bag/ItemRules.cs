using System.Globalization;

namespace Realm.Game.Modules.Bag;

/// <summary>The pairs of type and subtype that the bag treats in a way of their own.</summary>
public static class ItemRules
{
    /// <summary>Subtypes of boxes.</summary>
    public const int Package = 2, WishGift = 9, CardDraw = 13, ChooseOne = 14, GuildBox = 17;
    /// <summary>Subtypes of consumables.</summary>
    public const int GoldPouch = 2, DiamondPouch = 4;
    public const uint DrawGift = 901001;

    public static bool IsChooseOneBox(SysItemVo item) => item is { type: (int)GoodsType.GiftBag, subtype: ChooseOne };
    public static bool IsDeed(SysItemVo item) => item is { type: (int)GoodsType.Wardrobe, subtype: 2 };
    public static bool IsAtlasPack(SysItemVo item) => item is { type: (int)GoodsType.Consumable, subtype: 19 };
    public static bool IsTalent(SysItemVo? item) => item is { type: (int)GoodsType.Other, subtype: 1 };
    public static bool IsUselessInDungeons(SysItemVo item) => item is { type: (int)GoodsType.Other, subtype: 36 };
    /// <summary>Its own feature tells of its use.</summary>
    public static bool IsUsedInSilence(SysItemVo? item) => item is { type: (int)GoodsType.Other, subtype: 37 };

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
