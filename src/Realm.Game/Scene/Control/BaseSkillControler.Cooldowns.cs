namespace Realm.Game.Scene.Control;

// The learned skills, their cooldowns in real seconds, and their mana.
public partial class BaseSkillControler
{
    const int PaysMana = 1;

    /// <summary>When each group was last used; 0 = ready.</summary>
    protected readonly Dictionary<uint, double> useTime = [];
    /// <summary>When a skill of each common group was last used.</summary>
    readonly Dictionary<uint, double> pUseTimeDic = [];
    protected readonly Dictionary<uint, SysSkillBaseVo> skillGroupDic = [];
    protected readonly Dictionary<uint, uint> skillMapGroup = [];
    /// <summary>The strokes of the basic attack, in the order in which they were learned.</summary>
    protected readonly List<SysSkillBaseVo> normalAttack = [];
    /// <summary>Milliseconds for which the skill used last holds back its common group.</summary>
    int publicCd;
    protected double publicUseTime;
    float minAttackRange = -1;

    public List<uint>? learnedSkills { get; set; }

    /// <summary>The skill with the shortest cooldown, and its place among those learned.</summary>
    public uint minCDSkillId { get; private set; }
    public int minCDSkillIndex { get; private set; } = -1;

    /// <summary>Takes over a list of skills. Cooldowns that run go on.</summary>
    public void InitCd(List<uint>? learnedSkills)
    {
        minCDSkillId = 0;
        minCDSkillIndex = -1;
        minAttackRange = -1;
        this.learnedSkills = learnedSkills;
        normalAttack.Clear();
        int shortest = int.MaxValue;
        for (int i = 0; i < learnedSkills?.Count; i++)
        {
            uint id = learnedSkills[i];
            if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) continue;
            skillGroupDic[skill.skill_group] = skill;
            skillMapGroup[id] = skill.skill_group;
            useTime.TryAdd(skill.skill_group, 0);
            if (skill.is_normal_attack) normalAttack.Add(skill);
            if (skill.cd >= shortest) continue;
            shortest = skill.cd;
            minCDSkillId = id;
            minCDSkillIndex = i;
        }
    }

    public void ResetSkill(List<uint>? skills) => InitCd(skills);

    public void ResetTime(uint groupId)
    {
        double now = Platform.Clocks.Real;
        pUseTimeDic[GetPublicCDGroup(groupId)] = now;
        publicUseTime = now;
        useTime[groupId] = now;
        if (skillGroupDic.TryGetValue(groupId, out var skill)) publicCd = skill.cd_public;
    }

    /// <summary>Whether a group can be used now. After any skill, its common group waits for the common cooldown of the skill used last.</summary>
    public virtual bool IsCdReady(uint groupId)
    {
        double now = Platform.Clocks.Real;
        if (now - PublicUseTime(groupId) < PublicCd(groupId)) return false;
        return !useTime.TryGetValue(groupId, out double last) || last == 0 || GetCDByGroup(groupId) <= now - last;
    }

    public bool IsSkillCDReady(uint skillId) => skillMapGroup.TryGetValue(skillId, out uint group) && IsCdReady(group);
    public float GetCDByGroup(uint groupId) => skillGroupDic.TryGetValue(groupId, out var skill) ? skill.cd / 1000f : 0;
    public float PublicCd(uint group) => publicCd / 1000f;
    public uint GetPublicCDGroup(uint groupId) => skillGroupDic.TryGetValue(groupId, out var skill) ? skill.cd_public_team : 0;
    // Long before the start: at the very first moment nothing has been used yet either.
    public double PublicUseTime(uint groupId) => pUseTimeDic.GetValueOrDefault(GetPublicCDGroup(groupId), double.NegativeInfinity);

    public void ClearCD()
    {
        foreach (uint group in useTime.Keys) useTime[group] = 0;
    }

    public void ClearCdByGroup(uint groupId)
    {
        if (useTime.ContainsKey(groupId)) useTime[groupId] = 0;
    }

    /// <summary>How near the actor must come for its shortest skill; -1 when none says so.</summary>
    public float GetMinAttackSpace()
    {
        if (minAttackRange != -1 || learnedSkills == null) return minAttackRange;
        int shortest = int.MaxValue;
        foreach (uint id in learnedSkills)
            if (BaseDataMgr.instance.GetSysSkillBaseVo(PlayerConst.GetSkillId(id)) is { mon_spacing: >= 1 } skill) shortest = Math.Min(shortest, skill.mon_spacing);
        if (shortest != int.MaxValue) minAttackRange = shortest * TileConstant.TILE_SIZE;
        return minAttackRange;
    }

    // Mana: a pet spends its master's.

    BaseRoleVo? ManaPayer => display is PetDisplay pet ? pet.petVo?.MasterVo : display.BaseRoleVo;

    public bool IsMPEnough(uint skillGroup, bool showTip)
    {
        if (MapMode.InStory || !skillGroupDic.TryGetValue(skillGroup, out var skill)) return true;
        if (ManaPayer is not { } payer || payer.Id != MeVo.instance.Id || payer.CurMp >= skill.need_value) return true;
        if (showTip && !BattleMode.Instance.IsHalfAutoSystem && AppMap.Instance.me is not { Defends: true }) MessageManager.Show(Word("SkillController_300"));
        return false;
    }

    void PayMana(SysSkillBaseVo skill)
    {
        if (skill.need_type != PaysMana || ManaPayer is not { } payer) return;
        if (payer.Id != MeVo.instance.Id && payer.Type != DisplayType.ROBOT) return;
        payer.CurMp = payer.CurMp > skill.need_value ? payer.CurMp - (uint)skill.need_value : 0;
    }
}
