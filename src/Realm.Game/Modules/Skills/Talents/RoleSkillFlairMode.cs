/*
 * Keeps the last talent panel and works out from it what a talent costs and whether its conditions
 * are met. The network handlers call UpdateInfo or UpdatePoint, which store the message before
 * they raise their update code, so a listener already reads the new values.
 */
namespace Realm.Game.Modules.Skills.Talents;

/// <summary>The free talent points, and where the others have gone.</summary>
public sealed class RoleSkillFlairMode : BaseMode<RoleSkillFlairMode>
{
    public const int UPDATE_INFO = 1, UPDATE_POINT = 2, UPDATE_LEARN = 3;

    /// <summary>The highest levels open with the second change of job.</summary>
    const int FirstLevels = 5, SecondChange = 2;

    public FlairPanelMsg_176_1 info = new();

    public static List<SysSkillFlair> OfMyJob =>
        BaseDataMgr.instance.GetDataListByType<SysSkillFlair>().FindAll(talent => talent.job == 0 || talent.job == MeVo.instance.job);

    public uint GetCurSkillLvl(uint id) => info.flairSkill.Find(entry => entry.key == id)?.val ?? 0;
    public uint GetCurPutPoint(uint id) => info.putInList.Find(entry => entry.key == id)?.val ?? 0;

    /// <summary>How far the player can raise a talent.</summary>
    public static int LevelsOf(SysSkillFlair talent) =>
        MeVo.instance.ChangeJobLevel >= SecondChange ? talent.skill_id.Length : Math.Min(FirstLevels, talent.skill_id.Length);

    /// <summary>What the next level costs; none at the last.</summary>
    public int? CostOf(SysSkillFlair talent) =>
        GetCurSkillLvl(talent.id) is var level && level < LevelsOf(talent) && level < talent.flair_num.Length
            ? talent.flair_num[level]
            : null;

    public bool HasTypePoints(SysSkillFlair talent) => GetCurPutPoint((uint)talent.flair_type) >= talent.flair_all;

    /// <summary>
    /// An up_flair of 0 means that no other talent is needed. An empty up_lvl counts as level 0,
    /// which is met even by an unlearned talent.
    /// </summary>
    public bool HasPrerequisite(SysSkillFlair talent) =>
        talent.up_flair == 0 || GetCurSkillLvl(talent.up_flair) >= talent.up_lvl.FirstOrDefault();

    /// <summary>
    /// At a talent's last level CostOf gives null, and a comparison with null is false, so such a
    /// talent cannot count here however many points are free.
    /// </summary>
    public bool CheckHhhd() =>
        OfMyJob.Exists(talent => info.flairPoint >= CostOf(talent) && HasTypePoints(talent) && HasPrerequisite(talent));

    public void UpdateInfo(FlairPanelMsg_176_1 msg)
    {
        info = msg;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdatePoint(FlairFlairPointMsg_176_2 msg)
    {
        // Only the free points change; levels and spent points stay as the last full panel gave
        // them.
        info.flairPoint = msg.flairPoint;
        DataUpdate(UPDATE_POINT);
    }
}
