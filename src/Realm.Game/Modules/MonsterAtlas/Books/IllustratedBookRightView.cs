namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The books of one element, and beside them what is to be known and done about the chosen one.</summary>
public sealed class IllustratedBookRightView : BaseView<IllustratedBookRightView>
{
    [Child("")]               PageHost shelf;
    [Child("windows")]        PageHost pages;
    [Child("btns/detail")]    UIToggle detail;
    [Child("btns/resonance")] UIToggle resonance;
    [Child("btns/lvlUp")]     UIToggle lvlUp;
    [Child("collect")]        UILabel m_collect;

    public override void Init()
    {
        shelf.Add<IllustratedBooksView>(place: "content");
        pages.Add<IllustratedDetailView>(detail, place: "detail");
        pages.Add<IllustratedResonanceView>(resonance, place: "resonance");
        pages.Add<IllustratedPromoteView>(lvlUp, place: "lvlUp");
    }

    public void OpenRightView(IllustratedToggleType index)
    {
        OpenView();
        shelf.Open<IllustratedBooksView>(books => books.InitBooks(index));
        SetCollectInfo();
    }

    /// <summary>After the server has listed the books anew.</summary>
    public void Redraw()
    {
        IllustratedBooksView.Instance.Redraw();
        SetCollectInfo();
    }

    void SetCollectInfo() => m_collect.text =
        Word("IllustratedBookRightView.Collected", IllustratedHandbookModel.Instance.m_allBookInfo.Count, BookTables.Books.Count());

    /// <summary>Another book is chosen, or the chosen one has changed: the open page follows.</summary>
    public void UpdateViewInfo() => pages.Open(Math.Max(0, pages.Index));
}
