/*
 * Joins the level page and the task page of the pass under two toggles; NewTaierPassView in turn
 * hosts it as a page. Init builds both sub views on children of the layout before adding them to
 * the page host, and opening starts with the levels. TaierPassMode holds the state: its
 * announcements refresh the red dots here, while each sub view listens and redraws for itself.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The pass itself: its levels and its tasks.</summary>
public sealed class CityTokenView : BaseView<CityTokenView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("")]                         PageHost pages;
    [Child("title/tog_citytoken")]      UIToggle tog_citytoken;
    [Child("title/tog_undergo")]        UIToggle tog_undergo;
    [Child("title/tog_citytoken/hhhd")] RedDot citytoken_hhhd;
    [Child("title/tog_undergo/hhhd")]   RedDot undergo_hhhd;

    SubCityTokenView view_1 = new();
    SubUndergo view_2 = new();

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        // The purchase window is a shared instance that lives in a child of this layout, so Init
        // points it at the present child and hides it until a button opens it.
        BuyGoldTokenView.Instance.gameObject = FindChild("buyGoldTokenView");
        BuyGoldTokenView.Instance.gameObject!.Active = false;
        SetSubViewInfo(BuyGoldTokenView.Instance, UISubViewGroupType.None);
        // Each window of the pass brings a new layout.
        (view_1, view_2) = (new(), new());
        view_1.buildView(FindChild("token"));
        view_2.buildView(FindChild("undergo"));
        pages.Add(tog_citytoken, view_1);
        pages.Add(tog_undergo, view_2);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(Mode, DataUpdatedWithParam);
    }

    public override void DataUpdated(object sender, int code) => UpdateHHHd();
    void DataUpdatedWithParam(object sender, int code, object? param) => UpdateHHHd();

    public override void HandleAfterOpenView()
    {
        pages.Open<SubCityTokenView>();
        UpdateHHHd();
    }

    void UpdateHHHd()
    {
        citytoken_hhhd.Show(Mode.CanGetPassportLevelReward);
        undergo_hhhd.Show(Mode.CanGetPassportTaskReward);
    }

    public void ClickTogUnderGo() => pages.Open<SubUndergo>();

    public override void OnReturn()
    {
        // Only the level page has an answer to the key; on the task page it does nothing.
        if (view_1.IsVisible) view_1.OnReturn();
    }
}
