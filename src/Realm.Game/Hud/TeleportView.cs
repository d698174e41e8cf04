namespace Realm.Game.Hud;

public class TeleportView : BaseView<TeleportView>
{
    public void ShowGuide(uint[] param) { } // TODO
}
