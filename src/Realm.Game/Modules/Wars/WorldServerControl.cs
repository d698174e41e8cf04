/*
 * Asks the server for 174/1, 174/2 and 174/7 on Init.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class WorldServerControl : BaseControl<WorldServerControl>
{
    public void Init()
    {
        Send(Module_174.write_174_1());
        Send(Module_174.write_174_2());
        Send(Module_174.write_174_7());
    }
}
