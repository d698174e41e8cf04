/*
 * Greets with speech and a shining button, and closes on a click or after 10 seconds of real time.
 * Both ways pass through HandleBeforeCloseView, which on the first closing of the run schedules
 * the main quest, and then runs callBack. Only a click reports the newbie step.
 */
namespace Realm.Game.Hud;

/// <summary>Greets a new character, and then sends it on its first quest.</summary>
public sealed class WelcomeView : BaseView<WelcomeView>
{
    const string Greeting = "100001", Shine = "30075";
    const int WelcomeStep = 10040;
    const float StaySeconds = 10, QuestDelay = 0.3f;

    /// <summary>It has not closed yet in this run. The window itself is made anew each time.</summary>
    static bool first = true;

    public override string url => "UI/Main/WelcomeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("Panel/mask")]         UIWidgetContainer mask;
    [Child("Panel/btn_go")]       Button btn_go;
    [Child("Panel/btn_go/shine")] EffectSlot effectGo;

    /// <summary>Runs when it closes.</summary>
    public Action? callBack;
    double closeTime;

    public override void Init()
    {
        SoundMgr.Instance.PlaySpeechAudio(Greeting);
        // Mask and button share a handler, so a click beside the button counts as well.
        mask.onClick = btn_go.onClick = OnClickGo;
    }

    public override void HandleAfterOpenView()
    {
        MeVo.instance.showWelcome = true;
        effectGo.Play(Shine);
        closeTime = Platform.Clocks.Real + StaySeconds;
    }

    public override void Update()
    {
        if (Platform.Clocks.Real > closeTime) CloseView();
    }

    public override void OnReturn() => btn_go.PressByKey();

    void OnClickGo(SceneObject go)
    {
        StatisLog.SendNewbieStep(WelcomeStep);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // The delay runs on the session because the window is destroyed on closing; BeginMainQuest
        // is static and needs nothing from it.
        if (first) Main.Session.After(QuestDelay, BeginMainQuest);
        // Being static, the flag survives the window, so later greetings start no quest.
        first = false;
        callBack?.Invoke();
        base.HandleBeforeCloseView();
    }

    [OutlivesWindow]
    public static void BeginMainQuest() => TaskNavigator.Instance.OnClickTask(TaskType.Main);
}
