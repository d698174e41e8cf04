namespace Realm.Game.Modules.Roles;

public class RoleTitleMode : BaseMode<RoleTitleMode>
{
    public void UpdateMedicineTips() { }
}
