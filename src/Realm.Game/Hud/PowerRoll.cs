namespace Realm.Game.Hud;

/// <summary>Counts a gain of power up: in nine equal steps and the rest, a small one point by point.</summary>
public sealed class PowerRoll
{
    const float StepSeconds = 0.05f;
    const int EqualSteps = 9;

    long gain;
    int times;
    double nextStep;

    /// <summary>How much of the gain has been counted.</summary>
    public long Shown { get; private set; }
    public bool IsOver => Shown >= gain;

    public void Start(long gain) => (this.gain, Shown, times, nextStep) = (gain, 0, 0, 0);

    /// <summary>Counts on when it is time; true when it did.</summary>
    public bool Step()
    {
        if (IsOver || Platform.Clocks.Game < nextStep) return false;
        nextStep = Platform.Clocks.Game + StepSeconds;
        Shown += gain < EqualSteps ? 1 : times++ < EqualSteps ? gain / EqualSteps : gain % EqualSteps;
        return true;
    }
}
