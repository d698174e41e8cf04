namespace Realm.Journeys;

// Waiting: for what happens, and only where nothing else tells, for a time.
public abstract partial class Journey
{
    const double Patience = 100, ShortPatience = 10, LongestPraise = 20;

    /// <summary>The longest frame with which the heartbeat, which looks at the clock every thirty frames, still comes in time.</summary>
    const float LongFrame = 0.16f;

    protected void Frames(int count)
    {
        for (; count > 0; count--) Frame();
    }

    protected void Wait(double seconds) => Frames((int)Math.Ceiling(seconds * Clocks.FramesPerSecond));

    /// <summary>Lets minutes go by in long frames that nobody sees; the player stays signed in. For hours there is <see cref="Away"/>.</summary>
    protected void Pass(TimeSpan time)
    {
        Frames(Consequence);
        float length = Venue.Shared == null ? LongFrame : (float)Conductor.Frame;
        for (double left = time.TotalSeconds; left > 0; left -= length) Step(length);
        Frames(Settling);
    }

    /// <summary>Waits until something holds.</summary>
    protected void Until(Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "", double seconds = Patience) =>
        Until(holds, () => what.Replace("() => ", ""), seconds);

    protected void Until(Func<bool> holds, Func<string> what, double seconds = ShortPatience)
    {
        for (double frames = seconds * Clocks.FramesPerSecond; !holds(); frames--)
        {
            if (frames <= 0) throw new JourneyException($"it never came to this: {what()}");
            Frame();
        }
    }

    /// <summary>Waits a little until a value is the wanted one, and tells what it was otherwise.</summary>
    protected void Expect<T>(Func<T> value, T wanted, [CallerArgumentExpression(nameof(value))] string what = "") =>
        Until(() => EqualityComparer<T>.Default.Equals(value(), wanted), () => $"{what.Replace("() => ", "")} is {wanted}; it is {value()}");

    /// <summary>Something must not happen for a while.</summary>
    protected void Never(Func<bool> happens, double seconds = 3, [CallerArgumentExpression(nameof(happens))] string what = "")
    {
        for (double frames = seconds * Clocks.FramesPerSecond; frames > 0; frames--)
        {
            Require(!happens(), $"it came to this: {what.Replace("() => ", "")}");
            Frame();
        }
    }

    /// <summary>Something must hold now.</summary>
    protected static void Require(bool holds, [CallerArgumentExpression(nameof(holds))] string otherwise = "")
    {
        if (!holds) throw new JourneyException($"this failed: {otherwise}");
    }
}
