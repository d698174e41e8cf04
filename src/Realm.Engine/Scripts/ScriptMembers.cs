/*
 * Finds members of .NET classes by name through reflection and calls their methods with values
 * from scripts. ScriptMembers keeps one lookup for the objects of a class and another for the
 * class itself, remembers what was found, and reads or writes entries of lists and dictionaries.
 * Methods of one name come back together as a ScriptMethods. Its Call picks the overload with the
 * least distance, closes it if it is generic, fills in the arguments and collects the results.
 * Distance and Fill must agree on how given values are spread over the parameters.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Scripts;

/// <summary>
/// What scripts reach by name on the objects of one class, or on the class itself. All members count, whatever their
/// access: scripts stand in for the client's own code.
/// </summary>
sealed class ScriptMembers(Type type, bool isStatic)
{
    /// <summary>
    /// Search climbs the base classes itself, level by level, because reflection on a derived class
    /// leaves out the private members of its bases.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Shared by all hosts, so what belongs to one host is kept in tables that have the host as
    /// key.
    /// </summary>
    static readonly Dictionary<(Type, bool), ScriptMembers> all = [];

    readonly Dictionary<string, object?> byName = [];

    public Type Type => type;
    public bool IsStatic => isStatic;

    /// <summary>The number under which one environment keeps the metatable; environments come and go in tests.</summary>
    public ConditionalWeakTable<ScriptHost, StrongBox<int>> Metatables { get; } = [];

    /// <summary>
    /// A Type stands for the class it describes: scripts reach that class's static members, not the
    /// members of Type.
    /// </summary>
    public static ScriptMembers Of(object value) => value is Type type ? Get(type, true) : Get(value.GetType(), false);

    static ScriptMembers Get(Type type, bool isStatic) =>
        all.TryGetValue((type, isStatic), out var known) ? known : all[(type, isStatic)] = new(type, isStatic);

    /// <summary>A field, a property, a nested type or the methods of this name; nothing when the class has none.</summary>
    public object? Find(string name)
    {
        // A miss is remembered as null too, so asking again for a name that is no member costs no
        // reflection.
        if (!byName.TryGetValue(name, out var member))
            byName[name] = member = Search(name);
        return member;
    }

    /// <summary>
    /// The nearest class that has the name decides. If it has a property, field or nested type,
    /// that is the answer; if it has methods, the climb goes on only to gather further overloads.
    /// Objects reach static members as well, but nested types are found only through the class.
    /// </summary>
    object? Search(string name)
    {
        var methods = new List<MethodBase>();
        // Constructors are not inherited, so only those of the class itself count, and the loop
        // below is skipped for them.
        if (name == ".ctor")
            methods.AddRange(type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic));
        var flags = Own | BindingFlags.Static | (isStatic ? 0 : BindingFlags.Instance);
        for (var level = type; level != null && name != ".ctor"; level = level.BaseType)
        {
            if (methods.Count == 0)
            {
                // Indexers are left out, since they need arguments; entries go through GetEntry
                // and SetEntry.
                if (level.GetProperties(flags).FirstOrDefault(property => property.Name == name && property.GetIndexParameters().Length == 0) is { } property) return property;
                if (level.GetField(name, flags) is { } field) return field;
                if (isStatic && level.GetNestedType(name, Own) is { } nested) return nested;
            }
            foreach (var method in level.GetMethods(flags))
                // An overridden method is reached through the one that overrides it.
                if (method.Name == name && !methods.Any(nearer => SameParameters(nearer, method))) methods.Add(method);
        }
        return methods.Count > 0 ? new ScriptMethods(type, isStatic, name, [.. methods]) : null;
    }

    /// <summary>An entry of a list or dictionary; nothing where a dictionary has none.</summary>
    public object? GetEntry(object value, object? key) => key == null ? null : value switch
    {
        IDictionary dictionary => dictionary[ScriptValues.Convert(key, KeyType)!],
        IList list when key is not string => list[(int)ScriptValues.Convert(key, typeof(int))!],
        _ => null,
    };

    /// <summary>
    /// Lists are counted from 0 and do not grow: an index outside them makes the list itself throw.
    /// A text as key of a list means a misspelt member and ends in the error below.
    /// </summary>
    public void SetEntry(object value, object? key, object? entry)
    {
        if (value is IDictionary dictionary && key != null)
            dictionary[ScriptValues.Convert(key, KeyType)!] = ScriptValues.Convert(entry, ValueType);
        else if (value is IList list && key is not (null or string))
            list[(int)ScriptValues.Convert(key, typeof(int))!] = ScriptValues.Convert(entry, ValueType);
        else throw new ArgumentException($"{type.Name} has no member {key}");
    }

    Type KeyType => entryTypes.Key;
    Type ValueType => entryTypes.Value;

    readonly (Type Key, Type Value) entryTypes = EntryTypes(type);

    /// <summary>
    /// Dictionary&lt;string, int&gt; gives string and int; List&lt;float&gt; gives int and float. A
    /// collection that implements neither generic interface takes plain objects.
    /// </summary>
    static (Type, Type) EntryTypes(Type type)
    {
        if (type.IsArray) return (typeof(int), type.GetElementType()!);
        foreach (var face in type.GetInterfaces().Where(face => face.IsGenericType))
        {
            if (face.GetGenericTypeDefinition() == typeof(IDictionary<,>)) return (face.GetGenericArguments()[0], face.GetGenericArguments()[1]);
            if (face.GetGenericTypeDefinition() == typeof(IList<>)) return (typeof(int), face.GetGenericArguments()[0]);
        }
        return (typeof(object), typeof(object));
    }

    /// <summary>
    /// Return types do not count. As the nearer method is already in the list, the one it overrides
    /// or hides is dropped.
    /// </summary>
    static bool SameParameters(MethodBase one, MethodBase other) =>
        one.GetParameters().Select(parameter => parameter.ParameterType).SequenceEqual(other.GetParameters().Select(parameter => parameter.ParameterType));
}

/// <summary>All methods of one name; the arguments decide which is called.</summary>
sealed class ScriptMethods(Type type, bool onClass, string name, MethodBase[] methods)
{
    /// <summary>
    /// What reflection tells about one overload, worked out once so that repeated calls need not
    /// ask again.
    /// </summary>
    sealed class Choice(MethodBase method)
    {
        public readonly MethodBase Method = method;
        public readonly ParameterInfo[] Parameters = method.GetParameters();
        public readonly bool TakesMore = method.GetParameters().LastOrDefault()?.IsDefined(typeof(ParamArrayAttribute)) == true;
        public readonly bool ByReference = method.GetParameters().Any(parameter => parameter.ParameterType.IsByRef);
        /// <summary>
        /// Null for a constructor, and for a generic method until Call has closed it with types.
        /// </summary>
        public readonly MethodInvoker? Invoker = method is MethodInfo { ContainsGenericParameters: false } info ? MethodInvoker.Create(info) : null;
        public readonly ConstructorInvoker? Constructor = method is ConstructorInfo constructor && !constructor.DeclaringType!.IsAbstract ? ConstructorInvoker.Create(constructor) : null;
    }

    readonly Choice[] choices = Array.ConvertAll(methods, method => new Choice(method));

    /// <summary>The number under which one environment keeps the function that calls these methods.</summary>
    public ConditionalWeakTable<ScriptHost, StrongBox<int>> Functions { get; } = [];

    public Type Type => type;

    /// <summary>Called as <c>Class.Method()</c>; otherwise the object is the first argument: <c>object:Method()</c>.</summary>
    public bool OnClass => onClass;

    /// <summary>Calls the method that fits and answers its result, if it has one, followed by its ref and out parameters.</summary>
    public void Call(object? target, ReadOnlySpan<object?> given, List<object?> answers)
    {
        // A single method skips the choice, so a misfit is reported by Fill, which names the
        // argument at fault.
        var choice = choices.Length == 1 ? choices[0] : Choose(given);
        if (choice.Method.ContainsGenericParameters)
        {
            // The types of a generic method come first: component:Find(class "Button", "path").
            int count = choice.Method.GetGenericArguments().Length;
            if (choice.Method is not MethodInfo method || given.Length < count || !given[..count].ToArray().All(type => type is Type))
                throw new ArgumentException($"{this} takes {count} types before its arguments");
            // Made anew for each call, as the types may differ. The types are then cut off, and
            // the rest are ordinary arguments.
            choice = new(method.MakeGenericMethod([.. given[..count].ToArray().Cast<Type>()]));
            given = given[count..];
        }
        var arguments = Fill(choice, given);
        if (choice.Constructor != null)
        {
            answers.Add(choice.Constructor.Invoke(arguments.AsSpan()));
            return;
        }
        // Generic methods are closed by now, so what has neither invoker is a constructor of an
        // abstract class.
        if (choice.Invoker == null)
            throw new ArgumentException($"{type.Name} is abstract");
        // A static method can be reached through an object too; it gets no target then.
        var result = choice.Invoker.Invoke(choice.Method.IsStatic ? null : target, arguments.AsSpan());
        if (((MethodInfo)choice.Method).ReturnType != typeof(void)) answers.Add(result);
        if (!choice.ByReference) return;
        // Invoke has written ref and out values back into the array. So bool TryGet(string key,
        // out int value), called with the key alone, answers the bool and then the value; "in"
        // parameters are left out.
        for (int i = 0; i < arguments.Length; i++)
            if (choice.Parameters[i] is { ParameterType.IsByRef: true, IsIn: false }) answers.Add(arguments[i]);
    }

    Choice Choose(ReadOnlySpan<object?> given)
    {
        Choice? best = null;
        int least = ScriptValues.Unfit;
        foreach (var choice in choices)
        {
            int distance = Distance(choice, given);
            // Only a smaller distance replaces the best, so among equals the first wins. Search
            // lists the methods of the derived class first.
            if (distance < least) (best, least) = (choice, distance);
        }
        if (best != null) return best;
        var names = new List<string>();
        foreach (var value in given) names.Add(ScriptValues.Name(value));
        throw new ArgumentException($"no {this} takes {(names.Count == 0 ? "no arguments" : string.Join(", ", names))}");
    }

    /// <summary>
    /// Adds up how far the given values are from the parameters, or answers Unfit. If 5 is at
    /// distance d from int, f(int) costs d, f(int, int = 0) costs d + 2 and f(params int[]) costs d
    /// + 40, so the plainest overload wins.
    /// </summary>
    static int Distance(Choice choice, ReadOnlySpan<object?> given)
    {
        if (choice.Method.ContainsGenericParameters)
            return given.Length > 0 && given[0] is Type ? 50 : ScriptValues.Unfit;
        int distance = 0, next = 0;
        for (int i = 0; i < choice.Parameters.Length; i++)
        {
            var parameter = choice.Parameters[i];
            // Scripts do not pass out parameters, so these use up none of the given values.
            if (parameter.IsOut) continue;
            if (choice.TakesMore && i == choice.Parameters.Length - 1 && !IsGivenWhole(parameter, given[next..]))
            {
                foreach (var value in given[next..])
                {
                    int each = ScriptValues.Distance(value, parameter.ParameterType.GetElementType()!);
                    if (each == ScriptValues.Unfit) return each;
                    distance += each;
                }
                return distance + 40;
            }
            if (next == given.Length)
            {
                if (!parameter.HasDefaultValue) return ScriptValues.Unfit;
                distance += 2;
                continue;
            }
            int step = ScriptValues.Distance(given[next++], Plain(parameter));
            if (step == ScriptValues.Unfit) return step;
            distance += step;
        }
        // Values left over mean that the method takes fewer than were given.
        return next == given.Length ? distance : ScriptValues.Unfit;
    }

    /// <summary>
    /// Walks the parameters as Distance does, but converts the values. Out parameters stay null,
    /// left out ones get their default, and a params array takes all that remains, which may be
    /// nothing: it is empty then, not null.
    /// </summary>
    object?[] Fill(Choice choice, ReadOnlySpan<object?> given)
    {
        var arguments = choice.Parameters.Length == 0 ? [] : new object?[choice.Parameters.Length];
        int next = 0;
        for (int i = 0; i < arguments.Length; i++)
        {
            var parameter = choice.Parameters[i];
            if (parameter.IsOut) continue;
            try
            {
                if (choice.TakesMore && i == arguments.Length - 1 && !IsGivenWhole(parameter, given[next..]))
                {
                    var element = parameter.ParameterType.GetElementType()!;
                    var more = Array.CreateInstance(element, given.Length - next);
                    for (int k = 0; next < given.Length; k++) more.SetValue(ScriptValues.Convert(given[next++], element), k);
                    arguments[i] = more;
                }
                else if (next < given.Length) arguments[i] = ScriptValues.Convert(given[next++], Plain(parameter));
                else if (parameter.HasDefaultValue) arguments[i] = parameter.DefaultValue;
                else throw new ArgumentException($"{this} needs its argument {parameter.Name}");
            }
            catch (InvalidCastException misfit)
            {
                // Names the method and the argument, which the failed conversion itself does not
                // know.
                throw new ArgumentException($"{this}, argument {parameter.Name}: {misfit.Message}");
            }
        }
        return next == given.Length ? arguments : throw new ArgumentException($"{this} takes {arguments.Length} arguments, not {given.Length}");
    }

    /// <summary>
    /// For a ref parameter reflection gives the type int&amp;, to which no value can be converted;
    /// the int behind it is needed.
    /// </summary>
    static Type Plain(ParameterInfo parameter) =>
        parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;

    /// <summary>Whether the last parameter, which takes any number of values, is given them in one list.</summary>
    static bool IsGivenWhole(ParameterInfo parameter, ReadOnlySpan<object?> rest) =>
        rest.Length == 1 && (rest[0] is null or ScriptTable || parameter.ParameterType.IsInstanceOfType(rest[0]));

    /// <summary>
    /// Error messages show this text to the script's author.
    /// </summary>
    public override string ToString() => name == ".ctor" ? $"constructor of {type.Name}" : $"{type.Name}.{name}";
}
