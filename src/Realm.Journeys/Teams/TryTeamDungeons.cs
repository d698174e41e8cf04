namespace Realm.Journeys.Teams;

/// <summary>Strangers join a hero who looks for company, and they clear a dungeon together.</summary>
public sealed class TryTeamDungeons : TeamJourney, IFirstUse
{
    public int Opens => Function.TeamDungeons;

    protected override void Play()
    {
        uint home = MapParser.Instance.MapId;
        Open<DungeonTeamView>("btn_act_62").Button("Quick match").Tap();
        Arrive(FrostfangPass);
        var victory = Victory();
        Picture("the first dungeon in a team");
        victory.Tap("button_exit");
        Arrive(home);
    }
}
