namespace Realm.Journeys.Dungeons;

/// <summary>The link breaks on a floor of Babel, in its door, in death, and as the tower shuts. Nothing is lost, nobody shut in.</summary>
public sealed class LoseTheLineInBabel : BabelJourney
{
    protected override void Play()
    {
        Begin(level: 40);
        Order($"activity {Evening} 30");
        Enter();
        Give(FirstSeal, 6);
        Wait(1);
        var seals = Owned(FirstSeal);
        CutLink();
        Reconnected();
        Arrive(FirstFloor);
        Expect(() => Owned(FirstSeal), seals);
        Require(MapMode.EndTimestamp > ServerTime.Instance.Timestamp);

        // The right door has taken its seals, but has not yet led up.
        TryDoors(pictured: false);
        seals = Owned(FirstSeal);
        CutLink();
        Reconnected();
        Arrive(FirstFloor);
        Until(() => Opened<BabelTowerBattleView>().Shows(Received) && BabelTowerMode.Instance.rightDoor.Count == 1);
        TryDoors(pictured: false);
        Arrive(FirstFloor + 1);
        Require(Owned(FirstSeal) == seals);

        Order("kill");
        Opened<ReviveView>();
        CutLink();
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the connection comes back");
        Until(() => !MapMode.Instance.IsChangingScene && (Me.CurHp > 0 || ReviveView.Instance.IsOpened), "the hero lives or is asked");
        Wait(2);
        Require(!Hero.IsDie || ReviveView.Instance.IsOpened);

        CutLink();
        Order($"activity {Evening} 0");
        Reconnected();
        Arrive(Maps.Town);
        Require(!Hero.IsDie && !BabelTowerBattleView.Instance.IsOpened && !ReviveView.Instance.IsOpened);
    }

    void Enter()
    {
        Wait(2);
        if (ActivitysShowView.Instance.IsOpened) Close<ActivitysShowView>();
        OpenLobby().Button("Enter the tower").Tap();
        Arrive(FirstFloor);
    }
}
