namespace Realm.Game.Modules.Bloodline;

// Blood gear: what is worn, what its slots have grown to, and what could be done for them now.
public sealed partial class BloodMode
{
    public const int BLOOD_EQUIPT = 11, UPDATE_DRESSEQUIP = 170, UPDATE_BLOODEQUIP_INTENSIFY = 4368, UPDATE_BLOODEQUIP_COMPOUND = 4369,
        UPDATE_BLOOD_CLIP = 4370, UPDATE_BLOODEQUIP_RESOLVE = 4371;

    public const uint bloodClipId = 900045;
    /// <summary>Kinds of recipes: the materials are taken from the bag, or picked by the player.</summary>
    public const int PickedMaterials = 3, FixedMaterials = 4;
    const uint IsLast = 1;

    public static readonly int[] BLOOD_POS = [1, 2, 3, 4, 5, 6, 8, 10];

    /// <summary>What is worn, by the numbers of the pieces.</summary>
    public readonly List<PGoods> equipList = [];
    /// <summary>What was worn before the last piece came.</summary>
    public List<PGoods> OldequipList = [];
    /// <summary>The piece that is still to fly into its slot, or 0, and where it starts.</summary>
    public uint dressedId;
    public Vector3 dressStarPos;
    /// <summary>None before the server's first answer.</summary>
    public List<PBloodEquipPos>? bloodEquipPosList;
    public uint bloodClipNum;
    /// <summary>The slot that was strengthened last.</summary>
    public byte CurStrenPos;
    public readonly List<byte> CanStrenPos = [], CanCompoundPos = [];
    public bool canStren;

    /// <summary>The bag or the slots have changed since <see cref="CanStren"/> was worked out.</summary>
    public bool NeedCheckStren { get; set; }

    // ---- the worn pieces

    public void UpdateEquipsInfo(List<PGoods> equipsInfo, byte repos)
    {
        if (repos != GoodsConst.REPOS_BLOOD) return;
        uint power = GetAllEquipScore();
        foreach (var piece in equipsInfo)
        {
            equipList.RemoveAll(worn => worn.pos == piece.pos);
            if (piece.count != 0) equipList.Add(piece);
        }
        WornChanged(power);
    }

    public void DelectEquip(byte type, List<uint> list)
    {
        if (type != GoodsConst.REPOS_BLOOD) return;
        uint power = GetAllEquipScore();
        equipList.RemoveAll(worn => list.Contains(worn.id));
        WornChanged(power);
    }

    void WornChanged(uint powerBefore)
    {
        NeedCheckStren = true;
        equipList.StableSort(CompareByIdFunc);
        if (OldequipList.Count == 0) UpdateEquipList();
        CalculateCompoundHHHD();
        DataUpdate(BLOOD_EQUIPT);
        if (GetAllEquipScore() is var power && power != powerBefore) BossRemindControl.Instance.OnFightPointChange(powerBefore, power);
        CalculateSuitAwake();
    }

    public int CompareByIdFunc(PGoods left, PGoods right) => left.id.CompareTo(right.id);

    /// <summary>
    /// The player has put a piece on. It is shown where it flies into its slot, which the list of a sign-in, or a piece that is taken off,
    /// is no reason for.
    /// </summary>
    public void OnDressEquip(uint id, Vector3 pos)
    {
        (dressedId, dressStarPos) = (id, pos);
        if (GoodsView.Instance.IsOpened) GoodsView.Instance.CloseView();
        if (!AlchemyView.Instance.IsOpened) AlchemyView.Instance.InitOpenView(AlchemyType.BloodEquip, 0);
        DataUpdate(UPDATE_DRESSEQUIP);
    }

    public void ResetDressedEquip() => (dressedId, dressStarPos) = (0, Vector3.Zero);
    public bool HasDressedEquip() => dressedId != 0;
    public void GetDressedEquipInfo(out uint id, out Vector3 pos) => (id, pos) = (dressedId, dressStarPos);

    public void UpdateEquipList() => OldequipList = [.. equipList];
    public PGoods? GetDifferentEquip() => equipList.ElementAtOrDefault(OldequipList.Count);

    public bool IsEquiped(uint uid) => equipList.Exists(worn => worn.id == uid);
    public PGoods? GetBloodEquip(uint id) => equipList.Find(worn => worn.id == id) ?? GoodsMode.Instance.GetGoodsInPos(id);
    public PGoods? getBloodEquipByPos(int pos) => equipList.Find(worn => worn.EquipRow?.pos == pos);

    /// <summary>True when the slot is empty.</summary>
    public bool PosHasEquip(int pos) => getBloodEquipByPos(pos) == null;
    public bool HasEquip(uint pos) => getBloodEquipByPos((int)pos) != null;
    public bool HasEquip(uint pos, uint grade) => equipList.Exists(worn => worn.EquipRow is { } row && row.pos == pos && row.grade == grade);

    /// <summary>The pieces of the bag that fit a slot.</summary>
    public List<PGoods> GetBloodEquipByePos(int pos) => [.. GoodsMode.Instance.AllDic.Values.Where(goods =>
        GoodsConst.IsEquip(goods.goodsId) && goods.EquipRow is { EquipKind: GoodsConst.EquipType.BloodEquip } row && row.pos == pos)];

    /// <param name="isOther">Of the player who was looked at last.</param>
    public uint GetAllEquipScore(bool isOther = false) => (uint)(isOther ? RoleMode.Instance.otherBloodList : equipList)
        .Sum(static piece => piece.EquipPower != 0 ? piece.EquipPower : GoodsConst.CalcEquipFightPoint(piece.goodsId));

    public bool IsBetter(PGoods pGoods, bool checkOpen)
    {
        if (pGoods.EquipRow is not { } row || checkOpen && !IsEquipPosOpened(row.pos)) return false;
        return getBloodEquipByPos(row.pos) is not { } worn || worn != pGoods && Power(worn) < Power(pGoods);

        static uint Power(PGoods piece) => GoodsConst.CalcFightPoint(GoodsConst.GetEquipProperty(piece), true);
    }

    // ---- the slots

    public bool IsBloodPos(int pos) => BLOOD_POS.Contains(pos);

    /// <summary>A slot that no layer of the ruin opens is open from the start.</summary>
    public bool IsEquipPosOpened(int pos) =>
        BaseDataMgr.instance.GetDataById<SysBloodActivate>(pos) is not { } rule || BloodRuinMode.Instance.IsPassed(rule.id);

    /// <summary>As many pieces are worn as the ruin has opened slots, that of the layer that is being played included.</summary>
    public bool GetPosLockState() =>
        equipList.Count >= BaseDataMgr.instance.GetItems<SysBloodActivate>(static rule => rule.id <= BloodRuinMode.Instance.CurLayer).Count;

    public bool HasePosHHHD => !GetPosLockState();

    /// <summary>The slot to begin with: the first where something can be done, or is worn.</summary>
    public byte FirstPos(Predicate<byte> isReady)
    {
        foreach (var isWanted in (Predicate<byte>[])[isReady, pos => HasEquip(pos)])
            foreach (int pos in BLOOD_POS)
                if (isWanted((byte)pos)) return (byte)pos;
        return (byte)BLOOD_POS[0];
    }

    public void UpdateMsg_14_55(List<PBloodEquipPos> info)
    {
        bloodEquipPosList = info;
        NeedCheckStren = true;
        CalculateCompoundHHHD();
    }

    public void UpdateMsg_14_53(byte pos, ushort lv)
    {
        CurStrenPos = pos;
        SlotOf(pos).stren = lv;
        SlotChanged();
    }

    public void UpdateMsg_14_54(byte pos, ushort lv)
    {
        SlotOf(pos).evolve = lv;
        SlotChanged();
    }

    PBloodEquipPos SlotOf(byte pos)
    {
        bloodEquipPosList ??= [];
        if (bloodEquipPosList.Find(slot => slot.pos == pos) is { } known) return known;
        bloodEquipPosList.Add(new() { pos = pos });
        return bloodEquipPosList[^1];
    }

    void SlotChanged()
    {
        NeedCheckStren = true;
        DataUpdate(UPDATE_BLOODEQUIP_INTENSIFY);
    }

    public void UpdateMsg_14_57() => DataUpdate(UPDATE_BLOODEQUIP_RESOLVE);
    public void UpdateMsg_14_58() => DataUpdate(UPDATE_BLOODEQUIP_COMPOUND);

    public void UpdateMsg_137_14(uint clip)
    {
        bloodClipNum = clip;
        DataUpdate(UPDATE_BLOOD_CLIP);
    }

    /// <summary>The bag calls this after each of its messages.</summary>
    public void UpdateGoodsChanged()
    {
        NeedCheckStren = true;
        CalculateCompoundHHHD();
        DataUpdate(UPDATE_BLOODEQUIP_INTENSIFY);
    }

    public ushort GetBloodEquipStrenLv(int pos) => bloodEquipPosList?.Find(slot => slot.pos == pos)?.stren ?? 0;
    public ushort GetBloodEquipEvolveLv(int pos) => bloodEquipPosList?.Find(slot => slot.pos == pos)?.evolve ?? 0;

    Dictionary<(uint Pos, uint Level), SysBloodEnhance> Enhancements => field ??=
        BaseDataMgr.instance.GetDataListByType<SysBloodEnhance>().ToDictionary(static row => (row.pos, row.lvl));
    Dictionary<(uint Pos, uint Level), SysBloodEvolve> Evolutions => field ??=
        BaseDataMgr.instance.GetDataListByType<SysBloodEvolve>().ToDictionary(static row => (row.pos, row.lvl));

    /// <summary>What a slot has at a level of strengthening, and what it takes to get there.</summary>
    public SysBloodEnhance? EnhancementOf(int pos, int level) => Enhancements.GetValueOrDefault(((uint)pos, (uint)level));
    public SysBloodEvolve? EvolutionOf(int pos, int level) => Evolutions.GetValueOrDefault(((uint)pos, (uint)level));

    public uint GetBloodEquipMaxStrenLv(byte pos) => Enhancements.Values.FirstOrDefault(row => row.full == IsLast && row.pos == pos)?.lvl ?? 0;
    public uint GetBloodEquipMaxEvolveLv(byte pos) => Evolutions.Values.FirstOrDefault(row => row.full == IsLast && row.pos == pos)?.lvl ?? 0;
    public bool IsBloodEquipIntensifyMaxLv(byte pos) => GetBloodEquipStrenLv(pos) >= GetBloodEquipMaxStrenLv(pos);
    public bool IsBloodEquipEvolveMaxLv(byte pos) => GetBloodEquipEvolveLv(pos) >= GetBloodEquipMaxEvolveLv(pos);
    public SysBloodEnhance? GetBloodEquipIntensifyCfg(byte pos) => EnhancementOf(pos, GetBloodEquipStrenLv(pos));

    // ---- what could be done

    public bool CanStren
    {
        get
        {
            if (!NeedCheckStren) return canStren;
            NeedCheckStren = false;
            CanStrenPos.Clear();
            if (bloodEquipPosList != null) CanStrenPos.AddRange(equipList.FindAll(CanGrow).ConvertAll(static worn => worn.pos));
            return canStren = CanStrenPos.Count > 0;
        }
    }

    bool CanGrow(PGoods worn) => CanEvolve(worn) || EnhancementOf(worn.pos, GetBloodEquipStrenLv(worn.pos) + 1) is { } next
        && GoodsMode.Instance.getGoodsCountInBag(next.item) >= next.num;

    public bool CanEvolve(PGoods? goods) => goods != null && EvolutionOf(goods.pos, GetBloodEquipEvolveLv(goods.pos) + 1) is { } next
        && GetBloodEquipStrenLv(goods.pos) >= next.condition && HasAll([next.item]);

    public bool CanStenByPos(byte pos) => CanStren && CanStrenPos.Contains(pos);
    public bool CompoundHHHD => CanCompoundPos.Count > 0;
    public bool CanCompoundByPos(byte pos) => CanCompoundPos.Contains(pos);

    /// <summary>The recipe that makes the next piece of this one.</summary>
    public static SysBloodEquipCombine? RecipeOf(PGoods piece) =>
        piece.EquipRow is { combine: not 0 } row ? BaseDataMgr.instance.GetDataById<SysBloodEquipCombine>(row.combine) : null;

    public void CalculateCompoundHHHD()
    {
        CanCompoundPos.Clear();
        foreach (var worn in equipList)
            if (RecipeOf(worn) is { } recipe && recipe.type switch
                {
                    FixedMaterials => HasAll(recipe.formula), PickedMaterials => HasAll([.. recipe.formula.Take(1)]), _ => false,
                })
                CanCompoundPos.Add((byte)worn.EquipRow!.pos);
        DataUpdate(UPDATE_BLOODEQUIP_COMPOUND);
    }

    static bool HasAll(uint[][] materials) =>
        Array.TrueForAll(materials, static need => need is not [var goods, var count, ..] || GoodsMode.Instance.getGoodsCountInBag(goods) >= count);
}
