/*
 * Feeds the data behind the welfare windows with odd, early and repeated answers and reads back
 * its red dots, lists and requests. The constructor opens ActivityNoticeView for each test, after
 * which Hear passes replies from Reply_29 or Reply_89 to the mode. Most checks go to ActivityMode
 * itself and not to a window. Two tests reach further, one into the shared data tables and one
 * into a file in the persistent folder.
 */
using System.Text;

namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>What the rewards' data makes of odd, late and repeated answers.</summary>
public sealed class ActivityModeTests : CaseTest
{
    static ActivityMode Mode => ActivityMode.Instance;

    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before every one of them, each row of
    /// a theory included.
    /// </summary>
    public ActivityModeTests() => Show(Write("ActivityNoticeView", "include hero\nopen"));

    [Theory]
    [InlineData(3, new byte[] { 2 }, true, 0)]
    [InlineData(3, new byte[] { 1, 2 }, true, 2)]
    [InlineData(7, new byte[] { 1, 2, 3, 4, 5, 6, 7 }, false, 10)]
    [InlineData(0, new byte[0], false, 10)]
    public void The_first_days_know_what_waits(byte day, byte[] claimed, bool waits, byte next)
    {
        Hear(Reply_29.write_29_0(day, [.. claimed]));
        // GetOpenDay counts from 0 and names the first day not yet claimed: with 1 and 2 claimed,
        // day 3 gives 2. When nothing is left, or no day has come, it gives 10.
        Assert.Equal((waits, next), (Mode.LoginTips, Mode.GetOpenDay()));
    }

    [Theory]
    [InlineData(3, new byte[] { 1, 2, 3 }, false)]
    [InlineData(3, new byte[] { 1, 3 }, true)]
    [InlineData(200, new byte[] { 1, 2, 3, 4, 5, 6 }, false)]
    public void An_online_gift_waits_once_its_time_has_come(byte due, byte[] claimed, bool waits)
    {
        Hear(Reply_29.write_29_5(90, due, [.. claimed]));
        // Gift 2 waits if 1 and 3 are claimed, so it is not enough to look at the last one. A due
        // number of 200 with six claimed leaves nothing, as there are no gifts beyond the sixth.
        Assert.Equal(waits, Mode.ShowOnlineGiftTips);
        Seconds(30);
        // Of the 90 seconds in the reply 30 have passed; the tolerance allows for the length of a
        // frame.
        Assert.Equal(60, Mode.OnlineGiftTime, 0.2f);
    }

    [Fact]
    public void Answers_that_come_before_their_list_or_name_nothing_known_change_nothing()
    {
        // None of the lists these answers refer to has arrived, so each must be dropped without an
        // exception and without creating a list.
        Hear(Reply_29.write_29_8(0, 3));
        Hear(Reply_29.write_29_58([new() { id = 1, pos = 1, rewardNum = 5 }]));
        Hear(Reply_29.write_29_60(0, 10001, 1, 1));
        Hear(Reply_29.write_29_61([new() { id = 1, day = 1, landStatus = 1 }]));
        Hear(Reply_29.write_29_44(0, 1001, 1, 0));
        Hear(Reply_89.write_89_3(0, 1));
        Hear(Reply_29.write_29_135(1, []));
        Hear(Reply_29.write_29_136(0, 1, 1));
        Assert.Equal((null, false, false), (Mode.LevelGiftList, Mode.ReturnTips, Mode.ShowRankActiviyTip));
        // There is nothing to assert here; the click just has to return.
        ActivityView.fbshareOnClick(Platform.Scene.Root);
    }

    [Fact]
    public void Notices_over_the_town_are_handed_out_once_each_and_the_first_list_counts()
    {
        Hear(Reply_29.write_29_40(2, [new() { title = "one" }, new() { title = "two" }]));
        Hear(Reply_29.write_29_40(2, [new() { title = "three" }]));
        Mode.activityNum = 0;
        // Each call takes one notice out, and the third finds none and gives null. The notice
        // "three" does not turn up because the second list is ignored.
        Assert.Equal(["one", "two", null], new[] { 1, 2, 3 }.Select(_ => Mode.GetActivityNotice()?.title));
        Assert.False(Mode.ShowGongGaoTips);
    }

    [Fact]
    public void The_races_stand_by_their_day_and_the_next_one_is_marked()
    {
        // Two rows a type: the first one speaks for it.
        var table = BaseDataMgr.instance.GetTable(nameof(SysListActivityVo));
        // The table is shared with the rest of the game's data, so its rows are copied here and
        // put back in the finally block even if an assertion fails.
        var before = table.ToArray();
        table.Clear();
        // The races are entered as 7, 8, 9 but fall on days 3, 1, 2, so that sorting by day has
        // something to change.
        foreach (var (key, (type, day)) in new[] { (7, 3u), (7, 3u), (8, 1u), (8, 1u), (9, 2u) }.Index())
            table.Add((uint)key, new SysListActivityVo { type = type, day = day, tab = $"{type}", desc = "", guide = 5 });
        try
        {
            Hear(Reply_29.write_29_133([new() { id = 8, rankType = 80, state = 1, myRank = 4, goalReward = [new() { key = 1, val = 1 }] }]));
            // By day the order is 8, 9, 7, with one entry for each type. Just race 8 has been
            // reported by the server, and its entry carries 8, not the reply's 80.
            Assert.Equal([("8", false, 8u), ("9", false, 0u), ("7", true, 0u)], Mode.GetCompeteRank().Select(race => (race.name, race.isNext, race.rankType)));
            Assert.True(Mode.ShowRankActiviyTip && Mode.CheckRankHHHDByType(8));
            Assert.Equal(8, Mode.GetActivityVoByType(80)!.type);
            // Claiming the one reward that waits must clear the dot of race 8 and the common one.
            Hear(Reply_29.write_29_136(0, 8, 1));
            Assert.False(Mode.ShowRankActiviyTip || Mode.CheckRankHHHDByType(8));
        }
        finally
        {
            table.Clear();
            foreach (var (key, row) in before) table.Add(key, row);
        }
    }

    [Fact]
    public void Invited_friends_are_not_offered_again_until_the_server_has_heard_of_them_they_are_reported()
    {
        // Without an SDK manager the friends come from the file that Knows writes.
        Main.MySDKManager = null;
        Knows("""[{"id":"1","name":"a"},{"id":"2","name":"b"},{"id":"3"}]""");
        Mode.FacebookInviteFriends();
        // The names are joined by "#@$", so this stands for the two friends a and b.
        Mode.TempInviteUsers = "a#@$b";
        Mode.AddInviteUsers();
        Assert.Equal(Hex(Module_29.write_29_48(["a", "b"])), Sent[^1]);
        // The server confirms a alone, so the next report must hold b and nothing else.
        Hear(Reply_29.write_29_48(0, ["a"]));
        Mode.CheckAndSendInviteUsers();
        Assert.Equal(Hex(Module_29.write_29_48(["b"])), Sent[^1]);
        Mode.FacebookInviteFriends();
        // Both a and b are held back, the one confirmed and the other still pending. What is left
        // is the third friend, whose missing name reads as empty.
        Assert.Equal([""], Mode.InvitableFbfriends!.Select(friend => friend.name));
        // A file that cannot be parsed must leave the list from before in place.
        Knows("{");
        Mode.FacebookInviteFriends();
        Assert.Single(Mode.InvitableFbfriends!);

        static void Knows(string friends) => AppStart.CreateFile(AppStart.PersistentDataPath, "fb_invitable_friend_list.txt", Encoding.UTF8.GetBytes(friends));
    }
}
