namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallControl : BaseControl<MallControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_15_1, Fun_15_1);
        AppNet.main.addCMD(CMD.CMD_15_2, Fun_15_2);
    }

    public void RequestFirstPayInfo() => Send(Module_29.write_29_9());
    public void Send29_76() => Send(Module_29.write_29_76());
    public void Request_29_14() => Send(Module_29.write_29_14());
    /// <summary>Asks for the goods of every page.</summary>
    public void Init()
    {
        Send(Module_15.write_15_10());
        foreach (byte page in (ReadOnlySpan<byte>)[1, 2, 3, 4, 7, 8, 99, 6, 11, 12, 13, 14, 15, 21, 22, 23, 24]) Send(Module_15.write_15_2(page));
        Send(Module_45.write_45_5());
    }

    void Fun_15_1(INetData data)
    {
        var reply = data.Read<MallBuyGoodsMsg_15_1>();
        if (Accepted(reply.code)) MallMode.Instance.updateBuyGoods(reply);
    }

    void Fun_15_2(INetData data)
    {
        var reply = data.Read<MallLimitInfoMsg_15_2>();
        MallMode.Instance.UpdateLimitInfo(reply.page, reply.limit);
    }
}
