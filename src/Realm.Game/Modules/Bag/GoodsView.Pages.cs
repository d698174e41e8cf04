/*
 * Switches the window between the bag and the panels of four other features. ForceTab turns the
 * wanted subPage into a toggle, whose handler does the rest: it asks Admits where the tab can be
 * closed to the player, calls Enter to close the other panels, and opens its own. Enter remembers
 * the tab in last_tog, and Admits goes back to it after a refusal, so Admits has to come before
 * Enter. The fields subType and paramId carry the wish of whoever opened the window to the panel.
 */
namespace Realm.Game.Modules.Bag;

// The five tabs. Four of them show the panels of other features.
public sealed partial class GoodsView
{
    public enum BagSubPageType { None, Destroy, Synthesis, WareHouse, SkillDestroy }

    /// <summary>The monthly cards that the hints about a missing VIP level offer.</summary>
    const int ForgeCard = 1088, WarehouseCard = 1090;
    const int MaterialPage = 1, LastSynthesisPage = 7;

    [Child("bg/tab_name")]        UILabel tabName;
    [Child("menu")]               UIGrid menu;
    [Child("menu/tog_bag")]       UIToggle tog_bag;
    [Child("menu/tog_forge")]     UIToggle tog_forge;
    [Child("menu/tog_melting")]   UIToggle tog_melting;
    [Child("menu/tog_market")]    UIToggle tog_market;
    [Child("menu/tog_warehouse")] UIToggle tog_warehouse;
    [Child("bag")]                SceneObject bagPage;

    /// <summary>The tab that was last entered.</summary>
    public UIToggle? last_tog;

    void InitTabs() => (tog_bag.onChange, tog_forge.onChange, tog_melting.onChange, tog_market.onChange, tog_warehouse.onChange) =
        (OnBag, OnForge, OnMelting, OnMarket, OnWarehouse);

    void ForceTab()
    {
        if (subPage == BagSubPageType.Destroy) MainRightView.Instance.CloseRubbishTip();
        (subPage switch
        {
            BagSubPageType.Destroy => tog_forge,
            BagSubPageType.Synthesis => tog_market,
            BagSubPageType.WareHouse => tog_warehouse,
            BagSubPageType.SkillDestroy => tog_melting,
            _ => tog_bag,
        }).ForceOn();
    }

    void SetTog()
    {
        tog_forge.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.Dismantle);
        tog_melting.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.DismantleSkills);
        tog_market.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.BagSynthesisTarget);
        tog_warehouse.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.Warehouse);
        // Comes after the tabs have been shown or hidden, so that the menu is laid out for the
        // tabs that remain.
        menu.Reposition();
    }

    void OnBag(bool on)
    {
        if (!on) return;
        Enter(tog_bag, "GoodsView_500", null);
        // The category outlives a visit to another tab, so the player returns to the same page.
        // Enter has to come first: it makes bagPage active, and UpdateGoodsInfo does nothing while
        // that is inactive.
        bagToggles[(int)currentShowedCategory].ForceOn();
        showRolePropEquipList();
    }

    void OnForge(bool on)
    {
        if (!on || !Admits(Function.Dismantle, ForgeCard)) return;
        Enter(tog_forge, "GoodsView_600", EquipDestroyView.Instance);
        EquipDestroyView.Instance.setParent(gameObject);
        EquipDestroyView.Instance.OpenView(subType);
    }

    void OnMelting(bool on)
    {
        if (!on || !Admits(Function.DismantleSkills)) return;
        Enter(tog_melting, "GoodsView_700", SkillDestoryView.Instance);
        SkillDestoryView.Instance.setParent(gameObject);
        SkillDestoryView.Instance.OpenView();
    }

    void OnMarket(bool on)
    {
        if (!on || !Admits(Function.BagSynthesisTarget)) return;
        Enter(tog_market, "GoodsView_800", SynthesisView.Instance);
        SynthesisView.Instance.setParent(gameObject);
        // Anything outside 1 to 7 falls back to the first page: 3 opens page 3, while 0 and 8 open
        // page 1.
        int page = subType is >= MaterialPage and <= LastSynthesisPage ? subType : MaterialPage;
        // Both numbers are cleared once they have been passed on, so a later click on the tab
        // opens the first page and not the old target.
        SynthesisView.Instance.OpenView(page, paramId, targetCombine);
        (subType, paramId) = (0, 0);
    }

    void OnWarehouse(bool on)
    {
        // Entering asks for another function than SetTog, which shows the tab by
        // Function.Warehouse. A visible tab can therefore still refuse.
        if (!on || !Admits(Function.WarehouseTab, WarehouseCard)) return;
        Enter(tog_warehouse, "GoodsView_900", WareMovehouseView.Instance);
        WareMovehouseView.Instance.OpenView();
    }

    /// <summary>A closed function gives its reason, or with a card the hint about VIP levels, and the last tab comes back.</summary>
    bool Admits(int function, int? card = null)
    {
        // Without a card the check is asked with true and the reason comes from there; with one it
        // is asked with false, and the hint below takes its place.
        if (OpenLevelLimitManager.CheckOpenState(function, card == null)) return true;
        uint vip = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function)?.vip ?? 0;
        // The hint needs an earlier tab and a level that is really too low. On the first entry
        // last_tog is null, so the bag opens without it, and a function without a row needs level
        // 0, which gives no hint either.
        if (card != null && last_tog != null && MeVo.instance.vip < vip) VipNeedTipsView.Instance.OpenTheView((int)vip, card.Value);
        (last_tog ?? tog_bag).value = true;
        return false;
    }

    /// <param name="panel">What this tab shows; those of the others are closed.</param>
    void Enter(UIToggle tab, string titleKey, IView? panel)
    {
        (last_tog, tabName.text, bagPage.Active) = (tab, Word(titleKey), panel == null);
        // The bag passes null, which equals none of the four, so all of them are closed.
        foreach (var other in (ReadOnlySpan<IView>)
                 [SynthesisView.Instance, EquipDestroyView.Instance, WareMovehouseView.Instance, SkillDestoryView.Instance])
            if (other != panel) Close(other);
        // These windows accompany the bag page and would lie beside a foreign panel. OnBag opens
        // the equipment list again through showRolePropEquipList.
        if (panel != null) Close(EquipList.Instance, StarEquipView.Instance, EquiptTipsView.Instance);
    }

    void showRolePropEquipList()
    {
        // The pattern fails for null as well as for an inactive object, so the list is not opened
        // under a window that cannot be seen.
        if (gameObject is not { ActiveInTree: true }) return;
        EquipList.Instance.setParent(bagPage, EquipList.OpenMode.BagMode);
        ViewManager.UnRegister(EquipList.Instance);
        EquipList.Instance.OpenTheView(openSet, openSet2);
    }
}
