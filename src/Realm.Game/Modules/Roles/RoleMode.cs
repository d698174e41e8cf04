namespace Realm.Game.Modules.Roles;

public class RoleMode : BaseMode<RoleMode>
{
    public void CheckSpecailLevelGift() { } // TODO
    public void SendStatuChange() { }
}
