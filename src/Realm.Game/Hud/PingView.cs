namespace Realm.Game.Hud;

public class PingView : BaseView<PingView>
{
    public void ResetEnterScene() { } // TODO
}
