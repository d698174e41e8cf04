/*
 * Sends the guardian request 170_1 and declares no state itself.
 */
namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class GuarderControl : BaseControl<GuarderControl>
{
    public void RequestInfo() => Send(Module_170.write_170_1());
}
