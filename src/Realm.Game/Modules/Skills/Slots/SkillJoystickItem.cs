/*
 * Holds one slot of the page: its skill id, its look and what a click on it does. OnItemClick asks
 * the mode which action the page's present choices call for, and then chooses, empties, swaps or
 * fills. SetSkillIcon and RemoveSkillInfo are the two ways the id changes, and both end the choice
 * of a slot. Nothing is sent until the page calls ChangeMoveSkill.
 */
namespace Realm.Game.Modules.Skills.Slots;

/// <summary>A slot: locked, empty, or with a skill.</summary>
public sealed class SkillJoystickItem
{
    [Child("")]                Button m_thisObj;
    [Child("state_empty")]     SceneObject m_stateEmpty;
    [Child("state_lvl")]       SceneObject m_stateLevel;
    [Child("state_lvl/Label")] UILabel m_openLevel;
    [Child("state_skill")]     UISprite m_skillIcon;
    [Child("select")]          SceneObject m_selectObj;

    readonly int openLevel;

    public SkillPos m_skillType { get; }
    public uint m_skillid { get; private set; }
    /// <summary>
    /// Read from the icon's visibility, so it holds only as long as looks are changed through
    /// ChangeState.
    /// </summary>
    public bool m_haveSkill => m_skillIcon.Owner.Active;
    public SysSkillBaseVo? Skill => RoleSkillModel.Row(m_skillid);

    bool IsOpen => MeVo.instance.Level >= openLevel;
    static RoleSkillSettingView Page => RoleSkillSettingView.Instance;
    static RoleSkillSettingMode Mode => RoleSkillSettingMode.Instance;

    public SkillJoystickItem(SceneObject obj, SkillPos kind, int openLevel)
    {
        (m_skillType, this.openLevel) = (kind, openLevel);
        Binder.Bind(this, obj, nameof(SkillJoystickItem));
        m_thisObj!.onClick = OnItemClick;
        m_openLevel!.text = $"Lv. {openLevel}";
    }

    /// <summary>Without a skill it keeps the one that it has.</summary>
    public void SetData(SysSkillBaseVo? skillVo)
    {
        if (!IsOpen) ChangeState(m_stateLevel);
        else if (skillVo != null) SetSkillIcon((uint)skillVo.id);
        else if (!m_haveSkill) ChangeState(m_stateEmpty);
    }

    public void SetSkillIcon(uint skillid)
    {
        if (RoleSkillModel.Row(skillid) is not { } skill)
        {
            RemoveSkillInfo();
            return;
        }
        // Must come before the id is stored, or this slot would find itself and be emptied.
        // ChangeState in turn must come after it, because the marks in the list are worked out
        // from the slots' ids.
        Page.CheckSameSkill(skillid);
        m_skillid = skillid;
        ChangeState(m_skillIcon.Owner);
        m_skillIcon.SetSkillIcon(skill.icon);
        Page.ResetJoystickClickInfo();
        Page.ResetSkillClickInfo();
    }

    /// <summary>Also lets go of the chosen slot, whichever that is.</summary>
    public void RemoveSkillInfo()
    {
        (Page.JoystickItemInfo, m_skillid, m_selectObj.Active) = (null, 0, false);
        ChangeState(m_stateEmpty);
    }

    public void ChangeState(SceneObject look)
    {
        // Shows exactly the look passed in and hides the other two.
        foreach (var one in (SceneObject[])[m_stateEmpty, m_stateLevel, m_skillIcon.Owner]) one.Active = one == look;
        Page.MarkPlacedSkills();
    }

    public void SetCanSelectObj(bool state) => m_selectObj.Active = state && IsOpen;

    public void OnItemClick(SceneObject obj)
    {
        if (!IsOpen) return;
        switch (Mode.GetActionState(this))
        {
            case RoleSkillSettingMode.Empty:
                // Reached by clicking the chosen slot a second time.
                RemoveSkillInfo();
                break;
            case RoleSkillSettingMode.Swap:
                // Both values are copied first, since the next steps clear JoystickItemInfo. Say
                // the chosen slot holds 101 and this one 202: ChangeJoytickInfo(202) empties this
                // slot and fills the other, then SetSkillIcon(101) fills this one.
                var (other, theirs) = (Page.JoystickItemInfo!.m_skillType, Page.JoystickItemInfo.m_skillid);
                // Both directions are tested before anything moves, so a refusal leaves the two
                // slots as they were.
                if (!Mode.CheckSkillCanPutOn(m_skillType, theirs, true) || !Mode.CheckSkillCanPutOn(other, m_skillid, true)) return;
                Page.ChangeJoytickInfo(m_skillid);
                SetSkillIcon(theirs);
                break;
            case RoleSkillSettingMode.Place:
                var skill = Page.SettingItemInfo!.m_skillBase;
                if (!Mode.CheckSkillCanPutOn(m_skillType, (uint)skill.id, true)) return;
                if (Mode.CheckSamePos(skill) || m_skillid != skill.id) SetSkillIcon((uint)skill.id);
                break;
            default:
                Page.JoystickItemInfo = this;
                SetCanSelectObj(true);
                break;
        }
    }

    public void ChangeMoveSkill()
    {
        // The two requests count differently: POS5 and POS6 are sent as 1 and 2, while POS1 to
        // POS4 are sent as 2 to 5, the digits that SkillSlots uses. An empty slot sends the id 0.
        if (RoleSkillSettingMode.IsOfChapter(m_skillType))
            ChapterControl.Instance.Request_150_8((byte)(m_skillType - SkillPos.POS4), m_skillid);
        else RoleSkillViewControl.Instance.MoveSkillPos(m_skillid, (byte)(m_skillType + 1));
    }
}
