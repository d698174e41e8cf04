using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using Realm.Core.Slots;
using Realm.Engine.Ui.Text;

namespace Realm.Engine.Diagnostics;

/// <summary>
/// A method is compiled when it is first called, which makes the first opening of a window stutter. This has the compiling done
/// on another thread while the player signs in. It calls nothing of the game, and runs no static initialiser. The program brings most of
/// its code compiled; what is left then is the generic code of the runtime's own libraries for the game's types.
/// </summary>
public sealed class EarlyCompiler
{
    const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>How far generic code is followed from the plain method that uses it. Further down lies what is seldom called.</summary>
    const int Reach = 4;

    static readonly Dictionary<short, OperandType> operands = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value, code => code.OperandType);

    readonly Queue<(MethodBase Method, int Distance)> waiting = [];
    readonly HashSet<(Module, int Token, string Shape)> seen = [];

    EarlyCompiler() { }

    public static Thread Start(params Assembly[] assemblies)
    {
        var thread = new Thread(() =>
        {
            Assembly[] precompiled = [.. assemblies.Where(IsPrecompiled)];
            Type[] types = [.. assemblies.Except(precompiled).SelectMany(assembly => assembly.GetTypes())];
            ComponentCopier.Prepare([.. types, .. precompiled.SelectMany(ComponentsOf)]);
            SystemFonts.Prepare();
            Compile(types);
            foreach (var assembly in precompiled) CompileGeneric(assembly);
        })
        {
            Name = "early compiler", IsBackground = true, Priority = ThreadPriority.Lowest,
        };
        thread.Start();
        return thread;
    }

    /// <summary>The methods of these types, and then the generic code that they use.</summary>
    public static void Compile(IEnumerable<Type> types)
    {
        var compiler = new EarlyCompiler();
        foreach (var type in types.Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))))
        {
            foreach (var method in MethodsOf(type)) compiler.Add(method, 0);
            for (var above = type.BaseType; above != null; above = above.BaseType)
                if (above.IsGenericType) foreach (var method in MethodsOf(above)) compiler.Add(method, 0);
        }
        while (compiler.waiting.TryDequeue(out var next)) compiler.Compile(next.Method, next.Distance);
    }

    static bool IsPrecompiled(Assembly assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly.Location));
        return file.PEHeaders.CorHeader?.ManagedNativeHeaderDirectory.Size > 0;
    }

    internal static unsafe MetadataReader NamesOf(Assembly assembly) =>
        assembly.TryGetRawMetadata(out byte* start, out int length) ? new(start, length) : throw new InvalidOperationException($"{assembly} has no names");

    /// <summary>Found by name, since each type that is loaded stays in memory.</summary>
    static IEnumerable<Type> ComponentsOf(Assembly assembly)
    {
        var names = NamesOf(assembly);
        var module = assembly.ManifestModule;
        var known = new Dictionary<EntityHandle, bool>();
        return names.TypeDefinitions.Where(type => IsComponent(type)).Select(type => module.ResolveType(MetadataTokens.GetToken(type)));

        bool IsComponent(EntityHandle type)
        {
            if (type.IsNil) return false;
            if (known.TryGetValue(type, out bool component)) return component;
            return known[type] = type.Kind == HandleKind.TypeDefinition
                ? module == typeof(Component).Module && MetadataTokens.GetToken(type) == typeof(Component).MetadataToken
                    || IsComponent(names.GetTypeDefinition((TypeDefinitionHandle)type).BaseType)
                : type.Kind == HandleKind.TypeReference && typeof(Component).IsAssignableFrom(module.ResolveType(MetadataTokens.GetToken(type)));
        }
    }

    /// <summary>The generic methods, and those of generic types, that an assembly names.</summary>
    static void CompileGeneric(Assembly assembly)
    {
        var names = NamesOf(assembly);
        var compiler = new EarlyCompiler();
        // Whatever reflection has named once stays in memory, so only one of each shape is looked up.
        var shapes = new TypeShapes(names);
        var known = new HashSet<(EntityHandle, string Owner, string Member, string Shape)>();
        for (int row = 1; row <= names.GetTableRowCount(TableIndex.MemberRef); row++)
        {
            var handle = MetadataTokens.MemberReferenceHandle(row);
            var member = names.GetMemberReference(handle);
            if (member.Parent.Kind == HandleKind.TypeSpecification && member.GetKind() == MemberReferenceKind.Method && known.Add(shapes.Of(handle))) Add(handle);
        }
        for (int row = 1; row <= names.GetTableRowCount(TableIndex.MethodSpec); row++)
        {
            var handle = MetadataTokens.MethodSpecificationHandle(row);
            if (known.Add(shapes.Of(handle))) Add(handle);
        }
        while (compiler.waiting.TryDequeue(out var next)) compiler.Compile(next.Method, next.Distance);

        void Add(EntityHandle handle)
        {
            MethodBase method;
            try { method = assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(handle))!; }
            catch (Exception open) when (open is BadImageFormatException or ArgumentException)
            {
                // Generic code names another with types that only its own callers know.
                return;
            }
            // Scripts seldom replace anything, and every method could ask them.
            if (method.DeclaringType is { IsArray: false } owner && owner != typeof(Replacement)) compiler.Add(method, Reach);
        }
    }

    static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own));

    static Type[] OwnArguments(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    static Type[] Arguments(MethodBase method) => [.. method.DeclaringType!.GenericTypeArguments, .. OwnArguments(method)];

    /// <summary>All classes share one compiled form; each value type gets its own.</summary>
    static string Shape(Type[] arguments) =>
        string.Join(',', arguments.Select(type => type.IsValueType ? $"{type.Name}{type.MetadataToken}<{Shape(type.GenericTypeArguments)}>" : ""));

    void Add(MethodBase method, int distance)
    {
        if (method.IsAbstract || method.ContainsGenericParameters || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)) return;
        if (seen.Add((method.Module, method.MetadataToken, Shape(Arguments(method))))) waiting.Enqueue((method, distance));
    }

    void Compile(MethodBase method, int distance)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) return;
        // Asked for by its entry point, a virtual method is compiled too.
        if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(Arguments(method), argument => argument.TypeHandle));
        if (distance == Reach) return;
        foreach (int token in Calls(code))
        {
            var called = method.Module.ResolveMethod(token, method.DeclaringType!.GenericTypeArguments, OwnArguments(method))!;
            if (called.DeclaringType is not { IsArray: false } owner || !(owner.IsGenericType || called.IsGenericMethod)) continue;
            Add(called, distance + 1);
            // An iterator or a comparer is called through its interface.
            if (called.IsConstructor && !owner.IsPublic)
                foreach (var member in owner.GetMethods(Own).Where(member => member.IsVirtual)) Add(member, distance + 1);
        }
    }

    /// <summary>The tokens of the methods that this code names.</summary>
    static IEnumerable<int> Calls(byte[] code)
    {
        for (int at = 0; at < code.Length;)
        {
            int first = code[at++];
            var operand = operands[(short)(first == OpCodes.Prefix1.Value ? first << 8 | code[at++] : first)];
            if (operand == OperandType.InlineMethod) yield return BitConverter.ToInt32(code, at);
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => sizeof(byte),
                OperandType.InlineVar => sizeof(short),
                OperandType.InlineI8 or OperandType.InlineR => sizeof(long),
                OperandType.InlineSwitch => sizeof(int) * (1 + BitConverter.ToInt32(code, at)),
                _ => sizeof(int),
            };
        }
    }
}
