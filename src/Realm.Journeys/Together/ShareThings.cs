/*
 * Plays both sides of a guild: Play founds it and gives, while PlaySecond applies to it as Bert
 * and receives. The two runs are tied together by the words passed to Meet and Both, which stand
 * in the same order on each side, so a label added, dropped or moved in one method needs the same
 * change in the other. OpenStorage and Share hold the steps that both sides take alike.
 */
using Realm.Journeys.Guilds;

namespace Realm.Journeys.Together;

/// <summary>Two members of a guild talk there, give something to its storage and take it, hang up a red packet, and share their power in the hall.</summary>
public sealed class ShareThings : GuildJourney, IForTwo
{
    const uint Ember = 110001, Diamonds = 900001;
    const string Bar = "go_root/chat/bottom/";

    protected override void Play()
    {
        Begin(level: 30);
        SettleOffers();
        Give(Ember, 12);
        Give(Diamonds, 200);
        Found("Larks");
        Meet("her guild stands");
        // Bert's request comes from PlaySecond, which taps btn_apply after the same meeting, so
        // this call is told not to have anyone ask.
        LetIn("Bert", asks: false);
        Close<GuildView>();

        Screen.Named("btn_guildChat").Tap();
        var chat = Opened<ChatView>();
        chat.Type(Bar + "inp_msg", "Welcome, Bert!");
        Press(Key.Enter);
        Both("a word in the guild");
        chat.Tap(Bar + "btn_hongbao");
        var packets = Opened<RedPacketView>();
        packets.Button("Hang up a packet").Tap();
        var form = Opened<DeliverView>();
        form.Tap("menu/1");
        form.Type("desc", "To the Larks!");
        form.Button("Hang it up").Tap();
        Closed<DeliverView>();
        // The text is looked for in the list of packets, not in the form, so the form has to be
        // closed first.
        See("To the Larks!", packets);
        Both("a red packet");
        Both("he has a share");
        Close<RedPacketView>();
        Close<ChatView>("btn_close");

        // Somebody of the town asks, too.
        LetIn("Corvin");
        var storage = OpenStorage();
        storage.Button("Materials").Tap();
        storage.Button("Give materials").Tap();
        Opened<StorageContributeView>().Goods(Ember).Tap();
        var count = Opened<GuildDonateView>();
        count["select/btn_max"].Tap();
        count.Button("Put in").Tap();
        // The maximum was chosen, so all 12 embers have to leave the bag; a smaller gift would
        // leave some over and this wait would not end well.
        Until(() => Owned(Ember) == 0, "the embers are given");
        Close<StorageContributeView>();
        Both("she gives something");
        // The storage hand covers just the depot part of the hall, so the tabs are reached through
        // a hand on the whole view.
        Opened<GuildView>().Button("Home").Tap();
        Opened<GuildView>().Button("Members").Tap();
        var hall = Opened<GuildView>();
        hall["member"].Row("Bert").Tap();
        hall["menu"].Button("Share power").Tap();
        Both("she offers to share power");
        Arrive(GuildMode.guildMapId);
        Share();
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 30, name: "Bert", isMan: true);
        SettleOffers();
        Meet("her guild stands");
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("Larks").Tap();
        finder["btn_apply"].Tap();
        // The hall opens for Bert once LetIn on the other side has taken him in, so this waits for
        // her answer as well as for the window.
        Opened<GuildView>();
        Close<GuildView>();

        Both("a word in the guild");
        Both("a red packet");
        // A packet id other than 0 tells that a packet has reached Bert's main view; before that
        // there is nothing to tap.
        Until(() => RedPacketMode.Instance.packetIdInMainView != 0, "it falls");
        Wait(5.5);
        Anywhere.Named("RedPacket(Clone)").Tap();
        Opened<CheckView>();
        Both("he has a share");
        Close<CheckView>();
        var storage = OpenStorage();
        // Bert stands at the materials before she is done giving, so his storage page is open
        // while the gift goes in.
        storage.Button("Materials").Tap();
        Both("she gives something");
        Close<GuildView>();
        Both("she offers to share power");
        Asked("Tilda").Ok();
        Arrive(GuildMode.guildMapId);
        Share();
    }

    UIHand OpenStorage()
    {
        var hall = OpenHall();
        hall.Button("Storage").Tap();
        return hall["depot"];
    }

    void Share()
    {
        // The wait for any state but None comes first, because None also holds before the sharing
        // starts, and the later wait for None would then pass at once.
        Until(() => TransPowerMode.Instance.state != TransPowerMode.None, "they sit down");
        Wait(3);
        // Both sides have seen the sharing run before either waits for its end.
        Both("they share their power");
        Until(() => TransPowerMode.Instance.state == TransPowerMode.None, "it is done", seconds: 200);
        Both("it is done");
    }
}
