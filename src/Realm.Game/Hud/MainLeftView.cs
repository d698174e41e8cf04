namespace Realm.Game.Hud;

public class MainLeftView : BaseView<MainLeftView>
{
    public void OnChangeScene() { } // TODO
}
