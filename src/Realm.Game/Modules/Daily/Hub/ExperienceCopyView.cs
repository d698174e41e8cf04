namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The hub's section of dungeons: two tabs, whose pages are windows of their own features.</summary>
public sealed class ExperienceCopyView : BaseView<ExperienceCopyView>
{
    public override bool IsLazyUI => true;

    [Child("togs")]                UIGrid togs;
    [Child("togs/tog_blood")]      UIToggle tog_blood;
    [Child("togs/tog_blood/hhhd")] RedDot bloodTips;
    [Child("togs/tog_hero")]       UIToggle tog_hero;

    /// <summary>The tab of the page that is shown.</summary>
    UIToggle? lastTog;
    ExperienceView.SubViewType openSubPageId;

    internal static bool BloodRuinWaits => BloodRuinMode.Instance.RemainTimes != 0 && IsOpen(Function.BloodRuin);

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function, false);

    public void OpenSubView(ExperienceView.SubViewType subPageId)
    {
        openSubPageId = subPageId;
        OpenView();
    }

    public override void Init()
    {
        ExperienceView.Host<BloodRuinView>(FindChild(nameof(BloodRuinView))!);
        ExperienceView.Host<heroExpeditionView>(FindChild(nameof(heroExpeditionView))!);
        tog_blood.onChange = tog_hero.onChange = OnStateChange;
    }

    public override void HandleAfterOpenView()
    {
        bloodTips.Show(BloodRuinWaits);
        tog_blood.Owner.Active = ExperienceView.Exists<BloodRuinView>();
        tog_hero.Owner.Active = GameConfig.isFuncOpen(Function.HeroExpedition);
        togs.Reposition();
        // The expedition also stands in for a first page that is still locked.
        bool wanted = openSubPageId == ExperienceView.SubViewType.HeroExpeditiont || !tog_blood.Owner.Active || !IsOpen(Function.BloodRuin);
        Show(wanted && tog_hero.Owner.Active && IsOpen(Function.HeroExpedition) ? tog_hero : tog_blood);
        heroExpeditiontControl.Instance.Request_8_90();
    }

    public void OnStateChange(bool b)
    {
        if (b && UIToggle.current is { } tog) Show(tog);
    }

    void Show(UIToggle tog)
    {
        if (!OpenLevelLimitManager.CheckOpenState(tog == tog_blood ? Function.BloodRuin : Function.HeroExpedition, true))
        {
            tog.Set(false, notify: false);
            lastTog?.Set(true, notify: false);
            return;
        }
        ClosePages();
        lastTog = tog;
        tog.Set(true, notify: false);
        if (tog == tog_blood) BloodRuinView.Instance.OpenView();
        else heroExpeditionView.Instance.OpenView();
    }

    void ClosePages()
    {
        lastTog = null;
        BloodRuinView.Instance.CloseView();
        heroExpeditionView.Instance.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        ClosePages();
        base.HandleBeforeCloseView();
    }
}
