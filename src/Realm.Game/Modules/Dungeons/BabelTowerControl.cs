/*
 * Sends the 128/1 message to the server through BaseControl's Send.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class BabelTowerControl : BaseControl<BabelTowerControl>
{
    public void Request_128_2(uint id) { }

    public void Request_128_1() => Send(Module_128.write_128_1());
}
