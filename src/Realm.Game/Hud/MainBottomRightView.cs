namespace Realm.Game.Hud;

public class MainBottomRightView : BaseView<MainBottomRightView>
{
    public bool IsHideIcon => false; // TODO
    public void reset() { } // TODO
}
