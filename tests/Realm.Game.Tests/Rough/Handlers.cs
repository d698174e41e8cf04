using Mono.Cecil;
using Realm.Practice;
using Realm.Practice.Features;

namespace Realm.Game.Tests.Rough;

/// <summary>
/// Which requests the world answers, and which tables the feature behind each reads: most numbers in a request are keys of these. The
/// compiled features tell both.
/// </summary>
static class Handlers
{
    /// <summary>The names of the tables by the code of the request.</summary>
    public static Dictionary<uint, string[]> Tables { get; } = Find();

    static Dictionary<uint, string[]> Find()
    {
        using var world = AssemblyDefinition.ReadAssembly(typeof(PracticeFeature).Assembly.Location);
        return (from feature in world.MainModule.Types
                where feature.Namespace == typeof(Bag).Namespace
                let calls = Calls(feature).ToList()
                let tables = Named(calls, "Row", "Rows").Where(name => TableList.Find(name) != null).ToList()
                from request in Named(calls, "On", "Claim")
                let shape = Messages.Find(request)
                where shape != null
                group tables by shape.Code).ToDictionary(one => one.Key, one => one.SelectMany(tables => tables).Distinct().ToArray());
    }

    /// <summary>The first types that these methods were called with.</summary>
    static IEnumerable<string> Named(List<GenericInstanceMethod> calls, params string[] methods) =>
        calls.Where(call => methods.Contains(call.Name)).Select(call => call.GenericArguments[0].Name).Distinct();

    static IEnumerable<GenericInstanceMethod> Calls(TypeDefinition type) =>
        type.Methods.Where(method => method.HasBody).SelectMany(method => method.Body.Instructions).Select(step => step.Operand)
            .OfType<GenericInstanceMethod>().Concat(type.NestedTypes.SelectMany(Calls));
}
