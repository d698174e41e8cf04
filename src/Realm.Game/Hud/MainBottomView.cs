namespace Realm.Game.Hud;

public class MainBottomView : BaseView<MainBottomView>
{
    /// <summary>The button of the automatic fight follows its state.</summary>
    public void UpdateAutoSystem() { } // TODO
}
