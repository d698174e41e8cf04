namespace Realm.Game.Modules.Auction;

/// <summary>The kinds of goods by which the market and the followed goods are sorted, as the auction table names them.</summary>
public sealed class AuctionTypes
{
    public const uint Equipment = 1, WingGear = 2, Materials = 3, Gems = 4, Books = 5, Companions = 6, Alchemy = 7, Treasures = 100;

    public List<SysAuctionVo> listVo { get; } = BaseDataMgr.instance.GetDataListByType<SysAuctionVo>();
    public List<TypeInfo> typeInfo { get; } = [];
    /// <summary>The grades of each type and subtype, in the order of the table.</summary>
    public List<ScreeningInfo> gradeScreeningInfo { get; } = [];

    /// <param name="without">A type that is left out.</param>
    /// <param name="all">The name of an entry 0 that heads the grades, if they have one.</param>
    /// <param name="first">A type that goes before all others.</param>
    public AuctionTypes(uint without = 0, string? all = null, uint first = 0)
    {
        HashSet<(uint, uint, uint)> seen = [];
        foreach (var vo in listVo)
        {
            // Thousands of goods share a few dozen grades.
            if (vo.type == without || !seen.Add((vo.type, vo.subtype, vo.filter))) continue;
            if (!typeInfo.Exists(known => known.type == vo.type)) typeInfo.Add(new(vo.type, vo.type_desc));
            var grade = new TypeInfo(vo.filter, vo.filter_desc);
            if (gradeScreeningInfo.Find(known => (known.type, known.SubType) == (vo.type, vo.subtype)) is not { } grades)
                gradeScreeningInfo.Add(new(vo.type, vo.subtype, all == null ? [grade] : [new(0, all), grade]));
            else if (!grades.list.Exists(known => known.type == grade.type)) grades.list.Add(grade);
        }
        typeInfo.StableSort((a, b) => (a.type != first, a.type).CompareTo((b.type != first, b.type)));
    }

    public List<ScreeningInfo> OfType(int type) => gradeScreeningInfo.FindAll(known => known.type == type);
}
