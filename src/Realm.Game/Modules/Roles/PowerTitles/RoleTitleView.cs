/*
 * Hosts the ladder (TitleView) and the medicines (MedicineView) as sub-views and keeps one of them
 * open. Callers choose a page through InitOpenType before the view opens, and players choose with
 * the toggles; both ways end in Switch, which checks the level limit and may fall back. Messages
 * from the title and goods modes only redraw the dots. Shortly after opening, a one-time guide may
 * start on the ladder.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>The title tab of the role window. It has two pages of its own: the ladder and the medicines.</summary>
public sealed class RoleTitleView : BaseView<RoleTitleView>
{
    public enum OpenViewType { title, medicine }

    public const int Guide = 331;
    /// <summary>The setting that says up to which level the guide may run.</summary>
    const uint GuideLevels = 1114;
    const float PageDelay = 0.1f, GuideDelay = 0.5f;

    public override bool IsLazyUI => true;

    [Child("title")]                 SceneObject titlePage;
    [Child("title/bg")]              UITextureLoader load;
    [Child("medicine")]              SceneObject medicinePage;
    [Child("tog/ckb_title")]         UIToggle tog_title;
    [Child("tog/ckb_title/hhhd")]    SceneObject tog_title_hhhd;
    [Child("tog/ckb_medicine")]      UIToggle tog_medicine;
    [Child("tog/ckb_medicine/hhhd")] SceneObject tog_medicine_hhhd;

    public OpenViewType InitOpenType;
    /// <summary>
    /// The tab last shown, or null after closing, so that a refused page then falls back to the
    /// ladder.
    /// </summary>
    UIToggle? curTab;

    static SysMiscClient? vo => BaseDataMgr.instance.GetDataById<SysMiscClient>(GuideLevels);

    public void OpenTitleView() => Open(OpenViewType.title);
    public void OpenMedicineView() => Open(OpenViewType.medicine);

    void Open(OpenViewType page)
    {
        InitOpenType = page;
        OpenView();
    }

    public override void Init()
    {
        (TitleView.Instance.gameObject, MedicineView.Instance.gameObject) = (titlePage, medicinePage);
        SetSubViewInfo(TitleView.Instance, UISubViewGroupType.None);
        SetSubViewInfo(MedicineView.Instance, UISubViewGroupType.None);
        tog_title.onChange = OnTitle;
        tog_medicine.onChange = OnMedicine;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleTitleMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        ShowDots();
        load.Load();
        // InitOpenType is read when the delay ends, not when it is queued.
        Opening.After(PageDelay, () => Switch(InitOpenType));
        RoleTitleMode.Instance.ShowGuide = !GuideScriptManager.Instance.GetGuideFlag(Guide);
        // Decided at opening: the flag is unset, the level is below the first number of the
        // setting, and the next title needs at least one floor, already cleared. With 3 needed and
        // 3 cleared it is due; without the setting it is not.
        if (IsGuideDue()) Opening.After(GuideDelay, BeginGuide);
    }

    public override void DataUpdated(object sender, int code) => ShowDots();

    public override void HandleBeforeCloseView()
    {
        curTab = null;
        base.HandleBeforeCloseView();
    }

    void ShowDots()
    {
        tog_title_hhhd.SetActive_EX(RoleTitleMode.Instance.isUpgradeAvailable);
        tog_medicine_hhhd.SetActive_EX(RoleTitleMode.Instance.isCanMedicine);
    }

    // ---- the pages

    void OnTitle(bool state)
    {
        if (state) Switch(OpenViewType.title);
    }

    void OnMedicine(bool state)
    {
        if (state) Switch(OpenViewType.medicine);
    }

    void Switch(OpenViewType page)
    {
        bool medicine = page == OpenViewType.medicine;
        // A refused page leaves the player where he was: if medicine is locked while the ladder
        // shows, InitOpenType becomes title and the toggle jumps back.
        if (OpenLevelLimitManager.CheckOpenState(medicine ? Function.Medicine : Function.PowerTitle, isShowTips: true)) InitOpenType = page;
        else InitOpenType = curTab == tog_medicine ? OpenViewType.medicine : OpenViewType.title;

        medicine = InitOpenType == OpenViewType.medicine;
        curTab = medicine ? tog_medicine : tog_title;
        // Set without notice, or the handler would call Switch again.
        curTab.Set(true, notify: false);
        (IView shown, IView other) = (TitleView.Instance, MedicineView.Instance);
        if (medicine) (shown, other) = (other, shown);
        if (other.IsOpened) other.CloseView();
        if (!shown.IsOpened) shown.OpenView();
    }

    // ---- the guide: once, when the first floor that a title asks for has been cleared

    static bool IsGuideDue() =>
        RoleTitleMode.Instance.ShowGuide && vo?.num is [[var level, ..], ..] && MeVo.instance.Level < level
        && TitleView.FloorsFor(RoleTitleMode.Instance.nextTitleVo) is > 0 and var needed && TitleView.FloorsCleared >= needed;

    static void BeginGuide()
    {
        // It points at the ladder.
        if (!TitleView.Instance.IsOpened) return;
        GuideScriptManager.Instance.SetGuideFlag(Guide, true);
        GuideScriptManager.Instance.BeginScript(Guide);
        RoleTitleMode.Instance.ShowGuide = false;
    }
}
