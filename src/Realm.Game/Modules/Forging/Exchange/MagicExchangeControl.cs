namespace Realm.Game.Modules.Forging.Exchange;

/// <summary>Server traffic of the exchange of crystals and star currency.</summary>
[MadeAtFirstUse]
public sealed class MagicExchangeControl : BaseControl<MagicExchangeControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_17_1, Fun_17_1);
        AppNet.main.addCMD(CMD.CMD_17_2, Fun_17_2);
    }

    /// <summary>Being asked for is all that it needs to listen.</summary>
    public void Init() { }

    public void request1(ushort type) => Send(Module_17.write_17_1(type));
    public void request2(ushort id, ushort num) => Ask(Module_17.write_17_2(id, num));

    void Fun_17_1(INetData data) => MagicExchangeMode.Instance.UpdateExchangeInfo(data.Read<DailyExchangeInfoMsg_17_1>());

    void Fun_17_2(INetData data)
    {
        var reply = data.Read<DailyExchangeDoMsg_17_2>();
        if (Accepted(reply.code)) MagicExchangeMode.Instance.UpdateExchangeCount(reply);
    }
}
