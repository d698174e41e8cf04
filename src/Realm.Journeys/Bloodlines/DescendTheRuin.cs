using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bloodlines;

/// <summary>A defeat in the ruin costs nothing. The first layer is won after it, pays once, and is still won after a new sign-in.</summary>
public sealed class DescendTheRuin : RuinJourney
{
    protected override void Play()
    {
        Begin(level: 50);
        GoDown();
        Order("kill");
        var defeat = Opened<FailView_BraveChallenge>();
        Wait(1);
        Picture("a defeat");
        defeat.Button("Try again").Tap();
        Arrive(FirstHall);
        Require(!Hero.IsDie && Ruin.RemainTimes == 10, "a defeat costs nothing");
        WinAndTake();

        byte stars = Ruin.CurStar;
        SignInAnew();
        Expect(() => (Ruin.CurLayer, Ruin.CurStar, Ruin.RemainTimes), (FirstLayer, stars, (byte)9));
    }
}
