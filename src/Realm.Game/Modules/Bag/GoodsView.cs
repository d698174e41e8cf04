/*
 * Runs the bag window from its entry methods through opening and live refreshes to closing. An
 * entry method such as OpenViewWithParam leaves its request in fields and calls OpenView;
 * HandleAfterOpenView then sets up tabs, dots and follow-up windows. Once the window is built,
 * Update drops the recipe and goods that were asked for, while HandleBeforeCloseView puts back
 * fields such as subPage and openSet. In between, the models registered in RegisterUpdateHandler
 * send codes, and the handlers redraw only what each code concerns.
 */
using BagCategory = Realm.Game.Modules.Bag.GoodsMode.BagCategory;

namespace Realm.Game.Modules.Bag;

/// <summary>The bag: what lies in it, by kinds, beside what the player wears; and the pages that work on goods.</summary>
public sealed partial class GoodsView : BaseView<GoodsView>
{
    const byte UsualSet = 2;
    const int MysticClicks = 5;
    const float MysticPause = 0.5f;

    public override string url => "UI/Bag/BagView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.Bag;

    [Child("menu/tog_bag/hhhd")]            SceneObject bagDot;
    [Child("menu/tog_forge/hhhd")]          SceneObject forgeDot;
    [Child("menu/tog_market/hhhd")]         SceneObject synthesisDot;
    [Child("bag/function/ckb_debris/hhhd")] SceneObject debrisDot;
    [Child("bag/btn_star")]                 Button btn_star;
    [Child("bag/btn_star/hhhd")]            SceneObject starDot;
    [Child("mysticBtn")]                    Button mysticBtn;

    /// <summary>What was chosen last; the windows about a single item ask for it.</summary>
    public PGoods? currentGoods;

    // What an opening asks for.
    BagSubPageType subPage;
    int subType, openSet2;
    uint paramId;
    SysCombineVo? targetCombine;
    byte openSet = UsualSet;
    bool showEquipStar, showSpriteDeed;

    /// <summary>
    /// Clicks in the current quick series on mysticBtn, with the game time of the last one below.
    /// </summary>
    int clickCount;
    double clickTime;

    /// <summary>Its cells are still being made, some in each frame.</summary>
    public bool IsFilling => IsOpened && cells is { IsGrowing: true };

    // ---- ways in

    /// <param name="subType">A page of that tab; without a tab, the set of equipment.</param>
    public void OpenViewWithParam(BagSubPageType type, int subType, int subType2, uint goodsId)
    {
        paramId = goodsId;
        // With type None, subType 3 and subType2 1 give openSet 3 and openSet2 1, while subPage
        // stays as it was.
        if (type != BagSubPageType.None) (subPage, this.subType) = (type, subType);
        else (openSet, openSet2) = ((byte)subType, subType2);
        OpenView();
    }

    /// <summary>On the recipe that makes these goods, if there is one.</summary>
    public void OpenViewWithTargetParam(BagSubPageType type, int subType, int subType2, uint targetId)
    {
        // The recipe's own type replaces the caller's subType, which serves only when no recipe is
        // found. The goods id is passed on as 0, because the recipe already says what is wanted.
        targetCombine = SynthesisMode.Instance.GetTargetCombineFormular(targetId);
        OpenViewWithParam(type, (int?)targetCombine?.type ?? subType, subType2, 0);
    }

    public void SkipCompound(int subType, uint goodsId)
    {
        (paramId, this.subType) = (goodsId, subType);
        // An open window only needs its tab switched; a closed one learns the tab from subPage.
        // The goods and page are stored before either, as the switch may use them at once.
        if (IsOpened && isInited) tog_market.value = true;
        else
        {
            subPage = BagSubPageType.Synthesis;
            OpenView();
        }
    }

    public void OpenViewByBagCategory(BagCategory bagCategory, byte set)
    {
        // Checked before the category is stored, so a refused opening leaves no trace for the next
        // one.
        if (!OpenLevelLimitManager.CheckOpenState(panelID, isShowTips: true)) return;
        currentShowedCategory = bagCategory;
        OpenView();
        // The set is turned after opening, and only if the player's job level reaches it.
        if (MeVo.instance.ChangeJobLevel >= set) EquipList.Instance.OnChangeEquiptBySet(set);
    }

    public void OpenEquipStar()
    {
        // Read by HandleAfterOpenView, so it must be set before OpenView; closing clears it.
        showEquipStar = true;
        OpenView();
    }

    public void OpenSpriteDeed()
    {
        showSpriteDeed = true;
        OpenView();
    }

    public void OpenWarehouse()
    {
        if (IsOpened && isInited) tog_warehouse.value = true;
    }

    public void openOtherView(int panelId, bool closeSlefView)
    {
        // A panel that is still locked leaves the bag open, even when closing was asked for.
        if (!OpenLevelLimitManager.CheckOpenState(panelId, isShowTips: true)) return;
        if (closeSlefView) CloseView();
        UIGuideConst.openByUIGuideID(panelId);
    }

    // ---- opening

    public override void Init()
    {
        // These two views live on children of this window, so they get their objects here, before
        // anything can open them.
        WareMovehouseView.Instance.gameObject = FindChild("WaremovehouseView");
        EquipStarView.Instance.gameObject = FindChild("star");
        InitTabs();
        InitGrid();
        InitUnlock();
        btn_star.onClick = OnClickStar;
        AddMysticButton();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, GoodsUpdated);
        Listen(MagicExchangeMode.Instance, ExchangeUpdated);
        Listen(RoleMode.Instance, RoleUpdated);
        Listen(EquipStarMode.Instance, StarsUpdated);
        Listen(SynthesisMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        gameObject!.LocalPosition = new(10, 0, 0);
        if (FristPayGiftView.Instance.IsOpened) FristPayGiftView.Instance.CloseView();
        ForceTab();
        bagDot.Active = GoodsMode.Instance.GoodsCanUseTip;
        ShowStarDot();
        GoodsMode.Instance.mergeGoodsId = 0;
        checkNeedUseMoneyItem();
        SetForgeHhhd();
        // The star page wins when both flags are set. The deed flag is cleared as soon as it has
        // been used.
        if (showEquipStar) EquipStarView.Instance.OpenView();
        else if (showSpriteDeed)
        {
            SpriteTipsView.Instance.OpenView(SpriteDeedDModel.Instance.DeedSpriteId);
            showSpriteDeed = false;
        }
        SetTog();
        synthesisDot.Active = SynthesisMode.Instance.PageTips();
    }

    /// <summary>Pouches only take room: the player is asked to empty them, unless the tutorial is about to point at something.</summary>
    void checkNeedUseMoneyItem()
    {
        if (GuideScriptManager.IsInGuide || GuideScriptManager.Instance.curGuideType is GuideType.GuideEquipDestroy or GuideType.GuideBlackMarket) return;
        var pouches = GoodsMode.Instance.GetPGoodsByType(GoodsType.Consumable);
        // Goods without a table row have a null kind and are removed too, so only the two kinds of
        // pouch are offered.
        pouches.RemoveAll(goods => ItemRules.RowOf(goods)?.Kind is not (ItemKind.GoldPouch or ItemKind.DiamondPouch));
        if (pouches.Count > 0) AutoUseMoneyItem.Instance.OpenView(pouches);
    }

    public override void Update()
    {
        base.Update();
        // Until the window is built the request must wait, so nothing is dropped before that.
        if (!isInited) return;
        // They are meant for the tab that the opening has chosen, and for no later one.
        (targetCombine, paramId) = (null, 0);
        debrisDot.SetActive_EX(GoodsMode.Instance.ShowTips);
    }

    // ---- what changes meanwhile

    void GoodsUpdated(object sender, int code)
    {
        // UPDATE_GOODS touches contents, room and forge dot alike; the other codes refresh a
        // single part.
        switch (code)
        {
            case GoodsMode.UPDATE_GOODS:
                // The fight value is worked out again only while equipment is on show.
                if (ShowsEquipment) DelayUpdateFightPoint();
                UpdateBagUseInfo();
                SetForgeHhhd();
                UpdateGoodsInfo();
                break;
            case GoodsMode.UPDATE_BAG_COUNT: UpdateBagUseInfo(); break;
            case GoodsMode.UPDATE_GOODS_CANUSE: bagDot.Active = GoodsMode.Instance.GoodsCanUseTip; break;
            case GoodsMode.UPDATE_EQUIP_FIGHT: UpdateGoodsInfo(); break;
        }
    }

    void ExchangeUpdated(object sender, int code)
    {
        if (code == MagicExchangeMode.UPDATE_EXCHANGE_EQUIP) SetForgeHhhd();
    }

    void RoleUpdated(object sender, int code)
    {
        if (code != RoleMode.UPDATE_EQUIP) return;
        ShowStarDot();
        UpdateGoodsInfo();
    }

    void StarsUpdated(object sender, int code)
    {
        if (code == EquipStarMode.UPDATE_STAR) ShowStarDot();
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        if (code == SynthesisMode.UPDATE_COMBINE_TIPS) synthesisDot.Active = SynthesisMode.Instance.PageTips();
    }

    void ShowStarDot() => starDot.Active = EquipStarMode.Instance.CanUp;
    /// <summary>
    /// Any one of three reasons lights the dot: something to clean, an exchange that is possible,
    /// or a nearly full bag that holds at least one piece of equipment.
    /// </summary>
    void SetForgeHhhd() => forgeDot.Active = GoodsMode.Instance.CanShowCleanTip || MagicExchangeMode.Instance.EquipExchangeHHHDState
        || GoodsMode.Instance is { IsAlmostFull: true, EquipDic.Count: > 0 };

    // ---- stars, and the way to the testers' console

    public void SetStarViable(bool state)
    {
        // Ignored before the window is built, when btn_star has no object yet.
        if (IsOpened && isInited) btn_star.Owner.Active = state;
    }

    void OnClickStar(SceneObject sender)
    {
        if (OpenLevelLimitManager.CheckOpenState(Function.EquipStar, isShowTips: true)) EquipStarView.Instance.OpenView();
    }

    void AddMysticButton()
    {
        var anchor = mysticBtn.Owner.Add<UIAnchor>();
        (anchor.side, anchor.unitOffset, anchor.runOnlyOnce) = (AnchorSide.BottomRight, new(-67, 75), false);
        mysticBtn.onClick = OnClickMysticBtn;
    }

    void OnClickMysticBtn(SceneObject sender)
    {
        // A gap of more than half a second starts the count again, so five clicks with shorter
        // gaps open the console. The time is compared before it is overwritten in the next line.
        if (Platform.Clocks.Game - clickTime > MysticPause) clickCount = 0;
        clickTime = Platform.Clocks.Game;
        if (++clickCount < MysticClicks) return;
        GMView.Instance.OpenView();
        CloseView();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        (openSet, openSet2, paramId, targetCombine) = (UsualSet, 0, 0, null);
        // Also cancels the countdown, not only the dialog.
        HideUnlock();
        // A star page that the player has gone on to stays with its own host.
        if (!AlchemyView.Instance.IsOpened) Close(StarEquipView.Instance);
        Close(GoodsDetailView.Instance, GoodsSellView.Instance, OtherEquipTipsView.Instance, EquipList.Instance, EquipDestroyView.Instance,
            SynthesisView.Instance, EquipStarView.Instance, SpriteTipsView.Instance, SkillDestoryView.Instance,
            WareMovehouseView.Instance, EquiptTipsView.Instance, EquiptTipsCompareView.Instance);
        (showEquipStar, GuideGoodsId, subPage) = (false, 0, BagSubPageType.None);
        // Must precede the reset below, which would lose the index of the toggle to switch off. It
        // is done without notice, so that no category is redrawn while closing.
        bagToggles[(int)currentShowedCategory].Set(false, notify: false);
        currentShowedCategory = BagCategory.All;
        GoodsControl.Instance.ReqSort(0);
        if (AlchemyView.Instance.IsOpened) MoneyView.Instance.OpenView(AlchemyView.Instance, null);
        base.HandleBeforeCloseView();
    }

    /// <summary>
    /// Views that are not open are skipped, so callers can list every window that might be in the
    /// way.
    /// </summary>
    static void Close(params ReadOnlySpan<IView> views)
    {
        foreach (var view in views)
            if (view.IsOpened) view.CloseView();
    }

    public override void Clear()
    {
        // EquipList keeps its own object, which may be hanging under bagPage. It is detached
        // before base.Clear, so that it does not share the fate of the bag's objects.
        if (isInited && EquipList.Instance.gameObject is { } worn && worn.Parent == bagPage)
        {
            worn.SetParent(null);
            EquipList.Instance.CloseView();
        }
        WareMovehouseView.Instance.Clear();
        base.Clear();
    }
}
