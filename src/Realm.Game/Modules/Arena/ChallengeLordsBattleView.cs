namespace Realm.Game.Modules.Arena;

public class ChallengeLordsBattleView : BattleNodeView<ChallengeLordsBattleView>
{
    public void UpdateScore(long cutHp) { }
}
