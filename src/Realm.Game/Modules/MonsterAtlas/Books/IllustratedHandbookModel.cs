namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The player's monster books, as the server last told them.</summary>
public sealed class IllustratedHandbookModel : BaseMode<IllustratedHandbookModel>
{
    public const int UPDATE_BOOKS_INFO = 1;
    public const int UPDATE_BOOK_EXP = 2;
    /// <summary>Also after an attempt that has failed: its materials are gone.</summary>
    public const int UPDATE_BOOK_STAR = 3;

    public const uint AskedByWindow = 1, AskedByPrompt = 2;
    const byte Succeeded = 1;

    // ---- data

    /// <summary>Who waits for the list of books. Both may, and the same list serves them.</summary>
    public uint m_129requestType { get; set; }
    public List<PMonsterBook> m_allBookInfo { get; private set; } = [];
    /// <summary>The experience that cards have given today, and how much they may.</summary>
    public ulong m_curExp { get; private set; }
    public ulong m_maxExp { get; private set; }

    // ---- questions

    public PMonsterBook? Book(uint grid) => m_allBookInfo.Find(book => book.bookId == grid);

    public List<PMonsterBook> OfElement(uint element) => m_allBookInfo.FindAll(book => book.bookId / BookTables.GridsPerElement == element);

    /// <summary>Whether all books of an element are there, so that they resonate.</summary>
    public bool IsComplete(uint element) => BookTables.CountOf(element) is > 0 and var all && OfElement(element).Count == all;

    /// <summary>The steps of the two resonances that an element has reached.</summary>
    public (uint Quality, uint Level) ResonanceOf(uint element)
    {
        if (!IsComplete(element)) return (0, 0);
        var books = OfElement(element);
        return (BookTables.StepOf(BookTables.QualitySteps(element), books.Min(book => BookTables.CardIn(book)?.quality ?? 0)),
            BookTables.StepOf(BookTables.LevelSteps(element), books.Min(book => (uint)book.level)));
    }

    /// <summary>The next level waits for a star.</summary>
    public bool NeedsStar(uint grid) =>
        Book(grid) is { } book && BookTables.Level(grid, book.level + 1u) is { } next && book.star < next.star_limit;

    /// <summary>All that the books give together.</summary>
    public Dictionary<uint, uint> Attributes()
    {
        Dictionary<uint, uint> sum = [];
        foreach (var book in m_allBookInfo)
        {
            VoUtils.MergeAttrByArr(BookTables.CardIn(book)?.attribute ?? [], sum);
            if (BookTables.Level(book.bookId, book.level) is not { } level) continue;
            VoUtils.MergeAttrByArr(level.attribute, sum);
            if (BookTables.Star(book.bookId, book.star) is { } star)
                VoUtils.MergeAttrByArr([.. level.attribute.Select(row => (uint[])[row[0], BookTables.Bonus(star, row[1])])], sum);
        }
        foreach (uint element in m_allBookInfo.Select(book => book.bookId / BookTables.GridsPerElement).Distinct().Where(IsComplete))
        {
            var (quality, level) = ResonanceOf(element);
            VoUtils.MergeAttrByArr(BookTables.QualityResonance(element, quality)?.attribute ?? [], sum);
            VoUtils.MergeAttrByArr(BookTables.LevelResonance(element, level)?.attribute ?? [], sum);
        }
        return sum;
    }

    // ---- changes

    public void UpdateMonsterBookInfo(MonsterBookInfoMsg_129_1 msg)
    {
        (m_allBookInfo, m_curExp, m_maxExp) = (msg.list, msg.dailyExp, msg.dailyMaxExp);
        bool prompts = (m_129requestType & AskedByPrompt) != 0;
        m_129requestType = 0;
        DataUpdateWithParam(UPDATE_BOOKS_INFO, msg);
        if (prompts) MonsterBookPutOnMode.Instance.CheckIsBetterBook(msg.list);
    }

    public void UpdateMonsterBookExp(MonsterBookUpLevelMsg_129_2 msg)
    {
        m_curExp = msg.dailyExp;
        if (Book(msg.pos) is { } book) (book.exp, book.level) = (msg.exp, Math.Max(book.level, msg.level));
        DataUpdateWithParam(UPDATE_BOOK_EXP, msg);
    }

    public void UpdateMonsterBookStar(MonsterBookUpStarMsg_129_3 msg)
    {
        if (msg.isSucc != Succeeded) MessageManager.Show(Word("IllustratedHandbookControl_100"), MessageManager.ShowType.FAST);
        else if (Book(msg.pos) is { } book) (book.star, book.level) = (msg.star, msg.level);
        DataUpdateWithParam(UPDATE_BOOK_STAR, msg);
    }
}
