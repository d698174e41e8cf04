/*
 * Reports subtractions in the features' folder whose unsigned result could wrap, and gives the
 * text to write instead. Look is called for each minus, -= and --, decides by path and type
 * whether it counts, and builds the replacement, mostly with Less. Constants and what stands in
 * unchecked are sorted out last, once it is settled which node to report. Nothing is kept between
 * calls, so they may run side by side.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers;

/// <summary>
/// Features take away from numbers without a sign only by <c>Less</c>, which stops at 0. So it is with a difference that is turned
/// into such a number. Who wants it to wrap says <c>unchecked</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnsignedMinus : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM101", "Unsigned numbers stop at 0",
        "'{0}' becomes huge where it should fall below 0: write '{1}'", "Realm", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Look, SyntaxKind.SubtractExpression, SyntaxKind.SubtractAssignmentExpression,
            SyntaxKind.PreDecrementExpression, SyntaxKind.PostDecrementExpression);
    }

    static void Look(SyntaxNodeAnalysisContext context)
    {
        // Both kinds of slash are made one, so that the folder is found whatever system the build
        // runs on.
        if (!context.Node.SyntaxTree.FilePath.Replace('\\', '/').Contains("/Realm.Game/Modules/")) return;
        var (node, model) = ((ExpressionSyntax)context.Node, context.SemanticModel);
        string? instead = null;
        if (IsUnsigned(node)) instead = node switch
        {
            BinaryExpressionSyntax minus => Less(minus.Left, minus.Right),
            AssignmentExpressionSyntax taken => $"{taken.Left} = {Less(taken.Left, taken.Right)}",
            PrefixUnaryExpressionSyntax down => $"{down.Operand} = {Less(down.Operand, null)}",
            PostfixUnaryExpressionSyntax down => $"{down.Operand} = {Less(down.Operand, null)}",
            _ => null,
        };
        else if (node is BinaryExpressionSyntax { Parent: ParenthesizedExpressionSyntax { Parent: CastExpressionSyntax cast } } signed
            && TypeOf(cast) is SpecialType.System_UInt32 or SpecialType.System_UInt64
            && TypeOf(signed) is SpecialType.System_Int32 or SpecialType.System_Int64)
            (node, instead) = (cast, $"({cast.Type})Math.Max(0, {signed})");
        // By now the node may be the cast around a signed difference: (uint)(a - b) is to become
        // (uint)Math.Max(0, a - b). A constant has one known value, so it is left alone.
        if (instead == null || model.GetConstantValue(node, context.CancellationToken).HasValue || MayWrap(node)) return;
        context.ReportDiagnostic(Diagnostic.Create(rule, node.GetLocation(), node, instead));

        SpecialType? TypeOf(ExpressionSyntax expression) => model.GetTypeInfo(expression, context.CancellationToken).Type?.SpecialType;
        // Ushort and byte matter for -= and -- only, since C# gives the difference of two of them
        // as int.
        bool IsUnsigned(ExpressionSyntax expression) => TypeOf(expression)
            is SpecialType.System_UInt32 or SpecialType.System_UInt64 or SpecialType.System_UInt16 or SpecialType.System_Byte;
    }

    /// <summary>
    /// No part means 1, so x-- becomes x = x.Less(1). A sum or a cast gets brackets, as in (a +
    /// b).Less(c): without them Less would apply to b alone.
    /// </summary>
    static string Less(ExpressionSyntax amount, ExpressionSyntax? part) =>
        $"{(amount is BinaryExpressionSyntax or CastExpressionSyntax ? $"({amount})" : amount)}.Less({part?.ToString() ?? "1"})";

    /// <summary>
    /// Climbs only as long as it meets expressions and arguments, so an unchecked block, which is a
    /// statement, does not count.
    /// </summary>
    static bool MayWrap(SyntaxNode node) => node.Ancestors().TakeWhile(outer => outer is ExpressionSyntax or ArgumentSyntax)
        .Any(outer => outer.IsKind(SyntaxKind.UncheckedExpression));
}
