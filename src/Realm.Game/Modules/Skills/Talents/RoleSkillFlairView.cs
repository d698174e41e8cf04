namespace Realm.Game.Modules.Skills.Talents;

/// <summary>The talent page: three types, the tree of the chosen one, and the details of a talent.</summary>
public sealed class RoleSkillFlairView : BaseView<RoleSkillFlairView>
{
    const uint PointItem = 100096, ResetItem = 100092, ResetPrice = 5073, Experience = 900000;
    const int Columns = 3, MiddleColumn = 2, SpareResetItems = 2;

    [Child("togs/1")]                                Button btn_att;
    [Child("togs/2")]                                Button btn_def;
    [Child("togs/3")]                                Button btn_all;
    [Child("togs/sellect")]                          SceneObject go_sellect;
    [Child("togs/sellect/lab_name")]                 UILabel lab_sellectname;
    [Child("togs/sellect/icon")]                     UISprite sp_sellectIcon;
    [Child("togs/sellect/lab_num")]                  UILabel lab_sellectNums;
    [Child("right/scrollview/grid")]                 UIGrid gri_skill;
    [Child("right/scrollview")]                      UIScrollView sc_skill;
    [Child("right/scrollview/skillSellect")]         SceneObject go_skillSellect;
    [Child("info")]                                  SceneObject go_info;
    [Child("info/sp_skillIcon")]                     UISprite sp_curIcon;
    [Child("info/lab_name")]                         UILabel lab_curName;
    [Child("info/go_learn")]                         UILabel lab_curLvl;
    [Child("info/go_now/sc_descNow/lab_descNow")]    UILabel lab_nowDesc;
    [Child("info/go_next")]                          SceneObject go_next;
    [Child("info/go_next/lab_name")]                 UILabel lab_nextName;
    [Child("info/go_next/sc_descNext/lab_descNext")] UILabel lab_nextDesc;
    [Child("info/lab_condition")]                    UILabel lab_condition;
    [Child("info/btn_learn")]                        Button btn_learn;
    [Child("info/btn_learn/label")]                  UILabel lab_learn;
    [Child("info/btn_get")]                          Button btn_get;
    [Child("info/go_max")]                           SceneObject go_max;
    [Child("go_none")]                               SceneObject go_none;
    [Child("lab_hav")]                               UILabel lab_havPoint;
    [Child("lab_hav/sp_costIcon")]                   UISprite sp_point;
    [Child("btn_reset")]                             Button btn_reset;

    readonly string[] names = [Word("RoleSkillFlairView_700"), Word("RoleSkillFlairView_800"), Word("RoleSkillFlairView_900")];
    uint curType;
    SysSkillFlair? curVo;
    List<SysSkillFlair> myList = [];
    /// <summary>By row and column.</summary>
    SceneObject[][] items = [];

    static RoleSkillFlairMode Mode => RoleSkillFlairMode.Instance;

    public override void Init()
    {
        btn_att.onClick = btn_def.onClick = btn_all.onClick = TogOnClick;
        btn_learn.onClick = _ => RoleSkillFlairControl.Instance.Send_176_3(curVo!.id);
        btn_get.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(Experience);
        btn_reset.onClick = OnReset;
        sp_point.SetItemIcon(PointItem);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        RoleSkillFlairControl.Instance.Send_176_1();
        InitDate();
        TogOnClick(btn_att.Owner);
    }

    public override void HandleBeforeCloseView() => curType = 0;

    public override void DataUpdated(object sender, int code)
    {
        UpdateInfo();
        UpdateSkillInfo();
    }

    /// <summary>The first column of the job's first type says how many rows there are.</summary>
    public void InitDate()
    {
        myList = RoleSkillFlairMode.OfMyJob;
        int max = myList.Count(talent => talent is { job: not 0, flair_type: 1, pos: [1, ..] });
        var rows = gri_skill.Owner;
        items = [.. Enumerable.Range(0, max).Select(row => RoleSkillLearnView.Made(rows, rows.Children[0], row))
            .Select(row => Enumerable.Range(0, Columns).Select(column => row.Find(column.ToString())!).ToArray())];
        rows.Children[0].Active = max > 0;
        gri_skill.Reposition();
    }

    public void TogOnClick(SceneObject go)
    {
        if (go.Name == curType.ToString()) return;
        (curType, curVo) = (uint.Parse(go.Name), null);
        go_sellect.LocalPosition = go.LocalPosition;
        sp_sellectIcon.SetCommon($"tf_icon_{curType}");
        lab_sellectname.text = names[curType.Less(1)];
        go_skillSellect.Active = false;
        UpdateSkillInfo();
        UpdateInfo();
        sc_skill.InvalidateBounds();
    }

    /// <summary>The skill of a talent's level; of the first while it is not learned.</summary>
    static SysSkillBaseVo? SkillOf(SysSkillFlair? talent, long level) =>
        RoleSkillModel.Row(talent?.skill_id.ElementAtOrDefault((int)Math.Max(0, level - 1)) ?? 0);

    public void UpdateSkillInfo()
    {
        foreach (var cell in items.SelectMany(row => row)) cell.Active = false;
        foreach (var talent in myList.Where(talent => talent.flair_type == curType))
        {
            uint level = Mode.GetCurSkillLvl(talent.id);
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
            cell.Find("nums")!.Get<UILabel>()!.text = $"{level}/{RoleSkillFlairMode.LevelsOf(talent)}";
            cell.Find("btn_skill")!.Get<Button>()!.onClick = button =>
            {
                (curVo, go_skillSellect.Active, go_skillSellect.Position) = (talent, true, button.Position);
                UpdateInfo();
            };
        }
    }

    public void UpdateInfo()
    {
        lab_sellectNums.text = Word("RoleSkillFlairView_1000", Mode.GetCurPutPoint(curType));
        lab_havPoint.text = Mode.info.flairPoint.ToString();
        uint level = Mode.GetCurSkillLvl(curVo?.id ?? 0);
        var curSkillVo = SkillOf(curVo, level);
        (go_none.Active, go_info.Active) = (curSkillVo == null, curSkillVo != null);
        if (curVo == null || curSkillVo == null) return;
        sp_curIcon.SetSkillIcon(curSkillVo.icon);
        (lab_curName.text, lab_nowDesc.text) = (curSkillVo.name, curSkillVo.desc);
        lab_curLvl.text = level > 0 ? $"{level}/{RoleSkillFlairMode.LevelsOf(curVo)}" : Word("RoleSkillFlairView_1100");
        lab_nextName.text = Word(level > 0 ? "RoleSkillFlairView_1300" : "RoleSkillFlairView_1200");

        int? cost = Mode.CostOf(curVo);
        go_next.Active = lab_condition.Owner.Active = cost != null;
        go_max.Active = cost == null;
        (btn_learn.Owner.Active, btn_get.Owner.Active) = (Mode.info.flairPoint >= cost, Mode.info.flairPoint < cost);
        if (cost == null) return;
        lab_nextDesc.text = (level > 0 ? RoleSkillModel.Row(curSkillVo.next) : SkillOf(curVo, RoleSkillFlairMode.LevelsOf(curVo)))?.desc ?? "";
        lab_learn.text = Word(level > 0 ? "RoleSkillFlairView_1800" : "RoleSkillFlairView_1700");
        lab_condition.text = Conditions(curVo, cost.Value);
        btn_learn.onlyRefuses = !Mode.HasTypePoints(curVo) || !Mode.HasPrerequisite(curVo);
    }

    string Conditions(SysSkillFlair talent, int cost)
    {
        static string Ink(bool met) => met ? "[00c12a]" : "[db0606]";
        string text = "[daccba]";
        if (talent.flair_all >= 1)
            text += Word("RoleSkillFlairView_1400", names[curType.Less(1)], talent.flair_all,
                $"{Ink(Mode.HasTypePoints(talent))}({Mode.GetCurPutPoint(curType)}/{talent.flair_all}") + "\n";
        if (SkillOf(myList.Find(other => other.id == talent.up_flair), 1) is { } before)
            text += Word("RoleSkillFlairView_1500", before.name,
                $"{Ink(Mode.HasPrerequisite(talent))}Lv. {talent.up_lvl.FirstOrDefault()}") + "\n";
        return text + Word("RoleSkillFlairView_1600", Ink(Mode.info.flairPoint >= cost) + cost);
    }

    static void OnReset(SceneObject go)
    {
        string item = BaseDataMgr.instance.getGoodsVo(ResetItem)?.name ?? "";
        uint price = BaseDataMgr.instance.GetDataById<SysPriceVo>(ResetPrice)?.diam.FirstOrDefault() ?? 0;
        var (question, ok, cancel) = RoleSkillModel.Owned(ResetItem) < SpareResetItems
            ? (Word("RoleSkillFlairView_400", item, price), "RoleSkillFlairView_500", "RoleSkillFlairView_600")
            : (Word("RoleSkillFlairView_100", item), "RoleSkillFlairView_200", "RoleSkillFlairView_300");
        ConfirmMgr.Instance.ShowSelectOneAlert(question, ConfirmCommands.SELECT_ONE, RoleSkillFlairControl.Instance.Send_176_4, Word(ok),
            null, Word(cancel));
    }
}
