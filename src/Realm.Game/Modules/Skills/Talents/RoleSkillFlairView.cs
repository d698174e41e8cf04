/*
 * Shows the player's talents and lets them be learned or reset. Opening it asks the server for the
 * panel and at once draws the tree from what RoleSkillFlairMode holds; the answer arrives later
 * through DataUpdated and redraws it. The base class handles the type buttons and cells and
 * reports a selection through Choose, which stores it in curVo for UpdateInfo and the learn
 * button. Nothing is changed locally on a click: learning and resetting only send requests.
 */
namespace Realm.Game.Modules.Skills.Talents;

/// <summary>The talent page: three types, the tree of the chosen one, and the details of a talent.</summary>
public sealed class RoleSkillFlairView : TalentTreeView<RoleSkillFlairView>
{
    const uint PointItem = 100096, ResetItem = 100092, ResetPrice = 5073;
    const int SpareResetItems = 2;

    [Child("togs/sellect/lab_num")]                  UILabel lab_sellectNums;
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
    /// <summary>
    /// Null after a change of type, until a cell is clicked; the details are hidden meanwhile.
    /// </summary>
    SysSkillFlair? curVo;

    static RoleSkillFlairMode Mode => RoleSkillFlairMode.Instance;

    public override void Init()
    {
        base.Init();
        // The button lies under go_info, which UpdateInfo hides while curVo is null, so a click
        // finds a talent chosen.
        btn_learn.onClick = _ => RoleSkillFlairControl.Instance.Send_176_3(curVo!.id);
        btn_get.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
        btn_reset.onClick = OnReset;
        sp_point.SetItemIcon(PointItem);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        RoleSkillFlairControl.Instance.Send_176_1();
        // Must come before ShowFirst: it sets curType to 0, and without that a page reopened on
        // type 1 would take the click as a repeat and return before drawing.
        InitDate();
        ShowFirst();
    }

    public void InitDate() => FillTree();

    public override void DataUpdated(object sender, int code)
    {
        // The code is ignored, since a change of points or levels can alter both the details and
        // the cells. The chosen talent stays chosen.
        UpdateInfo();
        UpdateSkillInfo();
    }

    protected override uint LevelOf(SysSkillFlair talent) => Mode.GetCurSkillLvl(talent.id);

    protected override void Choose(SysSkillFlair? talent)
    {
        curVo = talent;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        lab_sellectNums.text = Word("RoleSkillFlairView_1000", Mode.GetCurPutPoint(curType));
        lab_havPoint.text = Mode.info.flairPoint.ToString();
        uint level = Mode.GetCurSkillLvl(curVo?.id ?? 0);
        var curSkillVo = SkillOf(curVo, level);
        (go_none.Active, go_info.Active) = (curSkillVo == null, curSkillVo != null);
        // The two point labels above are filled even when no talent is chosen; everything below
        // needs one with a skill.
        if (curVo == null || curSkillVo == null) return;
        sp_curIcon.SetSkillIcon(curSkillVo.icon);
        (lab_curName.text, lab_nowDesc.text) = (curSkillVo.name, curSkillVo.desc);
        lab_curLvl.text = level > 0 ? $"{level}/{RoleSkillFlairMode.LevelsOf(curVo)}" : Word("RoleSkillFlairView_1100");
        lab_nextName.text = Word(level > 0 ? "RoleSkillFlairView_1300" : "RoleSkillFlairView_1200");

        // Null at the last open level. Then go_max replaces the next level and its conditions, and
        // both comparisons with the cost are false, so neither button shows. With a cost of 2, 1
        // free point shows btn_get and 2 show btn_learn.
        int? cost = Mode.CostOf(curVo);
        go_next.Active = lab_condition.Owner.Active = cost != null;
        go_max.Active = cost == null;
        (btn_learn.Owner.Active, btn_get.Owner.Active) = (Mode.info.flairPoint >= cost, Mode.info.flairPoint < cost);
        if (cost == null) return;
        // A learned talent previews the skill that follows its current one. An unlearned one
        // already shows level 1 as its current text, so here it previews the highest level open to
        // the player, such as skill_id[4] where 5 are open.
        lab_nextDesc.text = (level > 0 ? RoleSkillModel.Row(curSkillVo.next) : SkillOf(curVo, RoleSkillFlairMode.LevelsOf(curVo)))?.desc ?? "";
        lab_learn.text = Word(level > 0 ? "RoleSkillFlairView_1800" : "RoleSkillFlairView_1700");
        lab_condition.text = Conditions(curVo, cost.Value);
        // Too few free points need no test here, because the button is hidden in that case.
        btn_learn.onlyRefuses = !Mode.HasTypePoints(curVo) || !Mode.HasPrerequisite(curVo);
    }

    string Conditions(SysSkillFlair talent, int cost)
    {
        static string Ink(bool met) => met ? "[00c12a]" : "[db0606]";
        string text = "[daccba]";
        // The names and spent points of curType serve for the talent, as the tree shows only
        // talents of that type.
        if (talent.flair_all >= 1)
            text += Word("RoleSkillFlairView_1400", names[curType.Less(1)], talent.flair_all,
                $"{Ink(Mode.HasTypePoints(talent))}({Mode.GetCurPutPoint(curType)}/{talent.flair_all}") + "\n";
        // The needed talent is looked up among those of the player's job and named after its level
        // 1 skill, whatever level is required.
        if (SkillOf(myList.Find(other => other.id == talent.up_flair), 1) is { } before)
            text += Word("RoleSkillFlairView_1500", before.name,
                $"{Ink(Mode.HasPrerequisite(talent))}Lv. {talent.up_lvl.FirstOrDefault()}") + "\n";
        return text + Word("RoleSkillFlairView_1600", Ink(Mode.info.flairPoint >= cost) + cost);
    }

    static void OnReset(SceneObject go)
    {
        string item = BaseDataMgr.instance.getGoodsVo(ResetItem)?.name ?? "";
        uint price = BaseDataMgr.instance.GetDataById<SysPriceVo>(ResetPrice)?.diam.FirstOrDefault() ?? 0;
        // The number of reset items owned picks only the wording: with 0 or 1 the question also
        // names the price, from 2 on just the item. Both send the same request.
        var (question, ok, cancel) = RoleSkillModel.Owned(ResetItem) < SpareResetItems
            ? (Word("RoleSkillFlairView_400", item, price), "RoleSkillFlairView_500", "RoleSkillFlairView_600")
            : (Word("RoleSkillFlairView_100", item), "RoleSkillFlairView_200", "RoleSkillFlairView_300");
        ConfirmMgr.Instance.ShowSelectOneAlert(question, ConfirmCommands.SELECT_ONE, RoleSkillFlairControl.Instance.Send_176_4, Word(ok),
            null, Word(cancel));
    }
}
