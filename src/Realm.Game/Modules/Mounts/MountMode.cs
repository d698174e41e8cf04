namespace Realm.Game.Modules.Mounts;

public class MountMode : BaseMode<MountMode>
{
    public void MountRide(bool force) { }
    public void MountDown() { }
}
