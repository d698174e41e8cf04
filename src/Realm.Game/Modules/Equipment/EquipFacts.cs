namespace Realm.Game.Modules.Equipment;

/// <summary>What is asked of pieces all the time. A record without its equipment data or its row answers with nothing.</summary>
public static class EquipFacts
{
    extension(PGoods goods)
    {
        public PEquip? EquipData => goods.equip is [var data, ..] ? data : null;
        public SysEquipVo? EquipRow => VoUtils.GetEquiptVo(goods);
        public uint EquipPower => goods.EquipData?.fightPoint ?? 0;
        public int EquipPlace => goods.EquipData?.pos ?? 0;
        /// <summary>The grade of star gear as the server tells it; its row has one of its own.</summary>
        public int StarGrade => goods.EquipData?.wingLvl ?? 0;
    }

    extension(SysEquipVo row)
    {
        public GoodsConst.EquipType EquipKind => (GoodsConst.EquipType)row.type;
        public int StarCount => row.star is [var stars, ..] ? (int)stars : 0;
    }

    /// <summary>The [attribute, value] rows of a table that say something.</summary>
    public static IEnumerable<uint[]> Pairs(uint[][] rows) => rows.Where(row => row is [not 0, _, ..]);

    /// <summary>Such rows added up by attribute, in the order in which they first occur.</summary>
    public static List<PKeyValue> Sum(IEnumerable<uint[][]> tables) =>
        [.. tables.SelectMany(Pairs)
            .GroupBy(row => row[0], (key, rows) => new PKeyValue { key = key, val = (uint)rows.Sum(row => row[1]) })];

    /// <summary>A line for each attribute that a piece has.</summary>
    public static string Lines(Dictionary<int, int> attributes) => string.Join('\n', attributes.Where(line => line.Value >= 1)
        .Select(line => $"[FFFFFF]{AttributeName((uint)line.Key)} [-]    {VoUtils.GetAttr((uint)line.Value, (uint)line.Key)}"));

    public static string AttributeName(uint attribute) => PlayerConst.getPropertyNameById((int)attribute, false);
}
