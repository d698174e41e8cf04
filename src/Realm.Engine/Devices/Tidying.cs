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

    /// <summary>Large arrays have room of their own. When it is used up, the runtime collects everything.</summary>
    const long ManyLarge = 10 << 20;

    /// <summary>What it takes at most, as a rule. Usually it is a third of this.</summary>
    const double Seconds = 0.004, SecondsForAll = 0.01;

    /// <summary>After so many turns without much that is new, no window is on its way in: a late picture is not noticed.</summary>
    const int Calm = 20;

    static long tidied;
    static int turns;
    static bool wantsAll;

    /// <param name="seconds">How long nothing is to be done.</param>
    public static void Rest(double seconds)
    {
        long made = GC.GetTotalAllocatedBytes() - tidied;
        bool all = wantsAll && seconds >= SecondsForAll && ++turns > Calm;
        if (!all && (made < Worthwhile || seconds < Seconds && made < Pressing)) return;
        GC.Collect(all ? GC.MaxGeneration : 0);
        (tidied, turns) = (GC.GetTotalAllocatedBytes(), 0);
        wantsAll = Large(GCKind.Any) - Large(GCKind.FullBlocking) > ManyLarge;
    }

    /// <summary>Bytes of large arrays after the last collection of a kind.</summary>
    static long Large(GCKind last)
    {
        const int Generation = 3;
        var arrays = GC.GetGCMemoryInfo(last).GenerationInfo[Generation];
        return arrays.SizeAfterBytes - arrays.FragmentationAfterBytes;
    }
}
