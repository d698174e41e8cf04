/*
 * Sample targets for the weaver: methods, constructors, accessors and types whose signatures and
 * bodies take different paths through its rules and its rewriting. Methods covers signatures and
 * control flow, Registry generic statics, and Lazy the moment of static initialisation, which it
 * makes visible by adding a step to Order. Entry, Point, INamed and Named show how records,
 * structs, interfaces and explicit implementations are treated.
 */
using Realm.Core.Slots;

namespace Realm.Weaver.Samples;

/// <summary>A method of every kind that the weaver meets.</summary>
public class Methods
{
    public readonly List<string> Steps = [];
    int secret = 7;

    public Methods() => Steps.Add("made");
    /// <summary>
    /// Leaves by the early return, the try or the catch, so a constructor's slot has several ways
    /// to the end to cover. "007" adds "7" and "x" adds "x"; a number too large for int throws.
    /// </summary>
    public Methods(string step)
    {
        if (step == "")
            return;
        try { Steps.Add(int.Parse(step).ToString()); }
        catch (FormatException) { Steps.Add(step); }
    }

    public int Level { get; set; } = 1;
    public string Title { get; init; } = "";
    public event Action? Changed;
    public void Change() => Changed?.Invoke();

    public int Add(int a, int b) => a + b;
    public string Add(string a, string b) => a + b;
    public static long Twice(long value) => value * 2;
    public void Nothing() { }
    public int Many(byte a, short b, int c, long d, float e, double f) => a + b + c + (int)d + (int)e + (int)f;
    public DayOfWeek Day(DateTime date, DayOfWeek? other) => other ?? date.DayOfWeek;
    public (int, string) Pair(in (int Number, string Text) pair) => (pair.Number + 1, pair.Text);

    /// <summary>
    /// With "go north now" and from 3, head is "north", length 5, from 9 and the result true. The
    /// next call takes "now", sets from to 0 and returns false.
    /// </summary>
    public bool Split(string text, ref int from, out string head, out int length)
    {
        var at = text.IndexOf(' ', from);
        head = at < 0 ? text[from..] : text[from..at];
        length = head.Length;
        from = at + 1;
        return at >= 0;
    }

    public T Same<T>(T value) => value;
    public List<T> Listed<T>(T first, params T[] more) where T : notnull => [first, .. more];

    public int LastInTry(string text)
    {
        try { return int.Parse(text); }
        catch (FormatException) { throw new ArgumentException(text); }
    }

    /// <summary>
    /// Runs nothing until enumerated, so a replacement stands in for making the sequence, not for
    /// its single steps.
    /// </summary>
    public IEnumerable<int> Count(int to)
    {
        for (var i = 1; i <= to; i++)
            yield return i;
    }

    public async Task<int> Later(int value)
    {
        await Task.Yield();
        return value;
    }

    /// <summary>
    /// The lambda reads secret when it is called, not when it is made; while secret is 7,
    /// Adder(3)(4) gives 7.
    /// </summary>
    public Func<int, int> Adder(int with) => value => value + with + secret - 7;

    int Hidden(int value) => value + secret;
    public int CallHidden(int value) => Hidden(value);

    protected virtual string Name() => "methods";
    public string CallName() => Name();

    // No slot: a script can't hold these arguments, or the author asked for none.
    public int Sum(ReadOnlySpan<int> values) { var sum = 0; foreach (var value in values) sum += value; return sum; }
    public ref int Inside(int[] values) => ref values[0];
    public unsafe int First(int* values) => *values;
    [Irreplaceable] public int Fixed() => 1;
    [Irreplaceable] public int FixedToo { get; set; } = 2;
}

/// <summary>Slots of a generic class are those of each closed type.</summary>
public class Registry<T> where T : new()
{
    /// <summary>
    /// Registry&lt;int&gt; and Registry&lt;string&gt; each have their own count and instance.
    /// </summary>
    static int made;
    static T? instance;
    public static T Instance => instance ??= new T();
    public static int Made => made;
    public Registry() => made++;
    public virtual string Describe(T item) => $"{typeof(T).Name} {item}";
}

/// <summary>Initialised when its data is first used, not when a method is first called.</summary>
public static class Lazy
{
    /// <summary>
    /// Touch doesn't read this field, so calling it need not run Start. An explicit static
    /// constructor would change that.
    /// </summary>
    public static readonly List<string> Log = Start();
    public static int Touch() => 1;
    static List<string> Start() { Started = true; return []; }
    static bool Started { set => Order.Add("started"); }
}

public static class Order
{
    static readonly List<string> steps = [];
    public static void Add(string step) => steps.Add(step);
    public static int Count => steps.Count;
}

/// <summary>
/// Generated members such as ToString get no slot, but the accessors of Id and Text do.
/// </summary>
public record Entry(int Id, string Text);

public struct Point(int x)
{
    public int X = x;
    public void Move(int by) => X += by;
}

public interface INamed
{
    string Name { get; }
    string Greet() => "Hello " + Name;
}

public sealed class Named : INamed
{
    string INamed.Name => "named";
}
