/*
 * Tries the guild finder with requests that end differently. The hero joins and leaves one guild,
 * then loads the list down to its last page and meets a full guild, one that wants more power and
 * one that only takes note of the request. A search by number then leads to a guild that lets the
 * hero in. Leaving that one starts a wait, which must still be shown after a new sign-in.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A player without a guild reads the finder to its end: some are full, some want more power, some say no, and the Dawn Wardens say yes. Who leaves them waits before the next.</summary>
public sealed class FindGuild : GuildJourney
{
    const string List = "guildlist/ScrolView";

    protected override void Play()
    {
        Begin(level: 12);
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder.Button("Ask to join").Tap();
        var hall = Opened<GuildView>();
        hall.Button("Members").Tap();
        hall.Button("Leave the guild").Tap();
        Closed<GuildView>();

        finder = Open<GuildJoinView>("btn_zongpai");
        // The page's data must be there before its number is compared with the last one. With a
        // sum of 3, pages 1 and 2 are each followed by a scroll, and page 3 ends the loop without
        // one.
        for (int page = 1; ; page++)
        {
            Until(() => Guild.GuildOtherList?.page == page, $"page {page} is there");
            if (page == Guild.GuildOtherList!.sum) break;
            Frames(5);
            finder.Scroll(List, -20);
        }
        finder.Row("Millpond Irregulars").Tap();
        See("No room left", finder);
        Picture("the finder");
        finder.Row("Lamplighters").Tap();
        finder.Button("Ask to join").Tap();
        Toast("more power");
        finder.Row("The Night Watch").Tap();
        finder.Button("Ask to join").Tap();
        Toast("has been sent");
        See("You have asked them", finder);

        finder.Type("search/inp_zongpaimingcheng", "77");
        finder.Tap("search/btn_ss");
        Toast("no such guild");
        finder.Type("search/inp_zongpaimingcheng", "5");
        finder.Tap("search/btn_ss");
        See("Petra", finder);
        Picture("found by its number");
        finder.Button("Ask to join").Tap();
        hall = Opened<GuildView>();
        See("Dawn Wardens", hall);
        Picture("Petra has said yes");

        hall.Button("Members").Tap();
        hall.Button("Leave the guild").Tap();
        // Leaving asks for a confirmation here; the first guild was left without one.
        Asked("leave").Ok();
        Closed<GuildView>();
        finder = Open<GuildJoinView>("btn_zongpai");
        See("until you can join again", finder);
        Picture("the wait before the next guild");
        SignInAnew();
        See("until you can join again", Open<GuildJoinView>("btn_zongpai"));
    }
}
