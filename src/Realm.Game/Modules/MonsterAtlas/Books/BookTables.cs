namespace Realm.Game.Modules.MonsterAtlas.Books;

public enum IllustratedToggleType { Wind = 1, Ground, Fire, Water, ShowAll }

public enum BookQuanlity { White = 1, Green, Blue, Violet, Orange, Red, All }

/// <summary>What the tables say of the monster books. A book is known by the cell that it fills, whose hundreds name its element.</summary>
public static class BookTables
{
    /// <summary>Cards of this type fill no book.</summary>
    const uint NoBook = 9;
    public const uint GridsPerElement = 100, TopLevel = 50;
    const double Whole = 10_000;

    static List<T> Rows<T>() where T : class => BaseDataMgr.instance.GetDataListByType<T>();
    static T? First<T>(BaseDataMgr.Fillter<T> fits) where T : class => BaseDataMgr.instance.GetItem(fits);

    /// <summary>One card for each book: the first of its cell.</summary>
    public static IEnumerable<SysMonsterBookBase> Books =>
        Rows<SysMonsterBookBase>().Where(card => card.type != NoBook).DistinctBy(card => card.bookgrid);

    public static int CountOf(uint element) => Books.Count(card => card.bookgrid / GridsPerElement == element);

    public static SysMonsterBookBase? Card(uint goodsId) => BaseDataMgr.instance.GetDataById<SysMonsterBookBase>(goodsId);
    public static SysMonsterBookBase? CardIn(PMonsterBook book) => book.card is [var held, ..] ? Card(held.goodsId) : null;

    public static SysMonsterBookLevelUp? Level(uint grid, uint level) =>
        First<SysMonsterBookLevelUp>(row => row.bookgrid == grid && row.level == level);

    public static SysMonsterBookStarUp? Star(uint grid, uint star) =>
        First<SysMonsterBookStarUp>(row => row.bookgrid == grid && row.star == star);

    public static SysMonsterBookLevelres? LevelResonance(uint element, uint step) =>
        First<SysMonsterBookLevelres>(row => row.type == element && row.level_res == step);

    public static SysMonsterBookQualityres? QualityResonance(uint element, uint step) =>
        First<SysMonsterBookQualityres>(row => row.type == element && row.quality_res == step);

    /// <summary>The steps of an element's resonances, in the table's order.</summary>
    public static List<uint> LevelSteps(uint element) =>
        [.. Rows<SysMonsterBookLevelres>().Where(row => row.type == element).Select(row => row.level_res).Distinct()];

    public static List<uint> QualitySteps(uint element) =>
        [.. Rows<SysMonsterBookQualityres>().Where(row => row.type == element).Select(row => row.quality_res).Distinct()];

    /// <summary>The step that the weakest book reaches. It rounds up, as the server does; 0 is none.</summary>
    public static uint StepOf(List<uint> steps, uint lowest) => lowest == 0 ? 0 : steps.Find(step => step >= lowest);

    /// <summary>What a star adds to each attribute of a level.</summary>
    public static uint Bonus(SysMonsterBookStarUp star, uint value) => (uint)(star.star_att * 0.0001f * value);

    public static string Percent(uint parts) => $"{parts * 100 / Whole:0.##}%";

    // ---- what books are fed with

    const int BookGoods = 22, Ink = 2;

    public static bool IsInk(uint goodsId) => BaseDataMgr.instance.getGoodsVo(goodsId) is { type: BookGoods, subtype: Ink };

    /// <summary>All cards and all ink that the player has.</summary>
    public static List<PGoods> Food =>
        [.. GoodsMode.Instance.AllDic.Values.Where(goods => Card(goods.goodsId) != null || IsInk(goods.goodsId))];

    /// <summary>The experience of a stack, which feeds like a single piece.</summary>
    public static uint Worth(uint goodsId) => Card(goodsId)?.exp
        ?? (IsInk(goodsId) && uint.TryParse(BaseDataMgr.instance.getGoodsVo(goodsId)?.value, out uint worth) ? worth : 0);
}
