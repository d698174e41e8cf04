/*
 * Builds a player's controllers and is the one door through which the display reaches them.
 * AddContorlers creates them, Update runs them each frame in a fixed order, and the remaining
 * methods forward a call to the skills, the passive skills or the AI. Where the controller is
 * missing, a forwarded call does nothing or returns a default.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The controllers of a player.</summary>
public class RoleControlerMgr : BaseControlerMgr
{
    /// <summary>
    /// Null also when a derived class supplies another kind of skill controller; the calls that go
    /// through it then give their defaults.
    /// </summary>
    RoleSkillControler? RoleSkills => skillControler as RoleSkillControler;

    /// <summary>
    /// Derived classes replace the AI or the skills by overriding these two. Both read the display
    /// field, not AddContorlers' parameter, so the base call there has to come first.
    /// </summary>
    public virtual BaseAIController NewAIContorller() => new RoleAIController(display!);
    public virtual BaseSkillControler NewSkillContorller() => new RoleSkillControler(display!);

    public override void AddContorlers(ActionDisplay display)
    {
        base.AddContorlers(display);
        skillControler = NewSkillContorller();
        moveController = new BaseMoveController(display);
        beAttackController = new RoleBeAttackedController(display);
        passiveController = new PassiveSkillController(display);
        aiController = NewAIContorller();
    }

    public override void Update(float deltaTime)
    {
        if (display == null) return;
        skillControler?.Update(deltaTime);
        moveController?.Update(deltaTime);
        beAttackController?.Update(deltaTime);
        passiveController?.Update(deltaTime);
        // The AI runs last, so a stroke it adds to the skill controller is carried out in the next
        // frame.
        aiController?.Update(deltaTime);
    }

    /// <summary>The next stroke of the basic attack.</summary>
    public void AddCommonAttack() => RoleSkills?.AddCommonAttack();
    /// <summary>
    /// Without player skills the answer is the same as when no skill can be used, not an error.
    /// </summary>
    public int TryToUseSkill(ActionDisplay enemy) => RoleSkills?.TryToUseSkill1(enemy) ?? RoleSkillControler.NONE_USABLE;
    public int FiringDistance => RoleSkills?.FiringDistance ?? 0;
    public bool TryCommonAttack(ActionDisplay enemy) => RoleSkills?.TryCommonAttack(enemy) ?? false;
    public void SetHalfAi(bool value) => aiController?.SetHalfAi(value);
    /// <summary>
    /// True while a skill group waits to be used; a missing controller counts as none.
    /// </summary>
    public bool HasChooseSkill() => skillControler is { CacheSkillGroup: not 0 };

    /// <summary>
    /// Drops both kinds of waiting input, the chosen skill and the basic strokes; leaving one would
    /// let the player still act on it in a later update.
    /// </summary>
    public void ClearCacheSkill()
    {
        skillControler?.CacheSkillGroup = 0;
        RoleSkills?.combAttack = 0;
    }

    public void InitPassiveSkillControler() => passiveController?.InitControler();
    public void IninSkillControl() => RoleSkills?.InitControler();
    public void ClearSkillCdByGroupId(uint groupId) => skillControler?.ClearCdByGroup(groupId);
    public void SetTaskMonster(TaskMonsterVo? vo) => aiController?.SetTaskMonster(vo);
    public void CatchBlood(MonsterDisplay mon) => RoleSkills?.CatchBlood(mon);
    public void StopCatchBlood() => RoleSkills?.StopCatchBlood();

    public void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms) =>
        passiveController?.OnAttackOver(attacker, enemy, cutHp, damage, parms);

    public void BeAttackOver(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms) =>
        passiveController?.OnBeAttack(attacker, me, cutHp, damage, parms);

    public void OnBeDebuff(ActionDisplay attacker) => passiveController?.OnBeDebuff(attacker);
    public void UseMpOver(ActionDisplay me, ulong cutMp) => passiveController?.UseMapOver(me, cutMp);
}
