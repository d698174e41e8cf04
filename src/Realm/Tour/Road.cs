/*
 * Plays one long session as a chain of stages, each of which acts, waits until the game shows the
 * result, and then reports through reached. Start covers the update screen and comes before Play,
 * which runs the stages in a fixed order, since each begins on the map and in the state where the
 * last one ended. Orders to world replace what would take too long or cannot be brought about by
 * hand, such as levels, death and a lost connection. A wait that runs out of frames or a failed
 * check throws RoadException and ends the road.
 */
using System.Numerics;
using Realm.Engine.Devices;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Game.Common.Consts;
using Realm.Game.Login;
using Realm.Game.Net;
using Realm.Game.Resources.Update;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Game.Ui;

namespace Realm.Tour;

/// <summary>
/// The first hours of a player, from the login screen to the return on another day, played with nothing but pointer and keys.
/// The tour plays it in the real window, a test without one.
/// </summary>
/// <param name="reached">Told of each stage.</param>
/// <param name="world">Gives the practice world an order: what would take a player an hour is granted.</param>
sealed partial class Road(Action<string> reached, Action<string> world)
{
    /// <summary>
    /// Counted from 1, so the tick box of a job is jobs[job - 1]: Ranger is 3 and finds ckb_ck.
    /// </summary>
    public const int Knight = 1, Mage = 2, Ranger = 3;

    const uint Town = 10001, Meadow = 10002, Wood = 10003, Hollow = 20004;
    const string Account = "denglu/inp_account", Name = "view/create/bottom/inp_name";
    /// <summary>
    /// Compared with a monster's quality in Descend to tell the lord from the others.
    /// </summary>
    const int Boss = 3;

    static readonly string[] jobs = ["ckb_jz", "ckb_yh", "ckb_ck"];

    /// <summary>What comes before the login screen in a program that has just been started.</summary>
    public void Start()
    {
        Until(() => UpdateView.Instance.IsOpen, "the game looks for updates");
        Wait(1);
        reached("update screen");
    }

    public void Play(string name, int job = Knight)
    {
        // A stage may throw while keys are down; the last Hold lets go of them all.
        try
        {
            SignIn(name, first: true);
            MakeCharacter(name, job);
            Stroll();
            GoTo(Meadow);
            reached("through the gate to the field");
            Fight();
            Look();
            Die();
            world("level 36");
            // The order to the world takes effect some frames later, and Climb must not begin
            // before.
            Until(() => Me.Level == 36, "the player has grown");
            Climb();
            Hunt();
            Descend();
            ComeBack(name);
        }
        finally { Hold(); }
    }

    // ---- into the world

    void SignIn(string name, bool first)
    {
        var login = Opened<LoginView>();
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        // A channel knows the player; without one the account is typed.
        if (login.Node(Account).Get<UICollider>() is { IsActiveAndEnabled: true }) login.Type(Account, name);
        // Only the first visit goes through the list of servers; a return takes the server already
        // proposed.
        if (first)
        {
            reached("login screen");
            login.Tap("denglu/currentserver");
            var servers = Opened<SelectServerView>();
            Until(() => servers.Shows("list_SL/sv_SL/grid_SL/1"), "the practice world is in the list");
            reached("list of servers");
            // The entry of the server serves as the close button: tapping it chooses the world,
            // and the list has to close by that alone.
            Close<SelectServerView>("list_SL/sv_SL/grid_SL/1");
        }
        login.Tap("denglu/btn_daanniu2");
    }

    void MakeCharacter(string name, int job)
    {
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance is { isLoaded: true, model: not null }, "the figure stands on the stage");
        // Both are only looked at and reported; the job that is really wanted is chosen after the
        // loop.
        foreach (var (one, what) in new[] { (Ranger, "a ranger"), (Mage, "a mage") })
        {
            roles.Tap($"view/create/left/chbs/{jobs[one - 1]}");
            Wait(60);
            reached($"character window with {what}");
        }
        roles.Tap($"view/create/left/chbs/{jobs[job - 1]}");
        Wait(20);
        roles.Tap("view/create/right/sex/ckb_wm");
        roles.Type(Name, name);
        Wait(60);
        reached("a heroine with a name");
        roles.Tap("view/anchor/btn_enter");
        Arrive(Town);
        // Compares what the game now holds with what was typed and ticked, so a choice lost on the
        // way is noticed here.
        Require((Me.Name, Me.job, Me.sex) == (name, job, GameConst.SEX_WUMAN), "the character is not the one that was made");
    }

    void Stroll()
    {
        Until(() => AppMap.Instance.petList.Exists(pet => pet.body.Alive()), "another player has a pet");
        reached("in the town, among people and their pets");
        // Taken before the drag: the stick is pulled to the left, and X must have fallen by more
        // than 1.
        float from = Hero.Position.X;
        Screen.Drag("bottomleft/JoystickRange", new(-70, 0), frames: 20);
        Wait(30);
        Require(Hero.Position.X < from - 1, "the stick does not move the player");
        reached("walked with the stick");

        // The nearest to the left, as the greatest X among those further left. The gap of 2.2 is
        // wider than the 1.9 that counts as arrived below, so the wait cannot be over before the
        // click has done anything.
        var npc = AppMap.Instance.NpcDisplayList.Where(npc => npc.Position.X < Hero.Position.X - 2.2f).MaxBy(npc => npc.Position.X)!;
        Click(npc.Position + new Vector3(0, 1.6f, 0), Layers.Default);
        Until(() => Vector3.Distance(Hero.Position, npc.Position) < 1.9f && Hero.nextMove == null, "a click leads the player to somebody");
        Wait(20);
        reached("walked to somebody with a click");

        WalkTo(17.5f, 1.2f);
        HoldUntil(() => Hero.IsJumping, "the player jumps", Key.Space);
        Until(() => Hero.Position.Y > 2.2f, "the jump rises");
        reached("jumped");
        Until(() => !Hero.IsJumping, "the player lands");

        // Stops 1.8 short of the gate, so that the picture is taken before GoTo passes through it.
        WalkTo(Gate(Meadow).Position.X - 1.8f, 1.8f);
        Wait(20);
        reached("walked to the gate with the keys");
    }

    // ---- the first field

    void Fight()
    {
        var (exp, level) = (Me.exp, Me.Level);
        // A single blow may kill, and then no wounded monster is left to see; the changed
        // experience ends the wait in that case.
        Strike(() => Nearest() is { } monster && monster.CurHp < monster.MaxHp && Vector3.Distance(monster.Position, Hero.Position) < 3 || Me.exp != exp, "a blow hits a monster");
        Wait(4);
        reached("in a fight");
        Strike(() => Me.exp != exp || Me.Level > level, "a beaten monster gives experience");
        Wait(12);
        reached("beat a monster");
        Strike(() => Me.Level > level, "the experience makes a level");
        Wait(25);
        reached("gained a level");
        // Where no monster disturbs.
        WalkTo(3, 1.8f);
    }

    void Look()
    {
        See<GoodsView>("bottom/container/btn_beibao", "opened the bag");
        See<RoleView>("bottom/container/btn_role", "opened the role window");
    }

    /// <summary>
    /// For windows that close by btn_close, the button Close taps when it is given none.
    /// </summary>
    void See<T>(string button, string what) where T : BaseView<T>, new()
    {
        Screen.Tap(button);
        Opened<T>();
        reached(what);
        Close<T>();
    }

    void Die()
    {
        world("kill");
        Until(() => ReviveView.Instance.IsOpened, "the ways back to life are offered");
        Wait(40);
        reached("died");
        // Nothing is tapped here: the player is expected to come back without a choice. Life alone
        // is not enough, as the window must be gone and the scene ready as well.
        Until(() => Me.CurHp > 0 && !ReviveView.Instance.IsOpened && Stands(), "the player lives again");
        Wait(40);
        reached("revived");
    }

    /// <summary>Up the steps of the lookout, from rock to rock, and down from the ledge.</summary>
    void Climb()
    {
        // Steps and FarRock are X values, Top is a height. Top lies above 3.3, so Steer keeps it
        // instead of sending the player back to the road at 1.8.
        const float Steps = 21.6f, Top = 4.3f, FarRock = 31;
        Until(() =>
        {
            if (Hero.IsStairs && Hero.Position.Y > 3.5f) return true;
            // Steer comes within 0.15 of the steps, well inside this 0.25, so walking surely hands
            // over to climbing. Up is still held at the end, until WalkTo steers anew.
            if (MathF.Abs(Hero.Position.X - Steps) < 0.25f) Hold(Key.Up);
            else Steer(new(Steps, 1.8f, 0));
            return false;
        }, "the player climbs the stairs");
        reached("on the stairs");
        WalkTo(Steps, Top);
        WalkTo(26.5f, Top);

        Screen.Tap("map");
        var page = Opened<MapView>();
        // Its picture shows the whole width of the map, and a flag where the player is.
        var (picture, flag) = (page.Node("curMap/mapList/mapElement/mapTexture").Get<UIWidget>()!, page.Node("curMap/mapList/mapElement/flag"));
        // Turns steps of the world into units of the picture, the map's width being counted in
        // hundredths of a step. A picture of 800 for a map of 8000 gives 10, so a rock 4.5 further
        // right lies 45 to the right of the flag.
        float scale = picture.width * 100f / MapParser.Instance.mapDataVo!.width;
        // The flag's position is relative to its parent, which therefore does the conversion; the
        // flag's layer picks the camera that shows the map window.
        Click(flag.Parent!.ToWorld(flag.LocalPosition + new Vector3((FarRock - Hero.Position.X) * scale, 0, 0)), flag.Layer);
        Wait(12);
        reached("a click on the map shows the way");
        Close<MapView>();
        Until(() => MathF.Abs(Hero.Position.X - FarRock) < 0.5f && Hero.Position.Y > 4 && !Hero.IsJumping, "the way leads over the rocks");
        Wait(20);
        reached("leapt from rock to rock");

        // Down alone leads to the ledge below 4.2; only from there does Down with Space make the
        // player drop. HoldUntil lets go of the keys in between.
        HoldUntil(() => Hero.Position.Y < 4.2f, "the player comes to the ledge", Key.Down);
        HoldUntil(() => Hero.Position.Y < 3.8f, "the player drops from the ledge", Key.Down, Key.Space);
        reached("dropped from the ledge");
        Until(() => !Hero.IsJumping && Hero.Position.Y < 3.3f, "the player lands below");
    }

    // ---- further on

    /// <summary>In the wood the server moves the monsters, and the line breaks in the middle of a fight.</summary>
    void Hunt()
    {
        GoTo(Wood);
        reached("in the wood");
        ulong exp = Me.exp;
        // Ready gives null for a button that is cooling down and for one without a skill; two such
        // among the four are enough.
        Strike(() => Enumerable.Range(1, 4).Count(button => Ready(button) == null) >= 2, "skills are used");
        Wait(10);
        reached("skills cool down");
        Strike(() => Me.exp != exp, "a monster of the wood is beaten");

        var before = (Me.Id, Me.Level);
        world("cut");
        Until(() => !AppNet.main.connected, "the loss of the connection is noticed");
        Wait(45);
        reached("lost the connection");
        // The map is the same as before, so Arrive could be content with the old scene. Waiting
        // for the change of scene first makes sure that the world is really entered again.
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the connection comes back");
        Arrive(Wood);
        Require((Me.Id, Me.Level) == before, "another character came back");
        // Read again, so that only experience gained after the return ends the fight.
        exp = Me.exp;
        Strike(() => Me.exp != exp, "the fight goes on");
        reached("connected again and fought on");
    }

    void Descend()
    {
        WalkTo(19.4f, 1.2f);
        Wait(20);
        reached("others hunt in the wood");
        GoTo(Hollow);
        Screen.Tap("topright/container/btn_exit");
        Until(() => ConfirmMgr.Instance.CurrentConfirmView is { visible: true }, "the game asks before it leaves");
        Wait(20);
        reached("in the dungeon, asked whether to leave");
        // Declines to leave, since the waves are still to be fought.
        new UIHand(ConfirmMgr.Instance.CurrentConfirmView!.gameObject!).Tap("tanchuang1/btn_quxiao");
        Wait(20);

        Strike(() => Me.monWave >= 1, "the first wave is beaten");
        Wait(15);
        reached("beat the first wave");
        Strike(() => Nearest() is { } monster && monster.CurHp < monster.MaxHp, "the second wave comes behind the barrier");
        reached("the second wave");
        // The lord must be the nearest monster and below 70 percent of its life: with 1000 at
        // most, under 700.
        Strike(() => Nearest() is { Monster.SysMonsterVO.quality: Boss } lord && lord.CurHp < lord.MaxHp * 0.7, "the lord of the dungeon is hurt");
        reached("the lord of the dungeon");
        Strike(() => MapControl.Instance.isSceneFightOver, "the lord is beaten");
        Opened<CommonNewItemsAlertView>();
        reached("won, and was rewarded");
        // No gate is used: after the victory the road just waits to be brought back to the wood.
        Arrive(Wood);
        reached("back in the wood");
    }

    /// <summary>Signs out as a change of the account does, and in again.</summary>
    void ComeBack(string name)
    {
        // Must be read before ClearData, while the character is still there to compare with.
        var before = Character();
        AppNet.main.ClearData(true);
        LoginView.Instance.ReLogin();
        SignIn(name, first: false);
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the roles are listed");
        Wait(20);
        reached("the character is in the list");
        roles.Tap("view/anchor/btn_enter");
        Arrive(Wood);
        Require(Character() == before, $"the character was {before} and is {Character()}");
        reached("came back as the same character");

        // One text of all that has to survive signing out; it serves both for the comparison and
        // for the message, which shows the two states side by side.
        static string Character() => $"{(Me.Id, Me.Name, Me.job, Me.Level, Me.exp, Me.fightPoint, Me.WeaponId, Me.HairId, Column: Hero.curTx)}";
    }
}
