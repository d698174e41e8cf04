namespace Realm.Game.Modules.Bloodline;

// Blood gear: wearing it, growing its slots, and making, buying and resolving pieces.
public sealed partial class BloodControl
{
    const double FlightWaits = 5;

    /// <summary>The piece whose putting on waits for its answer, where it will fly from, and since when.</summary>
    uint targetBloodEquipId;
    Vector3 startPos;
    double netTimer;

    void ListenForGear()
    {
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_2, Fun_5_2);
        AppNet.main.addCMD(CMD.CMD_5_43, Fun_5_43);
        AppNet.main.addCMD(CMD.CMD_5_44, Fun_5_44);
        AppNet.main.addCMD(CMD.CMD_14_53, Fun_14_53);
        AppNet.main.addCMD(CMD.CMD_14_54, Fun_14_54);
        AppNet.main.addCMD(CMD.CMD_14_55, Fun_14_55);
        AppNet.main.addCMD(CMD.CMD_14_56, Fun_14_56);
        AppNet.main.addCMD(CMD.CMD_14_57, Fun_14_57);
        AppNet.main.addCMD(CMD.CMD_14_58, Fun_14_58);
        AppNet.main.addCMD(CMD.CMD_137_14, Fun_137_14);
    }

    // ---- requests

    /// <param name="pos">Where the piece lies on the screen: from there it flies into its slot.</param>
    /// <param name="byPlayer">Its window shows how it goes on. A piece that does so by itself must not call anybody away from a fight.</param>
    public void BloodEquipPuton(uint id, Vector3 pos, bool byPlayer = true)
    {
        (targetBloodEquipId, netTimer, startPos) = (id, byPlayer ? Platform.Clocks.Real : double.NegativeInfinity, pos);
        Ask(Module_5.write_5_43(id));
    }

    public void BloodEquipTakeoff(uint id)
    {
        Ask(Module_5.write_5_44(id));
        Mode.ResetDressedEquip();
    }

    public void Request_14_53(byte pos) => Ask(Module_14.write_14_53(pos));
    public void Request_14_54(byte pos) => Ask(Module_14.write_14_54(pos));
    /// <summary>All slots.</summary>
    public void Request_14_55() => Send(Module_14.write_14_55(0));
    public void Request_14_56(uint id) => Ask(Module_14.write_14_56(id));
    /// <param name="list">Numbers of pieces, and how many of each.</param>
    public void Request_14_57(List<PKeyValue> list) => Ask(Module_14.write_14_57(list));
    public void Request_14_58(byte pos) => Ask(Module_14.write_14_58(pos));

    // ---- answers

    void Fun_5_1(INetData data)
    {
        var msg = data.Read<GoodsInfoMsg_5_1>();
        Mode.UpdateEquipsInfo(msg.goodsInfo, msg.repos);
    }

    void Fun_5_2(INetData data)
    {
        var msg = data.Read<GoodsDeleteMsg_5_2>();
        Mode.DelectEquip(msg.repos, msg.id);
    }

    void Fun_5_43(INetData data)
    {
        // An answer that took too long must not make a piece fly that the player has forgotten.
        if (Accepted(data.Read<GoodsBloodEquipPutonMsg_5_43>().code) && Platform.Clocks.Real - netTimer < FlightWaits)
            Mode.OnDressEquip(targetBloodEquipId, startPos);
        if (EquipPutOnView.Instance.IsOpened) EquipPutOnView.Instance.CloseViewAndClearData();
        (netTimer, targetBloodEquipId) = (0, 0);
    }

    void Fun_5_44(INetData data)
    {
        Accepted(data.Read<GoodsBloodEquipTakeoffMsg_5_44>().code);
        Mode.UpdateEquipList();
    }

    void Fun_14_53(INetData data)
    {
        var reply = data.Read<SmeltBloodStrenMsg_14_53>();
        if (Accepted(reply.code)) Mode.UpdateMsg_14_53(reply.pos, reply.stren);
    }

    void Fun_14_54(INetData data)
    {
        var reply = data.Read<SmeltBloodEvolveMsg_14_54>();
        if (Accepted(reply.code)) Mode.UpdateMsg_14_54(reply.pos, reply.evolve);
    }

    void Fun_14_55(INetData data) => Mode.UpdateMsg_14_55(data.Read<SmeltGetBloodEquipInfoMsg_14_55>().info);
    void Fun_14_56(INetData data) => Accepted(data.Read<SmeltBloodEquipExchangeMsg_14_56>().code);

    void Fun_14_57(INetData data)
    {
        if (!Accepted(data.Read<SmeltBloodEquipDestroyMsg_14_57>().code)) return;
        MessageManager.Show(Word("BloodControl_100"));
        Mode.UpdateMsg_14_57();
    }

    void Fun_14_58(INetData data)
    {
        if (Accepted(data.Read<SmeltBloodEquipCombineMsg_14_58>().code)) Mode.UpdateMsg_14_58();
    }

    void Fun_137_14(INetData data) => Mode.UpdateMsg_137_14(data.Read<BloodBloodChipMsg_137_14>().chip);
}
