namespace Realm.Engine.Devices;

/// <summary>Decides how many logic frames a turn of the program runs, and how far it has come toward the next one.</summary>
public sealed class Pacer
{
    /// <summary>A late turn runs at most this many logic frames in a row; what is then still missing, game time loses.</summary>
    public const int MostInARow = 3;
    public const double FrameSeconds = 1.0 / Clocks.FramesPerSecond;

    double owed;

    /// <summary>Seconds that the last turn was too late to make up for. Game time does without them, real time does not.</summary>
    public double Lost { get; private set; }

    /// <summary>How often the player sees a new picture, over the last few; as many as logic frames where nothing is drawn.</summary>
    public float PicturesPerSecond { get; set; } = Clocks.FramesPerSecond;

    /// <summary>
    /// Set while a loading or update screen covers the world: logic frames then follow each other without a pause, each with
    /// its true length, so that long chains of steps cost what they cost and no more.
    /// </summary>
    public bool Unpaced { get; set; }

    /// <summary>From 0 to 1: how much of the time to the next logic frame has gone.</summary>
    public float Progress => (float)Math.Clamp(owed / FrameSeconds, 0, 1);

    /// <summary>Seconds until a logic frame is due.</summary>
    public double Rest => Math.Max(0, FrameSeconds - owed);

    /// <summary>Adds the time since the last turn; answers the logic frames that are due.</summary>
    public int Advance(double seconds)
    {
        owed += Math.Max(0, seconds);
        Lost = 0;
        // A hair's breadth early is on time, or a steady screen would now and then show a frame twice.
        int due = (int)(owed / FrameSeconds + 0.02);
        if (due > MostInARow)
        {
            Lost = owed - MostInARow * FrameSeconds;
            owed = 0;
            return MostInARow;
        }
        owed -= due * FrameSeconds;
        return due;
    }

    /// <summary>Forgets the time that went by, after a stretch without pacing.</summary>
    public void Reset() => owed = 0;
}
