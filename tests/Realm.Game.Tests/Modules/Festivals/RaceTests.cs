/*
 * Checks when the client requests the list of races and how the race window reacts to replies. The
 * first test counts requests in Sent while the states of activities change; the second keeps one
 * race chosen through news and then empties the list.
 */
namespace Realm.Game.Tests.Modules.Festivals;

/// <summary>When the client asks for the races, and how their window follows what it hears.</summary>
public sealed class RaceTests : CaseTest
{
    /// <summary>
    /// A reply does not convert to a tuple, so calls that pass one still reach the inherited Hear.
    /// </summary>
    void Hear(params (uint Part, byte State)[] parts) =>
        Hear(Reply_29.write_29_118([.. parts.Select(part => new PActState { actId = part.Part, state = part.State })]));

    [Fact]
    public void The_client_asks_for_the_races_while_one_of_them_runs()
    {
        Show("CompeteActivityView");
        int asked = Sent.Count;
        // 471 runs but is no race, and 490 and 495 are races that do not run, so neither reply may
        // cause a request. One race in state 1 is enough.
        Hear((471, 1));
        Hear((490, 0), (495, 0));
        Assert.Equal(asked, Sent.Count);
        Hear((490, 0), (495, 1));
        Assert.Equal(Hex(Module_29.write_29_133()), Sent[^1]);
    }

    [Fact]
    public void The_window_keeps_the_chosen_race_when_there_is_news_and_closes_with_the_last_one()
    {
        var window = Show("CompeteActivityView");
        window.Tap("left/grid_left/3");
        Hear(Reply_29.write_29_135(30500, [new() { key = 302, val = 1 }]));
        Assert.True(window.Shows("left/grid_left/3/hhhd"));
        window.Tap("reward/items/grid/1/btn_get");
        Assert.Equal(Hex(Module_29.write_29_136(20034, 302)), Sent[^1]);

        var races = ActivityMode.Instance.RankOpenList!;
        // Tab 3 shows the third race, index 2. Changing its rank and sending the list back shows
        // that the page is refreshed without losing the choice.
        races[2].myRank = 1;
        Hear(Reply_29.write_29_133(races));
        Assert.Equal(("Pets", "Your place: 1"), (window.Text("reward/diban/lab_name"), window.Text("reward/diban/lab_myRank")));
        Hear(Reply_29.write_29_133([]));
        Assert.False(CompeteActivityView.Instance.IsOpened);
    }
}
