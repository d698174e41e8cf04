namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>Server traffic of the stages that worn stars open.</summary>
public sealed class EquipStarControl : BaseControl<EquipStarControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_14_51, Fun_14_51);
        AppNet.main.addCMD(CMD.CMD_14_52, Fun_14_52);
    }

    /// <param name="selectId">The option, counted from 1; 0 where the stage has none.</param>
    public void Sen_14_51(byte selectId, byte id) => Send(Module_14.write_14_51(id, selectId));

    void Fun_14_51(INetData data)
    {
        var reply = data.Read<SmeltActiveStarMsg_14_51>();
        if (Accepted(reply.code)) EquipStarMode.Instance.UpdateStar(reply.selectId, reply.id);
    }

    void Fun_14_52(INetData data)
    {
        var reply = data.Read<SmeltActiveStarInfoMsg_14_52>();
        EquipStarMode.Instance.UpdateStar(reply.selectList, reply.id);
    }
}
