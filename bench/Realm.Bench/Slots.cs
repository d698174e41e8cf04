using System.Diagnostics;
using Realm.Weaver.Samples;

namespace Realm.Bench;

/// <summary>What the empty slot of a replaceable method adds to a call.</summary>
public static class Slots
{
    const int Calls = 50_000_000;

    /// <summary>Prints one line for each kind of method; answers the nanoseconds added to an ordinary call.</summary>
    public static double Measure()
    {
        var calls = new Calls();
        var shared = new Calls<string>();
        var added = Compare("a call", () => { for (var i = 0; i < Calls; i++) calls.Called(i); }, () => { for (var i = 0; i < Calls; i++) calls.CalledWithout(i); });
        Compare("an inlined accessor", () => { for (var i = 0; i < Calls; i++) calls.Inlined += i; }, () => { for (var i = 0; i < Calls; i++) calls.InlinedWithout += i; });
        Compare("a call in a generic class", () => { for (var i = 0; i < Calls; i++) shared.Called(i); }, () => { for (var i = 0; i < Calls; i++) shared.CalledWithout(i); });
        return added;
    }

    static double Compare(string what, Action with, Action without)
    {
        var (slow, fast) = (new double[9], new double[9]);
        for (var run = -2; run < slow.Length; run++)       // the first runs only let the JIT finish
        {
            var (a, b) = (Time(with), Time(without));
            if (run >= 0) (slow[run], fast[run]) = (a, b);
        }
        Array.Sort(slow);
        Array.Sort(fast);
        var added = slow[4] - fast[4];
        Console.WriteLine($"empty slot, {what,-26} {added,6:0.00} ns more than {fast[4]:0.00} ns");
        return added;
    }

    static double Time(Action calls)
    {
        var start = Stopwatch.GetTimestamp();
        calls();
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds / Calls;
    }
}
