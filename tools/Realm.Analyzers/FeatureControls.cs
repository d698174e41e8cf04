using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Realm.Analyzers;

/// <summary>
/// Writes down every Control of the game that is made at the start, so that a new feature hears the server from the first moment and edits no
/// list. Looking for them at run time would take longer than everything else the start does in that frame.
/// </summary>
[Generator]
public sealed class FeatureControls : IIncrementalGenerator
{
    const string Maker = "Realm.Game.App.AppFacde", Base = "BaseControl", Mark = "MadeAtFirstUseAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var controls = context.SyntaxProvider.CreateSyntaxProvider(
            static (node, _) => node is ClassDeclarationSyntax { BaseList.Types: { Count: > 0 } bases } && bases[0].Type is GenericNameSyntax,
            static (found, stop) => found.SemanticModel.GetDeclaredSymbol(found.Node, stop) is INamedTypeSymbol type && IsMadeEarly(type)
                ? type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat) : null)
            .Where(static name => name != null).Collect();
        // Others who use the game have no such list.
        var belongs = context.CompilationProvider.Select(static (game, _) =>
            SymbolEqualityComparer.Default.Equals(game.GetTypeByMetadataName(Maker)?.ContainingAssembly, game.Assembly));
        context.RegisterSourceOutput(controls.Combine(belongs), static (output, found) =>
        {
            if (found.Right) output.AddSource("AppFacde.Others.g.cs", Write(found.Left!));
        });
    }

    static bool IsMadeEarly(INamedTypeSymbol type)
    {
        if (type.IsAbstract || type.IsGenericType || type.ContainingType != null || type.GetAttributes().Any(one => one.AttributeClass?.Name == Mark)) return false;
        for (var above = type.BaseType; above != null; above = above.BaseType)
            if (above.Name == Base) return true;
        return false;
    }

    static string Write(ImmutableArray<string> names) => $$"""
        namespace Realm.Game.App;

        public static partial class AppFacde
        {
            static partial void MakeOthers()
            {
                {{string.Join("\n        ", names.Distinct().OrderBy(name => name, System.StringComparer.Ordinal).Select(name => $"_ = {name}.Instance;"))}}
            }
        }
        """;
}
