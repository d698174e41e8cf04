using Realm.Journeys.Daily;

namespace Realm.Journeys.Bloodlines;

/// <summary>A defeat in the ruin costs nothing. The first layer is won after it, pays, and opens the first slot for blood gear.</summary>
public sealed class DescendTheRuin : HubJourney
{
    const uint FirstHall = 36001, FirstLayer = 1001;

    static BloodRuinMode Ruin => BloodRuinMode.Instance;

    protected override void Play()
    {
        Begin(level: 50);
        OpenHub().Tap("left/ckb_copy");
        var page = Opened<BloodRuinView>();
        Picture("the first layers");
        page.Tap("entrys/0/btn");
        Opened<BloodRuinEnterView>().Button("Go down").Tap();
        Arrive(FirstHall);
        Order("kill");
        var defeat = Opened<FailView_BraveChallenge>();
        Picture("a defeat");
        defeat.Button("Try again").Tap();
        Arrive(FirstHall);
        Require(!Hero.IsDie && Ruin.RemainTimes == 10, "a defeat costs nothing");

        Fight(() => BloodRuinResultView.Instance.IsOpened);
        Wait(1);
        Picture("the first layer is won");
        Require(Ruin.CurLayer == FirstLayer && Ruin.CurStar > 0);
        Opened<BloodRuinResultView>().Button("Take the reward").Tap();
        if (Ruin.CurStar < BloodRuinMode.AllStars) Asked("three stars").Ok();
        Until(() => Ruin.RemainTimes == 9, "taking the reward uses an attempt");
        Close<CommonNewItemsAlertView>();
        Until(() => Me.mapId != FirstHall, "the way leads out");

        byte stars = Ruin.CurStar;
        SignInAnew();
        Expect(() => (Ruin.CurLayer, Ruin.CurStar, Ruin.RemainTimes), (FirstLayer, stars, (byte)9));
    }
}
