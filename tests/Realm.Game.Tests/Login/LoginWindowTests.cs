using Realm.Engine.Ui;
using Realm.Game.Login;
using Realm.Game.Tests.World;

namespace Realm.Game.Tests.Login;

public sealed class LoginWindowTests : WorldTest
{
    UIHand LoginScreen()
    {
        var hand = Opened<LoginView>();
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        return hand;
    }

    static void Type(UIHand hand, string path, string text) => hand.Node(path).Get<UIInput>()!.value = text;

    [Fact]
    public void A_newcomer_types_a_name_makes_a_character_and_is_in_the_world()
    {
        var login = LoginScreen();
        login.Tap("denglu/btn_daanniu2");
        Frames(5);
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
        Assert.Equal("Grta", roles.Node("view/create/bottom/inp_name").Get<UIInput>()!.value);
        roles.Tap("view/anchor/btn_enter");
        Until(() => LoginMode.Instance.loginSuc, "the new character is in");
        Frames(3);
        Assert.Equal(("Grta", 2, 2), (Me.Name, (int)Me.job, (int)Me.sex));
        Assert.Single(Server.Heard(), line => line.StartsWith("request 4/2"));
        Assert.False(RoleCreateView.Instance.IsOpened || LoginView.Instance.IsOpened);
    }

    [Theory]
    [InlineData("", "RoleCreateView_600")]
    [InlineData("shit", "RoleCreateView_800")]
    public void A_name_that_will_not_do_is_not_sent(string name, string said)
    {
        SignIn("hugo" + name);
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the window is ready");
        Seconds(1);
        Type(roles, "view/create/bottom/inp_name", name);
        Server.Heard();
        roles.Tap("view/anchor/btn_enter");
        Frames(3);
        Assert.DoesNotContain(Server.Heard(), line => line.StartsWith("request 1/3"));
        Assert.Equal(LanguageManager.GetWord(said), roles.Text("view/create/bottom/inp_name/label"));
        Assert.False(Realm.Game.Ui.WaitingView.Instance.IsOpened);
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
        LoginView.Instance.serverList!.GetServerInfo(true);
        Until(() => LoginView.Instance.Info!.State == ServerInfo.SERVER_STATE_CLOSE, "the list says that it is closed");
        Type(login, "denglu/inp_account", "jan");
        login.Tap("denglu/btn_daanniu2");
        Frames(20);
        Assert.Empty(Server.World.Sessions);
        var dialog = new UIHand(login.Window.Parent!.Find("confirmview(Clone)")!);
        Assert.Equal("New roofs for everybody", dialog.Text("tanchuang1/tip"));
        dialog.Tap("tanchuang1/btn_queding");
    }

    [Fact]
    public void The_queue_shows_the_place_and_the_time()
    {
        var login = LoginScreen();
        LoginView.Instance.DoQueue();
        foreach (var (seconds, shown) in ((int, string)[])[(59, "less than a minute"), (120, "2 min"), (3600, "1 h 0 min")])
        {
            LoginView.Instance.DoQueueInfo(40, 7, seconds, 100);
            Assert.Equal($"Waiting time: {shown}", login.Text("queue/lab_time"));
        }
        Assert.Equal("You are number 7 of 40.", login.Text("queue/lab_pos"));
        LoginView.Instance.DoQueueInfo(101, 7, 60, 100);
        Assert.Equal(LanguageManager.GetWord("LoginView_3000"), login.Text("queue/lab_pos"));
    }

    [Fact]
    public void The_chosen_server_is_remembered_and_a_damaged_memory_is_none()
    {
        LoginScreen();
        LoginView.Instance.SaveSetting();
        var chosen = LoginView.Instance.Info!;
        LoginView.Instance.Info = null;
        LoginView.Instance.LoadSetting();
        Assert.Equal((chosen.Id, chosen.Name, chosen.Port), (LoginView.Instance.Info!.Id, LoginView.Instance.Info.Name, LoginView.Instance.Info.Port));
        LoginView.Instance.Info = null;
        Platform.Preferences.Set("UserServerPort", "many");
        LoginView.Instance.LoadSetting();
        Assert.Null(LoginView.Instance.Info);
        Assert.Equal(chosen.Id, LoginView.Instance.ServerId);
    }

    [Fact]
    public void The_server_window_shows_the_accounts_characters()
    {
        LoginScreen();
        Open<SelectServerView>();
        var hand = Opened<SelectServerView>();
        Seconds(1);
        Assert.Equal("Practice World", hand.Text("go_lastSInfo/lab_lastLoginSName"));
        hand.Tap("go_funcBtns/list_func/sv_func/grid_func/0_0");
        Frames(3);
        LoginView.Instance.Info = null;
        hand.Tap("list_SL/sv_SL/grid_SL/1");
        Frames(2);
        Assert.Equal(1, LoginView.Instance.Info!.Id);
    }
}
