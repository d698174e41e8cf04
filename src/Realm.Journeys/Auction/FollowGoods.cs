/*
 * Follows a material, signs in anew and puts a lot of it up, so the notice can only come from a
 * choice that was kept. The choice is then changed to weapons of one tier: the material must stay
 * silent, and a weapon must light a mark on the auction button. A second hero at the end must
 * start with nothing followed.
 */
namespace Realm.Journeys.Auction;

/// <summary>Goods are followed; when they come up for auction a notice leads to them. The choice outlives the sign-in and can be cleared.</summary>
public sealed class FollowGoods : AuctionJourney
{
    const uint Steel = 110003, Primeval = 102100601;

    protected override void Play()
    {
        Begin(Job.Knight, level: 30);
        var house = OpenHouse(3);
        house[Following].Row("Materials").Tap();
        house[Following].Row("Sky Steel").Tap("frame");
        house[Following].Button("Save").Tap();
        Toast("Saved");
        Picture("Sky Steel is followed");
        Close<AuctionView>();

        SignInAnew();
        Order($"lot {Steel} 3");
        var notice = Opened<AuctionFocusTipsView>();
        See("Sky Steel", notice);
        Picture("it is on sale");
        notice.Button("Place a bid").Tap();
        house = Opened<AuctionView>();
        // Turn is not called here, since the notice itself has to open the page that Lot searches.
        See("Sky Steel", Lot(house, Bids, lot => lot.goodsId == Steel));
        Picture("the notice leads to the lot");

        Turn(house, 3);
        house[Following].Row("Materials").Tap();
        house[Following].Button("Clear").Tap();
        Asked("Stop following").Ok();
        Toast("no longer follow");
        house[Following].Row("Equipment").Tap();
        house[Following].Row("Weapon").Tap();
        house.Tap($"{Following}/1/gradeScreening");
        house[$"{Following}/1/GradeScreeningTips"].Row("Tier 1").Tap();
        house[Following].Row("Weapon").Tap();
        house[Following].Button("Save").Tap();
        Toast("Saved");
        Close<AuctionView>();

        // The earlier notice must be gone first, or the check that none appears would meet the old
        // one.
        Closed<AuctionFocusTipsView>();
        Order($"lot {Steel}");
        Never(() => AuctionFocusTipsView.Instance.IsOpened);
        Order($"lot {Primeval}");
        Until(() => Screen.Named("btn_auction").Shows("go_package"));
        Picture("the main screen itself points at a weapon like no other");
        Screen.Named("btn_auction").Tap("go_package");
        Opened<AuctionView>();
        Close<AuctionView>();

        // Nothing of hers is left for the next one.
        Begin(Job.Mage, level: 30, name: "Olga");
        house = OpenHouse(3);
        // The page must show the mage before the count is read, because Require gets a value that
        // is read only once.
        See("Mage", house[Following]);
        Require(SubFocusOnView.Instance.CurFocus.Count == 0);
    }
}
