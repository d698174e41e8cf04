using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Realm.Analyzers;

/// <summary>
/// In the practice world, giving and taking goods answers with a refusal where a bag is full or too little is there. Whoever drops it lets
/// players lose what they were promised, or keep what they should have paid.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DroppedRefusals : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM105", "A refusal of goods is heard",
        "'{0}' may be refused, and nobody would know: look at its answer, or write 'Grant(...)' for what was promised and 'Settle(...)' for what "
            + "'Check(...)' has allowed", "Realm", DiagnosticSeverity.Error, isEnabledByDefault: true);

    static readonly string[] trades = { "Give", "Take", "Trade", "Pay", "Spend", "Move" };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.AssemblyName == "Realm.Practice") start.RegisterOperationAction(Look, OperationKind.Invocation);
        });
    }

    static void Look(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        if (call.TargetMethod is { ReturnType.SpecialType: SpecialType.System_UInt16, Name: var name } && trades.Contains(name) && IsDropped(call))
            context.ReportDiagnostic(Diagnostic.Create(rule, call.Syntax.GetLocation(), name));
    }

    static bool IsDropped(IOperation answer) => answer.Parent switch
    {
        IConditionalAccessOperation maybe when maybe.WhenNotNull == answer => IsDropped(maybe),
        ISimpleAssignmentOperation { Target: IDiscardOperation } or IExpressionStatementOperation => true,
        _ => false,
    };
}
