/*
 * Reads, empties and deletes mail, and checks that goods are paid out once and stay. Gold and
 * potions are counted before the parcel is sent, and the later checks are made against those two
 * numbers. The link in the letter is clicked at a point that LinkIn works out from the label. A
 * new sign-in then shows that the parcel stays deleted and the goods stay in the bag.
 */
namespace Realm.Journeys.Friends;

/// <summary>A parcel is opened from its balloon, its link followed, its goods taken, and the mail deleted.</summary>
public sealed class ReadMail : FriendsJourney
{
    const uint Gold = 900003, Potion = 1002;
    const string Mails = "mail/left/mails/content";

    static long Potions => GoodsMode.Instance.GetGoodsNum(Potion);

    protected override void Play()
    {
        Begin(level: 12);
        var (gold, potions) = (Me.gold, Potions);
        Order("bulletin The goose has been caught.");
        Order("mail");
        Order($"mail {Gold} 500 {Potion} 3");
        Balloon("NewMailTips").Tap();
        var window = Opened<FriendView>();
        See("The goose has been caught.", window);
        Picture("the page opens on the server's messages");

        window[Mails].Row("A parcel").Tap();
        See("Dear adventurer", window);
        // Refused while the goods are still inside; the same button works once they are taken.
        window.Button("Delete").Tap();
        Toast("Take the attachments");
        Picture("the parcel is opened");

        var line = window["mail/right1/content/contentLabel2"];
        Click(LinkIn(line.Window.Get<UILabel>()!), line.Window.Layer);
        Opened<AchievementView>();
        Close<AchievementView>();

        window.Tap("mail/right1/btn_queding");
        Expect(() => (Me.gold, Potions), (gold + 500, potions + 3));
        // The letter stays after the goods are taken, but its amount of gold falls to 0.
        Expect(() => window.Text("mail/right1/Money/gold/value"), "0");
        Picture("its goods are taken");
        window.Button("Delete").Tap();
        Until(() => !window[Mails].Says("A parcel"));
        See("The goose has been caught.", window);

        SignInAnew();
        window = OpenFriends();
        See("Greetings", window[Mails]);
        Require(!window[Mails].Says("A parcel") && (Me.gold, Potions) == (gold + 500, potions + 3));
        window.Tap("mail/left/mails/tog_All");
        window.Button("Delete").Tap();
        Until(() => !window[Mails].Says("Greetings") && !window.Shows("toggles/ckb_mail/hhhd"));
        Close<FriendView>();
    }

    /// <summary>
    /// Tries a point every 10 units along the first line of text, half a letter's height down: a
    /// width of 300 gives 30 points, from 0 to 290. The third that lies on a link is taken, so a
    /// link with fewer than three such points throws.
    /// </summary>
    static Vector3 LinkIn(UILabel label) => Enumerable.Range(0, label.width / 10)
        .Select(step => label.Owner.ToWorld(new(step * 10, -label.fontSize / 2, 0)))
        .Where(point => label.GetUrlAt(point) != null).ElementAt(2);
}
