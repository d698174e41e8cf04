/*
 * Extends BattleNodeView with an UpdateScore that accepts damage and does nothing.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeLordsBattleView : BattleNodeView<ChallengeLordsBattleView>
{
    public void UpdateScore(long cutHp) { }
}
