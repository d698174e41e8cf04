namespace Realm.Game.Scene.Control;

/// <summary>The passive skills of an actor. None has effects of its own yet, so nothing ever answers an event.</summary>
[Unbuilt]
public class PassiveSkillController(ActionDisplay display) : BaseControler(display)
{
    public void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms) { }
    public void OnBeAttack(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms) { }
    public void UseMapOver(ActionDisplay me, ulong cutMp) { }
    public void OnSkillOver(ActionDisplay? attacker, Damage damage) { }
    public void OnDeath(ActionDisplay? attacker) { }
    public void OnBeDebuff(ActionDisplay attacker) { }
    public ulong CheckReflect(ulong hurt, ActionDisplay enemyDisplay) => 0;
}
