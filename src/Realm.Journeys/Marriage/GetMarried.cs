/*
 * Plays a wedding from the matchmaker to married life, in an order that cannot be changed:
 * TryMarriage is included before the booking, the booking gives the room, and the ceremony makes
 * the couple. The second half begins with a new sign-in and works in the couple's own window, on
 * the ring and then the tree. Nearly every tap is followed by a wait for the state in MarryMode or
 * Me, so that no step runs ahead of the server.
 */
namespace Realm.Journeys.Marriage;

/// <summary>
/// From a team of two to the question, the oath and the booked time; then the wedding itself, with fireworks and balloons, and its story. Afterwards
/// the ring is fed and the tree asked, and all of it is still there after a new sign-in.
/// </summary>
public sealed class GetMarried : MarriageJourney
{
    const uint Meadow = 41000, Diamonds = 900001, BoundDiamonds = 900002, Clover = 400195;

    protected override void Play()
    {
        Begin(level: 45);
        Give(Diamonds, 3000);
        Give(BoundDiamonds, 1000);
        Give(Clover, 12);
        string partner = Sweetheart;
        Include(new TryMarriage());

        Matchmaker().Button("I want to get married").Tap();
        var kinds = Opened<MarryGoView>();
        Picture("three kinds of weddings");
        kinds.Button("Choose a time").Tap();
        var times = Opened<MarryOrderRoomView>();
        Picture("the day's times");
        times.Button("Book it").Tap();
        Asked("bound diamonds").Ok();
        // A room id other than 0 means that the time is booked.
        Expect(() => MarryMode.Instance.MyRoomId != 0, true);

        Order("wedding now");
        Asked("has begun").Ok();
        Arrive(Meadow);
        // Declined at first, because the fireworks are lit before the ceremony; the button
        // "Begin!" starts it later.
        Asked("Shall the ceremony begin?").Cancel();
        Screen.Button("Fireworks").Tap();
        var sheet = Screen["MarryView/tips/fireTips"];
        for (uint heat = 20; heat <= 60; heat += 20)
        {
            sheet.Button("Light it").Tap();
            Expect(() => MarryMode.Instance.hot, heat);
        }
        Picture("fireworks and balloons");
        Press(Key.Escape);
        Screen.Button("Begin!").Tap();
        Until(() => MarryMode.Instance.onMarryStory, "the ceremony begins");
        Wait(6);
        Picture("the ceremony");
        // Both are needed: the story must have ended, and the marriage must have reached the
        // player's own data.
        Until(() => !MarryMode.Instance.onMarryStory && Me.IsMarry, "they are married", seconds: 90);
        Screen.Tap("quit/btn_exit");
        Asked("Leave the wedding?").Ok();
        Arrive(Maps.Town);
        Picture("back in town");

        SignInAnew();
        Expect(() => (Me.loveName, Me.IsMarry), (partner, true));
        var life = OpenDoor<MarryView>("btn_marry");
        Expect(() => life.Text("info/lab_day"), "1");
        Picture("the two of them");
        life.Button("Wedding ring").Tap();
        // One feeding gives one point, and each is awaited before the next tap, so none is lost.
        for (uint fed = 1; fed <= 10; fed++)
        {
            life.Button("Feed it").Tap();
            Expect(() => MarryMode.Instance.ringInfo.exp, fed);
        }
        // The tenth point brings level 2, and exp still reads 10 at that moment: it is not set
        // back to 0.
        Expect(() => MarryMode.Instance.ringInfo.level, (ushort)2);
        Picture("a finer ring");
        life.Button("Wishing tree").Tap();
        life.Button("Buy 3 wishes").Tap();
        Toast("three more wishes");
        life.Button("Make a wish").Tap();
        var asked = Opened<MarryQuestionView>();
        Picture("the tree asks");
        asked.Tap("btn_A");
        // Three wishes were bought and one is spent on the question, which leaves 2.
        Until(() => MarryMode.Instance.wishInfo is { exp: > 0, count: 2 }, "the tree has grown");
    }
}
