/*
 * Connects the server's gate messages to the state they change. Send_156_1 asks for the gates, and
 * the answer comes through Fun_156_1 into ZazeDoorBossMode, which tells its listeners; the ranking
 * goes the same way through Fun_156_2, and rewards go straight to their alert window.
 */
namespace Realm.Game.Modules.Bosses.Gates;

/// <summary>The gates, which open at their own hours.</summary>
public sealed class ZazeDoorBossControl : BaseControl<ZazeDoorBossControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_156_1, Fun_156_1);
        AppNet.main.addCMD(CMD.CMD_156_2, Fun_156_2);
        AppNet.main.addCMD(CMD.CMD_156_3, Fun_156_3);
        AppNet.main.addCMD(CMD.CMD_156_4, Fun_156_4);
        AppNet.main.addCMD(CMD.CMD_156_5, Fun_156_5);
    }

    public void Send_156_1() => Send(Module_156.write_156_1());

    /// <summary>Kept for scripts: the gates are followed by the reminders.</summary>
    public void Send_156_4(byte isFocus) { }

    void Fun_156_1(INetData data)
    {
        ZazeDoorBossMode.Instance.UpdateZazeDoorInfo(data.Read<ZazeDoorInfoMsg_156_1>());
        // Comes second, so the reminders find the new opening time and maps already stored.
        BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.ZazeDoor);
    }

    void Fun_156_2(INetData data) => ZazeDoorBossMode.Instance.UpdateRankList(data.Read<ZazeDoorOccupyRankMsg_156_2>().rankList);

    void Fun_156_3(INetData data)
    {
        CommonNewItemsAlertView.Instance.addPKeyValueList(data.Read<ZazeDoorResultMsg_156_3>().rewards);
        CommonNewItemsAlertView.Instance.addComplete();
    }

    void Fun_156_4(INetData data) { }
    void Fun_156_5(INetData data) { }
}
