namespace Realm.Game.Modules.EventGames;

public class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>
{
    public void SendBreakBalloonInfo(ushort balloonId) => AppNet.gameNet?.send(Module_139.write_139_2(balloonId));
    public void Send_139_4(uint id) => AppNet.gameNet?.send(Module_139.write_139_4(id));
}
