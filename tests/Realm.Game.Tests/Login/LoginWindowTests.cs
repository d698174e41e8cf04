/*
 * Plays the way from the login screen into the world by taps and typed text: account, choice of
 * server, queue, making a character and entering. LoginScreen gives a hand on the login window
 * once a server is proposed, and Opened does the same for the windows that follow. The practice
 * server behind them can be closed, made to queue or given other list pages through Server.World,
 * and Server.Heard tells what the game has sent. Static settings such as areaId and IsTest outlive
 * a test, so a test that changes them sets them back.
 */
using Realm.Game.Login;
using Realm.Game.Resources;
using Realm.Practice.Web;

namespace Realm.Game.Tests.Login;

public sealed class LoginWindowTests : WorldTest
{
    UIHand LoginScreen()
    {
        var hand = Opened<LoginView>();
        // The window can be open before the server list has come, and entering needs a server.
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        return hand;
    }

    /// <summary>
    /// Sets the field's value directly, without key presses; the field's own rules still apply to
    /// it.
    /// </summary>
    static void Type(UIHand hand, string path, string text) => hand.Node(path).Get<UIInput>()!.value = text;

    [Fact]
    public void A_newcomer_types_a_name_makes_a_character_and_is_in_the_world()
    {
        var login = LoginScreen();
        login.Tap("denglu/btn_daanniu2");
        Frames(5);
        // The first tap came without an account and must not even open a connection.
        Assert.Empty(Server.World.Sessions);
        Type(login, "denglu/inp_account", "greta");
        login.Tap("denglu/btn_daanniu2");
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded && RoleCreateView.Instance.model != null, "the figure stands on the stage");
        Seconds(1);
        roles.Tap("view/create/left/chbs/ckb_yh");
        roles.Tap("view/create/right/sex/ckb_wm");
        Frames(3);
        roles.Tap("view/create/right/go_sculpt/go_btns/btn_hairColor");
        roles.Tap("view/create/right/go_sculpt/go_sculptSelecter/list/sv_sculptSelecter/grid_sculptSelecter/6");
        Type(roles, "view/create/bottom/inp_name", "Gr ta");
        // The field drops the space as the name is set, so the character is called "Grta" in the
        // world as well.
        Assert.Equal("Grta", roles.Node("view/create/bottom/inp_name").Get<UIInput>()!.value);
        roles.Tap("view/anchor/btn_enter");
        Until(() => LoginMode.Instance.loginSuc, "the new character is in");
        Frames(3);
        Assert.Equal(("Grta", 2, 2), (Me.Name, (int)Me.job, (int)Me.sex));
        // The map is asked for exactly once on the way in.
        Assert.Single(Server.Heard(), line => line.StartsWith("request 4/2"));
        Assert.False(RoleCreateView.Instance.IsOpened || LoginView.Instance.IsOpened);
    }

    [Theory]
    [InlineData("", "RoleCreateView_600")]
    [InlineData("shit", "RoleCreateView_800")]
    public void A_name_that_will_not_do_is_not_sent(string name, string said)
    {
        // Adding the name gives each case an account of its own.
        SignIn("hugo" + name);
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the window is ready");
        Seconds(1);
        Type(roles, "view/create/bottom/inp_name", name);
        // Called only to empty the record, so that the check below sees just what follows the tap.
        Server.Heard();
        roles.Tap("view/anchor/btn_enter");
        Frames(3);
        Assert.DoesNotContain(Server.Heard(), line => line.StartsWith("request 1/3"));
        Assert.Equal(LanguageManager.GetWord(said), roles.Text("view/create/bottom/inp_name/label"));
        // A refused name must not leave the waiting window over the screen.
        Assert.False(WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void Going_back_without_a_character_asks_for_no_map()
    {
        SignIn("ida");
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the window is ready");
        Seconds(1);
        roles.Tap("anchorReturn/btn_return");
        Opened<LoginView>();
        Frames(10);
        Assert.DoesNotContain(Server.Heard(), line => line.StartsWith("request 4/2"));
    }

    [Fact]
    public void A_closed_server_says_why_and_lets_nobody_in()
    {
        Server.World.ClosedText = "New roofs for everybody";
        var login = LoginScreen();
        // The list may have come before the server closed, so it is asked for again and the wait
        // below is for the new state.
        LoginView.Instance.serverList!.GetServerInfo(true);
        Until(() => LoginView.Instance.Info!.State == ServerInfo.SERVER_STATE_CLOSE, "the list says that it is closed");
        Type(login, "denglu/inp_account", "jan");
        login.Tap("denglu/btn_daanniu2");
        Frames(20);
        Assert.Empty(Server.World.Sessions);
        // The dialog is not part of the login window but stands beside it under the same parent.
        var dialog = new UIHand(login.Window.Parent!.Find("confirmview(Clone)")!);
        Assert.Equal("New roofs for everybody", dialog.Text("tanchuang1/tip"));
        dialog.Tap("tanchuang1/btn_queding");
    }

    [Fact]
    public void Who_was_sent_to_the_login_screen_by_a_repair_can_enter_again_afterwards()
    {
        Arrive();
        Server.World.ClosedText = "Back at noon.";
        // The reason is set before the connection is cut, because the player is to be told it at
        // that moment.
        Server.World.Sessions.Single().Close();
        Until(() => Question == "Back at noon.", "the player is told");
        AnswerOk();
        // Opened again before the login screen is used, or the second entry would be turned away
        // too.
        Server.World.ClosedText = "";
        var login = LoginScreen();
        Seconds(4);
        Type(login, "denglu/inp_account", "anna");
        login.Tap("denglu/btn_daanniu2");
        var roles = Opened<RoleCreateView>();
        Seconds(1);
        roles.Tap("view/anchor/btn_enter");
        Seconds(8);
        Assert.Equal(("Anna", true, false), (Me.Name, AppMap.Instance.me is { HasObject: true }, StartLoadingView.Instance.IsOpened));
        // Being marked as open is not enough: the object must also be active in the tree to be
        // seen.
        Assert.True(MainView.Instance is { IsOpened: true, gameObject.ActiveInTree: true });
    }

    [Fact]
    public void The_queue_shows_the_place_and_the_time()
    {
        var login = LoginScreen();
        LoginView.Instance.DoQueue();
        // Below a minute no number is given, 120 seconds are "2 min", and from an hour on both
        // parts are shown, even 0 minutes.
        foreach (var (seconds, shown) in ((int, string)[])[(59, "less than a minute"), (120, "2 min"), (3600, "1 h 0 min")])
        {
            LoginView.Instance.DoQueueInfo(40, 7, seconds, 100);
            Assert.Equal($"Waiting time: {shown}", login.Text("queue/lab_time"));
        }
        Assert.Equal("You are number 7 of 40.", login.Text("queue/lab_pos"));
        // The queue of 101 is longer than the last argument, 100, so a general text replaces the
        // numbers that a queue of 40 still shows.
        LoginView.Instance.DoQueueInfo(101, 7, 60, 100);
        Assert.Equal(LanguageManager.GetWord("LoginView_3000"), login.Text("queue/lab_pos"));
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("lost")]
    [InlineData("refused")]
    public void However_the_queue_ends_the_player_can_try_again(string end)
    {
        Server.World.Queue = 1;
        if (end == "refused") Server.Answers(Reply_1.write_1_1(code: 17350));
        var login = LoginScreen();
        Type(login, "denglu/inp_account", "kim");
        login.Tap("denglu/btn_daanniu2");
        Until(() => login.Shows("queue"), "the player stands in the queue");
        Frames(3);
        // Cancelling asks nothing, while a lost or refused connection shows a message that has to
        // be answered first.
        if (end == "cancel") login.Tap("queue/btn_cancel");
        else
        {
            if (end == "lost") Server.World.Sessions.Single().Close();
            Until(() => Question != null, "the player is told");
            AnswerOk();
        }
        Frames(3);
        Assert.False(login.Shows("queue"));
        login.Tap("denglu/btn_daanniu2");
        // The second tap leads to the queue only if the first attempt left nothing behind; 30
        // frames are the limit.
        Until(() => login.Shows("queue"), "the player stands in the queue again", frames: 30);
    }

    static string Entry(int id, int shown) =>
        $"<server id='{id}' show_id='{shown}' name='S{id}' ip='practice' port='1' state='5' state_desc='' open_time='' to_last='0'/>";

    static PageAnswer List(string servers) => PageAnswer.Text($"<?xml version='1.0'?><serverList><product>{servers}</product><config><tab name='All'/></config></serverList>");

    [Fact]
    public void A_character_stands_with_the_server_that_shows_its_number_and_the_choice_outlives_the_roles()
    {
        var login = LoginScreen();
        // Each server shows 21 minus its id, so server 18 shows 3. The character's serv_id 100003
        // belongs to that shown number, and it must therefore appear at 18 and not at the server
        // with the id 3.
        Server.World.Site.Page("/server_list/server_list_test.xml", _ => List(string.Concat(Enumerable.Range(1, 20).Select(id => Entry(id, 21 - id)))));
        Server.World.Site.Page("/myserver", _ => PageAnswer.Text("""{"result":0,"data":[{"serv_id":100003,"name":"[b]Ada","lvl":7,"sex":2,"job":1}]}"""));
        login.Tap("denglu/currentserver");
        var servers = Opened<SelectServerView>();
        Seconds(1);
        // The name is shown with its "[b]" as plain text, not taken as markup.
        Assert.Equal("[b]Ada", servers.Text("list_SL/sv_SL/grid_SL/18/role/go_role/lab_roleName"));
        servers.Tap("list_SL/sv_SL/grid_SL/18");
        Frames(3);
        Type(login, "denglu/inp_account", "lia");
        login.Tap("denglu/btn_daanniu2");
        var roles = Opened<RoleCreateView>();
        Seconds(1);
        roles.Tap("anchorReturn/btn_return");
        login = LoginScreen();
        Seconds(1);
        // Server 18 was chosen before the roles window opened and must still be chosen after
        // coming back.
        Assert.Equal("S18", login.Text("denglu/currentserver/label"));
    }

    [Fact]
    public void Each_area_is_asked_at_its_own_address_and_a_failure_keeps_the_list()
    {
        LoginScreen();
        Server.World.Site.Page("/area/1", _ => List(Entry(11, 11)));
        Server.World.Site.Page("/area/2", _ => List(Entry(22, 22)));
        Server.World.Site.Page("/area/3", _ => List(""));
        // The part before each underscore is the area, which fills {0} in the address and becomes
        // the areaId of the servers found there.
        LoginMode.Instance.areaId = "1_1,2_1,3_1";
        var results = new List<bool>();
        foreach (string address in (string[])["http://practice/area/{0}", "http://practice/nowhere/{0}"])
        {
            Platform.Tasks.Start(ServerListInfo.RequestServerInfo(address, results.Add));
            Frames(20);
        }
        LoginMode.Instance.areaId = "";
        // An area without servers is no failure, so the first round succeeds. The second address
        // has no pages: it reports false, and the servers of the first round stay.
        Assert.Equal([true, false], results);
        Assert.Equal([(11, 1), (22, 2)], SelectServerMode.Instance.serverList.Values.Select(server => (server.Id, server.areaId)));
        // The proposed server must be an object of the new list, not one left over from the list
        // before.
        Assert.Contains(LoginView.Instance.Info, SelectServerMode.Instance.serverList.Values);
    }

    [Fact]
    public void Six_quick_taps_and_a_good_key_list_the_servers_for_tests()
    {
        var login = LoginScreen();
        // Five taps and a pause of 6 seconds must count for nothing: the button may not show
        // before any of the next six and is there after the eleventh. Without the new start it
        // would show after the sixth.
        for (int taps = 1; taps <= 11; taps++)
        {
            Assert.False(login.Shows("denglu/btn_testMode"));
            login.Tap("denglu/logo");
            if (taps == 5) Seconds(6);
        }
        login.Tap("denglu/btn_testMode");
        Frames(10);
        bool switched = ServerListInfo.IsTest;
        // Set back before the assertion, so that a failure does not leave the test list on for
        // other tests.
        ServerListInfo.IsTest = false;
        Assert.Equal((true, true, false), (switched, login.Shows("denglu/updateMode"), login.Shows("denglu/btn_testMode")));
    }

    [Fact]
    public void The_chosen_server_is_remembered_and_a_damaged_memory_is_none()
    {
        LoginScreen();
        LoginView.Instance.SaveSetting();
        var chosen = LoginView.Instance.Info!;
        // Cleared so that what is compared can only come from the stored settings.
        LoginView.Instance.Info = null;
        LoginView.Instance.LoadSetting();
        Assert.Equal((chosen.Id, chosen.Name, chosen.Port), (LoginView.Instance.Info!.Id, LoginView.Instance.Info.Name, LoginView.Instance.Info.Port));
        LoginView.Instance.Info = null;
        // A port that is no number spoils the whole stored server, so Info stays null, but the id
        // alone is still kept in ServerId.
        Platform.Preferences.Set("UserServerPort", "many");
        LoginView.Instance.LoadSetting();
        Assert.Null(LoginView.Instance.Info);
        Assert.Equal(chosen.Id, LoginView.Instance.ServerId);
    }

    [Fact]
    public void The_server_window_shows_the_last_server_and_takes_a_choice()
    {
        LoginScreen();
        Open<SelectServerView>();
        var hand = Opened<SelectServerView>();
        Seconds(1);
        Assert.Equal("Practice World", hand.Text("go_lastSInfo/lab_lastLoginSName"));
        hand.Tap("go_funcBtns/list_func/sv_func/grid_func/0_0");
        Frames(3);
        // With nothing chosen beforehand, the id below can only come from the tap.
        LoginView.Instance.Info = null;
        hand.Tap("list_SL/sv_SL/grid_SL/1");
        Frames(2);
        Assert.Equal(1, LoginView.Instance.Info!.Id);
    }
}
