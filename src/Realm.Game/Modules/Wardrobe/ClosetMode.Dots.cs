namespace Realm.Game.Modules.Wardrobe;

// What can be activated or given a star now. It is worked out when looks or the bag change.
public sealed partial class ClosetMode
{
    public SysWardrobe? CanActivateVo;
    /// <summary>The parts of the body, and their looks.</summary>
    public List<byte> activeHHHD = [], upStarHHHD = [];
    public List<uint> canActiveEquip = [], canUpStarEquip = [];

    /// <summary>The looks whose goods are in the bag. It is walked once at each change, not once for each look.</summary>
    HashSet<uint> inBag = [];
    bool _IsHasFashionCanActivate, needCheck = true;
    uint goodsUpdateVer;

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    public override bool ShowTips => IsOpen(Function.Decorations1) && (HasActiveHHHD() || HasUpStarHHHD());

    public bool HasActiveHHHD() => activeHHHD.Count > 0;
    public bool HasUpStarHHHD() => upStarHHHD.Count > 0;
    public bool HasHHHD(byte pos) => activeHHHD.Contains(pos) || upStarHHHD.Contains(pos);
    public bool CanUpStar(uint id) => canUpStarEquip.Contains(id);

    public uint GetFirstActiveEquip() => FirstOf(canActiveEquip);
    public uint GetFirstUpStarEquip() => FirstOf(canUpStarEquip);

    /// <summary>The looks come in the order of the buttons that lead to them.</summary>
    uint FirstOf(List<uint> looks)
    {
        foreach (int pos in GetPosList())
            if (looks.Find(id => RowOf(id)?.type == pos) is not 0 and var first) return first;
        return looks.FirstOrDefault();
    }

    public void CaculateHHHD()
    {
        activeHHHD.Clear();
        upStarHHHD.Clear();
        canActiveEquip.Clear();
        canUpStarEquip.Clear();
        inBag = GoodsMode.Instance.FashionsInBag();
        if (!IsOpen(Function.Decorations1) && !IsOpen(Function.Decorations5)) return;
        var positions = GetPosList();
        if (inBag.Count > 0)
            foreach (var row in WardrobeList)
                if (inBag.Contains(row.id) && positions.Contains((int)row.type) && !IsInWardrobe(row.id)) Note(row.type, row.id, activeHHHD, canActiveEquip);
        foreach (var group in info?.wardrobeInfo ?? [])
            foreach (var look in group.wardrobeList)
                if (look.star < GetMaxStar(look.id) && StarRow(look.id, look.star + 1) is { } next
                    && GoodsMode.Instance.getGoodsCountInBag((uint)next.item) >= next.num)
                    Note(group.type, look.id, upStarHHHD, canUpStarEquip);
    }

    static void Note(uint type, uint id, List<byte> parts, List<uint> looks)
    {
        if (!parts.Contains((byte)type)) parts.Add((byte)type);
        if (!looks.Contains(id)) looks.Add(id);
    }

    /// <param name="isAllData">The one that is found is remembered.</param>
    public bool IsHasFashionCanActivate(List<SysWardrobe>? list, bool isAllData)
    {
        var found = list?.Find(row => inBag.Contains(row.id) && !IsInWardrobe(row.id));
        if (isAllData) CanActivateVo = found;
        return found != null;
    }

    public bool CheckFashionCanActive()
    {
        if (!needCheck && goodsUpdateVer == GoodsMode.Instance.goodsUpdate) return _IsHasFashionCanActivate;
        (needCheck, goodsUpdateVer) = (false, GoodsMode.Instance.goodsUpdate);
        return _IsHasFashionCanActivate = IsHasFashionCanActivate(WardrobeList, true);
    }
}
