namespace Realm.Game.Combat.Buffs;

/// <summary>What buffs do to the attributes of every actor but the local player, whose attributes the server sends.</summary>
public sealed class BuffAttr : Singleton<BuffAttr>
{
    public void CalcAttr(BaseRoleVo roleVo) { } // TODO
}
