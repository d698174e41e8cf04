/*
 * Sends the requests for the red packet pool and for snatching one packet.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RedPacketControl : BaseControl<RedPacketControl>
{
    public void RequestForRedPacketPoolMsg() => Send(Module_54.write_54_1());
    public void SnatchRedPacket(uint id) => Send(Module_54.write_54_5(id));
}
