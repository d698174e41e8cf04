using System.Reflection;

namespace Realm.Game.Login.Channel;

/// <summary>
/// The one way between the game and the system around it. The game calls a method of a class by name, with plain values; an answer
/// calls a method of one of the game's objects by name, with one text, in a later frame. On the other side stands a simulated phone.
/// </summary>
public static class Bridge
{
    /// <summary>The object of the start and of the application root.</summary>
    public const string Driver = "driver";

    /// <summary>The object of what hears the publisher's other programs.</summary>
    public const string Publisher = "publisher";

    static SimulatedPhone? phone;
    static SceneTree? stage;

    /// <summary>Each run of the game has its own.</summary>
    public static SimulatedPhone Phone
    {
        get
        {
            if (phone == null || stage != Platform.Scene) (phone, stage) = (new(), Platform.Scene);
            return phone;
        }
    }

    /// <summary>Throws what the method throws, and when there is no such class or method.</summary>
    public static object? Call(string className, string method, params object?[] args)
    {
        var other = Phone.Find(className) ?? throw new MissingMemberException($"There is no class {className} on the other side");
        if (other.Reported.Contains(method))
        {
            PhoneClass.Report(method, args);
            return null;
        }
        var found = Array.Find(other.GetType().GetMethods(), known => known.Name == method && known.GetParameters().Length == args.Length)
            ?? throw new MissingMethodException(className, $"{method} with {args.Length} values");
        return Invoke(found, other, args);
    }

    /// <summary>What the method throws comes through as it is.</summary>
    static object? Invoke(MethodInfo method, object target, object?[] args) => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, args, null);

    /// <summary>The same, and says so in the log.</summary>
    public static void CallLoudly(string className, string method, params object?[] args)
    {
        MyDebug.Log(method + " calling...");
        Call(className, method, args);
    }

    /// <summary>Calls a method on each component of an object that has it.</summary>
    public static void Answer(string receiver, string method, string text = "") => Platform.Timers.After(0, () => Deliver(receiver, method, text));

    static void Deliver(string receiver, string method, string text)
    {
        bool heard = false;
        foreach (var component in Platform.Scene.Root.Find(receiver)?.Components.ToArray() ?? [])
        {
            if (component.GetType().GetMethod(method, [typeof(string)]) is { } withText) Invoke(withText, component, [text]);
            else if (component.GetType().GetMethod(method, []) is { } plain) Invoke(plain, component, []);
            else continue;
            heard = true;
        }
        // Not the text: it may hold a token.
        if (!heard) Log.Warning($"Nobody hears {receiver}.{method}");
    }
}
