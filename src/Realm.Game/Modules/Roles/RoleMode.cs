namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void ReLife(uint type) => AppNet.gameNet?.send(Module_3.write_3_20(type));
    public void SetPKMode(uint pkMode) { } // TODO
    public void SyncMpChange() => AppNet.gameNet?.send(Module_13.write_13_18(MeVo.instance.CurMp));

    public void CheckSpecailLevelGift() { } // TODO
    public void SendStatuChange() { }
}
