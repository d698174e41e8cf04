namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class ActivityControl : BaseControl<ActivityControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_39, Fun_29_39);
        AppNet.main.addCMD(CMD.CMD_136_4, Fun_136_4);
    }

    public void RequestRankOpenActivityInfo() => Send(Module_29.write_29_133());

    /// <summary>Buys one more attempt.</summary>
    public void Request_136_4(byte type) => Send(Module_136.write_136_4(type));

    void Fun_29_39(INetData data) => OOIFView.Instance.ShowInfo(data.Read<GiftOOMsg_29_39>());

    void Fun_136_4(INetData data)
    {
        if (Accepted(data.Read<BossBuyTimesMsg_136_4>().code)) ActivityMode.Instance.Update_TickBuySucc();
    }
}
