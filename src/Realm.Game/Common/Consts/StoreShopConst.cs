/*
 * Numbers the kinds of shops and money and finds the sprite or the name that goes with them. A
 * shop's sprite is found in two steps, from shop to money and from money to sprite, so a sprite is
 * named in one place only. Kinds without an entry give an empty string, not an exception.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Kinds of shops and of the money they take.</summary>
public static class StoreShopConst
{
    public const int ITEMNUMBER_6 = 6;
    /// <summary>
    /// Go by the value, 20, not by the digits in the name.
    /// </summary>
    public const int ITEMNUMBER_12 = 20;
    public const int GOODSTATE_CAN_BUY = 0;
    public const int GOODSTATE_CANNOT_BUY = 1;
    public const string NPC_SHOP_NPC_ID = "100006";
    public const uint NPC_SHOP_MAP_ID = 10000;

    public enum MoneyType
    {
        /// <summary>
        /// Values follow from the position, Hot being 0 and Diam_CAMP 12. Callers pass plain ints
        /// that are cast to this type, so add new kinds at the end.
        /// </summary>
        Hot, Diamond, Gold, ARENA, EXPEDITION, SPIRIT, Contribution, DragonCard, Liveness, CTD, Diam_Bind, Diam_Bind_First, Diam_CAMP,
    }

    public enum StoreType
    {
        SHOPTYPE_GERNAL = 1,
        SHOPTYPE_ARENA = 2,
        SHOPTYPE_YUANZHENG = 3,
        SHOPTYPE_WANGXIANTAI = 4,
        SHOPTYPE_GUILD = 5,
        /// <summary>
        /// The numbers skip 6 and 7, so a cast from either gives a value without a name.
        /// </summary>
        SHOPTYPE_LIVENESS = 8,
        SHOPTYPE_NPCSHOP = 9,
        SHOPTYPE_CTD = 10,
    }

    /// <summary>The sprite of a kind of money; empty for one that has none.</summary>
    public static string getMoneyIconByMoneyType(int moneyType) => (MoneyType)moneyType switch
    {
        MoneyType.Diamond => "icon_ls_1",
        MoneyType.Gold => "icon_yb_1",
        MoneyType.ARENA => "900005",
        MoneyType.EXPEDITION => "900019",
        MoneyType.SPIRIT => "900020",
        MoneyType.Contribution => "900010",
        MoneyType.DragonCard => "900011",
        MoneyType.Liveness => "900015",
        MoneyType.CTD => "900037",
        MoneyType.Diam_Bind or MoneyType.Diam_Bind_First => "icon_bz_1",
        MoneyType.Diam_CAMP => "meishiquan",
        _ => "",
    };

    /// <summary>
    /// Only four kinds have a name; 3, ARENA, gives an empty string although it has a sprite.
    /// </summary>
    public static string getMoneyNameByMoneyType(int moneyType) => (MoneyType)moneyType switch
    {
        MoneyType.Diamond => Word("VoUtils_100"),
        MoneyType.Gold => Word("VoUtils_200"),
        MoneyType.Diam_Bind or MoneyType.Diam_Bind_First => Word("VoUtils_300"),
        _ => "",
    };

    /// <summary>
    /// SHOPTYPE_CTD, 10, becomes MoneyType.CTD, 9, and so "900037". An unknown shop becomes Hot,
    /// which has no sprite, and ends as an empty string.
    /// </summary>
    public static string getMoneyIconByStoreType(StoreType shopType) => getMoneyIconByMoneyType((int)(shopType switch
    {
        StoreType.SHOPTYPE_GERNAL => MoneyType.Gold,
        StoreType.SHOPTYPE_ARENA => MoneyType.ARENA,
        StoreType.SHOPTYPE_YUANZHENG => MoneyType.EXPEDITION,
        StoreType.SHOPTYPE_WANGXIANTAI => MoneyType.SPIRIT,
        StoreType.SHOPTYPE_GUILD => MoneyType.Contribution,
        StoreType.SHOPTYPE_LIVENESS => MoneyType.Liveness,
        StoreType.SHOPTYPE_NPCSHOP => MoneyType.Diamond,
        StoreType.SHOPTYPE_CTD => MoneyType.CTD,
        _ => MoneyType.Hot,
    }));
}
