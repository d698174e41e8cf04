namespace Realm.Game.Modules.EventGames;

public class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>
{
    public void SendBreakBalloonInfo(ushort balloonId) => AppNet.gameNet?.send(Module_139.write_139_2(balloonId));
}
