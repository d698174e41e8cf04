namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>
{
    public void SendBreakBalloonInfo(ushort balloonId) => Send(Module_139.write_139_2(balloonId));
    public void Send_139_4(uint id) => Send(Module_139.write_139_4(id));
}
