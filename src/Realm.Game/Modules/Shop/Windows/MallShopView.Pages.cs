/*
 * Carries a change of tab or page through to the goods grid. StateChange answers the tab toggles:
 * it shows the panel of the tab, sets the money bar, then opens the recharge window or forces on a
 * page toggle. That toggle reports to onToggleChange, where PageOf turns its name into the page
 * that MallView draws. The wished page is read from openType, so it has to be set before a tab is
 * switched on.
 */
namespace Realm.Game.Modules.Shop.Windows;

// The tabs and their pages.
public sealed partial class MallShopView
{
    /// <summary>
    /// The place in the array is the name of the toggle: precious stands at 3, so toggle "3" under
    /// function2 leads to it. A change of order needs the same change in the layout.
    /// </summary>
    static readonly OpenType[] pearlPages = [OpenType.sale, OpenType.guard, OpenType.skill, OpenType.precious, OpenType.must];
    static readonly OpenType[] reputationPages = [OpenType.shop_21, OpenType.shop_22, OpenType.shop_23, OpenType.shop_24];

    void StateChange(bool b)
    {
        if (!b) return;
        var tab = UIToggle.current;
        (function.Active, function2.Active, function3.Active) = (tab != tog_pearl && tab != tog_4 && tab != tog_Pay, tab == tog_pearl, tab == tog_4);
        Limit.Active = function3.Active;
        title.text = Word(tab == tog_pearl ? "MallShopView_100" : tab == tog_4 ? "MallShopView_200" : tab == tog_Pay ? "MallShopView_300" : "MallShopView_400");
        if (tab == tog_4)
        {
            MoneyView.Instance.ShowRepu();
            limitIcon.SetItemIcon(VoUtils.GetMoneyIcon(GoodsConst.REPU));
            RefshRepuNum(0);
        }
        else MoneyView.Instance.ShowHonor();

        if (tab == tog_Pay)
        {
            MallMainView.Instance.OpenView(m_ViewId);
            // The part is asked for once; a later click on the tab passes 0.
            m_ViewId = 0;
            MallView.Instance.CloseView();
            return;
        }
        MallMainView.Instance.CloseView();
        if (tab == tog_pearl) OpenPage(function2, pearlPages);
        else if (tab == tog_4) OpenPage(function3, reputationPages);
        else OpenMallPage();
    }

    // The goods grid closes first, so that its page is drawn anew.
    void OpenPage(SceneObject panel, OpenType[] pages)
    {
        MallView.Instance.CloseView();
        // A page of another tab gives -1, which becomes 0, the first page of this one.
        PageToggle(panel, Math.Max(0, Array.IndexOf(pages, openType))).ForceOn();
    }

    void OpenMallPage()
    {
        MallMode.Instance.CheckVipRedPoint();
        MallMode.Instance.IsChangeList = false;
        // These toggles carry the page number itself, so Credit is "4"; pages without a place here
        // become HotSell, "2".
        var page = openType is OpenType.Gift or OpenType.Charge or OpenType.Credit or OpenType.OutLook or OpenType.Deed ? openType : OpenType.HotSell;
        PageToggle(function, (int)page).ForceOn();
        isPushGoods = false;
        if (!MallView.Instance.IsOpened) MallView.Instance.OpenViewForShop(OpenType.HotSell);
    }

    static UIToggle PageToggle(SceneObject panel, int number) => panel.Find(number.ToString())!.Get<UIToggle>()!;

    void onToggleChange(bool state)
    {
        var toggle = UIToggle.current!.Owner;
        if (PageOf(toggle) is not { } page) return;
        if (page == OpenType.Charge && state) MoneyView.Instance.ShowJustice();
        else if (page is OpenType.Charge or OpenType.Credit) MoneyView.Instance.ShowHonor();
        if (!state) return;
        MallMode.Instance.subType = subType;
        FindChild("mall")!.Active = true;
        // The first page switched on keeps the callback and the remembered offer; a later change
        // of page drops both, or the grid would go on choosing for the opener.
        if (MallView.Instance.guideGoodsId != 0 && isTogInit) (openShopViewcallback, MallView.Instance.guideGoodsId) = (null, 0);
        isTogInit = true;
        if (page == OpenType.Credit) MallMode.Instance.IsOpenCredit = true;
        MallView.Instance.OpenViewForShop(page);
    }

    /// <summary>Toggles are named by their page, or by their place among the pages of the tab.</summary>
    OpenType? PageOf(SceneObject toggle)
    {
        if (!int.TryParse(toggle.Name, out int number)) return null;
        return toggle.Parent == function2 ? pearlPages[number] : toggle.Parent == function3 ? reputationPages[number] : (OpenType)number;
    }
}
