namespace Realm.Game.Modules.Pets.Equip;

// What the pieces of a set give together.
public sealed partial class PetEquiptMode
{
    public const int SuitType = 5, ForMaster = 1;
    const float Whole = 10000;

    /// <summary>
    /// What strengthening gives a piece at a level, line by line. The lines are those of the next level, if there is one: at the
    /// beginning they say what there is to gain.
    /// </summary>
    public static List<(int Attribute, int Value)> StrengthOf(int equipId, int level)
    {
        uint[][] now = Enhancement(equipId, level)?.attribute ?? [];
        return [.. (Enhancement(equipId, level + 1)?.attribute ?? now).Where(row => row.Length >= 2)
            .Select((row, i) => ((int)row[0], now.ElementAtOrDefault(i) is [_, var value, ..] ? (int)value : 0))];
    }

    public Dictionary<int, int> GetAttrByEquiptType(petEquiptType type)
    {
        Dictionary<int, int> sum = [];
        foreach (var piece in Worn(type))
        {
            if (VoUtils.GetEquiptVo(piece) is not { } row) continue;
            AddRows(sum, row.attribute);
            foreach (var (attribute, value) in StrengthOf(row.id, LevelOf(piece))) GoodsConst.AddProperyDic(sum, attribute, value);
            AddRows(sum, BaseDataMgr.instance.GetDataById<SysPetEquipement>(row.id)?.attribute);
        }
        return sum;
    }

    public static void AddRows(Dictionary<int, int> sum, uint[][]? rows)
    {
        foreach (var row in rows ?? [])
            if (row is [var attribute, var value, ..]) GoodsConst.AddProperyDic(sum, (int)attribute, (int)value);
    }

    static List<SysSuitAttVo> SuitRows(PGoods piece)
    {
        uint suit = (uint)(VoUtils.GetEquiptVo(piece)?.suit_id ?? 0);
        return BaseDataMgr.instance.GetItems<SysSuitAttVo>(row => row.type == SuitType && row.suit == suit);
    }

    List<PGoods> BestFirst(petEquiptType type) => [.. Worn(type).OrderByDescending(piece => VoUtils.GetEquiptVo(piece)?.color)];

    /// <summary>The bonuses that the set has earned: suit by suit, and of each suit the largest first.</summary>
    public List<SysSuitAttVo> GetSuitVo(petEquiptType type)
    {
        var pieces = BestFirst(type);
        List<SysSuitAttVo> active = [];
        while (pieces.Count > 1)
        {
            int count = pieces.Count;
            active.AddRange(getActionSuit(pieces, [.. SuitRows(pieces[0]).OrderByDescending(row => row.num)]));
            // A piece that its own suit does not list would be looked at for ever.
            if (pieces.Count == count) pieces.RemoveAt(0);
        }
        return active;
    }

    /// <summary>The bonuses among these rows, largest first, that the pieces earn. It takes the pieces that it counts out of the list.</summary>
    public List<SysSuitAttVo> getActionSuit(List<PGoods> list, List<SysSuitAttVo> listVo)
    {
        List<SysSuitAttVo> active = [];
        List<PGoods> found = [];
        foreach (var (index, row) in listVo.Index())
        {
            foreach (uint id in row.compose.SelectMany(ids => ids))
                if (list.Find(piece => piece.goodsId == id && !found.Contains(piece)) is { } piece) found.Add(piece);
            if (found.Count < row.num) continue;
            list.RemoveAll(found.Contains);
            // The rows behind need no more pieces than this one.
            active.AddRange(listVo.Skip(index));
            found.Clear();
        }
        if (listVo.Count == 0) list.RemoveAt(0);
        list.RemoveAll(found.Contains);
        return active;
    }

    /// <summary>The pieces that are the only one missing from a line of a suit.</summary>
    public List<uint> GetActionSuitLackOne(petEquiptType type)
    {
        var pieces = BestFirst(type);
        List<uint> lacking = [];
        while (pieces.Count > 1)
        {
            List<PGoods> used = [];
            foreach (uint[] ids in SuitRows(pieces[0]).SelectMany(row => row.compose))
            {
                List<uint> missing = [];
                foreach (uint id in ids)
                {
                    if (pieces.Find(piece => piece.goodsId == id && !used.Contains(piece)) is { } piece) used.Add(piece);
                    else missing.Add(id);
                }
                if (missing is [var only]) lacking.Add(only);
            }
            if (pieces.RemoveAll(used.Contains) == 0) pieces.RemoveAt(0);
        }
        return lacking;
    }

    /// <summary>What the set adds to the power of the pet that stands in its place. Bonuses for the master do not count.</summary>
    public uint getFightByType(petEquiptType type)
    {
        var sum = GetAttrByEquiptType(type);
        var pet = PetMode.Instance.At(type)?.pPet;
        foreach (uint[] row in GetSuitVo(type).Where(row => row.att_type != ForMaster).SelectMany(row => row.attribute))
        {
            if (row is not [var attribute, var value, ..]) continue;
            int flat = VoUtils.getAttrIsPercentProperty((int)attribute);
            if (VoUtils.IsPercent((int)attribute) && pet?.attr.Find(pair => pair.key == flat) is { val: var raised })
                // The pet's own value holds the percentage already: this is the share that it brings.
                GoodsConst.AddProperyDic(sum, flat, (int)(raised - raised / (value / Whole + 1)));
            else GoodsConst.AddProperyDic(sum, (int)attribute, (int)value);
        }
        return GoodsConst.CalcFightPoint(sum, true);
    }
}
