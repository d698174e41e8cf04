/*
 * Takes a hero from level 8 to 9, where an offer appears whose button makes it a member at once.
 * It then visits the hall, talks in the guild chat, reads a guildmate's words over the open bag
 * and travels to the guild's map. A new sign-in at the end checks that the guild and its member
 * list are still there.
 */
namespace Realm.Journeys.Guilds;

/// <summary>At level 9 one tap leads into the guild that takes everybody: there are a notice, a chronicle, members who answer, and Banner Green.</summary>
public sealed class FirstGuild : GuildJourney
{
    protected override void Play()
    {
        WatchesFlights = true;
        Begin(level: 8);
        // The guild button must be missing at level 8, or its use later would not show that level
        // 9 brings it.
        Require(!Screen.Shows("bottom/container/btn_zongpai"));
        Order("level 9");
        var offer = Opened<FuncRecommendTipView>();
        LetFunctionsLand();
        // The view counts as opened while its root may still be hidden, so the picture and the tap
        // wait for the root itself.
        Until(() => offer.Shows("root"), "the offer has waited for its turn");
        Picture("the offer on the main screen");
        offer.Button("Apply").Tap();
        Until(() => Me.guildId == GuildMode.Instance.systemGuildId, "the open guild takes the hero at once");

        var hall = OpenHall();
        See("Everybody is welcome", hall);
        Picture("the hall of the open guild");
        hall.Button("Chronicle").Tap();
        See("Tilda joined the guild", hall);
        Picture("the chronicle");
        Press(Key.Escape);
        hall.Button("Members").Tap();
        See("Maren", hall["member"]);
        Picture("its members");

        Close<GuildView>();
        Screen.Named("btn_guildChat").Tap();
        var chat = Opened<ChatView>();
        chat.Type("go_root/chat/bottom/inp_msg", "Hello, everybody");
        Press(Key.Enter);
        See("Hello, Tilda", chat);
        Picture("somebody answers");
        Close<ChatView>("btn_close");

        // What is said there can be read over other windows, too.
        Open<GoodsView>("btn_beibao");
        Order("guildsay Maren Who comes along to the Green?");
        See("Who comes along", Opened<GuildChatView>());
        Picture("the guild's latest words over the bag");
        Close<GoodsView>();

        hall = OpenHall();
        hall.Button("Banner Green").Tap();
        Arrive(GuildMode.guildMapId);
        Picture("Banner Green");

        SignInAnew();
        hall = OpenHall();
        See("The Open Hearth", hall);
        hall.Button("Members").Tap();
        See("Tilda", hall["member"]);
    }
}
