/*
 * Builds and drives the three controllers a pet has, for AI, skills and passive skills.
 * AddContorlers makes them, Update runs them each frame, and the other methods only pass calls on
 * to one of them. A controller that does not exist turns its calls into a no-op or a default
 * answer.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The controllers of a pet. It has none for movement and hits: nothing pushes or staggers it.</summary>
public class PetControlerMgr : BaseControlerMgr
{
    public override void AddContorlers(ActionDisplay display)
    {
        base.AddContorlers(display);
        skillControler = new PetSkillController(display);
        aiController = new PetAiController(display);
        passiveController = new PassiveSkillController(display);
    }

    public override void Update(float deltaTime)
    {
        if (display == null) return;
        // The AI goes first, so whatever it asks of the skills is there when the skill controller
        // updates in the same frame.
        aiController?.Update(deltaTime);
        skillControler?.Update(deltaTime);
        passiveController?.Update(deltaTime);
    }

    public void Clear() => aiController?.Reset();
    public List<uint> GetLearnedSkill() => skillControler?.learnedSkills ?? [];
    /// <summary>
    /// With no skill controller the answer is also OK, so OK alone does not prove that a skill was
    /// begun.
    /// </summary>
    public int RequestUseSkill(uint skillId) => skillControler?.UseSkillById(skillId, false) ?? BaseSkillControler.OK;
    public bool IsSkillCdReady(uint skillType) => skillControler?.IsSkillCDReady(skillType) ?? false;

    public void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms) =>
        passiveController?.OnAttackOver(attacker, enemy, cutHp, damage, parms);

    public void OnBeDebuff(ActionDisplay attacker) => passiveController?.OnBeDebuff(attacker);

    public void OnDeath(ActionDisplay? attacker)
    {
        passiveController?.OnDeath(attacker);
        (aiController as PetAiController)?.DoDeath();
    }

    public void UpdateSkill() => passiveController?.InitControler();
    public void UpdateNormalSkill() => skillControler?.InitControler();
}
