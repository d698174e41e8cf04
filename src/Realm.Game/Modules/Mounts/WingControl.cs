/*
 * Sends wing requests 51/1 and 51/11 to the server; request10 sends nothing.
 */
namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class WingControl : BaseControl<WingControl>
{
    public void request1() => Send(Module_51.write_51_1());
    public void request10(byte type, uint id) { }
    public void request11(uint wingId, uint id) => Send(Module_51.write_51_11(wingId, id));
}
