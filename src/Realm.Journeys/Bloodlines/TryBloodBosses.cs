using Realm.Journeys.Bosses;

namespace Realm.Journeys.Bloodlines;

/// <summary>They can smell what a hero wears, and the first of them says what it would take.</summary>
public sealed class TryBloodBosses : BossJourney, IFirstUse
{
    public int Opens => 364;

    protected override void Play()
    {
        OpenPage("Blood Bosses", "BloodBossView").Button("Challenge it").Tap();
        Toast("Your blood gear is too weak");
        Close<DungeonBossView>();
    }
}
