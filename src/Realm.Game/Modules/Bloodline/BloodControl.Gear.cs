namespace Realm.Game.Modules.Bloodline;

// Blood gear.
public sealed partial class BloodControl
{
    [Unbuilt] public void Request_14_55(byte pos = 0) => Send(Module_14.write_14_55(pos));
    [Unbuilt] public void BloodEquipPuton(uint id, Vector3 position) => Send(Module_5.write_5_43(id));
    [Unbuilt] public void BloodEquipTakeoff(uint id) => Send(Module_5.write_5_44(id));
}
