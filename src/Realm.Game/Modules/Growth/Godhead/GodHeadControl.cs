/*
 * Sends the godhead's two requests and passes accepted answers on to GodHeadMode, which changes
 * the state and tells its listeners. NetListener has to run before answers can reach the handlers;
 * an answer that is not accepted leaves the mode as it was.
 */
namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>Server traffic of the godhead.</summary>
[MadeAtFirstUse]
public sealed class GodHeadControl : BaseControl<GodHeadControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_137_16, Fun_137_16);
        AppNet.main.addCMD(CMD.CMD_137_17, Fun_137_17);
    }

    // ---- requests

    /// <param name="type">The artifact.</param>
    /// <param name="inscriptionType">The place of its skill, from 1.</param>
    public void Sen137_16(uint type, int inscriptionType) => Ask(Module_137.write_137_16((ushort)type, (byte)inscriptionType));

    public void Sen137_17() => Ask(Module_137.write_137_17());

    // ---- answers

    void Fun_137_16(INetData data)
    {
        var reply = data.Read<BloodGodheadSublimeMsg_137_16>();
        if (Accepted(reply.code)) GodHeadMode.Instance.updataGodHeadSublime(reply);
    }

    /// <summary>
    /// Only the code is read; the mode itself counts one star up.
    /// </summary>
    void Fun_137_17(INetData data)
    {
        if (Accepted(data.Read<BloodGodheadStarUpMsg_137_17>().code)) GodHeadMode.Instance.UpdateCurGodHeadStar();
    }
}
