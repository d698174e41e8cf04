namespace Realm.Game.Ui.Rewards;

/// <summary>
/// The seconds after which a window closes by itself. Each window has its own, and it also runs while there is nothing to show it on.
/// </summary>
public sealed class CloseCountdown
{
    int timer;

    /// <summary>What was shown last: it begins one below the seconds and stands at 0 for the last one.</summary>
    public int Left { get; private set; }

    /// <summary>Replaces a run that is under way.</summary>
    public void Start(int seconds, Action show, Action end)
    {
        Stop();
        Left = seconds;
        Step();

        void Step()
        {
            if (Left == 0)
            {
                end();
                return;
            }
            Left--;
            timer = Platform.Timers.After(1, Step, Main.Session);
            show();
        }
    }

    public void Stop() => Platform.Timers.Cancel(timer);
}
