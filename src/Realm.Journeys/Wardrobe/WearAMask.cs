/*
 * Uses headwear from the bag, which opens the closet inside the role window, and keeps two suits
 * apart. The outfit is saved in suit 1 and the ears in suit 4; going back to suit 1 must then
 * bring back the outfit and take the ears away.
 */
namespace Realm.Journeys.Wardrobe;

/// <summary>Headwear leads to the role window, where it is activated and saved in a suit of its own.</summary>
public sealed class WearAMask : WardrobeJourney
{
    /// <summary>
    /// Ears is the look that is owned and worn, EarsGoods the thing in the bag that unlocks it;
    /// UseFromBag needs the second, Owns the first.
    /// </summary>
    const uint Ears = 60103, EarsGoods = 7152;

    protected override void Play()
    {
        Begin(level: 30);
        // The outfit is granted outright, so it can be saved in a suit without being activated
        // first, unlike the ears.
        Order($"look {WhiteOrder}");
        Give(EarsGoods);
        SettleOffers();
        UseFromBag(EarsGoods);
        var window = Opened<RoleView>();
        Until(() => ClosetView.Instance.IsOpened, "it is tried on in the role window");
        window.Button("Suit 1").Tap();
        window["Closet/left"].Button("Outfit").Tap();
        window["Closet/right"].Row("White Order").Tap();
        window["Closet"].Button("Save as new suit").Tap();
        Until(() => Me.fashionId == WhiteOrder, "the first suit is worn");

        window.Button("Suit 4").Tap();
        window["Closet/left"].Button("Headwear").Tap();
        window["Closet/right"].Row("Cat Ears").Tap();
        Picture("cat ears are tried on");
        window["Closet"].Button("Activate").Tap();
        Until(() => Owns(Ears), "they are owned");
        window["Closet"].Button("Save as new suit").Tap();
        Until(() => Me.FacepieceId == Ears, "everybody sees them");
        Picture("they are worn");
        window.Button("Suit 1").Tap();
        window["Closet"].Button("Wear this suit").Tap();
        // An id of 0 means that no headwear is worn, which shows that suit 1 was saved without the
        // ears tried on at the start.
        Until(() => Me.FacepieceId == 0 && Me.fashionId == WhiteOrder, "the first suit is worn again");
        Close<RoleView>();
    }
}
