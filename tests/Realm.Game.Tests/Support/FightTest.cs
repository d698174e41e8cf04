/*
 * Lets tests play out a fight frame by frame. The constructor adds the real tables, actions and
 * maps to the stage that WindowTest builds, selects the meadow and stores in Place the level spot
 * from which positions are measured. A test calls Enter before it uses Me or Skills, then Spawn
 * for opponents, and Step or Until to let time pass. Map and local player live in singletons,
 * which Dispose empties while the platform still runs.
 */
using Realm.Engine.Packages;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Support;

/// <summary>The sample world's meadow with its real tables, models and actions, no server and fixed chance: a fight in no time.</summary>
public abstract class FightTest : WindowTest
{
    const uint Meadow = 10002;

    protected MeDisplay Me => AppMap.Instance.me!;
    protected MeSkillControler Skills => (MeSkillControler)Me.ControlerMgr!.skillControler!;
    protected Vector3 Place;

    protected FightTest()
    {
        Platform.Random = new Random(7);
        // Reading is a task that advances with the frames, so the loop below turns up to 300 of
        // them until init has run.
        Platform.Tasks.Start(SysDataRead.Read(Load("Xml/BinData.assetbundle"), BaseDataMgr.instance.init));
        for (int i = 0; i < 300 && !BaseDataMgr.instance.inited; i++) Platform.Frame();
        Frames(60);
        ActionMgr.initActData(Load("Xml/ActData.assetbundle"));
        BaseDataMgr.instance.initMapData(MapRead.Read(Load("Xml/MapData.assetbundle")));

        new SceneObject(nameof(HudView)).Add<HudView>();
        AppMap.Instance.dispose();
        AppMap.Instance.me = null;
        var map = MapParser.Instance;
        map.MapId = Meadow;
        map.Phase = 1;
        map.CacheMapTypes(false);
        map.NeedSyn = map.IsChange = false;
        AutoRoad.intance.InitAStar();
        MapMode.Instance.IsFirstInToScene = false;
        MapMode.Instance.IsChangingScene = false;
        // One that another test has left in the middle.
        if (MapMode.InStory) MapMode.InStory = false;
        MonsterMgr.CanSetAi = true;
        DamageCheck.isFirstMeAttack = false;
        // Comes last because the search reads the tiles of the map selected above.
        Place = Ground();
    }

    static byte[] Load(string address)
    {
        // The callback fills this at once or during a later frame, hence the wait of up to 100
        // frames.
        FileData? file = null;
        AssetManager.Instance.LoadAsset<FileData>(address, found => file = found);
        for (int i = 0; i < 100 && file == null; i++) Platform.Frame();
        return file!.Bytes;
    }

    /// <summary>The middle of a long level stretch.</summary>
    static Vector3 Ground()
    {
        // Takes the lowest row that fits, then the leftmost column. At x = 60, columns 30 to 89
        // must all be walkable and outside safe ground, which leaves room on both sides.
        for (int y = 2; y < 40; y++)
            for (int x = 60; x < 120; x++)
                if (Enumerable.Range(x - 30, 60).All(column => MapParser.Instance.isCanMoveByTile(column, y) && !MapParser.Instance.IsSafeTile(column, y)))
                    return TileConstant.ToPiexls(new Vector3(x, y, 0));
        throw new InvalidOperationException("The meadow has no level ground.");
    }

    /// <summary>The local player enters; skills are those of the job, each on its button.</summary>
    protected void Enter(byte job, int level = 40)
    {
        MeVo.ClearInstance();
        var me = MeVo.instance;
        me.Id = 20_000_001;
        me.job = job;
        me.mapId = Meadow;
        me.Level = level;
        (me.X, me.Y) = (Place.X, Place.Y);
        me.Hp = me.CurHp = 5000;
        me.Mp = 1000;
        me.CurMp = 500;
        me.Speed = 3650;
        me.AttMin = me.AttMax = 200;
        me.Hit = 10000;
        // Packs skill and button into one number: a skill with id 1001 at position 2 becomes
        // 10013.
        me.skills = [.. BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>()
            .Where(skill => skill.job == job && skill is { skill_lvl: 1, active: true })
            .Select(skill => (uint)(skill.id * 10 + skill.position + 1))];
        DisplayCreater.CreateMe(me, null, true);
        Until(() => Me.ActState == ActionState.IDLE);
    }

    /// <summary>
    /// Offsets count from Place. Two calls that leave out the id both use 501.
    /// </summary>
    protected MonsterDisplay Spawn(uint kind, float ahead, ulong id = 501, float above = 0)
    {
        var vo = new MonsterVo { monsterId = kind, Id = id, Type = DisplayType.MONSTER, X = Place.X + ahead, Y = Place.Y + above };
        // Needs a kind that the loaded tables know, since the name comes from its row.
        vo.Name = vo.SysMonsterVO!.name;
        vo.Hp = vo.CurHp = 100_000;
        vo.Speed = 1300;
        vo.AttMin = vo.AttMax = 50;
        vo.Hit = 10000;
        var monster = DisplayCreater.CreateMonster(vo, isScene: true)!;
        Until(() => monster.ActState == ActionState.IDLE);
        return monster;
    }

    /// <summary>One frame as on a map.</summary>
    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            // The platform moves first, so that the map is drawn with this frame's delta.
            Platform.Frame();
            AppMap.Instance.Render(Platform.Clocks.Delta);
            EffectMgr.Instance.Update();
        }
    }

    /// <summary>
    /// Returns the number of frames stepped, 0 if the condition already holds. Five seconds allow
    /// 150 checks; after that Assert.Fail throws, so -1 reaches no caller.
    /// </summary>
    protected static int Until(Func<bool> reached, float seconds = 5, string what = "it")
    {
        for (int i = 0; i < seconds * 30; i++)
        {
            if (reached()) return i;
            Step();
        }
        Assert.Fail($"{what}: not within {seconds} s");
        return -1;
    }

    public override void Dispose()
    {
        AppMap.Instance.dispose();
        AppMap.Instance.me = null;
        MeVo.ClearInstance();
        AppNet.uniq = 99;
        base.Dispose();
    }
}
