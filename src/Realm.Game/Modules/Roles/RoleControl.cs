namespace Realm.Game.Modules.Roles;

public class RoleControl : BaseControl<RoleControl>
{
    public void SendHpMpChange() { } // TODO
}
