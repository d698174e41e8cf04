namespace Realm.Game.Modules.Roles;

public class SeeOtherInfoAlert : BaseView<SeeOtherInfoAlert>
{
    public void OpenView(PlayerVo playerVo) { } // TODO
}
