namespace Realm.Game.Modules.Teams;

/// <summary>The ways into teams and their dungeon.</summary>
public sealed class TeamJumps : Jumps
{
    [Jump(Function.MyTeam), Unbuilt]
    void MyTeam() => NotYet();

    [Jump(Function.TeamDungeon), Unbuilt]
    void Dungeon() => NotYet();

    [Jump(Function.TeamDungeonSearch), Unbuilt]
    void DungeonSearch() => NotYet();
}
