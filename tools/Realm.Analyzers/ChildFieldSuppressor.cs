using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers;

/// <summary>
/// The compiler does not see that a layout fills the fields marked [Child], and warns that nobody sets them. Their
/// type says whether the layout may lack them, so it must stay free to be written without a question mark.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ChildFieldSuppressor : DiagnosticSuppressor
{
    const string Reason = "The binder fills this field from the layout";

    static readonly SuppressionDescriptor empty = new("REALM001", "CS8618", Reason);
    static readonly SuppressionDescriptor unassigned = new("REALM002", "CS0649", Reason);

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = ImmutableArray.Create(empty, unassigned);

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        var child = context.Compilation.GetTypeByMetadataName("Realm.Engine.Ui.ChildAttribute");
        if (child == null)
            return;
        foreach (var warning in context.ReportedDiagnostics)
        {
            // A class with a constructor is warned of there; the field is then the further place.
            var places = warning.AdditionalLocations.Concat(new[] { warning.Location });
            if (places.Any(place => IsChild(place, child, context)))
                context.ReportSuppression(Suppression.Create(warning.Id == empty.SuppressedDiagnosticId ? empty : unassigned, warning));
        }
    }

    static bool IsChild(Location place, INamedTypeSymbol child, SuppressionAnalysisContext context)
    {
        if (place.SourceTree is not { } tree)
            return false;
        var node = tree.GetRoot(context.CancellationToken).FindNode(place.SourceSpan).FirstAncestorOrSelf<VariableDeclaratorSyntax>();
        return node != null && context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken) is IFieldSymbol field
            && field.GetAttributes().Any(attribute => SymbolEqualityComparer.Default.Equals(attribute.AttributeClass, child));
    }
}
