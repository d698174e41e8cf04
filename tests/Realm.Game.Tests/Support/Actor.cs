using Realm.Engine.Models;
using Realm.Engine.Packages;

namespace Realm.Game.Tests.Support;

/// <summary>A flat stretch of ground, and an actor on it whose body knows all movements and has the real action data.</summary>
sealed class Actor : ActionDisplay
{
    /// <summary>Rows of ground: feet stand at 1.1, in the middle of row 5.</summary>
    public const int Ground = 5;

    /// <summary>What its clips told, and where a death or a walk ended.</summary>
    public readonly List<string> Told = [];
    public int Deaths;

    static readonly (string Name, float Length, bool Loop)[] clips =
    [
        ("idel", 1, true), ("run", 0.6f, true), ("attack1", 0.5f, false), ("attack2", 0.5f, false), ("attack3", 0.6f, false), ("attack4", 0.75f, false),
        ("skill1", 0.85f, false), ("hit", 0.3f, false), ("hitfly", 0.5f, false), ("die", 1, false), ("float", 0.8f, true), ("jump", 0.5f, false),
        ("falling", 0.5f, true), ("fall", 0.3f, false), ("climb", 0.9f, true), ("idel_city", 2, true),
    ];

    public static void Reset()
    {
        GameData.Reset();
        string content = System.IO.Path.Combine(GameData.RepoRoot, "artifacts", "content");
        ActionMgr.initActData(new PackageFiles(content, content).Open("Xml/ActData").Load<FileData>().Bytes);
        MapParser.Instance.mapDataVo = new() { tileCol = 100, tileRow = 40, tiles = new byte[100, 40] };
        MapParser.Instance.NeedSyn = false;
        for (int x = 0; x < 100; x++) MapParser.Instance.mapDataVo.tiles[x, Ground] = TileConstant.walk;
    }

    public static void Tile(int x, int y, byte value) => MapParser.Instance.mapDataVo!.tiles![x, y] = value;

    public static Actor Stand(float x = 5.1f, BaseRoleVo? vo = null)
    {
        vo ??= new PlayerVo { Type = DisplayType.ROLE };
        (vo.Id, vo.ModelID, vo.X, vo.Y, vo.Hp, vo.CurHp, vo.Speed) = (7, "1", x, 1.1f, 100, 100, 3650);
        var actor = new Actor();
        actor.Create(vo, null, false, true);
        actor.Dress();
        actor.Wait(0.1f);
        return actor;
    }

    /// <summary>A body without a picture that knows all movements.</summary>
    public static ModelData Body() => new()
    {
        Name = "body", Nodes = [new("box", -1, new(0, 0.9f, 0), Quaternion.Identity, new(0.6f, 1.8f, 0.6f))], Parts = [],
        Clips = [.. clips.Select(clip => new ClipData { Name = clip.Name, Length = clip.Length, Loop = clip.Loop, Tracks = [] })],
    };

    public SceneObject Dress()
    {
        var made = Body().ToTemplate().Clone();
        made.Get<ClipPlayer>()!.Told += (_, told) => Told.Add(told.Name);
        LoadModelCallBack(made, null, null, null, false);
        return made;
    }

    public override void DoDeath()
    {
        Deaths++;
        Death();
    }

    public void Wait(float seconds)
    {
        for (int frame = (int)MathF.Round(seconds * 30); frame > 0; frame--)
        {
            Platform.Frame();
            Update(Platform.Clocks.Delta);
        }
    }

    /// <summary>Path points as the server writes them, by tile column.</summary>
    public static List<PPath> Way(params int[] columns) =>
        [.. columns.Select(column => new PPath { x = (ushort)(column * 20 + 10), y = Ground * 20 + 10 })];
}
