/*
 * Sends the request built by Module_14.write_14_35 and handles no reply itself.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class RefineControl : BaseControl<RefineControl>
{
    public void GetAddRateList() => Send(Module_14.write_14_35());
}
