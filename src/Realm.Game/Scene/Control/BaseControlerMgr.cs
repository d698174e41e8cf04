/*
 * Passes the requests of one actor to its five controllers, each of which may be missing.
 * AddContorlers here sets just the display, so a derived class has to create the controllers;
 * until then the fixed answers hold. Most methods forward a single call, while StartSkillMove
 * joins the skill and the movement controller. The Syn methods for hits and breaks first go
 * through BreakAction, so that a reported reaction starts from an actor that has stopped.
 */
namespace Realm.Game.Scene.Control;

/// <summary>
/// All controllers of one actor. The display hands every request to its bundle; a kind of actor that lacks the controller in
/// question gives the fixed answer that stands here.
/// </summary>
public class BaseControlerMgr
{
    public ActionDisplay? display;
    public BaseSkillControler? skillControler;
    public BaseBeAttackedController? beAttackController;
    public BaseMoveController? moveController;
    public BaseAIController? aiController;
    public PassiveSkillController? passiveController;

    public void SetDispay(ActionDisplay display) => this.display = display;

    /// <summary>Makes the controllers anew; the kinds of actors add theirs.</summary>
    public virtual void AddContorlers(ActionDisplay display) => SetDispay(display);

    /// <summary>
    /// Does not drive the controllers; a derived class has to call their Update itself, or timed
    /// states such as stiffness do not run out.
    /// </summary>
    public virtual void Update(float deltaTime) { }

    public virtual Vector3 FindNearestEnemyPosInLine(int tile) => Vector3.Zero;

    /// <summary>
    /// Reaches the controllers that exist at this moment; one created later starts out enabled.
    /// </summary>
    public virtual void CtrIsEnable(bool enabled)
    {
        skillControler?.IsEnabled = enabled;
        beAttackController?.IsEnabled = enabled;
        moveController?.IsEnabled = enabled;
        aiController?.IsEnabled = enabled;
        passiveController?.IsEnabled = enabled;
    }

    public virtual void Reset()
    {
        skillControler?.Reset();
        beAttackController?.Reset();
        moveController?.Reset();
        aiController?.Reset();
        passiveController?.Reset();
    }

    // Skills

    public bool SkillCanMove => skillControler?.SkillCanMove ?? true;
    public List<uint>? LearnedSkills => skillControler?.learnedSkills;
    public bool IsSkillCDReady(uint skillId) => skillControler?.IsSkillCDReady(skillId) ?? false;

    /// <summary>
    /// Group 0 is refused here with NOSKILL, before the skill controller is asked.
    /// </summary>
    public int RequsetUseSkill(uint group, int id) =>
        group != 0 && skillControler != null ? skillControler.UseSkill(group, id) : BaseSkillControler.NOSKILL;

    public int RequsetUseSkillById(uint skillId, bool unconventSkill) =>
        skillControler?.UseSkillById(skillId, unconventSkill) ?? BaseSkillControler.NOSKILL;

    public int UseSkillForce(uint skillId, bool playAnimation) =>
        skillControler?.UseSkillForce(skillId, playAnimation) ?? BaseSkillControler.NOSKILL;

    public int RequsetUseSkillByIndex(int index) => skillControler?.UseSkillByIndex(index) ?? BaseSkillControler.NOSKILL;
    public float GetMinAttackSpace() => skillControler?.GetMinAttackSpace() ?? 0;
    public void SetSkillMoveTarget(Vector3 point) => skillControler?.SetSkillMoveTarget(point);
    public void UseSkillNoneAction(uint skillId) => skillControler?.UseSkillNoneAction(skillId);
    public ActionDisplay? FindNearestEnemy(float range, SysSkillBaseVo? vo) => skillControler?.FindNearestEnemy(range, vo);
    public virtual void ShowActionEffect() => skillControler?.ShowEffect(0);
    public uint GetMinCDSkillID() => skillControler?.minCDSkillId ?? 0;
    /// <summary>
    /// Gives −1 for none, since 0 could be a real index, whereas GetMinCDSkillID above answers 0.
    /// </summary>
    public int GetMinCDSkillIndex() => skillControler?.minCDSkillIndex ?? -1;
    public void CheckBreak() => skillControler?.CheckBreak();
    /// <summary>
    /// An actor without skills has nothing that would resist, so it can be broken.
    /// </summary>
    public bool CanBeBreak() => skillControler?.CanBeBreak() ?? true;

    /// <summary>
    /// Comes with the number of the strike, and counts only if the skill controller allows the
    /// check at this moment; otherwise it is dropped without a trace.
    /// </summary>
    public void CheckDamage(int attNum)
    {
        if (skillControler is { } skills && skills.CanExeCheck()) skills.CheckDamage(attNum);
    }

    public void CheckHitFly()
    {
        if (skillControler is { } skills && skills.CanExeCheck()) skills.CheckHitFly();
    }

    public void SynUseSkill(uint skillId, Vector3 target) => skillControler?.SynUseSkill(skillId, target);

    /// <summary>
    /// Null, not an empty list, when the actor has no skill controller; callers must tell the two
    /// apart.
    /// </summary>
    public List<ActionDisplay>? GetEnemyDisplay(SysSkillBaseVo? skillBaseVo, bool excludeNMustKill) =>
        skillControler?.GetEnemyDisplay(skillBaseVo, excludeNMustKill);

    public void OnPlayAction(string action) => skillControler?.OnPlayAction(action);

    /// <summary>
    /// Passes false where BreakAction passes true, so this call does not ask for bullets on their
    /// way to be spared.
    /// </summary>
    public void ClearSkillEffect()
    {
        if (skillControler != null) EffectMgr.Instance.Clear(skillControler, false);
    }

    public void ClearSkillCD() => skillControler?.ClearCD();

    public ActionDisplay? FindNearestCoverEnemy(int displayType, bool dontCheckDir) =>
        skillControler?.FindNearestCoverEnemy(displayType, dontCheckDir);

    public void ResetSkill(List<uint> skills) => skillControler?.ResetSkill(skills);

    // Movement

    public bool IsFloating
    {
        get => moveController?.IsFloating ?? false;
        // Without a movement controller the value is dropped, and reading it back still gives
        // false.
        set => moveController?.IsFloating = value;
    }

    public bool IsSmoothAngle => moveController?.IsSmoothAngle ?? false;
    public void SmoothAngleChange(Vector3 pos) => moveController?.SmoothAngleChange(pos);
    public void SmoothAngleChangeByAngle(int angle) => moveController?.SmoothAngleChangeByAngle(angle);
    public void StopMoveMent() => moveController?.StopMoveMent();
    public void DoDeath() => moveController?.DoDeath();
    public void Movement(float delay, float time, float movement, int moveType) => moveController?.Movement(delay, time, movement, moveType);
    public void HitFly(int time) => moveController?.HitFly(time, 0);

    /// <summary>The clip says that the skill's own displacement begins: to the point that was set for it, else ahead as far as the skill goes.</summary>
    public void StartSkillMove(string action)
    {
        if (display == null || skillControler == null || moveController == null) return;
        // Leaves when no skill is under way in CurDamage, or when its skill has move type 0 and so
        // no displacement of its own.
        if (skillControler.CurDamage.skillVo is not { moveSkillType: not 0 } skill) return;
        if (skillControler.MoveTargetIsValid)
        {
            moveController.StartSkillMove(skillControler.SkillMoveTarget, skill, action);
            // The point serves one displacement. Left valid, it would also draw the next skill to
            // the old place instead of ahead.
            skillControler.MoveTargetIsValid = false;
            return;
        }
        // The second number is the distance; with fewer than two it is 0. FindForward then looks
        // for the end point from the actor's position, to the left if it is mirrored and to the
        // right if not.
        int max = skill.moveSkillParam.Length > 1 ? skill.moveSkillParam[1] : 0;
        int direct = display.IsMirror ? Directions.Left : Directions.Right;
        moveController.StartSkillMove(MapParser.Instance.FindForward(max, direct, display.Position), skill, action);
    }

    // Reactions to hits

    public bool bStiff => beAttackController?.bStiff ?? false;
    public void ShowBeAttackedEffect(ActionVo vo) => beAttackController?.ShowBeAttackedEffect(vo);
    public void BeAttacked(ActionVo vo) => beAttackController?.BeAttacked(vo);

    // Thinking

    public bool IsHalfAI => aiController?.isHalfAi ?? false;
    public BaseAIController? AiController => aiController;
    public void GeneralAngryParam(ActionVo? vo) => aiController?.GeneralAngryParam(vo);

    public void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split) =>
        aiController?.AddHudView(isDodge, isCrit, isParry, cutHp, curHp, color, type, isMe, split);

    /// <summary>
    /// In BaseAIController this also ends the half mode, and with it the quest monster is
    /// forgotten: SetAi(true) calls SetHalfAi(false), which sets taskMonster to null.
    /// </summary>
    public void UseAi() => aiController?.SetAi(true);

    // Passive skills

    public virtual void OnSkillOver(ActionDisplay? attacker, Damage damage) => passiveController?.OnSkillOver(attacker, damage);
    /// <summary>
    /// 0 means that nothing is reflected, which is also the answer for an actor without passive
    /// skills.
    /// </summary>
    public ulong CheckReflect(ulong cutHp, ActionDisplay enemy) => passiveController?.CheckReflect(cutHp, enemy) ?? 0;

    // What the server reports of actors that another client moves

    /// <summary>Ends what the actor is doing; bullets that are on their way stay.</summary>
    public void BreakAction()
    {
        if (display == null) return;
        display.Idel();
        // The effects are registered under the skill controller, so there is nothing to clear
        // without one.
        if (skillControler != null) EffectMgr.Instance.Clear(skillControler, true);
        display.StopMoveMent();
    }

    /// <summary>
    /// The break comes first, because its StopMoveMent would otherwise end the floating that has
    /// just begun. Mind the order of the arguments, which differs in SynFloat: height before the
    /// speeds, action and direction last.
    /// </summary>
    public void SynHitFloating(int dir, int action, Vector3 pos, float speedX, float speedY, float bodyY)
    {
        BreakAction();
        moveController?.SynFloat(pos, bodyY, speedX, speedY, action, dir);
    }

    public void SynBeAttack(int dir, int action)
    {
        BreakAction();
        beAttackController?.SynBeAttack(dir, action);
    }

    /// <summary>
    /// The reaction stops the movement once more on its own side, sets the actor at startPos, plays
    /// the action and then moves it to endPos. Without a controller for hits, the break is all that
    /// happens.
    /// </summary>
    public void SynHitBack(int dir, int action, float time, Vector3 startPos, Vector3 endPos)
    {
        BreakAction();
        beAttackController?.SynHitBack(dir, action, time, startPos, endPos);
    }

    /// <summary>
    /// Plays no reaction: the actor is left idle, turned and set to the reported place, of which X
    /// and Y are used.
    /// </summary>
    public void SynBreak(int dir, Vector3 pos)
    {
        BreakAction();
        display?.ChangeDirect(dir);
        display?.SetPos(pos.X, pos.Y);
    }
}
