using System.Reflection;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Diagnostics;

/// <summary>
/// A method is compiled when it is first called, which makes the first opening of a window stutter. This has the compiling done
/// on another thread while the player signs in. It calls nothing, and runs no static initialiser.
/// </summary>
public static class EarlyCompiler
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static Thread Start(params Assembly[] assemblies)
    {
        var thread = new Thread(() => Compile(assemblies.SelectMany(assembly => assembly.GetTypes())))
        {
            Name = "early compiler", IsBackground = true, Priority = ThreadPriority.Lowest,
        };
        thread.Start();
        return thread;
    }

    public static void Compile(IEnumerable<Type> types)
    {
        var bases = new HashSet<Type>();
        foreach (var type in types.Where(type => !type.ContainsGenericParameters))
        {
            Compile(type);
            // What a window inherits is compiled once for all windows.
            for (var above = type.BaseType; above != null; above = above.BaseType)
                if (above.IsGenericType && bases.Add(above.GetGenericTypeDefinition())) Compile(above);
        }
    }

    static void Compile(Type type)
    {
        if (type.IsSubclassOf(typeof(Delegate))) return;
        var given = Array.ConvertAll(type.GenericTypeArguments, argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)) continue;
            // Asked for by its entry point, a virtual method is compiled too.
            if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle, given);
        }
    }
}
