/*
 * Takes a newcomer to the battlefield, fights until something is scored, and leaves.
 */
namespace Realm.Journeys.Wars;

/// <summary>Monsters pay the first points, also to whoever comes late.</summary>
public sealed class TryStarBattlefield : BattleJourney, IFirstUse
{
    const uint Battlefield = 16001;

    public int Opens => 404;

    protected override void Play()
    {
        OpenEntry<StarCraftView>(112).Button("To the battlefield").Tap();
        Arrive(Battlefield);
        Until(() => !MapMode.DisableInput, "it begins", seconds: 90);
        // A score that is still null does not match the pattern, so the fight goes on until points
        // arrive or the hero falls.
        Fight(() => StarCraftMode.Instance.score is { myScore: > 0 } || Hero.IsDie, "a monster pays points");
        Leave(Battlefield);
    }
}
