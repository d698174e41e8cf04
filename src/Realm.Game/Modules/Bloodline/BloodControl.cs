namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodControl : BaseControl<BloodControl>
{
    public void Request_14_55(byte pos = 0) => Send(Module_14.write_14_55(pos));
    public void SendSoulInfo() => Send(Module_137.write_137_4());
    public void RequestBloodSkill() => Send(Module_137.write_137_11());
    public void SendInfo() => Send(Module_137.write_137_1());
    public void SendTalentInfo() => Send(Module_137.write_137_6());
    public void ExchangeBlood() => Send(Module_137.write_137_10());
    public void BloodEquipPuton(uint id, Vector3 position) => Send(Module_5.write_5_43(id));
    public void BloodEquipTakeoff(uint id) => Send(Module_5.write_5_44(id));
}
