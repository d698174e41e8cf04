/*
 * Climbs Babel from the sign-up to the slain lord, then returns in a new sign-in to see what was
 * kept and what happens to a hero who lies dead when the tower shuts. The first floor is fought
 * for its seals; from there FindDoor gives the seals and leaves the doors to TryDoors. The lobby
 * and the doors come from BabelJourney. Both visits end in town, the first by the tower's own way
 * out and the second by the order that closes the activity.
 */
namespace Realm.Journeys.Dungeons;

/// <summary>A sign-up for Babel, whose button leads in at the start; seals, doors and the lord; then the tower shuts.</summary>
public sealed class AscendBabel : BabelJourney
{
    const uint Top = 12005;

    protected override void Play()
    {
        Begin(level: 40);
        Entry(OpenTimedPage(), Evening).Button("Sign up").Tap();
        Opened<activitySignUpView>().Button("OK").Tap();
        Close<ExperienceView>();
        Away(TimeSpan.FromHours(7));
        Order("clock 19:14:58");
        // The raid that ends now may have its card there still.
        See("Tower of Babel has begun");
        Close<ActivitysShowView>();
        var lobby = OpenLobby();
        See("6-10", lobby);
        Picture("the lobby");
        lobby.Button("Floor rewards").Tap();
        Expect(() => lobby.Text("windows/rank/scrollview/reward_rank/Grid/1/rank"), "2");
        lobby.Button("Enter the tower").Tap();

        Arrive(FirstFloor);
        See("choose a door", Screen);
        Picture("the first floor");
        Fight(() => Owned(FirstSeal) == 2);
        See("2/2", Opened<BabelTowerBattleView>());
        // Runs for 12002, 12003 and 12004; each round ends one floor higher, so the last arrives
        // at Top.
        for (uint floor = FirstFloor; floor < Top; floor++) FindDoor(floor);
        Fight(() => Screen.Says("calls his keepers"));
        Picture("the lord calls for help");
        Fight(() => BabelTowerMode.Instance.IsBossDead);
        Until(() => Opened<BabelTowerBattleView>().Shows(Received));
        Picture("the lord is slain");
        Until(() => Me.mapId == Maps.Town, "the way leads out", 20);

        SignInAnew();
        lobby = OpenLobby();
        See("Slain", lobby);
        lobby.Button("Enter the tower").Tap();
        Arrive(FirstFloor);
        // The reward stays marked as received, and one right door is known again without a new
        // try.
        Until(() => Opened<BabelTowerBattleView>().Shows(Received) && BabelTowerMode.Instance.rightDoor.Count == 1);
        Order("kill");
        Opened<ReviveView>();
        // The tower is shut while the hero is still dead, and the hero must arrive in town alive.
        Order($"activity {Evening} 0");
        Until(() => Me.mapId == Maps.Town, "the shut tower sends its dead home", 20);
        Arrive(Maps.Town);
        Require(!Hero.IsDie);
    }

    void FindDoor(uint floor)
    {
        // Seals are numbered in step with the floors: floor 12003 takes 100601 + 1 = 100602.
        Give(FirstSeal + floor - FirstFloor, 6);
        TryDoors(pictured: floor == FirstFloor);
        Arrive(floor + 1);
    }
}
