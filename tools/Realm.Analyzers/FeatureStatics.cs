/*
 * Reports static state under a path with '/Realm.Game/Modules/' that can change, unless it is
 * marked as outliving a logout. Fields that can be reassigned are found from their class; readonly
 * ones are found where code changes their contents, by a listed method name or by assigning to an
 * element. Both ways ask KeepsForNext whether a field counts and report with the same rule.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers;

/// <summary>
/// A logout drops the Modes, Controls and windows of all features, and with them what they know of the character. A static field would
/// keep it for the next one.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FeatureStatics : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM104", "Statics outlive a logout",
        "'{0}' would keep what it knows for the next character: let it belong to the object, or mark it with [OutlivesLogout]", "Realm",
        DiagnosticSeverity.Error, isEnabledByDefault: true);

    /// <summary>
    /// Compared with the bare name of the called method; the type of what it is called on plays no
    /// part.
    /// </summary>
    static readonly string[] changes =
    {
        "Add", "AddRange", "Insert", "Remove", "RemoveAt", "RemoveAll", "RemoveRange", "Clear", "TryAdd", "Enqueue", "Dequeue", "TryDequeue", "Push", "Pop",
        "TryPop", "UnionWith", "ExceptWith", "AddFirst", "AddLast",
    };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(LookAtMembers, SymbolKind.NamedType);
        context.RegisterSyntaxNodeAction(LookAtCall, SyntaxKind.InvocationExpression);
        context.RegisterSyntaxNodeAction(LookAtPlace, SyntaxKind.SimpleAssignmentExpression);
    }

    // The field behind a property is only seen from its class.
    static void LookAtMembers(SymbolAnalysisContext context)
    {
        // An auto-property shows up here as its backing field, so place and name come from the
        // property: 'static int Count { get; set; }' is reported at Count.
        foreach (var field in ((INamedTypeSymbol)context.Symbol).GetMembers().OfType<IFieldSymbol>())
            if (field is { IsConst: false, IsReadOnly: false } && KeepsForNext(field))
                context.ReportDiagnostic(Diagnostic.Create(rule, (field.AssociatedSymbol ?? field).Locations[0], NameOf(field)));
    }

    // A table that is filled once and for all may be static; one that changes may not.
    static void LookAtCall(SyntaxNodeAnalysisContext context)
    {
        if (((InvocationExpressionSyntax)context.Node).Expression is MemberAccessExpressionSyntax call && changes.Contains(call.Name.Identifier.Text))
            LookAtChange(context, call.Expression);
    }

    static void LookAtPlace(SyntaxNodeAnalysisContext context)
    {
        if (((AssignmentExpressionSyntax)context.Node).Left is ElementAccessExpressionSyntax place) LookAtChange(context, place.Expression);
    }

    static void LookAtChange(SyntaxNodeAnalysisContext context, ExpressionSyntax changed)
    {
        // Writable fields are left out, as LookAtMembers reports them at their declaration. A
        // static constructor may fill its table: 'names.Add(...)' passes there and is reported in
        // a method.
        if (context.SemanticModel.GetSymbolInfo(changed, context.CancellationToken).Symbol is IFieldSymbol { IsReadOnly: true } field && KeepsForNext(field)
            && context.ContainingSymbol is not IMethodSymbol { MethodKind: MethodKind.StaticConstructor })
            context.ReportDiagnostic(Diagnostic.Create(rule, changed.GetLocation(), NameOf(field)));
    }

    /// <summary>
    /// Backslashes are turned first, so that Windows paths match too. Path and attribute are read
    /// from the property where the field belongs to one.
    /// </summary>
    static bool KeepsForNext(IFieldSymbol field) => field.IsStatic
        && (field.AssociatedSymbol ?? field).Locations[0].SourceTree?.FilePath.Replace('\\', '/').Contains("/Realm.Game/Modules/") == true
        && !(field.AssociatedSymbol ?? field).GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "OutlivesLogoutAttribute");

    static string NameOf(IFieldSymbol field) => $"{field.ContainingType.Name}.{(field.AssociatedSymbol ?? field).Name}";
}
