namespace Realm.Game.Modules.Teams;

/// <summary>The progress of a team in its dungeon.</summary>
[Unbuilt]
public class DungeonTeamBattleView : BattleNodeView<DungeonTeamBattleView>
{
    /// <summary>The battle is decided.</summary>
    public bool IsOver;
}
