/*
 * Opens the map window on special maps and checks its marks against rows and lists that the test
 * fills itself. The data must be ready before the window opens. After that the tests tap list
 * entries and marks, read the texts beside them, and watch the hero walk to the chosen place.
 */
namespace Realm.Game.Tests.Scene.Entry;

/// <summary>What the map window shows only on special maps.</summary>
public sealed class MapWindowTests : SceneTest
{
    const string Tabs = "curMap/list/sv_/tab_/", Picture = "curMap/mapList/mapElement/";
    const uint Standing = 11019, Dead = 11029, Away = 11035, Guard = 11034;

    [Fact]
    public void Cross_server_bosses_say_when_they_come_and_can_be_walked_to()
    {
        Visit(Hall(5, 4));
        // Weekdays run from 1 to 7, and today % 7 + 1 is the next one: 3 gives 4, and 7 wraps to
        // 1. The boss that is away thus has a day that cannot be today.
        int today = TimeUtil.GetCurWeekDay();
        Target(Standing, today, [[60, 9]]);
        Target(Dead, today, [[100, 9]]);
        Target(Away, today % 7 + 1, [[140, 9]]);
        Target(Guard, today, [[40, 9], [120, 9]]);
        var war = WorldServerModel.Instance;
        // A time 90 seconds ahead reads as 00:01:30 at first. The pattern below leaves the seconds
        // open, because some pass before the text is read.
        war.actBossList =
            [new() { key = Standing }, new() { key = Dead, val = (uint)ServerTime.Instance.Timestamp + 90 }, new() { key = Away }];
        // Guard has two places and key 5 gets no row from this test. The two names counted on the
        // fourth tab fit the two places of Guard.
        war.actMonsterList = [new() { key = Guard }, new() { key = 5 }];
        var map = Open<MapView>();
        Seconds(1);
        Assert.Equal(("", false), Head(Standing));
        Assert.Equal(($"Comes on {war.GetWeekDayStr(today % 7 + 1)}", false), Head(Away));
        Assert.Matches(@"^Back in 00:01:\d\d$", Head(Dead).Timer);
        Assert.True(Head(Dead).IsDead);

        // The list entry and the mark in the picture are two ways to give the same order. One
        // leads to the boss at tile 60, the other on to the one at tile 100.
        map.Tap($"{Tabs}3/grid_/{Standing}");
        Assert.True(map.Shows($"{Tabs}3/grid_/{Standing}/go_nameMask"));
        Until(() => Hero.Position.X < 12.5f, "the player walks to the boss");
        map.Tap($"{Picture}go_monster/{Dead}");
        Until(() => Hero.Position.X > 19.5f, "and to the next");

        map.Tap(Tabs + "4");
        Assert.Equal((2, 0), (Shown("names"), Shown("go_monster")));

        void Target(uint id, int day, int[][] places) =>
            Row(id, new SysCrossBoss { id = (int)id, name = $"Boss {id}", pos = places, ref_data = [day] });
        (string Timer, bool IsDead) Head(uint id) =>
            (map.Text($"{Picture}go_monster/{id}/lab_timer"), map.Shows($"{Picture}go_monster/{id}/go_die"));
        int Shown(string marks) => map.Node(Picture + marks).Children.Count(mark => mark.Active);
    }

    [Fact]
    public void Only_a_treasure_of_this_map_is_marked()
    {
        // Both treasures have the same tile and differ only in their map, so the map alone decides
        // which mark shows.
        DiggerModle.Instance.CurRunPathVo_low = new(Map.MapId, 50, 9, "", "", 0, false);
        DiggerModle.Instance.CurRunPathVo_High = new(Somewhere, 50, 9, "", "", 0, false);
        var map = Open<MapView>();
        Assert.Equal((true, false), (map.Shows(Picture + "diggers/diggerLow"), map.Shows(Picture + "diggers/diggerHigh")));
    }
}
