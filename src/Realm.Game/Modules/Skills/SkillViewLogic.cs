namespace Realm.Game.Modules.Skills;

/// <summary>Which buffs a skill has, and whether it can be raised.</summary>
public static class SkillViewLogic
{
    public static void InitConfig() { } // TODO
    public static int[][]? GetSkillBuffers(int skillId) => null; // TODO
    public static SysSkillBaseVo? GetDefaultSkill(int job) => null; // TODO
    public static bool CheckSkillCanUpgrade(SysSkillBaseVo currentSkill) => false; // TODO
    public static bool IsLastLevel(SysSkillBaseVo skillVo) => skillVo.next == 0;
    public static bool IsLevelEnough(SysSkillBaseVo skillVo) => MeVo.instance.Level >= skillVo.lvl;
    public static bool IsPreSkillEnough(SysSkillBaseVo skillVo) => SkillMode.Instance.IsSkillLearned((uint)skillVo.pre);
    public static bool IsMoneyEnough(SysSkillBaseVo skillVo) => false;
    public static bool IsSkillPointEnough(SysSkillBaseVo skillVo) => false;
    public static bool IsConditionEnough(SysSkillBaseVo skillVo) => IsLevelEnough(skillVo) && IsMoneyEnough(skillVo) && IsPreSkillEnough(skillVo);
}
