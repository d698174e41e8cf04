/*
 * Sends the mount requests and turns the answers into calls on MountMode, which changes the record
 * and raises the events. A request only sends: nothing changes locally until its answer arrives.
 * Where an answer carries a code it is tested first, and a refused one does not reach the mode.
 * The full record, aptitude and growth are passed on as they come.
 */
namespace Realm.Game.Modules.Mounts;

/// <summary>Server traffic of mounts.</summary>
public sealed class MountControl : BaseControl<MountControl>
{
    /// <summary>
    /// The two values of opt in command 68_9, used in the request and compared with the answer.
    /// </summary>
    public const byte Ride = 1, Dismount = 2;

    /// <summary>
    /// Has its own message in Fun_68_10, and so is tested before Accepted.
    /// </summary>
    const ushort DoesNotFit = 5133;

    static MountMode Mode => MountMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_68_1, Fun_68_1);
        AppNet.main.addCMD(CMD.CMD_68_2, Fun_68_2);
        AppNet.main.addCMD(CMD.CMD_68_3, Fun_68_3);
        AppNet.main.addCMD(CMD.CMD_68_4, Fun_68_4);
        AppNet.main.addCMD(CMD.CMD_68_5, Fun_68_5);
        AppNet.main.addCMD(CMD.CMD_68_6, Fun_68_6);
        AppNet.main.addCMD(CMD.CMD_68_9, Fun_68_9);
        AppNet.main.addCMD(CMD.CMD_68_10, Fun_68_10);
        AppNet.main.addCMD(CMD.CMD_68_11, Fun_68_11);
        AppNet.main.addCMD(CMD.CMD_68_12, Fun_68_12);
    }

    // ---- requests

    public void request1() => Send(Module_68.write_68_1());
    /// <param name="oneKey">1 feeds until the bar is full or the item is gone.</param>
    public void request2(uint forageId, byte oneKey) => Send(Module_68.write_68_2(forageId, oneKey));
    /// <summary>Feeds one growth item.</summary>
    public void request4() => Send(Module_68.write_68_4());
    public void request5(uint mountId) => Send(Module_68.write_68_5(mountId));
    /// <summary>Breaks through to the next level.</summary>
    public void request6() => Send(Module_68.write_68_6());
    /// <summary>
    /// Takes Ride or Dismount; MountMode decides whether asking makes sense.
    /// </summary>
    public void request9(byte opt) => Send(Module_68.write_68_9(opt));
    /// <summary>Awakens a mount.</summary>
    public void Request_68_12(uint mountId) => Send(Module_68.write_68_12(mountId));

    // ---- answers

    void Fun_68_1(INetData data) => Mode.UpdateMountinfoMsg(data.Read<MountInfoMsg_68_1>());

    void Fun_68_2(INetData data)
    {
        var reply = data.Read<MountAdvanceMsg_68_2>();
        // A refused advance shows no double gain and leaves the bar as it was.
        if (!Accepted(reply.code)) return;
        if (reply.isDouble == 1) Nurture.ShowDoubleGain();
        Mode.UpdateJinjieMsg(reply);
    }

    void Fun_68_3(INetData data) => Mode.UpdateZiZhiMsg(data.Read<MountTalentUpMsg_68_3>());
    void Fun_68_4(INetData data) => Mode.UpdateGrowUpMsg(data.Read<MountGrowUpMsg_68_4>());

    void Fun_68_5(INetData data)
    {
        var reply = data.Read<MountInUseMsg_68_5>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("MountControl_300"));
        Mode.UpdateInUse(reply);
    }

    void Fun_68_6(INetData data)
    {
        var reply = data.Read<MountBreakThroughMsg_68_6>();
        if (Accepted(reply.code)) Mode.UpdateTuPo(reply);
    }

    void Fun_68_9(INetData data)
    {
        var reply = data.Read<MountRideMsg_68_9>();
        bool done = Accepted(reply.code);
        // True only for an accepted ride. An accepted dismount gives false, and so does any
        // refusal, whichever way was asked. Without a hero on the map the assignment is skipped.
        AppMap.Instance.me?.IsShowMount = done && reply.opt == Ride;
        if (done) Mode.UpdateImage();
    }

    void Fun_68_10(INetData data)
    {
        ushort code = data.Read<MountPutonEquipMsg_68_10>().code;
        if (code == DoesNotFit) MessageManager.Show(Word("MountControl_100"));
        else if (Accepted(code)) Mode.UpdataMountEquip2();
    }

    void Fun_68_11(INetData data)
    {
        // Raises the same event as putting a piece on, so listeners treat both alike.
        if (Accepted(data.Read<MountPutoffEquipMsg_68_11>().code)) Mode.UpdataMountEquip2();
    }

    void Fun_68_12(INetData data)
    {
        // Rebuilds the awakening lists from the record the mode holds; nothing else is taken from
        // the answer.
        if (Accepted(data.Read<MountActivateMsg_68_12>().code)) Mode.CalculateMountAwakeList();
    }
}
