namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void SGetEquipPosList(byte set = 0, byte pos = 0) => AppNet.gameNet.send(Module_14.write_14_2(set, pos));
    public const int UPDATE_AVATAR_IMAGE = 14;
}
