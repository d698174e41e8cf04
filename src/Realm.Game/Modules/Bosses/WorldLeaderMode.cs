namespace Realm.Game.Modules.Bosses;

public class WorldLeaderMode : BaseMode<WorldLeaderMode>
{
    /// <summary>Whoever fights on the target's side.</summary>
    public List<ActionDisplay>? GetAttackTeamList(ActionDisplay? target) => null;
}
