using System.Numerics;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Ui;
using Realm.Engine.Scene;
using Realm.Game.App;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Login;
using Realm.Game.Modules.Bag;
using Realm.Game.Modules.Roles;
using Realm.Game.Net;
using Realm.Game.Resources;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Game.Ui;

namespace Realm.Tour;

/// <summary>
/// The first hours of a player, from the login screen to the return on another day, played with nothing but pointer and keys.
/// The tour plays it in the real window, a test without one.
/// </summary>
/// <param name="reached">Told of each stage.</param>
/// <param name="world">Gives the practice world an order: what would take a player many hours is granted.</param>
sealed class Road(Action<string> reached, Action<string> world)
{
    const uint Town = 10001, Meadow = 10002, Wood = 10003, Hollow = 20004;
    const string Attack = "skillbtns/container/jineng/btn_bigjineng", Skill = "skillbtns/container/jineng/btn_jineng";
    const string Account = "denglu/inp_account", Name = "view/create/bottom/inp_name";

    static readonly Key[] steering = [Key.Left, Key.Right, Key.Up, Key.Down];
    readonly HashSet<Key> held = [];

    static MeVo Me => MeVo.instance;
    static MeDisplay Hero => AppMap.Instance.me!;
    static UIHand Screen => new(MainView.Instance.gameObject!);

    public void Play(string name)
    {
        SignIn(name);
        MakeCharacter(name);
        Arrive(Town);
        reached("in the town");
        Walk();
        GoTo(Meadow);
        reached("through the gate to the field");
        Fight();
        Look();
        Die();
        Explore();
        var before = (Me.Id, Me.Name, Me.Level, Me.exp, Me.job, Map: MapParser.Instance.MapId);
        Leave();
        SignIn(name);
        Return(before.Map);
        Require((Me.Id, Me.Name, Me.Level, Me.exp, Me.job, Map: MapParser.Instance.MapId) == before, $"the character is not as it was: {before}");
        reached("came back as the same character");
    }

    // ---- into the world

    void SignIn(string name)
    {
        var login = Opened<LoginView>();
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        // A channel knows the player; without one the account is typed.
        if (login.Node(Account).Get<UICollider>() is { IsActiveAndEnabled: true }) login.Type(Account, name);
        Wait(40);
        reached("login screen");
        login.Tap("denglu/btn_daanniu2");
    }

    void MakeCharacter(string name)
    {
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance is { isLoaded: true, model: not null }, "the figure stands on the stage");
        Wait(40);
        reached("character window");
        foreach (string job in (string[])["ckb_yh", "ckb_ck", "ckb_jz"])
        {
            roles.Tap($"view/create/left/chbs/{job}");
            Wait(30);
        }
        roles.Tap("view/create/right/sex/ckb_wm");
        roles.Type(Name, name);
        Wait(40);
        reached("a swordswoman with a name");
        roles.Tap("view/anchor/btn_enter");
    }

    void Return(uint map)
    {
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the roles are listed");
        Wait(40);
        reached("the character is in the list");
        roles.Tap("view/anchor/btn_enter");
        Arrive(map);
    }

    static bool Stands() => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene && !MapMode.Instance.IsFirstInToScene && !StartLoadingView.Instance.IsOpened;

    static void Arrive(uint map)
    {
        Until(() => MapParser.Instance.MapId == map && Stands(), $"the player stands on map {map}");
        Until(() => MainView.Instance.gameObject.Alive() && Screen.Shows(Attack), "the main screen opens");
        Wait(60);
    }

    // ---- walking

    void Walk()
    {
        float from = Hero.Position.X;
        Screen.Drag("bottomleft/JoystickRange", new(70, 0), frames: 60);
        Wait(10);
        Require(Hero.Position.X > from + 1, "the stick does not move the player");
        reached("walked");
    }

    /// <summary>Goes to the gate that leads to a map, and through it.</summary>
    void GoTo(uint map)
    {
        var gate = AppMap.Instance.MapPointList.Find(point => point.MapTransferVo.tar_Map == map) ?? throw new RoadException($"no gate leads from here to map {map}");
        Until(() =>
        {
            if (MapParser.Instance.MapId == map || MapMode.Instance.IsChangingScene) return true;
            // Who stands in a gate goes through by steering up.
            if (Steer(new(gate.Position.X, gate.Position.Y))) Hold(Key.Up);
            return false;
        }, $"the player goes through the gate to map {map}");
        Hold();
        Arrive(map);
    }

    /// <summary>Holds the keys that lead to a place; true when the player is there.</summary>
    bool Steer(Vector2 to, float near = 0.15f)
    {
        var way = to - new Vector2(Hero.Position.X, Hero.Position.Y);
        bool across = MathF.Abs(way.X) > near, along = MathF.Abs(way.Y) > 0.15f;
        Hold(across ? way.X < 0 ? Key.Left : Key.Right : Key.None, along ? way.Y < 0 ? Key.Down : Key.Up : Key.None);
        return !across && !along;
    }

    void Hold(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in steering)
        {
            bool down = keys.Contains(key);
            if (down ? held.Add(key) : held.Remove(key)) Platform.Input.Scripted.Keys.Add((key, down, false));
        }
    }

    // ---- fighting

    void Fight()
    {
        var (exp, level) = (Me.exp, Me.Level);
        Strike(() => AppMap.Instance.monsterList.Exists(monster => monster.CurHp > 0 && monster.CurHp < monster.MaxHp), "a blow hits a monster");
        Wait(4);
        reached("in a fight");
        Strike(() => Me.exp != exp || Me.Level > level, "a beaten monster gives experience");
        Wait(12);
        reached("beat a monster");
        Strike(() => Me.Level > level, "the experience makes a level");
        Wait(25);
        reached("gained a level");
        Wait(90);
    }

    static MonsterDisplay? Nearest() =>
        AppMap.Instance.monsterList.Where(monster => monster is { CurHp: > 0, HasObject: true }).MinBy(monster => Vector3.Distance(monster.Position, Hero.Position));

    /// <summary>Runs after the nearest monster and uses whatever button is ready, until something holds.</summary>
    void Strike(Func<bool> holds, string what)
    {
        int turn = 0;
        Until(() =>
        {
            if (holds()) return true;
            if (Hero.IsDie || Nearest() is not { } monster) return false;
            var way = monster.Position - Hero.Position;
            if (!Steer(new(monster.Position.X, monster.Position.Y), near: 0.9f)) return false;
            if (way.X > 0 == Hero.IsMirror) Hold(way.X > 0 ? Key.Right : Key.Left);
            else if (++turn % 12 == 0) Screen.Tap(Ready(turn / 12 % 5) ?? Attack);
            return false;
        }, what, 6000);
        Hold();
    }

    /// <summary>A skill button that holds a skill and has cooled down.</summary>
    static string? Ready(int button)
    {
        string path = $"{Skill}{button}";
        return button > 0 && Screen.Shows(path + "/icon") && Screen.Node(path + "/CD/CD_shade").Get<UISprite>()!.fillAmount == 0 ? path : null;
    }

    // ---- windows

    void Look()
    {
        See<GoodsView>("bottom/container/btn_beibao", "opened the bag");
        See<RoleView>("bottom/container/btn_role", "opened the role window");
        See<MapView>("map", "opened the map");
    }

    void See<T>(string button, string what) where T : BaseView<T>, new()
    {
        Screen.Tap(button);
        var window = Opened<T>();
        Wait(40);
        reached(what);
        window.Tap("btn_close");
        Until(() => !BaseView<T>.Instance.IsOpened, $"{typeof(T).Name} closes");
        Wait(20);
    }

    void Die()
    {
        world("kill");
        Until(() => ReviveView.Instance.IsOpened, "the ways back to life are offered");
        Wait(40);
        reached("died");
        Until(() => Me.CurHp > 0 && !ReviveView.Instance.IsOpened && Stands(), "the player lives again");
        Wait(60);
        reached("revived");
    }

    // ---- further on

    void Explore()
    {
        world("exp 200000");
        world("go 10003 205 10");
        Arrive(Wood);
        reached("in the wood");
        Screen.Tap(Ready(1) ?? throw new RoadException("a skill that was learned cannot be used"));
        Wait(10);
        Require(Ready(1) == null, "the skill was not used");
        reached("used a skill");
        GoTo(Hollow);
        reached("in the dungeon");
        Screen.Tap("topright/container/btn_exit");
        Until(() => ConfirmMgr.Instance.CurrentConfirmView is { visible: true }, "the game asks before it leaves");
        Wait(20);
        reached("asked whether to leave");
        new UIHand(ConfirmMgr.Instance.CurrentConfirmView!.gameObject!).Tap("tanchuang1/btn_queding");
        Arrive(Wood);
        reached("left the dungeon");
    }

    /// <summary>What a change of the account does.</summary>
    void Leave()
    {
        AppNet.main.ClearData(true);
        LoginView.Instance.ReLogin();
    }

    // ---- time

    static void Wait(int frames)
    {
        for (; frames > 0; frames--) UIHand.Frame();
    }

    static void Until(Func<bool> holds, string what, int frames = 3000)
    {
        for (; !holds(); frames--)
        {
            Require(frames > 0, $"it never came to this: {what}");
            UIHand.Frame();
        }
    }

    static UIHand Opened<T>() where T : BaseView<T>, new()
    {
        Until(() => BaseView<T>.Instance is { IsOpened: true, gameObject: { } node } && node.Alive(), $"{typeof(T).Name} opens");
        return new UIHand(BaseView<T>.Instance.gameObject!);
    }

    static void Require(bool held, string otherwise)
    {
        if (!held) throw new RoadException(otherwise);
    }
}

/// <summary>Something on the way did not happen; the message says what.</summary>
sealed class RoadException(string message) : Exception(message);
