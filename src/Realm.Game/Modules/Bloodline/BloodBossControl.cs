namespace Realm.Game.Modules.Bloodline;

public class BloodBossControl : BaseControl<BloodBossControl>
{
    public void RequestBloodBossInfo() => AppNet.gameNet.send(Module_163.write_163_1());
}
