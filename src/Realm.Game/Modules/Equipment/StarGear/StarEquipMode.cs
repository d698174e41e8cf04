namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>Questions about star gear. The role keeps what is worn, the bag the rest.</summary>
public sealed class StarEquipMode : BaseMode<StarEquipMode>
{
    public const uint Suit = 9001;

    /// <summary>The red dot is worked out anew when it is next asked for.</summary>
    public bool needCheckTime = true;

    bool showTips;

    public static List<PGoods> Worn => RoleMode.Instance.GetCurEquipSetList(EquipSetMode.StarSet);

    /// <summary>The bag holds something for an empty place, or better than what is worn there.</summary>
    public override bool ShowTips
    {
        get
        {
            if (!needCheckTime) return showTips;
            needCheckTime = false;
            return showTips = OpenLevelLimitManager.CheckOpenState(Function.StarMarks)
                && GoodsMode.Instance.GetStarEquipListInBag(0).Exists(IsBetter);
        }
        set => (showTips, needCheckTime) = (value, false);
    }

    public static bool IsBetter(PGoods piece) =>
        Worn.Find(worn => worn.EquipPlace == piece.EquipPlace) is not { } rival || rival.StarGrade < piece.StarGrade;

    /// <param name="equipList">None: what the player wears.</param>
    public List<PKeyValue> GetSuitNum(List<PGoods>? equipList) =>
        SuitCounts.Of((equipList ?? Worn).Select(piece => piece.EquipRow).OfType<SysEquipVo>().Select(row => (uint)row.grade));

    public uint GetAllFight() => GoodsConst.CalcFightPoint(Attributes(Worn));

    /// <summary>All that these pieces give: the bonuses of the suit, then their own.</summary>
    public List<PKeyValue> Attributes(List<PGoods> pieces)
    {
        var counts = GetSuitNum(pieces);
        return EquipFacts.Sum(SuitCounts.BaseRows(Suit).Select(row => SuitCounts.Reached(counts, row)?.attribute ?? [])
            .Concat(pieces.Select(piece => piece.EquipRow?.attribute ?? [])));
    }
}
