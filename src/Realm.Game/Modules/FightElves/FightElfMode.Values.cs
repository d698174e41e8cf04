namespace Realm.Game.Modules.FightElves;

// Sums of attributes, and how good a polished value is.
public sealed partial class FightElfMode
{
    /// <summary>The share of the greatest value from which on each colour begins.</summary>
    static readonly float[] shares = [0.15f, 0.25f, 0.45f, 0.72f, 1];

    /// <summary>The greatest value of a polish term on a piece of such a grade.</summary>
    public uint GetMax(uint id, int grade)
    {
        const int First = 4;
        if (BaseDataMgr.instance.GetDataById<SysSoulPolishTerm>(id) is not { } term) return 0;
        uint[][] ranges = [term.value4, term.value5, term.value6, term.value7, term.value8, term.value9, term.value10, term.value11];
        return ranges[grade - First >= 0 && grade - First < ranges.Length ? grade - First : 0] is [_, var most, ..] ? most : 0;
    }

    /// <summary>The colour of a polish term.</summary>
    public string GetAttrColor(uint id) => GoodsConst.GetColor1((int)(BaseDataMgr.instance.GetDataById<SysSoulPolishTerm>(id)?.color ?? 0));

    /// <summary>The colour of a polished value: the nearer it comes to the greatest, the finer.</summary>
    public string GetAttrColor(uint id, uint key, uint value, int grade)
    {
        uint most = GetMax(id, grade);
        float share = most == 0 ? 0 : (float)value / most;
        return GoodsConst.GetNormalColor(1 + shares.Count(limit => share >= limit));
    }

    /// <summary>What all stones give, in the order in which they name it.</summary>
    public List<PKeyValue> GetStoneBaseAttr() =>
        EquipFacts.Sum(stoneDic.Values.SelectMany(static stones => stones).Select(static stone => stone.EquipRow?.attribute ?? []));

    /// <summary>What the places, their pieces and the polish give together.</summary>
    public Dictionary<uint, int> GetCurAllPro()
    {
        Dictionary<uint, int> sum = [];
        foreach (var place in info) Add(BaseDataMgr.instance.GetDataById<SysSoulEnhance>(place.stren, place.pos)?.attribute);
        foreach (var piece in Worn)
        {
            Add(piece.EquipRow?.attribute);
            foreach (var polish in piece.EquipData?.polishAttrs ?? []) AddValue(sum, polish.attrKey, polish.attrVal);
        }
        return sum;

        void Add(uint[][]? rows)
        {
            foreach (uint[] row in EquipFacts.Pairs(rows ?? [])) AddValue(sum, row[0], row[1]);
        }
    }

    public void AddValue(Dictionary<uint, int> dic, uint key, uint value) => dic[key] = dic.GetValueOrDefault(key) + (int)value;
}
