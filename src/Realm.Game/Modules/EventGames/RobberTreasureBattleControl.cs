namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RobberTreasureBattleControl : BaseControl<RobberTreasureBattleControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_4_63, Fun_4_63);

    void Fun_4_63(INetData data)
    {
        var notice = data.Read<MapDungeonForenoticeMsg_4_63>();
        if (Accepted(notice.code)) RobberTreasureBattleMode.Instance.Announce(notice);
    }

    public void SendBreakBalloonInfo(ushort balloonId) => Send(Module_139.write_139_2(balloonId));
    public void Send_139_4(uint id) => Send(Module_139.write_139_4(id));
}
