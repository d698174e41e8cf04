/*
 * Hosts two dungeon pages behind two tabs and decides which one comes up on opening. Init ties
 * each toggle to a page and a function id. OpenSubView keeps the wanted page, and
 * HandleAfterOpenView reads it to open page 1 or 0.
 */
namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The hub's section of dungeons: two tabs, whose pages are windows of their own features.</summary>
public sealed class ExperienceCopyView : BaseView<ExperienceCopyView>
{
    public override bool IsLazyUI => true;

    [Child("")]                    PageHost pages;
    [Child("togs")]                UIGrid togs;
    [Child("togs/tog_blood")]      UIToggle tog_blood;
    [Child("togs/tog_blood/hhhd")] RedDot bloodTips;
    [Child("togs/tog_hero")]       UIToggle tog_hero;

    ExperienceView.SubViewType openSubPageId;

    internal static bool BloodRuinWaits => BloodRuinMode.Instance.RemainTimes != 0 && IsOpen(Function.BloodRuin);

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    public void OpenSubView(ExperienceView.SubViewType subPageId)
    {
        // Kept before OpenView, because HandleAfterOpenView reads it. It is not reset, so a later
        // plain OpenView follows the same wish.
        openSubPageId = subPageId;
        OpenView();
    }

    public override void Init()
    {
        // The order of these calls gives the page numbers used in HandleAfterOpenView: blood ruin
        // 0, expedition 1.
        pages.Add<BloodRuinView>(tog_blood, Function.BloodRuin);
        pages.Add<heroExpeditionView>(tog_hero, Function.HeroExpedition);
    }

    public override void HandleAfterOpenView()
    {
        bloodTips.Show(BloodRuinWaits);
        tog_hero.Owner.Active = GameConfig.isFuncOpen(Function.HeroExpedition);
        togs.Reposition();
        // The expedition also stands in for a first page that is still locked.
        bool wanted = openSubPageId == ExperienceView.SubViewType.HeroExpeditiont || !IsOpen(Function.BloodRuin);
        // Page 1 also needs its tab shown and its function open, so with both functions locked
        // page 0 is opened.
        pages.Open(wanted && tog_hero.Owner.Active && IsOpen(Function.HeroExpedition) ? 1 : 0);
        heroExpeditiontControl.Instance.Request_8_90();
    }
}
