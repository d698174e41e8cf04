/*
 * Checks that EarlyCompiler.Compile readies methods without running static initialisers. Strict
 * and Lax count in initialised when theirs run, and the runtime's count of compiled methods shows
 * whether the later calls had to compile anything.
 */
using System.Runtime;
using Realm.Engine.Diagnostics;

namespace Realm.Engine.Tests;

public sealed class EarlyCompilerTests
{
    static int initialised;

    readonly struct Mark(int value)
    {
        public readonly int Value = value;
    }

    class Strict
    {
        static Strict() => initialised++;

        public virtual int Answer() => Lax.Value;
    }

    static class Lax
    {
        public static readonly int Value = ++initialised;

        public static int Twice() => Doubled(new Mark(Value)).First.Value * 2;

        /// <summary>
        /// Generic over a struct, so it needs machine code made for Mark.
        /// </summary>
        static (T First, T Second) Doubled<T>(T one) => (one, one);
    }

    [Fact]
    public void Code_is_compiled_ahead_and_nothing_of_it_runs()
    {
        EarlyCompiler.Compile([typeof(Strict), typeof(Lax), typeof(Mark)]);
        Assert.Equal(0, initialised);

        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        new Strict().Answer();
        Lax.Twice();
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
    }
}
