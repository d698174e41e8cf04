namespace Realm.Journeys.FirstHours;

/// <summary>Another player comes to the wood, is seen, sees the heroine walk, and leaves.</summary>
public sealed class Company : Journey
{
    protected override void Play()
    {
        Begin(Job.Mage);
        var bert = Join("Bert");
        Level(20);
        Travel(Maps.Emberwood);
        bert.Travel(Maps.Emberwood);
        var figure = Actor("Bert");
        WalkTo(Hero.Position.X + 2, 1.8f);
        Until(() => bert.Take<MapSyncPathMsg_4_18>()?.id == Me.Id, "he sees her walk");
        Picture("two players in the wood");
        bert.Leave();
        Until(() => !figure.HasObject, "he is gone");
    }
}
