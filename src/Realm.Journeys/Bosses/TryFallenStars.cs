namespace Realm.Journeys.Bosses;

/// <summary>A star only fights whoever shines, and says so.</summary>
public sealed class TryFallenStars : BossJourney, IFirstUse
{
    public int Opens => 573;

    protected override void Play()
    {
        OpenPage("Fallen Stars", "StarBossView").Button("Challenge it").Tap();
        Toast("does not shine brightly enough");
        Close<DungeonBossView>();
    }
}
