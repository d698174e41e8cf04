namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The next star of a book: what it brings, what it costs, and how likely it is.</summary>
public sealed class IllustratedPromoteLevelView : BaseView<IllustratedPromoteLevelView>
{
    [Child("Attr/cur_attr/1")]      UILabel m_curAttrLabel;
    [Child("Attr/next_attr/1")]     UILabel m_nextAttrLabel;
    [Child("stars/cur_stars")]      SceneObject m_curStar;
    [Child("stars/next_stars")]     SceneObject m_nextStar;
    [Child("add_item/frame1")]      Cost frame1;
    [Child("add_item/frame2")]      Cost frame2;
    [Child("add_item/odds_num")]    UILabel m_probability;
    [Child("add_item/star_up_btn")] Button star_up_btn;

    /// <summary>Two materials stand so far from the middle, and one in it.</summary>
    const float Beside = 64;

    static IllustratedBooksView Shelf => IllustratedBooksView.Instance;

    public override void Init() => star_up_btn.onClick = OnStarUpClick;

    public override void HandleAfterOpenView()
    {
        if (Shelf.ChosenBook is { } book) SetUIData(book);
    }

    void SetUIData(PMonsterBook book)
    {
        SetStarIcon(m_curStar, book.star);
        SetStarIcon(m_nextStar, book.star + 1);
        var (now, next) = (BookTables.Star(book.bookId, book.star), BookTables.Star(book.bookId, book.star + 1u));
        m_curAttrLabel.text = now == null ? Word("IllustratedPromoteLevelView_200") : BookTables.Percent(now.star_att);
        m_nextAttrLabel.text = next == null ? Word("IllustratedPromoteLevelView_100") : BookTables.Percent(next.star_att);
        m_probability.text = next == null ? "" : Word("IllustratedPromoteLevelView.Chance", BookTables.Percent(next.suc_write));
        star_up_btn.isEnabled = next != null;
        SetAddItemInfo(next);
    }

    void SetAddItemInfo(SysMonsterBookStarUp? next)
    {
        Show(frame1, next?.goods1 ?? 0, next?.num1 ?? 0);
        Show(frame2, next?.goods2 ?? 0, next?.num2 ?? 0);
        frame1.Owner.LocalPosition = frame1.Owner.LocalPosition with { X = frame2.Owner.Active ? -Beside : 0 };
    }

    static void Show(Cost frame, uint goods, uint count)
    {
        frame.Owner.Active = goods != 0 && count != 0;
        if (frame.Owner.Active) frame.Show(goods, count);
    }

    /// <summary>More stars than there is room for light all of them.</summary>
    static void SetStarIcon(SceneObject stars, int starCount)
    {
        foreach (var (place, star) in stars.Children.Index()) star.Find("on")!.Active = place < starCount;
    }

    // What is missing, the server says; a click on it leads to more.
    void OnStarUpClick(SceneObject go) => IllustratedHandbookControl.Instance.StarUp(Shelf.Chosen);
}
