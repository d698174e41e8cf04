/*
 * Times calls to replaceable methods against twins that have no slot. Measure sends three pairs of
 * loops through Compare, which runs the two sides in turn and prints the difference of their
 * medians. MeasureScripts then fills the slot of Calls.Called from a script and times the crossing
 * in both directions. Time yields the figures for both, in nanoseconds per call.
 */
using System.Diagnostics;
using Realm.Engine.Scripts;
using Realm.Weaver.Samples;

namespace Realm.Bench;

/// <summary>What the empty slot of a replaceable method adds to a call.</summary>
public static class Slots
{
    const int Many = 50_000_000;

    /// <summary>Prints one line for each kind of method; answers the nanoseconds added to an ordinary call.</summary>
    [Bench("slots", "what a replaceable method costs", OnlyByName = true)]
    public static double Measure()
    {
        var calls = new Calls();
        var shared = new Calls<string>();
        // The loops stand inside the lambdas, so that invoking the delegate is paid once for 50
        // million calls. Only this first difference is returned; the other lines are just printed.
        var added = Compare("a call", () => { for (var i = 0; i < Many; i++) calls.Called(i); }, () => { for (var i = 0; i < Many; i++) calls.CalledWithout(i); });
        Compare("an inlined accessor", () => { for (var i = 0; i < Many; i++) calls.Inlined += i; }, () => { for (var i = 0; i < Many; i++) calls.InlinedWithout += i; });
        Compare("a call in a generic class", () => { for (var i = 0; i < Many; i++) shared.Called(i); }, () => { for (var i = 0; i < Many; i++) shared.CalledWithout(i); });
        MeasureScripts(calls);
        return added;
    }

    static void MeasureScripts(Calls calls)
    {
        const int count = 300_000;
        using var host = new ScriptHost(typeof(Calls).Assembly);
        host.Run("replace(class 'Calls', 'Called', function(self, by) return by end)", "bench");
        // The loop runs within the script, so C# enters it once for 300,000 calls back. It calls
        // the twin without a slot, which keeps the replacement above out of this figure.
        var back = (ScriptFunction)host.Run($"return function(calls) for i = 1, {count} do calls:CalledWithout(i) end end", "bench")[0]!;
        var (into, from) = (new double[9], new double[9]);
        // Runs -2 and -1 are thrown away. Nine remain, so index 4 of the sorted times is the
        // median.
        for (var run = -2; run < into.Length; run++)
        {
            var (a, b) = (Time(() => { for (var i = 0; i < count; i++) calls.Called(i); }, count), Time(() => back.Run(calls), count));
            if (run >= 0) (into[run], from[run]) = (a, b);
        }
        host.Run("replace(class 'Calls', 'Called', nil)", "bench");
        Array.Sort(into);
        Array.Sort(from);
        Console.WriteLine($"filled slot, into the script {into[4] / 1000:0.00} µs, a call from the script {from[4] / 1000:0.00} µs");
    }

    static double Compare(string what, Action with, Action without)
    {
        var (slow, fast) = (new double[9], new double[9]);
        for (var run = -2; run < slow.Length; run++)       // the first runs only let the JIT finish
        {
            var (a, b) = (Time(with, Many), Time(without, Many));
            if (run >= 0) (slow[run], fast[run]) = (a, b);
        }
        Array.Sort(slow);
        Array.Sort(fast);
        var added = slow[4] - fast[4];
        Console.WriteLine($"empty slot, {what,-26} {added,6:0.00} ns more than {fast[4]:0.00} ns");
        return added;
    }

    static double Time(Action calls, int count)
    {
        var start = Stopwatch.GetTimestamp();
        calls();
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds / count;
    }
}
