/*
 * Blocks input while a request or load runs. Its opening methods pass through Open, which stores
 * type, time limit and text before the base opening, since HandleAfterOpenView builds the display
 * from those fields. That step hides the panel and starts a timer that reveals it after the grace
 * time; Update then turns the rings and watches the time limit. Closing cancels the timer and
 * gives locked buttons back.
 */
namespace Realm.Game.Ui;

/// <summary>
/// The busy sign: takes all touches until an answer is there, and shows itself when that takes longer than half a second. It
/// closes by itself in the end.
/// </summary>
[OutlivesLogout]
public class WaitingView : BaseView<WaitingView>
{
    public delegate void ClickCallback();

    const float ShortWait = 10, LongWait = 60, Grace = 0.5f;
    const int Busy = 1, TapPrompt = 2, Tip = 3;

    public override string url => "UI/Waiting/WaitingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool MustStay => true;

    [Child("mask")] Button mask;
    [Child("panel")] SceneObject go;
    [Child("panel/Waiting_nei")] SceneObject nei;
    [Child("panel/Waiting_wai")] SceneObject wai;
    [Child("panel/content")] UILabel content;
    [Child("panel/tips")] UILabel tips;

    float _currentRotation, _autoCloseTime = ShortWait;
    double lastOpenTime;
    string? _txt, tip;
    Button[]? curButton;
    int openType = Busy, showId;
    ClickCallback? callback;

    /// <summary>The load that a window waits for.</summary>
    public AssetBundleLoader? loadProcess;

    public void OpenView(bool autoClose, string? txt) => Open(Busy, autoClose ? ShortWait : LongWait, txt);

    /// <summary>Shows nothing at first. The first tap brings up a hint, the second runs the callback.</summary>
    public void OpenView2(ClickCallback? callback)
    {
        this.callback = callback;
        Open(TapPrompt, ShortWait, _txt);
    }

    /// <summary>
    /// Time limit and text carry over from the last opening: 10 seconds after a close, but still 60
    /// if a long wait is open.
    /// </summary>
    public void OpenTip(string? tip)
    {
        this.tip = tip ?? Word("WaitingView_100");
        Open(Tip, _autoCloseTime, _txt);
    }

    /// <summary>Buttons whose request is on its way cannot be pressed until the sign closes.</summary>
    public void DelayOpenView(params Button[] buttons)
    {
        // Releases the buttons of an earlier call first; once curButton is replaced, nothing here
        // would enable them again.
        Unlock();
        curButton = buttons;
        foreach (var button in buttons) UIWidgetContainer.SetButtonEnabled(button, false);
        OpenView(true, null);
    }

    void Open(int type, float seconds, string? txt)
    {
        (openType, _autoCloseTime, _txt) = (type, seconds, txt);
        base.OpenView();
    }

    public override void Init()
    {
        tips.Owner.Active = false;
        mask.onClick = OnClickMask;
        _currentRotation = 0;
    }

    public override void HandleAfterOpenView()
    {
        go.Active = false;
        // Without this, reopening within the grace time would let the older timer show the panel
        // too early.
        Platform.Timers.Cancel(showId);
        showId = Opening.After(Grace, ShowPanel);
        content.text = _txt ?? "";
        tips.text = tip ?? Word("WaitingView_100");
        nei.Active = openType != TapPrompt;
        wai.Active = openType is not (TapPrompt or Tip);
        tips.Owner.Active = openType == Tip;
        lastOpenTime = Platform.Clocks.Game;
    }

    void ShowPanel()
    {
        showId = 0;
        // The panel may have been destroyed while the timer ran.
        if (go.Alive()) go.Active = true;
    }

    public override void HandleBeforeCloseView()
    {
        Platform.Timers.Cancel(showId);
        showId = 0;
        base.HandleBeforeCloseView();
    }

    public override void Update()
    {
        // Also skips the time limit: a tap prompt keeps nei inactive, so it does not run out here.
        if (!nei.Alive() || !nei.ActiveInTree) return;
        _currentRotation = (_currentRotation + 5) % 360;
        nei.LocalAngles = new(0, 0, _currentRotation);
        wai.LocalAngles = new(0, 0, -_currentRotation);
        // Counted from opening, grace included: opened at 100 with a limit of 10, it closes at the
        // first step after 110.
        if (Platform.Clocks.Game - lastOpenTime > _autoCloseTime) CloseView();
    }

    void OnClickMask(SceneObject sender)
    {
        if (openType != TapPrompt) return;
        // Visible tips mark the first tap as done; each opening as a tap prompt hides them again.
        if (!tips.Owner.Active)
        {
            go.Active = tips.Owner.Active = true;
            return;
        }
        var call = callback;
        // Cleared before the call, so that further taps do not repeat it and a callback set during
        // the call survives.
        callback = null;
        call?.Invoke();
    }

    public override void CloseView()
    {
        _autoCloseTime = ShortWait;
        Unlock();
        base.CloseView();
    }

    void Unlock()
    {
        foreach (var button in curButton ?? [])
            if (button.Alive()) UIWidgetContainer.SetButtonEnabled(button, true);
        curButton = null;
    }
}
