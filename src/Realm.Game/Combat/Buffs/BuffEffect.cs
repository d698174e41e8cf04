namespace Realm.Game.Combat.Buffs;

/// <summary>What buffs do to HP and MP.</summary>
public sealed partial class BuffEffect : Singleton<BuffEffect>
{
    public void TriggerEvent(BuffData buff, BaseRoleVo roleVo, ActionDisplay actionDisplay) { } // TODO
    /// <summary>Life steal, after the attacker took so much HP.</summary>
    public void OnAttackOver(BaseRoleVo atk, BaseRoleVo beAtk, ulong cutHp) { } // TODO
}
