/*
 * Shows what can be forged for a grade and position, with the outcomes, their chances and the
 * material, and sends the request. OpenView stores the tab, HandleAfterOpenView switches it on and
 * OnTabChange shows either the forge or the page for destroying. The choice is kept as one number
 * in curSeclectGoodsId; Choose sets it, refills the positions and calls ShowRecipe. Toggles and
 * code 14 of WingMode call ShowRecipe alone, since the choice stays the same.
 */
namespace Realm.Game.Modules.Wings;

/// <summary>Forges a piece of wing equipment of a chosen grade and position. Its second tab destroys the surplus.</summary>
public sealed class WingEquipForgeView : BaseView<WingEquipForgeView>
{
    public enum OpenType { Forge, Destroy }

    /// <summary>
    /// 11 is grade 1, position 1. Choice 32 splits into grade 3 (32 / 10) and position 2 (32 % 10),
    /// which works only for positions below 10.
    /// </summary>
    const uint Tens = 10, FirstChoice = 11;
    const float Hundredths = 100;

    public override string url => "UI/Wing/WingEquipForgeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("")]                    PageHost pages;
    [Child("toggles/ckb_forge")]   UIToggle ckb_forge;
    [Child("toggles/ckb_destroy")] UIToggle ckb_destroy;
    [Child("forge")]               SceneObject forge;
    [Child("forge/grade")]         DropDown chooseGo;
    [Child("forge/positions")]     UIGrid chooseEquips;
    [Child("forge/equips")]        UIGrid equips;
    [Child("forge/uselow")]        UIToggle uselow;
    [Child("forge/usehigh")]       UIToggle usehigh;
    [Child("forge/material")]      ItemContainer material;
    [Child("forge/materialName")]  UILabel materialName;
    [Child("forge/materialCount")] UILabel materialCount;
    [Child("forge/btn_forge")]     Button btn_forge;

    OpenType type;
    /// <summary>Grade × 10 + position.</summary>
    uint curSeclectGoodsId = FirstChoice;

    List<SysWingEquipVo> wingList => field ??= BaseDataMgr.instance.GetDataListByType<SysWingEquipVo>();
    /// <summary>
    /// Keeps the order of the table's rows. The drop-down's names and its index both rely on this
    /// order.
    /// </summary>
    uint[] Grades => [.. wingList.Select(row => row.grade).Distinct()];

    static uint ChoiceOf(SysWingEquipVo row) => row.grade * Tens + row.pos;

    public void OpenView(OpenType type)
    {
        this.type = type;
        OpenView();
    }

    public override void Init()
    {
        pages.Add<WingEquipDestoryView>(place: "destroy");
        ckb_forge.onChange = ckb_destroy.onChange = OnTabChange;
        uselow.onChange = usehigh.onChange = _ => ShowRecipe();
        uselow.Set(true, notify: false);
        // A new grade starts at its first position: with grades 1, 2 and 3, index 2 gives 31.
        chooseGo.onChange = index => Choose(Grades[index] * Tens + 1);
        btn_forge.onClick = OnClickForge;
    }

    public override void RegisterUpdateHandler() => Listen(WingMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Opening on the other tab leaves the last choice alone, so a later switch to the forge
        // comes back to it.
        if (type == OpenType.Forge) curSeclectGoodsId = FirstChoice;
        (type == OpenType.Forge ? ckb_forge : ckb_destroy).ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == WingMode.UPDATE_CODE_14) ShowRecipe();
    }

    void OnTabChange(bool on)
    {
        // Both toggles report here; the one going off is ignored, and the one going on switches
        // the content.
        if (!on) return;
        forge.Active = ckb_forge.value;
        if (!forge.Active)
        {
            pages.Open<WingEquipDestoryView>();
            return;
        }
        pages.Close();
        chooseGo.Show([.. Grades.Select(grade => Word("WingEquipForgeView.Grade", grade))], Grades.IndexOf(curSeclectGoodsId / Tens));
        Choose(curSeclectGoodsId);
    }

    void Choose(uint choice)
    {
        curSeclectGoodsId = choice;
        // At most four rows of the grade are shown. A tapped cell calls Choose again, which moves
        // the mark by refilling the grid.
        chooseEquips.Fill<PositionCell, (SysWingEquipVo Row, bool IsChosen)>(
            [.. wingList.Where(row => row.grade == choice / Tens).Take(WingMode.Slots).Select(row => (row, ChoiceOf(row) == choice))],
            cell => Choose(ChoiceOf(cell.Row)));
        ShowRecipe();
    }

    void ShowRecipe()
    {
        var recipe = wingList.Find(row => ChoiceOf(row) == curSeclectGoodsId);
        // usehigh alone decides between the special and the plain columns, here and for the
        // material. A choice without a row ends up with no outcomes.
        var outcomes = (usehigh.value ? recipe?.target_special : recipe?.target) ?? [];
        // OutcomeCell reads two numbers, so shorter entries are left out.
        equips.Fill<OutcomeCell, uint[]>([.. outcomes.Where(one => one.Length >= 2)]);
        // Without an item and a count both are 0, and the count's text is then left empty.
        var (item, need) = (usehigh.value ? recipe?.goods_special : recipe?.goods) is [var id, var count, ..] ? (id, count) : default;
        // Shown first, because the name below is read back from this cell.
        material.Show(item);
        string held = $"{Nurture.Held(item)}/{need}";
        (materialName.text, materialCount.text) =
            (material.MyName, item == 0 ? "" : Nurture.Held(item) < need ? $"[c=bad]{held}[-]" : held);
    }

    /// <summary>
    /// The final 1 is isAutoBuy. The answer comes back through Fun_51_12 as code 14, which redraws
    /// the recipe.
    /// </summary>
    void OnClickForge(SceneObject go) =>
        WingControl.Instance.request12((byte)(curSeclectGoodsId / Tens), (byte)(curSeclectGoodsId % Tens), usehigh.value ? 1 : 0, 1);

    public override void OnReturn() => btn_forge.PressByKey();

    sealed class PositionCell : UIEntry<(SysWingEquipVo Row, bool IsChosen)>
    {
        [Child("icon")] UISprite icon;
        [Child("name")] UILabel name;
        [Child("on")]   SceneObject on;

        protected override void Show()
        {
            icon.SetItemIcon(data.Row.icon);
            (name.text, on.Active) = (data.Row.name, data.IsChosen);
        }
    }

    /// <summary>[piece, its chance in hundredths of a percent]</summary>
    sealed class OutcomeCell : UIEntry<uint[]>
    {
        [Child("cell")] ItemContainer cell;
        [Child("name")] UILabel name;
        [Child("rate")] UILabel rate;

        protected override void Show()
        {
            // The cell has to be filled before its colour and name are read. A chance of 1250 is
            // written as 12.5%.
            cell.Show(data[0]);
            (name.text, rate.text) = (ColorUtils.GetEquipColor(cell.MyColor, cell.MyName), $"{data[1] / Hundredths}%");
        }
    }
}
