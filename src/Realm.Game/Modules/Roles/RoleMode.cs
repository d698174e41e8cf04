namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void ReLife(uint type) { } // TODO
    public void SetPKMode(uint pkMode) { } // TODO
    public void SyncMpChange() { } // TODO
    public void SGetEquipPosList(byte set = 0, byte pos = 0) => AppNet.gameNet.send(Module_14.write_14_2(set, pos));
    public const int UPDATE_AVATAR_IMAGE = 14;
}
