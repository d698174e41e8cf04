namespace Realm.Game.Modules.Arena;

/// <summary>Counts down before a duel begins.</summary>
[Unbuilt]
public class PVPStartDownTime : BattleNodeView<PVPStartDownTime>
{
    public void Pause() { }
    public void StartCountDown() { }
}
