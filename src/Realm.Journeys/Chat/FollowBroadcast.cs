/*
 * Taps the three links of an ordered broadcast in turn: the item, its finder and the place. Ysolde
 * is blocked from her card, and the block must outlast a new sign-in. A second broadcast then
 * brings back her link, through which she is unblocked, and her next line must show.
 */
namespace Realm.Journeys.Chat;

/// <summary>The player, the item and the place of a broadcast are clicked; the player is blocked, and stays so.</summary>
public sealed class FollowBroadcast : ChatJourney
{
    const string Card = "go_root/TopPanel/tanchuang";

    protected override void Play()
    {
        Begin(level: 5);
        Order("rumor Ysolde 2001");
        var chat = OpenChat();
        chat.Tap(Tabs + "btn_system");

        TapLink(chat[Lines], "Iron");
        See("Iron Ore", Opened<GoodsDetailView>());
        Picture("the item explains itself");
        Close<GoodsDetailView>();

        TapLink(chat[Lines], "Ysolde");
        See("Ysolde", chat[Card]);
        Picture("the card of the finder");
        chat[Card].Button("Block").Tap();
        Asked("Block Ysolde").Ok();
        Toast("no longer see");

        // Taken before the tap, since the walk is known only by x growing by more than 4: from 10
        // it must pass 14.
        float start = Hero.Position.X;
        TapLink(chat[Lines], "Visit");
        Closed<ChatView>();
        Until(() => Hero.Position.X > start + 4, "the hero walks to the place");

        SignInAnew();
        Order("say Ysolde Can you hear me?");
        Order("say Petra Loud and clear.");
        chat = OpenChat();
        // Petra speaks after Ysolde, so her line must be there first; only then does the lack of
        // Ysolde's mean that it was held back.
        See("Loud and clear.", chat);
        Require(!Anywhere.Says("Can you hear me?"));
        Picture("only Petra is heard after a new sign-in");

        chat[Lines].Label("Petra").Tap();
        See("Report", chat[Card]);
        chat[Card].Button("Report").Tap();
        Asked("Report Petra").Ok();
        Toast("Your report");

        Order("rumor Ysolde 2001");
        chat.Tap(Tabs + "btn_system");
        TapLink(chat[Lines], "Ysolde");
        See("Unblock", chat[Card]);
        chat[Card].Button("Unblock").Tap();
        Asked("See again").Ok();
        Toast("no longer blocked");
        Order("say Ysolde And now?");
        chat.Tap(Tabs + "btn_zonghe");
        See("And now?", chat);
    }
}
