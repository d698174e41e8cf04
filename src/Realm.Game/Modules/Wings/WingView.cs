/*
 * Runs the wing window: it picks the tab, draws grade, stars, price and power, and answers news
 * from the wing and goods modes. Opening draws what is already known and asks the server for the
 * record, whose arrival comes back through DataUpdated and redraws the window. WingNow draws
 * everything that hangs on the grade, while OnAdvanced handles the smaller step of a single
 * advance. Both lean on jinjiechenggong and oldStar, the values last drawn, to tell whether grade
 * or star has changed, so these must be compared before they are overwritten.
 */
namespace Realm.Game.Modules.Wings;

public enum WingViewType { Wing, Equip, Appearance }

/// <summary>The wing window: the worn figure with its four pieces, its stars, and the tab of all figures.</summary>
public sealed partial class WingView : BaseView<WingView>
{
    /// <summary>
    /// At this grade the advance panel gives way to allDone. Mode.IsMax is a separate test, for
    /// when no next star is found, and hides the buttons and the price.
    /// </summary>
    public const int MaxGrade = 15;
    /// <summary>The sub-type that opens the page of fed items.</summary>
    public const int ItemPage = 2;

    const string Left = "advanced/left/", Right = "advanced/right/", Advance = Right + "new/advance/", StarEffect = "30063";
    /// <summary>Stands there in grey while none is worn.</summary>
    const uint WingModeId = 10001;
    /// <summary>
    /// The first bound is exclusive and the second inclusive: the gift is offered up to grade 3,
    /// the dot on the advance button up to grade 5.
    /// </summary>
    const int GiftBelowGrade = 4, LastGradeWithDot = 5;
    const byte Gift = 6;
    const float StarSeconds = 1, Dull = 0.5f;

    public override string url => "UI/Wing/WingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.Wings;

    [Child("")]                                PageHost pages;
    [Child("toggles/ckb_wing")]                UIToggle ckb_wing;
    [Child("toggles/ckb_wing/hhhd")]           RedDot advanceDot;
    [Child("toggles/ckb_appearance")]          UIToggle ckb_appearance;
    [Child("toggles/ckb_appearance/hhhd")]     RedDot appearanceDot;
    [Child("advanced")]                        SceneObject advanced;
    [Child("advanced/none")]                   Button btn_none;
    [Child("advanced/btn_upLvlTips")]          SceneObject btn_gift;
    [Child(Left + "modelContainer")]           TurningModel RoleModel;
    [Child(Left + "name")]                     SceneObject plate;
    [Child(Right + "zhanli")]                  PowerLabel power;
    [Child(Right + "TogS/t_Arr")]              UIToggle t_Arr;
    [Child(Right + "TogS/t_Item")]             UIToggle t_Item;
    [Child(Right + "TogS/t_Item/hhhd")]        RedDot itemDot;
    [Child(Right + "new")]                     SceneObject advancePage;
    [Child(Right + "item")]                    SceneObject itemPage;
    [Child(Right + "new/attr/ScrollView/Grid")] UIGrid attributes;
    [Child(Right + "new/none")]                SceneObject allDone;
    [Child(Right + "new/advance")]             SceneObject advance;
    [Child(Advance + "star")]                  SceneObject stars;
    [Child(Advance + "starEffect")]            EffectSlot starEffect;
    [Child(Advance + "zhi")]                   UISlider bar;
    [Child(Advance + "zhi/lvl")]               UILabel lab_level;
    [Child(Advance + "zhi/txt")]               UILabel lab_exp;
    [Child(Advance + "use")]                   Cost use;
    [Child(Advance + "max")]                   SceneObject max;

    WingViewType subViewType;
    int subType = 1;
    /// <summary>The grade and the star that are shown.</summary>
    int jinjiechenggong, oldStar;

    static WingMode Mode => WingMode.Instance;
    /// <summary>
    /// Before the first answer each read makes a new empty record. Readers need no null check, but
    /// a value written to it would be lost.
    /// </summary>
    static WingInfoMsg_51_1 winginfo => Mode.winginfo ?? new();
    /// <summary>
    /// The row of the next star, so name, price and needed experience are those of the step ahead.
    /// Null until the record has come.
    /// </summary>
    static SysWingGrowVo? wingnow => Mode.CurSysGrow;
    static SysWingVo? wingVo => BaseDataMgr.instance.GetDataById<SysWingVo>(MeVo.instance.WingId);

    /// <param name="subType">For the figures, the item whose figure is to be shown.</param>
    public void OpenView(WingViewType subViewType, int subType)
    {
        (this.subViewType, this.subType) = (subViewType, subType);
        // Comes after the fields are set, because the choice of tab and page reads them.
        OpenView();
    }

    public override void Init()
    {
        pages.Add<WingApperanceView>(place: "appearance");
        // Both toggles share one handler, which looks at the toggles' values and not at which of
        // them called.
        ckb_wing.onChange = ckb_appearance.onChange = OnStateChange;
        t_Arr.onChange = t_Item.onChange = OnStateChangeRight;
        btn_none.onClick = _ => ckb_appearance.ForceOn();
        InitAdvancing();
        InitEquipment();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The bag is closed and a former player's consent to buy is dropped before anything is
        // drawn. The tab is chosen last, over contents that are already filled.
        CloseBag();
        ForgetOthers();
        WingControl.Instance.request1();
        loadRoleMode();
        ShowAll();
        OpenViewHelper();
    }

    /// <summary>
    /// Equip has no tab of its own: it keeps the figures if they are on and otherwise takes the
    /// wing tab.
    /// </summary>
    void OpenViewHelper() =>
        (subViewType == WingViewType.Appearance || subViewType == WingViewType.Equip && ckb_appearance.value ? ckb_appearance : ckb_wing)
            .ForceOn();

    // ---- tabs

    public void OnStateChange(bool on)
    {
        // The toggle that goes off reports too; only the one that goes on may switch the tab.
        if (!on) return;
        advanced.Active = ckb_wing.value;
        if (!ckb_wing.value)
        {
            // An automatic advance must not go on spending behind the other tab.
            OnStopClick(null);
            pages.Open<WingApperanceView>(page => page.OpenView(subType));
            return;
        }
        pages.Close();
        // Returns to the page asked for at opening, even if the player had since turned to the
        // other one.
        UpdateSubType();
    }

    void UpdateSubType() => (subType == ItemPage ? t_Item : t_Arr).ForceOn();

    public void OnStateChangeRight(bool on)
    {
        if (on) (advancePage.Active, itemPage.Active) = (t_Arr.value, t_Item.value);
    }

    // ---- news

    public override void DataUpdated(object sender, int code)
    {
        // The sender is matched along with the code, since the two modes number their codes
        // separately.
        switch (sender, code)
        {
            case (WingMode, WingMode.UPDATE_CODE_1): ShowAll(); break;
            case (WingMode, WingMode.UPDATE_CODE_2): OnAdvanced(); break;
            case (WingMode, WingMode.UPDATE_CODE_3 or WingMode.UPDATE_CODE_4): OnFed(code); break;
            case (WingMode, WingMode.UPDATE_CODE_8): UpdateGoodsNum(); break;
            case (WingMode, WingMode.UPDATE_CODE_9):
                loadRoleMode();
                WingNow();
                break;
            // A piece put on, a new figure and a change in the bag can each alter slots, fed
            // items, power and dots, so all of these are redrawn.
            case (WingMode, WingMode.UPDATE_CODE_10 or WingMode.UPDATE_CODE_13) or (GoodsMode, GoodsMode.UPDATE_GOODS):
                UpdateWingEquip();
                UpItemInfo(all: true);
                ItemSAttr();
                UpdateTips();
                break;
        }
    }

    void ShowAll()
    {
        WingNow();
        UpdateWingEquipInfo();
        UpdateWingEquip();
        UpItemInfo(all: true);
    }

    void OnAdvanced()
    {
        // StepOn compares the new grade with the one last drawn. That one is left alone here;
        // WingNow takes over the new grade when the whole record arrives.
        StepOn();
        // Must precede ZfValue, which overwrites oldStar. Going from star 3 to 4, the effect plays
        // on child 3, the fourth star. Attributes depend on grade and star, so more experience
        // alone does not redraw them.
        if (winginfo.star != oldStar)
        {
            if (stars.Child(winginfo.star - 1) is { } star)
            {
                starEffect.Owner.Position = star.Position;
                starEffect.Play(StarEffect, StarSeconds);
            }
            WingAttr();
        }
        ZfValue();
        UpdateGoodsNum();
    }

    // ---- drawing

    public void WingNow()
    {
        btn_gift.GetOrAdd<GiftButton>().Offer(Gift, winginfo.grade < GiftBelowGrade, CloseView);
        btn_up.Owner.Active = btn_autoup.Owner.Active = auto.Owner.Active = use.Owner.Active = !Mode.IsMax && wingnow != null;
        (max.Active, btn_none.Owner.Active) = (Mode.IsMax, wingVo == null);
        Plates.Write(plate, wingVo?.name, Plates.WingFrame(wingVo?.qlty ?? 0));
        (allDone.Active, advance.Active) = (winginfo.grade == MaxGrade, winginfo.grade != MaxGrade);
        // From here on the grade counts as seen, and StepOn no longer stops for it.
        jinjiechenggong = winginfo.grade;
        WingAttr();
        ZfValue();
        UpdateGoodsNum();
        ItemSAttr();
        UpdateTips();
    }

    public void ZfValue()
    {
        UpdateStar(winginfo.star);
        // The second number of exp is what the star needs. With 30 of 120 the text is 30/120 and
        // the bar 0.25; a missing number counts as 0 and leaves the bar empty instead of dividing
        // by zero.
        int need = wingnow?.exp.ElementAtOrDefault(1) ?? 0;
        (lab_level.text, lab_exp.text, bar.value) =
            (wingnow?.name ?? "", $"{winginfo.exp}/{need}", need > 0 ? (float)winginfo.exp / need : 0);
    }

    public void UpdateStar(int star)
    {
        // Remembered so that the next answer plays the effect only if the star differs. Star 3
        // lights the children 0 to 2.
        oldStar = star;
        foreach (var (index, sprite) in stars.Children.Index())
            sprite.Get<UISprite>()!.spriteName = index < star ? "icon_xingxing_01" : "icon_xingxing_02";
    }

    public void UpdateGoodsNum()
    {
        // goods holds the item and then the amount; with fewer than two numbers the price shown
        // stays as it was.
        if (wingnow?.goods is [var item, var need, ..]) use.Show((uint)item, (ulong)need);
    }

    public void WingAttr()
    {
        // Sets the attributes of the present star beside those of the next one. The cast is needed
        // because byte plus int gives int.
        AttrRow.Fill(attributes, Mode.GrownAttr(), Mode.GetWingGrowAttrs(winginfo.grade, winginfo.star),
            Mode.GetWingGrowAttrs(winginfo.grade, (byte)(winginfo.star + 1)));
        UpdatePowerInfo();
    }

    public void UpdatePowerInfo() => power.Show(Mode.GetZhanli());

    public void UpdateTips()
    {
        itemDot.Show(Mode.checkUseItem());
        aptitudeDot.Show(Mode.CheckAptitudeTips());
        growthDot.Show(Mode.CheckGrowupTips());
        // The tab's dot gathers what waits on its pages: an advance, an item to feed or a piece to
        // put on.
        advanceDot.Show(Mode.checkAdvancedRedTips() || Mode.checkUseItem() || Mode.checkEquipRedTips());
        appearanceDot.Show(Mode.CheckApperanceTips());
        upDot.Show(UpdateUpTips());
    }

    public bool UpdateUpTips() => winginfo.grade <= LastGradeWithDot && !Mode.IsMax && Mode.AffordsAdvance;

    public void loadRoleMode()
    {
        if (wingVo != null) RoleModel.ShowWing(wingVo.id);
        else RoleModel.ShowWing(WingModeId, Grey);
    }

    static void Grey(BaseDisplay model)
    {
        // Inactive parts are tinted too, so none shows up in colour later; a model without an
        // object is passed over.
        foreach (var part in model.gameObject?.AllBelow<ModelRenderer>(includeInactive: true) ?? []) part.Look.Tint = new(Dull);
    }

    // ---- for scripts

    public void onEquipClick(object? obj)
    {
        if (wingVo != null) WingControl.Instance.request9(0);
    }

    public void destoryModel() => RoleModel.Clear();

    public override void OnReturn()
    {
        // The key does what the main button of the visible page does: it feeds the chosen item, or
        // starts the automatic advance and, pressed again, stops it.
        if (advanced.Active) (itemPage.Active ? btn_Use : btn_up).PressByKey();
        else WingApperanceView.Instance.OnReturn();
    }

    public override void HandleBeforeCloseView()
    {
        // Cancels the pending step, so that no further advance is requested once the window is
        // closed.
        OnStopClick(null);
        CloseBag();
        base.HandleBeforeCloseView();
    }
}
