namespace Realm.Game.Combat;

public class BattleView : BaseView<BattleView>
{
    public void ResetGuide() { }
}
