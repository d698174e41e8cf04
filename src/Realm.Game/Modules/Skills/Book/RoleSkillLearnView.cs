/*
 * Builds the skill book page from the hero's job: a row per stage, with a grid of skills and one
 * cell set apart for the skill that closes the stage. InitSkillList runs at opening, reuses the
 * rows and cells that exist and wraps the filled ones in new SkillItem objects, which m_skillItems
 * keeps until the page closes. Laying out the outer grid triggers CloseRanks, which pulls the rows
 * together, so the rows must be filled first. Later events from the skill model and the bag
 * repaint marks and details in place. A click on the upgrade button sends a request, and the page
 * changes when the model reports the learned skill.
 */
namespace Realm.Game.Modules.Skills.Book;

/// <summary>The book's page: the job's skills by stage, and the details of the chosen one, which have a file of their own.</summary>
public sealed partial class RoleSkillLearnView : BaseView<RoleSkillLearnView>
{
    public override int panelID => Function.Skills;

    [Child("right/_scrollview")]      UIScrollView _scrollview;
    [Child("right/_scrollview/grid")] UIGrid _grid;
    [Child("right/turnSkills")]       SceneObject turnSkillsMode;
    [Child("right/item")]             SceneObject itemMode;

    /// <summary>The name of a stage, and the skill that leads to the next.</summary>
    const float StageHead = 167;

    /// <summary>
    /// Holds filled places, never empty ones, in the order of the stages.
    /// </summary>
    readonly List<SkillItem> m_skillItems = [];
    SkillItem? m_curSkillItem;
    /// <summary>What the button would bring; none at a skill's end.</summary>
    SysSkillBaseVo? showSkillVo;

    static RoleSkillModel Model => RoleSkillModel.Instance;

    public override void Init()
    {
        mask.onClick = _ => ShowDetails(false);
        btn_upgrade.onClick = OnUpgradeClick;
        // CloseRanks adds to the positions that a layout has just set, so it has to follow the
        // layout; run twice on one layout, it would shift the rows twice.
        _grid.onReposition = CloseRanks;
        (firstRow, rowsAtRest) = (LevelRow(1)!.LocalPosition, scv_scrollview.Owner.LocalPosition);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpateWithParam);
        Listen(GoodsMode.Instance, GoodsModeUpdateData);
    }

    public override void HandleAfterOpenView() => InitSkillList();

    public override void HandleBeforeCloseView()
    {
        // A flash still pending would otherwise go off on a closed page.
        foreach (int timer in flashes) Platform.Timers.Cancel(timer);
        flashes.Clear();
        m_skillItems.Clear();
        (m_curSkillItem, showSkillVo) = (null, null);
    }

    public void InitSkillList()
    {
        m_skillItems.Clear();
        m_curSkillItem = null;
        ShowDetails(false);
        for (uint stage = 0; stage < Model.SkillCount.Length; stage++)
        {
            var row = Made(_grid.Owner, turnSkillsMode, (int)stage);
            var go_skills = row.Find("go_skills")!.Get<UIGrid>()!;
            // Places count from 1 in two directions. With first = 4 and second = 3, direction 1
            // fills cells 0 to 3, places 1 and 2 of direction 2 fill cells 4 and 5, and place 3
            // goes to the row's separate cell. With second = 0 that cell is hidden.
            uint first = Model.PlacesOf(stage, 1), second = Model.PlacesOf(stage, 2);
            for (uint pos = 1; pos <= first; pos++) SetSkillItem((int)pos - 1, go_skills, stage, pos, 1);
            for (uint pos = 1; pos < second; pos++) SetSkillItem((int)(first + pos) - 1, go_skills, stage, pos, 2);
            Fill(row.Find("item/skillItem")!, second > 0 ? Model.GetSkillVoByPos(stage, second, 2) : null);
            go_skills.Reposition();
            row.Find("item/job")!.Get<UISprite>()!.SetCommon($"jn_{MeVo.instance.job}_{stage}");
            VoUtils.setJobName(row.Find("item/lab_job")!.Get<UILabel>()!, MeVo.instance.job, (byte)stage, "", "");
        }
        // CloseRanks runs from here and counts active cells, so the loop above must have shown or
        // hidden them all.
        _grid.Reposition();
        _scrollview.ResetPosition();
        // The dot of the tab has promised something to learn.
        var promised = m_skillItems.Find(static item => item.IsReady) ?? m_skillItems.Find(static item => item.IsMarked);
        // A ready skill goes before a merely marked one, and among equals the lowest stage wins,
        // because Find walks the list in the order it was filled.
        if (promised != null) Opening.After(0, () => _scrollview.BringIntoView(promised.Place));
    }

    /// <summary>The grid leaves each stage of the job the room of the first, which has by far the most skills.</summary>
    void CloseRanks()
    {
        // The room saved so far, which the later rows inherit. With a cell height of 600, an inner
        // one of 100 and 3 active skills, a row saves 600 - 167 - 300 = 133, so the next row rises
        // by 133 and the one after by 133 plus that row's own saving.
        float up = 0;
        for (int stage = 0; _grid.Owner.Find($"{stage}") is { } row; stage++)
        {
            row.LocalPosition += new Vector3(0, up, 0);
            var skills = row.Find("go_skills")!;
            up += _grid.cellHeight - StageHead - skills.Get<UIGrid>()!.cellHeight * skills.Children.Count(static cell => cell.Active);
        }
        // The rows moved behind the scroll view's back, so the bounds it has measured no longer
        // hold.
        _scrollview.InvalidateBounds();
    }

    /// <returns>Whether the place is empty.</returns>
    public bool SetSkillItem(int i, UIGrid go_skills, uint turnLvl, uint pos, uint dir) =>
        !Fill(Made(go_skills.Owner, itemMode, i), Model.GetSkillVoByPos(turnLvl, pos, dir));

    /// <summary>
    /// Returns whether there was a skill. A null skill hides the cell, which may still show one
    /// from an earlier opening.
    /// </summary>
    bool Fill(SceneObject cell, SysSkillBaseVo? skill)
    {
        cell.Active = skill != null;
        if (skill == null) return false;
        var item = new SkillItem(cell);
        item.SetData(skill);
        m_skillItems.Add(item);
        return true;
    }

    /// <summary>The child of this number, shown; it is copied from the template when it is first needed.</summary>
    public static SceneObject Made(SceneObject parent, SceneObject template, int number)
    {
        // Children are found by their number as name, so renaming them would make a reopened page
        // clone a second set.
        var child = parent.Find(number.ToString()) ?? template.Clone(parent);
        (child.Name, child.Active) = (number.ToString(), true);
        return child;
    }

    /// <summary>
    /// Repaints the marks from the ownership stored at the last SetData; levels and names stay as
    /// they are.
    /// </summary>
    public void UpdateSkillsRedPoint()
    {
        foreach (var item in m_skillItems) item.UpdateUpgradeState();
    }

    public void DataUpateWithParam(object sender, int code, object? param)
    {
        if (code == RoleSkillModel.UpdateEquipStarInfo) Refresh();
        if (code != RoleSkillModel.UpdateLearnSkillInfo || param is not SysSkillBaseVo learned) return;
        // The player may have chosen another skill while the reply was on its way.
        var item = m_skillItems.Find(item => item.SkillVo.skill_group == learned.skill_group);
        // The match goes by group, since the learned row may have another id than the level that
        // the item still holds. A group that is not on the page changes nothing.
        item?.SetData(learned);
        if (item != null && item == m_curSkillItem) UpdateSelectSkillInfo(item, false, true, false);
    }

    public void GoodsModeUpdateData(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) Refresh();
    }

    void Refresh()
    {
        UpdateSkillsRedPoint();
        if (m_curSkillItem != null) UpdateSelectSkillInfo(m_curSkillItem, true, false, false);
    }

    /// <summary>Stars, and the cost of an evolution, are left to the server.</summary>
    public void OnUpgradeClick(SceneObject go)
    {
        if (m_curSkillItem is not { SkillVo: var skill } || showSkillVo is not { } target) return;
        // The first unmet condition decides the answer: job level and level, then the preceding
        // skill, then the goods. A skill not yet learned is requested by its own id, a raise by id
        // + 1, so the levels of a skill must have consecutive ids.
        var me = MeVo.instance;
        // Job level outranks level. For a target of transfer 2 and level 50, a hero with job level
        // 1 fails at level 80, one with 2 fails at 49, and one with 3 passes at any level.
        if (me.ChangeJobLevel < target.transfer || me.ChangeJobLevel == target.transfer && me.Level < target.lvl)
            GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
        else if (RoleSkillModel.Row(target.pre) is { } before && !Model.CheckSkillIsOwner(before))
            MessageManager.Show(Word("RoleSkillLearnView_100", before.name, before.skill_lvl));
        else if (RoleSkillModel.Row(target.id - 1) is not { evolve: not 0 } && Array.Find(target.consume, IsShort) is [var missing, ..])
            GoodsGuideToGetView.Instance.OpenTheView(missing);
        else if (!m_curSkillItem.IsLearn) RoleSkillViewControl.Instance.LearnSkill((uint)skill.id, (byte)skill.transfer);
        else if ((skill.id + 1) % RoleSkillModel.LevelsOfFamily <= LevelsOf(skill.skill_group).Count)
            RoleSkillViewControl.Instance.LearnSkill((uint)skill.id + 1, (byte)skill.transfer);
    }

    /// <summary>
    /// An entry with fewer than two numbers names no count and is not taken as short.
    /// </summary>
    static bool IsShort(uint[] cost) => cost is [var goods, var count, ..] && RoleSkillModel.Owned(goods) < count;

    static List<SysSkillBaseVo> LevelsOf(uint group) =>
        BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>().FindAll(skill => skill.skill_group == group);
}
