/*
 * Checks what the game does when its connection is lost, silent, flooded or refused, and how the
 * player gets back into the world. Tests mostly bring a character in with Arrive, EnterWorld or
 * GoTo, break the link with Cut or MemoryLink.Silent, and wait with Until, which bounds the wait
 * in frames. NetFactory.OpenLink decides what the next attempt to connect will find, so it has to
 * be set before that attempt. The links themselves are stand-alone classes or a MemoryLink to the
 * world of the test server.
 */
using Realm.Game.App.Scripts;
using Realm.Game.Login;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Net;

public sealed class ConnectionTests : WorldTest
{
    /// <summary>A server that is not there, or never says a word.</summary>
    sealed class DeadLink(LinkState state) : INetLink
    {
        public LinkState State => state;
        public string? Failure => null;
        public int Available => 0;
        public int Read(Span<byte> target) => 0;
        public void Write(ReadOnlySpan<byte> frame) { }
        public void Close() { }
    }

    /// <summary>A server that says the same again and again, far more than a frame can take.</summary>
    sealed class FloodLink(byte[] frame) : INetLink
    {
        const int Flood = 4_000_000;

        public int Taken { get; private set; }
        public LinkState State => LinkState.Open;
        public string? Failure => null;
        public int Available => Flood - Taken;
        public void Write(ReadOnlySpan<byte> frame) { }
        public void Close() { }

        public int Read(Span<byte> target)
        {
            int count = Math.Min(target.Length, Available);
            // Taken also holds the place within the frame, so a frame that is cut by the end of
            // the target goes on in the next read. With five bytes to a frame, a read of seven
            // ends after the second byte and the next begins with the third.
            for (int i = 0; i < count; i++) target[i] = frame[Taken++ % frame.Length];
            return count;
        }
    }

    /// <summary>
    /// The first is a frame of length 0 without even a code. The second has length 3: the code 1/11
    /// and one byte.
    /// </summary>
    [Theory]
    [InlineData("0000")]
    [InlineData("0003010B00")]
    public void A_server_that_sends_without_pause_is_read_a_little_each_frame(string frame)
    {
        var flood = new FloodLink(Convert.FromHexString(frame));
        NetFactory.OpenLink = (_, _) => flood;
        AppNet.gameNet.connect("practice", 1);
        Until(() => flood.Taken > 0, "the flood begins");
        int first = flood.Taken;
        // Four million bytes are waiting, so a reader that went on until nothing was left would be
        // far above this bound. The next wait shows that it has not given up either.
        Assert.InRange(first, 1, 300_000);
        Until(() => flood.Taken > first, "the reading goes on", frames: 30);
    }

    void Lose()
    {
        Arrive();
        Server.Heard();
        Cut();
    }

    void Cut()
    {
        // The loop runs over a copy, because sessions may leave the list while they are being
        // closed.
        foreach (var session in Server.World.Sessions.ToArray()) session.Close();
        Until(() => !AppNet.main.connected, "the loss is noticed", frames: 3);
    }

    void GoTo(uint map)
    {
        Arrive();
        Server.World.Console.Run("exp 100000");
        Server.World.Console.Run($"go {map}");
        // The map's number alone is not enough: the character must also have its object, and the
        // change of scene must be over.
        Until(() => Me.mapId == map && Stands, "the player is there", 3000);
    }

    static bool Stands => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene && !MapMode.Instance.IsFirstInToScene;

    [Fact]
    public void A_lost_connection_comes_back_by_itself_with_the_same_character()
    {
        RoleMode.DelayShows = RoleMode.DelayShowsType.petSynthesisTips;                 // pop-ups wait for the result of a request
        Lose();
        ulong id = Me.Id;
        // The game does not try at once, so after two and a half seconds it is still without a
        // connection.
        Seconds(2.5);
        Assert.False(AppNet.main.connected);
        List<string> asked = [];
        Until(() => (asked = Server.Heard()).Exists(line => line.StartsWith("request 4/2")), "the map is asked for again", frames: 200);
        Assert.Contains("request 5/1 repos:22", asked);                                 // no first map will ask for it this time
        // One session means that the new connection took the place of the old one and did not join
        // it.
        Assert.Equal((id, true, 1), (Me.Id, Main.isReConnect, Server.World.Sessions.Count));
        Assert.Equal((null, RoleMode.DelayShowsType.none), (Question, RoleMode.DelayShows));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_question_outlives_a_lost_connection_unless_it_had_to_be_read_first(bool isDelayed, bool stays)
    {
        Arrive();
        ConfirmMgr.Instance.ShowOkCancelAlert("Sell it?", ConfirmCommands.OK_CANCEL, null);
        Seconds(2);
        if (isDelayed) ConfirmMgr.Instance.ShowSelectOneAlertDelay(1, "Delete Anna?", ConfirmCommands.OK, null);
        else ConfirmMgr.Instance.ShowOkCancelAlert("Buy it?", ConfirmCommands.OK_CANCEL, null);
        Seconds(2);
        Cut();
        Until(() => AppNet.main.connected, "the link is back");
        // An ordinary question is still shown once the link is back. With the delayed one in front
        // nothing is shown any more, not even the question that was asked before it.
        Assert.Equal(stays, ConfirmMgr.Instance.IsShown);
    }

    [Fact]
    public void A_server_under_repair_says_so_and_is_left_alone()
    {
        // The text is set before the loss, so the first attempt to come back already meets it.
        Server.World.ClosedText = "Back at noon.";
        Lose();
        Until(() => Question != null, "a word from the list of servers", frames: 300);
        Assert.Equal("Back at noon.", Question);
        // Long enough for another attempt, which must not be made.
        Seconds(8);
        Assert.Empty(Server.World.Sessions);
        LoginMode.Instance.commonAuthKey = "ticket";
        AnswerOk();
        Opened<LoginView>();
        // The answer leads back to the login with no character on the map, but the key of the
        // login survives.
        Assert.Equal((null, "ticket"), (AppMap.Instance.me, LoginMode.Instance.commonAuthKey));

        Server.World.ClosedText = "";
        EnterWorld("berta", "Berta");
        Until(() => Stands, "another character comes into the world", 3000);
        // The display must belong to the new character and not to the one that was lost.
        Assert.Equal(Me.Id, AppMap.Instance.me!.ID);
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 137/6"));      // the last of the first requests
    }

    [Fact]
    public void Who_waits_for_the_end_of_the_repair_can_try_again()
    {
        Server.World.ClosedText = "Back at noon.";
        Lose();
        Until(() => Question != null, "a word from the list of servers", frames: 300);
        // This button does not end the matter: a second later there must still be something for
        // AnswerOk to confirm, and as the server is open by then, that connects.
        Dialog.Tap("tanchuang1/btn_quxiao");
        Server.World.ClosedText = "";
        Seconds(1);
        AnswerOk();
        Until(() => AppNet.main.connected, "connected again", frames: 30);
    }

    [Theory]
    [InlineData(10002u, false)]
    [InlineData(10002u, true)]
    [InlineData(20004u, false)]
    public void Who_was_dead_when_the_connection_went_is_not_left_lying(uint map, bool staysDead)
    {
        GoTo(map);
        Server.World.Console.Run("kill");
        Until(() => AppMap.Instance.me!.IsDie, "the player falls");
        Seconds(2);
        Cut();
        // Waiting for the change of scene matters: Stands could otherwise be true for the old
        // scene, before the map has come again.
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the map is asked for again");
        Until(() =>
        {
            // The condition is asked again and again, so the character is kept dead for as long as
            // the map loads.
            if (staysDead) Me.CurHp = 0;
            return Stands;
        }, "the player is back", 3000);
        Seconds(2);
        // Whoever is still dead must lie there with the window for reviving open. Whoever is alive
        // must have neither.
        Assert.Equal((staysDead, staysDead), (AppMap.Instance.me!.ActState == ActionState.DEATH, ReviveView.Instance.IsOpened));
    }

    [Theory]
    [InlineData(10002u)]
    [InlineData(20004u)]
    public void Who_dies_behind_the_question_can_still_reconnect(uint map)
    {
        GoTo(map);
        NetFactory.OpenLink = (_, _) => new DeadLink(LinkState.Closed);
        Cut();
        Until(() => Question != null, "a question");
        // The death is set on the client alone, as there is no connection that could tell the
        // server.
        AppMap.Instance.me!.CurHp = 0;
        NetFactory.OpenLink = (_, _) => new MemoryLink(Server.World);
        // The death may put something else before the question, so up to two answers are allowed.
        for (int taps = 0; taps < 2 && !AppNet.main.connected; taps++)
        {
            Seconds(3);
            AnswerOk();
            Seconds(1);
        }
        Until(() => AppNet.main.connected && Stands && AppMap.Instance.me is { IsDie: false, DeathTime: 0 }, "the player is back on its feet");
    }

    [Fact]
    public void A_loss_at_any_moment_of_a_change_of_maps_is_mended()
    {
        Arrive();
        // Ten losses, 0, 7, 14 and so on up to 63 frames after the order to go, so that they fall
        // into different stages of the change.
        for (int frames = 0; frames < 70; frames += 7)
        {
            // The target is the map where the player is not, so that each round is a real change.
            Server.World.Console.Run($"go {(Me.mapId == 10001 ? 10002 : 10001)}");
            Frames(frames);
            Cut();
            Until(() => AppNet.main.connected, "connected again");
            Seconds(1);
            Until(() => Stands && !StartLoadingView.Instance.IsOpened && MainView.Instance.IsOpened, $"the player stands after a loss in frame {frames}");
            // The loss may come before or after the move took hold. Either way the client must
            // show the map that the server has for the character.
            Assert.Equal(Server.World.Heroes.Of("anna").Single().Character.Map, MapParser.Instance.MapId);
        }
    }

    [Fact]
    public void Behind_the_loading_screen_frames_hurry_for_files_but_not_for_a_silent_server()
    {
        EnterWorld();
        Until(() => Platform.Pacer.Unpaced, "the map is loaded in a hurry");
        Until(() => Stands, "the player stands", 3000);
        MemoryLink.Silent = true;
        StartLoadingView.Instance.OpenView();
        // The map is asked for, but no answer can come. The loading screen is open, yet there is
        // nothing that faster frames would speed up.
        MapMode.Instance.ApplySceneInfo();
        Seconds(1);
        Assert.False(Platform.Pacer.Unpaced);
    }

    [Fact]
    public void Messages_that_a_script_leaves_for_later_come_without_another_word_from_the_server()
    {
        SignIn();
        Seconds(1);
        int heard = 0;
        AppNet.main.removeCMD(CMD.CMD_7_8);
        AppNet.main.addCMD(CMD.CMD_7_8, _ => heard++);
        MyXLua.InitLuaEnv();
        // The check now says after every message that the frame has had enough, so one is handled
        // in each frame. The other two have to come out of the queue although nothing new arrives.
        MyXLua.luaenv!.Run("replace(class 'NetSocket', 'CheckMaxCount', function() return true end)", "test");
        try
        {
            for (int i = 0; i < 3; i++) Server.World.Sends(Reply_7.write_7_8(5));
            Frames();
            Assert.Equal(1, heard);
            Frames(3);
            // The same call without a function takes the replacement back. It stands in finally so
            // that a failed check does not leave it to later tests.
            Assert.Equal(3, heard);
        }
        finally { MyXLua.luaenv.Run("replace(class 'NetSocket', 'CheckMaxCount')", "test"); }
    }

    [Fact]
    public void When_it_does_not_come_back_the_player_decides()
    {
        Lose();
        NetFactory.OpenLink = (_, _) => new DeadLink(LinkState.Closed);
        Until(() => Question != null, "a question");
        Assert.EndsWith("(2)", Question);

        // The world goes on behind it.
        ConfirmMgr.Instance.ShowOkAlert("The dungeon is lost.", ConfirmCommands.OK);
        Seconds(1);
        // This answers the alert that came in between. The question about the connection must then
        // be there again, unchanged.
        AnswerOk();
        Seconds(1);
        Assert.EndsWith("(2)", Question);
        NetFactory.OpenLink = (_, _) => new MemoryLink(Server.World);
        AnswerOk();
        Until(() => AppNet.main.connected, "connected again", frames: 30);
        Assert.Equal(0u, NetSocket.netErrorCode);
    }

    [Fact]
    public void Silence_for_ten_seconds_is_a_loss()
    {
        Arrive();
        // What is still queued is worked off first, so that the silence is measured from a quiet
        // line.
        Until(() => AppNet.main.GetDataPackNum() == 0, "quiet");
        Assert.True(AppNet.main.connected);
        MemoryLink.Silent = true;
        double began = Platform.Clocks.Game;
        Until(() => !AppNet.main.connected, "the loss", frames: 400);
        // The limit is ten seconds of game time, with some room on both sides for when the last
        // message came and when the check is made.
        Assert.InRange(Platform.Clocks.Game - began, 9, 12);

        // The attempt that the game makes by itself fails too; the question then says what happened first.
        NetFactory.OpenLink = (_, _) => throw new IOException("refused");
        Until(() => Question != null, "the question", frames: 900);
        Assert.StartsWith(LanguageManager.GetWord("Main_1700"), Question);
    }

    [Theory]
    [InlineData(1, "LoginControl_300")]
    [InlineData(99, "LoginControl_900")]
    public void Who_is_sent_away_learns_why_and_does_not_come_back(byte reason, string text)
    {
        Arrive();
        // The reason is sent before the sessions close, so the client can read it before it
        // notices the loss and does not take this for an ordinary one.
        Server.Sends(Reply_1.write_1_4(reason));
        foreach (var session in Server.World.Sessions.ToArray()) session.Close();
        Until(() => Question != null, "why", frames: 60);
        Assert.Equal(LanguageManager.GetWord(text), Question);
        // Long enough for the attempt that would follow an ordinary loss.
        Seconds(8);
        Assert.Empty(Server.World.Sessions);
    }

    [Fact]
    public void A_server_that_falls_silent_while_the_map_changes_leaves_no_frozen_world()
    {
        Arrive();
        MemoryLink.Silent = true;
        MapMode.Instance.ApplySceneInfo();
        // Twelve seconds at thirty frames each, a little more than the ten after which silence
        // counts as a loss.
        Until(() => !AppNet.main.connected, "the silence is noticed", frames: 12 * 30);
        // The server speaks again only now. Earlier the change of map would simply have gone on,
        // and later the new connection would be silent too.
        MemoryLink.Silent = false;
        Until(() => AppNet.main.connected && !MapMode.Instance.IsChangingScene, "the player stands again", frames: 900);
    }

    [Fact]
    public void A_burst_is_spread_over_frames_and_a_faulty_handler_harms_nobody_else()
    {
        Arrive();
        Until(() => AppNet.main.GetDataPackNum() == 0, "quiet");
        Expected.Add("oh");
        int heard = 0;
        AppNet.main.removeCMD(CMD.CMD_7_8);
        // The faulty handler is added first, so the count rises only if its exception does not
        // keep the message from the second one.
        AppNet.main.addCMD(CMD.CMD_7_8, _ => throw new InvalidOperationException("oh"));
        AppNet.main.addCMD(CMD.CMD_7_8, _ => heard++);
        for (int i = 0; i < 25; i++) Server.World.Sends(Reply_7.write_7_8(5));
        var counts = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            Frames();
            counts.Add(heard);
        }
        // The world has a word in between.
        Assert.InRange(counts[0], 5, 10);
        // At most ten of the 25 are handled in a frame, so two frames bring no more than 20 and
        // the rest needs a third.
        Assert.InRange(counts[1], 15, 20);
        Assert.Equal(25, counts[3]);
    }

    [Fact]
    public void A_request_on_the_way_to_the_server_harms_no_connection()
    {
        AppNet.gameNet.connect("practice", 1);
        // The request goes out right after connect, before the link is ready for it. It must not
        // reach the server, and signing in must still succeed.
        AppNet.gameNet.send(Module_7.write_7_20());
        Until(() => LoginMode.Instance.isServerUserName, "signed in", frames: 30);
        Assert.DoesNotContain("request 7/20 ", Server.Heard());
    }
}
