namespace Realm.Game.Scene.Control;

/// <summary>The skills of a player.</summary>
public class RoleSkillControler(ActionDisplay display) : BaseSkillControler(display)
{
    public const int NONE_USABLE = 4;
    public int combAttack;

    public void AddCommonAttack() { } // TODO
    public int TryToUseSkill1(ActionDisplay enemy) => NONE_USABLE; // TODO
    public bool TryCommonAttack(ActionDisplay enemy) => false; // TODO
    public void CatchBlood(MonsterDisplay mon) { } // TODO
    public void StopCatchBlood() { } // TODO
}
