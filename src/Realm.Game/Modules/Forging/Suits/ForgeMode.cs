/*
 * Joins the slot levels that the server tells with the SysSuit table, to answer what is forged,
 * what can be forged next and what a suit is worth. UpdateMsg_14_2 merges each message into
 * cacheMsg, works out the red dot and then tells the listeners, who ask back through the query
 * methods. Nearly all of those go through GetPosLvl, which gives 0 for an unforged slot and also
 * before the first message.
 */
namespace Realm.Game.Modules.Forging.Suits;

public enum ForgeType { Brave = 1, Holy, Sky, Endless }

/// <summary>How far the ten slots of the first set are forged in each suit. A row's id is suit × 1000 + level × 10 + slot.</summary>
public sealed class ForgeMode : BaseMode<ForgeMode>
{
    public const int UPDATE_FORGE_INFO = 1, UPDATE_FORGE_ERROR = 2;
    /// <summary>From a row to that of the next level.</summary>
    public const uint LevelStep = 10;

    const uint SuitStep = 1000, FirstSuit = 1;
    const int FirstSet = 1, Slots = 10;
    const float Whole = 10000;

    SmeltGetEquipInfoMsg_14_2? cacheMsg;

    /// <summary>
    /// Grouped once, at first use. A suit without rows gives an empty group, so callers can index
    /// it unchecked.
    /// </summary>
    ILookup<uint, SysSuit> Rows => field ??= BaseDataMgr.instance.GetDataListByType<SysSuit>().ToLookup(row => row.suit);

    // ---- the table

    public static SysSuit? Row(uint id) => BaseDataMgr.instance.GetDataById<SysSuit>(id);
    /// <summary>
    /// Suit 2, level 3, slot 4 is 2034. Slot 10 carries into the tens, so 2020 is level 1 of slot
    /// 10: read slot and level from the row, not from the digits. Level 0 gives an id for which
    /// callers expect no row.
    /// </summary>
    public static uint IdOf(uint suit, uint level, uint pos) => suit * SuitStep + level * LevelStep + pos;

    public List<SysSuit> GetSuitTitleList() => [.. Rows.OrderBy(suit => suit.Key).Select(suit => suit.First())];
    /// <summary>
    /// Max would throw on an empty table, hence the -1.
    /// </summary>
    public int MaxSuitLv => Rows.Count == 0 ? -1 : (int)Rows.Max(suit => suit.Key);
    public List<SysSuit> GetSuitList(uint suit) => [.. Rows[suit]];
    public int GetSuitPosNum(uint suit, uint grade) => Rows[suit].Count();
    /// <summary>
    /// An id without a row stands for a slot at level 0, which can still rise; otherwise the next
    /// level must have a row.
    /// </summary>
    public bool CanForge(uint posId) => Row(posId) == null || Row(posId + LevelStep) != null;

    // ---- the slots

    public PEquipPos? GetEquipPos(uint pos) => cacheMsg?.info.Find(slot => slot.pos == pos);
    public uint GetPosLvl(uint pos, uint suit) => GetEquipPos(pos)?.prefix.Find(level => level.key == suit)?.val ?? 0;
    public uint GetPosSuitId(uint pos, uint suit) => GetPosLvl(pos, suit) is not 0 and var level ? IdOf(suit, level, pos) : 0;
    public SysSuit? GetCurPosSuit(uint pos, uint suit) => Row(GetPosSuitId(pos, suit));
    /// <summary>
    /// Only the slot and suit of the id count, not its level: the row of level 5 also answers true
    /// for a slot at level 1.
    /// </summary>
    public bool HasPosOpend(uint posId) => Row(posId) is { } row && GetCurPosSuit(row.pos, row.suit) != null;

    IEnumerable<uint> Levels(uint suit) => cacheMsg?.info.Select(slot => GetPosLvl(slot.pos, suit)).Where(level => level > 0) ?? [];

    /// <summary>For each level that occurs, how many slots have reached it.</summary>
    public List<PKeyValue> GetSuitNum(uint id) => SuitCounts.Of(Levels(id));

    /// <summary>
    /// Adds up the grades at every forged slot's level, looked up at the given row's slot, so
    /// levels 2, 2 and 1 add three grades. A level without a row adds 0.
    /// </summary>
    public uint GetSuitPosOpendNum(SysSuit suitRow) =>
        (uint)Levels(suitRow.suit).Sum(level => Row(IdOf(suitRow.suit, level, suitRow.pos))?.grade ?? 0);

    // ---- what can be forged

    /// <summary>The slot is far enough in the suit that this row builds on.</summary>
    public bool ItemRedBall(SysSuit suitRow) =>
        cacheMsg != null && (suitRow.con == 0 || Row(suitRow.con) is { } needed && GetMaxSuitPosteps(suitRow) >= needed.grade);

    /// <summary>
    /// The condition row supplies only its suit; the slot looked at is the one of suitRow.
    /// </summary>
    public uint GetMaxSuitPosteps(SysSuit suitRow) => Row(suitRow.con) is { } needed ? GetPosLvl(suitRow.pos, needed.suit) : 0;

    public string GetSuitPosDesc(uint suitId)
    {
        if (Row(suitId) is not { } row || Row(row.con) is not { } needed) return "";
        uint has = GetMaxSuitPosteps(row);
        return Word("ForgeMode_200", needed.name, GoodsConst.GetEquipPosName((int)needed.pos), has < needed.grade ? "[c=bad]" : "[c=good]",
            has, needed.grade);
    }

    /// <summary>Only the first material counts.</summary>
    /// <param name="isOld">The id is that of the slot as it is, not of what it is to become.</param>
    public bool CanForgeWithMat(uint posId, bool isOld) =>
        CanForge(posId) && Row(isOld ? posId + LevelStep : posId) is { } target
        && GoodsMode.Instance.getGoodsCountInBag(target.goods1) >= target.goodsnum1 && (target.con == 0 || ItemRedBall(target));

    /// <summary>A slot's last level gives no dot here, since no row follows it.</summary>
    public bool GetSuitHHHD(uint suit) =>
        Rows[suit].Any(row => CanForgeWithMat(row.id, false) && row.id > GetPosSuitId(row.pos, suit) && ItemRedBall(row));

    public void CalulateHHHD() =>
        ShowTips = OpenLevelLimitManager.CheckOpenState(Function.Forge) && Rows.Any(suit => GetSuitHHHD(suit.Key));

    public uint GetDefaultCanForgeWithSuit(uint suit) => Rows[suit].FirstOrDefault(row => CanForgeWithMat(row.id, false))?.id ?? 0;

    /// <summary>
    /// Suits are tried in ascending order, and without a candidate the first suit's first row is
    /// taken. What pos receives is a row id, not a slot number.
    /// </summary>
    public void GetDefaultCanForge(out uint suit, out uint pos)
    {
        var first = GetSuitTitleList().Select(title => Row(GetDefaultCanForgeWithSuit(title.suit))).FirstOrDefault(row => row != null);
        (suit, pos) = (first?.suit ?? FirstSuit, (first ?? Rows[FirstSuit].FirstOrDefault())?.id ?? 0);
    }

    // ---- what a suit gives

    IEnumerable<uint[][]> SlotAttributes(uint suit) =>
        Enumerable.Range(1, Slots).Select(pos => GetCurPosSuit((uint)pos, suit)?.attribute ?? []);

    /// <summary>
    /// Sums the slots alone; the bonuses for the number of forged slots come in only with GetFight.
    /// </summary>
    public List<PKeyValue> GetBaseAttr(uint suit) => EquipFacts.Sum(SlotAttributes(suit));

    public uint GetFight(uint suit)
    {
        var counts = GetSuitNum(suit);
        var all = EquipFacts.Sum(
            SlotAttributes(suit).Concat(SuitCounts.BaseRows(suit).Select(tier => SuitCounts.Reached(counts, tier)?.attribute ?? [])));
        foreach (var line in all)
        {
            // The boost is in ten-thousandths: a suit_hp of 5000 turns 1000 hp into 1500. Boost
            // lines themselves map to null and stay unchanged, so the order of the lines does not
            // matter.
            PropertyConst? boost = (PropertyConst)line.key switch
            {
                PropertyConst.hp => PropertyConst.suit_hp,
                PropertyConst.att_min or PropertyConst.att_max => PropertyConst.suit_att,
                _ => null,
            };
            if (all.Find(other => (PropertyConst)other.key == boost) is { } rate)
                line.val = (uint)(float)(line.val * (rate.val / Whole + 1));
        }
        return PlayerConst.GetFightPointByKeyValue(all);
    }

    // ---- what the server told

    public void UpdateMsg_14_2(SmeltGetEquipInfoMsg_14_2 msg)
    {
        if (msg.set != FirstSet) return;
        // The first message becomes the cache. Later ones replace the levels of the slots they
        // name or add new slots, and leave the others as they were.
        if (cacheMsg == null) cacheMsg = msg;
        else
            foreach (var slot in msg.info)
                if (GetEquipPos(slot.pos) is { } known) known.prefix = slot.prefix;
                else cacheMsg.info.Add(slot);
        // Comes before DataUpdate, so that listeners find the dot already matching the new levels.
        CalulateHHHD();
        DataUpdate(UPDATE_FORGE_INFO);
    }
}
