/*
 * Weave opens the module with a resolver for its references, has WeaveAll edit it in memory and
 * then writes it, so a failure during the edits leaves the output untouched. The constructor first
 * imports the members of Replacement that woven code calls. For each type with slots, AddSlots
 * asks WithoutSlot about every method, adds a static field for those that pass and hands both to
 * AddTest. AddTest places the test of the field in the body, and AddCall appends the code that
 * runs when the field is not null.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;
using Realm.Core.Slots;

namespace Realm.Weaver;

/// <summary>
/// Rewrites a compiled assembly so that scripts can replace its methods: each method gets a static slot and tests it
/// first, a constructor calls its slot last.
/// </summary>
sealed class Weaver
{
    /// <summary>Bodies up to this size are always inlined by the JIT; with the slot test they would no longer be.</summary>
    const int AlwaysInlined = 16;

    readonly ModuleDefinition module;
    readonly TypeReference replacement;
    readonly MethodReference run, take;
    /// <summary>
    /// Overloads of Act and Ask by their number of parameters, which AddCall matches against the
    /// number of inputs, the object included.
    /// </summary>
    readonly Dictionary<int, MethodReference> act = [], ask = [];
    readonly Action<string>? report;

    public static void Weave(string assembly, string output, string[] references, Action<string>? report)
    {
        // Resolver and module stay open until Write is done, because Cecil reads bodies and
        // references on demand. They are disposed in reverse order, the module first.
        using var resolver = new References(references);
        // Symbols are read and written only if a .pdb lies beside the assembly; asking for them
        // without one would make the read fail.
        var hasSymbols = File.Exists(Path.ChangeExtension(assembly, ".pdb"));
        using var module = ModuleDefinition.ReadModule(assembly,
            new ReaderParameters { AssemblyResolver = resolver, ReadSymbols = hasSymbols });
        new Weaver(module, report).WeaveAll();
        module.Write(output, new WriterParameters { WriteSymbols = hasSymbols });
    }

    Weaver(ModuleDefinition module, Action<string>? report)
    {
        this.module = module;
        this.report = report;
        // Realm.Core has to be among the references, even if the module itself never uses it. The
        // weaver's own copy supplies only names; the definitions come from the referenced one.
        var core = module.AssemblyResolver.Resolve(new AssemblyNameReference("Realm.Core", null)).MainModule;
        var definition = core.GetType(typeof(Replacement).FullName);
        replacement = module.ImportReference(definition);
        foreach (var method in definition.Methods)
        {
            if (method.Name == nameof(Replacement.Act)) act[method.Parameters.Count] = module.ImportReference(method);
            if (method.Name == nameof(Replacement.Ask)) ask[method.Parameters.Count] = module.ImportReference(method);
        }
        // Single makes the weaver stop if Run, or Take below, is missing or gets an overload.
        run = module.ImportReference(definition.Methods.Single(method => method.Name == nameof(Replacement.Run)));
        take = module.ImportReference(definition.Methods.Single(method => method.Name == nameof(Replacement.Take)));
    }

    void WeaveAll()
    {
        // The list is a copy because AddHolder adds nested types during the walk; holders are
        // therefore not visited themselves.
        foreach (var type in module.GetTypes().ToList())
        {
            if (IsGenerated(type.Name) || IsInGenerated(type))
                continue;
            if (HasSlots(type))
                AddSlots(type);
        }
    }

    // ---- which methods have a slot ----

    static bool IsGenerated(string name) => name.Contains('<');

    /// <summary>
    /// Climbs through the enclosing types, so a type nested at any depth in a generated one is left
    /// out too.
    /// </summary>
    static bool IsInGenerated(TypeDefinition type) =>
        type.DeclaringType is { } outer && (IsGenerated(outer.Name) || IsInGenerated(outer));

    /// <summary>
    /// Compares the attribute's name without its namespace.
    /// </summary>
    static bool IsIrreplaceable(ICustomAttributeProvider member) => member.HasCustomAttributes
        && member.CustomAttributes.Any(attribute => attribute.AttributeType.Name == nameof(IrreplaceableAttribute));

    /// <summary>Structs are small value records: a script would get a copy, and what it changes would be lost.</summary>
    static bool HasSlots(TypeDefinition type) =>
        type is { IsClass: true, IsValueType: false, IsEnum: false }
        && type.BaseType?.FullName is not ("System.MulticastDelegate" or "System.Attribute")
        && !IsIrreplaceable(type) && (type.DeclaringType is null || type.DeclaringType.IsValueType || HasSlots(type.DeclaringType));

    /// <summary>Why a method has no slot, or null when it has one.</summary>
    string? WithoutSlot(MethodDefinition method)
    {
        // An empty reason also means no slot, but AddSlots leaves it out of the report. Abstract
        // methods end here for want of a body, as do static constructors, lambdas and local
        // functions.
        if (!method.HasBody || method.IsStatic && method.IsConstructor || IsGenerated(method.Name))
            return "";
        // Accessors of automatic properties carry CompilerGeneratedAttribute too, so they are
        // exempt from the next check and can have slots.
        var isAccessor = method.IsGetter || method.IsSetter || method.IsAddOn || method.IsRemoveOn;
        if (!isAccessor && method.HasCustomAttributes
            && method.CustomAttributes.Any(attribute => attribute.AttributeType.Name == "CompilerGeneratedAttribute"))
            return "";      // what the compiler adds to records
        if (method.Name == "Finalize")
            return "finalisers run on a thread of their own";
        // The attribute on a property or event covers its accessors, which don't carry it
        // themselves.
        if (IsIrreplaceable(method) || isAccessor && IsIrreplaceable(OwnerOf(method)))
            return "marked irreplaceable";
        if (Plain(method.ReturnType).IsByReference || !CanBeBoxed(method.ReturnType))
            return "its result cannot be held by an object";
        // A by-reference parameter is judged by what it refers to: ref int passes, since its value
        // can be boxed, while a ref to a span doesn't.
        foreach (var parameter in method.Parameters)
            if (!CanBeBoxed(Plain(parameter.ParameterType) is ByReferenceType reference ? reference.ElementType : parameter.ParameterType))
                return $"its parameter {parameter.Name} cannot be held by an object";
        return method.CallingConvention == MethodCallingConvention.VarArg ? "it takes a variable argument list" : null;
    }

    /// <summary>
    /// Call it only for accessors: First throws when neither a property nor an event owns the
    /// method.
    /// </summary>
    static ICustomAttributeProvider OwnerOf(MethodDefinition accessor) =>
        (ICustomAttributeProvider?)accessor.DeclaringType.Properties.FirstOrDefault(property => property.GetMethod == accessor || property.SetMethod == accessor)
        ?? accessor.DeclaringType.Events.First(@event => @event.AddMethod == accessor || @event.RemoveMethod == accessor);

    /// <summary>
    /// Keyed by the open type's name, so Span&lt;int&gt; and Span&lt;byte&gt; share an entry and
    /// the type is resolved once.
    /// </summary>
    readonly Dictionary<string, bool> refStructs = [];

    bool CanBeBoxed(TypeReference type)
    {
        type = Plain(type);
        if (type.IsPointer || type.IsFunctionPointer || type.MetadataType == MetadataType.TypedByReference)
            return false;
        if (type is GenericParameter parameter)
            return ((int)parameter.Attributes & 0x20) == 0;        // "allows ref struct"
        // Settles the common cases without resolving anything; only other value types can be ref
        // structs and need their definition read.
        if (!type.IsValueType || type.IsPrimitive || type.MetadataType == MetadataType.Void)
            return true;
        var element = type.GetElementType();
        if (!refStructs.TryGetValue(element.FullName, out var isRefStruct))
            refStructs[element.FullName] = isRefStruct = element.Resolve() is { HasCustomAttributes: true } definition
                && definition.CustomAttributes.Any(attribute => attribute.AttributeType.Name == "IsByRefLikeAttribute");
        return !isRefStruct;
    }

    // ---- slots ----

    void AddSlots(TypeDefinition type)
    {
        TypeDefinition? holder = null;
        // Counts only methods that get a slot, in the module's order: the two Add methods in the
        // samples are 0 and 1, and a skipped overload uses up no number. A lookup through
        // SlotTable.FieldName must count the same way.
        var overloads = new Dictionary<string, int>();
        foreach (var method in type.Methods)
        {
            if (WithoutSlot(method) is { } reason)
            {
                if (reason.Length > 0) report?.Invoke($"{method.FullName}: no slot, {reason}");
                continue;
            }
            // Reading a static field can set off its type's static constructor. Where there is
            // one, the slots go into a nested type, so testing them doesn't initialise the outer
            // type early.
            holder ??= type.Methods.Any(other => other.IsConstructor && other.IsStatic) ? AddHolder(type) : type;
            var overload = overloads.GetValueOrDefault(method.Name);
            overloads[method.Name] = overload + 1;
            var slot = new FieldDefinition(SlotTable.FieldName(method.Name, overload), FieldAttributes.Public | FieldAttributes.Static, replacement);
            holder.Fields.Add(slot);
            AddTest(method, WithOwnArguments(slot, holder));
        }
    }

    TypeDefinition AddHolder(TypeDefinition type)
    {
        var holder = new TypeDefinition("", SlotTable.Holder,
            TypeAttributes.NestedPublic | TypeAttributes.Abstract | TypeAttributes.Sealed | TypeAttributes.BeforeFieldInit, module.TypeSystem.Object);
        // A nested type has to declare the outer type's generic parameters again, in the same
        // order, for WithOwnArguments to fill them by position.
        foreach (var parameter in type.GenericParameters)
            holder.GenericParameters.Add(new GenericParameter(parameter.Name, holder));
        type.NestedTypes.Add(holder);
        return holder;
    }

    /// <summary>Inside a generic class the slot is that of the same closed type.</summary>
    static FieldReference WithOwnArguments(FieldDefinition slot, TypeDefinition holder)
    {
        if (!holder.HasGenericParameters)
            return slot;
        var closed = new GenericInstanceType(holder);
        // The arguments are the parameters of the type that declares the method, not the holder's
        // copies, because the method's body knows only the former.
        var owner = holder.Name == SlotTable.Holder ? holder.DeclaringType : holder;
        foreach (var parameter in owner.GenericParameters)
            closed.GenericArguments.Add(parameter);
        return new FieldReference(slot.Name, slot.FieldType, closed);
    }

    void AddTest(MethodDefinition method, FieldReference slot)
    {
        var body = method.Body;
        var code = body.Instructions;
        // CodeSize is that of the body as it was read, before the test makes it longer.
        var isSmall = body.CodeSize <= AlwaysInlined;
        // Created early as the jump target of the test, but appended only in AddCall. It loads the
        // slot again, as brtrue has consumed the first value.
        var filled = Instruction.Create(OpCodes.Ldsfld, slot);
        if (method.IsConstructor)
        {
            // The last instruction becomes the test, so that every way to the end leads through it.
            var end = EndAtOnePlace(body);
            // Changed in place rather than replaced, so that jumps to the old ret now arrive at
            // the test.
            end.OpCode = OpCodes.Ldsfld;
            end.Operand = slot;
            code.Add(Instruction.Create(OpCodes.Brtrue, filled));
            code.Add(Instruction.Create(OpCodes.Ret));
        }
        else
        {
            // Has to come before anything is appended, while the end of the body is still the end
            // of the method's own code.
            CloseHandlers(body, filled);
            var first = code[0];
            // Jumps and protected blocks that start at the old first instruction still refer to
            // it, so a loop back to the start doesn't test again and the test lies outside any
            // try.
            code.Insert(0, Instruction.Create(OpCodes.Ldsfld, slot));
            code.Insert(1, Instruction.Create(OpCodes.Brtrue, filled));
            BeginAt(code[0], first, method.DebugInformation);
            // Makes up for the size the test adds; a method marked NoInlining keeps its wish.
            if (isSmall && !method.NoInlining)
                method.AggressiveInlining = true;
        }
        // What runs when the slot is filled stands behind the method's own code, out of the way of an empty slot.
        Hide(filled, method.DebugInformation);
        AddCall(method, filled);
        // The code above uses long forms throughout; this picks the short ones where they fit.
        body.OptimizeMacros();
    }

    static Instruction EndAtOnePlace(MethodBody body)
    {
        var code = body.Instructions;
        // A body can end in a throw or a backward jump. The ret added then gives the test a place,
        // and handlers open to the end are closed before it.
        if (code[^1].OpCode != OpCodes.Ret)
        {
            code.Add(Instruction.Create(OpCodes.Ret));
            CloseHandlers(body, code[^1]);
        }
        var end = code[^1];
        if (code.Count(instruction => instruction.OpCode == OpCodes.Ret) > 1)
        {
            body.SimplifyMacros();      // the jumps to the end are longer than what they replace
            foreach (var instruction in code.Where(instruction => instruction.OpCode == OpCodes.Ret && instruction != end).ToList())
            {
                instruction.OpCode = OpCodes.Br;
                instruction.Operand = end;
            }
        }
        return end;
    }

    /// <summary>A protected block that reaches to the method's end must not take in what is added there.</summary>
    static void CloseHandlers(MethodBody body, Instruction end)
    {
        // In Cecil a null end means the end of the body, which would move along with appended
        // code.
        foreach (var handler in body.ExceptionHandlers)
        {
            handler.TryEnd ??= end;
            handler.HandlerEnd ??= end;
        }
    }

    /// <summary>A breakpoint on the method's first line stops before the slot is tested.</summary>
    static void BeginAt(Instruction start, Instruction first, MethodDebugInformation symbols)
    {
        // The point is copied because its position can't be changed. If the first instruction has
        // none, nothing is moved.
        if (symbols.HasSequencePoints && symbols.GetSequencePoint(first) is { } point)
            symbols.SequencePoints[symbols.SequencePoints.IndexOf(point)] = new SequencePoint(start, point.Document)
            {
                StartLine = point.StartLine, StartColumn = point.StartColumn, EndLine = point.EndLine, EndColumn = point.EndColumn,
            };
    }

    /// <summary>A debugger steps over this code, and no line of the source is named for it.</summary>
    static void Hide(Instruction start, MethodDebugInformation symbols)
    {
        const int hidden = 0xfeefee;
        if (symbols.HasSequencePoints)
            symbols.SequencePoints.Add(new SequencePoint(start, symbols.SequencePoints[0].Document) { StartLine = hidden, EndLine = hidden });
    }

    /// <summary>
    /// Appends the branch for a filled slot in one of two forms: a direct call of Act or Ask with
    /// typed arguments, or Run with an object array when values must be written back or no overload
    /// has the right count.
    /// </summary>
    void AddCall(MethodDefinition method, Instruction filled)
    {
        var il = method.Body.GetILProcessor();
        var isVoid = Plain(method.ReturnType).MetadataType == MetadataType.Void;
        var inputs = new List<(ParameterDefinition Parameter, TypeReference Type)>();
        // The object comes first and is typed as object. Out parameters are no inputs, as they
        // hold nothing yet.
        if (!method.IsStatic)
            inputs.Add((method.Body.ThisParameter, module.TypeSystem.Object));
        if (!method.IsConstructor)      // a script gets the finished object, it can't take construction over
            inputs.AddRange(method.Parameters.Where(parameter => !IsOut(parameter)).Select(parameter => (parameter, Plain(parameter.ParameterType))));

        il.Append(filled);
        // Add(int, int) has three inputs with its object, so it needs the Ask of three parameters,
        // closed over object, int, int and the result int. Split has a ref and two outs and goes
        // through Run.
        if (inputs.All(input => !input.Type.IsByReference) && (method.IsConstructor || !method.Parameters.Any(IsOut))
            && (isVoid ? act : ask).TryGetValue(inputs.Count, out var call))
        {
            foreach (var input in inputs)
                il.Emit(OpCodes.Ldarg, input.Parameter);
            var types = inputs.Select(input => input.Type);
            il.Emit(OpCodes.Callvirt, Close(call, isVoid ? types : types.Append(Plain(method.ReturnType))));
            il.Emit(OpCodes.Ret);
            return;
        }

        // The script may empty the slot while it runs, so the replacement is kept.
        var replaced = AddVariable(method.Body, replacement);
        var answers = AddVariable(method.Body, new ArrayType(module.TypeSystem.Object));
        il.Emit(OpCodes.Stloc, replaced);
        il.Emit(OpCodes.Ldloc, replaced);
        il.Emit(OpCodes.Ldc_I4, inputs.Count);
        il.Emit(OpCodes.Newarr, module.TypeSystem.Object);
        for (var i = 0; i < inputs.Count; i++)
        {
            var (parameter, type) = inputs[i];
            // Stelem_Ref consumes the array reference, so a copy is kept for the next element and
            // finally for Run.
            il.Emit(OpCodes.Dup);
            il.Emit(OpCodes.Ldc_I4, i);
            il.Emit(OpCodes.Ldarg, parameter);
            // For ref and in parameters the value is copied out of the reference, and the box
            // below must then name the element type.
            if (type is ByReferenceType reference)
                il.Emit(OpCodes.Ldobj, type = reference.ElementType);
            // Box leaves a reference type as it is, so generic parameters need no case of their
            // own.
            il.Emit(OpCodes.Box, type);
            il.Emit(OpCodes.Stelem_Ref);
        }
        il.Emit(OpCodes.Callvirt, run);
        il.Emit(OpCodes.Stloc, answers);
        // Answer 0 is the result unless the method is void; ref and out parameters follow in
        // order. For Split that is 0 the bool, 1 from, 2 head and 3 length.
        var index = isVoid ? 0 : 1;
        foreach (var parameter in method.Parameters)
        {
            // In parameters were passed as inputs but are not written back, and they take up no
            // position.
            if (Plain(parameter.ParameterType) is not ByReferenceType reference || parameter.IsIn)
                continue;
            il.Emit(OpCodes.Ldarg, parameter);
            Take(reference.ElementType, index++);
            il.Emit(OpCodes.Stobj, reference.ElementType);
        }
        // Comes last because the value has to be left on the stack for ret.
        if (!isVoid)
            Take(Plain(method.ReturnType), 0);
        il.Emit(OpCodes.Ret);

        void Take(TypeReference type, int position)
        {
            il.Emit(OpCodes.Ldloc, replaced);
            il.Emit(OpCodes.Ldloc, answers);
            il.Emit(OpCodes.Ldc_I4, position);
            il.Emit(OpCodes.Callvirt, Close(take, [type]));
        }
    }

    /// <summary>
    /// An [Out] attribute on a parameter passed by value doesn't count, so such a parameter remains
    /// an input.
    /// </summary>
    static bool IsOut(ParameterDefinition parameter) => parameter.IsOut && Plain(parameter.ParameterType).IsByReference;

    /// <summary>
    /// Modifiers wrap the real type: an init accessor returns a modified void, which would
    /// otherwise not be recognised as void.
    /// </summary>
    static TypeReference Plain(TypeReference type)
    {
        while (type is IModifierType modifier)
            type = modifier.ElementType;
        return type;
    }

    static VariableDefinition AddVariable(MethodBody body, TypeReference type)
    {
        var variable = new VariableDefinition(type);
        body.Variables.Add(variable);
        return variable;
    }

    static MethodReference Close(MethodReference method, IEnumerable<TypeReference> types)
    {
        // An overload without type parameters is called as it stands; closing it over no types
        // would not be valid.
        if (!method.HasGenericParameters)
            return method;
        var closed = new GenericInstanceMethod(method);
        foreach (var type in types)
            closed.GenericArguments.Add(type);
        return closed;
    }
}
