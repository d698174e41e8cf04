using Realm.Game.Login;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Support;

/// <summary>
/// The real game without a window, at its login screen, with a practice world behind a pipe in memory. The clock moves by hand. Each
/// test starts from the game's own logout; an exception that the log holds fails it, unless it was expected.
/// </summary>
public abstract class WorldTest : IDisposable
{
    readonly List<string> errors = [];

    protected WorldTest()
    {
        Server = RunningGame.Restart();
        Log.Written += Hear;
    }

    /// <summary>The practice world, as the game sees it.</summary>
    protected GameServer Server { get; }

    /// <summary>Parts of the texts of exceptions that belong to the test.</summary>
    protected List<string> Expected { get; } = [];

    protected static MeVo Me => MeVo.instance;

    // ---- time

    protected static void Frames(int count = 1)
    {
        for (; count > 0; count--) Platform.Frame();
    }

    protected static void Seconds(double count) => Frames((int)Math.Ceiling(count * Clocks.FramesPerSecond));

    /// <summary>Lets time pass until something holds; fails when that takes longer than the game allows itself.</summary>
    protected static void Until(Func<bool> holds, string what, int frames = 600)
    {
        for (; !holds(); frames--)
        {
            if (frames <= 0) Assert.Fail($"It never came to this: {what}\n{string.Join('\n', RunningGame.LastLines)}");
            Platform.Frame();
        }
    }

    // ---- the way in

    /// <summary>Connects as an account and waits for its roles.</summary>
    protected void SignIn(string account = "anna")
    {
        LoginView.Instance.Info = new ServerInfo { Id = 1, Name = "Practice World", State = ServerInfo.SERVER_STATE_NORMAL };
        // Logout keeps the login's own memory.
        (LoginMode.Instance.isServerUserName, LoginMode.Instance.loginSuc, LoginMode.Instance.LoginInfos) = (false, false, []);
        LoginMode.Instance.userName = account;
        LoginMode.Instance.serverId = 1;
        LoginMode.Instance.serverName = "Practice World";
        AppNet.gameNet.connect("practice", 1);
        Until(() => LoginMode.Instance.isServerUserName, "the server lists the roles");
    }

    /// <summary>Signs in, makes a character if the account has none, and goes on until its first map is asked for.</summary>
    protected void EnterWorld(string account = "anna", string name = "Anna", int job = GameConst.JOB_JIAN, int sex = GameConst.SEX_WUMAN)
    {
        SignIn(account);
        Main.hasSelectRole = true;
        if (LoginMode.Instance.LoginInfos is [_, ..]) LoginControl.Instance.ChooseRoleLogin(0);
        else LoginMode.Instance.createRole(job, sex, 0, 0, 0, 0, 0, name);
        Until(() => LoginMode.Instance.loginSuc, "the role is let in");
    }

    // ---- windows

    /// <summary>Opens a window and hands it over to be used.</summary>
    protected static UIHand Open<T>() where T : BaseView<T>, new()
    {
        BaseView<T>.Instance.OpenView();
        return Opened<T>();
    }

    /// <summary>Waits for a window that the game opens by itself.</summary>
    protected static UIHand Opened<T>() where T : BaseView<T>, new()
    {
        Until(() => BaseView<T>.Instance is { IsOpened: true, gameObject: { } node } && node.Alive(), $"{typeof(T).Name} is open");
        return new UIHand(BaseView<T>.Instance.gameObject!);
    }

    /// <summary>What the game asks or tells in a dialog; nothing when there is none.</summary>
    protected static string? Question => ConfirmMgr.Instance.CurrentConfirmView is { visible: true } ? Dialog.Text("tanchuang1/tip") : null;
    protected static UIHand Dialog => new(ConfirmMgr.Instance.CurrentConfirmView!.gameObject!);
    protected static void AnswerOk() => Dialog.Tap("tanchuang1/btn_queding");

    void Hear(string message, string trace, LogKind kind)
    {
        if (kind == LogKind.Exception) errors.Add($"{message}\n{trace}");
    }

    public virtual void Dispose()
    {
        Log.Written -= Hear;
        RunningGame.Rest();
        GC.SuppressFinalize(this);
        string surprises = string.Join('\n', errors.Where(error => !Expected.Exists(error.Contains)));
        Assert.True(surprises.Length == 0, surprises);
    }

    /// <summary>Signs in and waits until the player stands on its first map.</summary>
    protected void Arrive()
    {
        EnterWorld();
        Until(Stands, "the player stands on its first map", 3000);
        // How much the map still brings depends on what earlier tests have loaded, and whatever is asked for waits behind it.
        Until(() => !AssetManager.Instance.IsLoading, "all is loaded");
        static bool Stands() => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene && !MapMode.Instance.IsFirstInToScene;
    }
}
