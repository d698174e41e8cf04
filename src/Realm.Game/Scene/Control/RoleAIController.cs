namespace Realm.Game.Scene.Control;

/// <summary>Makes a player fight by itself.</summary>
public class RoleAIController(ActionDisplay display) : BaseAIController(display)
{
    public virtual void MoveToAttackRange(ActionDisplay enemyDisplay) { } // TODO
}
