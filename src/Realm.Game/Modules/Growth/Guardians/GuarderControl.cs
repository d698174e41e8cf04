/*
 * Sends the requests about guardians and hands the answers to GuarderMode, which holds the worn
 * ones and informs its listeners. A request changes nothing here; the worn list moves only once an
 * answer has come. Answers reach their handlers through the commands that NetListener registers.
 */
namespace Realm.Game.Modules.Growth.Guardians;

/// <summary>Server traffic of the guardians.</summary>
public sealed class GuarderControl : BaseControl<GuarderControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_170_1, Fun_170_1);
        AppNet.main.addCMD(CMD.CMD_170_2, Fun_170_2);
        AppNet.main.addCMD(CMD.CMD_170_3, Fun_170_3);
        AppNet.main.addCMD(CMD.CMD_170_4, Fun_170_4);
    }

    // ---- requests

    public void RequestInfo() => Send(Module_170.write_170_1());

    /// <param name="uid">Of the guardian in the bag.</param>
    public void RequestWearGuard(uint uid) => Ask(Module_170.write_170_3(uid));

    /// <param name="id">Of the guardian that is worn.</param>
    public void Request_170_4(uint id) => Ask(Module_170.write_170_4(id));

    // ---- answers

    void Fun_170_1(INetData data) => GuarderMode.Instance.InitGuarderInfo(data.Read<GuarderInfoMsg_170_1>().list);
    /// <summary>
    /// Goes by set: an entry replaces the guardian of its set or is added, and sets missing from
    /// the list stay as they are.
    /// </summary>
    void Fun_170_2(INetData data) => GuarderMode.Instance.UpdateGuarderInfo(data.Read<GuarderUpdateMsg_170_2>().list);

    void Fun_170_3(INetData data)
    {
        var reply = data.Read<GuarderPutonMsg_170_3>();
        if (Accepted(reply.code)) GuarderMode.Instance.UpdateMsg_170_3(reply);
    }

    void Fun_170_4(INetData data)
    {
        var reply = data.Read<GuarderTakeoffMsg_170_4>();
        if (Accepted(reply.code)) GuarderMode.Instance.UpdateMsg_170_4(reply.offGuarder);
    }
}
