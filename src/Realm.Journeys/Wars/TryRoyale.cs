/*
 * Takes a newcomer into the first round, through one duel and out again.
 */
namespace Realm.Journeys.Wars;

/// <summary>A newcomer wounds somebody, or is the first to fall.</summary>
public sealed class TryRoyale : BattleJourney, IFirstUse
{
    const uint FirstRound = 16002;

    public int Opens => 403;

    protected override void Play()
    {
        OpenEntry<PUBGView>(109).Button("To the battle").Tap();
        Arrive(FirstRound);
        Until(() => PUBGMode.Instance.battleInfo?.round == 1 && !MapMode.DisableInput, "the round begins", seconds: 90);
        // Either a first point or the hero's fall is enough, so a lost duel does not hold up the
        // journey.
        Duel(() => PUBGMode.Instance.battleInfo!.myScore > 0 || Hero.IsDie, "wounds pay points");
        Leave(FirstRound);
    }
}
