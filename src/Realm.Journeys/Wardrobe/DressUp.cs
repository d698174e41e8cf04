/*
 * Follows an outfit from the bag into the wardrobe, where it is activated and saved as the first
 * suit, and then a chat bubble into the second. After a new sign-in both suits must still hold
 * what was saved. The last part works on the first suit again: it takes the robe off, undoes that,
 * and follows the outfit's source to the map it names.
 */
namespace Realm.Journeys.Wardrobe;

/// <summary>An outfit of the bag is tried on, activated and saved, and everybody sees it. A second suit has a bubble for the chat.</summary>
public sealed class DressUp : WardrobeJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        Give(WhiteOrderGarb);
        Give(CloudTalkGoods);
        SettleOffers();
        // The goods and the look have separate ids: WhiteOrderGarb is used from the bag, while
        // WhiteOrder is what is owned, worn and listed.
        UseFromBag(WhiteOrderGarb);
        var window = Opened<RoleDecorateView>();
        Picture("the robe is tried on");
        // Read after trying on and before activating, so the rise in power comes from owning the
        // outfit.
        ulong power = Me.fightPoint;
        window.Button("Activate").Tap();
        Until(() => Owns(WhiteOrder) && Me.fightPoint > power, "the outfit is owned, and counts");
        window.Button("Save the suit").Tap();
        Toast("Your suit is saved");
        Until(() => Me.fashionId == WhiteOrder, "everybody sees the outfit");

        window.Button("Suit 2").Tap();
        window.Button("Bubbles").Tap();
        Try(window, CloudTalk);
        window.Button("Activate").Tap();
        Until(() => Owns(CloudTalk), "the bubble is owned");
        window.Button("Save the suit").Tap();
        // The second suit was saved without the robe, so the robe has to go from the figure as
        // well as the number change.
        Until(() => ClosetMode.Instance.CurSuitType == 2 && Me.fashionId != WhiteOrder, "the second suit is worn");
        Picture("a bubble to talk in");
        Close<RoleDecorateView>();

        SignInAnew();
        window = OpenWardrobe();
        // A missing suit gives null, which equals neither id, so the check fails with its message
        // instead of throwing.
        Require(ClosetMode.Instance.GetSuitById(1)?.fashion == WhiteOrder && ClosetMode.Instance.GetSuitById(2)?.bubble == CloudTalk, "both suits are kept");
        window.Button("Suit 1").Tap();
        Try(window, WhiteOrder);
        window.Button("Take it off").Tap();
        window.Button("Undo").Tap();

        // A second tap explains what the first has tried on.
        for (int tap = 0; tap < 2; tap++, Wait(1)) Try(window, WhiteOrder);
        Until(() => RoleDecorate_Fashion_TipsView.Instance.IsOpened, "the outfit is explained");
        Picture("where the outfit comes from");
        window.Button("Emberwood").Tap();
        Until(() => Me.mapId == Maps.Emberwood, "its source is followed");
    }
}
