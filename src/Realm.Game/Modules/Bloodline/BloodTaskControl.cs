/*
 * Asks the server for team task information with message 49_23.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodTaskControl : BaseControl<BloodTaskControl>
{
    public void RequestTeamTaskInfo() => Send(Module_49.write_49_23());
}
