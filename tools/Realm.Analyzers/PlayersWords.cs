using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers;

/// <summary>
/// What players write is shown as it stands. This follows the strings of the messages, through fields, joins, calls and tables of words,
/// into the text of labels, which reads markup.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PlayersWords : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM102", "A player's words never become markup",
        "'{0}' may hold what a player wrote ({1}), and is read as markup: write 'label.SetLiteral(…)', or 'UILabel.Literal({0})' within other "
            + "text. A field that only the server writes has the type 'markup' in the schema.",
        "Realm", DiagnosticSeverity.Error, isEnabledByDefault: true, customTags: WellKnownDiagnosticTags.CompilationEnd);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.AssemblyName != "Realm.Game") return;
            var flows = new TextFlows(start.Compilation.Assembly);
            start.RegisterOperationBlockAction(block => new MemberTexts(flows, block.OwningSymbol).Read(block.OperationBlocks));
            start.RegisterCompilationEndAction(end =>
            {
                foreach (var (read, origin) in flows.Find())
                    end.ReportDiagnostic(Diagnostic.Create(rule, read.GetLocation(), Whole(read), origin));
            });
        });
    }

    /// <summary>With what stands before a question mark.</summary>
    static SyntaxNode Whole(SyntaxNode read) =>
        read is MemberBindingExpressionSyntax ? read.Ancestors().OfType<ConditionalAccessExpressionSyntax>().First() : read;
}
