/*
 * Follows two red packets, one that the player pays for and one that falls on the main screen.
 * Bert's share of the first is checked by the server's answers to him, the hero's share of the
 * second by her growing bound diamonds. Both balances are kept in locals and compared again after
 * a new sign-in, which shows that they do not live in the running client alone.
 */
namespace Realm.Journeys.Chat;

/// <summary>A red packet is hung up for everybody: another player takes a share at once, wanderers the others. One that a wanderer sends falls, and is caught.</summary>
public sealed class ShareRedPackets : ChatJourney
{
    const uint Diamonds = 900001;

    protected override void Play()
    {
        Begin(level: 20);
        var bert = Join("Bert");
        Order("level 20");
        Give(Diamonds, 200);
        // Read after the gift, as the measure for all that follows: a balance of 200 must be 160
        // once the packet hangs, and still be so after the new sign-in.
        uint diamonds = Me.diamond;

        var chat = OpenChat();
        chat.Tap(Bar + "btn_hongbao");
        var packets = Opened<RedPacketView>();
        Picture("no packet hangs there yet");
        packets.Button("Hang up a packet").Tap();
        var form = Opened<DeliverView>();
        form.Tap("btn_money_add");
        form.Type("desc", "[b]To the Larks!");
        Picture("a packet is filled");
        form.Button("Hang it up").Tap();
        Closed<DeliverView>();
        Expect(() => Me.diamond, diamonds - 40);
        See("[b]To the Larks!", packets);

        // He hears of it at once, and gets one share.
        uint id = Hears<RedPacketNewMsg_54_3>(bert).id;
        // Sent twice on purpose: the first answer must carry code 0, the second any other, so one
        // player cannot take two shares.
        bert.Send(Module_54.write_54_5(id));
        bert.Send(Module_54.write_54_5(id));
        Require(Hears<RedPacketSnatchMsg_54_5>(bert).code == 0, "he gets a share");
        Require(Hears<RedPacketSnatchMsg_54_5>(bert).code != 0, "and no second one");
        // The pattern asks for exactly one packet in the world's pool, and for state 3; a second
        // packet would fail it too.
        Until(() => RedPacketMode.Instance.Pool(RedPacketType.World) is [{ state: 3 }], "it is only to be looked into");
        // Bert has only one of the five shares; this minute lets others take the rest before the
        // list is read.
        Pass(TimeSpan.FromMinutes(1));
        packets.Button("Who got what").Tap();
        See("Bert", Opened<CheckView>());
        See("Shares taken: 5/5", Opened<CheckView>());
        Picture("who got what");
        Close<CheckView>();
        Close<RedPacketView>();
        Close<ChatView>("btn_close");

        uint bound = Me.bindingDiamond;
        Order("redpacket");
        Until(() => RedPacketMode.Instance.packetIdInMainView != 0, "one falls");
        Wait(5.5);
        Picture("a packet has fallen");
        Anywhere.Named("RedPacket(Clone)").Tap();
        var luck = Opened<CheckView>();
        See("Your share", luck);
        Picture("a share of somebody else's");
        Until(() => Me.bindingDiamond > bound, "the share is there");
        // Read again because the share's size is not known beforehand; the new sign-in must bring
        // back this sum.
        bound = Me.bindingDiamond;
        Close<CheckView>();
        Until(() => RedPacketMode.Instance.packetIdInMainView == 0);

        SignInAnew();
        Expect(() => (Me.diamond, Me.bindingDiamond), (diamonds - 40, bound));
        OpenChat().Tap(Bar + "btn_hongbao");
        Opened<RedPacketView>().Button("My totals").Tap();
        Expect(() => Opened<RecordView>().Text("3/value"), "40");
        Picture("the totals");
    }
}
