namespace Realm.Game.Modules.Pets.Equip;

/// <summary>
/// What pets wear. There is a set of six pieces for each place in the line-up, and it serves whoever stands there. The first five
/// places of a set take ordinary pieces and open one by one on the expedition; the sixth takes a special one.
/// </summary>
public sealed partial class PetEquiptMode : BaseMode<PetEquiptMode>
{
    public const int UPDATE_EEQUIPTINFO = 1, UPDATE_EEQUIPBAG = 2, UPDATE_GOODSVIRTUAL = 5;
    /// <summary>A piece has become stronger.</summary>
    public const int UPDATE_STREN = 6;
    /// <summary>The treasure draw may be waiting.</summary>
    public const int UPDATE_HHHD = 100;

    /// <summary>Strengthening is paid with this; destroyed pieces become it.</summary>
    public const uint Polish = 900054;
    public const byte SpecialPlace = 6;
    const int Ordinary = 1, Special = 2, PlacesThatOpen = 5, LastSet = (int)petEquiptType.ice;

    public readonly int MaxStrenLvl = 60;

    // ---- data

    /// <summary>What each set wears, as the server last told it.</summary>
    public Dictionary<petEquiptType, List<PGoods>> PetEquipDic { get; } = [];
    /// <summary>The pieces that nobody wears.</summary>
    public List<PGoods> PetEquipList { get; } = [];
    /// <summary>Goods that are only a number.</summary>
    public readonly Dictionary<uint, uint> GoodsVirtual = [];
    /// <summary>Whether the bag holds something better for a set, whether one of its pieces can be strengthened, and both for any set.</summary>
    public readonly Dictionary<petEquiptType, bool> canMosaicEquips = [], canStrenEquips = [];
    public bool canMosaicEquip, canStrenEquip;
    /// <summary>A treasure can be drawn at no price.</summary>
    public bool canTreasureEquip;

    // ---- questions

    public override bool ShowTips => canMosaicEquip || canStrenEquip || canTreasureEquip;

    public uint PolishOwned => GoodsVirtual.GetValueOrDefault(Polish);
    public List<PGoods> Worn(petEquiptType type) => PetEquipDic.GetValueOrDefault(type) ?? [];

    static bool HasTicket => GoodsMode.Instance.getGoodsCountInBag(GoodsConst.PetEquipt_Lotto) > 0;

    public static int LevelOf(PGoods? piece) => piece?.equip is [var own, ..] ? own.wingLvl : 0;

    /// <summary>What a piece gives at a level, and what it costs to get there.</summary>
    public static SysPetEquipEnhance? Enhancement(int equipId, int level) => BaseDataMgr.instance.GetDataById<SysPetEquipEnhance>(
        BaseDataMgr.GetUniqkey(unchecked((uint)equipId - FirstPiece), (uint)level));

    /// <summary>Keys count the pieces from here.</summary>
    const uint FirstPiece = 1_700_000_000;

    /// <summary>The number that a layer of the expedition opens.</summary>
    public int getUnlockNum(petEquiptType type, int pos) => PlacesThatOpen * ((int)type - 1) + pos;

    public bool IsLocked(petEquiptType type, int pos) =>
        pos <= PlacesThatOpen && heroExpeditionMode.Instance.curUnlockEquip < getUnlockNum(type, pos);

    /// <summary>The layer of the expedition that opens a place; 0 for none.</summary>
    public int GetUnlocklayer(petEquiptType type, int pos)
    {
        int number = getUnlockNum(type, pos);
        return BaseDataMgr.instance.GetItem<SysEctypeTower>(layer => layer.open_type == number)?.id ?? 0;
    }

    [TextKeys("PetEquiptMode_", 100, 600, 100)]
    public string GetPetEquipTypeNameByType(petEquiptType type)
    {
        const int OfNoSet = LastSet + 1;
        return LanguageManager.GetWord($"PetEquiptMode_{((int)type is >= 1 and <= LastSet ? (int)type : OfNoSet) * 100}");
    }

    /// <summary>The next level exists, and the player can pay for it.</summary>
    public bool canStren(PGoods p) =>
        VoUtils.GetEquiptVo(p) is { } row && Enhancement(row.id, LevelOf(p) + 1) is { } next && PolishOwned >= PriceOf(next);

    public static uint PriceOf(SysPetEquipEnhance level) => level.goods is [_, var count, ..] ? (uint)count : 0;

    // ---- changes

    public override void InitMode() => GoodsMode.Instance.AddListener(GoodsUpdated);

    /// <summary>A ticket may have come from anywhere. Drawing, which spends them, brings a report of its own.</summary>
    void GoodsUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS && !canTreasureEquip && HasTicket) UpdateTreasureEquip(false);
    }

    /// <param name="page">A listing comes in pages, counted from 1; 0 brings what has changed, with the count 0 for what is gone.</param>
    public void UpdataPetEquipBag(List<PGoods> goodsInfo, ushort page)
    {
        if (page == 1) PetEquipList.Clear();
        foreach (var piece in goodsInfo)
        {
            int at = PetEquipList.FindIndex(known => known.id == piece.id);
            if (piece.count == 0)
            {
                if (at >= 0) PetEquipList.RemoveAt(at);
            }
            else if (at >= 0) PetEquipList[at] = piece;
            else PetEquipList.Add(piece);
        }
        BagChanged();
    }

    public void RemoveEquipInfo(List<uint> goodsId)
    {
        PetEquipList.RemoveAll(piece => goodsId.Contains(piece.id));
        BagChanged();
    }

    void BagChanged()
    {
        UpdateMosaicEquipAll();
        DataUpdate(UPDATE_EEQUIPBAG);
    }

    /// <param name="isStren">The list holds only the piece that was strengthened.</param>
    public void UpdataPetEquip(petEquiptType set, List<PGoods> goodsInfo, bool isStren)
    {
        if (isStren)
        {
            var worn = Worn(set);
            if (goodsInfo is [var piece, ..] && worn.FindIndex(known => known.id == piece.id) is >= 0 and var at) worn[at] = piece;
        }
        else
        {
            PetEquipDic[set] = goodsInfo;
            UpdateMosaicEquipByType(set);
        }
        UpdateStrenEquipByType(set);
        if (isStren) DataUpdate(UPDATE_STREN);
        DataUpdate(UPDATE_EEQUIPTINFO);
    }

    public void UpdatePetEquipDestroyExp(GoodsVirtualGoodsUpdateMsg_5_55 msg)
    {
        GoodsVirtual[msg.goodsId] = msg.num;
        UpdateStrenEquipByTypes();
        DataUpdate(UPDATE_GOODSVIRTUAL);
    }

    /// <param name="stare">The free draw is due. A ticket does as well.</param>
    public void UpdateTreasureEquip(bool stare)
    {
        canTreasureEquip = stare || HasTicket;
        DataUpdate(UPDATE_HHHD);
    }

    // ---- red dots

    public void UpdateMosaicEquipAll()
    {
        for (var type = petEquiptType.wind; type <= petEquiptType.ice; type++) UpdateMosaicEquipByType(type);
    }

    /// <summary>With a piece, says whether a set would gain by it. Without one, notes whether the bag holds such a piece.</summary>
    public bool UpdateMosaicEquipByType(petEquiptType type, PGoods? pgoods = null)
    {
        if (pgoods != null) return IsWanted(type, pgoods);
        setCanMosaicEquip(type, PetEquipList.Exists(piece => IsWanted(type, piece)));
        canMosaicEquip = canMosaicEquips.ContainsValue(true);
        return false;
    }

    public void setCanMosaicEquip(petEquiptType type, bool stare) => canMosaicEquips[type] = stare;

    /// <summary>It would fill an empty place, or stand in for a worse piece. What is worn counts also in a place that is locked by now.</summary>
    bool IsWanted(petEquiptType type, PGoods piece)
    {
        if (VoUtils.GetEquiptVo(piece) is not { } row) return false;
        var worn = Worn(type);
        for (int pos = 1; pos <= SpecialPlace; pos++)
        {
            if (row.pos != KindOf(pos)) continue;
            var rival = worn.Find(known => known.pos == pos);
            if (rival == null ? !IsLocked(type, pos) : VoUtils.GetEquiptVo(rival)?.color < row.color) return true;
        }
        return false;
    }

    public static int KindOf(int pos) => pos == SpecialPlace ? Special : Ordinary;

    public void UpdateStrenEquipByTypes()
    {
        for (var type = petEquiptType.wind; type <= petEquiptType.ice; type++) UpdateStrenEquipByType(type);
    }

    public void UpdateStrenEquipByType(petEquiptType type)
    {
        setCanStrenEquips(type, Worn(type).Exists(canStren));
        canStrenEquip = canStrenEquips.ContainsValue(true);
    }

    public void setCanStrenEquips(petEquiptType type, bool stare) => canStrenEquips[type] = stare;
}
