/*
 * Offers an exit and a retry button, and passes each press to the action that the caller gave.
 * Both ways of opening store their arguments first, since Init reads the delay to build the exit
 * button and HandleAfterOpenView reads the tip. The retry button is hidden for a dead player, or
 * when a tip comes without a retry action.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>A defeat for any feature. It does nothing itself, and does not close: that is up to the actions that it is given.</summary>
public sealed class CopyFailView2 : BaseView<CopyFailView2>
{
    const int WithTips = 1;
    static readonly Vector3 Alone = new(-9, -126, 0);

    public override string url => "UI/Copy/CopyFailView2.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool MustStay => true;

    [Child("panel/button_exit")]  Button btn_exit;
    [Child("panel/button_reTry")] Button btn_retry;
    [Child("panel/tip")]          UILabel lab_tip;

    int delay, openType;
    Action? leave, retry;
    string tip = "";

    /// <param name="delay">Seconds after which it leaves by itself; 0 = never.</param>
    public void OpenView(int delay, Action? leave, Action? retry)
    {
        (this.delay, this.leave, this.retry) = (delay, leave, retry);
        OpenView();
    }

    public void OpenViewWithTips(int delay, Action? leave, Action? retry, string tip)
    {
        (this.tip, openType) = (tip, WithTips);
        // Tip and openType are set before this call, because it opens the view at once.
        OpenView(delay, leave, retry);
    }

    public override void Init()
    {
        btn_retry.onClick = OnRetry;
        if (delay > 0)
        {
            // The countdown button takes the place of the plain one on the same scene object. It
            // needs the plain button's label and sprites, so they are handed over before Remove,
            // and onClick is set only after the swap, on whichever button remains.
            var (plain, counting) = (btn_exit, btn_exit.Owner.Add(new ButtonCountDown()));
            counting.SetInitLabel(plain.label!, plain.background, plain.highLight, plain.disable, Word("CopyFailView2_100"), delay);
            plain.Remove();
            btn_exit = counting;
        }
        btn_exit.onClick = OnExit;
        if (AppMap.Instance.me is { IsDie: true }) OfferExitOnly();
    }

    public override void HandleAfterOpenView()
    {
        if (openType != WithTips) return;
        (lab_tip.Owner.Active, lab_tip.text) = (true, tip);
        if (retry == null) OfferExitOnly();
    }

    // The tip is not for the next caller.
    public override void HandleBeforeCloseView()
    {
        openType = 0;
        base.HandleBeforeCloseView();
    }

    void OfferExitOnly() => (btn_retry.Owner.Active, btn_exit.Owner.LocalPosition) = (false, Alone);

    void OnExit(SceneObject go) => leave?.Invoke();
    void OnRetry(SceneObject go) => retry?.Invoke();

    /// <summary>
    /// The key retries while that button is shown, and exits otherwise.
    /// </summary>
    public override void OnReturn() => (btn_retry.Owner.Active ? btn_retry : btn_exit).PressByKey();
}
