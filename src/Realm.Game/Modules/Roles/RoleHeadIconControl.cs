/*
 * Sends the request for the list of custom head icons.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class RoleHeadIconControl : BaseControl<RoleHeadIconControl>
{
    public void RequestCustomHeadIconList() => Send(Module_11.write_11_5());
}
