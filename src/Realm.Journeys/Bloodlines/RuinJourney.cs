/*
 * Gives the ruin journeys their two shared steps, the way into the first hall and the win with its
 * reward. GoDown must come first, since WinAndTake fights where the hero stands.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Bloodlines;

/// <summary>Steps that the journeys into the blood ruin share.</summary>
public abstract class RuinJourney : HubJourney
{
    protected const uint FirstHall = 36001, FirstLayer = 1001;

    protected static BloodRuinMode Ruin => BloodRuinMode.Instance;

    protected void GoDown()
    {
        OpenHub().Tap("left/ckb_copy");
        var page = Opened<BloodRuinView>();
        Picture("the first layers");
        page.Tap("entrys/0/btn");
        Opened<BloodRuinEnterView>().Button("Go down").Tap();
        Arrive(FirstHall);
    }

    /// <summary>Wins, and takes what there is, whatever the stars.</summary>
    protected void WinAndTake()
    {
        Fight(() => BloodRuinResultView.Instance.IsOpened);
        Wait(1);
        Picture("the first layer is won");
        Require(Ruin.CurLayer == FirstLayer && Ruin.CurStar > 0);
        Opened<BloodRuinResultView>().Button("Take the reward").Tap();
        // With fewer than all stars the game asks before it pays, and that question must be
        // answered first.
        if (Ruin.CurStar < BloodRuinMode.AllStars) Asked("three stars").Ok();
        // This holds only for a hero who came with 10 attempts, so WinAndTake fits the first paid
        // win.
        Until(() => Ruin.RemainTimes == 9, "taking the reward uses an attempt");
        Close<CommonNewItemsAlertView>();
        Until(() => Me.mapId != FirstHall, "the way leads out");
    }
}
