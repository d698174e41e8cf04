namespace Realm.Journeys.Bosses;

/// <summary>At noon they are closed. A newcomer reads when they open, and rattles at one.</summary>
public sealed class TryGates : BossJourney, IFirstUse
{
    public int Opens => 498;

    protected override void Play()
    {
        var page = OpenPage("The Gates", "ZazeDoorView");
        page.Row("Zaze").Named("btn").Tap();
        Toast("This gate is closed");
        Close<DungeonBossView>();
    }
}
