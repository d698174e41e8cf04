namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodBossControl : BaseControl<BloodBossControl>
{
    public void RequestBloodBossInfo() => Send(Module_163.write_163_1());
}
