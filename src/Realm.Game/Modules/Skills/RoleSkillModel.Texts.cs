/*
 * Turns levels, costs, cooldowns and conditions of skills into text for display, without changing
 * the model. GetSkillLvlNameByGroup and GetSkillDescByGroup both go through Coloured, which joins
 * a colour format and a level name.
 */
using System.Globalization;

namespace Realm.Game.Modules.Skills;

// How levels, costs and conditions are written. The colours are formats, to be filled with a text.
public sealed partial class RoleSkillModel
{
    public string GetColorStrByLevel(int level) => level switch
    {
        1 => "[4e9c5f]{0}[-]",
        2 => "[5d93e7]{0}[-]",
        3 => "[aa07ff]{0}[-]",
        4 => "[fba25b]{0}[-]",
        5 => "[e1513b]{0}[-]",
        6 => "[f78964]{0}[-]",
        _ => "[757575]{0}[-]",
    };

    public string GetLevelName(int level, bool needAwake) => Word(level switch
    {
        1 => "RoleSkillModel_400",
        2 => "RoleSkillModel_500",
        3 => "RoleSkillModel_600",
        4 => "RoleSkillModel_700",
        5 => "RoleSkillModel_800",
        6 => needAwake ? "RoleSkillModel_900" : "RoleSkillModel_1000",
        _ => "RoleSkillModel_1100",
    });

    public string GetSkillLvlNameByGroup(SysSkillBaseVo skillsVo, int level, bool setColor) => Coloured(skillsVo, level, setColor, "");

    public string GetSkillDescByGroup(SysSkillBaseVo skillsVo, int level, bool setColor) =>
        Coloured(skillsVo, level, setColor, skillsVo.desc);

    /// <summary>
    /// The row's own level picks the name and the colour, while the argument only decides whether
    /// the colour is used. A row of level 3 gets its colour from level 3 upwards; at level 2, or
    /// without setColor, it falls to the grey of level 0.
    /// </summary>
    string Coloured(SysSkillBaseVo skill, int level, bool setColor, string more) => string.Format(
        GetColorStrByLevel(setColor && level >= skill.skill_lvl ? skill.skill_lvl : 0),
        GetLevelName(skill.skill_lvl, Row(skill.pre) is { evolve: not 0 }) + more);

    public string GetCostTypeById(int type, int value) => type switch
    {
        0 => Word("RoleSkillModel_200"),
        1 => value + " MP",
        2 => value + " HP",
        3 => value + " XP",
        4 => value + Word("RoleSkillModel_300"),
        _ => "",
    };

    /// <summary>
    /// A cd of 1500 gives "1.5 s". G15 hides the tail that a binary fraction can leave, and the
    /// invariant culture keeps the decimal point.
    /// </summary>
    public static string Cooldown(SysSkillBaseVo skill) => (skill.cd * 0.001).ToString("G15", CultureInfo.InvariantCulture) + " s";

    public string GetLevelDesc(SysSkillBaseVo skill, bool isLearned) => $"{(isLearned ? skill.skill_lvl : 0)}/6";
    public string GetColorByBool(bool isEnough) => isEnough ? "[129f31]{0}[-]" : "[e1513b]{0}[-]";
    public string GetCanLearnColorByBool(bool isEnough) => "[402d27]{0}[-]";
    /// <summary>
    /// Keeps what stands before the first full-width opening bracket; a name without one comes back
    /// whole.
    /// </summary>
    public string GetSimpleSkillName(string name) => name.Split('\uFF08')[0];
}
