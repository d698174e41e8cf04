/*
 * Connects the battle royale to the network. NetListener registers five handlers, and each reads
 * its message into the matching type and passes it to PUBGMode, which stores or applies it and
 * notifies the views.
 */
namespace Realm.Game.Modules.Wars.Battles.Royale;

/// <summary>The battle royale: two rounds for points, and a final for the last one standing.</summary>
public class PUBGControl : BaseControl<PUBGControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_130_1, Fun_130_1);
        AppNet.main.addCMD(CMD.CMD_130_2, Fun_130_2);
        AppNet.main.addCMD(CMD.CMD_130_3, Fun_130_3);
        AppNet.main.addCMD(CMD.CMD_130_4, Fun_130_4);
        AppNet.main.addCMD(CMD.CMD_130_6, Fun_130_6);
    }

    /// <summary>
    /// PUBGView calls this on opening and fills itself once PUBGMode reports UPDATE_INFO, which
    /// Fun_130_1 sets off.
    /// </summary>
    public void request1() => Send(Module_130.write_130_1());

    void Fun_130_1(INetData data) => PUBGMode.Instance.UpdateInfo(data.Read<PubgInfoMsg_130_1>());
    void Fun_130_2(INetData data) => PUBGMode.Instance.UpdateBattleInfo(data.Read<PubgBattleInfoMsg_130_2>());
    void Fun_130_3(INetData data) => PUBGMode.Instance.UpdateMyBattleInfo(data.Read<PubgBattleUpdateMsg_130_3>());
    void Fun_130_4(INetData data) => PUBGMode.Instance.UpdateRound(data.Read<PubgRoundResultMsg_130_4>());
    void Fun_130_6(INetData data) => PUBGMode.Instance.UpdateEffect(data.Read<PubgSafeZoneMsg_130_6>());
}
