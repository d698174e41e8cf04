namespace Realm.Game.Modules.EventGames;

/// <summary>The waves of an invasion.</summary>
public class VoidInvasionBattleView : BattleNodeView<VoidInvasionBattleView>
{
    public void Revive() { }
}
