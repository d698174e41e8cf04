/*
 * Drives the tower from the hub window to the reward windows and checks floor, medals and tips on
 * the way. Play is one long sequence in which each part builds on the progress of the part before,
 * so its blocks can't be reordered. OpenTower and Win both hand back the window they have opened,
 * and Play reads or taps it next.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>Two floors in a row, past the warning; a title floor in the moon tide; a defeat. The next floor is always offered.</summary>
public sealed class ClimbMysteriousPlaces : HubJourney
{
    const uint FirstFloor = 23001, Medal = 117001;
    const string Floor = "go_towerRoot/go_can/lab_curFloor";

    protected override void Play()
    {
        Begin(level: 24);
        var window = OpenTower();
        Picture("the first floor");
        window.Button("Ranking").Tap();
        See("Thessaly", Opened<MysteriousPlacesRankView>());
        Picture("the ranking");
        Close<MysteriousPlacesRankView>();
        window.Button("Challenge").Tap();
        See("stronger than you", window);
        window.Button("Fight anyway").DoubleTap();
        Arrive(FirstFloor);
        Picture("the guardian");
        Win();
        Picture("the floor is cleared");
        // Nothing is tapped here: the reward window that Win leaves open has to carry the hero to
        // 23002 by its own countdown.
        Until(() => Me.mapId == FirstFloor + 1, "the countdown leads on", 15);
        Arrive(FirstFloor + 1);
        Win().Button("Leave").Tap();
        Expect(() => Opened<MysteriousPlacesView>().Text(Floor), "Floor 3");
        Require(Owned(Medal) == 14);

        SignInAnew();
        Level(40);
        Order("floor 4");
        Order("moontide 30");
        window = OpenTower();
        See("moon tide left", window);
        window.Button("Challenge").Tap();
        // FirstFloor + n is floor n + 1. With four floors passed by order, the challenge leads to
        // 23005, which is floor 5.
        Arrive(FirstFloor + 4);
        See("moon tide left", Opened<MysteriousPlacesSliderView>());
        Picture("the moon tide");
        Win().Button("Leave").Tap();
        See("floor 5", Opened<steriousTipsView>());
        Picture("a title awaits");
        Close<steriousTipsView>();

        Opened<MysteriousPlacesView>().Button("Challenge").Tap();
        Arrive(FirstFloor + 5);
        CutLink();
        Reconnected();
        Arrive(FirstFloor + 5);
        Order("kill");
        Opened<FailView_BraveChallenge>();
        Until(() => Me.mapId == Maps.Town, "the defeat leads out", 10);
        // A defeat passes nothing, so the window still offers floor 6, the one just lost on map
        // 23006.
        Expect(() => Opened<MysteriousPlacesView>().Text(Floor), "Floor 6");
        Require(!Hero.IsDie);

        // The link is cut while the hero lies dead.
        Opened<MysteriousPlacesView>().Button("Challenge").Tap();
        Arrive(FirstFloor + 5);
        Order("kill");
        CutLink();
        Reconnected();
        Until(() => Me.mapId == Maps.Town && Me.CurHp > 0, "the hero stands in town", 30);
    }

    UIHand OpenTower()
    {
        Entry(OpenHub(), Function.MysteriousPlaces).Tap("btn");
        return Opened<MysteriousPlacesView>();
    }

    UIHand Win()
    {
        Fight(() => TowerCopyWinRewardView.Instance.IsOpened);
        return Opened<TowerCopyWinRewardView>();
    }
}
