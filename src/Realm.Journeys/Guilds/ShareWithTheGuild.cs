/*
 * Lets a member take a share of a packet hung up for the guild, then makes a purchase that earns a
 * packet to hang up itself. OpenPage leads from the open hall to the packets and returns that part
 * of it. The hall is closed before the purchase, so it is opened from the main screen again to
 * look at what was sent.
 */
using Realm.Journeys.Shop;

namespace Realm.Journeys.Guilds;

/// <summary>A member takes a share of a guildmate's red packet. Its own recharge brings the guild one, and another to hang up for everybody.</summary>
public sealed class ShareWithTheGuild : PayingJourney
{
    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        JoinGuild();
        var page = OpenPage();
        Picture("no packet hangs there yet");

        // Both purses are noted before the packet appears, because the share may come in either;
        // the tuples differ as soon as one of them changes.
        uint gold = Me.gold, bound = Me.bindingDiamond;
        Order("redpacket guild");
        Until(() => page.Says("Take a share"), "the packet hangs there");
        page.Button("Take a share").Tap();
        See("Your share", Opened<CheckView>());
        Picture("a share of a guildmate's");
        Close<CheckView>();
        Until(() => (Me.gold, Me.bindingDiamond) != (gold, bound), "the share is there");
        Close<GuildView>();

        Buy(OpenStore(), "4.99");
        Close<MallShopView>();
        // The balloon is the sign that the purchase has brought a packet, and the way to its
        // window.
        Until(() => Screen.ShowsNamed("redPacketTips"), "a balloon reminds of the packet");
        Picture("a packet to hang up");
        Screen.Named("redPacketTips").Tap();
        var packets = Opened<RedPacketView>();
        packets.Button("Hang it up").Tap();
        Until(() => packets.Says("Who got what"), "it hangs there");
        Close<RedPacketView>();

        Open<GuildView>("btn_zongpai");
        OpenPage().Button("From my recharges").Tap();
        var sent = Opened<GuildRedPacketMySendView>();
        Until(() => sent.Says("shares taken"));
        sent.Tap("left/content/grid/1");
        Picture("who got how much of it");
        Press(Key.Escape);
    }

    UIHand OpenPage()
    {
        var hall = Opened<GuildView>();
        hall.Button("Shop & posts").Tap();
        // The next tab is tapped only when the waiting window is gone.
        Until(() => !WaitingView.Instance.IsOpened, "the shop is there");
        hall.Button("Red packets").Tap();
        return hall["redPackage"];
    }
}
