/*
 * Shows the time, experience and spirit gathered by meditation, and lets the player start, stop or
 * collect it. On opening it draws what MeditationMode already holds; fresh numbers come later as
 * an event. The buttons send requests through MeditationControl, and the labels follow when the
 * mode changes.
 */
namespace Realm.Game.Modules.HangUp.Meditating;

/// <summary>What meditation has built up, to be collected as it is or, for a price, twice over.</summary>
public sealed class MeditationView : BaseView<MeditationView>
{
    const uint MinutesADiamond = 10;

    public override string url => "UI/Meditation/MeditationView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override bool isDestroy => true;

    [Child("big")]          SceneObject big;
    [Child("big/btnClose")] Button btnCross;
    [Child("big/slider")]   UISlider slider;
    [Child("big/btnStop")]  Button btnStop;
    [Child("big/btnFree")]  Button btnFree;
    [Child("big/btnGold")]  Button btnGold;
    [Child("small")]        SceneObject small;
    [Child("small/btnOK")]  Button btnOK;

    static MeditationMode Mode => MeditationMode.Instance;
    static MeditationControl Control => MeditationControl.Instance;

    /// <summary>While the hero meditates the server tells by itself how far it has come.</summary>
    public override void OpenView()
    {
        if (!Mode.IsOnMeditation) Control.GetMeditationInfo();
        base.OpenView();
    }

    public override void Init()
    {
        Unfold(null);
        (btnCross.onClick, btnOK.onClick, btnStop.onClick, btnGold.onClick) = (OnClickClose, Unfold, OnClickStop, OnClickPaid);
        btnFree.onClick = _ => Control.GetReward(MeditationControl.Free);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        SetStopLab(Mode.IsOnMeditation);
        SetInfo(Mode.MeditationInfo);
    }

    /// <summary>
    /// Both events redraw the stop button, because new information can make the time full and lock
    /// it. Only UPDATE_INFO carries the message; UPDATE_STATE carries a bool.
    /// </summary>
    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        SetStopLab(Mode.IsOnMeditation);
        if (code == MeditationMode.UPDATE_INFO) SetInfo(param as MeditationInfoMsg_83_1);
    }

    public void SetStopLab(bool isOnMeditation) =>
        (btnStop.text, btnStop.isEnabled) =
            (isOnMeditation ? Word("MeditationView_100") : Word("MeditationView_200"), !MeditationMode.IsFull);

    public void SetInfo(MeditationInfoMsg_83_1? info)
    {
        // Before the first answer there is nothing to write yet.
        if (info == null) return;
        Write(TimeUtil.GetTimeHhmm2(info.time), "big/slider/time", "small/time");
        Write(RoleMode.Instance.GetWorldExpAdd(info.exp).ToString("N0"), "big/exp", "small/exp");
        Write(info.spirit.ToString("N0"), "big/item", "small/item");
        // Without the cast the whole-number division would give 0 until the time is full; 21600 s
        // gives 0.5.
        slider.value = (float)info.time / MeditationMode.FullTime;
        // One diamond for each ten minutes begun, counted in whole minutes: 605 s are 10 minutes
        // and show 1, 660 s are 11 and show 2, less than 60 s show 0, and the full 43200 s show
        // 72.
        btnGold.text = ((info.time / 60 + (MinutesADiamond - 1)) / MinutesADiamond).ToString();
    }

    /// <summary>
    /// The big and the small panel get the same text, so each path has to exist in the window.
    /// </summary>
    void Write(string text, params ReadOnlySpan<string> paths)
    {
        foreach (string path in paths) FindInChild<UILabel>(path)!.text = text;
    }

    void Unfold(SceneObject? go) => (big.Active, small.Active) = (true, false);

    static void OnClickStop(SceneObject go)
    {
        if (Mode.IsOnMeditation) Control.CallStopMeditation();
        else Control.CallStartMeditation();
    }

    /// <summary>
    /// The alert quotes the price from the button, as SetInfo last wrote it.
    /// </summary>
    void OnClickPaid(SceneObject go) => ConfirmMgr.Instance.ShowOkCancelAlert(
        Word("MeditationView_300", btnGold.text, $"[d248fa]{Word("MeditationView_400")}[-]"), "OK",
        static () => Control.GetReward(MeditationControl.Paid));

    public override void OnReturn() => btnFree.PressByKey();
}
