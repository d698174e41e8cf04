namespace Realm.Game.Modules.Skills.Slots;

/// <summary>The stage of the job that a skill belongs to.</summary>
public enum SkillType { BaseSkill, ChangeJobSkill1, ChangeJobSkill2, ChangeJobSkill3, ChapterSkill }

/// <summary>The slots: four for the job's skills, and two for those of the chapters.</summary>
public enum SkillPos { POS0, POS1, POS2, POS3, POS4, POS5, POS6 }

/// <summary>Which skill may lie on which slot.</summary>
public sealed class RoleSkillSettingMode : BaseMode<RoleSkillSettingMode>
{
    public const int UpdateMySkillInfo = 1, UpdateSkillPosInfo = 2;
    /// <summary>What a click on a slot does.</summary>
    public const byte Choose = 0, Swap = 1, Place = 2, Empty = 3;

    const int ChapterPosition = 10;

    readonly OrderedDictionary<SkillType, List<SysSkillBaseVo>> m_mySkills = [];
    /// <summary>What the page opens with.</summary>
    public SkillInfoMsg_13_1 msg13_1 = new();

    static RoleSkillSettingView Page => RoleSkillSettingView.Instance;

    public static bool FitsASlot(SysSkillBaseVo? skill) => skill is { active: true, is_normal_attack: false };
    public static bool IsOfChapter(SysSkillBaseVo? skill) => skill?.position == ChapterPosition;
    public static bool IsOfChapter(SkillPos slot) => slot >= SkillPos.POS5;

    public void UpdateMySkill(SkillInfoMsg_13_1 msg) => DataUpdateWithParam(UpdateMySkillInfo, msg);
    public void UpdateSkillPos(SkillOnUseMsg_13_6 msg) => DataUpdateWithParam(UpdateSkillPosInfo, msg);

    public OrderedDictionary<SkillType, List<SysSkillBaseVo>> GetMySkillInfo(List<uint> skillsid)
    {
        m_mySkills.Clear();
        skillsid.Sort();
        foreach (var stage in skillsid.Select(id => RoleSkillModel.Row(id)!).Where(FitsASlot).GroupBy(skill => (SkillType)skill.transfer))
            m_mySkills[stage.Key] = [.. stage];
        return m_mySkills;
    }

    /// <summary>1 for a chosen skill, 2 for a chosen slot, 3 for both.</summary>
    public byte GetActionState(SettingSkillItem item) =>
        (byte)((Page.SettingItemInfo != null ? 1 : 0) + (Page.JoystickItemInfo != null ? 2 : 0));

    public byte GetActionState(SkillJoystickItem item) => (Page.SettingItemInfo, Page.JoystickItemInfo) switch
    {
        (null, null) => Choose,
        (_, null) => Place,
        (null, var slot) when slot != item => Swap,
        _ => Empty,
    };

    public bool CheckSkillCanPutOn(SkillPos joystickPos, uint skillID, bool showError)
    {
        bool ofChapter = IsOfChapter(RoleSkillModel.Row(skillID));
        if (skillID == 0 || ofChapter == IsOfChapter(joystickPos)) return true;
        if (showError) MessageManager.Show(Word(ofChapter ? "RoleSkillSettingMode_100" : "RoleSkillSettingMode_200"));
        return false;
    }

    /// <summary>Whether this skill, or one of its kind, lies on a slot already.</summary>
    public bool CheckSamePos(SysSkillBaseVo? skillVo, bool showError = false) =>
        skillVo != null && !IsOfChapter(skillVo) && Page.m_toggles.Exists(slot => slot.Skill?.position == skillVo.position);
}
