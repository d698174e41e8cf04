namespace Realm.Game.Modules.Forging;

/// <summary>Server traffic of polishing. Only scripts save and enchant.</summary>
public sealed class AttachMagicControl : BaseControl<AttachMagicControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_14_11, Fun_14_11);
        AppNet.main.addCMD(CMD.CMD_14_12, Fun_14_12);
        AppNet.main.addCMD(CMD.CMD_14_50, Fun_14_50);
    }

    /// <param name="locks">The slots that are rolled anew.</param>
    public void Request_14_11(uint id, List<uint> locks) => Ask(Module_14.write_14_11(id, locks));
    public void Request_14_12(uint id) => Send(Module_14.write_14_12(id));
    public void Request_14_50(uint id, byte index, uint materialId) => Send(Module_14.write_14_50(id, index, materialId));

    /// <summary>The new values have come before, with the worn piece.</summary>
    void Fun_14_11(INetData data)
    {
        if (Accepted(data.Read<SmeltPolishMsg_14_11>().code)) AttachMagicMode.Instance.UpdateInfo();
    }

    void Fun_14_12(INetData data) => data.Read<SmeltPolishSaveMsg_14_12>();

    void Fun_14_50(INetData data)
    {
        if (Accepted(data.Read<SmeltEnchantMsg_14_50>().code)) AttachMagicMode.Instance.UpdateInfo();
    }
}
