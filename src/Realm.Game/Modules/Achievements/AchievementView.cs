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

    [Child("menu/tog_view")]      UIToggle tog_view;
    [Child("menu/tog_view/tips")] SceneObject tips_view;
    [Child("menu/tog_title")]     UIToggle tog_title;

    double nextTime;

    public override void Init()
    {
        AchievementOverview.Instance.gameObject = FindChild("overview");
        AchievementTitleView.Instance.gameObject = FindChild("title");
        AchievementHistoryView.Instance.gameObject = FindChild("history");
        tog_view.onChange = OnOverview;
        tog_title.onChange = OnTitle;
    }

    public override void HandleAfterOpenView()
    {
        nextTime = 0;
        tog_view.ForceOn();
    }

    public override void Update()
    {
        if (Platform.Clocks.Game < nextTime) return;
        nextTime = Platform.Clocks.Game + DotSeconds;
        tips_view.Active = AchievementMode.Instance.isViewTips;
    }

    public void OnOverview(bool state) => Switch(AchievementOverview.Instance, state);
    public void OnTitle(bool state) => Switch(AchievementTitleView.Instance, state);

    static void Switch(IView page, bool state)
    {
        if (state) page.OpenView();
        else page.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        AchievementTitleView.Instance.CloseView();
        AchievementOverview.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
