/*
 * Builds the list side of the slot page: a SettingItem is one titled group, and it makes a
 * SettingSkillItem for each skill that fits a slot. The items keep no choice of their own beyond
 * their highlight; the chosen skill and slot are held by RoleSkillSettingView. A click on an item
 * explains its skill and then, depending on whether a slot is chosen, either chooses the skill or
 * tries to lay it there.
 */
namespace Realm.Game.Modules.Skills.Slots;

/// <summary>The learned skills of one stage of the job.</summary>
public sealed class SettingItem
{
    [Child("item")]       SceneObject m_template;
    [Child("grid")]       UIGrid m_grid;
    [Child("title_name")] UILabel m_title;

    readonly List<SettingSkillItem> m_items = [];

    public SettingItem(SceneObject obj) => Binder.Bind(this, obj, nameof(SettingItem));

    public void SetData(List<SysSkillBaseVo> skills)
    {
        m_items.Clear();
        foreach (var old in m_grid.Owner.Children) old.Active = false;
        // Filtered here as well, because InitMySkillData hands over the whole book, with passive
        // skills and normal attacks.
        foreach (var skill in skills.Where(RoleSkillSettingMode.FitsASlot))
        {
            var item = new SettingSkillItem(RoleSkillLearnView.Made(m_grid.Owner, m_template, m_items.Count));
            item.SetData(skill);
            m_items.Add(item);
        }
        m_grid.Reposition();
    }

    /// <summary>
    /// The type is cast from a row's transfer number, so a value outside the named stages can
    /// arrive; it gets the same title as ChapterSkill.
    /// </summary>
    public void SetTitleName(SkillType type) => m_title.text = Word(type switch
    {
        SkillType.BaseSkill => "RoleSkillSettingView_600",
        SkillType.ChangeJobSkill1 => "RoleSkillSettingView_700",
        SkillType.ChangeJobSkill2 => "RoleSkillSettingView_800",
        SkillType.ChangeJobSkill3 => "RoleSkillSettingView_900",
        _ => "RoleSkillSettingView_1000",
    });

    /// <summary>Explains its first skill, without choosing it.</summary>
    public void SetSelectSkill()
    {
        if (m_items is [var first, ..]) RoleSkillSettingView.Instance.SetSelectSkillInfo(first.m_skillBase);
    }

    public void SetItemSelectState(SysSkillBaseVo? item) => m_items.ForEach(entry => entry.SetSelectState(entry.m_skillBase == item));
    public void MarkPlaced() => m_items.ForEach(entry => entry.MarkPlaced());
}

/// <summary>A learned skill that can be laid on a slot.</summary>
public sealed class SettingSkillItem
{
    [Child("")]            Button m_thisObj;
    [Child("level/Label")] UILabel m_level;
    [Child("name")]        UILabel m_name;
    [Child("isEquip")]     SceneObject m_isEquip;
    [Child("icon2")]       UISprite m_icon;
    [Child("selected")]    SceneObject m_select;

    /// <summary>
    /// Null until SetData has run, so SetData must directly follow the constructor; clicks and
    /// marks read it unchecked.
    /// </summary>
    public SysSkillBaseVo m_skillBase { get; private set; } = null!;

    static RoleSkillSettingView Page => RoleSkillSettingView.Instance;

    public SettingSkillItem(SceneObject obj)
    {
        Binder.Bind(this, obj, nameof(SettingSkillItem));
        m_thisObj!.onClick = OnClickInfo;
    }

    public void SetData(SysSkillBaseVo skillBase)
    {
        m_skillBase = skillBase;
        m_icon.SetSkillIcon(skillBase.icon);
        m_name.text = skillBase.name;
        m_level.text =
            RoleSkillSettingView.LevelOf(skillBase, "RoleSkillSettingView_1300", "RoleSkillSettingView_1400", "RoleSkillSettingView_1500");
        MarkPlaced();
    }

    /// <summary>
    /// Goes by the exact id: a skill stays unmarked when only another one of the same position is
    /// laid.
    /// </summary>
    public void MarkPlaced() => m_isEquip.Active = Page.IsOnASlot(m_skillBase);

    /// <summary>Chosen a second time, it is let go.</summary>
    public void SetSelectState(bool state) => m_select.Active = state && !m_select.Active;

    public void OnClickInfo(SceneObject obj)
    {
        // Runs before the branches, so the details change whatever the click leads to. It also
        // flips this item's highlight, in step with the choice made or dropped just below.
        Page.SetSkillInfo(m_skillBase);
        bool ofChapter = RoleSkillSettingMode.IsOfChapter(m_skillBase);
        if (Page.JoystickItemInfo is not { } slot)
        {
            Page.SettingItemInfo = Page.SettingItemInfo == this ? null : this;
            Page.ChangeCanUseJoystickState(Page.SettingItemInfo != null);
        }
        else if (ofChapter != RoleSkillSettingMode.IsOfChapter(slot.m_skillType))
        {
            MessageManager.Show(Word(ofChapter ? "RoleSkillSettingView_1200" : "RoleSkillSettingView_1100"));
            slot.SetCanSelectObj(false);
        }
        else if (RoleSkillSettingMode.Instance.CheckSamePos(m_skillBase))
        {
            // A skill of this position already lies on some slot, so the click changes no slot and
            // only drops both choices. With POS2 chosen and a skill of position 3 on POS1,
            // clicking any skill of position 3 ends here.
            Page.ResetSkillClickInfo();
            Page.ResetJoystickClickInfo();
        }
        else slot.SetSkillIcon((uint)m_skillBase.id);
    }
}
