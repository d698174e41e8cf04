namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void ReLife(uint type) { } // TODO
    public void SetPKMode(uint pkMode) { } // TODO
    public void SyncMpChange() { } // TODO

    public void CheckSpecailLevelGift() { } // TODO
    public void SendStatuChange() { }
    public const int UPDATE_WEAPON = 17;
    public const int UPDATE_MONSTER_ANGER = 5813;   // with the killer's role id
    public const int UPDATE_ROLE_DIE = 40006;       // with the dead role's id
    public void UpdateAttr() { } // TODO
    public static bool SetTitleTools(SceneObject go, SysTitleVo titleVo, UIWidget? effectTarget, bool on) => false; // TODO

    public void SGetEquipPosList(byte set = 0, byte pos = 0) => AppNet.gameNet.send(Module_14.write_14_2(set, pos));
    public const int UPDATE_AVATAR_IMAGE = 14;
}
