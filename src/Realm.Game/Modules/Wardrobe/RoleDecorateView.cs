/*
 * Hosts the wardrobe's tabs and decides which one an opening leads to. OpenView stores the wanted
 * function and goods, then HandleAfterOpenView shows the tabs that are open, settles subViewId and
 * opens the matching page. The outfit page also receives the request itself, through OpenFashion.
 * The request serves one opening and is then cleared. While the view is up, DataUpdated refreshes
 * the tabs and the red dot.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>The wardrobe: outfits, mounts, wings and titles, each behind a tab, to try on and to put on.</summary>
public sealed class RoleDecorateView : BaseView<RoleDecorateView>
{
    /// <summary>In the order in which they are offered.</summary>
    static readonly int[] Pages =
        [Function.Decorations1, Function.Decorations5, Function.Decorations2, Function.Decorations3, Function.Decorations4];

    public override string url => "UI/RoleDecorate/RoleDecorateView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("lab_title")]                  UILabel lab_title;
    [Child("btn_close")]                  Button btn_close;
    [Child("grid_func")]                  UIGrid grid_func;
    [Child("grid_func/btn_fashion")]      UIToggle btn_fashion;
    [Child("grid_func/btn_fashion/hhhd")] RedDot hhhd;
    [Child("grid_func/btn_mounts")]       UIToggle btn_mounts;
    [Child("grid_func/btn_wing")]         UIToggle btn_wing;
    [Child("grid_func/btn_title")]        UIToggle btn_title;
    [Child("go_child")]                   PageHost go_child;

    /// <summary>The page that was asked for; 0 is any.</summary>
    int subViewId;
    /// <summary>The goods whose look is to be shown.</summary>
    object? otherData;

    public void OpenView(int subViewId, object? otherData)
    {
        (this.subViewId, this.otherData) = (subViewId, otherData);
        // The request has to be stored before this call, since HandleAfterOpenView and OpenFashion
        // read it from the fields.
        OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        go_child.Add<RoleDecorate_FashionView>(btn_fashion, open: OpenFashion);
        go_child.Add<RoleDecorate_MountView>(btn_mounts);
        go_child.Add<RoleDecorate_WingView>(btn_wing);
        go_child.Add<RoleDecorate_TitleView>(btn_title);
        go_child.Add<RoleDecorate_AttrView>();
        // The title follows the index of the page: 0 reads RoleDecorateView_100, 3 reads
        // RoleDecorateView_400.
        go_child.onChange = () => lab_title.text = Word($"RoleDecorateView_{(go_child.Index + 1) * 100}");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(ClosetMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        ShowFuncBtns();
        // Must run before the switch, as it may replace subViewId; the fields are cleared only
        // after the switch, so that OpenFashion still finds them.
        SetDefaultSubViewId();
        ShowHHHD();
        switch (subViewId)
        {
            case Function.Decorations2: OnMountBtnClick(btn_mounts.Owner); break;
            case Function.Decorations3: OnWingBtnClick(btn_wing.Owner); break;
            case Function.Decorations4: OnTitleBtnClick(btn_title.Owner); break;
            default: OnFashionBtnClick(btn_fashion.Owner); break;
        }
        (subViewId, otherData) = (0, null);
    }

    public override void DataUpdated(object sender, int code)
    {
        // A function can open while the view is up and bring in its tab; news of the closet
        // touches only the red dot.
        if (sender is CMessageModel && code == CMessageModel.UPDATE_FUNC_CHECKOPEN) ShowFuncBtns();
        else if (sender is ClosetMode && code == ClosetMode.ON_UPDATE_INFO) ShowHHHD();
    }

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    public void ShowFuncBtns()
    {
        // Dressing and adding stars share this tab, so either function is enough to show it.
        btn_fashion.Owner.Active = IsOpen(Function.Decorations1) || IsOpen(Function.Decorations5);
        btn_mounts.Owner.Active = IsOpen(Function.Decorations2);
        btn_wing.Owner.Active = IsOpen(Function.Decorations3);
        btn_title.Owner.Active = IsOpen(Function.Decorations4);
        // Comes last, so that the grid is laid out by which tabs are now active.
        grid_func.Reposition();
    }

    public void ShowHHHD() => hhhd.Show(ClosetMode.Instance.ShowTips);

    /// <summary>Without a wish it begins where something waits.</summary>
    public void SetDefaultSubViewId()
    {
        // A value outside Pages counts as no wish. Then a look to activate goes first, a star to
        // add second, and after these the first open function in the order of Pages, or 0 if none
        // is open.
        if (Array.IndexOf(Pages, subViewId) >= 0)
        {
            // A wished function that is not open becomes 0, which the switch in
            // HandleAfterOpenView leads to the outfits.
            if (!IsOpen(subViewId)) subViewId = 0;
        }
        else if (ClosetMode.Instance.HasActiveHHHD()) subViewId = Function.Decorations1;
        else if (ClosetMode.Instance.HasUpStarHHHD()) subViewId = Function.Decorations5;
        else subViewId = Array.Find(Pages, IsOpen);
    }

    public void OnFashionBtnClick(SceneObject go) => go_child.Open<RoleDecorate_FashionView>();
    public void OnMountBtnClick(SceneObject go) => go_child.Open<RoleDecorate_MountView>();
    public void OnWingBtnClick(SceneObject go) => go_child.Open<RoleDecorate_WingView>();
    public void OnTitleBtnClick(SceneObject go) => go_child.Open<RoleDecorate_TitleView>();

    void OpenFashion(RoleDecorate_FashionView page)
    {
        // Goods that are missing or not a number leave 0, which the page takes as no wish.
        _ = uint.TryParse(otherData?.ToString(), out uint goods);
        // The page expects exactly two numbers, function and goods. Once the request is cleared
        // this sends 0 and 0, and the page uses its own defaults.
        page.OpenView(new List<uint> { subViewId is Function.Decorations1 or Function.Decorations5 ? (uint)subViewId : 0, goods });
    }

    /// <summary>Lists what everything on a page adds up to.</summary>
    public void ShowAttr(object param)
    {
        // The attribute page lives in this view's host, so a call while the wardrobe is closed
        // does nothing.
        if (IsOpened) RoleDecorate_AttrView.Instance.OpenView(param);
    }

    public override void OnReturn() => go_child.OnReturn();

    /// <summary>
    /// Also drops a request that was not used up, so that the next opening does not inherit it.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (subViewId, otherData) = (0, null);
        base.HandleBeforeCloseView();
    }
}
