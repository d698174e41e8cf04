/*
 * Sums up the collection: joined attributes, fighting power and boards of covers on the left,
 * counts by quality and progress by element on the right. HandleAfterOpenView builds it anew from
 * the model and BookTables, so IllustratedHandbookView calls it again to redraw once the list or
 * the pictures arrive. Init has to come first, as it makes the attribute list that SetAttrTip
 * fills.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>What all books give together, and how many there are of each quality.</summary>
public sealed class IllustratedGeneralView : BaseView<IllustratedGeneralView>
{
    /// <summary>
    /// The names are those of the nodes under cards, so they must match the prefab.
    /// </summary>
    static readonly (BookQuanlity Quality, string Name)[] kinds =
    [
        (BookQuanlity.White, "white"), (BookQuanlity.Green, "green"), (BookQuanlity.Blue, "blue"),
        (BookQuanlity.Violet, "violet"), (BookQuanlity.Orange, "orange"), (BookQuanlity.Red, "red"),
    ];

    [Child("left_book/attr_bg_top")] SceneObject attr_bg_top;
    [Child("left_book/fight")]       PowerLabel m_fightNum;
    [Child("left_book/shelf")]       UIGrid shelf;
    [Child("right_book/cards")]      SceneObject cards;
    [Child("right_book/elements")]   UIGrid elements;

    BookAttributes m_attr = null!;

    static IllustratedHandbookModel Model => IllustratedHandbookModel.Instance;

    public override void Init() => m_attr = new(attr_bg_top);

    public override void HandleAfterOpenView()
    {
        GetQuanlityCardNum();
        SetAttrTip();
        // These are the element numbers of IllustratedToggleType, without ShowAll. A board divides
        // cells by 100 to pick its books, so element 2 takes cells 200 to 299.
        shelf.Fill<Board, uint>([1, 2, 3, 4]);
        elements.Fill<ElementItem, uint>([1, 2, 3, 4]);
    }

    void GetQuanlityCardNum()
    {
        // A book whose card cannot be found counts under 0, which no label shows. A quality that
        // nobody holds has no key and reads as 0 below.
        var counts = Model.m_allBookInfo.CountBy(book => BookTables.CardIn(book)?.quality ?? 0).ToDictionary();
        foreach (var (quality, name) in kinds)
            cards.Find($"{name}/count_bg/Label")!.Get<UILabel>()!.text = $"{counts.GetValueOrDefault((uint)quality)}";
    }

    void SetAttrTip()
    {
        var sum = Model.Attributes();
        if (sum.Count == 0) m_attr.Say(Word("IllustratedGeneralView.None"));
        else m_attr.Show([.. sum.Select(pair => (uint[])[pair.Key, pair.Value])]);
        m_fightNum.Show(GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(sum), AttType.phy, 0, true));
    }

    /// <summary>The books of an element, in their places.</summary>
    sealed class Board : UIEntry<uint>
    {
        [Child("sign")]  UISprite sign;
        [Child("books")] UIGrid books;

        protected override void Show()
        {
            sign.spriteName = $"book_res_{data}";
            books.Fill<Cover, SysMonsterBookBase>([.. BookTables.Books.Where(card => card.bookgrid / BookTables.GridsPerElement == data)]);
        }
    }

    sealed class Cover : UIEntry<SysMonsterBookBase>
    {
        [Child("picture")] UISprite picture;
        [Child("veil")]    SceneObject veil;
        [Child("cover")]   UISprite cover;

        protected override void Show()
        {
            // Until the atlas has loaded the picture is left alone; the window redraws this page
            // afterwards.
            if (UIAtlases.Find(AtlasManager.MonsterManual) is { } pictures) (picture.atlas, picture.spriteName) = (pictures, $"{data.card}");
            // One test drives three things: a book that is not owned has picture and cover grey
            // and the veil on.
            picture.grey = cover.grey = veil.Active = Model.Book(data.bookgrid) == null;
        }
    }

    /// <summary>How far an element is from resonating.</summary>
    sealed class ElementItem : UIEntry<uint>
    {
        [Child("name")]  UILabel name;
        [Child("books")] UISlider books;

        protected override void Show()
        {
            name.text = Word($"IllustratedHandbookView.Element{data}");
            // Owned books against the distinct cells of the element; the two are equal when
            // IsComplete holds.
            books.ShowProgress(Model.OfElement(data).Count, BookTables.CountOf(data));
        }
    }
}
