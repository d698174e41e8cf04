namespace Realm.Game.Modules.Achievements;

/// <summary>The achievement window: a frame with two tabs, whose pages do the work.</summary>
public sealed class AchievementView : BaseView<AchievementView>
{
    const float DotSeconds = 1;

    public override string url => "UI/Achievement/AchievementView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override int panelID => Function.Achievements;

    [Child("")]                    PageHost pages;
    [Child("menu/tog_view")]       UIToggle tog_view;
    [Child("menu/tog_view/tips")]  RedDot tips_view;
    [Child("menu/tog_title")]      UIToggle tog_title;
    [Child("menu/tog_title/tips")] RedDot tips_title;

    double nextTime;

    public override void Init()
    {
        pages.Add<AchievementOverview>(tog_view, place: "overview");
        pages.Add<AchievementTitleView>(tog_title, place: "title");
        pages.Add<AchievementHistoryView>(place: "history");
        tog_view.onChange = OnOverview;
        tog_title.onChange = OnTitle;
        tips_title.Show(false);
    }

    public override void HandleAfterOpenView()
    {
        nextTime = 0;
        tog_view.ForceOn();
    }

    // Progress raises no event that the dot could follow.
    public override void Update()
    {
        if (Platform.Clocks.Game < nextTime) return;
        nextTime = Platform.Clocks.Game + DotSeconds;
        tips_view.Show(AchievementMode.Instance.isViewTips);
    }

    // The host closes the page before, and keeps it if the other one's function is not open yet.
    public void OnOverview(bool state)
    {
        if (state) pages.Open<AchievementOverview>();
    }

    public void OnTitle(bool state)
    {
        if (state) pages.Open<AchievementTitleView>();
    }
}
