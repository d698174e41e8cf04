namespace Realm.Game.Hud;

public class MainTopLeftView : BaseView<MainTopLeftView>
{
    public void ResetFunOpenState() { }
}
