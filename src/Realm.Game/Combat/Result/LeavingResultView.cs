/*
 * Gives a result window its countdown and its way out. A subclass sets exitTime and draws the
 * number in ShowTime; Update lowers it once a second, and Exit closes the views before Leave quits
 * the dungeon. A negative exitTime means that only the button or a key leads out.
 */
namespace Realm.Game.Combat.Result;

/// <summary>A result that leads out of its dungeon: by its button, or a second after it has counted down to 0.</summary>
public abstract class LeavingResultView<T> : BaseView<T> where T : class, new()
{
    const int NoCountdown = -1;

    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("btn_continue")] protected Button btn_continue;

    readonly SecondBeat time = new(byRealTime: false);
    protected int exitTime = NoCountdown;

    protected abstract void ShowTime(int seconds);

    public override void Init() => btn_continue.onClick = _ => Exit();

    public override void Update()
    {
        base.Update();
        if (!btn_continue.Alive() || exitTime < 0 || !time.IsDue()) return;
        // With exitTime 2 the beats show 1, then 0, and the third one leaves.
        if (exitTime > 0) ShowTime(--exitTime);
        else Exit();
    }

    public void Exit()
    {
        exitTime = NoCountdown;
        ViewManager.CloseAllView();
        Leave();
    }

    protected virtual void Leave() => CopyMode.Instance.ApplyQuitCopy();

    public override void OnEscape() => btn_continue.PressByKey();
    public override void OnReturn() => btn_continue.PressByKey();

    public override void HandleBeforeCloseView()
    {
        exitTime = NoCountdown;
        base.HandleBeforeCloseView();
    }
}
