/*
 * Checks that a dungeon is halted while the player is asked about leaving or the window is
 * minimised. EnterDungeon brings the player onto the map and discards what was sent on the way;
 * DungeonRequests then lists the requests of group 8 since the last look. In these tests 8/6 halts
 * the dungeon, 8/7 lets it go on and 8/4 leaves it.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.App;

public sealed class LeaveTests : WorldTest
{
    [Theory]
    [InlineData("leave", "8/6 8/7 8/4")]
    [InlineData("stay", "8/6 8/7")]
    [InlineData("another question", "8/6 8/7")]
    public void A_dungeon_waits_while_the_player_is_asked_whether_to_leave(string answer, string requests)
    {
        EnterDungeon();

        MainTopRightView.Instance.StopGame(null);
        Seconds(1);
        var question = ConfirmMgr.Instance.CurrentConfirmView!;
        Assert.True(question.visible);
        // Leaving also lets the dungeon go on first, then sends 8/4. A different question that
        // takes the place of this one counts like staying.
        if (answer == "leave") question.btnOk.onClick!(question.btnOk.Owner);
        else if (answer == "stay") question.btnCancel.onClick!(question.btnCancel.Owner);
        else ConfirmMgr.Instance.ShowOkCancelAlert("?", "ANOTHER", null);
        Seconds(0.5f);

        Assert.Equal(requests, DungeonRequests());
    }

    [Fact]
    public void A_dungeon_waits_while_the_window_is_put_away()
    {
        EnterDungeon();
        var window = (NoWindow)Platform.Window;

        window.Minimised = true;
        Seconds(1);
        // Reading empties what the server has heard, so the next check sees 8/7 alone.
        Assert.Equal("8/6", DungeonRequests());
        window.Minimised = false;
        Seconds(1);
        Assert.Equal("8/7", DungeonRequests());
    }

    void EnterDungeon()
    {
        EnterWorld();
        Server.Sends(Reply_4.write_4_2(20004, 1, 13, 9));
        // The map number alone is not enough: the scene change must be over and the battle view
        // open.
        Until(() => MapParser.Instance.MapId == 20004 && !MapMode.Instance.IsChangingScene && BattleView.Instance.IsOpened, "the player stands in the dungeon", 1200);
        Seconds(2);
        // The result is dropped on purpose, so that requests made on entering do not count in the
        // tests.
        Server.Heard();
    }

    /// <summary>
    /// From a line beginning "request 8/6" the second word is kept, so the result reads like "8/6
    /// 8/7".
    /// </summary>
    string DungeonRequests() => string.Join(' ', Server.Heard().Where(line => line.StartsWith("request 8/")).Select(line => line.Split(' ')[1]));
}
