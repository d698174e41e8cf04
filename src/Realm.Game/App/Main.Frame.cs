using System.Globalization;
using System.Text.Json.Nodes;
using Realm.Engine.Devices;
using Realm.Game.App.Scripts;

namespace Realm.Game.App;

// The one step of the game in each frame.
public sealed partial class Main
{
    const int TaskPeriod = 29;

    /// <summary>Logic frames a second, and between two looks at the heartbeat.</summary>
    public int targetFrame = 30;

    /// <summary>Frames between two steps of the managers.</summary>
    public static int frameGap = 2;

    /// <summary>A switch for developers; everything is loaded from packages all the same.</summary>
    public static int RESOURCE_LOAD_MODE = 1;

    /// <summary>Whether silence of the server counts as a lost connection; the server decides.</summary>
    public static bool CheckHeartBeat = true;

    /// <summary>Frames a second, over the last one.</summary>
    public static float FPS { get; private set; }
    static double _lastRealTime;

    public bool connected, isInit, isMainInit, isHeartBeatError;

    /// <summary>Game time at which the features were created.</summary>
    public float connectTime;

    /// <summary>A part of the step. It is named, so that a failure tells where it comes from, and ends this part only.</summary>
    readonly record struct Part(string Name, Action Run);

    static readonly Part[] always =
    [
        new(nameof(GameUtils.ListenScreenDir), GameUtils.ListenScreenDir),
        new(nameof(StoryActionMgr), static () => StoryActionMgr.Instance.AutoStep()),
        new(nameof(ServerTime), ServerTime.Update),
        new(nameof(AppMap), () => AppMap.Instance.Render(Platform.Clocks.Delta)),
        new(nameof(FPS), MeasureFrames),
    ];

    static readonly Part[] managers =
    [
        new(nameof(GameDownLoadingManager), () => GameDownLoadingManager.instance.DownLoad()),
        new(nameof(PlayerMgr), () => PlayerMgr.Instance.execute()),
        new(nameof(MonsterMgr), () => MonsterMgr.Instance.execute()),
        new(nameof(TrapSpawnMgr), () => TrapSpawnMgr.instance.execute()),
        new(nameof(NpcMgr), () => NpcMgr.Instance.execute()),
        new(nameof(ViewManager), ViewManager.Update),
        new(nameof(BuffMode), () => BuffMode.Instance.Update()),
        new(nameof(ClickEventHandler), ClickEventHandler.Update),
        new(nameof(MapElemsMgr), () => MapElemsMgr.Instance.execute()),
        new(nameof(HeadInfoItemManager), () => HeadInfoItemManager.Instance.Update()),
    ];

    static readonly Part errorLog = new(nameof(QVLog), QVLog.UploadLog), effects = new(nameof(EffectMgr), () => EffectMgr.Instance.Update());

    protected override void Step()
    {
        Run(always);
        if (!isMainInit) return;
        if (isPaused != Platform.Window.Minimised) OnApplicationPause(isPaused = !isPaused);
        Run(errorLog);
        DeveloperKeys();
        if (connected && !isInit)
        {
            connectTime = (float)Platform.Clocks.Game;
            initApp();
        }
        else
        {
            Connection();
            int frame = Platform.Clocks.FrameCount;
            if (frame % frameGap == 0) Run(managers);
            if (frame % TaskPeriod == 0) CoroutineManager.CheckUnUseCoroutine();
        }
        Run(effects);
        checkQuitClick();
        MyXLua.Tick();
    }

    static void Run(params ReadOnlySpan<Part> parts)
    {
        foreach (var part in parts)
        {
            try { part.Run(); }
            catch (Exception error) { Log.Exception(error, $"frame step {part.Name}"); }
        }
    }

    static void MeasureFrames()
    {
        double now = Platform.Clocks.Real;
        if (now > _lastRealTime) FPS = Math.Min((float)(1 / (now - _lastRealTime)), Platform.Pacer.PicturesPerSecond);
        _lastRealTime = now;
    }

    void Connection()
    {
        AppNet.gameNet.Update();
        KeepAsking();
        // What has been announced in this frame waits until the features are there to hear it.
        if (!connected || !isInit) return;
        if (Platform.Clocks.FrameCount % targetFrame == 0)
        {
            if (CheckHeartBeat && LoginControl.Instance.CheckTimeOut())
            {
                isHeartBeatError = true;
                AppNet.gameNet.close();
                NetworkInfoView.Instance.SetDisConnect();
            }
            else LoginControl.Instance.SendHeartMsg();
        }
        doHandler();
    }

    /// <summary>For whoever works on the game.</summary>
    static void DeveloperKeys()
    {
        if (!AppStart.IsDebug()) return;
        // The console has the keys while it is open, but for this one.
        if (GMView.Instance.IsOpened ? Platform.Input.WentDown(Key.Grave) : Platform.Input.WasPressed(Key.Grave))
        {
            if (GMView.Instance.IsOpened) GMView.Instance.CloseView();
            else GMView.Instance.OpenView();
        }
        if (Platform.Input.WasPressed(Key.F4)) NewCalling.ShowName();
        if (!Platform.Input.WasPressed(Key.E) || !Platform.Input.IsHeld(Key.LeftControl)) return;
        RESOURCE_LOAD_MODE = RESOURCE_LOAD_MODE % 2 + 1;
        MyDebug.LogError(RESOURCE_LOAD_MODE == 1 ? "当前为assetbundle加载模式" : "当前为resource加载模式");
    }

    UIInput? typedIn;

    /// <summary>
    /// Escape closes what lies on top; where nothing can be closed it asks whether to leave the game. Return does the main thing there.
    /// In a text field Escape only ends the typing, but for the console, which is for nothing else, and Return belongs to the field if that has a use for it.
    /// </summary>
    public void checkQuitClick()
    {
        var (input, field) = (Platform.Input, typedIn);
        typedIn = UIEvents.selectedObject?.Get<UIInput>();
        if (!UIEvents.enabled) return;
        if (field is null or { multiLine: false, onSubmit: null } && (input.WentDown(Key.Enter) || input.WentDown(Key.PadEnter)))
        {
            // With Alt it switches to the full screen.
            if (!input.IsDown(Key.LeftAlt) && !input.IsDown(Key.RightAlt)) ViewManager.Return();
        }
        else if ((field == null ? input.WasPressed(Key.Escape) : GMView.Instance.IsOpened && input.WentDown(Key.Escape)) && !ViewManager.Escape())
        {
            // A question that is still on its way to the screen would be lost unanswered.
            if (ConfirmMgr.Instance.GetConfirmView(0) is not { IsAsking: true }) ShowQuitView("");
        }
    }

    /// <summary>What a channel wants to know when the player leaves.</summary>
    static string ExitReport() => new JsonObject
    {
        ["roleId"] = MeVo.instance.Id.ToString(CultureInfo.InvariantCulture),
        ["serverId"] = MeVo.instance.serverId,
        ["serverName"] = LoginMode.Instance.serverName,
        ["roleName"] = MeVo.instance.Name,
        ["level"] = MeVo.instance.Level,
    }.ToJsonString();
}
