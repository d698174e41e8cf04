namespace Realm.Journeys.Dungeons;

/// <summary>The sparring pass that the pastures have paid opens the training grounds.</summary>
public sealed class TryTraining : DungeonJourney, IFirstUse
{
    public int Opens => Function.ExpDungeon;

    protected override void Play()
    {
        uint home = MapParser.Instance.MapId;
        EnterTraining();
        var panel = Opened<ExpCopyBattleView>();
        Fight(() => panel.Shows("success"));
        Wait(1);
        panel.Button("Leave").Tap();
        Arrive(home);
    }
}
