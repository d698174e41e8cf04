using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Ui.Layout;
using Realm.Game.Combat.Visual;
using Realm.Game.Common.Vo;
using Realm.Game.Config;
using Realm.Game.Hud;
using Realm.Game.Login;
using Realm.Game.Resources;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Tables;

namespace Realm.Cases;

/// <summary>
/// What every case is played on, in the program, the tests and the measurements alike: the real windows, tables and texts, all Controls
/// made and all functions open; no actors and no server. The platform must have been started, and the texts read.
/// </summary>
public sealed class CaseStage
{
    /// <summary>The server's time when a case begins: Saturday, 1 March 2025, noon.</summary>
    public const int Now = 1_740_830_400;

    const int LongestWait = 20 * Clocks.FramesPerSecond, QuietFrames = 3, NotFound = 404;
    const float CameraTilt = 10, Hundredths = 100;
    static readonly Engine.Assets.Color32 Backdrop = Engine.Assets.Color32.Rgb(0x5E7F6B);

    readonly Dictionary<uint, object> limits;
    readonly HashSet<object> services;
    readonly HashSet<SceneObject> scenery;
    readonly TaskHandle[] lasting;
    string? sceneryUrl;
    /// <summary>Counts and switches that windows and Modes keep for the whole run, as they were at the start.</summary>
    readonly (FieldInfo Field, object? Value)[] statics;

    /// <param name="more">Where else windows stand: tests bring their own.</param>
    public CaseStage(params Assembly[] more)
    {
        Classes = new(more);
        // The same frames in every run, however fast the disk is.
        Platform.Workers.Inline = true;
        Layouts.Word = LanguageManager.GetWord;
        AppNet.gameNet = new NoServer();
        WebRequest.Stand = call => call.Address.StartsWith("http", StringComparison.Ordinal) ? new(NotFound, []) : null;
        var windows = WindowStage.Build(UIRoot.Template().Clone());
        for (int frame = 0; !windows.IsReady; frame++)
        {
            if (frame == LongestWait) throw new IOException("the content does not load; the log says why");
            Platform.Frame();
        }
        Settle();
        // Dark windows and their curtains would not show on black.
        new SceneObject("backdrop").Add(new Camera { Background = Backdrop, LayerMask = 0, Depth = int.MinValue });
        Platform.Steps.Components += Step;
        limits = new(BaseDataMgr.instance.GetTable(nameof(SysGuideLimitVo)));
        services = [.. Classes.Living.Where(one => one is not (IView or IMode))];
        DropWindows();
        lasting = [.. Platform.Tasks.Running];
        statics = [.. Classes.All.Where(type => type.IsAssignableTo(typeof(IView)) || type.IsAssignableTo(typeof(IMode)))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field is { IsLiteral: false, IsInitOnly: false, FieldType.IsValueType: true })
                .Select(field => (field, field.GetValue(null)))];
        scenery = [.. Nodes(Platform.Scene.Root)];
    }

    public GameClasses Classes { get; }

    /// <summary>Runs one logic frame; who measures puts a watch around it.</summary>
    public static void Frame() => UIHand.Frame();

    /// <summary>Of the game's own step, what windows need.</summary>
    static void Step()
    {
        ServerTime.Update();
        EffectMgr.Instance.Update();
        AppNet.main.checkQuitClick();
    }

    /// <summary>Nothing is left of the last case: the game logs out, and what a logout spares is dropped too.</summary>
    public void Reset()
    {
        CloseLayout();
        ConfirmMgr.Instance.CloseAll();
        Classes.Forget(LoginMode.Instance);
        AppNet.main.ClearData(clearSocket: false);
        Game.App.Scripts.MyXLua.Stop();
        // Among them is the one that unloads: the next case will want the same packages.
        foreach (var task in Platform.Tasks.Running.Except(lasting).ToArray()) task.Stop();
        Settle();
        ViewManager.Forget();
        DropWindows();
        foreach (var node in Added().ToArray()) node.Destroy();
        foreach (var one in Classes.Living.ToArray())
            if (!services.Contains(one) && !Main.Controls.Contains(one) && !Main.Modes.Contains(one)) Classes.Forget(one);
        Platform.Timers.CancelAll();
        foreach (var (field, value) in statics) field.SetValue(null, value);
        Platform.Preferences.DeleteAll();
        Platform.Random = new Random(1);
        Log.Forget();

        MessageManager.Init();
        MapMode.Instance.IsChangingScene = false;
        // A countdown that was dropped with its window has not given the pointer back.
        Camera.Of(Layers.UI)!.EventMask = -1;
        LeaveMap();
        ServerTime.Instance = new() { Timestamp = Now };
        ServerTime.SetMilliSecond(Now * 1000L);
        UseLimits(Lifted);
        // What a Control asks for as soon as it is made is no part of the case.
        var server = AppNet.gameNet;
        AppNet.gameNet = new NoServer();
        foreach (var control in Classes.Controls) GameClasses.InstanceOf(control);
        AppNet.gameNet = server;
        Settle();
        // Windows take their steps in every second frame.
        Frames(Platform.Clocks.FrameCount % Main.frameGap);
    }

    void DropWindows()
    {
        foreach (var view in Classes.Living.OfType<IView>().ToArray())
        {
            view.gameObject?.Destroy();
            Classes.Forget(view);
        }
    }

    /// <summary>Windows find the records, the people and the scenery of a map; nobody walks there, and it is not drawn.</summary>
    internal void EnterMap(uint id)
    {
        if (BaseDataMgr.instance.GetMapVo(id) == null) throw new FormatException($"there is no map {id}");
        var map = MapParser.Instance;
        map.MapGameObject?.Destroy();
        LeaveMap();
        MeVo.instance.mapId = map.MapId = id;
        map.Phase = 1;
        map.CacheMapTypes(reset: false);
        map.npcs.AddRange(map.mapDataVo?.elements.Where(element => element.itemType == ItemTypeConstant.NPC) ?? []);
        string url = map.GetSceneUrl(map.SceneId);
        // Its pictures are as large as several screens, and few cases stand on the same map.
        if (url != sceneryUrl) AssetManager.Instance.ReleaseCachedAssets(sceneryUrl);
        AssetManager.Instance.LoadAsset<SceneObject>(sceneryUrl = url, scenery => scenery?.Clone().Name = "Map");
        Settle();
        map.ResetLayer();
        if (map is not { FarLayer1: { } ground, mapDataVo: { } data }) return;
        // Where the game's camera would put it.
        ground.LocalAngles = new(CameraTilt, 0, 0);
        ground.Position = (ground.Right * data.offsetX + ground.Up * data.offsetY) / Hundredths;
    }

    static void LeaveMap()
    {
        var map = MapParser.Instance;
        (map.MapId, map.mapDataVo) = (0, null);
        map.CacheMapTypes(reset: true);
        map.npcs.Clear();
        map.ResetLayer();
    }

    /// <summary>Functions open as the tables say, for the rest of this case.</summary>
    internal void KeepLimits() => UseLimits(limit => limit);

    void UseLimits(Func<SysGuideLimitVo, SysGuideLimitVo> change)
    {
        var table = BaseDataMgr.instance.GetTable(nameof(SysGuideLimitVo));
        foreach (var (id, limit) in limits) table[id] = change((SysGuideLimitVo)limit);
        OpenLevelLimitManager.ClearDicData();
    }

    /// <summary>No condition, and no lesson at the first opening.</summary>
    static SysGuideLimitVo Lifted(SysGuideLimitVo limit)
    {
        var lifted = new SysGuideLimitVo();
        foreach (var field in GameClasses.FieldsOf(typeof(SysGuideLimitVo))) field.SetValue(lifted, field.GetValue(limit));
        (lifted.lvl, lifted.taskid, lifted.day, lifted.vip, lifted.transfer, lifted.guide) = (0, 0, 0, 0, 0, []);
        return lifted;
    }

    /// <summary>The topmost objects that have come since the stage was built.</summary>
    internal IEnumerable<SceneObject> Added() => scenery.SelectMany(node => node.Children).Where(node => !scenery.Contains(node));

    internal static IEnumerable<SceneObject> Nodes(SceneObject root) => root.Children.SelectMany(Nodes).Prepend(root);

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) Frame();
    }

    /// <summary>Runs until nothing is loading and no window is on its way in or out.</summary>
    public void Settle()
    {
        for (int quiet = 0, frame = 0; quiet < QuietFrames; frame++)
        {
            if (frame >= LongestWait && Busy is { } what)
            {
                Log.Error($"{what} does not end");
                return;
            }
            Frame();
            quiet = Busy == null ? quiet + 1 : 0;
        }
    }

    static string? Busy =>
        FadeView.Instance.IsFadingOut ? "the fading of a picture"
        : Platform.Loads.WaitingCount > 0 || Platform.Workers.Pending > 0 ? "the loading of packages"
        : ViewManager.LoadingViews is [var view, ..] ? $"the loading of {view.GetType().Name}"
        : TopMaskView.Instance.IsOpened ? "the tween of a window" : null;

    /// <summary>Shows a layout as it was authored, with no code behind it.</summary>
    public void ShowLayout(string address)
    {
        CloseLayout();
        var file = Platform.Folders.Packages.Open(address).Load<FileData>();
        Layout = Layouts.Read(file.Text, file.Name).Clone(ViewTree.go);
        Layout.GetOrAdd<UIPanel>();
        Layout.SetLayer(Layers.UI);
        Layout.GetOrAdd<UIFitScreen>().Fit();
    }

    internal SceneObject? Layout { get; private set; }

    internal void CloseLayout()
    {
        Layout?.Destroy();
        Layout = null;
    }

    /// <summary>Plays a case from its beginning, without any check.</summary>
    /// <returns>What it is about; nothing if that stayed shut.</returns>
    /// <exception cref="CaseException">A line cannot be played.</exception>
    /// <param name="afresh">Otherwise it is played on top of all that has happened.</param>
    public SceneObject? Show(CaseFile file, Action<CaseLine>? beforeLine = null, bool afresh = true)
    {
        if (afresh) Reset();
        var player = new CasePlayer(this, file, beforeLine);
        player.Play();
        return player.Shown;
    }
}
