/*
 * Fills a card about one guardian item and offers to put it on, take it off or combine it.
 * openViewByGoodsId keeps its arguments in fields and opens the window; HandleAfterOpenView reads
 * them and fills section after section, with the layout last. The two sealed classes differ only
 * in their layer; the work is done in the generic base. isShowUse_tips and bagId together decide
 * whose progress is shown and which buttons appear, and wearing and taking off go out through
 * GuarderControl.
 */
namespace Realm.Game.Modules.Growth.Guardians;

/// <summary>
/// Explains a guardian: how strong it is now, on its next level and at the top, and what it can do. From here
/// it is put on and taken off.
/// </summary>
public sealed class GuardTipsView : GuardTipsBase<GuardTipsView>
{
    public override ViewLayer layerType => ViewLayer.TopLayer;
}

/// <summary>The same card among other windows.</summary>
public sealed class GuardTips : GuardTipsBase<GuardTips>
{
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
}

/// <summary>What both have in common.</summary>
public abstract class GuardTipsBase<T> : BaseView<T> where T : class, new()
{
    const int GuardianPage = (int)SynthesisView.PageType.guard;
    const string Combinable = "1";

    public override string url => "UI/Tips/GoodsTips/GuardTipsView.assetbundle";
    public override bool isDestroy => true;
    public override bool IsShowMoney => false;
    public override bool CanCloseByMask => true;

    const string Sections = "panel/table/";

    [Child("lab_name")]                      UILabel lab_name;
    [Child("item")]                          ItemContainer item;
    [Child("ImageView/model")]               TurningModel model;
    [Child("ImageView/itemName")]            UILabel itemName;
    [Child("panel")]                         UIScrollView panel;
    [Child("panel/table")]                   UITable table;
    [Child(Sections + "baseAttr/lab")]       UILabel baseNames;
    [Child(Sections + "baseAttr/value")]     UILabel baseValues;
    [Child(Sections + "growAttr")]           SceneObject growAttr;
    [Child(Sections + "growAttr/curLvl")]    UILabel curLvl;
    [Child(Sections + "growAttr/slider")]    UISlider slider;
    [Child(Sections + "growAttr/slider/label")] UILabel sliderText;
    [Child(Sections + "growAttr/lab")]       UILabel grownNames;
    [Child(Sections + "growAttr/value")]     UILabel grownValues;
    [Child(Sections + "growAttr/nextLvl")]   UILabel nextLvl;
    [Child(Sections + "growAttr/nextLvl/value")]  UILabel nextValues;
    [Child(Sections + "growAttr/nextLvl/value2")] UILabel topValues;
    [Child(Sections + "skill")]              SceneObject skill;
    [Child(Sections + "skill/desc")]         UILabel skillText;
    [Child(Sections + "OutPut")]             SceneObject OutPut;
    [Child(Sections + "OutPut/Grid")]        UIGrid sources;
    [Child("grid")]                          UIGrid buttons;
    [Child("grid/btn_active")]               Button btn_active;
    [Child("grid/btn_active/label")]         UILabel activeText;
    [Child("grid/btn_combine")]              Button btn_combine;

    uint currentGoodsId, growLvl, bagId;
    /// <summary>It lies in the bag and can be put on.</summary>
    bool isShowUse_tips;

    static GuarderMode Mode => GuarderMode.Instance;

    /// <param name="level">0 for a guardian that nobody owns.</param>
    /// <param name="bagId">The number of the very guardian, in the bag or worn; 0 for none.</param>
    public void openViewByGoodsId(uint goodsId, PopupRule rule, uint level, float clickX, float clickY, bool isShowUse_tips, uint bagId)
    {
        (currentGoodsId, growLvl, this.isShowUse_tips, this.bagId) = (goodsId, level, isShowUse_tips, bagId);
        OpenView();
    }

    public override void Init()
    {
        btn_active.onClick = OnActive;
        btn_combine.onClick = OnCombine;
    }

    public override void HandleAfterOpenView()
    {
        if (BaseDataMgr.instance.getGoodsVo(currentGoodsId) is not { } goods) return;
        (lab_name.text, itemName.text) = (ColorUtils.GetGoodsColorName(goods), goods.name);
        item.initContainer();
        item.SetGuard(currentGoodsId, growLvl);
        item.updateGoodsSprite();
        item.onClick = null;
        uint id = Mode.GetGuraderIdByItem(currentGoodsId);
        var row = BaseDataMgr.instance.GetDataById<SysGuarder>(id);
        InitBaseAttr(id, row);
        InitGrowAttr(id);
        InitSkillDesc(row);
        ShowSources();
        ShowButtons(goods);
        // A missing row clears the model; InitBaseAttr and InitSkillDesc accept the null as well.
        if (row == null) model.Clear();
        else model.Show(DisplayCreater.CreateGuarder(id, false, null, false));
        // Sections were switched on or off and texts changed their heights, so the layout comes
        // after all of them, and the scroll reset after the layout.
        table.Reposition();
        panel.ResetPosition();
    }

    // ---- what it gives

    static void Write(UILabel names, UILabel values, List<uint[]> rows) => VoUtils.FormatAttr(rows, names, values, "{0}:", "{0}");

    /// <summary>
    /// Gives values without their names, so they can only be matched line by line: the rows of each
    /// level need the same order of attributes.
    /// </summary>
    static string Values(List<uint[]> rows) => string.Join('\n', rows.Select(row => VoUtils.GetAttr(row[1], (ulong)row[0])));

    void InitBaseAttr(uint id, SysGuarder? row)
    {
        Dictionary<uint, uint> sum = PlayerConst.AddAttr([], row?.attribute ?? []);
        // At level 0 the growth section is hidden, so the growth of that level is added to the
        // base values here. The call relies on AddAttr changing the dictionary it is given, for
        // its result is not used.
        if (growLvl == 0) PlayerConst.AddAttr(sum, [.. Mode.GetGrowAttr(id, 0)]);
        Write(baseNames, baseValues, [.. sum.Select(pair => new[] { pair.Key, pair.Value })]);
    }

    void InitGrowAttr(uint id)
    {
        growAttr.Active = growLvl != 0;
        if (growLvl == 0) return;
        uint top = Mode.GetGuardMaxLvl(id);
        curLvl.text = Word("GuardTipsView.Level", growLvl);
        Write(grownNames, grownValues, Mode.GetGrowAttr(id, (int)growLvl));
        nextLvl.Owner.Active = growLvl < top;
        // At the top there is no next level: the bar is full, and the labels under nextLvl can
        // stay unwritten because they are hidden with it. Below the top, level 4 of 10 shows the
        // values of levels 4, 5 and 10.
        if (growLvl >= top)
        {
            (slider.value, sliderText.text) = (1, Word("GuardTipsView_400"));
            return;
        }
        nextLvl.text = Word("GuardTipsView_500", growLvl + 1);
        nextValues.text = Values(Mode.GetGrowAttr(id, (int)growLvl + 1));
        topValues.text = Word("GuardTipsView_600", Values(Mode.GetGrowAttr(id, (int)top)));
        // Needed finds the step by the level that is shown and gives 0 when the table has none.
        slider.ShowProgress(Mode.GetGuardExp(id, Own()), Needed(id));
    }

    /// <summary>The very guardian that is shown, if the player has it.</summary>
    PGoods? Own()
    {
        // With isShowUse_tips set, bagId is looked up in the bag, otherwise among the worn
        // guardians by id.
        var own = isShowUse_tips ? GoodsMode.Instance.GetGoodsInPos(bagId)
            : Mode.GetGuarderList().Find(worn => worn.guarder.id == bagId)?.guarder;
        // What was found must be of the kind that is shown. If nothing is there, or something
        // else, the result is null, so no other guardian's progress appears on this card.
        return own?.goodsId == currentGoodsId ? own : null;
    }

    /// <summary>What leads from the level that is shown to the next, whoever is worn.</summary>
    uint Needed(uint id) => BaseDataMgr.instance.GetDataById<SysGuarder>(id) is { } row
        ? BaseDataMgr.instance.GetDataListByType<SysGuarderExp>().Find(step => step.id == row.type && step.level == growLvl)?.exp ?? 0 : 0;

    void InitSkillDesc(SysGuarder? row)
    {
        // The pattern is false for a null row as well as for an empty skill list. A skill without
        // a row of its own leaves a blank line in the text.
        skill.Active = row is { skill.Length: > 0 };
        var texts = (row?.skill ?? []).Select(one => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(one)?.desc ?? "");
        skillText.text = string.Join('\n', texts);
    }

    // ---- where it comes from

    void ShowSources()
    {
        var listed = GoodsSource.Listed(GameUtils.GetGoodsData(currentGoodsId), "GuardTipsView_700", hidesSealed: false, Follow,
            "GuardTipsView_900");
        OutPut.Active = listed.Count > 0;
        sources.Fill<SourceLine, GoodsSource>(listed);
    }

    void Follow(GuideSourceItemVO source)
    {
        // The card stays open when PopSourceItem returns false.
        if (GameUtils.PopSourceItem(source, currentGoodsId)) CloseView();
    }

    // ---- what can be done

    void ShowButtons(SysItemVo goods)
    {
        // There are three cases: from the bag the button puts on, for a worn guardian it takes
        // off, and for one that is only looked at, such as with bagId 0, there is no button and so
        // no combining either.
        bool isWorn = !isShowUse_tips && bagId != 0 && Mode.IsMyQuarder(bagId);
        btn_active.Owner.Active = isShowUse_tips || isWorn;
        btn_combine.Owner.Active = btn_active.Owner.Active && goods.show == Combinable;
        activeText.text = Word(isShowUse_tips ? "GuardTipsView_200" : "GuardTipsView_300");
        buttons.Reposition();
    }

    public override void OnReturn()
    {
        if (btn_active.Owner.Active) btn_active.PressByKey();
    }

    void OnActive(SceneObject sender)
    {
        // Taking off is requested without a check. Putting on compares the change of job first:
        // with reborn 2 and ChangeJobLevel 1 the error is shown and the card stays open. Without a
        // guardian row there is nothing to compare, and the request goes out.
        if (!isShowUse_tips) GuarderControl.Instance.Request_170_4(bagId);
        else if (BaseDataMgr.instance.GetDataById<SysGuarder>(Mode.GetGuraderIdByItem(currentGoodsId)) is { } row
            && MeVo.instance.ChangeJobLevel < row.reborn)
        {
            MessageManager.ShowError(Word("GuardTipsView_100", row.reborn));
            return;
        }
        else GuarderControl.Instance.RequestWearGuard(bagId);
        CloseView();
    }

    void OnCombine(SceneObject sender)
    {
        // The number is copied first, so that the jump does not read a field of a view that is
        // already closed.
        uint goods = currentGoodsId;
        CloseView();
        GoodsView.Instance.SkipCompound(GuardianPage, goods);
    }
}
