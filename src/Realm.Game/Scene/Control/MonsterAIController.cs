namespace Realm.Game.Scene.Control;

/// <summary>What a monster does.</summary>
public class MonsterAIController(ActionDisplay display) : BaseAIController(display)
{
    public bool _isTurningArround;

    public void CheckHurtDrop() { }
    public List<PGoodsSimple> GetDropItems() => [];
    public int TryToUseSpecialSkill(uint skill, bool unconventSkill) => BaseSkillControler.NOSKILL; // TODO
}
