namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class ForgeMode : BaseMode<ForgeMode>
{
    public void CalulateHHHD() { }
}
