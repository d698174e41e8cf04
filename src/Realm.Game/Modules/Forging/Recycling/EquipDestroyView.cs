/*
 * Switches between the recycling pages and shows dots on three of the buttons. Init ties each page
 * to its place in the layout, and HandleAfterOpenView picks the first page from subType by running
 * the handler of its button. A click and a jump thus take the same path through Choose, which
 * moves the mark, and Open, which leaves one page of viewList open. The dots come from
 * MagicExchangeMode and follow its updates.
 */
namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>The bag's recycling tab. Each of its five pages is a window of its own, which stands in this layout.</summary>
public sealed class EquipDestroyView : BagPanel<EquipDestroyView>
{
    /// <summary>
    /// Stands for an opening without a wish. The switch in HandleAfterOpenView sends it to
    /// btn_normal, like other numbers it does not list.
    /// </summary>
    const int NoPageAsked = 1;

    public override string url => "UI/Equip/EquipDestoryView.assetbundle";

    [Child("go_funcRoot/btn_normal")]             Button btn_normal;
    [Child("go_funcRoot/btn_highter")]            Button btn_highter;
    [Child("go_funcRoot/btn_exchange")]           Button btn_exchange;
    [Child("go_funcRoot/btn_exchange/hhhd_")]     SceneObject exchangeDot;
    [Child("go_funcRoot/btn_starEquipt")]         Button btn_starEquipt;
    [Child("go_funcRoot/btn_starEquipt/hhhd_")]   SceneObject starDot;
    [Child("go_funcRoot/btn_starExchange")]       Button btn_starExchange;
    [Child("go_funcRoot/btn_starExchange/hhhd_")] SceneObject starExchangeDot;
    [Child("go_child")]                           SceneObject go_child;
    [Child("go_markRoot")]                        SceneObject go_markRoot;
    [Child("go_markRoot/go_btnMark")]             SceneObject go_btnMark;

    IView[] viewList = [];
    int subType = NoPageAsked;

    /// <param name="subType">The jump id of a page; any other number opens the first.</param>
    public void OpenView(int subType)
    {
        // Stored before the window opens, since HandleAfterOpenView reads it.
        this.subType = subType;
        OpenView();
    }

    public override void Init()
    {
        viewList =
        [
            EquipDestory_starExchange.Instance, EquipDestory_starEquipt.Instance, EquipDestory_HighterView.Instance,
            EquipDestory_NormalView.Instance, EquipDestory_ExchangeView.Instance,
        ];
        foreach (var page in viewList)
        {
            // The child of go_child is found by the class name of the page, so renaming a page
            // class means renaming its object in the layout too.
            page.gameObject = go_child.Find(page.GetType().Name);
            SetSubViewInfo(page, UISubViewGroupType.One);
        }
        (btn_normal.onClick, btn_highter.onClick, btn_exchange.onClick) = (OnNomarlBtnClick, OnHighterBtnClick, OnExchangeBtnClick);
        (btn_starEquipt.onClick, btn_starExchange.onClick) = (OnStarEquipBtnClick, OnStarExchangeBtnClick);
    }

    public override void RegisterUpdateHandler() => Listen(MagicExchangeMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Read once at opening; later changes reach the dots through DataUpdated.
        SetExchangeHHHD();
        var first = subType switch
        {
            Function.DismantlePage2 => btn_highter,
            Function.DismantlePage3 => btn_exchange,
            Function.DismantlePage4 => btn_starEquipt,
            Function.DismantlePage5 => btn_starExchange,
            _ => btn_normal,
        };
        // Calls the handler as a click would, with the button's own object, so that the mark lands
        // on it. This needs the handlers that Init has set.
        first.onClick!(first.Owner);
    }

    public override void DataUpdated(object sender, int code)
    {
        // Other codes of the same sender leave the dots as they are.
        if (sender is MagicExchangeMode && code == MagicExchangeMode.UPDATE_EXCHANGE_EQUIP) SetExchangeHHHD();
    }

    public void SetExchangeHHHD()
    {
        var mode = MagicExchangeMode.Instance;
        (exchangeDot.Active, starDot.Active, starExchangeDot.Active) =
            (mode.EquipExchangeHHHDState, mode.StarEquipDestroyHHHDState, mode.StarEquipExchangeHHHDState);
    }

    public void OnNomarlBtnClick(SceneObject go) => Choose(go, EquipDestory_NormalView.Instance);
    public void OnHighterBtnClick(SceneObject go) => Choose(go, EquipDestory_HighterView.Instance);
    public void OnExchangeBtnClick(SceneObject go) => Choose(go, EquipDestory_ExchangeView.Instance);
    public void OnStarEquipBtnClick(SceneObject go) => Choose(go, EquipDestory_starEquipt.Instance);
    public void OnStarExchangeBtnClick(SceneObject go) => Choose(go, EquipDestory_starExchange.Instance);

    void Choose(SceneObject button, IView page)
    {
        go_btnMark.MarkOn(button);
        Open(page);
    }

    /// <summary>
    /// Opens the wanted page before it closes the others. A page that is already open is not opened
    /// again, so a second click on its button does not restart it.
    /// </summary>
    public void Open(IView view)
    {
        if (!view.IsOpened) view.OpenView();
        foreach (var page in viewList)
            if (page != view && page.IsOpened) page.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Forgets the jump, so that the next opening without a page starts at the first one.
        subType = NoPageAsked;
        // Takes the mark off the button and puts it back under go_markRoot, its place in the
        // layout.
        go_btnMark.ParkAt(go_markRoot);
        base.HandleBeforeCloseView();
    }
}
