/*
 * Sends the requests for pet equipment and passes the answers on to PetEquiptMode, which keeps the
 * data and tells the windows. The answers for putting on, taking off, strengthening and destroying
 * are read only for their code. After an accepted one, the control therefore asks again for what
 * has changed: the worn set with 5_52, or the amount of polish with 5_55.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>Server traffic of the pets' equipment.</summary>
[MadeAtFirstUse]
public sealed class PetEquiptControl : BaseControl<PetEquiptControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_52, Fun_5_52);
        AppNet.main.addCMD(CMD.CMD_5_53, Fun_5_53);
        AppNet.main.addCMD(CMD.CMD_5_54, Fun_5_54);
        AppNet.main.addCMD(CMD.CMD_5_55, Fun_5_55);
        AppNet.main.addCMD(CMD.CMD_14_65, Fun_14_65);
        AppNet.main.addCMD(CMD.CMD_14_66, Fun_14_66);
    }

    // ---- requests

    /// <param name="set">0 asks for all of them.</param>
    public void Sen_5_52(byte set) => Send(Module_5.write_5_52(set));
    public void Sen_5_53(byte set, byte pos, uint id) => Send(Module_5.write_5_53(set, pos, id));

    /// <param name="id">0 takes off all that the set wears.</param>
    public void Sen_5_54(byte set, uint id) => Send(Module_5.write_5_54(set, id));
    public void Sen_5_55(uint goodsId) => Send(Module_5.write_5_55(goodsId));
    public void Sen_14_65(uint targetId) => Send(Module_14.write_14_65(targetId));
    public void Sen_14_66(List<uint> equipList) => Send(Module_14.write_14_66(equipList));

    // ---- answers

    void Fun_5_52(INetData data)
    {
        var reply = data.Read<GoodsPetEquipInfoMsg_5_52>();
        // With isStren at 1 the list holds just the strengthened piece, which is exchanged within
        // the set; otherwise the list replaces the whole set.
        PetEquiptMode.Instance.UpdataPetEquip((petEquiptType)reply.set, reply.goodsInfo, reply.isStren == 1);
    }

    void Fun_5_53(INetData data)
    {
        if (Accepted(data.Read<GoodsPetEquipPutonMsg_5_53>().code)) Changed("PetEquiptControl_100");
    }

    void Fun_5_54(INetData data)
    {
        if (Accepted(data.Read<GoodsPetEquipTakeoffMsg_5_54>().code)) Changed("PetEquiptControl_200");
    }

    void Changed(string key)
    {
        // Only an open equipment window brings a new request, and only for the set it shows.
        if (petEquiptView.Instance.IsOpened) Sen_5_52((byte)petEquiptView.Instance.curType);
        MessageManager.Show(Word(key));
    }

    void Fun_5_55(INetData data) => PetEquiptMode.Instance.UpdatePetEquipDestroyExp(data.Read<GoodsVirtualGoodsUpdateMsg_5_55>());

    void Fun_14_65(INetData data)
    {
        // Polish pays for strengthening. Its new amount arrives in Fun_5_55, where PetEquiptMode
        // works out again which sets can be strengthened.
        if (Accepted(data.Read<SmeltPetEquipStrenMsg_14_65>().code)) Sen_5_55(PetEquiptMode.Polish);
    }

    void Fun_14_66(INetData data)
    {
        if (Accepted(data.Read<SmeltPetEquipDestroyMsg_14_66>().code)) Sen_5_55(PetEquiptMode.Polish);
    }
}
