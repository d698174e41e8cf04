/*
 * Opens and folds a strip of function buttons and keeps the views around it in step. OpenView
 * hides the buff view and the head block, and CloseView brings them back, so both must stay mirror
 * images. OpenHdOrGnView toggles the strip through ShowView and then arms the mask and
 * UIEvents.pressHook, which calls GlobalClickHandler for the next press. That handler either arms
 * itself again or folds the strip.
 */
namespace Realm.Game.Hud;

/// <summary>
/// A strip of functions that drops over the top of the main screen, until the player clicks beside it. Only scripts open it.
/// </summary>
public sealed class MainTopGongNengView : BaseView<MainTopGongNengView>
{
    const int DailyTasks = 58, Guild = 7, Skills = 162;

    [Child("grid")]                 UIGrid grid;
    [Child("grid/btn_bosstj/hhhd")] SceneObject hhhd_bossBook;
    [Child("grid/btn_qiyue/hhhd")]  SceneObject hhhd_qiyue;

    readonly List<Button> list_allBtn = [];

    public override void Init()
    {
        // Cleared first, so that a second Init does not list the buttons twice.
        list_allBtn.Clear();
        grid.Owner.AllBelow(includeInactive: true, list_allBtn);
        // The object's name in the layout picks the handler, so renaming a button there cuts it
        // off: HandlerOf gives null for names it does not know.
        foreach (var button in list_allBtn) button.onClick = HandlerOf(button.Owner.Name);
        hhhd_bossBook.Active = hhhd_qiyue.Active = false;
        gameObject!.ClosesOnEscape(Fold);
    }

    UIWidgetContainer.VoidDelegate? HandlerOf(string button) => button switch
    {
        "btn_role" => renWuIconOnClick,
        "btn_bag" => BagOnClick,
        "btn_skill" => SkillOnClick,
        "btn_qiyue" => FabaoOnClick,
        "btn_mount" => MountOnClick,
        "btn_guild" => GongHuiOnClick,
        "btn_bosstj" => MrifOnClick,
        "btn_arena" => YingXiongBOnClick,
        "btn_rank" => PaiHangOnClick,
        "btn_dig" => WabaoClick,
        "btn_shop" => ShangChengOnClick,
        "btn_achieve" => achievementOnClick,
        _ => null,
    };

    // ---- coming and going

    public override void OpenView()
    {
        base.OpenView();
        // The neighbours are touched only if they have an object, as either may not be built yet.
        if (GlobalBuffView.Instance.gameObject != null) GlobalBuffView.Instance.CloseView();
        if (MainTopLeftView.Instance.gameObject != null) MainTopLeftView.Instance.ShowJuese(false);
    }

    public override void HandleAfterOpenView() => grid.Reposition();

    /// <summary>However it closes, its mask and its hook go with it.</summary>
    public override void CloseView()
    {
        // Read before the base call closes the view. Without it, closing a strip that is already
        // folded would open the buff view and show the head block for no reason.
        bool wasOpen = IsOpened;
        base.CloseView();
        if (!wasOpen) return;
        // Taken back only if it is still this view's own, so that a hook set by somebody else in
        // the meantime survives.
        if (UIEvents.pressHook == GlobalClickHandler) UIEvents.pressHook = null;
        if (MainTopRightView.Instance.gameObject != null) MainTopRightView.Instance.mask.Active = false;
        if (GlobalBuffView.Instance.gameObject != null) GlobalBuffView.Instance.OpenView();
        if (MainTopLeftView.Instance.gameObject != null) MainTopLeftView.Instance.ShowJuese(true);
    }

    public void ShowView(bool bOpen)
    {
        if (bOpen) OpenView();
        else CloseView();
        // Runs after opening and closing alike, when IsOpened has its new value.
        MainTopRightView.Instance.UpdateButtonOpenStatus(true, null, true);
    }

    public void OpenHdOrGnView(bool isHideAll)
    {
        if (isHideAll)
        {
            CloseView();
            return;
        }
        // A toggle: the first call opens, the second closes. The mask and the hook follow only if
        // the strip ended up open, since CloseView has just removed them otherwise.
        ShowView(!IsOpened);
        if (!IsOpened) return;
        MainTopRightView.Instance.mask.Active = true;
        UIEvents.pressHook = GlobalClickHandler;
    }

    void Fold() => ShowView(false);

    // The hook hears one press only.
    void GlobalClickHandler(SceneObject? obj)
    {
        // A press on a direct child of the grid or on the head button keeps the strip and hooks
        // the next press too. Any other press folds it, also one that hit nothing and comes as
        // null.
        if (obj?.Parent == grid.Owner || obj == MainTopLeftView.Instance.btn_head.Owner) UIEvents.pressHook = GlobalClickHandler;
        else Fold();
    }

    public void setBtnStatus(bool state)
    {
        // Works on the buttons collected in Init, so before that it changes nothing.
        foreach (var button in list_allBtn) button.SetActive(state);
    }

    // ---- its buttons

    static void Alone(Action open)
    {
        // Closing has to come first, or the view just opened would be closed with the rest.
        ViewManager.CloseAllView();
        open();
    }

    void MrifOnClick(SceneObject go) => Alone(static () => UIGuideConst.openByUIGuideID(DailyTasks));
    void BagOnClick(SceneObject go) => Alone(static () => GoodsView.Instance.OpenView());
    void GongHuiOnClick(SceneObject go) => Alone(static () => UIGuideConst.openByUIGuideID(Guild));
    void FabaoOnClick(SceneObject go) => Alone(static () => PetView.Instance.OpenView(PetView.OpenType.Advance, 0, false));
    void MountOnClick(SceneObject go) => Alone(static () => MountView.Instance.OpenFirst());
    void SkillOnClick(SceneObject go) => Alone(static () => SkillMainView.Instance.OpenView(Skills));
    void PaiHangOnClick(SceneObject go) => ViewManager.CloseAllView();
    void YingXiongBOnClick(SceneObject go) => Alone(static () => ArenaView.Instance.OpenArenaMainView());
    /// <summary>
    /// This one and the two below do not go through Alone, so they do not close the other views
    /// themselves.
    /// </summary>
    void WabaoClick(SceneObject go) => DiggerModle.Instance.Request67_2();
    void renWuIconOnClick(SceneObject go) => RoleView.Instance.OpenView();
    void achievementOnClick(SceneObject go) => AchievementView.Instance.OpenView();

    void ShangChengOnClick(SceneObject go) =>
        Alone(static () => MallShopView.Instance.OpenView(MallShopView.OpenType.HotSell, StoreShopConst.StoreType.SHOPTYPE_ARENA));
}
