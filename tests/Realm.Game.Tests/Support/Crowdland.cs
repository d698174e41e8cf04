using Realm.Engine.Models;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.Net;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;

namespace Realm.Game.Tests.Support;

/// <summary>The flat ground of <see cref="Actor"/> with the real registry, the layer of names and bars, and a wire that notes what is sent.</summary>
public abstract class Crowdland : IDisposable
{
    readonly ISocket before = AppNet.gameNet;
    readonly SentRequests wire = new();

    /// <summary>What was sent of one command of module 4, without its code.</summary>
    protected List<string> Sent(int command) => [.. wire.Sent.Where(line => line.StartsWith($"04{command:X2}")).Select(line => line[4..])];
    protected IEnumerable<string> AllSent => wire.Sent;
    protected void Forget() => wire.Sent.Clear();

    readonly List<string> failures = [];

    /// <summary>The one failure that the test has asked for.</summary>
    protected string TakeFailure()
    {
        string failure = Assert.Single(failures);
        failures.Clear();
        return failure;
    }

    void Note(string message, string trace, LogKind kind)
    {
        if (kind == LogKind.Exception) failures.Add($"{message}\n{trace}");
    }

    protected Crowdland()
    {
        Log.Written += Note;
        Actor.Reset();
        string content = Path.Combine(GameData.RepoRoot, "artifacts", "content");
        var package = new PackageFiles(content, content).Open("UI/Hud/Widget/HudView");
        var layer = new SceneObject("hudview") { Layer = Layers.UI };
        var hud = layer.Add<HudView>();
        hud.MountPoint = new SceneObject("mountpoint", layer);
        hud.LoadHudViewCallBack(PackagedObject.Read(package, package.AssetNames[0]).Make());
        AppNet.gameNet = wire;
        MonsterDisplay.publicIdelSpeakTime = MonsterDisplay.publicFightSpeakTime = 0;
        MapParser.Instance._isChange = false;
        MapMode.Instance.IsChangingScene = MapMode.Instance.IsFirstInToScene = false;
    }

    public virtual void Dispose()
    {
        AppMap.Instance.DisposeObjectList();
        AppMap.Instance.ClearList();
        AppMap.Instance.me = null;
        MonsterMgr.Instance.Clear();
        PlayerMgr.instance.stop();
        PlayerMgr.instance.Clear();
        AppNet.gameNet = before;
        MapParser.Instance.NeedSyn = false;
        Log.Written -= Note;
        GC.SuppressFinalize(this);
        Assert.Empty(failures);
    }

    protected static void Wait(float seconds)
    {
        for (int frame = (int)MathF.Round(seconds * 30); frame > 0; frame--)
        {
            Platform.Frame();
            AppMap.Instance.Render(Platform.Clocks.Delta);
        }
    }

    /// <summary>Gives a display a body that knows all movements, as if it had been loaded.</summary>
    protected static T Dress<T>(T display) where T : ActionDisplay
    {
        display.LoadModelCallBack(Actor.Body().ToTemplate().Clone(), null, display.GetVo()!.ClothUrl, display.GetVo()!.Mapping, false);
        // Players show themselves when their head has come.
        display.body!.Active = true;
        return display;
    }

    protected static MeDisplay Me(float x = 5.1f)
    {
        var vo = MeVo.instance;
        (vo.X, vo.Y, vo.Hp, vo.CurHp, vo.Speed) = (x, 1.1f, 100, 100, 3650);
        DisplayCreater.CreateMe(vo, null, true);
        return Dress(AppMap.Instance.me!);
    }

    protected static MonsterDisplay Monster(uint id, float x = 8.1f, ulong hp = 100)
    {
        var vo = new MonsterVo { Id = id, monsterId = 1, X = x, Y = 1.1f, Hp = hp, CurHp = hp };
        var display = DisplayCreater.CreateMonster(vo, isScene: true, MonsterMgr.Instance.LoadMonsterCallBack)!;
        return display.body.Alive() ? display : Dress(display);
    }

    /// <summary>A message as it comes from the server.</summary>
    protected static NetData Message(IMessage message)
    {
        var bytes = Realm.Protocol.Wire.Body(message).AsSpan();
        var data = new NetData(bytes.Length);
        bytes.CopyTo(data.GetBuffer());
        return data;
    }
}
