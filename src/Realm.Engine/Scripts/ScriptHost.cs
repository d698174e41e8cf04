using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using KeraLua;
using Realm.Core.Slots;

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
/// functions around them in <see cref="Prelude"/> raise the error.
/// </remarks>
public sealed class ScriptHost : IDisposable
{
    readonly struct Shared(object value, ScriptMembers members)
    {
        public readonly object Value = value;
        public readonly ScriptMembers Members = members;
        public object? Target => Members.IsStatic ? null : Value;
    }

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
        if (main.LoadBuffer(Encoding.UTF8.GetBytes(Prelude), "=prelude") != LuaStatus.OK)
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

    const string Prelude = """
        local raw = ...
        local error, setmetatable, tostring, select, concat = error, setmetatable, tostring, select, table.concat
        local get, set, call, invoke, length, equal, text, each, next, collect =
            raw.get, raw.set, raw.call, raw.invoke, raw.length, raw.equal, raw.text, raw.each, raw.next, raw.collect

        -- Called last of all, so that level 2 is the script's own line.
        local function finish(ok, ...)
            if ok then return ... end
            local message, level = ...
            error(message, level)
        end

        local function newMetatable(name)
            local methods = {}
            local function got(key, ok, value, isMethod)
                if isMethod then methods[key] = value end
                if ok then return value end
                error(value, 3)
            end
            return {
                __name = name,
                __metatable = false,
                __index = function(object, key)
                    local method = methods[key]
                    if method then return method end
                    return got(key, get(object, key))
                end,
                __newindex = function(object, key, value) return finish(set(object, key, value)) end,
                __call = function(object, ...) return finish(invoke(object, ...)) end,
                __len = function(object) return finish(length(object)) end,
                __eq = function(a, b) return finish(equal(a, b)) end,
                __tostring = function(object) return finish(text(object)) end,
                __pairs = function(object)
                    local entries = finish(each(object))
                    return function() return finish(next(entries)) end
                end,
                __gc = collect,
            }
        end

        local function newMethod(number)
            return function(...) return finish(call(number, ...)) end
        end

        function class(...) return finish(raw.class(...)) end
        function replace(...) return finish(raw.replace(...)) end
        function print(...)
            local parts = {}
            for i = 1, select('#', ...) do parts[i] = tostring((select(i, ...))) end
            return finish(raw.log(concat(parts, '\t')))
        end

        -- Files, programs and libraries of this machine are none of the scripts' business; modules come from the client.
        local traceback = debug.traceback
        os = { time = os.time, date = os.date, clock = os.clock, difftime = os.difftime }
        debug = { traceback = traceback }
        io, dofile, loadfile = nil, nil, nil
        package.loaded.io, package.loaded.os, package.loaded.debug = nil, os, debug
        package.loadlib, package.searchpath, package.path, package.cpath = nil, nil, '', ''
        local load = raw.load
        package.searchers = { package.searchers[1], function(name) return finish(load(name)) end }

        return setmetatable({}, { __mode = 'v' }), traceback, newMetatable, newMethod,
            function(t, key) return t[key] end, function(t, key, value) t[key] = value end
        """;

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
        if (state.PCall(arguments, -1, top + 1) != LuaStatus.OK)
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

    // ---- values ----

    void Push(Lua state, object? value)
    {
        switch (value)
        {
            case null: state.PushNil(); break;
            case bool truth: state.PushBoolean(truth); break;
            case string text: state.PushString(text); break;
            case char letter: state.PushString(letter.ToString()); break;
            case int number: state.PushInteger(number); break;
            case float number: state.PushNumber(number); break;
            case double number: state.PushNumber(number); break;
            case decimal number: state.PushNumber((double)number); break;
            case ulong number: state.PushInteger(unchecked((long)number)); break;
            case long or uint or short or ushort or byte or sbyte: state.PushInteger(Convert.ToInt64(value)); break;
            case Enum member: state.PushInteger(Type.GetTypeCode(member.GetType()) == TypeCode.UInt64 ? unchecked((long)Convert.ToUInt64(member)) : Convert.ToInt64(member)); break;
            case ScriptFunction function: function.Push(state); break;
            case ScriptTable table: table.Push(state); break;
            case Delegate { Target: ScriptFunction function } callback when ReferenceEquals(function.As(callback.GetType()), callback): function.Push(state); break;
            default: PushObject(state, value); break;
        }
    }

    void PushObject(Lua state, object value)
    {
        state.RawGetInteger(LuaRegistry.Index, userdata);
        bool hasIdentity = !value.GetType().IsValueType;
        if (hasIdentity && numbers.TryGetValue(value, out int number))
        {
            if (state.RawGetInteger(-1, number) == LuaType.UserData)
            {
                state.Remove(-2);
                return;
            }
            state.Pop(1);       // the scripts have dropped it, and its number is about to be collected
        }
        var shared = new Shared(value, ScriptMembers.Of(value));
        if (free.TryPop(out number)) objects[number] = shared;
        else
        {
            number = objects.Count;
            objects.Add(shared);
        }
        if (hasIdentity) numbers[value] = number;
        Marshal.WriteInt32(state.NewIndexedUserData(sizeof(int), 0), number);
        PushMetatable(state, shared.Members);
        state.SetMetaTable(-2);
        state.PushCopy(-1);
        state.RawSetInteger(-3, number);
        state.Remove(-2);
    }

    void PushMetatable(Lua state, ScriptMembers members)
    {
        if (!members.Metatables.TryGetValue(this, out var kept))
            members.Metatables.Add(this, kept = Make(state, newMetatable, members.Type.Name));
        state.RawGetInteger(LuaRegistry.Index, kept.Value);
    }

    void PushMethods(Lua state, ScriptMethods called)
    {
        if (!called.Functions.TryGetValue(this, out var kept))
        {
            methods.Add(called);
            called.Functions.Add(this, kept = Make(state, newMethod, methods.Count - 1));
        }
        state.RawGetInteger(LuaRegistry.Index, kept.Value);
    }

    StrongBox<int> Make(Lua state, int maker, object argument)
    {
        state.RawGetInteger(LuaRegistry.Index, maker);
        Push(state, argument);
        if (state.PCall(1, 1, 0) != LuaStatus.OK) throw new InvalidOperationException(state.ToString(-1, false));
        return new(state.Ref(LuaRegistry.Index));
    }

    object? Read(Lua state, int index)
    {
        switch (state.Type(index))
        {
            case LuaType.Boolean: return state.ToBoolean(index);
            case LuaType.Number:
                if (!state.IsInteger(index)) return state.ToNumber(index);
                // The client writes most of its numbers in 32 bits: a plain (int) cast must work where it takes any object.
                long number = state.ToInteger(index);
                return number == (int)number ? (object)(int)number : number;
            case LuaType.String: return state.ToString(index, false);
            case LuaType.UserData: return objects[Marshal.ReadInt32(state.ToUserData(index))].Value;
            case LuaType.Function: return Keep(state, index, static reference => new ScriptFunction(reference));
            case LuaType.Table: return Keep(state, index, static reference => new ScriptTable(reference));
            case LuaType.Thread: throw new ArgumentException("a coroutine cannot be passed to the client");
            default: return null;
        }
    }

    /// <summary>One object for one function or table, as long as the client holds it.</summary>
    object Keep(Lua state, int index, Func<ScriptReference, object> make)
    {
        var address = state.ToPointer(index);
        if (values.TryGetValue(address, out var known) && known.TryGetTarget(out var value)) return value;
        state.PushCopy(index);
        value = make(new(this, state.Ref(LuaRegistry.Index)));
        if (known == null) values[address] = new(value);
        else known.SetTarget(value);
        if (values.Count > 1000 && values.Count > 4 * lastSwept) Sweep();
        return value;
    }

    int lastSwept;

    void Sweep()
    {
        foreach (var (address, value) in values)
            if (!value.TryGetTarget(out _)) values.Remove(address);
        lastSwept = values.Count;
    }

    // ---- what the scripts call ----

    void Offer(string name, Func<Lua, int> body)
    {
        LuaFunction callback = pointer =>
        {
            var state = Lua.FromIntPtr(pointer);
            var outer = current;
            current = state;
            int top = state.GetTop();
            try
            {
                int count = body(state);
                // Only now: before, it would stand where an argument was left out.
                state.PushBoolean(true);
                if (count > 0) state.Insert(-count - 1);
                return count + 1;
            }
            catch (Exception error)
            {
                state.SetTop(top);
                cause = (error as ScriptException)?.InnerException ?? error;
                state.PushBoolean(false);
                state.PushString(Describe(error));
                state.PushInteger(error is ScriptException ? 0 : 2);        // that one names its own line already
                return 3;
            }
            finally { current = outer; }
        };
        callbacks.Add(callback);
        main.PushCFunction(callback);
        main.SetField(-2, name);
    }

    object? ObjectAt(Lua state, int index) => Read(state, index);

    string TextAt(Lua state, int index) => Read(state, index) as string ?? throw new ArgumentException($"a text is needed, not {ScriptValues.Name(Read(state, index))}");

    /// <summary>The arguments from an index on.</summary>
    object?[] Rest(Lua state, int first)
    {
        int count = state.GetTop() - first + 1;
        if (count <= 0) return [];
        var rest = new object?[count];
        for (int i = 0; i < count; i++) rest[i] = Read(state, first + i);
        return rest;
    }

    Shared SharedAt(Lua state, int index) => state.Type(index) == LuaType.UserData
        ? objects[Marshal.ReadInt32(state.ToUserData(index))]
        : throw new ArgumentException($"an object of the client is needed, not {ScriptValues.Name(Read(state, index))}");

    int Get(Lua state)
    {
        var shared = SharedAt(state, 1);
        var key = Read(state, 2);
        switch (key is string name ? shared.Members.Find(name) : null)
        {
            case ScriptMethods methods:
                PushMethods(state, methods);
                state.PushBoolean(true);        // the same for every object of the class, so it need not be asked for again
                return 2;
            case PropertyInfo { GetMethod: null } property: throw new ArgumentException($"{shared.Members.Type.Name}.{property.Name} can only be set");
            case PropertyInfo property: Push(state, property.GetValue(shared.Target)); break;
            case FieldInfo field: Push(state, field.GetValue(shared.Target)); break;
            case Type nested: Push(state, nested); break;
            default: Push(state, shared.Members.GetEntry(shared.Value, key)); break;
        }
        return 1;
    }

    int Set(Lua state)
    {
        var shared = SharedAt(state, 1);
        object? key = Read(state, 2), value = Read(state, 3);
        switch (key is string name ? shared.Members.Find(name) : null)
        {
            case PropertyInfo { SetMethod: not null } property: property.SetValue(shared.Target, ScriptValues.Convert(value, property.PropertyType)); break;
            case FieldInfo { IsLiteral: false } field: field.SetValue(shared.Target, ScriptValues.Convert(value, field.FieldType)); break;
            case null: shared.Members.SetEntry(shared.Value, key, value); break;
            default: throw new ArgumentException($"{shared.Members.Type.Name}.{key} cannot be set");
        }
        return 0;
    }

    int CallMethods(Lua state) => Call(state, methods[(int)state.ToInteger(1)], 2);

    int Invoke(Lua state)
    {
        switch (ObjectAt(state, 1))
        {
            case Type type when ScriptMembers.Of(type).Find(".ctor") is ScriptMethods constructors: return Call(state, constructors, 2);
            case Type { IsValueType: true } type when state.GetTop() == 1: Push(state, Activator.CreateInstance(type)); return 1;
            case Delegate callback when ScriptMembers.Of(callback).Find("Invoke") is ScriptMethods invoke: return Call(state, invoke, 1);
            case var value: throw new ArgumentException($"{ScriptValues.Name(value)} cannot be called");
        }
    }

    int Call(Lua state, ScriptMethods called, int first)
    {
        object? target = null;
        if (!called.OnClass)
        {
            target = Read(state, first++);
            if (!called.Type.IsInstanceOfType(target))
                throw new ArgumentException($"{called} is called with a colon, on a {called.Type.Name}, not on {ScriptValues.Name(target)}");
        }
        var answers = new List<object?>();
        called.Call(target, Rest(state, first), answers);
        if (!state.CheckStack(answers.Count + 5)) throw new ArgumentException("too many results");
        foreach (var answer in answers) Push(state, answer);
        return answers.Count;
    }

    int Replace(Lua state)
    {
        var type = Read(state, 1) as Type ?? throw new ArgumentException("replace needs a class first: replace(class 'X', 'Method', function)");
        if (Read(state, 2) is ScriptTable all)
            foreach (var (name, function) in all) Replace(type, name as string ?? "", function);
        else Replace(type, TextAt(state, 2), Read(state, 3));
        return 0;
    }

    static void Replace(Type type, string method, object? function)
    {
        if (function is not (null or ScriptFunction or false))
            throw new ArgumentException($"{type.Name}.{method} can be replaced by a function only");
        if (SlotTable.Fill(type, method, function as ScriptFunction) > 0) return;
        for (var up = type.BaseType; up != null; up = up.BaseType)
            if (up.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).Any(own => own.Name == method))
                throw new ArgumentException($"{type.Name} has no {method} of its own: replace it in {up.Name}");
        throw new ArgumentException($"{type.Name} has no method {method} that can be replaced");
    }

    int LoadModule(Lua state)
    {
        string module = TextAt(state, 1);
        foreach (var loader in Loaders)
        {
            string name = module;
            if (loader(ref name) is not { } bytes) continue;
            // Editors of other systems begin a text with this mark; the script engine takes it for code.
            if (bytes is [0xEF, 0xBB, 0xBF, ..]) bytes = bytes[3..];
            if (state.LoadBuffer(bytes, "@" + name) != LuaStatus.OK) throw new ScriptException(state.ToString(-1, false), "");
            state.PushString(name);
            return 2;
        }
        state.PushString($"no script file {module}");
        return 1;
    }

    static int Count(object? value) => value switch
    {
        ICollection list => list.Count,
        Type or null => throw new ArgumentException("a class has no length"),
        _ => value.GetType().GetProperty("Count")?.GetValue(value) as int? ?? throw new ArgumentException($"a {value.GetType().Name} has no length"),
    };

    /// <summary>Keys and values of a dictionary; positions from 0 and values of anything else.</summary>
    static IEnumerable<(object Key, object? Value)> Each(object? value)
    {
        if (value is IDictionary dictionary)
            foreach (DictionaryEntry entry in dictionary) yield return (entry.Key, entry.Value);
        else
        {
            int at = 0;
            foreach (var element in value as IEnumerable ?? throw new ArgumentException($"{ScriptValues.Name(value)} has no entries"))
                yield return (at++, element);
        }
    }

    int Next(Lua state)
    {
        var entries = (IEnumerator<(object Key, object? Value)>)ObjectAt(state, 1)!;
        if (!entries.MoveNext()) return 0;
        Push(state, entries.Current.Key);
        Push(state, entries.Current.Value);
        return 2;
    }

    /// <summary>The scripts have dropped an object.</summary>
    int Collect(Lua state)
    {
        int number = Marshal.ReadInt32(state.ToUserData(1));
        var value = objects[number].Value;
        if (numbers.TryGetValue(value, out int latest) && latest == number) numbers.Remove(value);
        objects[number] = default;
        free.Push(number);
        return 0;
    }
}
