namespace Realm.Game.Scene.Display;

// Whom a player attacks, and the way to its skills.
public partial class RoleDisplay
{
    public readonly List<ActionDisplay> AttackRoleList = [];
    public bool isReadyCatchBlood;

    public ActionDisplay? AttackRoleDis { get; set; } // TODO
    public RoleDisplay? AttackMeRole { get; set; }
    public bool IsCatchingBlood { get; set; }

    public void SetAttackRole(ActionDisplay? attDisplay, bool fourceNull) { } // TODO
    public int GetAttackRoleState() => 0; // TODO
    public bool ChangeAttTarget() => false; // TODO
    public void OnResetPKMode() { } // TODO
    public virtual void SetHalfAi(bool value) { } // TODO
    public void InitPassiveSkill() { } // TODO
    public void AddCommonAttack() { } // TODO
    public int TryToUseSkill(ActionDisplay? enemy) => 4; // TODO
    public bool TryCommonAttack(ActionDisplay? enemy) => false; // TODO
    public bool HasChooseSkill() => false; // TODO
    public void CatchBlood(MonsterDisplay monster) { } // TODO
    public void StopCatchBlood() { } // TODO
}
