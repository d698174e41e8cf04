namespace Realm.Game.Hud;

public class PingView : BaseView<PingView>
{
    public void SetCurrentBattery(string value) { }
}
