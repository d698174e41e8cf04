/*
 * Hosts two pages behind two toggles and chooses which one to open. OpenViewById stores the wanted
 * function and opens the window; HandleAfterOpenView then turns it into a page. The red dots on
 * the toggles take their state from GodHeadMode, on opening and again whenever it reports
 * UpdateHHHD.
 */
namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>The godhead page of the role window: subliming the skills of the artifacts, and the stars.</summary>
public sealed class GodHeadView : BaseView<GodHeadView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("")]                     PageHost pages;
    [Child("Togs/btn_sublime")]     UIToggle btn_sublime;
    [Child("Togs/btn_sublime/hhhd")] RedDot go_sublimeHHHd;
    [Child("Togs/btn_upStar")]      UIToggle btn_upStar;
    [Child("Togs/btn_upStar/hhhd")] RedDot go_upStarHHHd;

    /// <summary>
    /// Kept until the next OpenViewById, so a plain OpenView shows the page that was asked for
    /// last.
    /// </summary>
    uint openViewId = Function.GodHead;

    static GodHeadMode Mode => GodHeadMode.Instance;

    /// <param name="openViewId">The function of the stars; anything else means subliming.</param>
    public void OpenViewById(uint openViewId)
    {
        this.openViewId = openViewId;
        OpenView();
    }

    public override void Init()
    {
        pages.Add<GodHeadSublimeView>(btn_sublime, place: "Sublime");
        pages.Add<GodHeadUpStarView>(btn_upStar, place: "UpStar");
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The number of stars comes with the talents; the star page listens for them and redraws.
        BloodControl.Instance.SendTalentInfo();
        btn_upStar.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.GodHeadStars);
        if (openViewId == Function.GodHeadStars) pages.Open<GodHeadUpStarView>();
        else pages.Open<GodHeadSublimeView>();
        UpdateHHHd();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GodHeadMode.UpdateHHHD) UpdateHHHd();
    }

    void UpdateHHHd()
    {
        go_sublimeHHHd.Show(Mode.canSublime);
        go_upStarHHHd.Show(Mode.canUpStar);
    }

    public override void OnReturn() => pages.OnReturn();
}
