using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Realm.Analyzers;

/// <summary>A place that text comes from: a member, a parameter, a local, what a call returns, or several of them together.</summary>
sealed class TextNode(ISymbol? symbol = null)
{
    /// <summary>None for several that were joined, or for a call.</summary>
    public ISymbol? Symbol => symbol;

    /// <summary>A call of the program's own method: what it returns, with these in the place of its parameters.</summary>
    public IMethodSymbol? Called;
    public TextNode?[]? Arguments;

    public readonly List<(TextNode From, SyntaxNode At)> Sources = [];
}

/// <summary>
/// Which text comes from where, in the whole program. Members and parameters are one place each, whatever the object; a method's answer
/// depends on the arguments of the call.
/// </summary>
sealed class TextFlows(IAssemblySymbol game)
{
    readonly ConcurrentDictionary<ISymbol, TextNode> places = new(SymbolEqualityComparer.Default);
    readonly Dictionary<IMethodSymbol, HashSet<(ISymbol Place, SyntaxNode At)>> answers = new(SymbolEqualityComparer.Default);

    /// <summary>What labels read as markup ends here.</summary>
    readonly TextNode shown = new();

    public bool IsOwn(ISymbol symbol) => SymbolEqualityComparer.Default.Equals(symbol.ContainingAssembly, game);

    /// <summary>Text that may hold tags: whoever sets it has made players' words harmless.</summary>
    public static bool IsMarkup(ISymbol symbol) =>
        symbol is { Name: "text", ContainingType.Name: "UILabel" } || symbol.GetAttributes().Any(one => one.AttributeClass?.Name == "MarkupAttribute");

    static bool IsWire(ISymbol symbol) => symbol is IFieldSymbol { ContainingAssembly.Name: "Realm.Protocol" } || IsTyped(symbol);

    /// <summary>What stands in an input field.</summary>
    public static bool IsTyped(ISymbol symbol) => symbol is { Name: "value", ContainingType.Name: "UIInput" };

    public TextNode Of(ISymbol symbol) => places.GetOrAdd(symbol, static symbol => new(symbol));

    public void Feed(ISymbol place, TextNode from, SyntaxNode at) => Feed(IsMarkup(place) ? shown : Of(place), from, at);

    public void Feed(TextNode place, TextNode from, SyntaxNode at)
    {
        lock (place.Sources) place.Sources.Add((from, at));
    }

    public IEnumerable<(SyntaxNode Read, string Origin)> Find()
    {
        // Each place that holds players' words, with the field of a message that they came in.
        var origins = new Dictionary<ISymbol, ISymbol>(SymbolEqualityComparer.Default);
        var readers = new Dictionary<ISymbol, List<ISymbol>>(SymbolEqualityComparer.Default);
        var next = new Queue<ISymbol>();
        foreach (var place in places.Values)
            foreach (var (from, _) in Reads(place))
            {
                if (!readers.TryGetValue(from, out var list)) readers[from] = list = [];
                list.Add(place.Symbol!);
                if (!IsWire(from) || origins.ContainsKey(from)) continue;
                origins[from] = from;
                next.Enqueue(from);
            }
        while (next.Count > 0)
        {
            var from = next.Dequeue();
            if (!readers.TryGetValue(from, out var list)) continue;
            foreach (var place in list)
                if (!origins.ContainsKey(place))
                {
                    origins[place] = origins[from];
                    next.Enqueue(place);
                }
        }

        // From the labels back to the members that are read for them. What a window only keeps of what it was called with, is its caller's.
        var found = new HashSet<SyntaxNode>();
        var seen = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        var roots = new Queue<TextNode>([shown]);
        while (roots.Count > 0)
            foreach (var (place, at) in Reads(roots.Dequeue()))
                if (place is IParameterSymbol || place is IFieldSymbol { DeclaredAccessibility: Accessibility.Private } && !IsWire(place)
                    && Reads(Of(place)).All(read => read.Place is IParameterSymbol))
                {
                    if (seen.Add(place)) roots.Enqueue(Of(place));
                }
                else if ((IsWire(place) ? place : origins.TryGetValue(place, out var origin) ? origin : null) is { } wire && found.Add(at))
                    yield return (at, $"{wire.ContainingType.Name}.{wire.Name}");
    }

    /// <summary>The members and parameters whose text gets here.</summary>
    HashSet<(ISymbol Place, SyntaxNode At)> Reads(TextNode node)
    {
        var reads = new HashSet<(ISymbol, SyntaxNode)>();
        var seen = new HashSet<TextNode>();
        Follow(node);
        return reads;

        void Follow(TextNode from)
        {
            if (!seen.Add(from)) return;
            foreach (var (source, at) in from.Sources)
                if (source.Symbol is IFieldSymbol or IPropertySymbol or IParameterSymbol) reads.Add((source.Symbol, at));
                else Follow(source);
            if (from.Called == null) return;
            foreach (var (place, at) in AnswerOf(from.Called))
                if (place is not IParameterSymbol parameter || !SymbolEqualityComparer.Default.Equals(parameter.ContainingSymbol, from.Called)) reads.Add((place, at));
                else if (from.Arguments![parameter.Ordinal] is { } argument) Follow(argument);
        }
    }

    HashSet<(ISymbol Place, SyntaxNode At)> AnswerOf(IMethodSymbol method)
    {
        if (answers.TryGetValue(method, out var known)) return known;
        // A method that calls itself adds nothing by that.
        answers[method] = [];
        return answers[method] = places.TryGetValue(method, out var node) ? Reads(node) : [];
    }
}
