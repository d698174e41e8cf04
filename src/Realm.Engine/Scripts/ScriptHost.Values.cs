/*
 * Converts values in both directions between .NET and the Lua stack. Push turns simple values into
 * Lua's own, gives script functions and tables back as themselves, and wraps everything else as
 * userdata through PushObject. Read does the reverse without popping, and Keep makes sure that a
 * function or table has one .NET object while that object lives. Metatables and method functions
 * are made once per host by functions in the registry and kept there by number.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using KeraLua;

namespace Realm.Engine.Scripts;

// Values on their way between the client and the scripts.
public sealed partial class ScriptHost
{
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
            // Lua integers are signed 64 bits, so the upper half turns negative: the largest ulong
            // arrives as -1.
            case ulong number: state.PushInteger(unchecked((long)number)); break;
            case long or uint or short or ushort or byte or sbyte: state.PushInteger(Convert.ToInt64(value)); break;
            case Enum member: state.PushInteger(Type.GetTypeCode(member.GetType()) == TypeCode.UInt64 ? unchecked((long)Convert.ToUInt64(member)) : Convert.ToInt64(member)); break;
            case ScriptFunction function: function.Push(state); break;
            case ScriptTable table: table.Push(state); break;
            // A callback made by ScriptFunction.As goes back as the script's own function, so the
            // script can compare it with the one it passed.
            case Delegate { Target: ScriptFunction function } callback when ReferenceEquals(function.As(callback.GetType()), callback): function.Push(state); break;
            default: PushObject(state, value); break;
        }
    }

    void PushObject(Lua state, object value)
    {
        state.RawGetInteger(LuaRegistry.Index, userdata);
        // Each boxing of a struct is a new object, so there is no earlier userdata to find; it
        // gets a new number every time.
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
        // The number is written before the metatable is set, because the functions behind the
        // metatable read it.
        Marshal.WriteInt32(state.NewIndexedUserData(sizeof(int), 0), number);
        PushMetatable(state, shared.Members);
        state.SetMetaTable(-2);
        state.PushCopy(-1);
        // Enters the userdata in the table under its number, where the next push of the same
        // object finds it. Then the table is removed and only the userdata stays on the stack.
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
            // Added first, since its index is the number that the new function hands to
            // CallMethods.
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
        // Ref pops the result, so the stack is as it was before. The box is there because a
        // ConditionalWeakTable holds only reference types.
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
                // Without the cast to object, both branches would become long. So 5 arrives as an
                // int and 3000000000 as a long.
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
        // An entry whose target is gone says nothing about the value now at this address: Lua may
        // have reused it. A new object is made then.
        if (values.TryGetValue(address, out var known) && known.TryGetTarget(out var value)) return value;
        state.PushCopy(index);
        value = make(new(this, state.Ref(LuaRegistry.Index)));
        if (known == null) values[address] = new(value);
        else known.SetTarget(value);
        // Sweeping only after such growth keeps its cost small per value: if 600 entries survive
        // one sweep, the next comes at 2401.
        if (values.Count > 1000 && values.Count > 4 * lastSwept) Sweep();
        return value;
    }

    int lastSwept;

    void Sweep()
    {
        // A Dictionary may lose entries while it is walked, but not gain any.
        foreach (var (address, value) in values)
            if (!value.TryGetTarget(out _)) values.Remove(address);
        lastSwept = values.Count;
    }
}
