namespace Realm.Journeys.Dungeons;

/// <summary>The sparring pass that the pastures have paid opens the training grounds.</summary>
public sealed class TryTraining : DungeonJourney, IFirstUse
{
    public int Opens => Function.ExpDungeon;

    protected override void Play()
    {
        EnterTraining();
        var panel = Opened<ExpCopyBattleView>();
        Fight(() => panel.Shows("success"));
        Wait(1);
        panel.Button("Leave").Tap();
        // The story may call at once.
        Until(() => Me.mapId != Recruits && !MapMode.Instance.IsChangingScene && Stands(), "the way leads out");
    }
}
