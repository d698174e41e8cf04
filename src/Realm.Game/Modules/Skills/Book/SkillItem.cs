/*
 * Shows one skill in a cell of the book and reports clicks to RoleSkillLearnView. SetData stores
 * the skill, reads whether it is owned and then paints everything that depends on this;
 * UpdateUpgradeState can later be called alone when goods or stars change. Ready and marked are
 * different states, and the page asks for both when it looks for a skill to scroll to.
 */
namespace Realm.Game.Modules.Skills.Book;

/// <summary>A skill in the book: its level, and whether it can be raised.</summary>
public sealed class SkillItem
{
    public delegate void ClickHandler(SkillItem item, bool setColor, bool showEffect, bool showTips);

    [Child("btn_skill")]              Button btn_skill;
    [Child("btn_skill/sp_skillIcon")] UISprite sp_skillIcon;
    [Child("lab_levelNeed")]          UILabel lab_levelNeed;
    [Child("lab_skillName")]          UILabel lab_skillName;
    [Child("lab_skillLevel")]         UILabel lab_skillLevel;
    [Child("lab_skillLevelName")]     UILabel lab_skillLevelName;
    [Child("go_canUpgrade")]          SceneObject go_canUpgrade;
    [Child("tips")]                   UILabel go_canUpTips;
    [Child("tips/diban")]             UISprite go_canUpTipsBg;
    [Child("btn_skill/chosen")]       SceneObject chosen;

    /// <summary>
    /// Taken when the item is built, so the view's instance must exist by then.
    /// </summary>
    readonly ClickHandler handlList = RoleSkillLearnView.Instance.UpdateSelectSkillInfo;

    public SysSkillBaseVo SkillVo { get; private set; } = null!;
    /// <summary>
    /// As of the last UpdateSkillOwerState; it does not follow the model by itself.
    /// </summary>
    public bool IsLearn { get; private set; }
    /// <summary>It can be learned or raised now.</summary>
    public bool IsReady => Model.CheckSkillUpgrade((uint)SkillVo.id, true);
    public bool IsMarked => go_canUpgrade.Active;
    /// <summary>In the world.</summary>
    public Vector3 Place => btn_skill.Owner.Position;

    static RoleSkillModel Model => RoleSkillModel.Instance;

    public SkillItem(SceneObject obj)
    {
        Binder.Bind(this, obj, nameof(SkillItem));
        // The cell may be a reused one that still shows the mark and the frame of its former item.
        go_canUpgrade!.Active = chosen!.Active = false;
        btn_skill!.onClick = OnSkillBtnClick;
    }

    /// <returns>Whether it can be raised now.</returns>
    public bool SetData(SysSkillBaseVo skillVo)
    {
        SkillVo = skillVo;
        // Must come first: the level text, the choice of labels and the tag all read IsLearn.
        UpdateSkillOwerState();
        sp_skillIcon.SetSkillIcon(skillVo.icon);
        lab_skillName.text = skillVo.name;
        lab_skillLevel.text = Model.GetLevelDesc(skillVo, IsLearn);
        lab_skillLevelName.text = Model.GetSkillLvlNameByGroup(skillVo, skillVo.skill_lvl, true);
        lab_levelNeed.text = Word("SkillItem.From", skillVo.lvl);
        SetCanLearnUI(!IsLearn);
        return UpdateUpgradeState();
    }

    public void UpdateSkillOwerState()
    {
        IsLearn = Model.CheckGroupIsOwn(SkillVo);
        sp_skillIcon.grey = !IsLearn;
    }

    /// <summary>The mark of what can be raised or bought; otherwise the tag of what is recommended.</summary>
    public bool UpdateUpgradeState()
    {
        bool ready = go_canUpgrade.Active = IsReady;
        go_canUpTips.Owner.Active = false;
        // Learned skills take their tag from suggestion, the others from suggestion2; values other
        // than 1 and 2 give none.
        string? tag = (IsLearn, IsLearn ? SkillVo.suggestion : SkillVo.suggestion2) switch
        {
            (true, 1) => "RoleSkillLearnView_2400",
            (true, 2) => "RoleSkillLearnView_2500",
            (false, 1) => "RoleSkillLearnView_2600",
            (false, 2) => "RoleSkillLearnView_2700",
            _ => null,
        };
        if (ready) go_canUpTips.text = Word("RoleSkillLearnView_2300");
        // A ready skill keeps its mark without a tag. One that has no tag, or is out of reach,
        // ends here with neither.
        if (ready || tag == null || !RoleSkillModel.IsInReach(SkillVo)) return ready;
        // Mark and tag exclude each other. A learned skill with suggestion 1 that is in reach but
        // not ready gets the mark if its cost can be bought, otherwise the tag
        // RoleSkillLearnView_2400.
        go_canUpgrade.Active = Model.CheckConsumeIsCanBuy(SkillVo);
        go_canUpTips.Owner.Active = !go_canUpgrade.Active;
        go_canUpTips.text = Word(tag);
        go_canUpTipsBg.SetCommon(IsLearn ? "sj_diban_2" : "sj_diban");
        // False even if the mark is now on: what must first be bought is not ready, so IsMarked
        // can be true while IsReady is false.
        return false;
    }

    /// <summary>The level that it needs stands in the place of the level's name.</summary>
    public void SetCanLearnUI(bool canLearn) => (lab_levelNeed.Owner.Active, lab_skillLevelName.Owner.Active) = (canLearn, !canLearn);

    public void ChangeSelectState(bool state) => chosen.Active = state;
    public void OnSkillBtnClick(SceneObject obj) => handlList(this, true, false, true);
}
