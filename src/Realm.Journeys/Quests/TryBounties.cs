namespace Realm.Journeys.Quests;

/// <summary>A bounty is earned, and ends in a draw of cards.</summary>
public sealed class TryBounties : Newcomer, IFirstUse
{
    public int Opens => 10000 + (int)TaskType.Reward;

    protected override void Play() => DrawCards();
}
