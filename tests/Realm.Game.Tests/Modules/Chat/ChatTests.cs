/*
 * Covers the chat from the typed line to the request and from the reply to the row on screen, with
 * its recordings, player cards, links, loudspeakers and the order console. Tests show a prepared
 * ChatView, often an empty one, and act through the window, through View, or by replies of group
 * 10, for which Line and CardOf supply defaults. What leaves is compared in Sent, mostly as the
 * hex text of the whole request or its first bytes; Sent is cleared where the opening of the
 * window could have added to it. WebRequest.Stand and Platform.Microphone take the place of the
 * network and the device.
 */
using Realm.Engine.Devices;
using Realm.Engine.Resources;
using Realm.Game.Common.Diag;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Modules.Chat;

public sealed class ChatTests : CaseTest
{
    const string Bar = "go_root/chat/bottom/", Card = "go_root/TopPanel/tanchuang/";
    const ulong Petra = 71;

    static ChatMode Mode => ChatMode.Instance;
    static ChatView View => ChatView.Instance;

    /// <summary>
    /// A message from Petra unless told otherwise. With a sound id it becomes a recording of length
    /// 2, and without one the length is 0.
    /// </summary>
    static ByteStream Line(byte channel, string text = "Hi", ulong from = Petra, string sound = "") => Reply_10.write_10_3(channel, from, 0,
        "Petra", 0, 2, 1, 24, 0, "", 0, 0, 0, text, sound, sound == "" ? (byte)0 : (byte)2, CaseStage.Now, 0, 0, []);

    /// <summary>
    /// The answer to a request for a player's record. The defaults describe somebody online without
    /// team, guild or friendship, so a test names just the value it is about.
    /// </summary>
    static ByteStream CardOf(uint server = 0, bool online = true, ulong team = 0, bool friend = false, ulong guild = 0) =>
        Reply_10.write_10_10(0, Petra, "Petra", 2, 1, 24, 0, 0, "", online, friend, false, team, 0, "", guild, server);

    /// <summary>
    /// Looks the text up by its key, so the tests do not depend on the wording.
    /// </summary>
    void Reads(string key) => Assert.Contains(Everyday.Word(key), Texts());

    /// <summary>
    /// A link is live if it shows an item that can be read and is closed properly. Its caption is
    /// then replaced by the name and count of the goods, so Herald: in the last row cannot pose as
    /// a speaker. An id beyond 32 bits, another kind of link or a missing end leaves plain text.
    /// Line breaks and invisible characters shrink to one space, so nobody can fake a second line.
    /// </summary>
    [Theory]
    [InlineData("[FF0000]red[-] [b]bold", "[FF0000]red[-] [b]bold", null)]
    [InlineData("one\nSystem: two\r\n\u2028three", "one System: two three", null)]
    [InlineData("one   \u200B \u00A0\t\U000E0020\uFE0F  System: two", "one System: two", null)]
    [InlineData("[url=SHOWITEM#7#1][00cc2d]100[-][/url]", "[url=SHOWITEM#7#1][00cc2d]100[-][/url]", null)]
    [InlineData("[url=SHOWITEM#1001#9999999999][00cc2d]x[-][/url]", "[url=SHOWITEM#1001#9999999999][00cc2d]x[-][/url]", null)]
    [InlineData("[url=change_map#1][FFFFFF]go[-][/url]", "[url=change_map#1][FFFFFF]go[-][/url]", null)]
    [InlineData("[url=SHOWITEM#1001#3][FFFFFF]never closed", "[url=SHOWITEM#1001#3][FFFFFF]never closed", null)]
    [InlineData("~[#title_12#]~ 50/100 /00", "~[#title_12#]~ 50/100 /00", null)]
    [InlineData("[url=SHOWITEM#1001#3][5AA9E6]Herald:[-][/url] [i]", "Small Health Potion ×3 [i]", "SHOWITEM#1001#3")]
    public void Only_faces_and_item_links_of_a_player_are_live(string typed, string shown, string? link)
    {
        Show("ChatView", "empty");
        var label = new SceneObject("line").Add<UILabel>();
        ChatView.ShowEmotion(label, ChatText.FromPlayer(typed), false, ChatConfig.LargeFace, true);
        Assert.Equal((shown, link), (label.plainText, View.GetUrlEvent(label.text)));
        // Overlong text is cut, and the result has one character more than Longest.
        Assert.Equal(ChatText.Longest + 1, ChatText.FromPlayer(new('x', 60_000)).Length);
    }

    /// <summary>
    /// Letters spaced one by one still count as the word, and their spaces stay. In the last row
    /// "radar nearly" contains the letters of the word across a gap between two words, which must
    /// not match.
    /// </summary>
    [Theory]
    [InlineData("a darn shame", "a **** shame")]
    [InlineData("d a r n, darnit", "* * * *, ****it")]
    [InlineData("my radar nearly broke", "my radar nearly broke")]
    public void Forbidden_words_become_stars(string typed, string sent)
    {
        var before = ChatMode.FilterString;
        // The empty entry must neither match everywhere nor stop the search.
        ChatMode.FilterString = ["darn", ""];
        var found = (View.FilterContent(typed), View.ContainsFilter(typed));
        // The list is static and is put back before the check, so that a failing row does not
        // spoil other tests.
        ChatMode.FilterString = before;
        Assert.Equal((sent, typed != sent), found);
    }

    /// <summary>
    /// Petra is blocked in all rows. Lines on 4 and 21 are heard nevertheless and count as unread
    /// for the team. In the last row the player's own setting silences channel 4, and the line is
    /// not even recorded.
    /// </summary>
    [Theory]
    [InlineData(1, false, null)]
    [InlineData(3, false, null)]
    [InlineData(4, true, null)]
    [InlineData(21, true, null)]
    [InlineData(8, false, null)]
    [InlineData(30, false, null)]
    [InlineData(4, false, "Chat_RecieveTeamChannel")]
    public void The_block_list_stops_only_world_and_guild(byte channel, bool heard, string? switchedOff)
    {
        Show("ChatView", "empty");
        if (switchedOff != null) LocalVarManager.SetInt(switchedOff, 2);
        Hear(Reply_10.write_10_35([new() { key = Petra, val = "Petra" }]));
        Hear(Line(channel));
        Assert.Equal((heard ? 1 : 0, heard ? 1 : 0), (Mode.recMsgList.Count, Mode.GetUnReadRecord(ChatType.Team)));
    }

    [Fact]
    public void A_full_channel_keeps_the_place_of_who_reads_and_makes_no_more_rows()
    {
        var chat = Show("ChatView", "reading");
        var list = chat.Node("go_root/chat/TXT");
        // The first row within the visible part stands for the one being read.
        var read = list.AllBelow<ChatItem2>().First(row => list.Get<UIScrollView>()!.Shows(row.Owner.Position));
        var (line, place) = (read.vo, read.Owner.Position.Y);
        // The channel is full, so each new line pushes out an old one, while the row being read
        // must keep both its line and its height.
        for (int i = 0; i < 3; i++) Hear(Line(1, $"Line {i}"));
        Assert.Same(line, read.vo);
        Assert.Equal(place, read.Owner.Position.Y, 0.5);
        // The messages stay at 60, and the list has one child more than that.
        Assert.Equal((60, 61), (View.getMsgList().Count, list.ChildCount));
        // Tapping the preview of new lines leads to the newest, where the list lies at height 0.
        chat.Tap("go_root/chat/previewMsg/cover");
        Stage.Settle();
        Assert.Equal((false, 0), (chat.Shows("go_root/chat/previewMsg"), list.LocalPosition.Y));
    }

    [Fact]
    public void A_message_keeps_its_channel_and_partner_and_the_tab_keeps_its_own()
    {
        var chat = Show("ChatView", "empty");
        WebRequest.Stand = _ => (200, """{"sound_id":"s1"}"""u8.ToArray());
        Platform.Microphone = new ToneMicrophone();
        View.SetPrivateChatObject("Petra", Petra);
        // The recording starts while Petra is the partner and ends after the change to Corvin. It
        // must still go to Petra, which is the first request below.
        View.RecordOnPress(null, true, null, null, ChatType.SiLiao);
        Stage.Frames(40);
        View.SetPrivateChatObject("Corvin", 72);
        View.RecordOnPress(null, false, null, null, ChatType.SiLiao);
        Stage.Frames(30);
        // The tab changes, but the next two lines name their own channel and must not follow it.
        Mode.CurChatType = ChatType.Now;
        View.DoSend(ChatType.SiLiao, "Psst");
        View.sendGuildAssistSeek("Help");
        // Two answers for the two private messages, then one for the call to the guild. The lines
        // sent so far are thus settled before the next is typed.
        for (int answer = 0; answer < 2; answer++) Hear(Reply_10.write_10_2(0, Petra, "Petra", "", "", 0, 0));
        Hear(Reply_10.write_10_1(0, "", 0));
        chat.Type(Bar + "inp_msg", "Hi");
        chat.Press(Key.Enter);
        View.DoSend(ChatType.Now, "Hooray");
        // The last six requests in order; whatever the window sent before does not matter. A line
        // on ChatType.Now leaves twice, as 152/23 and as 10/1 on channel 10.
        Assert.Equal([Hex(Module_10.write_10_2(Petra, "", "s1", 2, [])), Hex(Module_10.write_10_2(72, "Psst", "", 0, [])),
            Hex(Module_10.write_10_1(30, "Help", "", 0, [])), Hex(Module_10.write_10_1(1, "Hi", "", 0, [])),
            Hex(Module_152.write_152_23("Hooray")), Hex(Module_10.write_10_1(10, "Hooray", "", 0, []))], Sent[^6..]);
    }

    /// <summary>
    /// The hero has no team in the first row; in the second the text itself is refused, with its
    /// long run of digits.
    /// </summary>
    [Theory]
    [InlineData("btn_team", "Hi", "ChatView_100")]
    [InlineData("btn_zonghe", "qq 1234567890123456", "ChatView_9200")]
    public void Some_lines_never_leave(string tab, string text, string refusal)
    {
        var chat = Show("ChatView", "empty");
        // Forgets what opening the window has sent, so that the check for nothing sent concerns
        // this line alone.
        Sent.Clear();
        chat.Tap("go_root/function/" + tab);
        chat.Type(Bar + "inp_msg", text);
        chat.Tap(Bar + "btn_send");
        Stage.Frames(5);
        Reads(refusal);
        Assert.Empty(Sent);
    }

    [Fact]
    public void A_refused_line_stays_in_the_input_and_can_be_sent_again()
    {
        var chat = Show("ChatView", "empty");
        Sent.Clear();
        chat.Type(Bar + "inp_msg", "Hi");
        chat.Press(Key.Enter);
        // While the first line has no answer, a second Enter must not send it again.
        chat.Press(Key.Enter);
        Assert.Single(Sent);
        // The refusal brings the number 12 for its message and leaves the text in the input, so
        // the next Enter can send it.
        Hear(Reply_10.write_10_1(3, "", 12));
        Assert.Contains("12" + Everyday.Word("ChatControl_100"), Texts());
        chat.Press(Key.Enter);
        Hear(Reply_10.write_10_1(0, "", 0));
        Assert.Equal((2, ""), (Sent.Count, chat.Text(Bar + "inp_msg/label")));
        // The arrow fetches the last line that was sent, although the input has been emptied.
        Mode.DataUpdate(ChatMode.UPDATE_UPARROW);
        Assert.Equal("Hi", chat.Text(Bar + "inp_msg/label"));
        // Switches to speaking, which the keyboard button must undo.
        View.SoundOnClick(chat.Window);
        chat.Tap(Bar + "btn_keyboard");
        Assert.True(chat.Shows(Bar + "inp_msg"));
    }

    /// <summary>
    /// Two failures are made good by the third try; three end the attempt. An answer that arrives
    /// but has no text as sound_id is not asked for again, hence one try. Addresses that are not on
    /// the web are not asked at all.
    /// </summary>
    [Theory]
    [InlineData("http://voice", 2, """{"sound_id":"s1"}""", true, 3)]
    [InlineData("http://voice", 3, """{"sound_id":"s1"}""", false, 3)]
    [InlineData("https://voice", 0, """{"sound_id":7}""", false, 1)]
    [InlineData("http://voice", 0, "<html>", false, 1)]
    [InlineData("file:///etc/hostname", 0, "", false, 0)]
    [InlineData("/etc/hostname", 0, "", false, 0)]
    public void An_upload_is_tried_three_times_and_only_on_the_web(string address, int failures, string answer, bool sent, int tries)
    {
        Show("ChatView", "empty");
        int asked = 0;
        // The first calls, as many as failures says, get status 500, and later ones 200 with the
        // given answer.
        WebRequest.Stand = _ => (asked++ < failures ? 500 : 200, System.Text.Encoding.UTF8.GetBytes(answer));
        Hear(Reply_10.write_10_20("secret", address));
        Sent.Clear();
        View.DoSend("", [1, 2], 2);
        Stage.Frames(20);
        Assert.Equal((sent, tries), (Sent.Count == 1, asked));
        if (!sent) Reads("ChatView_300");
    }

    [Fact]
    public void Recordings_are_fetched_once_play_in_turn_and_a_failure_holds_up_none()
    {
        Show("ChatView", "empty");
        List<string> asked = [];
        WebRequest.Stand = call =>
        {
            // The id of the sound is what follows the last equals sign of the address.
            asked.Add(call.Address[(call.Address.LastIndexOf('=') + 1)..]);
            return (asked[^1] == "lost" ? 404 : 200, new byte[2 * IMicrophone.Rate]);
        };
        // The repeated id plays again without a second fetch. The lost one is reported and must
        // let b have its turn.
        foreach (string id in (string[])["a", "a", "lost", "b"]) Mode.GetSound(null, id, false, null);
        Stage.Frames(20);
        Reads("ChatMode_300");
        Stage.Frames(30);
        // The game's own sound is silent while recordings play and returns after the last of them.
        Assert.True(SoundMgr.Instance.Mute);
        Stage.Frames(30);
        Assert.False(SoundMgr.Instance.Mute);
        SystemSettingMode.Instance.WorldVoice = true;
        // With the world's voices played by themselves, the player's own recording is not fetched,
        // while Petra's is.
        Hear(Line(1, "", MeVo.instance.Id, "own"));
        Hear(Line(1, "", Petra, "c"));
        Assert.Equal(["a", "lost", "b", "c"], asked);
        // Clearing in the middle of a recording must also give the sound back.
        View.ClearData();
        Assert.False(SoundMgr.Instance.Mute);
    }

    [Fact]
    public void Closing_the_window_ends_a_recording_and_sends_nothing()
    {
        var chat = Show("ChatView", "empty");
        var microphone = new ToneMicrophone();
        Platform.Microphone = microphone;
        var button = chat.Node(Bar + "btn_sound").Get<Button>()!;
        button.onPress!(button.Owner, true);
        Stage.Frames(60);
        Assert.True(microphone.IsOn && SoundMgr.Instance.Mute);
        View.CloseView();
        // The finger leaves the button after the window has closed. This late release must not
        // start an upload or touch the microphone again.
        button.onPress(button.Owner, false);
        Assert.False(microphone.IsOn || SoundMgr.Instance.Mute || SoundUploadProgressView.Instance.IsOpened);
    }

    /// <summary>
    /// The first row asks for friendship with somebody from another server, the second invites
    /// somebody who is offline. Both are told why, and nothing is sent.
    /// </summary>
    [Theory]
    [InlineData("btn_add", 2, true, "ChatView_8900")]
    [InlineData("btn_ivit", 0, false, "ChatView_7010")]
    public void The_card_refuses_what_cannot_be_done_and_always_closes(string button, uint server, bool online, string refusal)
    {
        var chat = Show("ChatView", "empty");
        Hear(CardOf(server, online));
        Sent.Clear();
        chat.Tap(Card + button);
        Stage.Frames(5);
        Reads(refusal);
        chat.Tap(Card + "btn_close");
        Assert.Equal((0, false), (Sent.Count, chat.Shows(Card + "btn_close")));
    }

    /// <summary>
    /// A request begins with its group and number as two hex bytes: 0702 is 7/2 and 3201 is 50/1.
    /// For a friend the same button sends 7/6 instead, and for somebody who has a team the
    /// invitation becomes 50/6.
    /// </summary>
    [Theory]
    [InlineData("btn_add", false, 0, "0702")]
    [InlineData("btn_add", true, 0, "0706")]
    [InlineData("btn_siliao", false, 0, "0A0A")]
    [InlineData("btn_ivit", false, 0, "3201")]
    [InlineData("btn_ivit", false, 9, "3206")]
    public void The_card_sends_what_its_button_says(string button, bool friend, ulong team, string request)
    {
        var chat = Show("ChatView", "empty");
        Hear(CardOf(team: team, friend: friend));
        Sent.Clear();
        chat.Tap(Card + button);
        Assert.StartsWith(request, Assert.Single(Sent));
    }

    /// <summary>
    /// The card belongs to a member of guild 5. Without a guild of one's own the button is btn_camp
    /// and sends 31/11; within a guild it is btn_power and sends 145/2. The two are never shown
    /// together.
    /// </summary>
    [Theory]
    [InlineData("btn_camp", 0, "1F0B")]
    [InlineData("btn_power", 5, "9102")]
    [InlineData("btn_contest", 0, "AC01")]
    public void The_card_offers_a_guild_to_who_has_none_and_power_within_one(string button, ulong myGuild, string request)
    {
        var chat = Show("ChatView");
        MeVo.instance.guildId = myGuild;
        Hear(CardOf(guild: 5));
        Assert.Equal((myGuild == 0, myGuild != 0), (chat.Shows(Card + "btn_camp"), chat.Shows(Card + "btn_power")));
        Sent.Clear();
        chat.Tap(Card + button);
        Assert.StartsWith(request, Assert.Single(Sent));
    }

    /// <summary>
    /// The own team is 7. Somebody in the same team is refused in different words to leader and
    /// member. From team 8 a member may not invite, but a leader sends 50/4.
    /// </summary>
    [Theory]
    [InlineData(true, 7, "ChatView_9400")]
    [InlineData(false, 7, "ChatView_9600")]
    [InlineData(false, 8, "ChatView_9700")]
    [InlineData(true, 8, null)]
    public void Only_a_leader_invites_from_another_team(bool leads, ulong theirs, string? refusal)
    {
        // The two players swap places with leads: whoever has pos 1 leads the team.
        var chat = Show(Write("ChatView", $$"""
            include teammate
            reply 50/2 info:{teamId:7 list:[{pos:{{(leads ? 1 : 2)}} id:1000001001 job:1} {pos:{{(leads ? 2 : 1)}} id:1000001002 job:1}]}
            """));
        Hear(CardOf(team: theirs));
        Sent.Clear();
        chat.Tap(Card + "btn_ivit");
        Stage.Frames(5);
        Assert.Equal(refusal == null ? ["3204"] : [], Sent.Select(request => request[..4]));
        if (refusal != null) Reads(refusal);
    }

    /// <summary>
    /// Both pieces come with one empty equip entry, so the window has to do with the table's data
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(101100301)]
    [InlineData(112000101)]
    public void A_shown_piece_is_explained(uint goodsId)
    {
        Show("ChatView", "empty");
        Hear(Reply_10.write_10_51(0, [new() { id = 5, goodsId = goodsId, count = 1, equip = [new()] }], []));
        Assert.Contains(Texts(), text => text.Contains(BaseDataMgr.instance.getEquipVo(goodsId)!.name));
    }

    [Fact]
    public void Experience_and_robbers_are_told_and_a_bubble_of_the_wardrobe_leaves_room_for_its_ornaments()
    {
        Show("ChatSmallView");
        Hear(Reply_10.write_10_56(0, CaseStage.Now));
        Assert.Equal((uint)CaseStage.Now, Mode.RobberStartTime);
        Hear(Reply_10.write_10_24(30));
        Assert.Contains("Chatting has earned you 30 experience.", Texts());
        var (words, ground) = (new SceneObject("words").Add<UILabel>(), new SceneObject("ground").Add<UISprite>());
        var wardrobe = BaseDataMgr.instance.GetDataById<SysWardrobe>(1001)!;
        words.text = "Hello";
        // No wardrobe has the id 424242, so the bubble falls back to the plain ground and gives
        // the measure to compare with.
        int plain = Mode.FitBubble(words, ground, 424242, null, default, false);
        Assert.Equal("zjm_ltqp", ground.spriteName);
        var before = wardrobe.other;
        // The row belongs to the shared table, so its ornaments are changed just for this
        // measurement and restored before the check.
        wardrobe.other = [6, 20];
        int adorned = Mode.FitBubble(words, ground, 1001, null, default, false);
        wardrobe.other = before;
        Assert.InRange(adorned - plain, 30, 40);
    }

    [Fact]
    public void Shown_equipment_is_a_link_that_asks_for_it_and_is_shown_only_every_five_seconds()
    {
        Show("ChatView", "empty");
        Sent.Clear();
        ChatControl.Instance.ReqShowEquip(5, 1);
        Stage.Frames(120);
        // This second request falls within the five seconds and is dropped, which is why Sent
        // holds a single 10/50.
        ChatControl.Instance.ReqShowEquip(5, 1);
        Hear(Reply_10.write_10_50(0, 1, Petra, "Petra", 0, 2, 1, 24, 0, 5, 101100301, 0, 0, 0));
        // Follows the link in the line as a tap would, and so asks for piece 5 of Petra.
        View.ChatEvent(View.GetUrlEvent(Mode.smallChatVo!.Markup)!);
        Assert.Equal([Hex(Module_10.write_10_50(5, 1)), Hex(Module_10.write_10_51(Petra, 5))], Sent);
        // Even an answer without any piece must end the waiting.
        Hear(Reply_10.write_10_51(0, [], []));
        Assert.False(WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void Praise_and_the_guilds_strip_are_told_to_who_listens()
    {
        Show("ChatView", "empty");
        List<int> told = [];
        // Notes the codes in order: the answer to one's own praise comes first, the news of the
        // new count second.
        Mode.dataUpdatedWithParam += (_, code, _) => told.Add(code);
        ChatControl.Instance.ReqParise(Petra, 1, 5);
        Hear(Reply_10.write_10_52(0, 1, 5));
        Hear(Reply_10.write_10_53(1, 5, 3));
        Assert.Equal([ChatMode.UPDATE_PRAISE2, ChatMode.UPDATE_PRAISE], told);
        Hear(Line(3));
        Assert.Equal((true, 0), (Mode.guildChatVo != null, Mode.GetUnReadRecord(ChatType.Guild)));
        // The guild's line leaves the strip by itself within five seconds.
        Seconds(5);
        Assert.Null(Mode.guildChatVo);
    }

    [Theory]
    [InlineData(ChatMode.ForCard, true)]
    [InlineData(ChatMode.ForTalk, false)]
    [InlineData(ChatMode.ForHead, false)]
    [InlineData(9, false)]
    public void Only_a_record_that_was_asked_for_the_card_shows_it(byte purpose, bool card)
    {
        var chat = Show("ChatView", "empty");
        Mode.requestChatRoleInfo(Petra, purpose);
        // A second request, for nobody and another purpose, must not replace the purpose of the
        // first before its answer comes.
        Mode.requestChatRoleInfo(0, ChatMode.ForMenu);
        Hear(CardOf());
        Assert.Equal((card, true), (chat.Node(Card.TrimEnd('/')).Active, View.IsOpened));
    }

    /// <summary>
    /// Where sent is null, the console carries out or drops the order without asking the server.
    /// Others leave with a leading #, and gn turns the name of goods into their id: Loudspeaker
    /// becomes 100047.
    /// </summary>
    [Theory]
    [InlineData(false, "fps", null)]
    [InlineData(false, "fight 1", "#fight 1")]
    [InlineData(false, "#quartzfen", null)]
    [InlineData(true, "fight x", null)]
    [InlineData(true, "acc fast", null)]
    [InlineData(true, "pushinfo", null)]
    [InlineData(true, "gn Loudspeaker 2", "#goods 100047 2")]
    [InlineData(true, "story nowhere", "#story nowhere")]
    [InlineData(true, "who", "#who")]
    [InlineData(true, "fun", null)]
    [InlineData(true, "pack 3", null)]
    [InlineData(true, "acc 1", null)]
    [InlineData(true, "openview 226", null)]
    [InlineData(true, "marry_story", null)]
    [InlineData(true, "clearPlayerPrefs", null)]
    [InlineData(true, "clearAnnouce", null)]
    [InlineData(true, "guide x", null)]
    [InlineData(true, "table", null)]
    [InlineData(false, "device", null)]
    [InlineData(false, "check", null)]
    [InlineData(false, "cdm", "#cdm")]
    public void The_console_keeps_some_orders_to_itself(bool debug, string order, string? sent)
    {
        var console = Show(Write("GMView", "include hero\nopen\nwait 1"));
        (AppStart.debug, GMView.havePwd) = (debug ? 0 : 1, true);
        Sent.Clear();
        console.Type("inp_msg", order);
        console.Tap("btn_send");
        (AppStart.debug, GMView.havePwd) = (1, false);
        // 0A39 is 10/57, the request that carries an order; others that a window may send are
        // ignored.
        Assert.Equal(sent == null ? [] : [Hex(Module_10.write_10_57(sent))], Sent.Where(request => request.StartsWith("0A39")));
        // The word from the third row must not be kept as the last order.
        Assert.DoesNotContain("quartzfen", Platform.Preferences.GetString("LAST_GM"));
    }

    [Fact]
    public void The_strip_turns_its_pages_and_loudspeakers_take_turns()
    {
        Show("ChatSmallView");
        UIHand strip = new(ChatSmallView.Instance.gameObject!), band = new(LabaView.INSTANCE.view!);
        // The case already has a loudspeaker on view, so this one must wait its turn.
        Hear(Line(5, "Second"));
        Assert.Contains("birthday", band.Text("view/zy/content"));
        // A drag to the left turns the strip to the page of the world channel.
        strip.Named("content").Drag("", new(-260, 0));
        Seconds(8);
        Assert.Equal((ChatType.World, true), (Mode.CurChatType, band.Text("view/zy/content").EndsWith("[Petra]: Second")));
        strip.Tap("msg/tog/3");
        Seconds(8);
        // After eight more seconds the second loudspeaker has ended, and with none waiting the
        // band is hidden.
        Assert.Equal(("Nothing new in Guild.", false), (strip.Text("msg/TXT/3/desc"), band.Shows("view")));
    }
}
