namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>Judges new cards for the books. Those that would improve one are offered in turn.</summary>
public sealed class MonsterBookPutOnMode : BaseMode<MonsterBookPutOnMode>
{
    /// <summary>Seconds after which a question counts as lost, with the link that it went by.</summary>
    const double Patience = 5;

    /// <summary>They wait for the list of books, which is asked for once.</summary>
    readonly List<PGoods> unjudged = [];
    double askedAt = double.NegativeInfinity;

    /// <summary>Better cards, the best of each book; the first is the one that is offered.</summary>
    public List<PGoods> list { get; } = [];

    public void CheckIsBetterBook(PGoods goods)
    {
        unjudged.Add(goods);
        if (Platform.Clocks.Game - askedAt < Patience) return;
        askedAt = Platform.Clocks.Game;
        IllustratedHandbookControl.Instance.GetMonsterBooksInfo(IllustratedHandbookModel.AskedByPrompt);
    }

    public void CheckIsBetterBook(List<PMonsterBook> books)
    {
        askedAt = double.NegativeInfinity;
        foreach (var goods in unjudged)
        {
            if (BookTables.Card(goods.goodsId) is not { } card || IsAsGood(books.Find(book => book.bookId == card.bookgrid), card)) continue;
            var rival = list.Find(waiting => BookTables.Card(waiting.goodsId)?.bookgrid == card.bookgrid);
            if (rival != null && BookTables.Card(rival.goodsId)!.quality >= card.quality) continue;
            if (rival != null) list.Remove(rival);
            list.Add(goods);
        }
        unjudged.Clear();
        if (list.Count > 0 && !MonsterBookPutOnView.Instance.IsOpened) MonsterBookPutOnView.Instance.InitOpenView(list[0]);
    }

    static bool IsAsGood(PMonsterBook? book, SysMonsterBookBase card) => book != null && BookTables.CardIn(book)?.quality >= card.quality;
}
