/*
 * Reports comparisons of PracticeWorld's Timestamp with a date that comes from a property of a
 * saved class. While the compilation is read, Look gathers two bags: comparisons with the date
 * properties behind them, and the types that calls named in 'states' have as type argument. They
 * are joined only at the end, since a comparison may be met before the call that shows its class
 * to be saved. Reading traces each side of a comparison back to the Timestamp or to properties.
 */
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Threading;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Realm.Analyzers;

/// <summary>
/// In the practice world, a saved date may have been set on an evening on which the machine's clock was wrong. Whoever compares it with today's
/// by itself starts something that lasts ten years.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SavedDates : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("REALM106", "A saved date is not believed",
        "'{0}' believes a saved date, which a wrong clock may have set: write 'World.IsAhead(date, longest)' for what is to come, and "
            + "'World.HasBegun(date)' for what is past", "Realm", DiagnosticSeverity.Error, isEnabledByDefault: true,
        customTags: WellKnownDiagnosticTags.CompilationEnd);

    /// <summary>Whose type argument is saved, and who may compare.</summary>
    static readonly string[] states = { "State", "Today", "Kept", "Shared" }, judges = { "IsAhead", "HasBegun" };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            // Asks the compiled assembly alone, so a project that merely refers to the one with
            // PracticeWorld is not looked at.
            if (start.Compilation.Assembly.GetTypeByMetadataName("Realm.Practice.PracticeWorld") == null) return;
            // Operations are looked at concurrently, so both collections must bear additions from
            // several threads.
            var comparisons = new ConcurrentBag<Comparison>();
            var saved = new ConcurrentBag<ITypeSymbol>();
            start.RegisterOperationAction(found => Look(found, comparisons, saved), OperationKind.Binary, OperationKind.Invocation);
            start.RegisterCompilationEndAction(end =>
            {
                // Worked out once, when the bag is full. The set holds original definitions, so
                // the class of a property is brought to the same form before it is looked up.
                var types = WithParts(saved);
                foreach (var one in comparisons)
                    if (one.Read.Any(property => types.Contains(property.ContainingType.OriginalDefinition)))
                        end.ReportDiagnostic(Diagnostic.Create(rule, one.At.GetLocation(), one.At));
            });
        });
    }

    sealed class Comparison(SyntaxNode at, IReadOnlyCollection<IPropertySymbol> read)
    {
        public SyntaxNode At => at;
        public IReadOnlyCollection<IPropertySymbol> Read => read;
    }

    static void Look(OperationAnalysisContext context, ConcurrentBag<Comparison> comparisons, ConcurrentBag<ITypeSymbol> saved)
    {
        // Brings the forms of comparison to one pair. 'Math.Max(0, date - now)' is in truth a
        // comparison of date with now, so a subtraction as second argument is split into its two
        // operands. Other operations give a pair of nulls.
        var (one, other) = context.Operation switch
        {
            IBinaryOperation { OperatorKind: BinaryOperatorKind.LessThan or BinaryOperatorKind.LessThanOrEqual or BinaryOperatorKind.GreaterThan
                or BinaryOperatorKind.GreaterThanOrEqual } compared => (compared.LeftOperand, compared.RightOperand),
            IInvocationOperation { TargetMethod: { Name: "Max" or "Min", ContainingType.Name: "Math" } or { Name: "Less" }, Arguments: { Length: 2 } both } =>
                Plain(both[1].Value) is IBinaryOperation { OperatorKind: BinaryOperatorKind.Subtract } rest ? (rest.LeftOperand, rest.RightOperand) : (both[0].Value, both[1].Value),
            _ => default((IOperation, IOperation)),
        };
        // Must come before the return below: a call such as 'Kept<Purse>(...)' compares nothing,
        // yet it marks Purse as saved.
        if (context.Operation is IInvocationOperation { TargetMethod: { TypeArguments: { Length: 1 } state, Name: var name } } && states.Contains(name)) saved.Add(state[0]);
        if (one == null || other == null) return;
        var (left, right) = (new Reading(context.Compilation, one, context.CancellationToken), new Reading(context.Compilation, other, context.CancellationToken));
        // Exactly one side must read the Timestamp. With 'purse.Until > World.Timestamp' the left
        // side becomes the date, and Until is noted; where both sides or neither read it, there is
        // nothing to judge.
        if (left.IsToday == right.IsToday) return;
        var date = left.IsToday ? right : left;
        if (date.Properties.Count > 0) comparisons.Add(new(context.Operation.Syntax, date.Properties));
    }

    /// <summary>
    /// A widening to long wraps the argument in a conversion, which would hide the subtraction.
    /// </summary>
    static IOperation Plain(IOperation value) => value is IConversionOperation cast ? Plain(cast.Operand) : value;

    /// <summary>The classes that are saved, and all that lie within them.</summary>
    static HashSet<ITypeSymbol> WithParts(IEnumerable<ITypeSymbol> saved)
    {
        var all = new HashSet<ITypeSymbol>(SymbolEqualityComparer.Default);
        var next = new Stack<ITypeSymbol>(saved);
        while (next.Count > 0)
        {
            var type = next.Pop();
            if (type is IArrayTypeSymbol array) next.Push(array.ElementType);
            if (type is not INamedTypeSymbol named) continue;
            // Comes before the test for source code: 'List<Loan>' itself is the library's and is
            // not kept, but Loan must be reached through it.
            foreach (var part in named.TypeArguments) next.Push(part);
            // Add answers false for a class already seen, which ends the walk where classes refer
            // to each other or to themselves.
            if (named.DeclaringSyntaxReferences.IsEmpty || !all.Add(named.OriginalDefinition)) continue;
            // An inherited property has the base class as its containing type, so the base must be
            // in the set as well.
            if (named.BaseType is { } parent) next.Push(parent);
            foreach (var property in named.GetMembers().OfType<IPropertySymbol>()) next.Push(property.Type);
        }
        return all;
    }

    /// <summary>What an expression reads, also by way of locals and of small members.</summary>
    sealed class Reading
    {
        /// <summary>
        /// Each step into a member, a local or a list costs one; going down within an expression
        /// costs nothing. The expression itself is read at 4 and what lies up to three steps behind
        /// it at 3, 2 and 1. This also ends members that call themselves.
        /// </summary>
        const int Depth = 4;

        readonly Compilation compilation;
        readonly CancellationToken stop;

        public Reading(Compilation compilation, IOperation expression, CancellationToken stop)
        {
            (this.compilation, this.stop) = (compilation, stop);
            Read(expression, Depth);
        }

        public bool IsToday { get; private set; }
        public HashSet<IPropertySymbol> Properties { get; } = new(SymbolEqualityComparer.Default);

        void Read(IOperation? expression, int depth)
        {
            if (expression == null || depth == 0) return;
            switch (expression)
            {
                case IPropertyReferenceOperation { Property: { Name: "Timestamp", ContainingType.Name: "PracticeWorld" } }:
                    IsToday = true;
                    return;
                // A property without source, such as Value in 'purse.Until.Value', is only a way
                // to its instance, so Until is read next.
                case IPropertyReferenceOperation { Property: { DeclaringSyntaxReferences.IsEmpty: true } } part:
                    Read(part.Instance, depth);
                    return;
                case IPropertyReferenceOperation { Property: var property }:
                    // A date that can be set is noted, whether or not its class is saved, as that
                    // is known only at the end. One without a setter is followed into its
                    // expression. 'Dictionary<int, uint>' counts by its last type argument.
                    if (HoldsDates(property.Type) && property.SetMethod != null) Properties.Add(property.OriginalDefinition);
                    else if (HoldsDates(property.Type)) ReadMember(property, depth);
                    return;
                case IParameterReferenceOperation { Parameter: { ContainingSymbol: IMethodSymbol { MethodKind: MethodKind.AnonymousFunction } } } element:
                    ReadList(element, depth);
                    return;
                case ILocalReferenceOperation { Local: var local }:
                    ReadLocal(local, depth);
                    return;
                case IInvocationOperation call:
                    // The answer of a judge is no longer a bare date, so nothing behind it is
                    // read.
                    if (judges.Contains(call.TargetMethod.Name)) return;
                    // A method's own expression is followed only if it answers with a date, but
                    // instance and arguments are read in any case: 'Math.Max(purse.Until, 0)'
                    // still leads to Until.
                    if (HoldsDates(call.TargetMethod.ReturnType)) ReadMember(call.TargetMethod, depth);
                    Read(call.Instance, depth);
                    foreach (var argument in call.Arguments) Read(argument.Value, depth);
                    return;
                case IConditionalOperation choice:
                    // Whoever has asked knows what it reads.
                    if (choice.Condition.DescendantsAndSelf().OfType<IInvocationOperation>().Any(call => judges.Contains(call.TargetMethod.Name))) return;
                    Read(choice.WhenTrue, depth);
                    Read(choice.WhenFalse, depth);
                    return;
                default:
                    // Sums, casts and the like are read through their parts, so 'purse.From + 60'
                    // finds From.
                    foreach (var part in expression.ChildOperations) Read(part, depth);
                    return;
            }
        }

        /// <summary>A date, or a list of them.</summary>
        static bool HoldsDates(ITypeSymbol type) => type.SpecialType is SpecialType.System_UInt32 or SpecialType.System_Int64
            || type is INamedTypeSymbol { TypeArguments: { Length: > 0 } parts } && HoldsDates(parts[parts.Length - 1]);

        /// <summary>The list whose entries a lambda looks at.</summary>
        void ReadList(IParameterReferenceOperation element, int depth)
        {
            // Looks for the lambda that owns the parameter, which need not be the innermost one,
            // and then for the call around it.
            IOperation? outer = element;
            while (outer != null && !(outer is IAnonymousFunctionOperation lambda && SymbolEqualityComparer.Default.Equals(lambda.Symbol, element.Parameter.ContainingSymbol)))
                outer = outer.Parent;
            while (outer is not (null or IInvocationOperation)) outer = outer.Parent;
            // In 'purse.Dates.Any(date => date > World.Timestamp)' Any is an extension method, so
            // the list is its first argument and there is no instance. With a single argument,
            // that would be the lambda itself, so nothing is read.
            if (outer is IInvocationOperation call) Read(call.Instance ?? (call.Arguments.Length > 1 ? call.Arguments[0].Value : null), depth - 1);
        }

        void ReadMember(ISymbol member, int depth)
        {
            foreach (var reference in member.DeclaringSyntaxReferences)
            {
                // Only a member written with '=>' has one expression to follow; a block body gives
                // null and adds nothing.
                var body = reference.GetSyntax(stop) switch
                {
                    MethodDeclarationSyntax method => method.ExpressionBody?.Expression,
                    PropertyDeclarationSyntax property => property.ExpressionBody?.Expression,
                    LocalFunctionStatementSyntax local => local.ExpressionBody?.Expression,
                    _ => null,
                };
                if (body != null) Read(OperationOf(body), depth - 1);
            }
        }

        void ReadLocal(ILocalSymbol local, int depth)
        {
            foreach (var reference in local.DeclaringSyntaxReferences)
            {
                var declared = reference.GetSyntax(stop);
                ExpressionSyntax? source = declared is VariableDeclaratorSyntax { Initializer.Value: var value } ? value : null;
                // A local from a pattern has no initializer. For 'purse.Until is var until' the
                // climb from the name reaches the test and takes 'purse.Until'; it stops at the
                // enclosing statement or member.
                for (var outer = declared.Parent; source == null && outer is not (null or StatementSyntax or MemberDeclarationSyntax); outer = outer.Parent)
                    source = outer switch
                    {
                        IsPatternExpressionSyntax test => test.Expression,
                        SwitchExpressionSyntax choice => choice.GoverningExpression,
                        _ => null,
                    };
                if (source != null) Read(OperationOf(source), depth - 1);
            }
        }

        /// <summary>
        /// The model is asked for by tree, since a member may be declared in another file than the
        /// comparison.
        /// </summary>
        IOperation? OperationOf(ExpressionSyntax expression) => compilation.GetSemanticModel(expression.SyntaxTree).GetOperation(expression, stop);
    }
}
