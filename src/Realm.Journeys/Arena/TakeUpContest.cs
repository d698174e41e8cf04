using Realm.Journeys.Friends;

namespace Realm.Journeys.Arena;

/// <summary>A duel with somebody in town is lost, and leads to a way to grow. Another one is won, and leads to what the other wears.</summary>
public sealed class TakeUpContest : FriendsJourney
{
    const uint Ring = 33;

    protected override void Play()
    {
        Begin(level: 30);
        Challenge("Petra");
        Order("kill");
        var result = Opened<ContestView>();
        Picture("a defeat");
        result.Row("Skills").Tap();
        Arrive(Maps.Town);
        Until(() => ViewManager.Topmost() is not null, "the way to grow opens");
        Wait(1);
        Picture("a way to grow");
        Press(Key.Escape);
        Wait(1);

        Level(60);
        Challenge("Tobin");
        Until(() => ContestView.Instance.IsOpened, "the contest is over", 120);
        result = Opened<ContestView>();
        See("You have beaten Tobin", result);
        Picture("a victory");
        result.Tap("success/info/1");
        Arrive(Maps.Town);
        Opened<OtherInfoView>();
        Picture("what Tobin wears");
        Close<OtherInfoView>();
    }

    void Challenge(string name)
    {
        Click(name);
        Opened<SeeOtherInfoAlert>().Button("Duel").Tap();
        Until(() => Me.mapId == Ring && !MapMode.AIPause, "the contest begins", 30);
    }
}
