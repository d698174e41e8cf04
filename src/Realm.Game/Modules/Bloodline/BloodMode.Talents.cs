/*
 * Keeps the talents as the server reports them and works out which talent or skill can be raised,
 * using the game tables, the bag and the hero's learned skills. Server messages change
 * posseseedTalentList or expList and then go through TalentsChanged, which renews the caches and
 * the two tip flags before it tells listeners. Questions about upgrades read skills through
 * SkillsOf, which keeps the built entries. A talent type is a multiple of 100 where skills are
 * concerned: the learned skills are keyed by type / 100, and a skill's subtype × 100 gives its
 * talent.
 */
namespace Realm.Game.Modules.Bloodline;

// The talents that the bloodline wakes, and their skills.
public sealed partial class BloodMode
{
    /// <summary>
    /// Sent through DataUpdate. The class also uses 1 to 5, 9 and 10, so a new code must differ
    /// from those too.
    /// </summary>
    public const int TALENTINFO = 6, TALENTUPLEVEL = 7, TALENTEXP = 8, BLOOD_SKILL = 12;
    /// <summary>
    /// Talent types are unsigned in the tables, so -1 cannot be one. Methods that accept it
    /// therefore take the type as an int.
    /// </summary>
    public const int AnyTalent = -1;

    /// <summary>Only of these is a gain told on the main screen.</summary>
    const uint FirstPool = 900031, SecondPool = 900033, ThirdPool = 900035;

    /// <summary>
    /// Results of the last check, not live answers: CheckTalentTip sets the first,
    /// CanUpdateTalentSkill(AnyTalent) the second.
    /// </summary>
    public bool showTalentTip, showTalentSkillTip;
    /// <summary>
    /// A talent may have no record here; readers then take its level as 0.
    /// </summary>
    public List<PGodhead> posseseedTalentList = [];
    /// <summary>Talent experience that waits to be used. None before the server has told of any.</summary>
    public List<PKeyValue>? expList;

    /// <summary>Asked for with each change of the bag, so they are kept until a skill or a talent changes.</summary>
    readonly List<BloodSkillVo> cacheList = [];
    /// <summary>
    /// By talent type, while cacheList holds the skills of all talents together.
    /// </summary>
    readonly Dictionary<int, List<BloodSkillVo>> cacheDic = [];
    /// <summary>The hero's skills for which they were made: a new record of the hero brings a new list.</summary>
    List<PKeyList>? cachedFor;

    /// <summary>
    /// Read from the table once and kept. GetTalentTypes hands out this very list, so callers must
    /// not change it.
    /// </summary>
    List<uint> talentTypes => field ??= [.. BaseDataMgr.instance.GetDataListByType<SysBloodTalent>().Select(static row => row.type).Distinct()];

    // ---- talents

    public List<uint> GetTalentTypes() => talentTypes;
    /// <summary>
    /// Null when the table has no such level, which GetNextTalentVo takes as the sign of a full
    /// talent.
    /// </summary>
    public SysBloodTalent? GetBloodTalentVo(uint type, int level) => BaseDataMgr.instance.GetBloodTalent(type, (uint)level);

    /// <summary>
    /// At level 0, or when the level has no row, the row of level 1 is used, so windows still have
    /// a name and an icon; curLvl keeps the real level.
    /// </summary>
    public TalentVo GetCurTalentVo(uint type)
    {
        var record = posseseedTalentList.Find(talent => talent.type == type);
        int level = record?.lvl ?? 0;
        return new()
        {
            curLvl = level, exp = record?.exp ?? 0, isActive = IsUnlockTalent(type),
            talent = (level > 0 ? GetBloodTalentVo(type, level) : null) ?? GetBloodTalentVo(type, 1),
        };
    }

    /// <summary>
    /// At level 3 with 40 experience this gives curLvl 4 and the row of level 4, but exp is still
    /// the 40 gathered at level 3. With isFull set, talent is null.
    /// </summary>
    public TalentVo GetNextTalentVo(uint type)
    {
        var now = GetCurTalentVo(type);
        var row = GetBloodTalentVo(type, now.curLvl + 1);
        return new() { curLvl = now.curLvl + 1, exp = now.exp, isActive = now.isActive, talent = row, isFull = row == null };
    }

    public SysBlood? GetUnlockTalentBlood(uint type) => BloodList.Find(row => row.talent == type);
    public uint GetUnlockTalentLvl(uint type) => GetUnlockTalentBlood(type)?.level ?? 0;
    /// <summary>
    /// A talent that no bloodline level names has unlock level 0, so it counts as unlocked.
    /// </summary>
    public bool IsUnlockTalent(uint type) => CurLevel >= GetUnlockTalentLvl(type);
    public uint GetCountInExpList(uint id) => expList?.Find(pool => pool.key == id)?.val ?? 0;

    /// <summary>Whether the bag holds what is missing to the next level; it may also be there already.</summary>
    public bool IsMaterialEnough(TalentVo NextVo)
    {
        if (NextVo.talent is not { } row) return false;
        // Starts from the experience already there. With 30 there, two goods worth 50 each and a
        // row that asks 120, 130 is enough. The sum is ulong, so that count × worth does not
        // overflow 32 bits.
        ulong worth = NextVo.exp;
        foreach (uint id in row.material) worth += (ulong)GoodsMode.Instance.getGoodsCountInBag(id) * WorthOf(id);
        return worth >= row.exp;
    }

    /// <summary>The talent experience that one of these goods gives.</summary>
    public static uint WorthOf(uint goodsId) => uint.TryParse(BaseDataMgr.instance.getGoodsVo(goodsId)?.value, out uint worth) ? worth : 0;

    // ---- skills

    /// <summary>The talent's skills by place.</summary>
    /// <param name="noGodhead">As they are without what the godhead makes of them.</param>
    public List<BloodSkillVo> GetBloodSkillList(int type, bool noGodhead)
    {
        // Type 300 reads key 3. If a key occurs twice, the last entry wins.
        var learned = MeVo.instance.cultivateSkill.FindLast(entry => entry.key == type / 100)?.list ?? [];
        var marks = posseseedTalentList.Find(talent => talent.type == type)?.inscription;
        // The level 1 row names the first skill of each place. Places count from 1, hence index +
        // 1; a type without that row gives an empty list.
        return [.. (GetBloodTalentVo((uint)type, 1)?.skill ?? []).Select((first, index) => SkillAt(type, index + 1, first, learned, marks, noGodhead))];
    }

    static BloodSkillVo SkillAt(int type, int place, uint first, List<uint> learned, List<PKeyValue>? marks, bool noGodhead)
    {
        // A learned skill belongs here if its hundreds digit matches that of the first skill:
        // 12345 has place 3. Find gives 0 when none matches, and the first skill's row is shown as
        // not learned.
        uint own = learned.Find(id => PlaceOf(id) == PlaceOf(first));
        var known = RoleSkillModel.Row(own);
        var row = known ?? RoleSkillModel.Row(first);
        // The plain row's id is the group plus the level less one: group 5000 at level 3 gives
        // 5002. If there is no such row, the present one stays.
        if (noGodhead && row != null) row = RoleSkillModel.Row(row.skill_group + row.skill_lvl - 1) ?? row;
        uint quality = marks?.Find(mark => mark.key == place)?.val ?? 0;
        // Of these the row of the present quality is taken, otherwise the first; godHood is null
        // if the place has none.
        var grades = BaseDataMgr.instance.GetDataListByType<SysGodHood>().FindAll(grade => grade.type == type && grade.num == place);
        return new()
        {
            skill = row, id = (uint)(row?.id ?? 0), isActive = known != null, type = (uint)type, quality = quality,
            godHood = grades.Find(grade => grade.quality == quality) ?? grades.FirstOrDefault(),
        };
    }

    /// <summary>The hundreds digit of a blood skill says where it belongs.</summary>
    static uint PlaceOf(uint skillId) => skillId / 100 % 10;

    /// <summary>
    /// Finds a skill only while it is the one shown at its place, so the next level is not found
    /// until it is learned. BloodSkillDetail.Follow relies on this.
    /// </summary>
    public BloodSkillVo? GetBloodSkillVo(uint type, uint skillId, bool noGodhead) =>
        GetBloodSkillList((int)type, noGodhead).Find(entry => entry.id == skillId);

    public BloodSkillVo? GetBloodSkillByMaterial(uint id, int type) => GetBloodSkillList(type, false).Find(entry => Costs(entry.skill, id));

    /// <summary>
    /// Only the first cost row counts; a skill without one costs no goods.
    /// </summary>
    static bool Costs(SysSkillBaseVo? skill, uint goodsId) => skill?.consume is [[var id, ..], ..] && id == goodsId;

    /// <summary>
    /// A skill without a cost row of at least two numbers counts as paid for.
    /// </summary>
    static bool IsPaidFor(SysSkillBaseVo skill) =>
        skill.consume is not [[var id, var count, ..], ..] || GoodsMode.Instance.getGoodsCountInBag(id) >= count;

    bool IsTalentReady(SysSkillBaseVo skill) => LevelOf((uint)skill.subtype * 100) >= skill.lvl;

    /// <summary>The main screen asks each second for every skill, and must leave nothing to collect.</summary>
    int LevelOf(uint type)
    {
        // A loop, because a lambda for Find would capture type and allocate on each call.
        foreach (var talent in posseseedTalentList)
            if (talent.type == type) return talent.lvl;
        return 0;
    }

    public bool CheckActiveCondition(SysSkillBaseVo? vo) => vo != null && IsTalentReady(vo) && IsPaidFor(vo);
    public bool CheckActiveConditionNoCostItem(SysSkillBaseVo? vo) => vo != null && IsTalentReady(vo) && !IsPaidFor(vo);
    /// <summary>
    /// Says nothing about the goods: it holds whether they are there or not, unlike
    /// CheckActiveConditionNoCostItem, which needs them to be missing. A next of 0 means there is
    /// no further level.
    /// </summary>
    public bool CheckStudyConditionNoCostItem(BloodSkillVo vo) => vo.skill is { next: not 0 } skill && IsTalentReady(skill);
    public bool CheckStudyCondition(BloodSkillVo vo) => CheckStudyConditionNoCostItem(vo) && IsPaidFor(vo.skill!);

    // ---- changes

    public void UpdateTalentInfo(BloodTalentInfoMsg_137_6 msg)
    {
        (posseseedTalentList, expList) = (msg.list, msg.expList);
        GodHeadMode.Instance.CurGodHeadStar = msg.star;
        GodHeadMode.Instance.UpdateSublimeHhhds();
        GodHeadMode.Instance.UpdateUpStarHhhd();
        // Comes last, so that listeners find the lists and the star already new.
        TalentsChanged(TALENTINFO);
    }

    public void UpdateTalentUpLevel(BloodTalentUpLevelMsg_137_7 msg) => UpdateTalentUpLevel(msg.level, msg.exp, msg.type);

    /// <summary>
    /// Level, exp and type are all uint, so swapped arguments would still compile. A talent without
    /// a record gets one here.
    /// </summary>
    public void UpdateTalentUpLevel(uint level, uint exp, uint type)
    {
        var record = posseseedTalentList.Find(talent => talent.type == type);
        if (record == null) posseseedTalentList.Add(record = new() { type = (ushort)type });
        (record.lvl, record.exp) = ((ushort)level, exp);
        TalentsChanged(TALENTUPLEVEL);
    }

    public void UpdateTalentExp(BloodTalentExpMsg_137_8 msg)
    {
        // This message may come before the full list. It is merged in: pools it does not name keep
        // their amount.
        expList ??= [];
        foreach (var pool in msg.expList)
        {
            // Read before the entry is overwritten below, as the gain is measured from it; an
            // unknown pool starts at 0.
            uint before = GetCountInExpList(pool.key);
            // The alternatives form one pattern, so the test for a rise applies to all three
            // pools.
            if (pool.key is FirstPool or SecondPool or ThirdPool && pool.val > before) MainView.itemQueue.Enqueue([pool.key, pool.val.Less(before)]);
            if (expList.Find(known => known.key == pool.key) is { } old) old.val = pool.val;
            else expList.Add(pool);
        }
        TalentsChanged(TALENTEXP);
    }

    void TalentsChanged(int code)
    {
        // The skills must be forgotten before CanUpdateTalentSkill reads them, and both flags set
        // before DataUpdate, as listeners may read them.
        ForgetSkills();
        CheckTalentTip();
        CanUpdateTalentSkill(AnyTalent);
        DataUpdate(code);
    }

    void OnSkillsChanged(object sender, int code, object? param)
    {
        // Learned skills do not enter into showTalentTip, so only the skill flag is renewed.
        if (code != RoleSkillModel.UpdateLearnSkillInfo) return;
        ForgetSkills();
        CanUpdateTalentSkill(AnyTalent);
    }

    void ForgetSkills()
    {
        cacheList.Clear();
        cacheDic.Clear();
    }

    // ---- red dots

    public void CheckTalentTip() =>
        showTalentTip = GetTalentTypes().Exists(IsTalentShowTip) && OpenLevelLimitManager.CheckOpenState(Function.Artifacts);

    public bool IsTalentShowTip(uint type)
    {
        var next = GetNextTalentVo(type);
        // isFull false means that there is a row, which makes the ! sound. Before the bloodline is
        // known, curBlood is null and the comparison false.
        return next is { isActive: true, isFull: false } && curBlood?.level >= next.talent!.update && IsMaterialEnough(next);
    }

    /// <summary>
    /// For AnyTalent the kept flag answers; a single type is worked out afresh. Zero, negative and
    /// unknown types give false.
    /// </summary>
    public bool CanUpgradeTalent(int type) => OpenLevelLimitManager.CheckOpenState(Function.Artifacts)
        && (type == AnyTalent ? showTalentTip : type > 0 && GetTalentTypes().Contains((uint)type) && IsTalentShowTip((uint)type));

    /// <summary>
    /// A learned skill is asked about its next level, another about being learned at all; the first
    /// that can be had ends the search. Only AnyTalent writes the flag, and only the flag takes
    /// into account whether the feature is open.
    /// </summary>
    public bool CanUpdateTalentSkill(int type)
    {
        bool can = false;
        foreach (var entry in SkillsOf(type))
        {
            can = entry.isActive ? CheckStudyCondition(entry) : CheckActiveCondition(entry.skill);
            if (can) break;
        }
        if (type == AnyTalent) showTalentSkillTip = can && OpenLevelLimitManager.CheckOpenState(Function.Artifacts);
        return can;
    }

    /// <summary>Whether a book is of use to this player, who may not have it yet.</summary>
    public bool CanUpdateTalentSkillByCostGoodsId(uint goodsid) => SkillsOf(AnyTalent).Find(entry => Costs(entry.skill, goodsid)) is { } wanted
        && (wanted.isActive ? CheckStudyConditionNoCostItem(wanted) : CheckActiveConditionNoCostItem(wanted.skill));

    List<BloodSkillVo> SkillsOf(int type)
    {
        // Compares references: a new list is noticed here, but a change inside the same list needs
        // OnSkillsChanged.
        if (cachedFor != MeVo.instance.cultivateSkill) ForgetSkills();
        cachedFor = MeVo.instance.cultivateSkill;
        if (type != AnyTalent) return cacheDic.TryGetValue(type, out var kept) ? kept : cacheDic[type] = GetBloodSkillList(type, false);
        // An empty list means not built yet. Callers get the cache itself and must not alter it.
        if (cacheList.Count == 0) cacheList.AddRange(GetTalentTypes().SelectMany(talent => GetBloodSkillList((int)talent, false)));
        return cacheList;
    }

    public bool ShowTalentHHHD(int type) => CanUpgradeTalent(type) || CanUpdateTalentSkill(type);

    /// <summary>The bag has changed.</summary>
    /// <param name="Update">Also in what feeds the talents.</param>
    public void UpdateTalentTips(bool Update)
    {
        if (Update) CheckTalentTip();
    }
}
