/*
 * Sends the tower's two requests and receives its four messages. NetListener ties each command to
 * a handler; three of them pass the message to BabelTowerMode, to whose events the battle view
 * listens.
 */
namespace Realm.Game.Modules.Dungeons.Babel;

/// <summary>Server traffic of the Tower of Babel.</summary>
public sealed class BabelTowerControl : BaseControl<BabelTowerControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_128_1, Fun_128_1);
        AppNet.main.addCMD(CMD.CMD_128_2, Fun_128_2);
        AppNet.main.addCMD(CMD.CMD_128_3, Fun_128_3);
        AppNet.main.addCMD(CMD.CMD_128_4, Fun_128_4);
    }

    public void Request_128_1() => Send(Module_128.write_128_1());
    public void Request_128_2(byte id) => Send(Module_128.write_128_2(id));

    void Fun_128_1(INetData data) => BabelTowerMode.Instance.UpdateInfo(data.Read<BabelTowerInfoMsg_128_1>());
    /// <summary>
    /// The reply to a transfer carries just a code, which goes to Accepted; the outcome at the door
    /// comes separately as 128_3.
    /// </summary>
    void Fun_128_2(INetData data) => Accepted(data.Read<BabelTowerTransferMsg_128_2>().code);
    void Fun_128_3(INetData data) => BabelTowerMode.Instance.UpdateResult(data.Read<BabelTowerTransferResultMsg_128_3>());
    void Fun_128_4(INetData data) => BabelTowerMode.Instance.UdpateRightDoor(data.Read<BabelTowerSelectHistoryMsg_128_4>());
}
