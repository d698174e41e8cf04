/*
 * Answers what a piece of goods is, whether the player may use it and what it is called, by
 * looking up its goodsId in the game's tables and comparing with MeVo. The equipment lookups that
 * go through GetEquiptVo answer null, 0 or false when the row is missing. Slot names share
 * SlotName, which turns a slot number into a text key. Balance, name, icon and item id of a
 * currency come from the monies table through FindMoney, while GetName and GetMoneyType keep to
 * their own keys.
 */
namespace Realm.Game.Common.Vo;

// Items, equipment, money and jobs.
public static partial class VoUtils
{
    public static bool IsJobCanEquip(PGoods goods) => IsJobCanEquip(GetEquiptVo(goods));

    /// <summary>Fight-elf pieces fit every job.</summary>
    public static bool IsJobCanEquip(SysEquipVo? vo) =>
        vo != null && (vo.job == 0 || vo.job == MeVo.instance.job || vo.type == (int)GoodsConst.EquipType.ElfEquip);

    public static bool IsJobCanItem(SysItemVo? vo) => vo != null && (vo.job == 0 || vo.job == MeVo.instance.job);

    public static AttType getAttType(SysEquipVo vo) => getAttType(vo.job);
    /// <summary>
    /// Each job but these two counts as magical, also 0 and unknown numbers.
    /// </summary>
    public static AttType getAttType(int job) => job is GameConst.JOB_JIAN or GameConst.JOB_CHIKE ? AttType.phy : AttType.mag;

    public static SysEquipVo? GetEquiptVo(PGoods goods) => BaseDataMgr.instance.GetDataById<SysEquipVo>(goods.goodsId);
    public static SysElf? GetElfVo(PGoods goods) => BaseDataMgr.instance.GetDataById<SysElf>(goods.goodsId);
    public static SysGuarder? GetGuarderVo(PGoods goods) => BaseDataMgr.instance.GetDataById<SysGuarder>(goods.goodsId);

    /// <summary>
    /// The row's id is put together from transfer, slot less one and awakening level as digits:
    /// transfer 2, slot 3 and level 4 give 4 + 200 + 30 - 10 = 224. A level of 10 or more would run
    /// into the next slot's ids.
    /// </summary>
    public static SysEquipAwaken? GetEquipAwakenVo(PGoods goods, uint awakenLvl) =>
        GetEquiptVo(goods) is { } equip ? BaseDataMgr.instance.GetDataById<SysEquipAwaken>((uint)(awakenLvl + equip.transfer * 100 + equip.pos * 10 - 10)) : null;

    /// <summary>
    /// Only the first star entry counts: star 3 at transfer 2 asks for row 3 + 20 + 10 = 33.
    /// Without a star entry the answer is null.
    /// </summary>
    public static SysEquipAwakenProgress? GetEquipAwakenProgressVo(PGoods goods) =>
        GetEquiptVo(goods) is { star: [var star, ..] } equip ? BaseDataMgr.instance.GetDataById<SysEquipAwakenProgress>((uint)(star + equip.transfer * 10 + 10)) : null;

    public static string GetEquipNameShow(PGoods? goods) =>
        goods is { equip: [var piece, ..] } ? GoodsConst.GetEquiptNameByTransLv(goods.goodsId, piece.transLvl) : "";

    /// <summary>The skill of a piece, one step further for each transfer level while there is a next one.</summary>
    public static uint GetEquiptSkillID(PGoods goods)
    {
        if (goods.equip is not [var piece, ..] || GetEquiptVo(goods) is not { } equip) return 0;
        if (BaseDataMgr.instance.GetSysSkillBaseVo((uint)equip.equip_skill) is not { } skill) return 0;
        // With transfer level 3 and a chain of just two further skills, the loop stops at the last
        // of them.
        for (int i = 0; i < piece.transLvl && BaseDataMgr.instance.GetSysSkillBaseVo((uint)skill.next) is { } next; i++) skill = next;
        return (uint)skill.id;
    }

    /// <summary>The sprite of a blood-equipment slot.</summary>
    public static string GetEquipPosIcon(int pos) => "pos" + pos switch { 3 => 5, 4 => 3, 5 => 4, 6 => 7, 7 => 10, 10 => 6, _ => pos };

    /// <summary>Souls of bosses are a kind of their own among the debris.</summary>
    public static GoodsType GetGoodsType(PGoods goods) =>
        GoodsConst.IsEquip(goods.goodsId) ? GoodsType.Equip : BaseDataMgr.instance.getGoodsVo(goods.goodsId) switch
        {
            { type: (int)GoodsType.Debris, subtype: 5 } => GoodsType.BossHunPo,
            var item => (GoodsType)(item?.type ?? 0),
        };

    public static byte GetGoodsSubType(uint goodsId)
    {
        // An unknown item answers 0 just like a real subtype 0; only the log tells them apart.
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is { } item) return (byte)item.subtype;
        Log.Error($"GetGoodsSubType Item表中找不到{goodsId}");
        return 0;
    }

    /// <summary>A piece in the bag that the player can neither wear to advantage nor sell.</summary>
    public static bool IsRubbishEquip(PGoods goods)
    {
        if (GetEquiptVo(goods) is not { } equip) return false;
        // Only a piece of the player's own job is weighed against the worn ones; the others go
        // straight to the last test.
        if (equip.job == MeVo.instance.job)
        {
            // Worn pieces are grouped by transfer, then told apart by slot. An empty slot, or a
            // higher fight figure with this piece, keeps it from being rubbish; an equal figure
            // does not.
            var worn = RoleMode.Instance.dicEquipt.GetValueOrDefault((byte)equip.transfer);
            if (worn == null || !worn.Exists(piece => piece.pos == equip.pos)) return false;
            if (MeVo.instance.FightPoint < GoodsMode.Instance.GetUpdateEquipFight(goods.id)) return false;
        }
        return equip is { destroy: >= 1, color: <= 4, type: (int)GoodsConst.EquipType.Common } && goods.canAuction == 0;
    }

    // Names of slots: keys that go up by 100

    public static string GetEquipPosName(int num) => SlotName(4900, 11, num);
    public static string GetStarEquipPosName(int num) => SlotName(6000, 8, num);
    public static string GetElfEquipPosName(int num) => SlotName(6800, 7, num);
    public static string GetElfStonePosName(int num) => SlotName(7500, 7, num);
    public static string GetElfEquipTypeName(int num) => SlotName(8200, 6, num);
    public static string GetWingEquipPosName(int num) => SlotName(8800, 5, num);

    /// <summary>
    /// Slots count from 0: star slot 3 reads VoUtils_6300. The groups' key ranges lie end to end,
    /// so a count raised by one would read the next group's first name. A number outside the range
    /// gives an empty text.
    /// </summary>
    [TextKeys("VoUtils_", 4900, 9200, 100)]
    static string SlotName(int first, int count, int num) => num >= 0 && num < count ? LanguageManager.GetWord("VoUtils_" + (first + num * 100)) : "";

    // Money. A kind is named by a small number or by its item's id; the two answer alike, except where the table says otherwise.

    readonly record struct Money(int Type, uint Goods, string Name, bool SameIcon, bool SameId, Func<ulong>? Owned);

    /// <summary>
    /// Owned is a function so that the balance is read anew at each check. SameIcon and SameId
    /// matter only when a kind is asked for by its item's id: false sends that question to the
    /// diamond item. Kind 11 widens to ulong before it adds its two balances.
    /// </summary>
    static readonly Money[] monies =
    [
        new(1, 900001, "VoUtils_9300", true, true, () => MeVo.instance.diamond),
        new(2, 900003, "VoUtils_9400", true, true, () => MeVo.instance.gold),
        new(3, 900005, "VoUtils_10000", true, false, () => MeVo.instance.arenaCoin),
        new(11, 900002, "VoUtils_9500", true, true, () => (ulong)MeVo.instance.diamond + MeVo.instance.bindingDiamond),
        new(13, 900013, "VoUtils_9800", false, false, () => GuildMode.Instance.Devotion),
        new(15, 900023, "VoUtils_9600", true, true, null),
        new(16, 900009, "VoUtils_9700", false, false, () => MeVo.instance.medal),
        new(17, 900007, "VoUtils_9900", false, false, () => MeVo.instance.valuableGold),
        new(19, 900056, "VoUtils_10100", true, true, () => MeVo.instance.repu),
        new(20, 900057, "", true, false, () => RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.carnival)),
    ];

    static Money? FindMoney(uint type)
    {
        foreach (var money in monies)
            // Kind 15 has no second name.
            if (money.Type == type || money.Goods == type && money.Type != 15) return money;
        return null;
    }

    /// <summary>
    /// Kind 15 has no balance to read and an unknown kind has no entry, so neither is ever enough,
    /// even for a price of 0.
    /// </summary>
    public static bool CheckMoneyEnough(uint type, uint num) => FindMoney(type)?.Owned is { } owned && owned() >= num;

    public static string GetMoneyName(uint type) => FindMoney(type) is not { } money ? Word("VoUtils_10200")
        : money.Name == "" ? "" : LanguageManager.GetWord(money.Name);

    public static int GetMoneyIcon(uint type)
    {
        // Kind 13 gives the icon of item 900013, but 900013 itself gives the diamond icon, as its
        // SameIcon is false. Unknown kinds get the diamond icon too.
        uint goods = FindMoney(type) is { } money && (money.SameIcon || type == money.Type) ? money.Goods : GoodsConst.DIAM_GOODS_ID;
        return BaseDataMgr.instance.GetDataById<SysItemVo>(goods)?.icon ?? 0;
    }

    /// <summary>
    /// Kind 3 answers 900005, yet 900005 answers the diamond id, since its SameId is false.
    /// </summary>
    public static uint GetMoneyId(uint type) =>
        FindMoney(type) is { } money && (money.SameId || type == money.Type) ? money.Goods : GoodsConst.DIAM_GOODS_ID;

    [TextKeys("StoreShopView.moneytype", 0, 12)]
    public static string GetMoneyType(int type) => LanguageManager.GetWord("StoreShopView.moneytype" + type);

    /// <summary>
    /// Stands apart from the monies table: it knows kind 10, which the table lacks, and leaves
    /// kinds outside its four without a name.
    /// </summary>
    public static string GetName(SysPriceVo vo) => vo.money switch
    {
        1 => Word("VoUtils_100"),
        2 => Word("VoUtils_200"),
        10 => Word("VoUtils_300"),
        11 => Word("VoUtils_400"),
        _ => "",
    };

    // Jobs

    /// <summary>The job as a filter; any other number stands for all.</summary>
    public static string GetJobName(byte job) => LanguageManager.GetWord(job switch
    {
        1 => "SubBuyView_700",
        2 => "SubBuyView_800",
        3 => "SubBuyView_900",
        _ => "SubBuyView_600",
    });

    public static string GetJobSpName(byte job) => job switch { 2 => "create_fashi_1", 3 => "create_sheshou_1", _ => "create_zhanshi_1" };

    public static string GetRoleLevel()
    {
        var me = MeVo.instance;
        // Once the stage is above 0 it comes first: stage 2 at level 35 reads as 2, the joining
        // word, 35.
        return me.ChangeJobLevel == 0 ? me.Level.ToString() : me.ChangeJobLevel + Word("VoUtils_800") + me.Level;
    }
}
