/*
 * Follows a guest through somebody else's wedding, with the feast's heat as the thread: fireworks,
 * a wish and a red packet each raise it by a known amount, and the total must survive a new
 * sign-in. The friendship has to come first, as the card is awaited from Petra. Each step waits
 * for its heat before the next begins, so the expected numbers build on one another.
 */
using Realm.Journeys.Chat;

namespace Realm.Journeys.Marriage;

/// <summary>
/// Petra and Ansel say it again every evening. A friend has their card, comes to the meadow, lights fireworks, wishes them something, catches a balloon,
/// hands out a red packet and sees the ceremony.
/// </summary>
public sealed class BeAGuest : ChatJourney
{
    const uint Meadow = 41000, Diamonds = 900001, BoundDiamonds = 900002;

    static MarryMode Feast => MarryMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        Give(Diamonds, 100);
        Give(BoundDiamonds, 100);
        var friends = Open<FriendView>("btn_friend");
        friends.Tap("toggles/ckb_add");
        friends["add"].Row("Petra").Button("Add friend").Tap();
        Toast("Petra has accepted");
        Close<FriendView>();
        // Together nine hours: Away covers 8 hours 57 minutes, and Pass the last three, after
        // which the card is there.
        Away(TimeSpan.FromHours(9) - TimeSpan.FromMinutes(3));
        Pass(TimeSpan.FromMinutes(3));
        var card = Opened<MarryInviteView>();
        See("Petra", card);
        Picture("a card");
        card.Button("I'll be there").Tap();
        Arrive(Meadow);

        Screen.Button("Fireworks").Tap();
        var sheet = Screen["MarryView/tips/fireTips"];
        // Each firework adds 20, so the heat is awaited at 20, 40 and 60.
        for (uint heat = 20; heat <= 60; heat += 20)
        {
            sheet.Button("Light it").Tap();
            Expect(() => Feast.hot, heat);
        }
        Press(Key.Escape);
        Picture("balloons rise");
        var chat = OpenChat();
        chat.Tap(Tabs + "btn_now");
        Write(chat, "Another hundred years!");
        // The wish is worth 5: 60 becomes 65.
        Expect(() => Feast.hot, 65u);
        Close<ChatView>("btn_close");
        Picture("a wish crosses the sky");

        // Heads for where the first balloon is going, not where it is, and ends at a catch, after
        // twelve tries or when no balloon is left.
        for (int tries = 0; Feast.bubbleNum == 0 && tries < 12 && AppMap.Instance.balloonList is [var balloon, ..]; tries++) WalkTo(balloon.to.X, balloon.to.Y);
        Require(Feast.bubbleNum > 0, "a balloon is caught");
        Screen.Button("Red packet").Tap();
        sheet = Screen["MarryView/tips/redTips"];
        sheet.Type("price", "20");
        sheet.Type("num", "4");
        sheet.Button("Hand it out").Tap();
        // The packet adds 50 to the 65.
        Expect(() => Feast.hot, 115u);
        Picture("balloons and a red packet");
        // After the sign-in the heat must be exactly this, while the number of balloons may have
        // grown.
        var before = (Feast.hot, Feast.bubbleNum);
        SignInAnew();
        Arrive(Meadow);
        // It may have stood under a balloon.
        Expect(() => (Feast.hot, Feast.bubbleNum >= before.bubbleNum), (before.hot, true));
        Until(() => Feast.onMarryStory, "they say it again", seconds: 200);
        Wait(11);
        Picture("the guests see it all");
        Until(() => !Feast.onMarryStory, "it is over", seconds: 90);
        Screen.Tap("quit/btn_exit");
        Asked("Leave the wedding?").Ok();
        Arrive(Maps.Town);
        // Being a guest has left the player unmarried.
        Require(Me.IsSingleDog);
    }
}
