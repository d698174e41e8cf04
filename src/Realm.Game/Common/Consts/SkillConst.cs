namespace Realm.Game.Common.Consts;

public static partial class SkillConst
{
    public enum SkillType { RoleSkill = 1, PetSkill, MonsterSkill, SPE_Skill, GUILD_SKILL, EQUIPT_SKILL }

    /// <summary>Skills that move who casts them.</summary>
    public static readonly uint[] CHANGE_POSITION_GROUPS = [311, 131];

    /// <summary>
    /// The skills with which an actor's skill controller starts: the fixed attacks of its job, then its own by slot.
    /// </summary>
    public static List<uint> AddNomalSkillList(BaseRoleVo pvo)
    {
        List<uint> list = [];
        (uint, uint)? attacks = pvo.job switch
        {
            GameConst.JOB_JIAN => (10001, 10201),
            GameConst.JOB_FASHI => (20001, 20201),
            GameConst.JOB_CHIKE => (30001, 30201),
            _ => null,
        };
        if (attacks is not var (first, second)) return list;
        if (NormalAttack(pvo.skills) is { transfer: 0 }) list.AddRange([first, second]);
        AddRoleNormalSkill(list, pvo.skills);
        return list;
    }

    static SysSkillBaseVo? NormalAttack(List<uint> skills)
    {
        foreach (uint entry in skills)
        {
            var skill = BaseDataMgr.instance.GetSysSkillBaseVo(PlayerConst.GetSkillId(entry));
            if (skill == null) ContentGap.Tell($"There is no skill {entry}");
            else if (skill.is_normal_attack) return skill;
        }
        return null;
    }

    /// <summary>Appends skills in the order of their entries' last digits, the slots.</summary>
    public static void AddRoleNormalSkill(List<uint> list1, List<uint> list2) =>
        list1.AddRange(list2.OrderBy(entry => entry % 10).Select(PlayerConst.GetSkillId));

    public static SysSkillBaseVo? GetSkillByGroup(uint group) => group switch
    {
        104 => BaseDataMgr.instance.GetSysSkillBaseVo(10004),
        203 => BaseDataMgr.instance.GetSysSkillBaseVo(20003),
        304 => BaseDataMgr.instance.GetSysSkillBaseVo(30004),
        _ => null,
    };
}
