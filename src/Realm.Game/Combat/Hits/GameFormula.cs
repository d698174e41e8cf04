namespace Realm.Game.Combat.Hits;

/// <summary>Works out one hit of a skill.</summary>
public static class GameFormula
{
    public static void CalcDamage(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, DamageParms parms) { } // TODO
}
