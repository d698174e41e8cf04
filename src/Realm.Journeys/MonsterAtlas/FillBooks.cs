/*
 * Follows one book from its first card to level 45 and nine stars, and checks both after a new
 * sign-in. Taps go to the window in books, while progress is read from the model through Book.
 * OpenBooks fetches the window again after travel or sign-in, and Feed gives the book what has
 * been chosen for it.
 */
namespace Realm.Journeys.MonsterAtlas;

/// <summary>
/// A monster leaves a card for its book, which a prompt puts in. The book leads back to the monster, eats what is chosen for it, waits for a
/// star that fails and one that holds, and eats on.
/// </summary>
public sealed class FillBooks : Journey
{
    const uint Grid = 201, Sketch = 1292011, Etching = 1292013, Ink = 129901, Wax = 129911, Thread = 129912;

    static PMonsterBook? Book => IllustratedHandbookModel.Instance.Book(Grid);

    protected override void Play()
    {
        // The book of the other cards is that of a monster of the meadow.
        Begin(level: 33, map: Maps.Emberwood);
        Order("bookcard");
        Order("give 900003 100000");
        Fight(() => MonsterBookPutOnView.Instance.IsOpened, "a monster leaves a card for its book");
        Closed<MonsterBookPutOnView>();

        Travel(Maps.Town);
        Give(Sketch);
        var prompt = Opened<MonsterBookPutOnView>();
        Picture("a better card");
        prompt.Button("Put it in").Tap();
        Closed<MonsterBookPutOnView>();
        var books = OpenBooks();
        // A missing book gives null, which is not equal to 0, so this waits for the record itself.
        Until(() => Book?.level == 0, "the book is there");
        books.Button("Go there").Tap();
        Arrive(Maps.Sunmeadow);
        Until(() => AutoRoad.intance.isRoading, "the player walks on to the monster");
        Travel(Maps.Town);

        Give(Ink, 2);
        Give(Etching);
        // Closing the prompt leaves this card out of the book.
        Opened<MonsterBookPutOnView>().Tap("anchor/btn_close");
        books = OpenBooks();
        books.Button("Raise the book").Tap();
        books.Named("items").Tap("1/add_icon");
        var bag = Opened<MonsterBookBagView>();
        bag.Goods(Ink).Tap();
        Picture("a vial of ink is chosen");
        bag.Button("Take these").Tap();
        Feed(level: 2);
        books.Button("Choose for me").Tap();
        Feed(level: 3);

        // The command sets level 45 and star 8, one star short of the goal.
        Order($"book {Grid} 45 8");
        int failures = 0;
        // The loop ends at star 9 after at least one failure. If the first try holds, the book is
        // set back to 8 and tried again; if it fails, failures becomes 1, and the next star that
        // holds ends the loop.
        while (Book?.star != 9)
        {
            Give(Wax, 20);
            Give(Thread, 8);
            books.Button("Add a star").Tap();
            // A failed try leaves the star at 8, so the spent wax is the sign that the try is
            // over.
            Until(() => Owned(Wax) == 0, "the materials are used up");
            Wait(0.5);
            if (Book?.star == 9 && failures == 0) Order($"book {Grid} 45 8");
            else if (Book?.star == 8 && ++failures == 1) Picture("the star did not hold");
        }
        Picture("the star holds, and the book eats on");
        // This ink is chosen but not fed, so the level is still 45 below.
        Give(Ink);
        books.Button("Choose for me").Tap();
        Until(() => books.ShowsNamed("itemIcon"), "ink is chosen");

        SignInAnew();
        OpenBooks();
        Until(() => Book is { star: 9, level: 45 }, "the book is as it was");

        UIHand OpenBooks()
        {
            OpenDoor<MonsterAtlasView>("btn_monsterAtlas").Button("Monster books").Tap();
            var window = Opened<IllustratedHandbookView>();
            window.Button("Earth").Tap();
            return window;
        }

        void Feed(int level)
        {
            Picture("food lies before the book");
            books.Button("Feed the book").Tap();
            Until(() => Book?.level >= level, $"the book reaches level {level}");
        }
    }
}
