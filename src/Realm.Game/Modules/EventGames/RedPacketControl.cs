namespace Realm.Game.Modules.EventGames;

public class RedPacketControl : BaseControl<RedPacketControl>
{
    public void RequestForRedPacketPoolMsg() => AppNet.gameNet.send(Module_54.write_54_1());
    public void SnatchRedPacket(uint id) => AppNet.gameNet?.send(Module_54.write_54_5(id));
}
