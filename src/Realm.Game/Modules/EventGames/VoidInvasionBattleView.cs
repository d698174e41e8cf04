namespace Realm.Game.Modules.EventGames;

/// <summary>The waves of an invasion.</summary>
[Unbuilt]
public class VoidInvasionBattleView : BattleNodeView<VoidInvasionBattleView>
{
    public void Revive() { }
}
