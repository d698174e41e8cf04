namespace Realm.Game.Hud;

public class MainBottomView : BaseView<MainBottomView>
{
    public void UpdateAutoSystem() { } // TODO
}
