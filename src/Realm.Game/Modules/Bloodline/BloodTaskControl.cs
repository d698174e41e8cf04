namespace Realm.Game.Modules.Bloodline;

public class BloodTaskControl : BaseControl<BloodTaskControl>
{
    public void RequestTeamTaskInfo() => AppNet.gameNet.send(Module_49.write_49_23());
}
