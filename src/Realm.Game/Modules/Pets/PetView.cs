namespace Realm.Game.Modules.Pets;

/// <summary>
/// The pet window: a frame with two rows of tabs. Its pages are windows of their own that live in its layout, and are bound to it
/// anew at each opening.
/// </summary>
public sealed class PetView : BaseView<PetView>
{
    public enum OpenType { Advance, Lotto, Embattle, Sprite, Card, equipt, equipt_strengthening, equipt_treasure, devour, combine, awake }

    /// <summary>Two eggs, of which one is chosen.</summary>
    const uint Nest = 160011;

    /// <summary>The stones of awakening: whoever comes from one is shown what it is for.</summary>
    public static bool IsStone(ulong item) => item is >= 160008 and <= 160010;

    public override string url => "UI/Pet/PetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override bool waiting => true;
    public override int panelID => Function.PetWindow;

    [Child("")]                          PageHost pages;
    [Child("toggles/ckb_pro")]           UIToggle tog_property;
    [Child("toggles/ckb_embattle")]      UIToggle tog_embattle;
    [Child("toggles/ckb_sprite")]        UIToggle tog_sprite;
    [Child("toggles/ckb_card")]          UIToggle tog_card;
    [Child("toggles/ckb_lotto")]         UIToggle tog_lotto;
    [Child("toggles/ckb_equipt")]        UIToggle tog_equipt;
    [Child("togs")]                      SceneObject togs;
    [Child("togs/tog_advance")]          UIToggle tog_advance;
    [Child("togs/tog_combine")]          UIToggle tog_combine;
    [Child("togs/tog_devour")]           UIToggle tog_devour;
    [Child("togs/tog_awaken")]           UIToggle tog_awaken;
    [Child("toggles/ckb_pro/hhhd")]      RedDot hhhd_property;
    [Child("toggles/ckb_embattle/hhhd")] RedDot hhhd_embattle;
    [Child("toggles/ckb_sprite/hhhd")]   RedDot hhhd_sprite;
    [Child("toggles/ckb_equipt/hhhd")]   RedDot hhhd_equip;
    [Child("toggles/ckb_lotto/hhhd")]    RedDot hhhd_lotto;
    [Child("togs/tog_advance/hhhd")]     RedDot hhhd_lvlUp;
    [Child("togs/tog_combine/hhhd")]     RedDot hhhd_starUp;
    [Child("togs/tog_devour/hhhd")]      RedDot hhhd_devourUp;
    [Child("togs/tog_awaken/hhhd")]      RedDot hhhd_awakenUp;

    OpenType MainType;
    /// <summary>A pet, or the item that led here. The first page that can show it takes it.</summary>
    ulong subType = 1;
    bool showtips;
    /// <summary>The main tab that was chosen last.</summary>
    UIToggle? curTog;

    public PetChangeNameView petChangeNameView { get; private set; } = new();

    // ---- opening

    public void OpenView(OpenType MainType, ulong SubType, bool showtips)
    {
        (subType, this.MainType) = (SubType, MainType);
        if (IsOpened)
        {
            // A page may have called from a button of its own: it is closed when that is over.
            if (isInited) Opening.After(0, OpenViewHelper);
            return;
        }
        PetControl.Instance.requset1();
        if (PetMode.Instance.AllPets.Count == 0)
        {
            // Whoever has taken the eggs out of the letter is not sent there again.
            if (PetMode.Instance.petHatch.type == 0 && GoodsMode.Instance.GetGoodsNum(Nest) > 0)
            {
                UIGuideConst.openByUIGuideID2(Function.GetPet);
                return;
            }
            MessageManager.Show(Word(PetMode.Instance.petHatch.type == 0 ? "PetView_100" : "PetView.Hatching"));
            return;
        }
        this.showtips = showtips;
        OpenView();
    }

    public override void Init()
    {
        // Their tabs stand in two rows, which the window turns itself.
        pages.Add<PetEmbattleView>(place: "embattle", open: page => page.Openview(showtips));
        pages.Add<PetSpriteView>(place: "sprite");
        pages.Add<PetLottoView>(place: "lotto");
        pages.Add<PetCardView>(place: "card");
        pages.Add<PetEquiptMainView>(place: "equipt", open: page => page.OpenView(MainType));
        pages.Add<PetAdvanceView>(place: "advanced", open: page => page.OpenView(TakePet()));
        pages.Add<PetCombineView>(place: "combine", open: page => page.OpenView(TakePet()));
        pages.Add<PetDevourView>(place: "devour");
        pages.Add<PetAwakenView>(place: "awaken", open: page => page.OpenView(TakePet()));
        petChangeNameView = new();
        petChangeNameView.buildView(FindChild("changeName")!);
        petChangeNameView.Hide();
        foreach (var tab in (UIToggle[])[tog_property, tog_embattle, tog_sprite, tog_card, tog_equipt]) tab.onChange = onFunChange;
        foreach (var tab in (UIToggle[])[tog_advance, tog_combine, tog_devour, tog_awaken, tog_lotto]) tab.onChange = OnTogChange;
    }

    public override void RegisterUpdateHandler() => Listen(PetMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        tog_equipt.Owner.SetActive_EX(GameConfig.isFuncOpen(Function.PetEquip));
        tog_lotto.Owner.SetActive_EX(OpenLevelLimitManager.CheckOpenState(Function.PetLotto));
        togs.LocalScale = Vector3.Zero;
        UpdateTips();
        OpenViewHelper();
        if (curTog == null && !tog_lotto.value) tog_property.Set(true);
    }

    void OpenViewHelper()
    {
        switch (MainType)
        {
            case OpenType.Lotto: tog_lotto.Set(true); break;
            case OpenType.Embattle: tog_embattle.Set(true); break;
            case OpenType.Sprite: tog_sprite.Set(true); break;
            case OpenType.Card: tog_card.Set(true); break;
            case OpenType.equipt or OpenType.equipt_strengthening or OpenType.equipt_treasure:
                // Its own tabs are chosen anew when it is open already.
                if (tog_equipt.Owner.Active) tog_equipt.ForceOn();
                break;
            case OpenType.combine: ShowGrowth(tog_combine); break;
            case OpenType.awake: ShowGrowth(tog_awaken); break;
        }
    }

    /// <summary>The page that is asked for opens first, and so gets the pet.</summary>
    void ShowGrowth(UIToggle tab)
    {
        if (tog_property.value)
        {
            tab.Set(true);
            return;
        }
        (firstGrowth, tog_property.value) = (tab, true);
        firstGrowth = null;
    }

    UIToggle? firstGrowth;

    public void OpenEmbattle() => tog_embattle.ForceOn();

    // ---- tabs

    /// <summary>The main row, but for the lottery.</summary>
    void onFunChange(bool on)
    {
        var tab = UIToggle.current;
        if (on && tab == tog_equipt && !OpenLevelLimitManager.CheckOpenState(Function.PetEquip, isShowTips: true))
        {
            (curTog ?? tog_property).ForceOn();
            return;
        }
        if (on) curTog = tab;
        if (tab == tog_property)
        {
            togs.LocalScale = on ? Vector3.One : Vector3.Zero;
            if (on) (firstGrowth ?? (IsStone(subType) ? tog_awaken : tog_advance)).ForceOn();
        }
        else if (!on) return;
        else if (tab == tog_embattle) pages.Open<PetEmbattleView>();
        else if (tab == tog_sprite) pages.Open<PetSpriteView>();
        else if (tab == tog_card) pages.Open<PetCardView>();
        else if (tab == tog_equipt) pages.Open<PetEquiptMainView>();
    }

    /// <summary>The row of growth, and the lottery.</summary>
    void OnTogChange(bool on)
    {
        if (!on) return;
        var tab = UIToggle.current;
        if (tab == tog_devour) pages.Open<PetDevourView>();
        else if (tab == tog_lotto) pages.Open<PetLottoView>();
        else if (tab == tog_advance) pages.Open<PetAdvanceView>();
        else if (tab == tog_combine) pages.Open<PetCombineView>();
        else if (tab == tog_awaken) pages.Open<PetAwakenView>();
    }

    /// <summary>The pet that was asked for, once.</summary>
    object TakePet()
    {
        ulong shown = subType;
        subType = 0;
        return shown;
    }

    // ---- red dots

    public void UpdateTips()
    {
        if (!isInited) return;
        var mode = PetMode.Instance;
        hhhd_sprite.Show(false);
        hhhd_property.Show(mode.CheckAdvanceRedPoint());
        hhhd_embattle.Show(mode.CheckEmbattleTips() || mode.CheckMLBD());
        hhhd_equip.Show(PetEquiptMode.Instance.ShowTips && OpenLevelLimitManager.CheckOpenState(Function.PetEquip));
        hhhd_lvlUp.Show(mode.ShowLvlTips);
        hhhd_devourUp.Show(mode.ShowDevourTips);
        hhhd_awakenUp.Show(mode.ShowAwakeTips);
        hhhd_starUp.Show(mode.ShowStarTips);
        hhhd_lotto.Show(mode.CheckLottoRedPoint());
    }

    /// <summary>Whoever made a card of the last pet has nothing left to see here.</summary>
    public override void DataUpdated(object sender, int code)
    {
        if (code != PetMode.UPDATE_CARD_COMBINE || PetMode.Instance.AllPets.Count > 0) return;
        MessageManager.Show(Word("PetView_200"));
        CloseView();
    }

    // ---- closing

    public override void OnReturn() => pages.OnReturn();

    public override void HandleBeforeCloseView()
    {
        petChangeNameView.Hide();
        curTog = null;
        base.HandleBeforeCloseView();
        pages.Close();
        PetLottoView.Instance.DestroyEffect();
    }
}
