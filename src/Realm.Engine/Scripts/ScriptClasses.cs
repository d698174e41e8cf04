/*
 * Turns the class name that a script writes, with the types that close a generic class, into a
 * Type. Find tries a short list of basic names first, then an index of the given assemblies, which
 * List builds at the first need and which is kept from then on. A class is entered under its full
 * name and, if it has a namespace, without that too, so one key can lead to several classes; Find
 * then refuses to choose.
 */
using System.Reflection;

namespace Realm.Engine.Scripts;

/// <summary>Finds the classes that scripts name: "MailControl", or with its namespace where two bear one name.</summary>
sealed class ScriptClasses(Assembly[] assemblies)
{
    /// <summary>
    /// These win over the index, so a client class of the same name is reached only with its
    /// namespace.
    /// </summary>
    static readonly Dictionary<string, Type> basic = new()
    {
        ["bool"] = typeof(bool), ["sbyte"] = typeof(sbyte), ["byte"] = typeof(byte), ["short"] = typeof(short), ["ushort"] = typeof(ushort),
        ["int"] = typeof(int), ["uint"] = typeof(uint), ["long"] = typeof(long), ["ulong"] = typeof(ulong), ["float"] = typeof(float),
        ["double"] = typeof(double), ["string"] = typeof(string), ["object"] = typeof(object),
        ["Vector2"] = typeof(Vector2), ["Vector3"] = typeof(Vector3), ["Vector4"] = typeof(Vector4), ["Quaternion"] = typeof(Quaternion), ["Matrix4x4"] = typeof(Matrix4x4),
    };

    Dictionary<string, List<Type>>? byName;

    /// <param name="types">The types that close a generic class.</param>
    public Type Find(string name, Type[] types)
    {
        if (types.Length == 0 && basic.TryGetValue(name, out var simple)) return simple;
        // Reflection adds the number of types to a generic class's name: Pair closed with two
        // types is looked up as Pair`2.
        string key = types.Length == 0 ? name : $"{name}`{types.Length}";
        if (!(byName ??= List()).TryGetValue(key, out var found))
            throw new ArgumentException($"there is no class {name}{(types.Length == 0 ? "" : $" of {types.Length} types")}");
        if (found.Count > 1)
            throw new ArgumentException($"there are several classes {name}: {string.Join(", ", found.Select(type => type.FullName))}");
        return types.Length == 0 ? found[0] : found[0].MakeGenericType(types);
    }

    Dictionary<string, List<Type>> List()
    {
        var list = new Dictionary<string, List<Type>>();
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.Name.Contains('<')) continue;
            // Reflection writes Game.Mail+Row for a nested class; scripts write Game.Mail.Row, or
            // Mail.Row without the namespace.
            string full = type.FullName!.Replace('+', '.');
            Add(full, type);
            // The short name of a nested class begins with the class around it.
            if (type.Namespace is { Length: > 0 } space) Add(full[(space.Length + 1)..], type);
        }
        return list;

        void Add(string name, Type type)
        {
            if (list.TryGetValue(name, out var same)) same.Add(type);
            else list[name] = [type];
        }
    }
}
