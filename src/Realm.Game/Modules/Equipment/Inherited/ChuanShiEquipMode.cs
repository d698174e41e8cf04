namespace Realm.Game.Modules.Equipment.Inherited;

/// <summary>
/// The inherited pieces that are worn, and their suits. The last two digits of a piece's id count its grades in tens, and a piece stands
/// for its lower grades.
/// </summary>
public sealed class ChuanShiEquipMode : BaseMode<ChuanShiEquipMode>
{
    public const int UPDATE_CHUANSHIEQUIP = 501;

    const uint SuitType = 6, GradeStep = 10, GradeDigits = 100;

    /// <summary>How far down a piece counts: not at all, down to the grade above the lowest, or all the way.</summary>
    enum Reach { Itself, Strict, Loose }

    public static readonly int[] CHUANSHI_POS = [1, 2, 3, 4, 5, 6, 8, 10, 9, 7, 11, 12];

    /// <summary>The piece that was last asked to be put on.</summary>
    public PGoods? currId;
    /// <summary>Copies of what is worn: the latest, and the one that the page has drawn. They are replaced, never changed.</summary>
    public List<PGoods> ChuansEquipList = Worn(), OldChuansEquipList = Worn();

    static List<PGoods> Worn() => RoleMode.Instance.GetCurEquipSetList(EquipSetMode.InheritedSet);

    // ---- what is worn

    public void UpdateEquipsInfo()
    {
        ChuansEquipList = Worn();
        DataUpdate(UPDATE_CHUANSHIEQUIP);
        SynthesisMode.Instance.OnGoodsChanged();
    }

    public void UpdateChuanSList() => OldChuansEquipList = ChuansEquipList;
    public List<PGoods> GetChuansEquipList() => ChuansEquipList = Worn();

    public bool IsChuanShiPos(int pos) => CHUANSHI_POS.Contains(pos);
    public PGoods? GetGoodsInfoByPos(int pos) => ChuansEquipList.Find(piece => piece.pos == (byte)pos);
    public PGoods? GetGoodsInfoByPosForTips(int pos, int goodsId) =>
        ChuansEquipList.Find(piece => piece.pos == pos && piece.goodsId == goodsId);

    public PGoods? GetGoodsInfoByPosForTips_2(SysEquipVo equip) =>
        ChuansEquipList.Find(piece => piece.pos == equip.pos && piece.goodsId >= equip.id);

    public PGoods? GetDifferentEquip() =>
        ChuansEquipList.Where((piece, i) => OldChuansEquipList.ElementAtOrDefault(i)?.goodsId != piece.goodsId).FirstOrDefault();

    public uint GetAllEquipScore(bool isOther) => isOther ? 0
        : (uint)ChuansEquipList.Sum(piece => piece.EquipPower != 0 ? piece.EquipPower : GoodsConst.CalcEquipFightPoint(piece.goodsId));

    // ---- suits

    static IEnumerable<uint> Covered(uint goodsId, Reach reach)
    {
        uint grades = reach == Reach.Itself ? 0 : goodsId % GradeDigits;
        for (uint down = 0; reach == Reach.Strict ? down < grades : down <= grades; down += GradeStep) yield return goodsId.Less(down);
    }

    static int Count(List<PGoods> worn, SysSuitAttVo suit, Reach reach) =>
        worn.Sum(piece => Covered(piece.goodsId, reach).Sum(id => suit.compose.Count(part => part.FirstOrDefault() == id)));

    static bool IsComplete(SysSuitAttVo suit, Reach reach) =>
        Worn() is { Count: > 0 } worn && Count(worn, suit, reach) >= suit.compose.Length;

    public bool isActive(SysSuitAttVo suitVo) => IsComplete(suitVo, Reach.Loose);
    public bool SuitIsActiveFotTips(SysSuitAttVo suitVo) => IsComplete(suitVo, Reach.Itself);
    public int GetSuitActiveCount(SysSuitAttVo suitvo) => Math.Min(Count(Worn(), suitvo, Reach.Loose), suitvo.compose.Length);
    public int GetSuitActiveCountForTips(SysSuitAttVo suitvo) => Math.Min(Count(Worn(), suitvo, Reach.Itself), suitvo.compose.Length);

    /// <summary>For each stage its last complete row, or until there is one its starting row.</summary>
    public List<SysSuitAttVo> GetSuitShowDes()
    {
        var all = BaseDataMgr.instance.GetItems<SysSuitAttVo>(suit => suit.type == SuitType && suit.job == MeVo.instance.job);
        var shown = all.FindAll(suit => suit.suit.ToString().Contains("00"));
        foreach (var suit in all.Where(suit => Count(ChuansEquipList, suit, Reach.Strict) >= suit.compose.Length))
        {
            if (shown.Find(other => other.grade == suit.grade) is { } replaced) shown.Remove(replaced);
            shown.Add(suit);
        }
        return [.. shown.OrderBy(suit => suit.compose.Length)];
    }

    public SysSuitAttVo? GetTaoZhuang(PGoods goods) =>
        goods.EquipRow is { } row ? BaseDataMgr.instance.GetDataById<SysSuitAttVo>(row.suit_id) : null;

    public List<SysSuitAttVo> GetTaoZhuangMsg() =>
        [.. ChuansEquipList.Select(GetTaoZhuang).OfType<SysSuitAttVo>().Where(suit => IsCmpose(suit.compose))];

    /// <summary>Reads the first row as the whole list of what is needed.</summary>
    public bool IsCmpose(uint[][] compose) => compose is [var needed, ..]
        && ChuansEquipList.Where(piece => piece.EquipRow != null).Sum(piece => Covered(piece.goodsId, Reach.Loose).Count(needed.Contains))
            == needed.Length;

    /// <summary>Celebrates the stage of the piece that was put on last, if that is complete.</summary>
    public void ShowTaoZhuangView(PGoods? goods)
    {
        if (goods == null || currId?.EquipRow is not { } row) return;
        if (BaseDataMgr.instance.GetItem<SysSuitAttVo>(suit => suit.suit == row.suit_id) is not { } own) return;
        if (GetSuitShowDes().FindLast(suit => suit.grade == own.grade) is { } shown && isActive(shown))
            ChuanShiSuitAwakeView.Instance.OpenView(shown);
    }

    // ---- hints

    static IEnumerable<PGoods> Wearable() => GoodsMode.Instance.GoodsDic.Values.Where(goods => GoodsConst.IsEquip(goods.goodsId)
        && goods.EquipRow is { EquipKind: GoodsConst.EquipType.ChuanSEquip } row && row.job == MeVo.instance.job);

    public List<PGoods> GetChuanShiByePosInBag(int pos) => [.. Wearable().Where(goods => goods.EquipRow!.pos == pos)];

    static bool IsVacant(int pos) => !RoleMode.Instance.ChuanSEquip.Exists(piece => piece.EquipRow?.pos == pos);

    public bool PosHHHD(int pos) => IsVacant(pos) && GetChuanShiByePosInBag(pos).Count > 0;

    public bool ChuanShiEuipHHHD() => Wearable().Select(goods => goods.EquipRow!.pos).Any(pos => IsChuanShiPos(pos) && IsVacant(pos));

    public bool IsShowUptips(PGoods goods) => goods.EquipRow is { } row
        && (GetChuansEquipList().Find(piece => piece.EquipRow?.pos == row.pos) is not { } worn || goods.EquipPower > worn.EquipPower);
}
