/*
 * Gives typed access to single configuration records and to filtered lists, on top of the tables
 * that init hands over. Single lookups go through GetDataById, which reports a miss to
 * RecordNullTable, or through Find, which keeps silent about it. Where two numbers name a record,
 * GetUniqkey joins them into one key, first × 100 + second. Apart from GetMapVo, a table lookup
 * before init throws MissingTableException. Records are shared between callers, so whoever wants
 * to change one copies it first.
 */
namespace Realm.Game.Config;

// Lookups that name their table. All answer nothing when there is no such record.
public sealed partial class BaseDataMgr
{
    public SysItemVo? getGoodsVo(uint id) => GetDataById<SysItemVo>(id);
    public SysEquipVo? getEquipVo(uint id) => GetDataById<SysEquipVo>(id);
    public bool IsItem(uint id) => TableOf<SysItemVo>().ContainsKey(id);

    /// <summary>May be asked before the tables are loaded, and then answers nothing.</summary>
    public SysMapVo? GetMapVo(uint id) => data is null ? null : GetDataById<SysMapVo>(id);

    public SysErrorCodeVo? GetErrorCodeVo(uint id) => Find<SysErrorCodeVo>(id);
    public SysBuffVo? GetSysBuffVo(uint id, uint level) => GetDataById<SysBuffVo>(id, level);
    /// <summary>
    /// Type 2 at level 5 is key 205. Keys stay distinct while the second number is below 100: (1,
    /// 100) and (2, 0) would both be 200.
    /// </summary>
    public SysStoresVo? GetStoreVo(byte type, uint level) => Find<SysStoresVo>(GetUniqkey(type, level));
    public SysMonsterVo? getSysMonsterVo(uint id) => Find<SysMonsterVo>(id);
    public SysMonsterAiVo? getMonsterAiVo(uint id) => Find<SysMonsterAiVo>(id);
    /// <summary>
    /// The order of the jobs counts: 2 against 3 is key 203, 3 against 2 is key 302.
    /// </summary>
    public SysJobDamageRatioVo? GetJobDamageRatio(uint job1, uint job2) => Find<SysJobDamageRatioVo>(GetUniqkey(job1, job2));
    public SysDungeonTreeVo? GetSysDungeonTree(uint id) => Find<SysDungeonTreeVo>(id);
    public SysDungeonRewardVo? GetSysDungeonReward(uint id) => Find<SysDungeonRewardVo>(id);
    public SysRumor? GetSysRumor(uint id) => Find<SysRumor>(id);
    public SysGiftVo? GetGiftPack(int id, int type) => Find<SysGiftVo>(GetUniqkey(unchecked((uint)id), unchecked((uint)type)));
    public SysVipInfoVo? GetVIPInfoVo(uint id) => Find<SysVipInfoVo>(id);
    public SysPetBase? GetSysPet(uint id) => Find<SysPetBase>(id);
    public SysBloodSoul? GetSysBloodSoul(uint id) => Find<SysBloodSoul>(id);
    public SysPriceVo? GetSysPriceVos(uint type) => Find<SysPriceVo>(type);
    public SysVipDroitVo? GetGrowFreeTime(uint vipLevel, uint RightType) => Find<SysVipDroitVo>(GetUniqkey(vipLevel, RightType));
    public SysBloodTalent? GetBloodTalent(uint type, uint level) => GetDataById<SysBloodTalent>(type, level);
    public SysNpcVo? GetNpcVoById(uint id) => Find<SysNpcVo>(id);

    /// <summary>The server names NPCs with 64 bits, of which the lower half is the record's key.</summary>
    public SysNpcVo? GetNpcVoById(ulong id) => Find<SysNpcVo>(unchecked((uint)id));

    public SysSkillBaseVo? GetSysSkillBaseVo(uint id) => Find<SysSkillBaseVo>(id);
    public SysSkillActionVo? GetSysSkillActionVo(uint id) => Find<SysSkillActionVo>(id);
    public SysTask? GetSysTaskVo(uint id) => Find<SysTask>(id);
    public SysMonsterAdaptRuleVo? GetMonsterAdapt(uint id) => Find<SysMonsterAdaptRuleVo>(id);
    public SysGuildRobberVo? GetGuideRobberVoList(uint id) => Find<SysGuildRobberVo>(id);
    public SysBingoVo? GetSysBingoVo(uint id) => Find<SysBingoVo>(id);

    /// <summary>By job × 10 + sex. A job alone means its first sex.</summary>
    public SysRoleBaseInfoVo? GetSysRoleBaseInfo(uint jobId) =>
        Find<SysRoleBaseInfoVo>(jobId) ?? (jobId < 10 ? Find<SysRoleBaseInfoVo>(jobId * 10 + 1) ?? Find<SysRoleBaseInfoVo>(jobId * 10 + 2) : null);

    /// <summary>
    /// Hands out the stored table itself, not a copy, so a change to it would reach everybody.
    /// </summary>
    public Dictionary<uint, object> GetSysOpenFunction() => GetTable(nameof(SysFunctionOpen));
    public List<SysWardrobe> GetWardrobeList(uint type) => GetItems<SysWardrobe>(record => record.type == type);
    public List<SysBossFight> GetBossFightList(int group) => GetItems<SysBossFight>(record => record.group == group);
    public List<SysGiftVo> GetGiftPackList() => GetDataListByType<SysGiftVo>();
    /// <summary>
    /// Compares the id field, not the key, and so finds the gift in its several types, where
    /// GetGiftPack needs the type as well.
    /// </summary>
    public List<SysGiftVo> GetGiftListByID(int id) => GetItems<SysGiftVo>(record => record.id == id);
    public List<SysTitleVo> GetTitleListByType(int type) => GetItems<SysTitleVo>(record => record.type == type);
    public List<SysGuideVo> GetGuideVoList() => GetDataListByType<SysGuideVo>();
    public SysCopyNotice? getCopyNoticVo(uint mapId, int phase) => GetItem<SysCopyNotice>(record => record.map == mapId && record.stage == phase);

    /// <summary>The skills that a job begins with; a skill without a record is a gap in the list.</summary>
    public List<SysSkillBaseVo?> GetBaseSkillByJob(uint jobId) =>
        [.. StringUtils.GetStringToUInt(GetSysRoleBaseInfo(jobId)?.SkillList ?? "").Select(GetSysSkillBaseVo)];

    /// <summary>The lowest VIP level that grants a right, or 10000.</summary>
    public int GetVIPLowestGrade(int type)
    {
        // Doubles as the answer when no record has this type, so callers must not take 10000 for a
        // real level.
        int lowest = 10000;
        foreach (var right in GetDataListByType<SysVipDroitVo>())
            if (right.type == type && right.vip < lowest)
                lowest = right.vip;
        return lowest;
    }

    /// <summary>
    /// Compares whole entries: "1" is not found in "10,11".
    /// </summary>
    public bool ContainsType(string vipType, string type) => StringUtils.GetValueListFromString(vipType, ',').Contains(type);

    /// <summary>
    /// Unlike GetDataById, a miss leaves no trace here, and a record of another class throws
    /// instead of reading as null.
    /// </summary>
    T? Find<T>(uint id) where T : class => (T?)TableOf<T>().GetValueOrDefault(id);
}
