/*
 * Keeps two public counters, beside a count fixed at zero and empty methods.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodTaskMode : BaseMode<BloodTaskMode>
{
    public int TeamTaksTimes => 0;
    public int TeamTaksNum, TeamTaskMaxNum;
    public void OnTeamTask() { }
    public void deleteTeamTask() { }
}
