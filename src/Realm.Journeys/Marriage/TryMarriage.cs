namespace Realm.Journeys.Marriage;

/// <summary>Somebody from the town says yes, and that costs nothing. The wedding can wait.</summary>
public sealed class TryMarriage : MarriageJourney, IFirstUse
{
    public int Opens => Function.Wedding;

    protected override void Play()
    {
        Matchmaker();
        Close<MarryTalkView>();
        Invite(Sweetheart);
        Propose(Sweetheart, "I promise to laugh about the goose.");
        OpenTeam<TeamInfoView>().Button("Leave team").Tap();
        Closed<TeamInfoView>();
    }
}
