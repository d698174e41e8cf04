/*
 * Tests the friend lists, applications, search and private chat through the windows and through
 * FriendMode. Replies of module 7 change the lists and those of module 10 bring chat; a test then
 * checks the events raised, the rows shown or the last request in Sent. Events records what a
 * single reply raises, and Says brings in a private message as if someone had written. The lists
 * start with the people that the opened case provides, so Show has to come before any reply.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Friends;

public sealed class FriendTests : CaseTest
{
    const ulong Petra = 1500000001, Corvin = 1500000002, Ysolde = 1500000003, Brindle = 1500000005, Maren = 1500000007;
    /// <summary>
    /// Rows here are named by role id and not by position, so Rows + Corvin finds his row wherever
    /// it stands.
    /// </summary>
    const string Rows = "friend/left/ScrollView/Grid/";

    static FriendMode Mode => FriendMode.Instance;

    /// <summary>
    /// Returns the codes that one reply raises, in their order. It listens only while the reply is
    /// handled, so events from opening the window or from earlier replies stay out. Removing Note
    /// works because both delegates have the same target and method.
    /// </summary>
    List<int> Events(ByteStream reply)
    {
        List<int> codes = [];
        Mode.dataUpdated += Note;
        Hear(reply);
        Mode.dataUpdated -= Note;
        return codes;

        void Note(object sender, int code) => codes.Add(code);
    }

    void Says(ulong sender, string text)
    {
        PrivateChatMode.Instance.AddPrivChatMsg(new ChatContentPushMsg_10_3 { senderId = sender, senderName = "Somebody", content = text });
        Stage.Settle();
    }

    [Fact]
    public void Each_change_raises_its_events()
    {
        Show("FriendView");
        MeVo.instance.loveId = Ysolde;
        var application = Reply_7.write_7_3(new() { roleId = Corvin, name = "Corvin" });
        Assert.Equal([FriendMode.ASKLIST], Events(application));
        // The same application again finds Corvin already on the list, so it must raise nothing.
        Assert.Empty(Events(application));
        // Blocking takes Corvin out of the applications and puts him beside Brindle, hence three
        // events and a count of two. The order of the events is part of the check.
        Assert.Equal([FriendMode.BLACKLIST, FriendMode.FRIEND, FriendMode.ASKLIST], Events(Reply_7.write_7_7(0, Corvin)));
        Assert.Equal(2, Mode.blacksList.Count);
        Assert.Equal([FriendMode.BLACKLIST], Events(Reply_7.write_7_11(0, Corvin)));
        Assert.Equal([FriendMode.FRIEND_2, FriendMode.FRIEND_INTIMATE], Events(Reply_7.write_7_14(Ysolde, 9)));
        Assert.Equal([FriendMode.FRIEND_2], Events(Reply_7.write_7_12(Petra, 25)));
        // The event depends on where the person is listed: Brindle is blocked, so his list is
        // refreshed, while Maren is on no list and only her online state is reported.
        Assert.Equal([FriendMode.BLACKLIST], Events(Reply_7.write_7_9(Brindle, 0)));
        Assert.Equal([FriendMode.UPDATE_ISONLINE], Events(Reply_7.write_7_9(Maren, 0)));
        // A new name is stored without an event, so it has to be read from the mode. An unknown id
        // such as 77 raises nothing either.
        Assert.Empty(Events(Reply_7.write_7_21(1, new() { roleId = Petra, name = "Petronella" })));
        Assert.Equal("Petronella", Mode.findFriend(Petra)!.name);
        Assert.Empty(Events(Reply_7.write_7_8(77)));
        Assert.Equal(["Friend", "Blocked", "Stranger"], new[] { Petra, Brindle, Maren }.Select(Mode.GetRelationStr));
    }

    [Fact]
    public void The_door_of_the_friends_names_who_has_written_until_it_is_read()
    {
        const string name = "bottom/container/btn_friend/whisper";
        var screen = Show("MainView", "whisper");
        Assert.Equal("Petra", screen.Text(name + "/name"));
        // Opening the friends window counts as reading, so the name must be gone from the button
        // afterwards.
        screen.Tap("bottom/container/btn_friend");
        Seconds(2);
        Assert.False(screen.Shows(name));
    }

    [Fact]
    public void A_full_field_says_so()
    {
        var window = Show("FriendView");
        // Exactly 30 characters still fit without a word; the 31st brings the message.
        window.Type("friend/right/bottom/inp_msg", new string('a', 30));
        Assert.DoesNotContain(Texts(), text => text.Contains("30 characters"));
        window.Type("friend/right/bottom/inp_msg", new string('a', 31));
        Assert.Contains(Texts(), text => text.Contains("30 characters"));
    }

    [Fact]
    public void Accepting_all_greets_each_new_friend_and_a_refusal_only_removes_its_row()
    {
        var window = Show("AddFriendView");
        window.Tap("go_root/btn_addAll");
        // Role id 0 stands for all applicants. The server then answers for each person separately.
        Assert.Equal(Hex(Module_7.write_7_4(0, 1)), Sent[^1]);
        Hear(Reply_7.write_7_4(0, Corvin, true));
        Assert.Equal(Hex(Module_10.write_10_2(Corvin, Everyday.Word("FriendMode_900"), "", 0, [])), Sent[^1]);
        // An error code must not make Ysolde a friend, yet her application is settled and her row
        // goes. The rows close up, so Tobin moves to the first place.
        Hear(Reply_7.write_7_4(40704, Ysolde, true));
        Assert.Equal([Corvin], Mode.friendsList.Select(friend => friend.roleId));
        Assert.Equal("Tobin", window.Text("go_root/list/sv_/grid_/1/name"));
        Assert.False(window.Shows("go_root/list/sv_/grid_/4"));
    }

    [Fact]
    public void A_search_needs_two_letters_and_a_pause_and_ends_with_its_text()
    {
        // The case opens with a search already made, so the next one runs into the pause.
        var window = Show("FriendView", "search");
        int sent = Sent.Count;
        window.Tap("friend/left/btn_search");
        Assert.Contains(Texts(), text => text.StartsWith("You can search again"));
        window.Node("friend/left/txt_found").Get<UIInput>()!.value = "r";
        window.Tap("friend/left/btn_search");
        Assert.Contains(Texts(), text => text.StartsWith("Type at least two"));
        // Neither the search during the pause nor the one with a single letter may reach the
        // server.
        Assert.Equal(sent, Sent.Count);
        // Emptying the field ends the search without a tap and brings the friends back.
        window.Node("friend/left/txt_found").Get<UIInput>()!.value = "";
        Assert.True(window.Shows(Rows + Corvin));
    }

    [Fact]
    public void A_line_that_comes_behind_another_tab_stays_unread()
    {
        Show("FriendView", "enemies");
        // The message arrives while the enemies are shown, so the talk with Petra is not in view
        // and must not count as read.
        Says(Petra, "Still there?");
        Assert.True(PrivateChatMode.Instance.haveUnReadFriendMsg);
    }

    [Fact]
    public void The_chosen_partner_stays_when_the_list_changes()
    {
        var window = Show("FriendView");
        window.Tap(Rows + Corvin);
        // Removing Ysolde rebuilds the list. The message sent afterwards shows by its receiver
        // that Corvin is still the partner.
        Hear(Reply_7.write_7_8(Ysolde));
        window.Type("friend/right/bottom/inp_msg", "A secret");
        window.Tap("friend/right/bottom/btn_send");
        Assert.Equal(Hex(Module_10.write_10_2(Corvin, "A secret", "", 0, [])), Sent[^1]);
    }

    [Fact]
    public void The_window_opens_on_a_stranger_and_offers_nothing_about_a_spouse()
    {
        var window = Show("FriendView");
        // Someone who is on no list gets a row of their own, already chosen, and can be added as a
        // friend.
        FriendView.Instance.OpenView(new ChatVo { senderId = 88, senderName = "Newcomer", senderJob = 1, senderSex = 2 });
        Stage.Settle();
        Assert.Equal("Newcomer", window.Text("friend/right/name"));
        Assert.True(window.Shows(Rows + "88/on") && window.Shows("friend/right/btn_friend_add"));
        MeVo.instance.loveId = Ysolde;
        FriendView.Instance.OpenView(new ChatBasicInfoReqMsg_10_10 { roleId = Ysolde, roleName = "Ysolde" });
        Stage.Settle();
        Assert.Equal("Ysolde", window.Text("friend/right/name"));
        // For a spouse both buttons are hidden, whichever list she is on.
        Assert.False(window.Shows("friend/right/btn_friend_add") || window.Shows("friend/right/btn_friend_delete"));
    }

    [Fact]
    public void A_long_list_keeps_its_place_when_a_friend_is_removed_and_a_reused_row_keeps_no_badge()
    {
        var window = Show("FriendView");
        Hear(Reply_7.write_7_1([], [.. Enumerable.Range(1, 200).Select(i => new PRelationInfo
        {
            roleId = (ulong)i, name = $"Friend {i}", job = 1, sex = 1, vip = (byte)(i <= 10 ? 5 : 0), fightpoint = (ulong)(1000 - i),
        })], [], []));
        var list = window.Node("friend/left/ScrollView").Get<UIScrollView>()!;
        // Scrolls to the very end, where rows are reused and where a jump back to the top would be
        // noticed.
        list.SetDragAmount(0, 1);
        Stage.Settle();
        Assert.Equal("", window.Node(Rows + "199/vip").Get<UISprite>()!.spriteName);
        window.Tap(Rows + "199");
        window.Tap("friend/right/btn_friend_delete");
        Seconds(4);
        window.Press(Key.Enter);
        Assert.Equal(Hex(Module_7.write_7_6(199)), Sent[^1]);
        Hear(Reply_7.write_7_6(0, 199));
        // Friend 200 is still in view, so the list kept its place. The right side is empty because
        // the friend it showed is gone.
        Assert.True(list.Shows(window.Node(Rows + "200").Position));
        Assert.False(window.Shows("friend/right"));
    }

    [Fact]
    public void The_heart_tells_the_rules()
    {
        Show("FriendView").Tap("friend/right/btnIntimate");
        Stage.Settle();
        Assert.Contains(Texts(), text => text.Contains("Grow closer"));
    }

    /// <summary>
    /// 300 seconds is still within five minutes, so both lines share one time; 301 gives the second
    /// line its own.
    /// </summary>
    [Theory]
    [InlineData(300u, 1)]
    [InlineData(301u, 2)]
    public void Lines_more_than_five_minutes_apart_get_a_time_each(uint apart, int times)
    {
        var window = Show("FriendView");
        window.Tap(Rows + Corvin);
        Hear(Reply_10.write_10_23(new() { roleId = Corvin },
            [new() { sendTime = 9000, words = "a" }, new() { sendTime = 9000 + apart, words = "b" }]));
        var shown = window.Node("friend/right/TXT").Children.Where(line => line.Active).ToList();
        // Times are children of the same node as the lines, so the total is the two lines plus the
        // times.
        Assert.Equal((times, 2 + times), (shown.Count(line => line.Name == "time"), shown.Count));
    }

    [Fact]
    public void A_long_talk_shows_its_newest_line_and_does_not_grow_for_ever()
    {
        var window = Show("FriendView");
        for (int i = 0; i < 100; i++)
            PrivateChatMode.Instance.AddPrivChatMsg(new ChatPrivateChatMsg_10_2 { roleId = Petra, content = $"line {i}" });
        Stage.Settle();
        var list = window.Node("friend/right/TXT");
        Assert.True(list.Get<UIScrollView>()!.Shows(list.AllBelow<UILabel>().Single(label => label.text == "line 99").Owner.Position));
        // Of 100 lines only a part may have nodes. The range leaves room for times and spare rows
        // but fails if nodes grow with the talk.
        Assert.InRange(list.ChildCount, 30, 70);
    }
}
