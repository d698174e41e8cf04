/*
 * Decides what kind of thing a goods id names, finds its name, icon and texts, and converts ids to
 * the version for the player's job and sex. Item and Equip are the two table lookups under nearly
 * all of it; they give null for an unknown id, which callers turn into an empty text, 0 or false.
 * IsEquip only compares the number, so it can choose the table before any row is read. The last
 * methods read the state of the player and the server's time, so their answers change during play.
 */
namespace Realm.Game.Common.Goods;

/// <summary>Kinds of goods by which the bag sorts them; most are the item's own type.</summary>
public enum GoodsType
{
    /// <summary>
    /// Members without a number continue from the one before: Medicine is 7, CardReward 13, Bingo
    /// 23 and MaxFlag 2006. Inserting a member in the middle shifts those after it up to the next
    /// explicit number.
    /// </summary>
    GiftBag = 1, Recovery, Gem, Material, Fabao, Consumable, Medicine, PetEquip = 10, Tile, WingEquip, CardReward, Other = 18, Debris = 20,
    Book = 22, Bingo, Expire = 30, ActExchange = 50, Wardrobe = 52, Money = 99, Equip = 119, BossHunPo = 2005, MaxFlag,
}

public enum ItemType { BaseGoods, Equip, Trump, PowerGoods, Wardrobe, YuLing }

/// <summary>
/// The rules about goods. One space of ids names them all: equipment lies above 100000000, currencies and points from
/// 900000 up. An owned piece has an id of its own besides.
/// </summary>
public static partial class GoodsConst
{
    /// <summary>
    /// The limit itself still counts as an item, because IsEquip asks for a greater id.
    /// </summary>
    const uint LastItemId = 100_000_000;
    /// <summary>
    /// The distance between the ids of one piece for neighbouring jobs; the sexes lie 1 apart.
    /// </summary>
    const uint JobStride = 100_000;

    public enum EquipType
    {
        Common = 1, ChuanSEquip = 3, Badge = 4, Marry_Ring = 5, WingEquip = 7, BloodEquip = 8, DeedSprite = 9, PetEquipt = 11,
        StarEquip = 12, ElfEquip = 26, ElfStone = 27,
    }

    public enum WingSubType { Advanced = 1, Transformation }

    /// <summary>
    /// Debris has the number of its element plus 10: fire is 4 and fire_debris 14.
    /// </summary>
    public enum PowerGoodsType { gold = 1, wood, water, fire, earth, gold_debris = 11, wood_debris, water_debris, fire_debris, earth_debris }

    public enum TrumpGoodsSubType { exp = 1, debris = 2, skillBook = 3, pet = 6 }

    public enum DebrisSubType { equipt = 1, pet, fashion, other }

    /// <summary>
    /// The checks further down write these numbers out, such as 8 in isClosetItem and 10 in
    /// IsNameColorChangeCard, so a change here must be made there too.
    /// </summary>
    public enum OtherSubType { petEvlove = 1, closet = 8, NameColorChange = 10, contract = 14, ElfTime = 27, ElfExp = 28 }

    public enum Goods99SubType { money = 2, exp = 3 }

    public enum GoodsVirtualType { star = 18, carnival = 20, world_level = 98, caibei = 99 }

    // What kind of thing an id names

    public static bool IsEquip(uint goodsId) => goodsId > LastItemId;
    /// <summary>
    /// Needs a row in the item table, whereas IsEquip is true for a high id even if no such piece
    /// exists.
    /// </summary>
    public static bool IsBaseGoods(uint goodsId) => Item(goodsId) != null;
    public static bool IsYuLing(uint goodsId) => BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId) != null;
    public static bool IsTrump(uint goodsId) => BaseDataMgr.instance.GetDataById<SysPetBase>(goodsId) != null;
    public static bool IsMonsterBook(uint goodsId) => BaseDataMgr.instance.GetDataById<SysMonsterBookBase>(goodsId) != null;
    public static bool IsWardrobe(uint goodsId) => Item(goodsId) is { type: 52, subtype: 1 };
    public static bool IsGuard(uint goodsId) => IsGuard(Item(goodsId));
    public static bool IsGuard(SysItemVo? vo) => vo is { type: 25, subtype: 1 };
    public static bool isClosetItem(uint goodsId) => Item(goodsId) is { type: 18, subtype: 8 };
    public static bool isClosetDebris(uint goodsId) => Item(goodsId) is { type: 20, subtype: 3 };
    public static bool IsNameColorChangeCard(uint goodsId) => Item(goodsId) is { type: 18, subtype: 10 };
    /// <summary>
    /// Type 20 with sub-type 3 is also what isClosetDebris accepts, so such an item answers true to
    /// both.
    /// </summary>
    public static bool IsSpriteDeed(uint goodsId) => Item(goodsId) is { type: 9, subtype: 2 } or { type: 20, subtype: 3 } or { type: 52, subtype: 2 };
    /// <summary>
    /// An id without an item gives false; for an item, any text but "0" counts as true.
    /// </summary>
    public static bool isShowPreview(uint goodsId) => Item(goodsId) is { show: not "0" };
    public static bool isFashion(uint equipId) => false;
    public static bool isSingleMarryRing(uint goodsId) => goodsId is 60004 or 60008 or 60012;
    public static bool IsCommonEquip(byte equipPos) => equipPos is >= POS_WEAPON and <= POS_NECKLACE;
    public static bool IsCommonEquip(PEquip? equip) => equip != null && IsCommonEquip(equip.pos);

    static SysItemVo? Item(uint goodsId) => BaseDataMgr.instance.getGoodsVo(goodsId);
    static SysEquipVo? Equip(uint goodsId) => BaseDataMgr.instance.getEquipVo(goodsId);

    /// <summary>
    /// The item table is asked first, and an id that fits nowhere also ends as BaseGoods, so that
    /// answer does not prove that the item exists.
    /// </summary>
    public static ItemType getItemType(uint goodsId) =>
        IsBaseGoods(goodsId) ? ItemType.BaseGoods
        : IsEquip(goodsId) ? ItemType.Equip
        : IsYuLing(goodsId) ? ItemType.YuLing
        : ItemType.BaseGoods;

    /// <summary>Quality, type and sub-type.</summary>
    public static int[] GetGoodsOrEquipColorTypes(int goodsId) =>
        Item((uint)goodsId) is { } item ? [item.color, item.type, item.subtype]
        : Equip((uint)goodsId) is { } equip ? [equip.color, equip.type, 0]
        : [1, 0, 0];

    // Names and pictures

    public static string GetGoodsName(uint goodsId) =>
        Item(goodsId)?.name ?? Equip(goodsId)?.name ?? BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId)?.name ?? "";

    public static string GetItemName(uint id, bool showColor)
    {
        // The id's range picks one table and the other is not tried, unlike GetGoodsName, which
        // goes through the tables in turn.
        var (name, color) = IsEquip(id) ? (Equip(id)?.name, Equip(id)?.color) : (Item(id)?.name, Item(id)?.color);
        // Leaves before the markup is added, so an unknown id gives a truly empty text and not
        // empty colour tags.
        if (name == null) return "";
        return showColor ? GetItemColorName(name, color ?? 0) : name;
    }

    public static string GetItemDesc(uint id) => (IsEquip(id) ? Equip(id)?.desc : Item(id)?.desc) ?? "";

    public static string GetIcon(uint goodsId) => (IsEquip(goodsId) ? Equip(goodsId)?.icon : Item(goodsId)?.icon)?.ToString() ?? "";

    /// <summary>
    /// An id in the item range without an item row is looked up among SysEleSoul; 0 means that no
    /// icon was found.
    /// </summary>
    public static int GetIconByGoodsId(uint goodsid) => IsEquip(goodsid) ? Equip(goodsid)?.icon ?? 0
        : Item(goodsid)?.icon ?? (int)(BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsid)?.icon ?? 0);

    public static string GetEquiptNameByTransLv(uint goodsId, uint transLvl) =>
        Equip(goodsId) is not { } equip ? ""
        : transLvl == 0 ? equip.name
        : $"{equip.name}·{transLvl}{Word("GoodsConst_1300")}";

    /// <summary>The glow of the highest strengthening that the weapon has reached.</summary>
    public static string? GetWeaponEffectUrl(uint weaponId, int strenLv)
    {
        if (!IsEquip(weaponId) || Equip(weaponId) is not { skin_effect.Length: > 0 } equip) return null;
        // Takes the last matching row and not the highest, so the rows must rise by level. With
        // rows [5, 1] and [10, 2], level 7 gives effect 1, level 12 gives effect 2 and level 3
        // gives none.
        int[]? row = Array.FindLast(StringUtils.GetArrayStringToInt2(equip.skin_effect), row => row.Length >= 2 && row[0] <= strenLv);
        return row == null ? null : $"Effect/Weapon/{row[1]}.assetbundle";
    }

    [TextKeys("Equip.Pos", 1, 12)]
    public static string GetEquipPosName(int pos) => LanguageManager.GetWord("Equip.Pos" + pos);
    public static string GetEquipNameByPos(int pos) => GetEquipPosName(pos);

    [TextKeys("PetEquip.Pos", 1, 4)]
    public static string GetPetEquipPosName(int pos) => LanguageManager.GetWord("PetEquip.Pos" + pos);

    /// <summary>
    /// The second span goes in steps of two, so the listed keys are 1 to 6, 8 and 10; the method
    /// does not check pos.
    /// </summary>
    [TextKeys("BloodEquip.Pos", 1, 6), TextKeys("BloodEquip.Pos", 8, 10, step: 2)]
    public static string GetBloodEquipPosName(int pos) => LanguageManager.GetWord("BloodEquip.Pos" + pos);

    [TextKeys("HgEquip.Pos", 1, 12)]
    public static string GeHgEquipPosName(int pos) => LanguageManager.GetWord("HgEquip.Pos" + pos);

    // The player's own version of a piece that comes in one for each job and sex

    public static uint ConvertEquipBySelf(uint id)
    {
        // Without the player's own role, job and sex are unknown, so the id stays as it is.
        if (AppMap.Instance.me is not { } me) return id;
        if (IsEquip(id))
        {
            if (Equip(id) is not { } equip) return id;
            // Job 0 means a piece for all jobs. From job 1 to job 3 the id grows by 200000; from 3
            // to 1 the unsigned product wraps round and the sum comes out 200000 lower. The new id
            // is not looked up, so the table has to keep this spacing.
            if (equip.job != 0) id += (uint)(me.GetJob() - equip.job) * JobStride;
            if (equip.sex != 0) id += (uint)(me.GetSex() - equip.sex);
            return id;
        }
        if (Item(id) is not { type: 18, subtype: 42 }) return id;
        // Such an item stands for a suit piece: its own suit row is found first, then the row with
        // the same slot, type and stage for the player's job. If either is missing, the id is
        // kept.
        if (BaseDataMgr.instance.GetItem<SysEquipSuit>(suit => suit.item_id == id) is not { } token) return id;
        return BaseDataMgr.instance.GetItem<SysEquipSuit>(suit =>
            suit.pos == token.pos && suit.type == token.type && suit.transfer == token.transfer && suit.job == me.GetJob())?.item_id ?? id;
    }

    /// <summary>Converts the ids. The rows may be a table's own, so what changes is a copy.</summary>
    public static ulong[]? GetItemArrBySelf(ulong[]? arr) =>
        arr == null ? null : Array.ConvertAll(arr, id => (ulong)ConvertEquipBySelf((uint)id));

    /// <summary>The same for rows of [goods, count, …].</summary>
    public static ulong[][]? GetItemArrBySelf(ulong[][]? arr) =>
        arr == null ? null : Array.ConvertAll(arr, row => row.Length == 0 ? row : [ConvertEquipBySelf((uint)row[0]), .. row.AsSpan(1)]);

    /// <summary>
    /// Unlike the array versions this overwrites the caller's list and returns that same list, so
    /// do not pass one that belongs to a table.
    /// </summary>
    public static List<uint> GetItemListBySelf(List<uint> list)
    {
        for (int i = 0; i < list.Count; i++) list[i] = ConvertEquipBySelf(list[i]);
        return list;
    }

    // What the player owns and may use

    /// <summary>Whether the deed with this instance id is worn.</summary>
    public static bool IsEquipedDeed(uint goodsid, out PGoods? p)
    {
        p = SpriteDeedDModel.Instance.msg.deedList.Find(worn => worn.deed.id == goodsid)?.deed;
        return p != null;
    }

    public static bool IsEquipedDeed(uint goodsid) => IsEquipedDeed(goodsid, out _);

    public static SysWardrobe? GetWardrobeByGoodsId(uint goodsId)
    {
        // No goods at all gives null silently; the failures below also show the player a message.
        if (goodsId == 0) return null;
        if (Item(goodsId) is not { } item)
        {
            MessageManager.Show(Word("GoodsConst_3000"));
            return null;
        }
        // The item's other field holds the wardrobe id as text. Text that is no number and an id
        // without a row both fall through to the same message.
        if (uint.TryParse(item.other, out uint id) && BaseDataMgr.instance.GetDataById<SysWardrobe>(id) is { } wardrobe) return wardrobe;
        MessageManager.Show(Word("GoodsConst_3100"));
        return null;
    }

    /// <summary>
    /// An expire of 0 means no time limit; at the very moment of expiry the goods still count as
    /// valid.
    /// </summary>
    public static bool isExpire(PGoods goods) => goods.expire != 0 && goods.expire < ServerTime.Instance.Timestamp;

    /// <summary>Equipment sets open one by one with the stages of the job change.</summary>
    public static bool EquiptIsOpen(int set) => MeVo.instance.ChangeJobLevel >= set;

    public static int getJobGoodWeapon(int job) => job switch { 1 => 20000, 2 => 20001, 3 => 20002, _ => 0 };
    /// <summary>
    /// The ids do not follow the job order: job 2 has 50013 and job 3 has 50012. An unknown job
    /// still gets a wing, 50009, where the weapon and fashion lookups give 0.
    /// </summary>
    public static int getJobGoodWing(int job) => job switch { 1 => 50011, 2 => 50013, 3 => 50012, _ => 50009 };
    public static int getJobGoodFashion(int job) => job switch { 1 => 1001, 2 => 1002, 3 => 1003, _ => 0 };
}
