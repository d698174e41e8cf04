using System.Diagnostics;

namespace Realm.Engine.Time;

/// <summary>
/// The clocks of one frame. None stands in for another: real time ignores the time scale, game time follows it,
/// the fixed clock goes in whole steps. Tests move them by hand through <see cref="Platform.Frame"/>.
/// </summary>
public sealed class Clocks
{
    /// <summary>Logic frames a second; the game's counters and periods are written in frames.</summary>
    public const int FramesPerSecond = 30;

    /// <summary>Seconds since the start, not scaled. Double: a float grows too coarse after some hours.</summary>
    public double Real { get; private set; }

    /// <summary>Seconds of game time since the start; follows <see cref="Scale"/>.</summary>
    public double Game { get; private set; }

    /// <summary>Game time in whole steps of a thirtieth of a second, whatever the frames last.</summary>
    public double Fixed => Math.Floor(Game * FramesPerSecond + 1e-3) / FramesPerSecond;

    /// <summary>Length of this logic frame in game time.</summary>
    public float Delta { get; private set; }

    /// <summary>Length of this logic frame in real time.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Number of this logic frame, 1 for the first.</summary>
    public int FrameCount { get; private set; }

    public float Scale { get; set; } = 1;

    /// <summary>The device's own clock, UTC; tests replace it.</summary>
#pragma warning disable RS0030 // the one place that asks the machine
    public Func<DateTimeOffset> Device { get; set; } = () => DateTimeOffset.Now;
#pragma warning restore RS0030

    /// <summary>
    /// Real seconds that this logic frame has taken so far. The only clock that moves within a frame, for work that is done in
    /// slices and to find out what is slow; tests replace it.
    /// </summary>
#pragma warning disable RS0030 // the other place that asks the machine
    public Func<double> Spent { get; set; }
    long began = Stopwatch.GetTimestamp();

    public Clocks() => Spent = () => Stopwatch.GetElapsedTime(began).TotalSeconds;

    internal void Advance(float seconds, double lost)
    {
        began = Stopwatch.GetTimestamp();
#pragma warning restore RS0030
        FrameCount++;
        RealDelta = seconds;
        Delta = seconds * Scale;
        Real += RealDelta + lost;
        Game += Delta;
    }
}
