/*
 * Passes skill requests, pushes, hits and their aftermath on to controlerMgr, and falls back to
 * fixed values (NOSKILL, false, 0, -1 or null) when that is null, so callers need no check of
 * their own. Clip events come in through CheckDamage, ShowActionEffect, OnPlayAction and
 * CheckHitFly. Events for passive skills go by the actor's class: players and pets are served,
 * others drop them. The state word takes another path: UpdateStateFlag writes it into BaseRoleVo
 * and then starts the matching pose through FrozenAction, HookLeftAction or HookRightAction.
 */
namespace Realm.Game.Scene.Display;

// What the rest of the game asks of a fighter. Its bundle of controllers answers; without one the answer is that of a peaceful actor.
public partial class ActionDisplay
{
    // ---- skills

    /// <summary>The stage that it acts on, and that shows its skills and buffs. They hurt nobody; the server never hears of them.</summary>
    public ShowStage? Stage { get; set; }

    public int RequestUseSkill(uint group, int id) => controlerMgr?.RequsetUseSkill(group, id) ?? BaseSkillControler.NOSKILL;
    public int RequsetUseSkillById(uint skillId, bool unconventSkill) =>
        controlerMgr?.RequsetUseSkillById(skillId, unconventSkill) ?? BaseSkillControler.NOSKILL;
    public int RequsetUseSkillByIndex(int index) => controlerMgr?.RequsetUseSkillByIndex(index) ?? BaseSkillControler.NOSKILL;
    /// <summary>At once, without the usual checks.</summary>
    public int UseSkillForce(uint skillId) => controlerMgr?.UseSkillForce(skillId, true) ?? BaseSkillControler.NOSKILL;
    /// <summary>
    /// Goes the same way as UseSkillForce, with false as the second argument, and drops the result:
    /// the caller does not learn whether the skill ran.
    /// </summary>
    public void UseSkillNoneAnimation(uint skillId) => controlerMgr?.UseSkillForce(skillId, false);

    public void UseSkillNoneAction(uint skillId)
    {
        controlerMgr?.UseSkillNoneAction(skillId);
        // No action is played whose clip could report the moment of the blow, so it is triggered
        // by hand, after the skill has been started.
        CheckDamage(0);
    }

    public void SetSkillMoveTarget(Vector3 point) => controlerMgr?.SetSkillMoveTarget(point);
    /// <summary>Shows a skill that the server reported.</summary>
    public void SynUseSkill(uint skillId, Vector3 target) => controlerMgr?.SynUseSkill(skillId, target);
    public bool IsSkillCDReady(uint skillId) => controlerMgr?.IsSkillCDReady(skillId) ?? false;
    public uint GetMinCDSkillID() => controlerMgr?.GetMinCDSkillID() ?? 0;
    /// <summary>
    /// The fallback is -1 because 0 can be a real index; for the id above, 0 serves as "none".
    /// </summary>
    public int GetMinCDSkillIndex() => controlerMgr?.GetMinCDSkillIndex() ?? -1;
    /// <summary>
    /// Null without a manager, so a loop over it needs a fallback, as in GetSkillIdByAction.
    /// </summary>
    public List<uint>? LearnedSkills => controlerMgr?.LearnedSkills;
    public void ClearSkillCD() => controlerMgr?.ClearSkillCD();
    public float GetMinAttackSpace() => controlerMgr?.GetMinAttackSpace() ?? 0;
    public ActionDisplay? FindNearestEnemy(float range, SysSkillBaseVo? skill) => controlerMgr?.FindNearestEnemy(range, skill);
    public ActionDisplay? FindNearestCoverEnemy(int displayType, bool dontCheckDir) => controlerMgr?.FindNearestCoverEnemy(displayType, dontCheckDir);
    public List<ActionDisplay>? GetEnemyDisplay(SysSkillBaseVo? skill, bool excludeNMustKill) => controlerMgr?.GetEnemyDisplay(skill, excludeNMustKill);
    public void StartSkillMove(string action) => controlerMgr?.StartSkillMove(action);
    public void ClearSkillEffect() => controlerMgr?.ClearSkillEffect();

    public void ResetSkill()
    {
        // Hands over a list made from the record; without a record the skills stay as they are.
        if (BaseRoleVo is { } role) controlerMgr?.ResetSkill(SkillConst.AddNomalSkillList(role));
    }

    /// <summary>The learned skill that shows this action, 0 when there is none.</summary>
    public uint GetSkillIdByAction(string action)
    {
        // The way leads from the skill id to its row, by skill_group to the action row, and from
        // there to the action's name. A skill that lacks one of these rows is passed over, and the
        // first match in the order of LearnedSkills wins.
        foreach (uint id in LearnedSkills ?? [])
            if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is { } skill
                && BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group) is { } row && ActionMgr.GetAction((int)row.action_id) == action) return id;
        return 0;
    }

    /// <summary>A state forbids this skill.</summary>
    public bool IsNoSkill(int action, uint groupId) => BaseRoleVo is { } role
        && (role.isNoUseSkill && groupId != 52003 || role.isNormalAttack && action is not (ActionState.ATTACK1 or ActionState.ATTACK12));

    // ---- being moved

    public void SmoothAngleChange(Vector3 point) => controlerMgr?.SmoothAngleChange(point);
    public void SmoothAngleChangeByAngle(int angle) => controlerMgr?.SmoothAngleChangeByAngle(angle);
    public bool IsSmoothAngle => controlerMgr?.IsSmoothAngle ?? false;
    public void Movement(float delay, float time, float movement, int moveType) => controlerMgr?.Movement(delay, time, movement, moveType);
    public void StopMoveMent() => controlerMgr?.StopMoveMent();

    public bool IsFloating
    {
        get => controlerMgr?.IsFloating ?? false;
        // Ending the float passes even in ice; starting one is refused while the actor is frozen.
        set { if (!value || !IsFrozen) controlerMgr?.IsFloating = value; }
    }

    public virtual void HitFly(int floatTime)
    {
        // A time of 0 or less is ignored, and a climbing actor is not thrown off its stairs.
        if (floatTime > 0 && ActState != ActionState.CLIMB) controlerMgr?.HitFly(floatTime);
    }

    // What the server reports of actors that others move.
    public void SynHitFloating(int dir, int action, Vector3 pos, float speedX, float speedY, float bodyY) =>
        controlerMgr?.SynHitFloating(dir, action, pos, speedX, speedY, bodyY);
    public void SynHitBack(int dir, int action, float time, Vector3 startPos, Vector3 endPos) =>
        controlerMgr?.SynHitBack(dir, action, time, startPos, endPos);
    public void SynBeAttack(int dir, int action) => controlerMgr?.SynBeAttack(dir, action);
    public void SynBreak(int dir, Vector3 pos) => controlerMgr?.SynBreak(dir, pos);

    // ---- hits

    /// <summary>Nobody staggers in the air, in ice, or during a skill that does not let go.</summary>
    public virtual void BeAttacked(ActionVo vo)
    {
        if (!IsJumping && CanBeBreak() && !IsFrozen) controlerMgr?.BeAttacked(vo);
    }

    public void ShowBeAttackedEffect(ActionVo vo) => controlerMgr?.ShowBeAttackedEffect(vo);
    public void GeneralAngryParam(ActionVo? vo) => controlerMgr?.GeneralAngryParam(vo);
    public ulong CheckReflect(ulong cutHp, ActionDisplay enemy) => controlerMgr?.CheckReflect(cutHp, enemy) ?? 0;

    public void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split) =>
        controlerMgr?.AddHudView(isDodge, isCrit, isParry, cutHp, curHp, color, type, isMe, split);

    // The clips tell these moments of the running skill.
    public void CheckDamage(int num) => controlerMgr?.CheckDamage(num);
    public void ShowActionEffect() => controlerMgr?.ShowActionEffect();
    public void OnPlayAction(string action) => controlerMgr?.OnPlayAction(action);
    public void CheckHitFly() => controlerMgr?.CheckHitFly();

    // Passive skills of players and pets wait for these.

    public void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        // The display's own class decides which type of manager is asked for. Other actors fall
        // through both tests and nothing happens.
        if (this is RoleDisplay) Mgr<RoleControlerMgr>()?.OnAttackOver(attacker, enemy, cutHp, damage, parms);
        else if (this is PetDisplay) Mgr<PetControlerMgr>()?.OnAttackOver(attacker, enemy, cutHp, damage, parms);
    }

    public void OnSkillOver(ActionDisplay? attacker, Damage damage)
    {
        // This event goes through the shared controlerMgr, not a manager by type; the test is what
        // keeps other actors out.
        if (this is RoleDisplay or PetDisplay) controlerMgr?.OnSkillOver(attacker, damage);
    }

    public void BeAttackOver(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        // Players alone hear of blows they take; for a pet the call ends here.
        if (this is RoleDisplay) Mgr<RoleControlerMgr>()?.BeAttackOver(attacker, me, cutHp, damage, parms);
    }

    public void UseMpOver(BaseDisplay me, uint cutMp)
    {
        // The spender arrives as a BaseDisplay; one that is no ActionDisplay cannot be passed on
        // and is dropped.
        if (this is RoleDisplay && me is ActionDisplay spender) Mgr<RoleControlerMgr>()?.UseMpOver(spender, cutMp);
    }

    public void BeDebuff()
    {
        if (this is RoleDisplay) Mgr<RoleControlerMgr>()?.OnBeDebuff(this);
        else if (this is PetDisplay) Mgr<PetControlerMgr>()?.OnBeDebuff(this);
    }

    // ---- frozen and hooked

    public bool IsFrozen => BaseRoleVo is { IsFrozen: true };
    public bool IsLeftHook => BaseRoleVo is { IsHookLeft: true };
    public bool IsRightHook => BaseRoleVo is { IsHookRight: true };

    /// <summary>Takes over the state word and shows at once what it says.</summary>
    public void UpdateStateFlag(uint word, bool force)
    {
        const uint bothHooks = 1u << GameConst.STATE_POS_HOOK_LEFT | 1u << GameConst.STATE_POS_HOOK_RIGHT;
        // An unchanged word is ignored, so a pose does not start anew with each report; force
        // shows the same word again.
        if (BaseRoleVo is not { } role || word == role.StateFlag && !force) return;
        // Read before StateFlag is written, because the thaw is found by comparing IsFrozen before
        // and after.
        bool wasFrozen = role.IsFrozen;
        role.StateFlag = word;
        // Nothing else would start the pose again in which it stood in the ice.
        if (wasFrozen && !role.IsFrozen && ActionEventInited) actionEvent!.LetGo();
        if (ActionEventInited && (word & bothHooks) != bothHooks && ActState == ActionState.POWER)
        {
            (this as RoleDisplay)?.HideInfo(true);
            Idel();
        }
        // With no state left, a clip that is still held goes on. Otherwise one pose is chosen, ice
        // before hooks and left before right; a word with neither ice nor hook starts no pose
        // here.
        if (word == 0)
        {
            if (ActionEventInited && cacheAction.isStop) actionEvent!.ContinuePlayAction();
        }
        else if (role.IsFrozen) FrozenAction();
        else if (role.IsHook)
        {
            (this as RoleDisplay)?.HideInfo(false);
            if (role.IsHookLeft) HookLeftAction();
            else HookRightAction();
        }
    }

    public bool FrozenAction()
    {
        BreakAction();
        // Ice does not keep a stagger: an actor caught in one is held at the start of its idle
        // clip.
        if (ActionMgr.IsBeAttackState(ActState)) return StopAction(ActionState.NAME_IDLE, 0);
        cacheAction.Clear();
        // Without clip events or a current action there is no moment to hold, so idle at 0 stands
        // in.
        if (!ActionEventInited || CurAction is not { } action) return StopAction(ActionState.NAME_IDLE, 0);
        float length = CurrAnimationLength();
        // StopAction takes the share of the clip, not its time: 0.5 into a clip of length 2 gives
        // 0.25. A length of 0 gives 0 and avoids the division.
        return StopAction(action, length > 0 ? CurrAnimationTime() / length : 0);
    }

    /// <summary>
    /// The actor faces away from the hook's side: a left hook turns it right, a right hook left.
    /// </summary>
    public void HookLeftAction() => Hook(Directions.Right);
    public void HookRightAction() => Hook(Directions.Left);

    void Hook(int facing)
    {
        ChangeDirect(facing);
        // The pose is started by a timer of 0 instead of within this call, and the timer is tied
        // to the object's scope.
        if (gameObject.Alive()) Platform.Timers.After(0, PlayPower, gameObject.Scope);
        // CheckFootShadow reads this flag, so the shadow goes the next time that runs.
        showFootShadow = false;
    }

    void PlayPower() => PlayAction(ActionState.NAME_POWER, true, true);
}
