/*
 * Fills one tab of the preview with the skills of the first change, each raised to its highest
 * level, and opens a details panel for the one that is tapped. Show rebuilds the list from
 * RoleSkillModel every time and starts with the details closed. A tap travels from
 * SkillIPreViewtem to ChangeJobPreView, which passes the skill back to UpdateSelectSkillInfo while
 * this tab is visible. The details then list the levels of that skill's group one below the other.
 */
namespace Realm.Game.Modules.JobChange.First;

/// <summary>The skills of the first change at their highest level, and the details of a tapped one.</summary>
public sealed class ChangeJobSkillPreView : SimpleView
{
    const int Stage = 1, FirstDirection = 1, SecondDirection = 2, RowGap = 5;

    [Child("go_skills")]                          UIGrid grid;
    [Child("item/job")]                           UISprite job;
    [Child("item/lab_job")]                       UILabel jobLabel;
    [Child("item/skillItem")]                     SceneObject lastSkill;
    [Child("hero")]                               TurningModel hero;
    [Child("hint")]                               SceneObject hint;
    [Child("skillTips")]                          SceneObject skillTips;
    [Child("skillTips/others/bg/mask")]           Button mask;
    [Child("skillTips/sp_skillIcon")]             UISprite sp_skillIcon;
    [Child("skillTips/lab_skillName")]            UILabel lab_skillName;
    [Child("skillTips/lab_level")]                UILabel lab_level;
    [Child("skillTips/lab_cost")]                 UILabel lab_costMp;
    [Child("skillTips/lab_cd")]                   UILabel lab_cd;
    [Child("skillTips/lab_fight")]                UILabel lab_fight;
    [Child("skillTips/scrollview_desc")]          UIScrollView scv_desc;
    [Child("skillTips/scrollview_desc/lab_desc")] UILabel lab_desc;
    [Child("skillTips/scrollview")]               UIScrollView scv_scrollview;

    static RoleSkillModel Skills => RoleSkillModel.Instance;

    public override void Init()
    {
        base.Init();
        mask.onClick = _ => ShowDetails(false);
    }

    public override void Show()
    {
        base.Show();
        ShowDetails(false);
        hero.ShowMe();
        UpdateSkillList();
    }

    /// <summary>
    /// The hint and the details exclude each other: showing one hides the other.
    /// </summary>
    void ShowDetails(bool shown) => (skillTips.Active, hint.Active) = (shown, !shown);

    void UpdateSkillList()
    {
        // Stage is also an index here, so SkillCount needs at least two entries; with fewer, both
        // directions count as empty and the grid gets no cells.
        bool isKnown = Skills.SkillCount.Length > Stage;
        int first = isKnown ? (int)Skills.PlacesOf(Stage, FirstDirection) : 0, second = isKnown ? (int)Skills.PlacesOf(Stage, SecondDirection) : 0;
        // The last skill of the second direction stands by itself.
        int count = first + Math.Max(0, second - 1);
        var cells = VoUtils.GetGameObjList(grid, count) ?? [];
        // Cells count from 0 and places from 1, and the second direction starts over at 1. With 3
        // and 3 places there are 5 cells: cells 0 to 2 take places 1 to 3 of the first direction,
        // cells 3 and 4 take places 1 and 2 of the second, and place 3 goes to lastSkill.
        for (int i = 0; i < count; i++)
            if (i < first) SetSkillItem(cells[i], Stage, i + 1, FirstDirection);
            else SetSkillItem(cells[i], Stage, i - first + 1, SecondDirection);
        SetSkillItem(lastSkill, Stage, second, SecondDirection);
        byte mine = MeVo.instance.job;
        job.SetCommon($"jn_{mine}_{Stage}");
        VoUtils.setJobName(jobLabel, mine, Stage, "", "");
        grid.Reposition();
    }

    /// <summary>A place without a skill stays empty.</summary>
    public void SetSkillItem(SceneObject obj, int turnLvl, int pos, int dir)
    {
        var skill = Skills.GetSkillVoByPos((uint)turnLvl, (uint)pos, (uint)dir);
        obj.Active = skill != null;
        // The place only identifies the skill; what is shown, and later handed on by a tap, is the
        // row of its highest level.
        if (skill != null) new SkillIPreViewtem(obj).SetData(Skills.GetMaxLevelSkillVo(skill));
    }

    /// <summary>
    /// The skill brings its own level, which SetDescByGroup compares with each line. A skill that
    /// is not active has neither cost nor cooldown, so fixed words stand in both places.
    /// </summary>
    public void UpdateSelectSkillInfo(SysSkillBaseVo skillVo, bool setColor)
    {
        ShowDetails(true);
        lab_costMp.text = skillVo.active
            ? Word("ChangeJobSkillPreView_100") + Skills.GetCostTypeById(skillVo.need_type, skillVo.need_value)
            : Word("ChangeJobSkillPreView_200");
        lab_cd.text = skillVo.active
            ? $"{Word("ChangeJobSkillPreView_300")}: {RoleSkillModel.Cooldown(skillVo)}"
            : Word("ChangeJobSkillPreView_400");
        (lab_fight.text, lab_desc.text, lab_skillName.text) = (skillVo.extra_fight_point.ToString(), skillVo.desc1, skillVo.name);
        scv_desc.ResetPosition();
        sp_skillIcon.SetSkillIcon(skillVo.icon);
        lab_level.text = Skills.GetLevelDesc(skillVo, true);
        SetDescByGroup(skillVo.skill_group, skillVo.skill_lvl, setColor);
    }

    /// <summary>A line for each level.</summary>
    public void SetDescByGroup(uint group, int level, bool setColor)
    {
        var levels = BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>().FindAll(skill => skill.skill_group == group);
        float y = 0;
        // The layout's rows are reused: row 0 shows level 1, row 1 level 2, and so on. Rows
        // without a level are hidden and take no space, and levels beyond the last row are not
        // shown.
        foreach (var (i, row) in scv_scrollview.Owner.Children.Index())
        {
            var skill = levels.Find(skill => skill.skill_lvl == i + 1);
            row.Active = skill != null;
            if (skill == null || row.Find("lab_upgradeTips")?.Get<UILabel>() is not { } label) continue;
            // With setColor the last argument is true for every line; without it, it is false only
            // for the line of the given level.
            label.text = Skills.GetSkillDescByGroup(skill, level, setColor || skill.skill_lvl != level);
            row.LocalPosition = row.LocalPosition with { Y = y };
            // The height is read after the text is set, since lines differ in length. A label 40
            // high puts the next row 45 lower.
            y -= label.height + RowGap;
        }
        scv_scrollview.ResetPosition();
    }
}

/// <summary>A skill at its highest level; a tap shows its details.</summary>
public sealed class SkillIPreViewtem
{
    [Child("btn_skill")]              Button btn_skill;
    [Child("btn_skill/sp_skillIcon")] UISprite sp_skillIcon;
    [Child("lab_skillName")]          UILabel lab_skillName;
    [Child("lab_skillLevelName")]     UILabel lab_skillLevelName;
    [Child("lab_skillLevel")]         UILabel lab_skillLevel;

    public SysSkillBaseVo? SkillVo { get; private set; }

    /// <summary>
    /// Binds the children first, because the click handler needs the button. SetData has to follow,
    /// as a tap does nothing while SkillVo is null.
    /// </summary>
    public SkillIPreViewtem(SceneObject obj)
    {
        Binder.Bind(this, obj, nameof(SkillIPreViewtem));
        btn_skill!.onClick = OnSkillBtnClick;
    }

    public void SetData(SysSkillBaseVo skillVo)
    {
        SkillVo = skillVo;
        sp_skillIcon.SetSkillIcon(skillVo.icon);
        lab_skillName.text = RoleSkillModel.Instance.GetSimpleSkillName(skillVo.name);
        lab_skillLevel.text = RoleSkillModel.Instance.GetLevelDesc(skillVo, true);
        lab_skillLevelName.text = RoleSkillModel.Instance.GetSkillLvlNameByGroup(skillVo, skillVo.skill_lvl, true);
    }

    public void OnSkillBtnClick(SceneObject obj)
    {
        if (SkillVo != null) ChangeJobPreView.Instance.UpdateSelectSkillInfo(SkillVo);
    }
}
