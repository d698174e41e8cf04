/*
 * Carries out what scripts ask of the client: reading and setting members, calling methods, making
 * objects, replacing methods, loading modules and walking collections. Offer wraps such a function
 * so that a .NET exception becomes an ordinary answer on the Lua stack. The bodies read their
 * arguments with Read, find members through ScriptMembers, push results and return how many they
 * pushed. Objects of the client reach them as userdata that holds only a number, an index into the
 * shared list objects, which Collect frees again.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.InteropServices;
using KeraLua;
using Realm.Core.Slots;

namespace Realm.Engine.Scripts;

// What the scripts call: the functions that the prelude wraps.
public sealed partial class ScriptHost
{
    /// <summary>
    /// The table that takes the function must be on top of main's stack. The body returns how many
    /// results it left on top; the script then gets true and those results, or false, the message
    /// and an error level.
    /// </summary>
    void Offer(string name, Func<Lua, int> body)
    {
        LuaFunction callback = pointer =>
        {
            var state = Lua.FromIntPtr(pointer);
            // Enter hands out current, so a call from the client back into the scripts uses the
            // stack of the running coroutine. The finally block restores the outer one when calls
            // are nested.
            var outer = current;
            current = state;
            int top = state.GetTop();
            try
            {
                int count = body(state);
                // Only now: before, it would stand where an argument was left out.
                state.PushBoolean(true);
                // Moves the true below the results: a, b, true becomes true, a, b.
                if (count > 0) state.Insert(-count - 1);
                return count + 1;
            }
            catch (Exception error)
            {
                state.SetTop(top);
                // Kept so that Failure can attach the exception itself once the script's error,
                // which is only text, comes back to the client. A ScriptException passes on its
                // own cause, so nesting does not bury it.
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
        // The top counts explicit nils too: with three arguments and first = 2, this gives two
        // values.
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
        // Members come before entries, so the key "Count" on a dictionary reads its property. Only
        // a key that is no member's name, or no text at all, is looked up as an entry.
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
            // A struct is held as a box, so this changes the script's copy, not the field or
            // property from which it was read.
            case PropertyInfo { SetMethod: not null } property: property.SetValue(shared.Target, ScriptValues.Convert(value, property.PropertyType)); break;
            case FieldInfo { IsLiteral: false } field: field.SetValue(shared.Target, ScriptValues.Convert(value, field.FieldType)); break;
            case null: shared.Members.SetEntry(shared.Value, key, value); break;
            default: throw new ArgumentException($"{shared.Members.Type.Name}.{key} cannot be set");
        }
        return 0;
    }

    /// <summary>
    /// The number comes from PushMethods. The list methods only grows, so a number stays valid as
    /// long as the host.
    /// </summary>
    int CallMethods(Lua state) => Call(state, methods[(int)state.ToInteger(1)], 2);

    int Invoke(Lua state)
    {
        switch (ObjectAt(state, 1))
        {
            case Type type when ScriptMembers.Of(type).Find(".ctor") is ScriptMethods constructors: return Call(state, constructors, 2);
            // A struct that declares no constructor has none to find, so without arguments it is
            // made here with its default values.
            case Type { IsValueType: true } type when state.GetTop() == 1: Push(state, Activator.CreateInstance(type)); return 1;
            // Invoke belongs to the object, so the delegate at index 1 is read again as the
            // target.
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
        // The five extra places are for what Push stacks up on its way and for the true that Offer
        // adds.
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
        // False counts as nil because a Lua table cannot hold a nil entry; both reach the slot
        // table as null.
        if (function is not (null or ScriptFunction or false))
            throw new ArgumentException($"{type.Name}.{method} can be replaced by a function only");
        if (SlotTable.Fill(type, method, function as ScriptFunction) > 0) return;
        // Nothing was filled. The classes above are searched only to tell the script where the
        // method is declared.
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
            // Taken afresh for each loader, since one that declines may still have changed the
            // name.
            string name = module;
            if (loader(ref name) is not { } bytes) continue;
            // Editors of other systems begin a text with this mark; the script engine takes it for code.
            if (bytes is [0xEF, 0xBB, 0xBF, ..]) bytes = bytes[3..];
            // The @ tells Lua that the chunk's name is a file name, which its messages then quote.
            // A syntax error ends the search; later loaders are not asked.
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
        // Asked first because a dictionary is enumerable as well and would otherwise give
        // positions and pairs. As an iterator this runs only when Next advances it, so a value
        // without entries fails there, not at "each".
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
        // No results mean nil to the script, which ends its loop; position 0 does not, since only
        // nil ends one.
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
        // PushObject may have given the same object a new number before the old userdata was
        // collected. If 5 was dropped and the object now goes by 9, collecting 5 must leave the
        // entry for 9 alone.
        if (numbers.TryGetValue(value, out int latest) && latest == number) numbers.Remove(value);
        objects[number] = default;
        free.Push(number);
        return 0;
    }
}
