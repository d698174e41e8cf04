/*
 * Follows a player from the login window through the queue and the roles to the first map, and
 * checks what the practice server hears and what the player is told. Requests and replies are
 * lines such as "request 4/2", with the module before the slash and the command after it.
 * Server.Heard hands over what has come since it was last read, so tests keep its result when they
 * need to look twice. Entering the world ends while the scene is still changing; tests that need
 * the finished map wait for IsFirstInToScene to turn false.
 */
using Realm.Engine.Devices;
using Realm.Game.Login;

namespace Realm.Game.Tests.Login;

public sealed class SignInTests : WorldTest
{
    /// <summary>
    /// Reads Server.Heard and so uses it up: a second look would count only newer requests.
    /// </summary>
    int FirstMaps => Server.Heard().Count(line => line.StartsWith("request 4/2"));

    [Fact]
    public void A_new_player_makes_a_character_and_asks_for_its_first_map_once()
    {
        EnterWorld(name: "Mira");
        Assert.Equal(("Mira", 1), (Me.Name, FirstMaps));
        Assert.True(MapMode.Instance.IsChangingScene);
    }

    [Fact]
    public void After_a_logout_the_character_is_there_again_and_every_feature_asks_anew()
    {
        EnterWorld(name: "Mira");
        ulong id = Me.Id;
        Until(() => !MapMode.Instance.IsFirstInToScene, "the first map");
        AppNet.main.ClearData(true);
        Assert.Equal((0ul, false), (Me.Id, AppNet.main.connected));
        // Throws away the lines of the first sign-in, so that the checks below see the second one
        // alone.
        Server.Heard();
        EnterWorld();
        Until(() => !MapMode.Instance.IsFirstInToScene, "the first map again");
        var asked = Server.Heard();
        Assert.Equal(id, Me.Id);
        // 1/3 makes a role, and Mira exists already.
        Assert.DoesNotContain(asked, line => line.StartsWith("request 1/3"));
        Assert.Contains(asked, line => line.StartsWith("request 137/6"));       // the last of the first requests
        // Signing in a second time must not register the same control or mode twice, or each reply
        // would be handled twice.
        Assert.Single(Main.Controls, control => control is LoginControl);
        Assert.Single(Main.Modes, mode => mode is LoginMode);
    }

    [Fact]
    public void Every_feature_asks_in_its_turn_at_the_sign_in_and_at_the_first_map()
    {
        EnterWorld(name: "Mira");
        Until(() => !MapMode.Instance.IsFirstInToScene, "the first map");
        var asked = Server.Heard().FindAll(line => line.StartsWith("request ")).ConvertAll(line => line.Split(' ')[1]);
        // Merges a request with an equal one just before it, so a b b a becomes a b a. The lambda
        // still reads the old list, because asked is assigned after the new one is complete.
        asked = [.. asked.Where((code, at) => at == 0 || asked[at - 1] != code)];
        // The order is part of the check: a feature that adds, drops or moves one of its first
        // requests needs a change here. Line ends become spaces to match the joined codes.
        Assert.Equal("""
            5/56 5/1 8/101 5/63 14/55 136/1 165/1 171/1 175/1 175/2 177/1 29/3 51/1 127/16 144/5 144/6 10/22 11/1 156/1 6/32 7/1
            7/20 68/1 10/35 55/1 53/1 53/8 31/36 6/1 13/33 45/3 174/1 174/2 174/7 153/1 29/14 154/1 29/111 29/109 29/112 29/116
            4/2
            """.ReplaceLineEndings(" "), Between("5/56", "4/2"));
        Assert.Equal("""
            157/1 14/2 72/1 5/1 146/1 13/1 16/1 14/35 3/2 29/5 29/20 29/7 29/41 29/40 29/9 29/76 10/54 166/1 29/72 176/1 137/4
            118/1 15/10 15/2 45/5 49/23 161/1 164/1 128/1 29/143 8/3 19/0 29/102 29/11 54/1 3/57 32/1 132/1 152/1 14/61 5/49 11/5
            163/1 8/88 135/1 158/1 3/72 29/141 159/1 137/11 137/1 8/79 5/67 14/77 14/76 8/101 8/102 31/81 29/14 132/10 157/7
            160/17 151/1 31/75 170/1 8/80 8/90 5/55 5/52 144/4 137/6
            """.ReplaceLineEndings(" "), Between("157/1", "137/6"));

        // Takes the codes from the first place of one to the next place of the other, both
        // included; the end of a range is exclusive, hence the + 1.
        string Between(string first, string last)
        {
            int from = asked.IndexOf(first);
            return string.Join(' ', asked[from..(asked.IndexOf(last, from) + 1)]);
        }
    }

    [Fact]
    public void Another_account_gets_a_ticket_as_the_first_one_did()
    {
        AppStart.debug = 1;
        LoginView.Instance.CloseView();
        // With the login window closed, the finished platform login has to fetch a ticket and
        // bring the window back.
        AppNet.main.PlatformLoginFinish();
        Until(() => LoginMode.Instance.commonAuthKey.Length > 0, "a ticket", frames: 60);
        Assert.True(LoginView.Instance.IsOpened);
    }

    [Fact]
    public void A_full_server_lets_the_player_in_when_the_queue_has_gone()
    {
        Server.World.Queue = 2;
        SignIn();
        var heard = Server.Heard();
        // The login request 1/1 must wait until the server has answered with 1/21 about the queue.
        Assert.True(heard.FindIndex(line => line.StartsWith("reply 1/21")) < heard.FindIndex(line => line.StartsWith("request 1/1 ")));
    }

    [Fact]
    public void A_word_on_the_time_played_waits_for_the_world_even_when_it_comes_before_the_roles()
    {
        // The queue holds the login back for a while, so the message 1/8 arrives before the list
        // of roles.
        Server.World.Queue = 1;
        LoginMode.Instance.userName = "anna";
        AppNet.gameNet.connect("practice", 1);
        Seconds(1);
        Server.Sends(Reply_1.write_1_8(code: 1));
        Opened<RoleCreateView>();
        Seconds(4);
        // Four seconds with the roles on screen and still no message: it is held until the new
        // role has reached its first map.
        Assert.Null(Question);
        LoginMode.Instance.createRole(1, 1, 0, 0, 0, 0, 0, "Anna");
        Until(() => Question != null, "the player is told");
        Assert.Equal((LanguageManager.GetWord("LoginControl_1200"), false), (Question, MapMode.Instance.IsFirstInToScene));
    }

    [Fact]
    public void Escape_asks_whether_to_leave_unless_it_ends_typing_or_something_else_is_asked()
    {
        var login = Opened<LoginView>();
        login.Type("denglu/inp_account", "anna");
        string? AfterEscape()
        {
            login.Press(Key.Escape);
            Frames(3);
            return Question;
        }
        string leave = LanguageManager.GetWord("QuitAlertView.Message");
        // The first Escape ends typing in the account field, the second asks whether to leave, and
        // the third takes that question away.
        Assert.Equal([null, leave, null], new[] { AfterEscape(), AfterEscape(), AfterEscape() });
        ConfirmMgr.Instance.ShowOkAlert("Read me", ConfirmCommands.OK, () => { });
        // An alert that is already up is not replaced by the question about leaving; Enter has to
        // answer it first.
        Assert.Equal("Read me", AfterEscape());
        login.Press(Key.Enter);
        Assert.Equal((leave, false), (AfterEscape(), Platform.Window.CloseAsked));
        AnswerOk();
        Assert.True(Platform.Window.CloseAsked);
        Platform.Window.CloseAsked = false;
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(0, true)]                   // an empty list is none to choose from
    [InlineData(43, false)]
    [InlineData(65003, false)]
    public void Without_a_role_the_player_makes_one_and_a_refusal_is_told(int code, bool creates)
    {
        Server.Answers(Reply_1.write_1_1(code: (ushort)code, accname: "anna"));
        LoginMode.Instance.userName = "anna";
        AppNet.gameNet.connect("practice", 1);
        Until(() => LoginControl.Instance.openCreateView || Question != null, "an answer");
        Assert.Equal((creates, creates), (LoginControl.Instance.openCreateView, Question == null));
        // Question is null where a role is made, which passes; a refusal must come with a text.
        Assert.NotEqual("", Question);
    }
}
