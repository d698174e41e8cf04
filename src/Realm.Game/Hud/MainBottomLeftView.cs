namespace Realm.Game.Hud;

public class MainBottomLeftView : BaseView<MainBottomLeftView>
{
    public bool RoleLocked;
}
