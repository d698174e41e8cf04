/*
 * Draws one cell of the shelf from its table card and, if the player owns the book, from the
 * model. IllustratedBooksView refills its pages whenever the choice or a book changes, so Show
 * sets both the owned and the unowned state of a reused entry.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>A book on the shelf; veiled until the player has it.</summary>
public sealed class IllustratedItem : UIEntry<SysMonsterBookBase>
{
    [Child("monster_icon")] UISprite m_monsterIcon;
    [Child("name_bg/name")] UILabel m_name;
    [Child("lvl_bg")]       SceneObject lvl_bg;
    [Child("lvl_bg/lvl")]   UILabel m_lvl;
    [Child("star")]         SceneObject star;
    [Child("star/num")]     UILabel m_starCount;
    [Child("tag")]          UISprite m_qualityIcon;
    [Child("dis_mask")]     SceneObject m_mask;
    [Child("highlight")]    SceneObject m_highlight;

    protected override void Show()
    {
        // Null means that the player does not own the book; the texts below then fall back to 0
        // under hidden nodes.
        var book = IllustratedHandbookModel.Instance.Book(data.bookgrid);
        m_name.text = BaseDataMgr.instance.getSysMonsterVo(data.model)?.name ?? "";
        // The window loads it, and draws the shelf once more when it is there.
        if (UIAtlases.Find(AtlasManager.MonsterManual) is { } pictures)
            (m_monsterIcon.atlas, m_monsterIcon.spriteName) = (pictures, $"{data.card}");
        m_monsterIcon.grey = m_mask.Active = book == null;
        lvl_bg.Active = star.Active = book != null;
        m_lvl.text = Word("IllustratedItem.Level", book?.level ?? 0);
        m_starCount.text = $"{book?.star ?? 0}";
        // An owned book shows the quality of the card it holds, which may differ from the card
        // that stands for the cell.
        SetQualityIcon((book == null ? null : BookTables.CardIn(book)) ?? data);
        // SetSelectItem stores the choice before it refills the pages, so the highlight moves with
        // that refill.
        m_highlight.Active = IllustratedBooksView.Instance.Chosen == data.bookgrid;
    }

    void SetQualityIcon(SysMonsterBookBase card) => m_qualityIcon.spriteName = (BookQuanlity)card.quality switch
    {
        BookQuanlity.White => "gwtj_bianlitie_w",
        BookQuanlity.Green => "gwtj_bianlitie_g",
        BookQuanlity.Blue => "gwtj_bianlitie_b",
        BookQuanlity.Violet => "gwtj_bianlitie_p",
        BookQuanlity.Orange => "gwtj_bianlitie_o",
        BookQuanlity.Red => "gwtj_bianlitie_r",
        _ => "",
    };
}
