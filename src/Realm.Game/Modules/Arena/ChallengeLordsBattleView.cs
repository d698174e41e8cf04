namespace Realm.Game.Modules.Arena;

public class ChallengeLordsBattleView : BaseView<ChallengeLordsBattleView>
{
    public void UpdateScore(long cutHp) { }
}
