namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void ReLife(uint type) { } // TODO
    public void SetPKMode(uint pkMode) { } // TODO
    public void SyncMpChange() { } // TODO
}
