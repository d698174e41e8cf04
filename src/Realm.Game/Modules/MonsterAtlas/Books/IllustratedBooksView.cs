namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The shelf: the books of an element, six on a page that is turned by dragging.</summary>
public sealed class IllustratedBooksView : BaseView<IllustratedBooksView>
{
    const int BooksOnPage = 6;

    [Child("list")]          UIScrollView scroll;
    [Child("list/PageView")] UIGrid m_pageGrid;
    [Child("dots")]          PageIndex dots;

    List<SysMonsterBookBase> books = [];

    public IllustratedToggleType Element { get; private set; } = IllustratedToggleType.Wind;
    /// <summary>The cell of the chosen book; 0 for an element without any.</summary>
    public uint Chosen { get; private set; }

    public PMonsterBook? ChosenBook => IllustratedHandbookModel.Instance.Book(Chosen);
    /// <summary>The card that the chosen book holds; of a book that is not owned, the one that stands for it.</summary>
    public SysMonsterBookBase? ChosenCard =>
        ChosenBook is { } book && BookTables.CardIn(book) is { } held ? held : books.Find(card => card.bookgrid == Chosen);

    public override void RegisterUpdateHandler() => Listen(IllustratedHandbookModel.Instance, DataUpdatedWithParam);

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // The list has the window redraw all.
        if (code != IllustratedHandbookModel.UPDATE_BOOKS_INFO) FillPages();
    }

    public void InitBooks(IllustratedToggleType index)
    {
        OpenView();
        Element = index;
        books = [.. BookTables.Books.Where(card => card.bookgrid / BookTables.GridsPerElement == (uint)index)];
        scroll.ResetPosition();
        SetSelectItem(books.FirstOrDefault()?.bookgrid ?? 0);
        int pages = (books.Count + BooksOnPage - 1) / BooksOnPage;
        dots.InitPage(1, pages);
        dots.Owner.Active = pages > 1;
    }

    public void Redraw()
    {
        FillPages();
        IllustratedBookRightView.Instance.UpdateViewInfo();
    }

    void FillPages() => m_pageGrid.Fill<BookPage, SysMonsterBookBase[]>([.. books.Chunk(BooksOnPage)]);

    public void SetSelectItem(uint grid)
    {
        Chosen = grid;
        FillPages();
        IllustratedBookRightView.Instance.UpdateViewInfo();
    }

    sealed class BookPage : UIEntry<SysMonsterBookBase[]>
    {
        [Child("grid")] UIGrid grid;

        protected override void Show() =>
            grid.Fill<IllustratedItem, SysMonsterBookBase>(data, book => IllustratedBooksView.Instance.SetSelectItem(book.bookgrid));
    }
}
