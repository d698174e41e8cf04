namespace Realm.Game.Ui;

/// <summary>Shown while the server looks for partners. Whoever opens it says what cancelling does, and closes it.</summary>
public sealed class MatchingView : BaseView<MatchingView>
{
    const double RefreshSeconds = 0.5;
    const int DotSteps = 4;

    public override string url => "UI/Public/MatchingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("time")]    UILabel matchTime;
    [Child("btn_cel")] Button btnCancel;

    Action? CancelMatchCallBack;
    double nextTime;
    (string? Words, int Dots) shown;

    /// <summary>The waiting text without its dots. It outlives the window: the last one that was set holds for later openings.</summary>
    public static string content { get => field ?? Word("MatchingView_100"); set; } = null!;

    public string cancelText
    {
        get;
        set
        {
            field = value;
            if (btnCancel.Alive()) btnCancel.text = value;
        }
    } = Word("MatchingView_200");

    public void OpenView(Action? callBack)
    {
        CancelMatchCallBack = callBack;
        OpenView();
    }

    public override void Init()
    {
        btnCancel.onClick = OnClickCancel;
        btnCancel.text = cancelText;
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => ShowWaiting();

    public override void DataUpdated(object sender, int code)
    {
        if (code == MapMode.CHANGE_MAP) CloseView();
    }

    public override void Update()
    {
        if (Platform.Clocks.Game > nextTime) ShowWaiting();
    }

    void ShowWaiting()
    {
        nextTime = Platform.Clocks.Game + RefreshSeconds;
        (string Words, int Dots) now = (content, (int)Platform.Clocks.Game % DotSteps);
        if (now.Words != shown.Words)
        {
            // The words stand still in the middle while the dots come and go.
            matchTime.text = now.Words;
            matchTime.Owner.LocalPosition = matchTime.Owner.LocalPosition with { X = -matchTime.width / 2f };
        }
        if (now != shown) matchTime.text = now.Words + new string('.', now.Dots);
        shown = now;
    }

    void OnClickCancel(SceneObject sender) => CancelMatchCallBack?.Invoke();

    /// <summary>The search must not go on unseen.</summary>
    public override void OnEscape()
    {
        if (CancelMatchCallBack != null) btnCancel.PressByKey();
        else CloseView();
    }
}
