namespace Realm.Game.Hud;

public class PingView : BaseView<PingView>
{
    public void ResetEnterScene() { } // TODO

    public void SetCurrentBattery(string value) { }
}
