namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>Server traffic of the red packets: money that one player hands out and others take, share by share.</summary>
public sealed class RedPacketControl : BaseControl<RedPacketControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_54_1, Fun_54_1);
        AppNet.main.addCMD(CMD.CMD_54_2, Fun_54_2);
        AppNet.main.addCMD(CMD.CMD_54_3, Fun_54_3);
        AppNet.main.addCMD(CMD.CMD_54_4, Fun_54_4);
        AppNet.main.addCMD(CMD.CMD_54_5, Fun_54_5);
        AppNet.main.addCMD(CMD.CMD_54_6, Fun_54_6);
        AppNet.main.addCMD(CMD.CMD_54_7, Fun_54_7);
    }

    public void RequestForRedPacketPoolMsg() => Send(Module_54.write_54_1());

    /// <summary>Hands out a new packet, or one that the player holds: then only its type and id count.</summary>
    /// <param name="id">0 for a new one.</param>
    /// <param name="money">The diamonds that the player pays.</param>
    /// <param name="num">Into how many shares it is split.</param>
    public void DeliverRedPacket(byte type, uint id, byte moneyType, uint money, byte num, string content) =>
        Ask(Module_54.write_54_2(type, id, moneyType, money, num, content));

    public void SnatchRedPacket(uint id)
    {
        if (Ask(Module_54.write_54_5(id), refused: () => RedPacketMode.Instance.SnatchRefused(id))) RedPacketMode.Instance.id_54_5 = id;
    }

    public void CheckRedPacket(uint id) =>
        Ask(Module_54.write_54_4(id), refused: static () => CheckView.Instance.CloseUnlessShown(), waits: true);

    public void Fun_54_1(INetData data) => RedPacketMode.Instance.UpdateRedPacketPool(data.Read<RedPacketPoolMsg_54_1>());

    public void Fun_54_2(INetData data)
    {
        var handedOut = data.Read<RedPacketSendMsg_54_2>();
        if (Accepted(handedOut.code)) RedPacketMode.Instance.UpdateRedPacketPool(handedOut);
    }

    public void Fun_54_3(INetData data)
    {
        uint id = data.Read<RedPacketNewMsg_54_3>().id;
        RequestForRedPacketPoolMsg();
        if (RedPacketMode.Instance.remainTimes != 0) RedPacketMode.Instance.AddNewRedPacketInUi(id);
    }

    public void Fun_54_4(INetData data)
    {
        var detail = data.Read<RedPacketDetailMsg_54_4>();
        if (Accepted(detail.code)) RedPacketMode.Instance.UpdateRedPacketDetail(detail.packet);
    }

    public void Fun_54_5(INetData data)
    {
        var snatched = data.Read<RedPacketSnatchMsg_54_5>();
        if (!Accepted(snatched.code)) return;
        var mode = RedPacketMode.Instance;
        mode.UpdateRedPacketPool(snatched);
        mode.UpdateRedPacketDetail(snatched.packet);
        mode.DeleteRedPacketInUi(snatched.packet);
    }

    public void Fun_54_6(INetData data)
    {
        RedPacketMode.Instance.DeleteRedPacketInUi(data.Read<RedPacketDeleteMsg_54_6>().ids);
        RequestForRedPacketPoolMsg();
    }

    public void Fun_54_7(INetData data)
    {
        var types = data.Read<RedPacketCanSendMsg_54_7>().type;
        RequestForRedPacketPoolMsg();
        if (types is [var first, ..]) MainBottomView.Instance.BallonToolTip.SetRedPacket(first, true);
    }
}
