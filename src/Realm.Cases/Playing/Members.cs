/*
 * Turns the written values of a case into typed objects and hands them to members found by
 * reflection. Open completes a path for Call; Call and Set split off its last name with Last,
 * while Follow walks the steps before it and carries a Holder from one to the next. Make shapes a
 * value to the type wanted and comes back to itself through lists and records; a bare word may be
 * a path too and leads back to Follow. A FormatException from Make also tells Call to try the next
 * method of that name.
 */
using System.Collections;
using System.Globalization;
using Realm.Game.Config;

namespace Realm.Cases.Playing;

/// <summary>
/// Calls and sets what a case names, private members too: <c>GoodsMode.AllDic[1].count</c>. A path begins with a class; its one object is
/// meant wherever the member is not static. Every slip is a <see cref="FormatException"/>.
/// </summary>
sealed class Members(GameClasses classes)
{
    /// <summary>
    /// DeclaredOnly goes with the walk in Named: reflection hides the private members of a base
    /// unless that base itself is asked.
    /// </summary>
    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>An object, or only a class at the beginning of a path.</summary>
    readonly record struct Holder(Type Type, object? Object)
    {
        /// <summary>
        /// At the beginning of a path there is no object yet, so the single instance is fetched
        /// here, and only when the member needs one.
        /// </summary>
        public object? For(bool isStatic) =>
            isStatic ? null : Object ?? GameClasses.InstanceOf(Type) ?? throw new FormatException($"{Type.Name} has no Instance");

        /// <summary>
        /// The class itself comes before its bases, so a redeclared member is met before the one it
        /// hides.
        /// </summary>
        public IEnumerable<MemberInfo> Named(string name) => GameClasses.Lineage(Type).SelectMany(kind => kind.GetMember(name, Declared));

        public MemberInfo Data(string name) =>
            Named(name).FirstOrDefault(member => member is FieldInfo or PropertyInfo)
                ?? throw new FormatException($"{Type.Name} has no field {name}");
    }

    /// <summary>Opens a window, or what the values name first.</summary>
    public void Open(string window, Value[] values)
    {
        // A bare first word is the target and the rest are its arguments; otherwise the case's own
        // window is opened with all the values.
        var (what, arguments) = values is [Value.Word word, .. var rest] ? (word.Text, rest) : (window, values);
        Call(what.Contains('.') ? what : $"{what}.{nameof(IView.OpenView)}", arguments);
    }

    public void Call(string path, Value[] arguments)
    {
        var (holder, name) = Last(path);
        // One that takes any object would swallow what is meant for its namesakes.
        var methods = holder.Named(name).OfType<MethodInfo>().Where(method => !method.ContainsGenericParameters)
            .OrderBy(method => method.GetParameters().Count(parameter => parameter.ParameterType == typeof(object)))
            .ThenBy(method => method.GetParameters().Length).ToArray();
        if (methods.Length == 0) throw new FormatException($"{holder.Type.Name} has no method {name}");
        List<string> misfits = [];
        // The arguments are made before the method runs, so a misfit leads on to the next namesake
        // without a call. Among equals the sort keeps the order of Named, derived before base.
        foreach (var method in methods)
        {
            // The base's form drops its argument.
            if (method.DeclaringType is { IsGenericType: true } kind && kind.GetGenericTypeDefinition() == typeof(BaseView<>)
                && name == nameof(IView.OpenView) && method.GetParameters().Length > 0) continue;
            object?[] values;
            try { values = Fit(method.GetParameters(), arguments); }
            catch (FormatException misfit)
            {
                var parameters = method.GetParameters().Select(one => $"{one.ParameterType.Name} {one.Name}");
                misfits.Add($"{name}({string.Join(", ", parameters)}): {misfit.Message}");
                continue;
            }
            // This stands outside the try: a FormatException thrown by the method itself must not
            // start another overload. Unwrapped, its errors reach the case player under their own
            // type.
            method.Invoke(holder.For(method.IsStatic), BindingFlags.DoNotWrapExceptions, null, values, null);
            return;
        }
        throw new FormatException(string.Join("; ", misfits.Distinct()));
    }

    public void Set(string path, Value value)
    {
        var (holder, name) = Last(path);
        Set(holder, name, value);
    }

    void Set(Holder holder, string name, Value value)
    {
        switch (holder.Data(name))
        {
            // Constants and static readonly fields fall through to the error; readonly fields of
            // an object can be set.
            case FieldInfo { IsLiteral: false } field when !(field.IsStatic && field.IsInitOnly):
                field.SetValue(holder.For(field.IsStatic), Make(value, field.FieldType));
                break;
            case PropertyInfo { SetMethod: { } setter } property:
                setter.Invoke(holder.For(setter.IsStatic), BindingFlags.DoNotWrapExceptions, null, [Make(value, property.PropertyType)],
                    null);
                break;
            default: throw new FormatException($"{holder.Type.Name}.{name} cannot be set");
        }
    }

    object?[] Fit(ParameterInfo[] parameters, Value[] arguments)
    {
        if (arguments.Length > parameters.Length) throw new FormatException($"it takes {parameters.Length} values, not {arguments.Length}");
        // Parameters left over must be optional; Type.Missing has reflection put in their default.
        // With (a, b, c = 5) and two values, c becomes 5.
        return [.. parameters
            .Select(parameter => parameter.Position < arguments.Length ? Make(arguments[parameter.Position], parameter.ParameterType)
            : parameter.IsOptional ? Type.Missing : throw new FormatException($"{parameter.Name} is missing"))];
    }

    // ---- paths

    public Type Class(string name) => classes.Find(name) ?? throw new FormatException($"there is no class {name}");

    (Holder Holder, string Name) Last(string path) => path.LastIndexOf('.') is > 0 and var dot
        ? (Follow(path[..dot]), path[(dot + 1)..])
        : throw new FormatException($"'{path}' is no class and member, such as GoodsView.OpenView");

    Holder Follow(string path)
    {
        // A bracket becomes a step of its own: Mode.Dic[1] gives Mode, Dic and [1]. The split does
        // not look inside brackets, so a key must hold no dot.
        string[] steps = path.Replace("[", ".[").Split('.');
        var holder = new Holder(Class(steps[0]), null);
        foreach (string step in steps[1..])
        {
            object next = (step is ['[', .. var key, ']'] ? Entry(holder, new(key)) : holder.Data(step) switch
            {
                FieldInfo field => field.GetValue(holder.For(field.IsStatic)),
                PropertyInfo { GetMethod: { } getter } =>
                    getter.Invoke(holder.For(getter.IsStatic), BindingFlags.DoNotWrapExceptions, null, [], null),
                _ => null,
            }) ?? throw new FormatException($"{path} finds nothing at {step}");
            // The type of the object found counts, not the declared one, so the next step also
            // finds members of a derived class.
            holder = new(next.GetType(), next);
        }
        return holder;
    }

    /// <summary>
    /// A key right after the class name finds no object yet and reads the table of that name by
    /// uint id. Dictionaries must be tried before sequences, since they are both; sequences count
    /// from 0, and a position out of range gives null, which Follow reports.
    /// </summary>
    object? Entry(Holder holder, Value.Word key) => holder.Object switch
    {
        null => BaseDataMgr.instance.data?.GetValueOrDefault(holder.Type.Name)?.GetValueOrDefault((uint)Make(key, typeof(uint))!),
        IDictionary entries => entries[Make(key, holder.Type.GenericTypeArguments.FirstOrDefault(typeof(int)))!],
        IEnumerable entries => entries.Cast<object>().ElementAtOrDefault((int)Make(key, typeof(int))!),
        _ => throw new FormatException($"{holder.Type.Name} has no entries"),
    };

    // ---- values

    public T Make<T>(Value value) => (T)Make(value, typeof(T))!;

    object? Make(Value value, Type type)
    {
        if (value is Value.Word { Text: "null" } && (!type.IsValueType || Nullable.GetUnderlyingType(type) != null)) return null;
        // A boxed nullable is just its inner value, so the checks below need the inner type.
        type = Nullable.GetUnderlyingType(type) ?? type;
        object made = value switch
        {
            Value.Quoted quoted => quoted.Text,
            Value.List list => MakeList(list.Items, type),
            Value.Fields record => MakeRecord(record, type),
            _ => MakeWord(((Value.Word)value).Text, type),
        };
        if (type.IsInstanceOfType(made)) return made;
        // Numbers reached through a path may have another type than the one wanted; they are
        // converted by way of their digits, an enum by its number. Nothing is rounded: 2.5 for an
        // int is an error. Bool stays apart in both directions.
        if (type.IsPrimitive && (made.GetType().IsPrimitive || made is Enum) && made is not bool && type != typeof(bool))
            return Number(made is Enum named ? named.ToString("D") : Convert.ToString(made, CultureInfo.InvariantCulture)!, type);
        throw new FormatException($"{(value is Value.Word word ? word.Text : made)} is no {type.Name}");
    }

    object MakeWord(string word, Type type)
    {
        if (type.IsEnum && Enum.TryParse(type, word, out object? named)) return named;
        if (bool.TryParse(word, out bool flag)) return flag;
        if (word is ['@', .. var key])
            return LanguageManager.ContainsKey(key) ? LanguageManager.GetWord(key) : throw new FormatException($"there is no text {key}");
        // A primitive target decides the type of the number. Otherwise the writing does: 5u is
        // uint, 2.5 float and 7 int, so a string parameter takes digits only in quotes.
        if (char.IsAsciiDigit(word.TrimStart('-').FirstOrDefault()))
            return Number(word.TrimEnd('u'), type.IsPrimitive
                ? type : word.EndsWith('u') ? typeof(uint) : word.Contains('.') ? typeof(float) : typeof(int));
        if (classes.Find(word.Split('.', '[')[0]) == null) throw new FormatException($"{word} is no {type.Name}");
        // A class name alone yields its one object, a longer path whatever stands at its end.
        return Follow(word).For(isStatic: false)!;
    }

    static object Number(string digits, Type type)
    {
        // Overflow becomes a FormatException as well, so 300 for a byte counts as a misfit and
        // Call can go on to a wider overload.
        try { return Convert.ChangeType(digits, type, CultureInfo.InvariantCulture); }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new FormatException($"{digits} is no {type.Name}");
        }
    }

    object MakeList(Value[] items, Type type)
    {
        // Vectors have no element type, so they are handled first; with a wrong count of items
        // they end in the error below.
        if (type == typeof(Vector2) && items is [var x, var y]) return new Vector2(Make<float>(x), Make<float>(y));
        if (type == typeof(Vector3) && items.Length == 3) return new Vector3([.. items.Select(Make<float>)]);
        var element = type == typeof(object) ? type : type.GetElementType() ?? (type.GenericTypeArguments is [var one] ? one : null);
        if (element == null) throw new FormatException($"a list is no {type.Name}");
        var array = Array.CreateInstance(element, items.Length);
        foreach (var (index, item) in items.Index()) array.SetValue(Make(item, element), index);
        // An array serves arrays and interfaces such as IEnumerable; for the rest a List is filled
        // from it, and Make rejects that if it does not fit either.
        return type.IsInstanceOfType(array) ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(element), [array])!;
    }

    object MakeRecord(Value.Fields record, Type type)
    {
        // A type named in the record replaces the expected one, which lets a case choose a derived
        // class; Make still checks that it fits.
        if (record.Type.Length > 0) type = Class(record.Type);
        if (type.IsPrimitive || type.IsAbstract || !type.IsValueType && type.GetConstructor([]) == null)
            throw new FormatException($"{type.Name} cannot be made of fields");
        // A struct stays in this one box while its fields are set, so the values written are kept.
        object made = Activator.CreateInstance(type)!;
        foreach (var (name, value) in record.Items)
            if (made is IDictionary entries && type.GenericTypeArguments is [var key, var entry])
                entries[Make(new Value.Word(name), key)!] = Make(value, entry);
            else Set(new Holder(type, made), name, value);
        return made;
    }
}
