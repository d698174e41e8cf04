namespace Realm.Game.Combat;

/// <summary>Buys inspiration in the activities that offer it.</summary>
[MadeAtFirstUse]
public sealed class GeneralControl : BaseControl<GeneralControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_178_1, Fun_178_1);

    /// <param name="other">The adventure of the guild, or 0.</param>
    public void Sen178_1(ushort type, byte moneyType, uint other) => Ask(Module_178.write_178_1(type, moneyType, other));

    void Fun_178_1(INetData data)
    {
        var reply = data.Read<StimulateDoMsg_178_1>();
        if (Accepted(reply.code)) GeneralMode.Instance.UpdateInspireInfo(reply);
    }
}
