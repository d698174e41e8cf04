/*
 * Finds each static method that carries a BenchAttribute and runs one by name, or all that are not
 * marked OnlyByName. Without an argument it starts itself again for each bench, one after another,
 * and gathers the exit codes. The exit code is 0 when the budgets held, 1 when one did not, and 2
 * for an unknown name.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Realm.Bench;

// One measurement with "-- NAME", all of them without an argument. Run a Release build on a quiet machine.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// The name is the key, so two benches with the same name make this throw at the start.
var benches = (
    from type in typeof(BenchAttribute).Assembly.GetTypes()
    from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
    let bench = method.GetCustomAttribute<BenchAttribute>()
    where bench != null
    orderby bench.Name
    select (Bench: bench, Method: method)).ToDictionary(found => found.Bench.Name);

if (args.Length == 0)
{
    Console.WriteLine($"{RuntimeInformation.FrameworkDescription}, {Environment.ProcessorCount} processors\n");
    Console.WriteLine($"{"",-56}{"median",12}{"budget",12}{"allocated",16}");
    // Count, unlike Any, goes on after a failure, so each bench still runs and prints its line.
    return benches.Values.Where(found => !found.Bench.OnlyByName).Count(found => !RunApart(found.Bench.Name)) == 0 ? 0 : 1;
}
if (benches.TryGetValue(args[0], out var chosen)) return Run(chosen.Bench, chosen.Method, args[1..]) ? 0 : 1;
Console.Error.WriteLine("The measurements:");
foreach (var (bench, _) in benches.Values) Console.Error.WriteLine($"  {bench.Name,-16}{bench.What}");
return 2;

// The game's features are static: what one measurement has loaded or compiled would flatter the next.
static bool RunApart(string name)
{
    using var process = Process.Start("dotnet", [typeof(BenchAttribute).Assembly.Location, name]);
    process.WaitForExit();
    return process.ExitCode == 0;
}

static bool Run(BenchAttribute bench, MethodInfo method, string[] words)
{
    object?[] arguments =
        [.. method.GetParameters().Select(parameter => parameter.ParameterType == typeof(string[]) ? words : Type.Missing)];
    // An exception of the bench comes out as itself, not wrapped in one of reflection.
    object result = method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
    // A bench that returns a bool has judged and printed for itself; only a pair of time and bytes
    // is held against the attribute here.
    if (result is not (double milliseconds, long bytes)) return result is not false;
    double kilobytes = bytes / 1024.0;
    bool held = milliseconds <= bench.Milliseconds && (bench.Kilobytes == 0 || kilobytes <= bench.Kilobytes);
    string mark = held ? "" : "   over";
    Console.WriteLine($"{bench.What,-56}{milliseconds,9:0.00} ms{bench.Milliseconds,9:0.#} ms{kilobytes,13:#,0.0} KB{mark}");
    return held;
}
