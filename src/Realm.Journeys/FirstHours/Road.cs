/*
 * Takes one new character in a single run from the login through the town, the first field, the
 * wood and a dungeon to a second login. Play calls the stages in a fixed order, and each starts
 * where the one before has left the hero: Descend needs the wood in which Hunt ends, and ComeBack
 * expects to arrive in that wood again. The class keeps no changing state of its own; the stages
 * share the running game, its hero and its windows. A stage gives input or an order, waits for the
 * outcome and takes pictures on the way.
 */
using Realm.Game.Resources.Update;

namespace Realm.Journeys.FirstHours;

/// <summary>The first hours of a player, from the start of the program to the return on another day.</summary>
public sealed class Road : Journey
{
    const uint Hollow = Maps.GlimmerHollow, Meadow = Maps.Sunmeadow, Town = Maps.Town, Wood = Maps.Emberwood;
    const string Account = "denglu/inp_account", NameField = "view/create/bottom/inp_name", Heroine = "Tilda";
    const string SkipOpening = "play/bottom/skip";
    /// <summary>
    /// Compared with a monster's quality in Descend, to tell the lord from the monsters that come
    /// before him.
    /// </summary>
    const int Boss = 3;

    /// <summary>
    /// Indexed by the number of the job less one, so the order here has to follow the numbers of
    /// Job: the job with number 2 taps ckb_yh.
    /// </summary>
    static readonly string[] jobs = ["ckb_jz", "ckb_yh", "ckb_ck"];

    public override bool StartsAsInstalled => true;
    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        if (!AppStart.IsDebug())
        {
            Until(() => UpdateView.Instance.IsOpen, "the game looks for updates");
            Frames(1);
            Picture("update screen");
        }
        Login(Heroine, first: true);
        MakeCharacter(Heroine, Venue.Job);
        // The lessons have journeys of their own.
        Order("guides off");
        Stroll();
        GoTo(Meadow);
        Picture("through the gate to the field");
        FirstFight();
        Look();
        Die();
        // Stands after FirstFight, which has to see a level gained by experience alone.
        Level(36);
        Climb();
        Hunt();
        Descend();
        ComeBack(Heroine);
    }

    // ---- into the world

    void Login(string name, bool first)
    {
        var login = Opened<LoginView>();
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        ReadNews();
        // A channel knows the player; without one the account is typed.
        if (login.Node(Account).Get<UICollider>() is { IsActiveAndEnabled: true }) login.Type(Account, name);
        if (first)
        {
            Picture("login screen");
            login.Tap("denglu/currentserver");
            var servers = Opened<SelectServerView>();
            Until(() => servers.Shows("list_SL/sv_SL/grid_SL/1"), "the practice world is in the list");
            Picture("list of servers");
            Close<SelectServerView>("list_SL/sv_SL/grid_SL/1");
        }
        // The first login taps the button and the later one presses Enter, so both ways in are
        // used in one run.
        if (first) login.Tap("denglu/btn_daanniu2");
        else Press(Key.Enter);
    }

    /// <summary>
    /// Previews two jobs, makes the character with the wanted one, and skips the opening into the
    /// town. The closing check compares name, job and sex with what was entered, so a choice that
    /// was shown but not taken over fails there.
    /// </summary>
    void MakeCharacter(string name, Job job)
    {
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance is { isLoaded: true, model: not null }, "the figure stands on the stage");
        foreach (var (one, what) in new[] { (Job.Ranger, "a ranger"), (Job.Mage, "a mage") })
        {
            roles.Tap($"view/create/left/chbs/{jobs[(int)one - 1]}");
            Frames(60);
            Picture($"character window with {what}");
        }
        // The loop leaves the mage chosen, so the wanted job has to be tapped after it.
        roles.Tap($"view/create/left/chbs/{jobs[(int)job - 1]}");
        Frames(20);
        roles.Tap("view/create/right/sex/ckb_wm");
        roles.Type(NameField, name);
        Frames(60);
        Picture("a heroine with a name");
        roles.Tap("view/anchor/btn_enter");
        var opening = Opened<StoryView>();
        Until(() => opening.Shows(SkipOpening), "the opening can be skipped");
        Picture("the opening");
        opening.Tap(SkipOpening);
        Watch("never once gone out");
        SkipStory("first_create");
        Arrive(Town);
        HasControl();
        Require((Me.Name, Me.job, Me.sex) == (name, (int)job, GameConst.SEX_WUMAN), "the character is not the one that was made");
    }

    /// <summary>
    /// Tries the stick, a click, a jump and the keys one after another, and ends 1.8 short of the
    /// gate to the meadow, from where Play goes on.
    /// </summary>
    void Stroll()
    {
        Until(() => AppMap.Instance.petList.Exists(pet => pet.body.Alive()), "another player has a pet");
        Picture("in the town, among people and their pets");
        float from = Hero.Position.X;
        // A pull of -70 points to the left, so X has to fall: from a start at 20 the hero must
        // come below 19.
        Screen.Drag("bottomleft/JoystickRange", new(-70, 0), frames: 20);
        Frames(30);
        Require(Hero.Position.X < from - 1, "the stick does not move the player");
        Picture("walked with the stick");

        // The nearest person on the left who is more than 2.2 away. With the hero at 20 and people
        // at 12, 17 and 19, it is the one at 17. Anybody within 1.9 would fulfil the wait below
        // without a step. Somebody has to stand there, as MaxBy gives null when nobody is left.
        var npc = AppMap.Instance.NpcDisplayList.Where(npc => npc.Position.X < Hero.Position.X - 2.2f).MaxBy(npc => npc.Position.X)!;
        Click(npc);
        Until(() => Vector3.Distance(Hero.Position, npc.Position) < 1.9f && Hero.nextMove == null,
            "a click leads the player to somebody");
        Frames(20);
        Picture("walked to somebody with a click");

        WalkTo(17.5f, 1.2f);
        HoldKeysUntil(() => Hero.IsJumping, "the player jumps", Key.Space);
        // The jump starts from a height of about 1.2, so this asks for a rise of about 1.
        Until(() => Hero.Position.Y > 2.2f, "the jump rises");
        Picture("jumped");
        Until(() => !Hero.IsJumping, "the player lands");

        WalkTo(Gate(Meadow).Position.X - 1.8f, 1.8f);
        Frames(20);
        Picture("walked to the gate with the keys");
    }

    // ---- the first field

    void FirstFight()
    {
        var (exp, level) = (Me.exp, Me.Level);
        // Lost HP of a near monster shows a blow. The change of experience covers a monster that
        // falls at the first blow and is gone before its HP can be seen.
        Fight(() => Me.exp != exp || Nearest() is { } near && near.CurHp < near.MaxHp && Vector3.Distance(near.Position, Hero.Position) < 3,
            "a blow hits a monster");
        Frames(4);
        Picture("in a fight");
        Fight(() => Me.exp != exp || Me.Level > level, "a beaten monster gives experience");
        Frames(12);
        Picture("beat a monster");
        // The level is still the one from the start of the method, so a level that came with the
        // first monster ends this fight at once.
        Fight(() => Me.Level > level, "the experience makes a level");
        Frames(25);
        Picture("gained a level");
        // Where no monster disturbs.
        WalkTo(3, 1.8f);
    }

    void Look()
    {
        Visit<GoodsView>("bottom/container/btn_beibao", "opened the bag");
        Visit<RoleView>("bottom/container/btn_role", "opened the role window");
    }

    void Visit<T>(string button, string what) where T : BaseView<T>, new()
    {
        Screen.Tap(button);
        Opened<T>();
        Picture(what);
        Close<T>();
    }

    void Die()
    {
        Order("kill");
        Until(() => ReviveView.Instance.IsOpened, "the ways back to life are offered");
        Frames(40);
        Picture("died");
        // No way back is tapped here. The window has to close, and HP above zero and a standing
        // hero have to follow.
        Until(() => Me.CurHp > 0 && !ReviveView.Instance.IsOpened && Stands(), "the player lives again");
        Frames(40);
        Picture("revived");
    }

    /// <summary>Up the steps of the lookout, from rock to rock, and down from the ledge.</summary>
    void Climb()
    {
        const float Steps = 21.6f, Top = 4.3f, FarRock = 31;
        // The condition also steers, anew at each check. At X 21.5 the hero is within 0.25 of the
        // stairs and holds Up; at 21.2 it is led back to them first. It ends above 3.5 but may
        // still be below the top at 4.3, so WalkTo finishes the climb after the picture.
        Until(() =>
        {
            if (Hero.IsStairs && Hero.Position.Y > 3.5f) return true;
            if (MathF.Abs(Hero.Position.X - Steps) < 0.25f) HoldKeys(Key.Up);
            else Steer(new(Steps, 1.8f, 0));
            return false;
        }, "the player climbs the stairs");
        Picture("on the stairs");
        WalkTo(Steps, Top);
        WalkTo(26.5f, Top);

        Screen.Tap("map");
        var page = Opened<MapView>();
        // Its picture shows the whole width of the map, and a flag where the player is.
        var map = page["curMap/mapList/mapElement"];
        var (picture, flag) = (map.Node("mapTexture").Get<UIWidget>()!, map.Node("flag"));
        // Gives the picture's units for one unit of Position.X; the map's width counts hundredths
        // of that. A picture 800 wide for a map of 6000 gives 13.3, so from 26.5 to the rock at 31
        // the click lands 60 to the right of the flag.
        float scale = picture.width * 100f / MapParser.Instance.mapDataVo!.width;
        Click(flag.Parent!.ToWorld(flag.LocalPosition + new Vector3((FarRock - Hero.Position.X) * scale, 0, 0)), flag.Layer);
        Frames(12);
        Picture("a click on the map shows the way");
        Close<MapView>();
        // The height matters as much as X: a hero who fell between the rocks and ran on below
        // would not count.
        Until(() => MathF.Abs(Hero.Position.X - FarRock) < 0.5f && Hero.Position.Y > 4 && !Hero.IsJumping,
            "the way leads over the rocks");
        Frames(20);
        Picture("leapt from rock to rock");

        // The heights prove the way down part by part: below 4.2 with Down alone, below 3.8 with
        // Down and Space, below 3.3 after the landing.
        HoldKeysUntil(() => Hero.Position.Y < 4.2f, "the player comes to the ledge", Key.Down);
        HoldKeysUntil(() => Hero.Position.Y < 3.8f, "the player drops from the ledge", Key.Down, Key.Space);
        Picture("dropped from the ledge");
        Until(() => !Hero.IsJumping && Hero.Position.Y < 3.3f, "the player lands below");
    }

    // ---- further on

    /// <summary>In the wood the server moves the monsters, and the line breaks in the middle of a fight.</summary>
    void Hunt()
    {
        GoTo(Wood);
        Picture("in the wood");
        ulong exp = Me.exp;
        // A null from Ready counts as a used skill. Two of the four buttons must give it at the
        // same moment, so one skill alone is not enough.
        Fight(() => Enumerable.Range(1, 4).Count(button => Ready(button) == null) >= 2, "skills are used");
        Frames(10);
        Picture("skills cool down");
        Fight(() => Me.exp != exp, "a monster of the wood is beaten");

        var before = (Me.Id, Me.Level);
        CutLink();
        Frames(45);
        Picture("lost the connection");
        Reconnected();
        Require((Me.Id, Me.Level) == before, "another character came back");
        // Read anew, because the earlier value was passed before the line broke and would end the
        // next fight at once.
        exp = Me.exp;
        Fight(() => Me.exp != exp, "the fight goes on");
        Picture("connected again and fought on");
    }

    void Descend()
    {
        WalkTo(19.4f, 1.2f);
        Frames(20);
        Picture("others hunt in the wood");
        GoTo(Hollow);
        Screen.Tap("topright/container/btn_exit");
        var question = Asked("leave");
        Picture("in the dungeon, asked whether to leave");
        question.Cancel();
        Frames(20);

        Fight(() => Me.monWave >= 1, "the first wave is beaten");
        See("Onward!");
        Frames(10);
        Picture("beat the first wave, and is shown the way");
        Fight(() => Nearest() is { } monster && monster.CurHp < monster.MaxHp, "the second wave comes behind the barrier");
        // The sign was seen after the first wave, and has to be gone once a monster of the second
        // is hurt.
        Require(!Anywhere.Says("Onward!"));
        Picture("the second wave");
        Fight(() => Nearest() is { Monster.SysMonsterVO.quality: Boss } lord && lord.CurHp < lord.MaxHp * 0.7,
            "the lord of the dungeon is hurt");
        Picture("the lord of the dungeon");
        Fight(() => MapControl.Instance.isSceneFightOver, "the lord is beaten");
        Opened<CommonNewItemsAlertView>();
        Picture("won, and was rewarded");
        Arrive(Wood);
        Picture("back in the wood");
    }

    /// <summary>Signs out as a change of the account does, and in again.</summary>
    void ComeBack(string name)
    {
        // Settled before the character is read, so that nothing still on offer changes the values
        // compared after the return.
        SettleOffers();
        var before = Character();
        SignOut();
        Login(name, first: false);
        var roles = Opened<RoleCreateView>();
        Until(() => RoleCreateView.Instance.isLoaded, "the roles are listed");
        Frames(20);
        Picture("the character is in the list");
        roles.Tap("view/anchor/btn_enter");
        Arrive(Wood);
        Require(Character() == before, $"the character was {before} and is {Character()}");
        Picture("came back as the same character");

        // As text, so that a failed check shows both states in full. Experience, power and the
        // hero's column belong to it, so nothing may be earned and no step taken between the two
        // readings.
        static string Character() =>
            $"{(Me.Id, Me.Name, Me.job, Me.Level, Me.exp, Me.fightPoint, Me.WeaponId, Me.HairId, Column: Hero.curTx)}";
    }
}
