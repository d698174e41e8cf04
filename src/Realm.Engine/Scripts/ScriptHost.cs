using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using KeraLua;

namespace Realm.Engine.Scripts;

/// <summary>
/// Answers the bytes of a module, or nothing to let the next loader try. May change the name to the one under which
/// errors name the file.
/// </summary>
public delegate byte[]? ScriptLoader(ref string name);

/// <summary>
/// The environment in which the scripts run. They reach every class of the given assemblies by name and can replace
/// its methods. Everything happens on the thread that made the environment.
/// </summary>
/// <remarks>
/// A failure of the client must never leave a callback as an error of the script engine: that would jump across the
/// runtime's own frames and end the program sooner or later. So callbacks answer whether they succeeded, and the
/// functions around them in Prelude.lua raise the error.
/// </remarks>
public sealed partial class ScriptHost : IDisposable
{
    readonly struct Shared(object value, ScriptMembers members)
    {
        public readonly object Value = value;
        public readonly ScriptMembers Members = members;
        public object? Target => Members.IsStatic ? null : Value;
    }

    /// <summary>In millions of steps: about half a second.</summary>
    const int LongestRun = 100;

    readonly Lua main = new(openLibs: true) { Encoding = Encoding.UTF8 };
    readonly int thread = Environment.CurrentManagedThreadId;
    readonly ScriptClasses classes;
    readonly List<LuaFunction> callbacks = [];          // the engine keeps only their addresses
    readonly List<Shared> objects = [];
    readonly List<ScriptMethods> methods = [];
    readonly Stack<int> free = [];
    readonly Dictionary<object, int> numbers = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<IntPtr, WeakReference<object>> values = [];
    readonly ConcurrentQueue<int> letGo = [];
    readonly int userdata, traceback, newMetatable, newMethod, getEntry, setEntry;
    Lua current;
    Exception? cause;
    volatile bool closed;

    /// <summary>How many calls of the client are running in each other, and how far the first of them has come, in millions of steps.</summary>
    int runs, stretches;

    /// <summary>Asked in this order for every module that a script requires.</summary>
    public List<ScriptLoader> Loaders { get; } = [];

    public ScriptHost(params Assembly[] assemblies)
    {
        classes = new(assemblies);
        current = main;
        main.NewTable();
        Offer("get", Get);
        Offer("set", Set);
        Offer("call", CallMethods);
        Offer("invoke", Invoke);
        Offer("length", state => { Push(state, Count(ObjectAt(state, 1))); return 1; });
        Offer("equal", state => { Push(state, Equals(Read(state, 1), Read(state, 2))); return 1; });
        Offer("text", state => { Push(state, ObjectAt(state, 1)?.ToString() ?? ""); return 1; });
        Offer("each", state => { Push(state, Each(ObjectAt(state, 1)).GetEnumerator()); return 1; });
        Offer("next", Next);
        Offer("class", state => { Push(state, classes.Find(TextAt(state, 1), [.. Rest(state, 2).Select(type => type as Type ?? throw new ArgumentException("a generic class is closed with classes"))])); return 1; });
        Offer("replace", Replace);
        Offer("load", LoadModule);
        Offer("log", state => { Log.Info(TextAt(state, 1)); return 0; });
        Offer("collect", Collect);
        Offer("tired", state => { Push(state, ++stretches > LongestRun); return 1; });
        using var prelude = new BinaryReader(typeof(ScriptHost).Assembly.GetManifestResourceStream("scripts/prelude")!);
        if (main.LoadBuffer(prelude.ReadBytes((int)prelude.BaseStream.Length), "=prelude") != LuaStatus.OK)
            throw new InvalidOperationException(main.ToString(-1, false));
        main.Insert(1);
        if (main.PCall(1, 6, 0) != LuaStatus.OK)
            throw new InvalidOperationException(main.ToString(-1, false));
        setEntry = main.Ref(LuaRegistry.Index);
        getEntry = main.Ref(LuaRegistry.Index);
        newMethod = main.Ref(LuaRegistry.Index);
        newMetatable = main.Ref(LuaRegistry.Index);
        traceback = main.Ref(LuaRegistry.Index);
        userdata = main.Ref(LuaRegistry.Index);
    }

    // ---- what the client uses ----

    /// <summary>Runs a piece of script and answers its results.</summary>
    /// <exception cref="ScriptException">It cannot be read, or it failed.</exception>
    public object?[] Run(string chunk, string name) => Run(Encoding.UTF8.GetBytes(chunk), name);

    public object?[] Run(byte[] chunk, string name)
    {
        var state = Enter();
        int top = state.GetTop();
        state.RawGetInteger(LuaRegistry.Index, traceback);
        if (state.LoadBuffer(chunk, "@" + name) != LuaStatus.OK)
        {
            string mistake = state.ToString(-1, false);
            state.SetTop(top);
            throw new ScriptException(mistake, "");
        }
        return Finish(state, top, 0);
    }

    /// <summary>A global value of the scripts, or nothing.</summary>
    public object? this[string global]
    {
        get
        {
            var state = Enter();
            state.RawGetInteger(LuaRegistry.Index, (long)LuaRegistryIndex.Globals);
            state.PushString(global);
            state.RawGet(-2);
            var value = Read(state, -1);
            state.Pop(2);
            return value;
        }
    }

    /// <summary>Lets go of what the client no longer needs from the scripts, and the scripts from the client.</summary>
    public void Step()
    {
        var state = Enter();
        while (letGo.TryDequeue(out int number)) state.Unref(LuaRegistry.Index, number);
        state.GarbageCollector(LuaGC.Step, 100);
    }

    /// <summary>Objects of the client that scripts still hold.</summary>
    public int HeldObjects => objects.Count - free.Count;

    public void Dispose()
    {
        if (closed) return;
        closed = true;
        main.Dispose();
    }

    Lua Enter()
    {
        if (Environment.CurrentManagedThreadId != thread)
            throw new InvalidOperationException("Scripts run on the main thread only; this call comes from another one.");
        ObjectDisposedException.ThrowIf(closed, this);
        return current;
    }

    // ---- functions and tables of the scripts ----

    internal void LetGo(int number)
    {
        if (!closed) letGo.Enqueue(number);
    }

    internal object?[] Call(ScriptReference function, object?[] arguments)
    {
        var state = Enter();
        int top = state.GetTop();
        if (!state.CheckStack(arguments.Length + 10)) throw new ScriptException("The scripts call too deeply.", "");
        state.RawGetInteger(LuaRegistry.Index, traceback);
        function.Push(state);
        foreach (var argument in arguments) Push(state, argument);
        return Finish(state, top, arguments.Length);
    }

    /// <summary>Calls what stands above the error handler on the stack.</summary>
    object?[] Finish(Lua state, int top, int arguments)
    {
        if (runs++ == 0) stretches = 0;
        var status = state.PCall(arguments, -1, top + 1);
        runs--;
        if (status != LuaStatus.OK)
        {
            var error = Read(state, -1);
            state.SetTop(top);
            throw Failure(error);
        }
        int count = state.GetTop() - top - 1;
        var results = count == 0 ? [] : new object?[count];
        for (int i = 0; i < count; i++) results[i] = Read(state, top + 2 + i);
        state.SetTop(top);
        return results;
    }

    ScriptException Failure(object? error)
    {
        string text = error as string ?? $"The script raised {ScriptValues.Name(error)} as an error";
        int trace = text.IndexOf("\nstack traceback:", StringComparison.Ordinal);
        string message = trace < 0 ? text : text[..trace];
        // The script may have caught that failure and gone on to another one.
        var inner = cause != null && message.EndsWith(Describe(cause), StringComparison.Ordinal) ? cause : null;
        cause = null;
        return new(message, trace < 0 ? "" : text[(trace + 1)..] + "\n", inner);
    }

    static string Describe(Exception error) => error is ScriptException or ArgumentException ? error.Message : $"{error.GetType().Name}: {error.Message}";

    internal object? GetEntry(ScriptReference table, object key)
    {
        var state = Enter();
        int top = state.GetTop();
        state.RawGetInteger(LuaRegistry.Index, traceback);
        state.RawGetInteger(LuaRegistry.Index, getEntry);
        table.Push(state);
        Push(state, key);
        return Finish(state, top, 2)[0];
    }

    internal void SetEntry(ScriptReference table, object key, object? value)
    {
        var state = Enter();
        int top = state.GetTop();
        state.RawGetInteger(LuaRegistry.Index, traceback);
        state.RawGetInteger(LuaRegistry.Index, setEntry);
        table.Push(state);
        Push(state, key);
        Push(state, value);
        Finish(state, top, 3);
    }

    internal List<KeyValuePair<object, object?>> Entries(ScriptReference table)
    {
        var state = Enter();
        int top = state.GetTop();
        var entries = new List<KeyValuePair<object, object?>>();
        table.Push(state);
        state.PushNil();
        while (state.Next(top + 1))
        {
            entries.Add(new(Read(state, -2)!, Read(state, -1)));
            state.Pop(1);
        }
        state.SetTop(top);
        return entries;
    }

    public ScriptTable NewTable()
    {
        var state = Enter();
        state.NewTable();
        var table = (ScriptTable)Read(state, -1)!;
        state.Pop(1);
        return table;
    }
}
