/*
 * Shows the monster of the book chosen on the shelf, with its model, attributes, star bonus and
 * the ways to get it. It holds no book itself but reads the chosen card and book from
 * IllustratedBooksView whenever it draws. HandleAfterOpenView fills the page, and the two toggles
 * then swap one shared attribute list between what the card gives and what the level adds.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The monster of the chosen book, what its card and its level give, and where it lives.</summary>
public sealed class IllustratedDetailView : BaseView<IllustratedDetailView>
{
    const int Alive = 100000;
    const float ModelPercent = 0.01f;

    [Child("model")]                       TurningModel model;
    [Child("name")]                        UILabel nameLabel;
    [Child("addition/btns/base_attr_btn")] UIToggle base_attr_btn;
    [Child("addition/btns/lvl_add_btn")]   UIToggle lvl_add_btn;
    [Child("addition/attrAndLvl_add")]     SceneObject attrAndLvl_add;
    [Child("addition/star_add/1")]         UILabel m_starAddInfo;
    [Child("approach/Panel/Grid")]         UIGrid m_getWayGrid;

    BookAttributes m_attrOrLvlAddInfo = null!;
    /// <summary>
    /// Monster whose model was built last, so that a redraw for the same one does not build it
    /// again.
    /// </summary>
    uint shownMonster;

    static IllustratedBooksView Shelf => IllustratedBooksView.Instance;

    public override void Init()
    {
        m_attrOrLvlAddInfo = new(attrAndLvl_add);
        base_attr_btn.onChange = OnAttrInfoBtnClick;
        lvl_add_btn.onChange = OnLvlInfoBtnClick;
    }

    public override void HandleAfterOpenView()
    {
        // The attribute rows are written just by the two toggle handlers, so turning this one on
        // is what fills them for the chosen book.
        base_attr_btn.ForceOn();
        SetLevelAddTip();
        InitBoss();
        CreateGetWayItem();
    }

    public void OnAttrInfoBtnClick(bool state)
    {
        if (state) m_attrOrLvlAddInfo.Show(Shelf.ChosenCard?.attribute);
    }

    public void OnLvlInfoBtnClick(bool state)
    {
        if (!state) return;
        // A book that is not owned and one still at level 0 both get the words instead of rows.
        if (Shelf.ChosenBook is { level: not 0 } book) m_attrOrLvlAddInfo.Show(BookTables.Level(book.bookId, book.level)?.attribute);
        else m_attrOrLvlAddInfo.Say(Word("IllustratedDetailView_100"));
    }

    /// <summary>
    /// Without a book or a star a fixed text stands here; otherwise star_att is in ten-thousandths,
    /// so 500 reads as 5%.
    /// </summary>
    void SetLevelAddTip() => m_starAddInfo.text = Shelf.ChosenBook is not { star: not 0 } book ? Word("IllustratedDetailView_200")
        : BookTables.Star(book.bookId, book.star) is { } star ? Word("IllustratedDetailView_300") + BookTables.Percent(star.star_att) : "";

    void InitBoss()
    {
        if (Shelf.ChosenCard is not { } card || BaseDataMgr.instance.getSysMonsterVo(card.model) is not { } monster) return;
        nameLabel.text = monster.name;
        // The same one goes on breathing.
        if (shownMonster == card.model && model.Display != null) return;
        shownMonster = card.model;
        var vo = new MonsterVo { monsterId = card.model, Type = DisplayType.MONSTER, Name = "monster", CurHp = Alive };
        // The table holds the zoom in percent: 150 becomes a scale of 1.5.
        model.Show(DisplayCreater.CreateMonster(vo), card.model_zoom * ModelPercent);
    }

    void CreateGetWayItem() => m_getWayGrid.Fill<WayItem, uint[]>(Shelf.ChosenCard?.approach ?? []);

    sealed class WayItem : UIEntry<uint[]>
    {
        GetWayItem way = null!;

        protected override void Init() => way = new(node);
        protected override void Show() => way.SetData(data);
    }
}
