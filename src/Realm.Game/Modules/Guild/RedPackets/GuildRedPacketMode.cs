namespace Realm.Game.Modules.Guild.RedPackets;

/// <summary>The red packets that came from recharges: those that the player's own have brought, and who got how much of them.</summary>
public sealed class GuildRedPacketMode : BaseMode<GuildRedPacketMode>
{
    /// <summary>Each comes with the reply; only the list of the world's packets comes without.</summary>
    public const byte UPDATE_GUILD_RED_PACKET_NOTICE = 1, UPDATE_GUILD_RED_PACKET = 2, UPDATE_GUILD_RED_PACKET_STATE = 3,
        UPDATE_GUILD_NEW_RED_PACKET = 4, UPDATE_GUILD_RED_PACKET_INFO = 5, UPDATE_GUILD_RED_PACKET_LUCK_LIST = 6,
        UPDATE_GUILD_RED_PACKET_MYSEND_INFO = 7, UPDATE_WORLD = 8;

    const byte FromRecharge = 3;

    public enum RedPacketChannel : byte { WORLD, GUILD }

    /// <summary>What the player has handed out to the world, page after page, and the same as other lists show it.</summary>
    public PayRedPacketSendInfoMsg_113_7 RedPacketSystemList = new();
    public readonly List<PSendRedPacket> RedPacketSystemsendlist = [];
    /// <summary>Who got how much of one packet, page after page.</summary>
    public PayRedPacketShowRoleLuckMsg_113_6? EveryOneLuckyData;

    // ---- requests

    public void SendGetRedPacketNotice(int page) => Send(Module_113.write_113_1((byte)page));
    public void SendGetRedPacket(int page) => Send(Module_113.write_113_2((byte)page));
    public void SendRedPacketSend(uint packetId, byte packetNum, string blessWords) => Ask(Module_113.write_113_3(packetId, packetNum, blessWords));
    public void SendRedPacketInfo(uint packetId) => Send(Module_113.write_113_5(packetId));
    public void SendRedPacketLuckList(uint packetId, byte page) => Send(Module_113.write_113_6(packetId, page));
    public void SendRedPacketMySendInfo(RedPacketChannel channel, byte page) => Send(Module_113.write_113_7((byte)channel, page));
    public void SendRedPacketGrab(uint packetId) => Ask(Module_113.write_113_8(packetId));

    // ---- answers

    public void UpdateGuildRedPacketNotice(PayRedPacketGuildNoticeMsg_113_1 msg) => DataUpdateWithParam(UPDATE_GUILD_RED_PACKET_NOTICE, msg);
    public void UpdateGuildRedPacket(PayRedPacketGuildInfoMsg_113_2 msg) => DataUpdateWithParam(UPDATE_GUILD_RED_PACKET, msg);
    public void UpdateGuildRedPacketState(PayRedPacketSendMsg_113_3 msg) => DataUpdateWithParam(UPDATE_GUILD_RED_PACKET_STATE, msg);
    public void UpdateGuildNewRedPacketState(PayRedPacketNewMsg_113_4 msg) => DataUpdateWithParam(UPDATE_GUILD_NEW_RED_PACKET, msg);
    public void UpdateGuildRedPacketInfo(PayRedPacketPacketDetailMsg_113_5 msg) => DataUpdateWithParam(UPDATE_GUILD_RED_PACKET_INFO, msg);

    public void UpdateGuildRedPacketLuckList(PayRedPacketShowRoleLuckMsg_113_6 msg)
    {
        msg.list.StableSort(static (a, b) => b.time.CompareTo(a.time));
        if (msg.page == 1 || EveryOneLuckyData is not { } known || known.packetId != msg.packetId)
            // The windows add what the message holds; later pages are added to a list of its own.
            EveryOneLuckyData = new()
            {
                page = msg.page, totalPage = msg.totalPage, packetId = msg.packetId, bestId = msg.bestId, recvNum = msg.recvNum,
                totalNum = msg.totalNum, list = [.. msg.list],
            };
        else if (msg.page == known.page + 1)
        {
            (known.page, known.totalPage, known.bestId, known.recvNum, known.totalNum) = (msg.page, msg.totalPage, msg.bestId, msg.recvNum, msg.totalNum);
            known.list.AddRange(msg.list);
        }
        else return;
        DataUpdateWithParam(UPDATE_GUILD_RED_PACKET_LUCK_LIST, msg);
    }

    public void UpdateGuildRedPacketMySendInfo(PayRedPacketSendInfoMsg_113_7 msg)
    {
        if (msg.channel == (byte)RedPacketChannel.GUILD)
        {
            DataUpdateWithParam(UPDATE_GUILD_RED_PACKET_MYSEND_INFO, msg);
            return;
        }
        if (msg.page == 1) RedPacketSystemList = msg;
        else if (msg.page == RedPacketSystemList.page + 1)
        {
            (RedPacketSystemList.page, RedPacketSystemList.totalPage) = (msg.page, msg.totalPage);
            RedPacketSystemList.list.AddRange(msg.list);
        }
        else return;
        RedPacketSystemsendlist.Clear();
        foreach (var sent in RedPacketSystemList.list)
            RedPacketSystemsendlist.Add(new()
            {
                packetId = sent.packetId, type = FromRecharge, money = sent.money, packetNum = sent.packetNum, recvNum = sent.recvNum, time = sent.time,
            });
        DataUpdate(UPDATE_WORLD);
    }
}
