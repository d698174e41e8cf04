/*
 * Feeds shares (reply 113/6) and lists of sent packets (reply 113/7) to the game and checks what
 * is kept. The first test reads the lists in Mode, the second counts rows and texts in the window.
 * Both depend on the order of the replies, since a page counts or not by what came before it.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The packets from recharges come in pages, which may be late, doubled or another packet's.</summary>
public sealed class GuildRedPacketTests : CaseTest
{
    static GuildRedPacketMode Mode => GuildRedPacketMode.Instance;

    /// <summary>
    /// One number serves as id, name and time of a member, so a share can be told by it in the
    /// lists and on the screen.
    /// </summary>
    void HearShares(uint packet, byte page, params uint[] times) =>
        Hear(Reply_113.write_113_6(page, 3, packet, 5, 2, 9, [.. times.Select(time => new PRecvPacketRole { roleId = time, name = $"Member {time}", time = time })]));
    void HearSent(byte channel, byte page, params uint[] packets) =>
        Hear(Reply_113.write_113_7(channel, page, 3, [.. packets.Select(id => new PSendPayRedPacket { packetId = id, packetNum = 9 })]));

    [Fact]
    public void Only_the_next_page_of_the_same_packet_is_added()
    {
        Show("GuildRedPacketMySendView");
        HearShares(7, 1, 10, 30, 20);
        HearShares(7, 3, 90);
        HearShares(7, 2, 40);
        HearShares(7, 2, 40);
        // Page 1 is sorted by time, latest first: 10, 30, 20 become 30, 20, 10. Page 2 goes behind
        // it without sorting the whole anew, so 40 stands last.
        Assert.Equal([30u, 20u, 10u, 40u], Mode.EveryOneLuckyData!.list.Select(share => share.time));
        HearShares(8, 2, 50);
        Assert.Equal((8u, 1), (Mode.EveryOneLuckyData.packetId, Mode.EveryOneLuckyData.list.Count));

        HearSent(0, 2, 1);
        HearSent(0, 1, 2);
        HearSent(0, 2, 3);
        HearSent(1, 1, 4);
        Assert.Equal([(2u, (byte)3), (3u, (byte)3)], Mode.RedPacketSystemsendlist.Select(sent => (sent.packetId, sent.type)));
    }

    [Fact]
    public void The_window_shows_each_page_once_and_only_the_chosen_packets_shares()
    {
        var window = Show("GuildRedPacketMySendView");
        HearSent(1, 2, 9);
        HearSent(1, 2, 9);
        Assert.Equal(4, GuildRedPacketMySendView.Instance.FindInChild<UIGrid>("left/content/grid")!.Owner.Children.Count(row => row.Active));
        window.Tap("left/content/grid/2");
        // The tap has chosen packet 3, so Member 10 of packet 4 must stay out.
        HearShares(4, 1, 10);
        HearShares(3, 1, 20, 30);
        HearShares(3, 1, 20, 30);
        Seconds(0.5);
        Assert.Equal((true, false), (window.Says("Member 20"), window.Says("Member 10")));
        Assert.Equal(2, GuildRedPacketMySendView.Instance.FindInChild<UIGrid>("right/content/grid")!.Owner.Children.Count(row => row.Active));
    }
}
