/*
 * Draws the cards of one type in a grid, beside a row of page tabs, the total power and the
 * essence. Opening fills the tabs, and UpdateToggle passes a type to ShowPage, which sets CurType
 * and refills shown and the grid from the same filtered list. From then on the events of
 * MonsterAtlasMode redraw single entries by their index in shown, so the list and the grid must be
 * filled together. Three pop-ups are built once in Init, opened by buttons or a click on a card,
 * and cleared before the window closes.
 */
namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>The monster atlas: the cards of one page at a time, and the ways to what they are good for.</summary>
public sealed class MonsterAtlasView : BaseView<MonsterAtlasView>
{
    const string PowerEffect = "10457";
    /// <summary>
    /// Serves only as the starting value of CurType; nothing here counts or splits cards with it.
    /// </summary>
    const uint TypesPerPage = 100;

    public override string url => "UI/MonsterAtlas/MonsterAtlasView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    public override int panelID => Function.MonsterAtlas;

    [Child("Info/toggle/grid")]  UIGrid toggleGrid;
    [Child("Info/Items")]        UIScrollView itemScroll;
    [Child("Info/Items/Grid")]   UIGrid itemGrid;
    [Child("Info/power")]        PowerLabel power;
    [Child("Info/power/light")]  EffectSlot Effect;
    [Child("Info/essence/item")] CountUp item;
    [Child("Info/btn_suit")]     Button btn_suit;
    [Child("Info/btn_remove")]   Button btn_remove;
    [Child("Info/btn_books")]    Button btn_books;
    [Child("Info/btn_rule")]     Button btn_rule;
    [Child("ItemTips")]          SceneObject itemTips;
    [Child("SuitTips")]          SceneObject suitTips;
    [Child("RemoveTips")]        SceneObject removeTips;

    MonsterAtlasSimpleTipsView _MonsterAtlasSimpleTipsView = null!;
    MonsterAtlasSuitSimpleView _MonsterAtlasSuitSimpleView = null!;
    MonsterAtlasRemoveSimpleView _MonsterAtlasRemoveSimpleView = null!;

    /// <summary>The cards that are shown, in their places.</summary>
    List<SysBossManual> shown = [];

    /// <summary>
    /// Starts at 100. When no card has that type, UpdateToggle falls back to the first page, and
    /// ShowPage then stores the real type here.
    /// </summary>
    public int CurType { get; private set; } = (int)TypesPerPage;

    static MonsterAtlasMode Mode => MonsterAtlasMode.Instance;

    public override void Init()
    {
        _MonsterAtlasSimpleTipsView = Bound(new MonsterAtlasSimpleTipsView(), itemTips);
        _MonsterAtlasSuitSimpleView = Bound(new MonsterAtlasSuitSimpleView(), suitTips);
        _MonsterAtlasRemoveSimpleView = Bound(new MonsterAtlasRemoveSimpleView(), removeTips);
        btn_suit.onClick = _ => _MonsterAtlasSuitSimpleView.Show((uint)CurType);
        btn_remove.onClick = _ => _MonsterAtlasRemoveSimpleView.Show();
        btn_books.onClick = _ => IllustratedHandbookView.Instance.OpenView();
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    /// <summary>
    /// Builds the pop-up on its node and hides it at once, so that it stays out of sight until a
    /// button or a card calls Show.
    /// </summary>
    static T Bound<T>(T popUp, SceneObject node) where T : SimpleView
    {
        popUp.buildView(node);
        popUp.Hide();
        return popUp;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateToggle();
        UpdateInfo();
    }

    public override void HandleBeforeCloseView()
    {
        _MonsterAtlasSimpleTipsView.Clear();
        _MonsterAtlasSuitSimpleView.Clear();
        _MonsterAtlasRemoveSimpleView.Clear();
        base.HandleBeforeCloseView();
    }

    /// <summary>
    /// An activation redraws its card and the dots, an upgrade redraws each card in the answer's
    /// list. Dissolving changes no card, only the essence, so it has no case and needs just the
    /// UpdateInfo at the end.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case MonsterAtlasMode.UPDATE_ACTION:
                if (Mode.ActionAtlas is { } activated) UpdateItemInfoById(activated.id);
                // The mode has rechecked the bag before it raises this event, so the dots are
                // drawn from the new state.
                UpdateHhhd();
                break;
            case MonsterAtlasMode.UPDATE_UPLVL: Mode.updateAtlaslist.ForEach(record => UpdateItemInfoById(record.id)); break;
        }
        UpdateInfo();
    }

    // ---- drawing

    /// <summary>A page for each type, named and drawn by its first card.</summary>
    void UpdateToggle()
    {
        // DistinctBy keeps the first card of each type in table order: types 100, 100, 200 give
        // two pages, drawn by the first and the third card.
        var pages = MonsterAtlasMode.Cards.DistinctBy(card => card.type).ToList();
        toggleGrid.Fill<MonsterAtlasPageItem, SysBossManual>(pages);
        // Stays on the type that was open if it still has a page. With no cards at all there is no
        // first page, and ShowPage is not called.
        var first = pages.Find(card => card.type == CurType) ?? pages.FirstOrDefault();
        if (first != null) ShowPage(first.type);
    }

    public void ShowPage(uint type)
    {
        // Set before the tabs are refreshed, since that refresh also shows which page is open.
        CurType = (int)type;
        UpdateHhhd();
        itemScroll.ResetPosition();
        UpdateItemsInfo();
    }

    void UpdateItemsInfo()
    {
        shown = MonsterAtlasMode.Cards.FindAll(card => card.type == CurType);
        // The record is looked up at the click, not while filling, so the tip shows the level of
        // that moment. It is null for a card that is not active.
        itemGrid.Fill<MonsterAtlasItem, SysBossManual>(shown, card => _MonsterAtlasSimpleTipsView.Show(card, Mode.RecordOf(card.id)));
    }

    /// <summary>
    /// An index in shown is also the place in the grid. A card of another page is not in shown, and
    /// FindIndex gives -1 for it.
    /// </summary>
    void UpdateItemInfoById(uint id) =>
        itemGrid.Owner.Get<UIList>()?.Entry(shown.FindIndex(card => card.id == id))?.Entry<MonsterAtlasItem, SysBossManual>()?.UpdateData();

    /// <summary>The dots of the pages, and which of them is open.</summary>
    void UpdateHhhd() => toggleGrid.Owner.Get<UIList>()?.Refresh();

    void UpdateInfo()
    {
        power.Show(Mode.Power);
        item.Show(Mode.essence);
    }

    /// <summary>The light behind the power would shine through what lies over it.</summary>
    public void HideOrShowEffect(bool state)
    {
        // Does nothing while the window is closed, so callers need not check that first.
        if (IsOpened) Effect.Show(PowerEffect, state);
    }
}
