namespace Realm.Journeys.Wars;

/// <summary>A newcomer reads what the battle pays.</summary>
public sealed class TryStarBattlefield : BattleJourney, IFirstUse
{
    public int Opens => 404;

    protected override void Play()
    {
        OpenEntry<StarCraftView>(112).Button("Scores").Tap();
        Wait(1);
        Press(Key.Escape);
    }
}
