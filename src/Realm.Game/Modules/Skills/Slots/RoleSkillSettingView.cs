/*
 * Lists the learned skills in groups by stage and lets the player lay them on six slots. Show
 * fills both halves from the skill lists, when the page opens and when a new skill message comes.
 * SettingItemInfo and JoystickItemInfo hold the chosen skill and the chosen slot; the click
 * handlers of list items and slots read and change them to decide what a click means. Changes stay
 * in the slots until CloseView has each of them send its content.
 */
namespace Realm.Game.Modules.Skills.Slots;

/// <summary>The page on which skills are laid on the fight buttons. The arrangement is its own until it closes; then all is sent.</summary>
public sealed class RoleSkillSettingView : BaseView<RoleSkillSettingView>
{
    const int GroupHeight = 270, LastPlainLevel = 5;

    /// <summary>
    /// Level at which each slot opens, beginning with POS1; the last two, 40 and 50, belong to the
    /// chapter slots. Its length also sets how many slots Init makes.
    /// </summary>
    static readonly int[] m_skillOpenLevel = [3, 10, 20, 36, 40, 50];

    [Child("right/scrollview/item/title/Label")]  UILabel m_name;
    [Child("right/scrollview/item/info/type")]    UILabel m_kind;
    [Child("right/scrollview/item/info/cd")]      UILabel m_cd;
    [Child("right/scrollview/item/info/cost")]    UILabel m_cost;
    [Child("right/scrollview/item/info/lvl")]     UILabel m_level;
    [Child("right/scrollview/item/desc/content")] UILabel m_desc;
    [Child("right/title/Icon")]                   UISprite m_icon;
    [Child("right/joy/attack/icon")]              UISprite m_attack;
    [Child("title/item")]                         SceneObject m_template;
    [Child("title/scorllview")]                   UIScrollView m_itemParent;

    /// <summary>
    /// Index 0 holds POS1, so a slot's index is one less than its SkillPos.
    /// </summary>
    public readonly List<SkillJoystickItem> m_toggles = [];
    readonly List<SettingItem> m_settingitems = [];

    public SettingSkillItem? SettingItemInfo { get; set; }
    public SkillJoystickItem? JoystickItemInfo { get; set; }
    public bool OpenState { get; private set; }

    static RoleSkillSettingMode Mode => RoleSkillSettingMode.Instance;

    public override void Init()
    {
        m_toggles.Clear();
        for (int slot = 1; slot <= m_skillOpenLevel.Length; slot++)
            m_toggles.Add(new(FindChild($"right/joy/skill_{slot}")!, (SkillPos)slot, m_skillOpenLevel[slot - 1]));
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateData);

    public override void HandleAfterOpenView()
    {
        m_attack.spriteName = VoUtils.GetJobSpName(MeVo.instance.job);
        Show(RoleSkillModel.Instance.MySkills, Mode.msg13_1.onUse);
        OpenState = true;
    }

    public void UpdateData(object sender, int code, object? param)
    {
        if (code == RoleSkillSettingMode.UpdateMySkillInfo && param is SkillInfoMsg_13_1 msg) Show(msg.skillList, msg.onUse);
    }

    void Show(List<uint> learned, List<uint> inUse)
    {
        // The list comes first, so that filling the slots, which ends in MarkPlacedSkills, marks
        // the new items. GetMySkillInfo sorts the list it is handed in place.
        InitMySkillInfo(Mode.GetMySkillInfo(learned));
        ResetSkillClickInfo();
        ResetJoystickClickInfo();
        // Joined into a new list, so the sorting in InitJoystickData leaves the order of the two
        // sources alone.
        InitJoystickData([.. inUse, .. ChapterMode.Instance.skillList]);
    }

    public void OnCloseClick(SceneObject go) => CloseView();

    public override void CloseView()
    {
        // Only a page that has finished opening is saved, as its slots are filled just before
        // OpenState is set. Closing it again sends nothing, because the flag is down by then.
        if (OpenState) SaveSkillMove();
        OpenState = false;
        base.CloseView();
    }

    public void SaveSkillMove() => m_toggles.ForEach(slot => slot.ChangeMoveSkill());

    // ---- the list

    /// <summary>Lists the whole book, learned or not.</summary>
    public void InitMySkillData() => InitMySkillInfo(new() { [SkillType.BaseSkill] = [.. RoleSkillModel.Instance.SkillDic.Values] });

    public void InitMySkillInfo(OrderedDictionary<SkillType, List<SysSkillBaseVo>> dictionary)
    {
        m_settingitems.Clear();
        // Earlier groups are hidden, not destroyed, so a shorter list leaves none of them on view.
        foreach (var old in m_itemParent.Owner.Children) old.Active = false;
        foreach (var (stage, skills) in dictionary)
        {
            var made = RoleSkillLearnView.Made(m_itemParent.Owner, m_template, m_settingitems.Count);
            // Count is read before the group is added: the first group stands where the template
            // does, the third 540 lower.
            made.LocalPosition = m_template.LocalPosition - new Vector3(0, GroupHeight * m_settingitems.Count, 0);
            var group = new SettingItem(made);
            m_settingitems.Add(group);
            group.SetData(skills);
            group.SetTitleName(stage);
        }
        m_itemParent.ResetPosition();
        m_settingitems.FirstOrDefault()?.SetSelectSkill();
    }

    public void SetSkillInfo(SysSkillBaseVo skill)
    {
        ChangeSkillCanSelectState(skill);
        SetSelectSkillInfo(skill);
    }

    public void SetSelectSkillInfo(SysSkillBaseVo skill)
    {
        m_icon.SetSkillIcon(skill.icon);
        m_name.text = skill.name;
        m_kind.text = Word(skill.active ? "RoleSkillSettingView_100" : "RoleSkillSettingView_200");
        m_level.text = LevelOf(skill, "RoleSkillSettingView_300", "RoleSkillSettingView_400", "RoleSkillSettingView_500");
        m_cd.text = RoleSkillModel.Cooldown(skill);
        m_cost.text = RoleSkillModel.Instance.GetCostTypeById(skill.need_type, skill.need_value);
        m_desc.text = "    " + skill.desc;
    }

    /// <summary>
    /// Up to level 5 the number is shown with the plain word. Above that, the row with the id just
    /// below decides: if its evolve is not 0, the evolved word stands alone, otherwise the number
    /// comes with the highest word. Level 6 thus reads either as the evolved word or as 6 and the
    /// highest word.
    /// </summary>
    public static string LevelOf(SysSkillBaseVo skill, string evolved, string highest, string plain) =>
        skill.skill_lvl <= LastPlainLevel ? skill.skill_lvl + Word(plain)
        : RoleSkillModel.Row(skill.id - 1) is { evolve: not 0 } ? Word(evolved) : skill.skill_lvl + Word(highest);

    /// <summary>
    /// Null matches no item and so clears every highlight.
    /// </summary>
    public void ChangeSkillCanSelectState(SysSkillBaseVo? skill) => m_settingitems.ForEach(group => group.SetItemSelectState(skill));

    public void ResetSkillClickInfo()
    {
        SettingItemInfo = null;
        ChangeSkillCanSelectState(null);
    }

    // ---- the slots

    public void InitJoystickData(List<uint> skillsid)
    {
        // After sorting, the lowest fitting entry wins if several carry the same digit. Index 0
        // takes digit 2 and index 5 takes digit 7. A slot for which nothing is found gets null,
        // which does not empty it.
        skillsid.Sort();
        for (int i = 0; i < m_toggles.Count; i++)
            m_toggles[i].SetData(skillsid.Where(entry => SkillSlots.DigitOf(entry) == SkillSlots.First + i)
                .Select(entry => RoleSkillModel.Row(PlayerConst.GetSkillId(entry)))
                .FirstOrDefault(skill => skill is { is_normal_attack: false }));
    }

    public void UpdateSkillPos(SkillOnUseMsg_13_6 msg13_6) => m_toggles.ElementAtOrDefault(msg13_6.pos)?.SetSkillIcon(msg13_6.skillId);

    /// <summary>Lights the slots that the chosen skill is meant for.</summary>
    public void ChangeCanUseJoystickState(bool state)
    {
        // Without a chosen skill every slot goes dark. If a skill of the same position is already
        // laid, only the slot holding it lights up; otherwise a job skill lights POS1 to POS4 and
        // a chapter skill POS5 and POS6. Slots the hero's level has not opened stay dark in either
        // case.
        var skill = state ? SettingItemInfo?.m_skillBase : null;
        bool placed = Mode.CheckSamePos(skill), ofChapter = RoleSkillSettingMode.IsOfChapter(skill);
        foreach (var slot in m_toggles)
            slot.SetCanSelectObj(skill != null
                && (placed ? slot.Skill?.position == skill.position : RoleSkillSettingMode.IsOfChapter(slot.m_skillType) == ofChapter));
    }

    /// <summary>Gives the chosen slot a skill.</summary>
    public void ChangeJoytickInfo(uint skillID)
    {
        JoystickItemInfo?.SetSkillIcon(skillID);
        ChangeCanUseJoystickState(false);
    }

    public void ResetJoystickClickInfo()
    {
        JoystickItemInfo = null;
        ChangeCanUseJoystickState(false);
    }

    /// <summary>Takes a skill off its slot.</summary>
    public void CheckSameSkill(uint skillid)
    {
        // SetSkillIcon calls this before it takes the skill, which keeps a skill from lying on two
        // slots. RemoveSkillInfo also clears JoystickItemInfo, so callers that still need the
        // chosen slot must read it beforehand.
        foreach (var slot in m_toggles)
            if (slot.m_skillid == skillid) slot.RemoveSkillInfo();
    }

    /// <summary>
    /// Compares the exact id, whereas CheckSamePos compares the position and so also finds related
    /// skills.
    /// </summary>
    public bool IsOnASlot(SysSkillBaseVo skill) => m_toggles.Exists(slot => slot.m_skillid == skill.id);
    public void MarkPlacedSkills() => m_settingitems.ForEach(group => group.MarkPlaced());
}
