namespace Realm.Game.Modules.Bloodline;

public class BloodControl : BaseControl<BloodControl>
{
    public void Request_14_55(byte pos = 0) => AppNet.gameNet.send(Module_14.write_14_55(pos));
    public void SendSoulInfo() => AppNet.gameNet.send(Module_137.write_137_4());
    public void RequestBloodSkill() => AppNet.gameNet.send(Module_137.write_137_11());
    public void SendInfo() => AppNet.gameNet.send(Module_137.write_137_1());
    public void SendTalentInfo() => AppNet.gameNet.send(Module_137.write_137_6());
}
