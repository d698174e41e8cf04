using System.Reflection;
using Realm.Core.Slots;

namespace Realm.Engine.Scripts;

/// <summary>A function of the scripts. It can be called, stand in a method's slot, or serve as a callback of any type.</summary>
public sealed class ScriptFunction : Replacement
{
    readonly ScriptReference reference;
    Dictionary<Type, Delegate>? callbacks;

    internal ScriptFunction(ScriptReference reference) => this.reference = reference;

    /// <exception cref="ScriptException">The function failed.</exception>
    public override object?[] Run(params object?[] arguments) => reference.Host.Call(reference, arguments);

    /// <summary>Its first result in the type that is needed; none is the type's empty value.</summary>
    public T Get<T>(params object?[] arguments) => Take<T>(Run(arguments), 0);

    protected override object? Convert(object? answer, Type promised) => ScriptValues.Convert(answer, promised);

    /// <summary>The function as a callback. The same one is given each time, so that a script can end its own subscriptions.</summary>
    public Delegate As(Type callback)
    {
        if (callbacks?.TryGetValue(callback, out var known) == true)
            return known;
        var signature = callback.GetMethod("Invoke") ?? throw new InvalidCastException($"{callback} is no type of callback");
        var result = signature.ReturnType;
        var types = signature.GetParameters().Select(parameter => parameter.ParameterType).ToList();
        if (types.Count > 5 || types.Any(type => type.IsByRef))
            throw new InvalidCastException($"a script function cannot serve as {callback.Name}: it takes more than five arguments, or some by reference");
        string name = nameof(Act);
        if (result != typeof(void))
        {
            name = nameof(Ask);
            types.Add(result);
        }
        var method = typeof(Replacement).GetMethods().Single(method => method.Name == name && method.GetGenericArguments().Length == types.Count);
        if (types.Count > 0) method = method.MakeGenericMethod([.. types]);
        return (callbacks ??= [])[callback] = method.CreateDelegate(callback, this);
    }

    internal void Push(KeraLua.Lua state) => reference.Push(state);
}
