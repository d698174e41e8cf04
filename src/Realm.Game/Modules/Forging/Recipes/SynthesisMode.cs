/*
 * Selects recipes by page, sub-type, level and job, and checks them against what the player holds
 * in the bag and wears. Each change of goods, money, guards or sprites rebuilds three sets of
 * dots, for recipes, sub-types and pages, and then announces them. Star recipes stay out of these
 * sets; their dots come from a rise in level and go out on a click. Server results are stored
 * before the announcement, so that listeners can read them at once.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Forging.Recipes;

/// <summary>The recipes by page and sub-type, and which of them the player's goods allow.</summary>
public sealed class SynthesisMode : BaseMode<SynthesisMode>
{
    public const int UPDATE_SYNTHESISSUCCESFUL = 10, UPDATE_UPQUALITYSUCCESFUL = 11, UPDATE_AUTOBUYINFO = 12, UPDATE_SYNTHESISFAILURE = 13;
    public const int UPDATE_EQUIPCOMBINE_OPENBYLV = 255, UPDATE_COMBINE_TIPS = 4095;

    /// <summary>Its recipes add a star to a piece. They are for every job, and their sub-type is the piece's grade.</summary>
    const uint StarPage = (uint)SynthesisView.PageType.equip;
    /// <summary>
    /// Joins page and sub-type into one key: page 3, sub-type 12 gives 3012. Sub-types must stay
    /// below 1000, or page 2 with 1012 would give the same key.
    /// </summary>
    const uint PageStep = 1000;

    readonly HashSet<uint> combinePageTips = [], combineTips = [], combineSubTypeTips = [];
    /// <summary>
    /// True marks a sub-type opened by level and not yet clicked. After a click it stays in here as
    /// false, which keeps later levels from lighting it again.
    /// </summary>
    readonly Dictionary<int, bool> equipCombineHHHD_lvOpen = [];

    /// <summary>Of the piece that was last composed.</summary>
    public List<PPolish> polishList = [];
    public SmeltCheckCombineBuyMsg_14_70? curAutoBuyInfo;

    public List<SysCombineVo> CombineList => field ??= BaseDataMgr.instance.GetDataListByType<SysCombineVo>();
    public List<SysCombineTypeVo> CombineTypeList => field ??= BaseDataMgr.instance.GetDataListByType<SysCombineTypeVo>();

    // ---- recipes

    static bool IsReached(SysCombineVo recipe) => recipe.lvl_limit <= MeVo.instance.Level;
    /// <summary>
    /// Job 0 means everyone, and the star page passes whatever job its recipes name.
    /// </summary>
    static bool FitsJob(SysCombineVo recipe) => recipe.type == StarPage || recipe.job == 0 || recipe.job == MeVo.instance.job;

    /// <summary>The first recipe of each sub-type.</summary>
    public List<SysCombineVo> GetMenuList(uint type) =>
        [.. CombineList.Where(recipe => recipe.type == type && IsReached(recipe)).DistinctBy(recipe => recipe.subtype)];

    /// <summary>
    /// Does not look at the level, and keeps table order. IsEnoughCost picks a recipe by its
    /// position in this list, so a further filter or sort here would shift its choice.
    /// </summary>
    public List<SysCombineVo> GetSubMenuList(uint type, uint subType) =>
        CombineList.FindAll(recipe => recipe.type == type && recipe.subtype == subType && FitsJob(recipe));

    public List<SysCombineVo> GetListByType(uint type, uint subType) => GetSubMenuList(type, subType).FindAll(IsReached);

    /// <summary>The first recipe of the same sub-type that uses these goods.</summary>
    public SysCombineVo? GetCombineFormular(SysCombineVo vo, uint goodsId) =>
        GetListByType(vo.type, vo.subtype).Find(recipe => EquipFacts.Pairs(recipe.formula).Any(row => row[0] == goodsId));

    public SysCombineVo? GetTargetCombineFormular(uint targetId) =>
        CombineList.Find(recipe => recipe.target is [var made, ..] && made == targetId && IsReached(recipe) && FitsJob(recipe));

    // ---- materials

    public ulong Owned(uint goodsId) => (ulong)GoodsMode.Instance.getGoodsCountInBag(goodsId) + (ulong)GetGuaderCount(goodsId);

    /// <summary>
    /// An unknown id cannot be combined. Rows with fewer than two numbers ask for nothing, so an
    /// empty formula passes. For a row of goods and 3, the bag and worn pieces count together: 2
    /// and 1 are enough.
    /// </summary>
    public bool CanCombine(uint id) => BaseDataMgr.instance.GetDataById<SysCombineVo>(id) is { } recipe
        && Array.TrueForAll(recipe.formula, static row => row is not [var goods, var need, ..] || Instance.Owned(goods) >= need);

    /// <summary>How many the player holds outside the bag.</summary>
    public int GetGuaderCount(uint id)
    {
        // Each change of the bag asks for the materials of all recipes, and few of them can be worn.
        if (BaseDataMgr.instance.IsItem(id) && BaseDataMgr.instance.getGoodsVo(id) is { } item)
            return item.Kind == ItemKind.SpriteDeed ? CountDeeds(id) : GoodsConst.IsGuard(item) ? CountGuards(id) : 0;
        // Reached by ids that are not items. Ids that are not equipment either, and other kinds of
        // equipment, count as 0.
        return BaseDataMgr.instance.getEquipVo(id) switch
        {
            { EquipKind: EquipType.ChuanSEquip } => GetChuanShiCount(id),
            { EquipKind: EquipType.Badge } badge => CountBadges(badge, id),
            _ => 0,
        };
    }

    /// <summary>
    /// A worn deed counts once at most, however many entries match.
    /// </summary>
    static int CountDeeds(uint id) => SpriteDeedDModel.Instance.msg.deedList.Exists(worn => worn.deed.goodsId == id) ? 1 : 0;
    static int CountGuards(uint id) => GuarderMode.Instance.GetGuarderList().Count(guard => guard.guarder.goodsId == id);
    /// <summary>
    /// The badge's transfer chooses which worn set is searched.
    /// </summary>
    static int CountBadges(SysEquipVo badge, uint id) =>
        RoleMode.Instance.GetCurEquipSetList((byte)badge.transfer, isBadgeEquip: true).Count(worn => worn.goodsId == id);

    public int GetChuanShiCount(uint id) =>
        RoleMode.Instance.GetCurEquipSetList(EquipSetMode.InheritedSet).Count(worn => worn.goodsId == id);

    // ---- one more star for a piece

    public bool CheckEquipCanCompose(SysEquipVo vo) =>
        vo.StarCount != 0 && vo.StarCount < GoodsConst.getEquipMaxStarbyTransfer(vo.transfer);

    /// <summary>
    /// A piece with one star uses the first recipe of its grade, one with three stars the third, so
    /// the table must list them in order of stars. A piece with no star or the full number fails
    /// CheckEquipCanCompose before the index is worked out.
    /// </summary>
    public bool IsEnoughCost(SysEquipVo vo, bool UpRate) => !UpRate && CheckEquipCanCompose(vo)
        && GetSubMenuList(StarPage, (uint)vo.grade).ElementAtOrDefault(vo.StarCount - 1) is { } recipe && CanCombine(recipe.id);

    /// <summary>
    /// The check answers true for pieces to leave out, hence the negation. Pieces without an
    /// EquipRow are among those, so the sort can read it without a test.
    /// </summary>
    public List<PGoods> GetEquipCompose(SysEquipVo? vo) => [.. GoodsMode.Instance.GetEquipListInBag(false)
        .Where(piece => !CheckEquipCanBeMaterial(vo, piece)).OrderBy(piece => piece.EquipRow!.transfer)];

    /// <returns>True for a piece that is NOT offered as a material.</returns>
    public bool CheckEquipCanBeMaterial(SysEquipVo? CurVo, PGoods pg)
    {
        if (pg.EquipRow is not { EquipKind: EquipType.Common } row || row.job != MeVo.instance.job) return true;
        // A raised colour, taken from the suit in trans, replaces the colour in the equipment
        // table.
        int color = BaseDataMgr.instance.GetDataById<SysEquipSuit>(pg.trans)?.color_last is [var raised, ..] ? (int)raised : row.color;
        // With transfer 0 a piece is spare only if the one worn in its place has at least as many
        // stars. A 2-star piece is offered beside a worn 3-star one, but not beside a 1-star one.
        // With nothing worn the comparison with null is false, and the piece is held back.
        bool isSurplus = row.transfer != 0 || RoleMode.Instance.getEquipByPos((uint)row.pos, 0)?.EquipRow?.StarCount >= row.StarCount;
        return !(color is >= 5 and <= 9 && isSurplus);
    }

    public bool GetEquipCombineHHHDByLvOpen(int subType) => equipCombineHHHD_lvOpen.GetValueOrDefault(subType);
    public void SetEquipCombineItemClick(int subType) => equipCombineHHHD_lvOpen[subType] = false;

    /// <summary>
    /// The old level is excluded and the new one included: going from 59 to 61 lights recipes
    /// limited to 60 and 61, and none limited to 59. TryAdd leaves sub-types already noted as they
    /// are.
    /// </summary>
    public void OnHeroLvChanged(int oldLv, int newLv)
    {
        foreach (var recipe in CombineList)
            if (recipe.type == StarPage && recipe.lvl_limit > oldLv && recipe.lvl_limit <= newLv)
                equipCombineHHHD_lvOpen.TryAdd((int)recipe.subtype, true);
        DataUpdate(UPDATE_EQUIPCOMBINE_OPENBYLV);
    }

    // ---- red dots

    public bool PageTips() => combinePageTips.Count > 0;
    public bool PageTips(uint page) => combinePageTips.Contains(page);
    public bool SubTypeTips(uint type, uint subType) => combineSubTypeTips.Contains(type * PageStep + subType);
    public bool Tips(uint id) => combineTips.Contains(id);

    public void OnHeroMoneyChanged() => CalculateCombineTips();
    public void OnGoodsChanged() => CalculateCombineTips();
    public void OnGurderOrSpriteChanged() => CalculateCombineTips();

    /// <summary>Neither level nor job count here, so a recipe that is not listed may light a dot.</summary>
    void CalculateCombineTips()
    {
        combinePageTips.Clear();
        combineTips.Clear();
        combineSubTypeTips.Clear();
        foreach (var recipe in CombineList)
        {
            // A single recipe that can be made lights its own dot, its sub-type's and its page's.
            if (recipe.type == StarPage || !CanCombine(recipe.id)) continue;
            combineTips.Add(recipe.id);
            combinePageTips.Add(recipe.type);
            combineSubTypeTips.Add(recipe.type * PageStep + recipe.subtype);
        }
        DataUpdate(UPDATE_COMBINE_TIPS);
    }

    // ---- what the server told

    public void OnSynthesisSuccessful(SmeltCombineMsg_14_47 msg)
    {
        // A failed attempt leaves the list of the last success in place, so it should be read only
        // after UPDATE_SYNTHESISSUCCESFUL.
        if (msg.isSuccess) polishList = msg.polishList;
        DataUpdate(msg.isSuccess ? UPDATE_SYNTHESISSUCCESFUL : UPDATE_SYNTHESISFAILURE);
    }

    public void OnUpQualitySuccessful() => DataUpdate(UPDATE_UPQUALITYSUCCESFUL);

    public void OnAUTOBUYINFO(SmeltCheckCombineBuyMsg_14_70 msg)
    {
        curAutoBuyInfo = msg;
        DataUpdate(UPDATE_AUTOBUYINFO);
    }
}
