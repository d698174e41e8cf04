/*
 * Keeps a table of buffs by skill id and answers questions about raising a skill. InitConfig has
 * to run before GetSkillBuffers can find anything, while the checks read the skill's row and the
 * hero's present state. CheckSkillCanUpgrade is the one that also tells the player what stands in
 * the way.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>Which buffs a skill has, and whether it can be raised.</summary>
public static class SkillViewLogic
{
    const uint FirstSwordSkill = 10000;

    [OutlivesLogout]
    static readonly Dictionary<int, int[][]> SkillBuffs = [];

    public static void InitConfig()
    {
        // Skills without buffs get no entry, so GetSkillBuffers returns null for them. TryAdd lets
        // a repeated run pass over ids that are already there.
        foreach (var skill in BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>())
            if (skill.buff_id.Length > 0) SkillBuffs.TryAdd(skill.id, skill.buff_id);
    }

    public static int[][]? GetSkillBuffers(int skillId) => SkillBuffs.GetValueOrDefault(skillId);
    public static SysSkillBaseVo? GetDefaultSkill(int job) => job == GameConst.JOB_JIAN ? BaseDataMgr.instance.GetSysSkillBaseVo(FirstSwordSkill) : null;

    /// <summary>Says why not, if not.</summary>
    public static bool CheckSkillCanUpgrade(SysSkillBaseVo currentSkill)
    {
        // A next id of 0 and a next id without a row end in the same message.
        if (IsLastLevel(currentSkill) || BaseDataMgr.instance.GetSysSkillBaseVo((uint)currentSkill.next) is not { } next)
        {
            MessageManager.Show(Word("SkillViewLogic_100"));
            return false;
        }
        // The level that counts is that of the next row: if it asks for 22, a hero at 21 is
        // refused and one at 22 passes.
        if (IsLevelEnough(next)) return true;
        MessageManager.Show(Word("SkillView_2400") + VoUtils.GetLevelString(next.lvl, false)[0] + Word("SkillView_2500"));
        return false;
    }

    public static bool IsLastLevel(SysSkillBaseVo skillVo) => skillVo.next == 0;
    public static bool IsLevelEnough(SysSkillBaseVo skillVo) => MeVo.instance.Level >= skillVo.lvl;
    public static bool IsPreSkillEnough(SysSkillBaseVo skillVo) => SkillMode.Instance.IsSkillLearned((uint)skillVo.pre);
    // What raising a skill costs is asked where it is raised.
    public static bool IsMoneyEnough(SysSkillBaseVo skillVo) => false;
    public static bool IsSkillPointEnough(SysSkillBaseVo skillVo) => false;
    public static bool IsConditionEnough(SysSkillBaseVo skillVo) => IsLevelEnough(skillVo) && IsMoneyEnough(skillVo) && IsPreSkillEnough(skillVo);
}
