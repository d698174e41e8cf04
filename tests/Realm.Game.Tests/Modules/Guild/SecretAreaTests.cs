/*
 * Checks the order of finds, the opening hours of the event and a few windows of the secret area.
 * Area is the shared model: tests fill it directly with UpdateInfo or through replies, then read
 * its lists or its open state. Find builds a find, and Ids turns a list into a line of ids, so
 * that one comparison covers both content and order. Tests of windows read the texts or whether
 * the window is open.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The secret area's lists and windows against replies in any order.</summary>
public sealed class SecretAreaTests : CaseTest
{
    static GuildSecretAreaNewMode Area => GuildSecretAreaNewMode.Instance;

    static PGuildAdventure Find(uint id, AdventureType type, params uint[] arg) => new() { id = id, type = (byte)type, arg = [.. arg] };
    static string Ids(IEnumerable<PGuildAdventure> finds) => string.Join(' ', finds.Select(find => find.id));

    [Fact]
    public void A_common_monster_stands_before_an_elite_boss_and_a_rare_one_behind_it()
    {
        Show(nameof(GuildSecretAreaNewView));
        Area.UpdateInfo(new()
        {
            personalAdventure = [Find(4, AdventureType.treasure), Find(9, AdventureType.treasure), Find(1, AdventureType.commonBoss, 16532, 0), Find(2, AdventureType.eliteBoss, 16533)],
            guildAdventure = [Find(9, AdventureType.guildEliteBoss), Find(7, AdventureType.guildCommonBoss, 99999), Find(4, AdventureType.guildEliteBoss), Find(5, AdventureType.luckyBag)],
        });
        // Of two finds of one type, the player's own list puts the higher id first (9, 4), the
        // guild's list the lower (4, 9). The common monster 1, whose second number is 0, stands
        // behind the elite boss 2.
        Assert.Equal(("9 4 2 1", "4 9 5 7"), (Ids(Area.personalAdventure), Ids(Area.guildAdventure)));
        Area.UpdateInfo(new() { personalAdventure = [Find(2, AdventureType.eliteBoss, 16533), Find(3, AdventureType.commonBoss, 16532, 1)] });
        // Monster 3 has 1 as its second number and stands before the same elite boss. The new list
        // replaces the old one, so 9, 4 and 1 are gone.
        Assert.Equal("3 2", Ids(Area.personalAdventure));
    }

    [Theory]
    [InlineData(651, 1740830400 + 5, 1740870000, true)]
    [InlineData(651, 1740830400 + 60, 1740870000, false)]
    [InlineData(651, 1740826800, 1740830400, false)]
    public void The_event_is_open_from_five_seconds_before_its_start_until_its_end(uint id, uint start, uint end, bool isOpen)
    {
        Show(nameof(GuildSecretAreaNewView));
        // The times are set around 1740830400. A start 5 seconds later is already open, one 60
        // seconds later is not. An end at that very second is over.
        Hear(Reply_53.write_53_8([new() { id = id, actId = id, startTime = start, endTime = end }]));
        Assert.Equal(isOpen, Area.ActivityIsOpen);
    }

    [Fact]
    public void The_event_ends_by_the_players_own_clock_too()
    {
        Show(nameof(GuildSecretAreaNewView));
        Hear(Reply_53.write_53_8([new() { id = 651, actId = 651, startTime = 1740826800, endTime = 1740830400 + 2 }]));
        Assert.True(Area.ActivityIsOpen);
        // No reply tells of the end: the passing of time alone has to close the event.
        Seconds(4);
        Assert.False(Area.ActivityIsOpen);
    }

    [Fact]
    public void What_was_shared_since_it_was_found_stands_once_in_the_guilds_list()
    {
        Show(nameof(GuildSecretAreaNewView), "event");
        Hear(Reply_177.write_177_2(0, [Find(30, AdventureType.luckyBag, 0)], 2, 0));
        Hear(Reply_177.write_177_7(3, 0, [Find(30, AdventureType.luckyBag, 0)]));
        // The same find, number 30, is in all three replies. The count covers the whole screen, so
        // another lucky bag in the prepared case would shift both numbers.
        Assert.Equal(2, Texts().Count(text => text == "Lucky bag"));
        Hear(Reply_177.write_177_7(2, 0, [Find(30, AdventureType.luckyBag, 0)]));
        Assert.Equal(1, Texts().Count(text => text == "Lucky bag"));
    }

    [Fact]
    public void The_rewards_of_guilds_are_listed_by_their_own_places()
    {
        Show(nameof(GuildSecretArea_RankAwardView), "guild_rewards");
        Assert.Contains("11 - 50", Texts());
    }

    [Fact]
    public void A_way_without_parts_is_drawn_at_once()
    {
        bool isDrawn = false;
        new SceneObject("way").GetOrAdd<WayItem>().Show(2, () => isDrawn = true);
        // No time passes between the call and this check, so the callback has to run before Show
        // returns.
        Assert.True(isDrawn);
    }

    [Fact]
    public void Without_word_of_the_floors_their_window_closes()
    {
        Show(Write(nameof(MainView), "include guild\nopen"));
        GuildSecretAreaView.Instance.OpenView();
        // The case holds no reply about the floors, so this second passes without an answer.
        Seconds(1);
        Assert.False(GuildSecretAreaView.Instance.IsOpened || GuildSecretAreaTipsView.Instance.IsOpened);
    }
}
