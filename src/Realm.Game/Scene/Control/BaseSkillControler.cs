namespace Realm.Game.Scene.Control;

/// <summary>A point to which the next skill moves its caster.</summary>
public struct MoveSkillParam
{
    public bool isValid;
    public Vector3 moveTarget;
}

/// <summary>A skill whose action was refused for the moment; it begins when that action plays next.</summary>
public struct TempSkillVo
{
    public uint group;
    public int skill;
    public int actionId;
}

/// <summary>
/// Turns requests into skills. One skill goes through three moments: the request enters its action, the action's effect event
/// fills the hit record and shows the effects, the action's damage events and the bullets test whom the record hits.
/// </summary>
public partial class BaseSkillControler(ActionDisplay owner) : BaseControler(owner)
{
    // What a request answers
    public const int OK = 0;
    public const int CD = 1;
    public const int BUSY = 2;
    public const int NOSKILL = 3;
    public const int NOMP = 4;
    public const int FORBIDDEN_SKILL = 5;
    public const int PRE_STATE = 6;

    /// <summary>The sprint of the local player, asked for like a skill.</summary>
    const uint Sprint = 52001;
    const int PetJob = 4;
    const int UsualWarnTime = 1000;

    static uint minFollowId = 1;

    /// <summary>Whom the current skill is aimed at.</summary>
    public ActionDisplay? enemy;
    /// <summary>Whom the next skill is to be aimed at, whoever is nearer.</summary>
    public ActionDisplay? LockEnemy;
    /// <summary>Where the server says that a reported skill is aimed.</summary>
    public Vector3 syncTargetPoint;
    /// <summary>A group that was asked for while the actor was busy; 0 = none.</summary>
    public uint CacheSkillGroup;

    protected bool canMove;
    protected int actionId;
    protected uint curSkillGroup;
    protected int curSkillId;
    protected readonly Damage curDamage = new();
    MoveSkillParam param;
    TempSkillVo tempSkill;

    public Damage CurDamage => curDamage;
    protected bool IsMe => display == AppMap.Instance.me;

    /// <summary>The running skill lets its caster walk.</summary>
    public bool SkillCanMove => canMove && display.ActState == actionId;

    /// <summary>Counts up at each reading.</summary>
    public static uint MinFollowId => minFollowId++;

    public bool MoveTargetIsValid { get => param.isValid; set => param.isValid = value; }
    public Vector3 SkillMoveTarget => param.moveTarget;
    public void SetSkillMoveTarget(Vector3 target) => param = new() { isValid = true, moveTarget = target };

    /// <summary>Asks for the skill of a group; <paramref name="skillId"/> 0 means the one that was learned.</summary>
    public int UseSkill(uint groupId, int skillId)
    {
        if (!IsCdReady(groupId)) return CD;
        if (groupId == Sprint || skillId == Sprint)
        {
            AppMap.Instance.me?.Sprint();
            ResetTime(groupId);
            return OK;
        }
        if (skillId == 0)
        {
            if (!skillGroupDic.TryGetValue(groupId, out var learned)) return NOSKILL;
            skillId = learned.id;
        }
        if (!IsMPEnough(groupId, true)) return NOMP;

        int current = display.ActState, state = GetActionId(groupId);
        if (display.IsNoSkill(state, groupId)) return FORBIDDEN_SKILL;
        if (!CanFollow(current, state))
        {
            if (state >= ActionState.SKILL1 && CacheSkillGroup == 0) CacheSkillGroup = groupId;
            return BUSY;
        }
        if (IsMe && BaseDataMgr.instance.GetSysSkillBaseVo((uint)skillId) is { job: PetJob } && LeadingPet() is { } pet)
        {
            if (AppMap.Instance.GetPet(pet.Id.ToString()) is not { } petDisplay) return CD;
            petDisplay.SynUseSkill((uint)skillId, Vector3.Zero);
            ResetTime(groupId);
            return OK;
        }

        if (!display.SetState(state))
        {
            if (!display.IsJumping || state is not (ActionState.ATTACK1 or ActionState.ATTACK12))
            {
                tempSkill = new() { group = groupId, skill = skillId, actionId = state };
                return PRE_STATE;
            }
            Begin(groupId, skillId);
            if (ActionMgr.GetAction(state) is { } blow) display.PlayAction(blow, true, true);
        }
        else Begin(groupId, skillId);
        PlaySkillProcess((uint)skillId, ActionMgr.GetAction(state), curSkillGroup, null);
        if (IsMe) MonsterHurtView.DoAttack();
        return OK;
    }

    void Begin(uint groupId, int skillId)
    {
        display.StopMove();
        curSkillGroup = groupId;
        curSkillId = skillId;
        ResetTime(groupId);
    }

    /// <summary>Which action may begin during which: any at rest, the strokes of the basic attack in their order.</summary>
    bool CanFollow(int current, int state) => (current, state) switch
    {
        (ActionState.IDLE or ActionState.RUN or ActionState.IDLECITY, _) => true,
        (ActionState.ATTACK1, ActionState.ATTACK2) or (ActionState.ATTACK2, ActionState.ATTACK3) => true,
        (ActionState.ATTACK3, ActionState.ATTACK4) or (ActionState.ATTACK4, ActionState.ATTACK1) => true,
        (ActionState.SKILL1, ActionState.SKILL2) when display.BaseRoleVo is { job: GameConst.JOB_CHIKE } => true,
        (_, ActionState.ATTACK1 or ActionState.ATTACK12) => display.IsJumping,
        _ => false,
    };

    static PetVo? LeadingPet()
    {
        foreach (var pet in PetMode.Instance.EmbattlePets)
            if (pet is { petEquiptType: petEquiptType.wind }) return pet;
        return null;
    }

    public int UseSkillById(uint skillId, bool unconventSkill)
    {
        if (unconventSkill)
            return BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { } skill ? UseSkill(skill.skill_group, (int)skillId) : NOSKILL;
        return skillId != 0 && skillMapGroup.TryGetValue(skillId, out uint group) ? UseSkill(group, (int)skillId) : NOSKILL;
    }

    public int UseSkillByIndex(int index) =>
        learnedSkills != null && index >= 0 && index < learnedSkills.Count ? UseSkillById(learnedSkills[index], false) : NOSKILL;

    /// <summary>A stroke of the basic attack.</summary>
    public bool CommonAttack(int index) =>
        normalAttack.Count > 0 && UseSkill(normalAttack[index < normalAttack.Count ? index : 0].skill_group, 0) is OK or PRE_STATE;

    /// <summary>Begins a skill whatever the actor is doing, without cooldown and mana.</summary>
    public int UseSkillForce(uint skillId, bool playAnimation)
    {
        if (skillId == 0) return NOSKILL;
        if (!skillMapGroup.TryGetValue(skillId, out uint group))
        {
            if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill) return NOSKILL;
            group = skill.skill_group;
        }
        curSkillGroup = group;
        curSkillId = (int)skillId;
        string? action = ActionMgr.GetAction(GetActionId(group));
        PlaySkillProcess(skillId, action, group, null);
        if (action != null) display.PlayAction(action, true, playAnimation);
        return OK;
    }

    /// <summary>Shows a skill's effect at once, without an action. One that is winding up goes on.</summary>
    public void UseSkillNoneAction(uint skillId)
    {
        var windingUp = (curSkillGroup, curSkillId);
        (curSkillGroup, curSkillId) = (0, (int)skillId);
        ShowEffect(0);
        (curSkillGroup, curSkillId) = windingUp;
    }

    /// <summary>Plays a skill that the server reports.</summary>
    public void SynUseSkill(uint skillId, Vector3 target)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill) return;
        if (BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group) is not { } actionVo) return;
        curSkillGroup = 0;
        curSkillId = (int)skillId;
        syncTargetPoint = target;
        if (ActionMgr.GetAction(actionVo.action_id) is not { } action) return;
        display.PlayAction(action, true, true);
        PlaySkillProcess(skillId, action, 0, actionVo);
    }

    /// <summary>The actor changes its action: a skill that waited for it begins, one that waited for another is dropped.</summary>
    public void OnPlayAction(string action)
    {
        if (tempSkill.skill == 0) return;
        var waiting = tempSkill;
        tempSkill = default;
        if (ActionMgr.GetState(action) != waiting.actionId) return;
        curSkillGroup = waiting.group;
        curSkillId = waiting.skill;
        PlaySkillProcess((uint)waiting.skill, action, waiting.group, null);
        ResetTime(waiting.group);
        if (IsMe) MonsterHurtView.DoAttack();
    }

    public int GetActionId(uint group)
    {
        if (BaseDataMgr.instance.GetSysSkillActionVo(group) is { } action) return action.action_id;
        MyDebug.LogError("Action表不存在的技能组id：" + group);
        return ActionState.IDLE;
    }

    /// <summary>What comes before the blow: the pace of the action and the mark of the area.</summary>
    public void PlaySkillProcess(uint skillId, string? action, uint skillGroup, SysSkillActionVo? actionVo)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill) return;
        if (action != null) AdjustActionSpeed(skill, action);
        actionVo ??= BaseDataMgr.instance.GetSysSkillActionVo(skillGroup != 0 ? skillGroup : skill.skill_group);
        if (actionVo != null) PlayWarnEffect(actionVo);
    }

    public void AdjustActionSpeed(uint skillId, string action)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { } skill) AdjustActionSpeed(skill, action);
    }

    /// <summary>Stretches the wind-up to the time in which the area is marked.</summary>
    void AdjustActionSpeed(SysSkillBaseVo skill, string action)
    {
        display.ClearWarnAction();
        int shown = skill.warn_prolong_time != 0 ? skill.warn_prolong_time : skill.warn_time;
        int usual = skill.warn_time != 0 ? skill.warn_time : UsualWarnTime;
        if (shown < 1 || shown == usual) display.ChangeActionSpeed(action, 1);
        else display.AdjustActionWarnTime(action, (float)usual / shown, usual / 1000f);
    }

    // Interruption

    static bool IsSkillState(int state) =>
        state is >= ActionState.ATTACK1 and <= ActionState.SKILL3 or ActionState.SKILL4 or ActionState.ATTACK12 or ActionState.SKILL22;

    bool IsWindingUp(SysSkillBaseVo skill) => skill.can_break && display.CurrAnimationTime() < skill.warn_time / 1000f;

    /// <summary>Whether a hit may interrupt what the actor does: always, except for a skill past its wind-up.</summary>
    public bool CanBeBreak() => !IsSkillState(display.ActState) || curDamage.skillVo is not { } skill || IsWindingUp(skill);

    /// <summary>A hit interrupts the skill that is still winding up.</summary>
    public void CheckBreak()
    {
        if (!IsSkillState(display.ActState) || curDamage.skillVo is not { } skill || !IsWindingUp(skill)) return;
        display.BreakAction();
        if (MapParser.Instance.NeedSyn) MapControl.Instance.SendSynBreak(display.ID, display.Type, display.GetDirect(), display.Position);
    }

    /// <summary>Puts a copy of the actor on the map that fights along.</summary>
    public void SplitFollow(SysSkillBaseVo skillVo, Vector3 pos)
    {
        if (display.BaseRoleVo is not { } role) return;
        var copy = new PlayerVo
        {
            Type = DisplayType.FOLLOW, job = role.job, Id = MinFollowId, Name = role.Name, Mapping = role.Mapping,
            fashionId = role.fashionId, FashionStar = role.FashionStar, WeaponId = role.WeaponId, WeaponStar = role.WeaponStar, WingId = role.WingId,
            mapId = MapParser.Instance.MapId, X = pos.X, Y = pos.Z, followMasterId = role.Id, damage_per = skillVo.data_per * 0.0001f,
        };
        copy.Level = role.Level;
        if (role is PlayerVo player)
        {
            copy.fightCamp = player.fightCamp;
            copy.campGroup = player.campGroup;
            copy.guildId = player.guildId;
            copy.servId = player.servId;
        }
        copy.setAttrWithDiv(role, 1, false);
        copy.resetHpMp();
        PlayerMgr.Instance.addFollow(copy);
    }
}
