/*
 * Hosts two pages and opens the one that suits the chosen book, on opening and after each change
 * of a book's experience or stars, so a raise that alters what the book needs also switches the
 * page.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>Raises the chosen book: by stars when the next level waits for one, and by feeding otherwise.</summary>
public sealed class IllustratedPromoteView : BaseView<IllustratedPromoteView>
{
    [Child("")] PageHost pages;

    public override void Init()
    {
        pages.Add<IllustratedPromoteLevelView>(place: "lvl_up");
        pages.Add<IllustratedPromoteStarView>(place: "star_up");
    }

    public override void RegisterUpdateHandler() => Listen(IllustratedHandbookModel.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView() => OpenChildView();

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code is IllustratedHandbookModel.UPDATE_BOOK_EXP or IllustratedHandbookModel.UPDATE_BOOK_STAR) OpenChildView();
    }

    public void OpenChildView()
    {
        if (GetLvlState()) pages.Open<IllustratedPromoteLevelView>();
        else pages.Open<IllustratedPromoteStarView>();
    }

    /// <summary>
    /// The page names run crosswise to the answer: the level page opens when a star is due, the
    /// star page takes the food.
    /// </summary>
    public static bool GetLvlState() => IllustratedHandbookModel.Instance.NeedsStar(IllustratedBooksView.Instance.Chosen);
}
