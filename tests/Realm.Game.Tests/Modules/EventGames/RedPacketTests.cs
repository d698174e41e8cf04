/*
 * Walks red packets through their life: announced by the server, queued for the main screen,
 * snatched, opened or lost to others. RedPacketMode holds the queue, the pools and the remaining
 * tries, and RedPacketControl sends the snatch whose answer settles them. Stand opens the main
 * screen and fills the pool, and has to run before packets are announced. The last test covers the
 * form for giving packets, where each step is bounded by a limit.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>Red packets against refusals, and answers that come late or twice.</summary>
public sealed class RedPacketTests : CaseTest
{
    static RedPacketMode Mode => RedPacketMode.Instance;

    static PRedPacketSimple Packet(uint id, byte state = 2, byte type = 1, uint sent = 0) => new() { id = id, type = type, state = state, sendTime = sent };
    void HearPool(uint times, params List<PRedPacketSimple> packets) => Hear(Reply_54.write_54_1([], [], times, packets));

    void Stand(uint times = 3)
    {
        Show(Write(nameof(MainView), "include hero\nopen MainView"));
        HearPool(times, Packet(7), Packet(8));
    }

    [Fact]
    public void When_somebody_was_quicker_the_next_packet_falls()
    {
        Stand();
        Hear(Reply_54.write_54_3(7));
        Hear(Reply_54.write_54_3(8));
        // Packets queue in the order they were announced, and the first of them is the one on the
        // main screen.
        Assert.Equal([7u, 8u], Mode.redPacketUIList);
        Assert.Equal(7u, Mode.packetIdInMainView);
        RedPacketControl.Instance.SnatchRedPacket(7);
        Hear(Reply_54.write_54_5(45401, [], []));
        // A refused snatch costs no try: packet 8 moves up, the pending id is reset and the three
        // tries remain.
        Assert.Equal((8u, 0u, 3u), (Mode.packetIdInMainView, Mode.id_54_5, Mode.remainTimes));
        // Packet 9 was never queued; naming it along with 8 must do no harm.
        Hear(Reply_54.write_54_6([8, 9]));
        Assert.Equal(0u, Mode.packetIdInMainView);
        // With no tries left a new announcement is not queued at all.
        HearPool(0);
        Hear(Reply_54.write_54_3(10));
        Assert.Empty(Mode.redPacketUIList);
    }

    [Fact]
    public void A_share_opens_its_packet_and_moves_it_behind_the_others()
    {
        Stand();
        HearPool(1, Packet(7, sent: 5), Packet(8, sent: 9), Packet(9, 1), Packet(3, type: 3), Packet(4, type: 2));
        RedPacketControl.Instance.SnatchRedPacket(8);
        Hear(Reply_54.write_54_5(0, [new() { id = 8, money = 50 }], [new() { key = 2, val = 50 }, new() { key = 9, val = 1 }]));
        // Pool 0 holds type 1 only, so 3 and 4 are missing; packet 8 was sent later than 7 but
        // falls behind it once it is opened.
        Assert.Equal([9u, 7u, 8u], Mode.poolList[0].Select(packet => packet.id));
        // Key 2 lands in slot 1 of the money totals, and key 9, which has no slot, is ignored.
        Assert.Equal((0u, 0u, 50u, true), (Mode.remainTimes, Mode.snatchedMoney[0], Mode.snatchedMoney[1], CheckView.Instance.IsOpened));
    }

    [Fact]
    public void What_cannot_be_looked_into_leaves_no_window_behind()
    {
        Stand();
        CheckView.Instance.OpenView(5, CheckView.MustBeAsked);
        Stage.Settle();
        Assert.True(CheckView.Instance.IsOpened);
        // The window opens before its details are there, so a refusal has to close it again.
        Hear(Reply_54.write_54_4(45401, []));
        Assert.False(CheckView.Instance.IsOpened);
    }

    [Fact]
    public void Steps_stop_at_their_limits()
    {
        var form = Show(Write(nameof(DeliverView), "include hero\nset MeVo.instance.diamond 45\nopen DeliverView 0 1"));
        // With 45 diamonds the price can rise from 30 to 40, but the next step to 50 is refused.
        foreach (var (button, refusal) in ((string, string)[])
                 [("btn_num_re", "DeliverView_100"), ("btn_money_re", "DeliverView_300"), ("btn_money_add", ""), ("btn_money_add", "DeliverView_500")])
        {
            form.Tap(button);
            Seconds(0.2);
            if (refusal != "") Assert.Contains(LanguageManager.GetWord(refusal), Texts());
        }
        Assert.Equal(("5", "40", "40"), (form.Text("num"), form.Text("money"), form.Text("amount/amount")));
        form.Tap("menu/2");
        // Without a guild there is nobody to share it with.
        form.Tap("btn_num_add");
        Assert.Equal(("3", "30"), (form.Text("num"), form.Text("money")));
        // The next form is filled with the same.
        form.Tap("btn_change");
        DeliverView.Instance.CloseView();
        Stage.Settle();
        DeliverView.Instance.OpenView(0, 1);
        Stage.Settle();
        // The form was closed and opened again, so the amount shows that the entries outlive the
        // window.
        Assert.Equal("6,000", new UIHand(DeliverView.Instance.gameObject!).Text("amount/amount"));
    }
}
