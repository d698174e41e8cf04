namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The talents that the second change opens, each at its highest level.</summary>
public sealed class ChangeJob2PreView : BaseView<ChangeJob2PreView>
{
    const int Columns = 3, MiddleColumn = 2, FirstType = 1;

    public override string url => "UI/ChangeJob/ChangeJob2PreView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("togs/1")]                        Button btn_att;
    [Child("togs/2")]                        Button btn_def;
    [Child("togs/3")]                        Button btn_all;
    [Child("togs/sellect")]                  SceneObject go_sellect;
    [Child("togs/sellect/lab_name")]         UILabel lab_sellectname;
    [Child("togs/sellect/icon")]             UISprite sp_sellectIcon;
    [Child("right/scrollview")]              UIScrollView sc_skill;
    [Child("right/scrollview/grid")]         UIGrid gri_skill;
    [Child("right/scrollview/skillSellect")] SceneObject go_skillSellect;
    [Child("hint")]                          SceneObject hint;
    [Child("skillTips")]                     SceneObject skillTips;
    [Child("skillTips/bg/mask")]             Button mask;
    [Child("skillTips/sp_skillIcon")]        UISprite skillIcon2;
    [Child("skillTips/lab_name")]            UILabel skillName;
    [Child("skillTips/go_learn")]            UILabel skillLevel;
    [Child("skillTips/go_now/lab_descNow")]  UILabel skillDesc;

    uint curType;
    List<SysSkillFlair> myList = [];
    /// <summary>By row and column.</summary>
    SceneObject[][] items = [];

    public override void Init()
    {
        btn_att.onClick = btn_def.onClick = btn_all.onClick = TogOnClick;
        mask.onClick = _ => ShowDetails(false);
    }

    public override void HandleAfterOpenView()
    {
        curType = 0;
        InitData();
        TogOnClick(btn_att.Owner);
    }

    void ShowDetails(bool shown) => (skillTips.Active, go_skillSellect.Active, hint.Active) = (shown, shown, !shown);

    /// <summary>The first column of the job's first type says how many rows there are.</summary>
    public void InitData()
    {
        byte job = MeVo.instance.job;
        var allList = BaseDataMgr.instance.GetDataListByType<SysSkillFlair>();
        int max = allList.Count(talent => talent.job == job && talent is { flair_type: FirstType, pos: [1, ..] });
        myList = allList.FindAll(talent => talent.job == job || talent.job == 0);
        items = [.. (VoUtils.GetGameObjList(gri_skill, max) ?? [])
            .Select(static row => Enumerable.Range(0, Columns).Select(column => row.Find(column.ToString())!).ToArray())];
    }

    public void TogOnClick(SceneObject go)
    {
        if (go.Name == curType.ToString()) return;
        curType = uint.Parse(go.Name);
        go_sellect.LocalPosition = go.LocalPosition;
        sp_sellectIcon.SetCommon($"tf_icon_{curType}");
        lab_sellectname.text = go.Find("lab_name")?.Get<UILabel>()?.text ?? "";
        ShowDetails(false);
        UpdateSkillInfo();
        sc_skill.InvalidateBounds();
    }

    public void UpdateSkillInfo()
    {
        foreach (var cell in items.SelectMany(static row => row)) cell.Active = false;
        foreach (var talent in myList.Where(talent => talent.flair_type == curType))
        {
            // One that has no place in the tree is left out.
            if (talent.pos is not [var column, var row, ..] || RoleSkillModel.Row(talent.skill_id.LastOrDefault()) is not { } top
                || items.ElementAtOrDefault(row - 1)?.ElementAtOrDefault(column - 1) is not { } cell) continue;
            int levels = talent.skill_id.Length;
            cell.Active = true;
            cell.Find("jt")!.Active = column != MiddleColumn && row != 1;
            cell.Find("btn_skill/sp_skillIcon")!.Get<UISprite>()!.SetSkillIcon(top.icon);
            cell.Find("nums")!.Get<UILabel>()!.text = $"{levels}/{levels}";
            cell.Find("btn_skill")!.Get<Button>()!.onClick = button =>
            {
                ShowDetails(true);
                go_skillSellect.Position = button.Position;
                (skillName.text, skillLevel.text, skillDesc.text) = (top.name, $"{levels}/{levels}", top.desc);
                skillIcon2.SetSkillIcon(top.icon);
            };
        }
    }
}
