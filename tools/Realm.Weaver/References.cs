/*
 * Serves Cecil's requests by simple name alone, keeping what it has opened until Dispose; an
 * unlisted name throws.
 */
using Mono.Cecil;

namespace Realm.Weaver;

/// <summary>Finds referenced assemblies among the files that the compiler was given, and opens only those asked for.</summary>
sealed class References(IEnumerable<string> files) : IAssemblyResolver
{
    /// <summary>
    /// When two paths share a file name the first wins; without the grouping, ToDictionary would
    /// throw on the second.
    /// </summary>
    readonly Dictionary<string, string> files = files.Where(file => file.Length > 0)
        .GroupBy(file => Path.GetFileNameWithoutExtension(file)).ToDictionary(group => group.Key, group => group.First());
    readonly Dictionary<string, AssemblyDefinition> open = [];

    public AssemblyDefinition Resolve(AssemblyNameReference name) => Resolve(name, new ReaderParameters());

    public AssemblyDefinition Resolve(AssemblyNameReference name, ReaderParameters parameters)
    {
        if (open.TryGetValue(name.Name, out var assembly))
            return assembly;
        if (!files.TryGetValue(name.Name, out var file))
            throw new AssemblyResolutionException(name);
        // Passing this resolver on lets the opened assembly find its own references in the same
        // list.
        return open[name.Name] = AssemblyDefinition.ReadAssembly(file, new ReaderParameters { AssemblyResolver = this });
    }

    public void Dispose()
    {
        foreach (var assembly in open.Values)
            assembly.Dispose();
    }
}
