/*
 * Puts together the four controllers of a monster and passes outside requests on to them.
 * AddContorlers must run before the rest has any effect; until then the requests do nothing or
 * give empty answers.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The controllers of a monster, which thinks first and then acts.</summary>
public class MonsterControlerMgr : BaseControlerMgr
{
    MonsterAIController? MonsterAi => aiController as MonsterAIController;

    public override void AddContorlers(ActionDisplay display)
    {
        // The base goes first, so that the monster's own controllers are the ones left in place.
        base.AddContorlers(display);
        skillControler = new MonsterSkillController(display);
        aiController = new MonsterAIController(display);
        moveController = new MonsterMoveController(display);
        beAttackController = new MonsterBeAttackedController(display);
    }

    public override void Update(float deltaTime)
    {
        if (display == null) return;
        // The order matters: a skill or step chosen by the AI is taken up by the controllers below
        // in the same call.
        aiController?.Update(deltaTime);
        skillControler?.Update(deltaTime);
        moveController?.Update(deltaTime);
        beAttackController?.Update(deltaTime);
    }

    public void CheckHurtDrop() => MonsterAi?.CheckHurtDrop();
    public bool IsTurningArround => MonsterAi?._isTurningArround ?? false;
    public List<PGoodsSimple>? GetDropItems() => MonsterAi?.GetDropItems();

    public void TryToUseSpecialSkill(uint skill, Vector3 target)
    {
        if (MonsterAi == null || skillControler == null) return;
        // The target must be set before the skill is tried, because the skill may begin within
        // that call.
        skillControler.syncTargetPoint = target;
        MonsterAi.TryToUseSpecialSkill(skill, false);
    }

    public void SynTargetPoint(Vector3 target) => skillControler?.syncTargetPoint = target;

    public override Vector3 FindNearestEnemyPosInLine(int tile) =>
        (skillControler as MonsterSkillController)?.FindNearestEnemyPosInLine(tile) ?? Vector3.Zero;
}
