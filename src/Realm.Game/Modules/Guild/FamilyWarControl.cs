/*
 * Sends request 55_1 for its callers and keeps no state.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class FamilyWarControl : BaseControl<FamilyWarControl>
{
    public void Request_55_1() => Send(Module_55.write_55_1());
    public void Init() { }
}
