/*
 * Reports calls in window classes that start a timer, task, coroutine or load through one of four
 * named classes. Look sifts the calls by name first, which is cheap, and asks the semantic model
 * only about those that remain. Window then tells whether the code belongs to a window, and
 * IsMeantToOutlive whether an argument is marked as an exception.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers;

/// <summary>
/// A timer, task or load that a window, page or row starts says what it belongs to. Otherwise it comes to a window that has closed, or
/// that shows something else by then.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WindowWaits : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM103", "What waits ends with the opening",
        "'{0}' does not end when {1} closes: write 'Opening.{2}(...)', or 'Main.Session.{2}(...)' for what outlives it", "Realm",
        DiagnosticSeverity.Error, isEnabledByDefault: true);

    /// <summary>
    /// Compared by name alone, along the base classes. What derives from a base that is not listed
    /// here is not looked at.
    /// </summary>
    static readonly string[] windows = { "BaseView", "BaseSubView", "SimpleView", "UIEntry" };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        // Tests plant what this forbids.
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.AssemblyName == "Realm.Game") start.RegisterSyntaxNodeAction(Look, SyntaxKind.InvocationExpression);
        });
    }

    static void Look(SyntaxNodeAnalysisContext context)
    {
        var call = (InvocationExpressionSyntax)context.Node;
        // Only calls written as receiver, dot and name get further; a bare Start(...) or one after
        // ?. does not.
        if (call.Expression is not MemberAccessExpressionSyntax { Name.Identifier.Text: var name }) return;
        // LoadAsset counts only if its second argument is there and is not a literal null: without
        // one the test gives null, which does not equal false.
        string? instead = name switch
        {
            "After" or "Repeat" or "Start" => name,
            "StartCoroutine" or "StartCoroutineNoManager" => "Start",
            "LoadAsset" when call.ArgumentList.Arguments.Skip(1).FirstOrDefault()?.Expression.IsKind(SyntaxKind.NullLiteralExpression) == false => "Load",
            _ => null,
        };
        // The method's class is checked too, because names such as Start are common. The
        // containing symbol is the member around the call, so a call in a lambda counts for the
        // class that the lambda is written in.
        if (instead == null || context.SemanticModel.GetSymbolInfo(call, context.CancellationToken).Symbol is not IMethodSymbol method
            || method.ContainingType?.Name is not ("Timers" or "Tasks" or "CoroutineManager" or "AssetManager")
            || Window(context.ContainingSymbol?.ContainingType) is not { } window
            || call.ArgumentList.Arguments.Any(argument => IsMeantToOutlive(context, argument.Expression))) return;
        context.ReportDiagnostic(Diagnostic.Create(rule, call.GetLocation(), call.Expression, window.Name, instead));
    }

    /// <summary>
    /// Works for a method that is named as the argument and for one that is called there: both
    /// resolve to the method with the attribute.
    /// </summary>
    static bool IsMeantToOutlive(SyntaxNodeAnalysisContext context, ExpressionSyntax argument) =>
        context.SemanticModel.GetSymbolInfo(argument, context.CancellationToken).Symbol is IMethodSymbol method
        && method.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "OutlivesWindowAttribute");

    /// <summary>
    /// Gives the type itself, not the base that matched, so that the report names it. For Shop :
    /// BaseView the second step matches and Shop comes back; for BaseView the first step matches
    /// and the answer is null, so the bases' own code is left out.
    /// </summary>
    static INamedTypeSymbol? Window(INamedTypeSymbol? type)
    {
        for (var kind = type; kind != null; kind = kind.BaseType)
            if (windows.Contains(kind.Name)) return SymbolEqualityComparer.Default.Equals(kind, type) ? null : type;
        return null;
    }
}
