namespace Realm.Game.Modules.Forging.Suits;

/// <summary>Server traffic of suit forging.</summary>
[MadeAtFirstUse]
public sealed class ForgeControl : BaseControl<ForgeControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_14_2, Fun_14_2);
        AppNet.main.addCMD(CMD.CMD_14_49, Fun_14_49);
    }

    /// <summary>Being asked for is all that it needs to listen.</summary>
    public void Init() { }

    public void Request_14_49(byte pos, byte suitId) => Ask(Module_14.write_14_49(pos, suitId));

    void Fun_14_2(INetData data) => ForgeMode.Instance.UpdateMsg_14_2(data.Read<SmeltGetEquipInfoMsg_14_2>());

    /// <summary>The new level itself comes with the next list of slots.</summary>
    void Fun_14_49(INetData data)
    {
        if (!Accepted(data.Read<SmeltPrefixMsg_14_49>().code))
        {
            ForgeMode.Instance.DataUpdate(ForgeMode.UPDATE_FORGE_ERROR);
            return;
        }
        AlchemyMode.Instance.DataUpdate(AlchemyMode.CheckHhhd);
        MessageManager.Show(Word("ForgeControl_100"), MessageManager.ShowType.FAST);
    }
}
