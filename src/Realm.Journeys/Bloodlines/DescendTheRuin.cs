using Realm.Game.Combat.Buffs;
using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bloodlines;

/// <summary>A defeat in the ruin costs nothing. After a blow of the horn the first layer is won, pays once, and is still won after a new sign-in.</summary>
public sealed class DescendTheRuin : RuinJourney
{
    const uint Horn = 100119;

    protected override void Play()
    {
        Begin(level: 50);
        Give(Horn);
        GoDown();
        Order("kill");
        var defeat = Opened<FailView_BraveChallenge>();
        Wait(1);
        Picture("a defeat");
        defeat["bg/mask/guwu"].Tap();
        Opened<UseInspireItemView>().Button("Blow it").Tap();
        Until(() => Owned(Horn) == 0 && Me.FindtBuffAll(static buff => buff.id == BuffMode.BUFFID_BLOOD).Count == 1, "the horn is blown");
        defeat.Button("Try again").Tap();
        Arrive(FirstHall);
        Require(!Hero.IsDie && Ruin.RemainTimes == 10, "a defeat costs nothing");
        WinAndTake();

        byte stars = Ruin.CurStar;
        SignInAnew();
        Expect(() => (Ruin.CurLayer, Ruin.CurStar, Ruin.RemainTimes), (FirstLayer, stars, (byte)9));
    }
}
