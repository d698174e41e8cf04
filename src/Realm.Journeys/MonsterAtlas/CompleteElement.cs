/*
 * Compares the resonance page and the power of all books before and after the sixth book of an
 * element is in place. Five books come by command, the sixth as a card through its prompt.
 * OpenBooks returns the window, and PowerOfBooks reads whichever window the variable books holds
 * at that time, so books must be set anew after closing.
 */
namespace Realm.Journeys.MonsterAtlas;

/// <summary>The last book of an element makes all of them resonate, and the sum of all books says so.</summary>
public sealed class CompleteElement : Journey
{
    protected override void Play()
    {
        Begin(level: 45);
        // Book 406 is left out, so that one is missing at first.
        for (int grid = 401; grid <= 405; grid++) Order($"book {grid} 7 1");
        var books = OpenBooks();
        books.Button("Resonance").Tap();
        See("resonate when all books of this element are on your shelf", books);
        ulong before = PowerOfBooks();
        Picture("one book is missing");

        Close<IllustratedHandbookView>();
        Close<MonsterAtlasView>();
        Give(1294064);
        Opened<MonsterBookPutOnView>().Button("Put it in").Tap();
        Closed<MonsterBookPutOnView>();
        Order("book 406 6 1");
        books = OpenBooks();
        books.Button("Resonance").Tap();
        Until(() => IllustratedHandbookModel.Instance.ResonanceOf(4) == (1, 10), "the element resonates");
        Picture("the element resonates");
        Require(PowerOfBooks() > before);
        Picture("all books together");

        SignInAnew();
        OpenBooks();
        Until(() => IllustratedHandbookModel.Instance.IsComplete(4));

        UIHand OpenBooks()
        {
            OpenDoor<MonsterAtlasView>("btn_monsterAtlas").Button("Monster books").Tap();
            var window = Opened<IllustratedHandbookView>();
            window.Button("Water").Tap();
            return window;
        }

        ulong PowerOfBooks()
        {
            books.Button("All together").Tap();
            Wait(1);
            // Just the digits are kept, so "12,345" becomes 12345; a text without digits makes
            // Parse throw.
            return ulong.Parse(new string([.. books["windows/general/left_book/fight"].Reading().Where(char.IsAsciiDigit)]));
        }
    }
}
