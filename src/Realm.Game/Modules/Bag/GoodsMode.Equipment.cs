using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Bag;

// What the pieces in the bag are worth to the player.
public sealed partial class GoodsMode
{
    const uint GoldEquipSetting = 1056, FirstPayEquipSetting = 1061;
    const int MuchRubbish = 20, LittleRoom = 5, VipOfCleaning = 2, SuitColumn = 4;

    readonly Dictionary<uint, ulong> m_EquipFight = [];
    uint[][]? fristPayEquipAttrInfo;

    /// <summary>False once the player has closed the hint on the main screen.</summary>
    public bool isShowCleanTip = true;

    // ---- rubbish

    public int RubbishNum { get; set; }

    /// <summary>The bag is full of what nobody will wear, and the player may turn it into something at once.</summary>
    public bool CanShowCleanTip => RubbishNum >= MuchRubbish && MeVo.instance.vip >= VipOfCleaning;
    public bool IsShowClearTip => isShowCleanTip && CanShowCleanTip;

    /// <summary>What the player gains next may find no room.</summary>
    public bool IsAlmostFull => capacity - GoodsDic.Count <= LittleRoom;
    public bool IsFull => GoodsDic.Count >= capacity;

    public void CheckRubbishEquip() => RubbishNum = EquipDic.Values.Count(VoUtils.IsRubbishEquip);

    // ---- the player's power with a piece on, as the server works it out

    /// <param name="goodsID">The number of the record, not its kind.</param>
    /// <returns>0 when it was not worked out.</returns>
    public ulong GetUpdateEquipFight(uint goodsID) => m_EquipFight.GetValueOrDefault(goodsID);

    public void UpdateAllEquipFight(bool clearData)
    {
        if (clearData) m_EquipFight.Clear();
        GetEquipFight();
    }

    public void GetEquipFight()
    {
        // A piece that has left before its answer came would have every later list ask again.
        newEquip.RemoveAll(piece => !EquipDic.ContainsKey(piece.id));
        if (EquipDic.Count > 0) GoodsControl.Instance.Sen_5_33(GOODS_REPOS, [.. EquipDic.Keys]);
    }

    /// <summary>Pieces that were found too early to be worn are as good as new at their level.</summary>
    public void OnHeroLvChanged(int before, int now)
    {
        newEquip.AddRange(EquipDic.Values.Where(piece => EquipRow(piece) is { EquipKind: EquipType.Common } row
            && row.lvl > before && row.lvl <= now && !newEquip.Contains(piece)));
        if (newEquip.Count > 0) UpdateAllEquipFight(false);
    }

    public void UpdateEquipFight(GoodsCalcFightMsg_5_33 msg)
    {
        foreach (var entry in msg.list)
        {
            m_EquipFight[entry.key] = entry.val;
            if (newEquip.Find(piece => piece.id == entry.key) is not { } arrived) continue;
            EquipPutOnMode.Instance.CheckBetterEquip(arrived);
            newEquip.Remove(arrived);
        }
        DataUpdate(UPDATE_EQUIP_FIGHT);
    }

    public void UpdateEquip()
    {
        StarEquipMode.Instance.needCheckTime = true;
        DataUpdate(UPDATE_EQUIP);
    }

    // ---- the weapon of the first payment and the golden one: a row for each job, [equipment, its polish terms]

    public uint[][]? FristPayEquipAttrInfo =>
        fristPayEquipAttrInfo ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(FirstPayEquipSetting)?.num;

    public SysMiscClient? goldEquip => field ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(GoldEquipSetting);

    public uint GetFristPayEquipAttr(int job, int index) => Entry(FristPayEquipAttrInfo, job, index + 1);
    public uint GetFristPayEquipSuitId(int job) => Entry(FristPayEquipAttrInfo, job, SuitColumn);
    public bool IsFristPayEquip(uint equipId) => Lists(FristPayEquipAttrInfo, equipId);
    public uint GetGoldEquipAttr(int job, int index) => Entry(goldEquip?.num, job, index + 1);

    /// <summary>A golden weapon that is only pictured: its terms come from the table.</summary>
    public bool IsFalseGoldEquip(PGoods pGoodsInfo) =>
        pGoodsInfo.equip is not [{ polishAttrs.Count: > 0 }, ..] && Lists(goldEquip?.num, pGoodsInfo.goodsId);

    static uint Entry(uint[][]? rows, int job, int column) => rows?.ElementAtOrDefault(job - 1)?.ElementAtOrDefault(column) ?? 0;
    static bool Lists(uint[][]? rows, uint equipId) => Array.Exists(rows ?? [], row => row is [var id, ..] && id == equipId);
}
