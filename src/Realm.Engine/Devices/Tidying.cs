namespace Realm.Engine.Devices;

/// <summary>
/// Collects what was thrown away while the program waits for its next frame. Left to itself, the runtime collects in the middle of the frame
/// that allocates most: one that opens a window, of which it must then copy all that has just been made.
/// </summary>
public static class Tidying
{
    /// <summary>
    /// After a collection, the runtime leaves room for at least four megabytes. From the first one on it is tidied, so that a window finds the
    /// other three free; from the third one on also where there is hardly time.
    /// </summary>
    const long Worthwhile = 1 << 20, Pressing = 3 << 20;

    /// <summary>What it takes at most, as a rule. Usually it is a third of this.</summary>
    const double Seconds = 0.004;

    static long tidied;

    /// <param name="seconds">How long nothing is to be done.</param>
    public static void Rest(double seconds)
    {
        long made = GC.GetTotalAllocatedBytes() - tidied;
        if (made < Worthwhile || seconds < Seconds && made < Pressing) return;
        GC.Collect(0);
        tidied = GC.GetTotalAllocatedBytes();
    }
}
