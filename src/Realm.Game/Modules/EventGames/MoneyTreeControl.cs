namespace Realm.Game.Modules.EventGames;

/// <summary>Server traffic of the money trees: one request asks how they stand, and shakes them.</summary>
public sealed class MoneyTreeControl : BaseControl<MoneyTreeControl>
{
    public const byte Look = 0, Gold = 1, Pearls = 2;

    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_158_1, Fun_158_1);

    /// <param name="opType"><see cref="Look"/>, or the tree that is shaken.</param>
    public void Sen_158_1(byte opType)
    {
        if (opType == Look) Send(Module_158.write_158_1(opType));
        else Ask(Module_158.write_158_1(opType));
    }

    void Fun_158_1(INetData data)
    {
        var reply = data.Read<CoinTreeInfoMsg_158_1>();
        if (Accepted(reply.code)) MoneyTreeMode.Instance.UpdateBuyInfo(reply);
    }
}
