namespace Realm.Game.Modules.Skills.Talents;

/// <summary>The talents of the player's job, as a tree for each of three types. What a chosen one shows beside it is the window's own.</summary>
public abstract class TalentTreeView<T> : BaseView<T> where T : class, new()
{
    const int Columns = 3, MiddleColumn = 2;

    [Child("togs/1")]                        Button btn_att;
    [Child("togs/2")]                        Button btn_def;
    [Child("togs/3")]                        Button btn_all;
    [Child("togs/sellect")]                  SceneObject go_sellect;
    [Child("togs/sellect/lab_name")]         UILabel lab_sellectname;
    [Child("togs/sellect/icon")]             UISprite sp_sellectIcon;
    [Child("right/scrollview")]              UIScrollView sc_skill;
    [Child("right/scrollview/grid")]         UIGrid gri_skill;
    [Child("right/scrollview/skillSellect")] SceneObject go_skillSellect;

    protected uint curType;
    protected List<SysSkillFlair> myList = [];
    /// <summary>By row and column.</summary>
    SceneObject[][] items = [];

    /// <summary>How many levels of a talent are shown as learned.</summary>
    protected abstract uint LevelOf(SysSkillFlair talent);

    /// <summary>How many levels it has.</summary>
    protected virtual int MostOf(SysSkillFlair talent) => RoleSkillFlairMode.LevelsOf(talent);

    /// <summary>Shows the details of a talent; null for none.</summary>
    protected abstract void Choose(SysSkillFlair? talent);

    public override void Init() => btn_att.onClick = btn_def.onClick = btn_all.onClick = TogOnClick;

    /// <summary>The first column of the job's first type says how many rows there are.</summary>
    protected void FillTree()
    {
        (curType, myList) = (0, RoleSkillFlairMode.OfMyJob);
        int max = myList.Count(talent => talent is { job: not 0, flair_type: 1, pos: [1, ..] });
        items = [.. (VoUtils.GetGameObjList(gri_skill, max) ?? [])
            .Select(static row => Enumerable.Range(0, Columns).Select(column => row.Find(column.ToString())!).ToArray())];
    }

    protected void ShowFirst() => TogOnClick(btn_att.Owner);

    public void TogOnClick(SceneObject go)
    {
        if (go.Name == curType.ToString()) return;
        curType = uint.Parse(go.Name);
        go_sellect.LocalPosition = go.LocalPosition;
        sp_sellectIcon.SetCommon($"tf_icon_{curType}");
        lab_sellectname.text = go.Find("lab_name")?.Get<UILabel>()?.text ?? "";
        go_skillSellect.Active = false;
        UpdateSkillInfo();
        Choose(null);
        sc_skill.InvalidateBounds();
    }

    /// <summary>The skill of a talent's level; of the first while it is not learned.</summary>
    protected static SysSkillBaseVo? SkillOf(SysSkillFlair? talent, long level) =>
        RoleSkillModel.Row(talent?.skill_id.ElementAtOrDefault((int)Math.Max(0, level - 1)) ?? 0);

    public void UpdateSkillInfo()
    {
        foreach (var cell in items.SelectMany(static row => row)) cell.Active = false;
        foreach (var talent in myList.Where(talent => talent.flair_type == curType))
        {
            uint level = LevelOf(talent);
            if (talent.pos is not [var column, var row, ..] || SkillOf(talent, level) is not { } skill
                || items.ElementAtOrDefault(row - 1)?.ElementAtOrDefault(column - 1) is not { } cell)
            {
                ContentGap.Tell($"Talent {talent.id} has no skill or no cell");
                continue;
            }
            cell.Active = true;
            cell.Find("jt")!.Active = column != MiddleColumn && row != 1;
            var icon = cell.Find("btn_skill/sp_skillIcon")!.Get<UISprite>()!;
            icon.SetSkillIcon(skill.icon);
            icon.grey = level == 0;
            cell.Find("nums")!.Get<UILabel>()!.text = $"{level}/{MostOf(talent)}";
            cell.Find("btn_skill")!.Get<Button>()!.onClick = button =>
            {
                (go_skillSellect.Active, go_skillSellect.Position) = (true, button.Position);
                Choose(talent);
            };
        }
    }

    protected void Deselect() => go_skillSellect.Active = false;
}
