/*
 * The window that hosts the monster books and keeps them up to date. Init ties four element tabs
 * to IllustratedBookRightView and a fifth to IllustratedGeneralView. On opening it shows what the
 * model already holds, then loads the picture atlas and asks the server for the list. Either
 * answer ends in Redraw, which passes the work to whichever of the two pages is open.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The monster books: a tab for each element, and one for what all books give together.</summary>
public sealed class IllustratedHandbookView : BaseView<IllustratedHandbookView>
{
    public override string url => "UI/IllustratedHandbook/IllustratedHandbookView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.MonsterAtlas;

    [Child("")]             PageHost pages;
    [Child("btns/wind")]    UIToggle m_windBtn;
    [Child("btns/ground")]  UIToggle m_groundBtn;
    [Child("btns/fire")]    UIToggle m_fireBtn;
    [Child("btns/water")]   UIToggle m_warteBtn;
    [Child("btns/allshow")] UIToggle m_showAllBtn;

    public override void Init()
    {
        AddElement(m_windBtn, IllustratedToggleType.Wind);
        AddElement(m_groundBtn, IllustratedToggleType.Ground);
        AddElement(m_fireBtn, IllustratedToggleType.Fire);
        AddElement(m_warteBtn, IllustratedToggleType.Water);
        pages.Add<IllustratedGeneralView>(m_showAllBtn, place: "windows/general");
    }

    /// <summary>
    /// The four tabs share one view type, so the tab alone does not tell which books to show; the
    /// open callback hands over the element.
    /// </summary>
    void AddElement(UIToggle tab, IllustratedToggleType element) =>
        pages.Add<IllustratedBookRightView>(tab, place: "windows/handbook", open: page => page.OpenRightView(element));

    public override void RegisterUpdateHandler() => Listen(IllustratedHandbookModel.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        pages.Open();
        LoadPictures();
        // The reply reaches the model first, which then raises UPDATE_BOOKS_INFO and so leads to
        // Redraw.
        IllustratedHandbookControl.Instance.GetMonsterBooksInfo(IllustratedHandbookModel.AskedByWindow);
    }

    /// <summary>Only this window needs so many large ones.</summary>
    void LoadPictures()
    {
        var drawn = Opening.Guard<AtlasData?>(_ => Redraw());
        AssetManager.Instance.AddUnDestoryList(AtlasUrl.MonsterManualURL, true);
        AtlasManager.Instance.LoadAtlas(AtlasUrl.MonsterManualURL, AtlasManager.MonsterManual, atlas => drawn(atlas), isCache: true);
    }

    /// <summary>
    /// The model knows just what the server last told it, so the list is asked for again after a
    /// lost connection.
    /// </summary>
    public override void OnReConnect() => IllustratedHandbookControl.Instance.GetMonsterBooksInfo(IllustratedHandbookModel.AskedByWindow);

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // Changes of experience or stars are left to the shelf, which listens to the model itself
        // and in turn skips this code.
        if (code == IllustratedHandbookModel.UPDATE_BOOKS_INFO) Redraw();
    }

    /// <summary>The chosen tab stays, and the chosen book.</summary>
    void Redraw()
    {
        // The page's opening step doubles as its drawing step, so it has to stay fit for repeated
        // calls.
        if (IllustratedGeneralView.Instance.IsOpened) IllustratedGeneralView.Instance.HandleAfterOpenView();
        if (IllustratedBookRightView.Instance.IsOpened) IllustratedBookRightView.Instance.Redraw();
    }
}
