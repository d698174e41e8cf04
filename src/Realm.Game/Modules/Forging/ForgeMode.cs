namespace Realm.Game.Modules.Forging;

public class ForgeMode : BaseMode<ForgeMode>
{
    public void CalulateHHHD() { }
}
