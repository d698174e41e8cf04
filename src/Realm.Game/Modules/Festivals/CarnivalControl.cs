/*
 * Sends request 146_1, to which the CarnivalInfo jump leads.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class CarnivalControl : BaseControl<CarnivalControl>
{
    public void RequestCarnivalInfo() => Send(Module_146.write_146_1());
}
