namespace Realm.Game.Combat;

public class BattleView : BaseView<BattleView>
{
    /// <summary>Takes the sign of the automatic fight away.</summary>
    public void HideHalfAiStatus() { } // TODO
}
