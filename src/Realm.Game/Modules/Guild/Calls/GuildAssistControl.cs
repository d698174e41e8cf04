namespace Realm.Game.Modules.Guild.Calls;

/// <summary>Server traffic of the calls for help in a guild.</summary>
[MadeAtFirstUse]
public sealed class GuildAssistControl : BaseControl<GuildAssistControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_31_75, Func_31_75);
        AppNet.main.addCMD(CMD.CMD_31_76, Func_31_76);
    }

    /// <param name="lastTime">Calls from then on are wanted.</param>
    public void Send_31_75(uint lastTime) => Send(Module_31.write_31_75(lastTime));

    void Func_31_75(INetData data) => GuildAssistMode.Instance.UpdateGuildAssist(data.Read<GuildAssistListMsg_31_75>());
    void Func_31_76(INetData data) => GuildAssistMode.Instance.UpdateGuildAssistState(data.Read<GuildAssistUpdateMsg_31_76>());
}
