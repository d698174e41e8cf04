/*
 * Walks the operations of one member and tells the shared TextFlows which place gets text from
 * which sources. The Visit methods find where text is set, matched, returned or handed over; they
 * ask Join for the sources of a value and feed the resulting node to the place it lands in, then
 * let the base call walk on into nested operations. Places are symbols, brought by Root to one
 * definition, so that an override and its base meet in the same place. The analyzer makes a new
 * instance for each operation block, and during the walk only 'answering' changes.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Operations;

namespace Realm.Analyzers;

/// <summary>Reads one member: which text goes where.</summary>
sealed class MemberTexts(TextFlows flows, ISymbol owner) : OperationWalker
{
    /// <summary>What the method or lambda that is being read answers.</summary>
    ISymbol answering = owner switch
    {
        // With a setter it is a place, whose text its getter knows.
        IMethodSymbol { MethodKind: MethodKind.PropertyGet, AssociatedSymbol: IPropertySymbol { SetMethod: not null } property } => Root(property),
        IMethodSymbol method => Root(method),
        _ => owner,
    };

    /// <summary>
    /// A member can have more than one block, such as a constructor with its call of the base
    /// constructor and its body.
    /// </summary>
    public void Read(ImmutableArray<IOperation> blocks)
    {
        foreach (var block in blocks) Visit(block);
    }

    static IMethodSymbol Root(IMethodSymbol method)
    {
        // A reduced extension method lacks its 'this' parameter, so it is turned back first;
        // otherwise ordinals would be off by one. The original definition is taken again at each
        // step up, since the overridden method may belong to a constructed base such as
        // 'Window<string>'.
        method = (method.ReducedFrom ?? method).OriginalDefinition;
        while (method.OverriddenMethod is { } overridden) method = overridden.OriginalDefinition;
        // Both halves of a partial method must give the same key, so the implementing half is
        // exchanged for the defining one.
        return method.PartialDefinitionPart ?? method;
    }

    static IPropertySymbol Root(IPropertySymbol property)
    {
        property = property.OriginalDefinition;
        while (property.OverriddenProperty is { } overridden) property = overridden.OriginalDefinition;
        return property;
    }

    /// <summary>
    /// Goes by ordinal, because an override may name its parameters differently from the method at
    /// the root. A parameter that belongs to no method, such as an indexer's, stays as it is.
    /// </summary>
    static ISymbol Root(IParameterSymbol parameter) =>
        parameter.ContainingSymbol is IMethodSymbol method ? Root(method).Parameters[parameter.Ordinal] : parameter;

    static bool IsOurs(ISymbol symbol) => symbol.ContainingAssembly?.Name.StartsWith("Realm.", System.StringComparison.Ordinal) == true;

    /// <summary>Whether text may be in it: a string, or the library's containers of strings.</summary>
    static bool Carries(ITypeSymbol? type) => type switch
    {
        null => false,
        { SpecialType: SpecialType.System_String or SpecialType.System_Object } => true,
        { SpecialType: not SpecialType.None and < SpecialType.System_Array } => false,
        IArrayTypeSymbol array => Carries(array.ElementType),
        ITypeParameterSymbol => true,
        INamedTypeSymbol { Name: "StringBuilder" } => true,
        INamedTypeSymbol { TypeArguments.Length: > 0 } generic => !IsOurs(generic) && generic.TypeArguments.Any(Carries),
        _ => false,
    };

    // ---- what is set

    public override void VisitSimpleAssignment(ISimpleAssignmentOperation operation)
    {
        Set(operation.Target, operation.Value);
        base.VisitSimpleAssignment(operation);
    }

    public override void VisitCompoundAssignment(ICompoundAssignmentOperation operation)
    {
        // With 'text += name' only the right side is fed; what the target held before is already
        // among the sources of the same place.
        Set(operation.Target, operation.Value);
        base.VisitCompoundAssignment(operation);
    }

    public override void VisitCoalesceAssignment(ICoalesceAssignmentOperation operation)
    {
        Set(operation.Target, operation.Value);
        base.VisitCoalesceAssignment(operation);
    }

    public override void VisitDeconstructionAssignment(IDeconstructionAssignmentOperation operation)
    {
        Set(operation.Target, operation.Value);
        base.VisitDeconstructionAssignment(operation);
    }

    /// <summary>
    /// Conversions are taken off the value first, since a tuple behind one would not be recognised
    /// as a tuple below. Whether text can be in the target is asked only once tuples are taken
    /// apart.
    /// </summary>
    void Set(IOperation target, IOperation value)
    {
        while (value is IConversionOperation converted) value = converted.Operand;
        if (target is IDeclarationExpressionOperation declared) target = declared.Expression;
        // In '(a, b) = (x, y)' a gets x and b gets y. Where the right side is no tuple of the same
        // length, such as a call, each element gets the text of the whole value.
        if (target is ITupleOperation places)
            for (int i = 0; i < places.Elements.Length; i++)
                Set(places.Elements[i], value is ITupleOperation values && values.Elements.Length == places.Elements.Length ? values.Elements[i] : value);
        else if (Carries(target.Type)) Put(target, Join(value), value.Syntax);
    }

    /// <summary>
    /// Finds the place behind a target, going inwards through containers, elements, conversions and
    /// chained calls until a symbol is reached. Each step moves to a nested operation, so it ends;
    /// a target that matches no case is dropped.
    /// </summary>
    void Put(IOperation target, TextNode? text, SyntaxNode at)
    {
        if (text == null) return;
        switch (target)
        {
            case ILocalReferenceOperation local: flows.Feed(local.Local, text, at); break;
            case IParameterReferenceOperation parameter: flows.Feed(Root(parameter.Parameter), text, at); break;
            case IPropertyReferenceOperation { Property: { IsIndexer: false } property } when IsOurs(property):
                // A property that stores its text is a place itself. One of our own with a written
                // setter is fed through the last parameter of that setter, 'value', so that the
                // reading of the setter's body decides where the text goes.
                if (!flows.IsOwn(property) || IsStored(property)) flows.Feed(Root(property), text, at);
                else if (property.SetMethod is { } set) flows.Feed(Root(set).Parameters.Last(), text, at);
                break;
            case IFieldReferenceOperation { Field: var field } when IsOurs(field): flows.Feed(field.OriginalDefinition, text, at); break;
            // Into a container: whoever reads it may get this.
            case IMemberReferenceOperation { Instance: { } container }: Put(container, text, at); break;
            case IArrayElementReferenceOperation element: Put(element.ArrayReference, text, at); break;
            case IConversionOperation conversion: Put(conversion.Operand, text, at); break;
            // In 'builder.Append(a).Append(b)' the second call stands on the first one, so b is
            // carried back along the chain to builder.
            case IInvocationOperation { Instance: { } chained }: Put(chained, text, at); break;
        }
    }

    /// <summary>
    /// An initializer is no assignment operation, so VisitSimpleAssignment would not see 'var text
    /// = name'.
    /// </summary>
    public override void VisitVariableDeclarator(IVariableDeclaratorOperation operation)
    {
        if (operation.GetVariableInitializer()?.Value is { } value && Carries(operation.Symbol.Type) && Join(value) is { } text)
            flows.Feed(operation.Symbol, text, value.Syntax);
        base.VisitVariableDeclarator(operation);
    }

    public override void VisitFieldInitializer(IFieldInitializerOperation operation)
    {
        if (Join(operation.Value) is { } text)
            foreach (var field in operation.InitializedFields) flows.Feed(field, text, operation.Value.Syntax);
        base.VisitFieldInitializer(operation);
    }

    public override void VisitPropertyInitializer(IPropertyInitializerOperation operation)
    {
        if (Join(operation.Value) is { } text)
            foreach (var property in operation.InitializedProperties) flows.Feed(Root(property), text, operation.Value.Syntax);
        base.VisitPropertyInitializer(operation);
    }

    /// <summary>
    /// The locals of the loop get the text of the whole collection. In 'foreach (var (id, name) in
    /// pairs)' with a number and a string, only name is fed.
    /// </summary>
    public override void VisitForEachLoop(IForEachLoopOperation operation)
    {
        if (Carries(operation.Collection.Type) && Join(operation.Collection) is { } text)
            foreach (var local in operation.Locals)
                if (Carries(local.Type)) flows.Feed(local, text, operation.Collection.Syntax);
        base.VisitForEachLoop(operation);
    }

    public override void VisitIsPattern(IIsPatternOperation operation)
    {
        Match(operation.Pattern, Join(operation.Value), operation.Value.Syntax);
        base.VisitIsPattern(operation);
    }

    public override void VisitSwitchExpression(ISwitchExpressionOperation operation)
    {
        // The arms share one node, as each of them matches the same value.
        var text = Join(operation.Value);
        foreach (var arm in operation.Arms) Match(arm.Pattern, text, operation.Value.Syntax);
        base.VisitSwitchExpression(operation);
    }

    public override void VisitSwitch(ISwitchOperation operation)
    {
        var text = Join(operation.Value);
        // A clause with a mere constant names no local, so only the pattern clauses matter.
        foreach (var clause in operation.Cases.SelectMany(one => one.Clauses).OfType<IPatternCaseClauseOperation>())
            Match(clause.Pattern, text, operation.Value.Syntax);
        base.VisitSwitch(operation);
    }

    /// <summary>
    /// Goes down a pattern and feeds the locals it declares. A null text must not end the walk: an
    /// object of our own class carries no text itself, yet a property pattern within it may still
    /// find some.
    /// </summary>
    void Match(IPatternOperation pattern, TextNode? text, SyntaxNode at)
    {
        switch (pattern)
        {
            case IDeclarationPatternOperation declared: Name(declared.DeclaredSymbol); break;
            case IBinaryPatternOperation both:
                Match(both.LeftPattern, text, at);
                Match(both.RightPattern, text, at);
                break;
            case IListPatternOperation list:
                Name(list.DeclaredSymbol);
                // An entry of a list cannot be told from the others, so each part gets the text of
                // the whole list. A slice such as '.. var rest' is unwrapped to the pattern within
                // it.
                foreach (var part in list.Patterns) Match(part is ISlicePatternOperation { Pattern: { } rest } ? rest : part, text, at);
                break;
            case IRecursivePatternOperation recursive:
                Name(recursive.DeclaredSymbol);
                foreach (var part in recursive.DeconstructionSubpatterns) Match(part, text, at);
                // The source changes here: in '{ Name: var name }' the local gets what the
                // property Name holds, not the text of the object around it.
                foreach (var part in recursive.PropertySubpatterns) Match(part.Pattern, Join(part.Member), part.Member.Syntax);
                break;
        }

        void Name(ISymbol? local)
        {
            if (local is ILocalSymbol { Type: var type } && text != null && Carries(type)) flows.Feed(local, text, at);
        }
    }

    // ---- what is handed on

    public override void VisitReturn(IReturnOperation operation)
    {
        // Expression bodies and 'yield return' arrive here too, so they need no visitor of their
        // own. The text goes to whatever 'answering' names at this moment.
        if (operation.ReturnedValue is { } value && Join(value) is { } text) flows.Feed(flows.Of(answering), text, value.Syntax);
        base.VisitReturn(operation);
    }

    public override void VisitAnonymousFunction(IAnonymousFunctionOperation operation)
    {
        // Returns within the lambda belong to the lambda. The outer symbol must be put back
        // afterwards, or the later returns of the member would be taken for the lambda's.
        var outer = answering;
        answering = operation.Symbol;
        base.VisitAnonymousFunction(operation);
        answering = outer;
    }

    public override void VisitLocalFunction(ILocalFunctionOperation operation)
    {
        var outer = answering;
        answering = operation.Symbol;
        base.VisitLocalFunction(operation);
        answering = outer;
    }

    /// <summary>
    /// Our own methods have bodies that are read, so their parameters are fed. A library method on
    /// a container puts its arguments into that container: 'names.Add(name)' feeds names. A string
    /// is excepted, because its methods make a new string and leave the old one unchanged.
    /// </summary>
    public override void VisitInvocation(IInvocationOperation operation)
    {
        HandOver(operation.TargetMethod, operation.Arguments);
        // A container or a builder takes in what it is given.
        if (!IsOurs(operation.TargetMethod) && operation.Instance is { Type.SpecialType: not SpecialType.System_String } container && Carries(container.Type))
            foreach (var argument in operation.Arguments) Put(container, Join(argument.Value), argument.Value.Syntax);
        base.VisitInvocation(operation);
    }

    public override void VisitObjectCreation(IObjectCreationOperation operation)
    {
        if (operation.Constructor is { } constructor) HandOver(constructor, operation.Arguments);
        base.VisitObjectCreation(operation);
    }

    /// <summary>
    /// Feeds the parameters themselves, so that a read of one within the body leads back to the
    /// arguments of its callers. The arguments that belong to a single answer are kept apart, by
    /// Call within Add.
    /// </summary>
    void HandOver(IMethodSymbol method, ImmutableArray<IArgumentOperation> arguments)
    {
        if (!flows.IsOwn(method)) return;
        foreach (var argument in arguments)
        {
            if (argument.Parameter == null || !Carries(argument.Value.Type) || Join(argument.Value) is not { } text) continue;
            flows.Feed(Root(argument.Parameter), text, argument.Value.Syntax);
            // A record's parameter is its property.
            if (method is { MethodKind: MethodKind.Constructor, ContainingType.IsRecord: true }
                && method.ContainingType.GetMembers(argument.Parameter.Name).OfType<IPropertySymbol>().FirstOrDefault() is { } property)
                flows.Feed(property.OriginalDefinition, text, argument.Value.Syntax);
        }
    }

    // ---- where text comes from

    /// <summary>All that gets into an expression; none if that is no text, or a constant.</summary>
    TextNode? Join(IOperation value)
    {
        // '"Hi " + 3' gives null, as both sides are constants; '"Hi " + name' gives a node with
        // name as its one source. The callers take null to mean that there is nothing to feed.
        var node = new TextNode();
        Add(node, value);
        return node.Sources.Count == 0 && node.Called == null ? null : node;
    }

    void Add(TextNode node, IOperation? value)
    {
        // Constants end here, so text written in the code itself is never a source.
        if (value == null || value.ConstantValue.HasValue) return;
        // These cases must stand before the question of the type: a lambda and an argument have no
        // type of their own, and Carries would turn them away.
        switch (value)
        {
            case IConversionOperation conversion: Add(node, conversion.Operand); return;
            case IDelegateCreationOperation made: Add(node, made.Target); return;
            // The lambda's symbol is the one VisitAnonymousFunction sets as 'answering', so this
            // leads to what the lambda returns.
            case IAnonymousFunctionOperation function: From(function.Symbol); return;
            case IArgumentOperation argument: Add(node, argument.Value); return;
            case IInterpolatedStringOperation joined:
                foreach (var part in joined.Parts.OfType<IInterpolationOperation>()) Add(node, part.Expression);
                return;
        }
        // Ends a read such as 'name.Length', which comes from text but is a number.
        if (!Carries(value.Type)) return;
        switch (value)
        {
            case ILocalReferenceOperation local: From(local.Local); break;
            case IParameterReferenceOperation parameter: From(Root(parameter.Parameter)); break;
            case IFieldReferenceOperation { Field: var field } read:
                // A field of a library type, such as an item of a tuple, has the text of the
                // instance it is read from. A static one has no instance, and Add returns on null.
                if (!IsOurs(field)) Add(node, read.Instance);
                else if (field.ContainingAssembly.Name is "Realm.Game" or "Realm.Protocol" && !TextFlows.IsMarkup(field)) From(field.OriginalDefinition);
                break;
            // The order of the tests decides: what IsTyped accepts is a source before IsOwn and
            // IsMarkup can stop it. A computed property without a setter is taken as a call of its
            // getter, any other as a place. This must agree with how 'answering' is chosen, or a
            // getter would feed one symbol while its readers ask for another.
            case IPropertyReferenceOperation { Property: var property } read:
                if (!IsOurs(property)) Add(node, read.Instance);
                else if (TextFlows.IsTyped(property)) From(property);
                else if (!flows.IsOwn(property) || TextFlows.IsMarkup(property)) break;
                else if (property is { SetMethod: null, GetMethod: { } get } && !IsStored(property)) Call(get, read.Arguments);
                else From(Root(property));
                break;
            // Our own methods are followed through their answer, library methods through what they
            // are given. A method of another Realm assembly that is not own adds nothing.
            case IInvocationOperation call:
                if (flows.IsOwn(call.TargetMethod)) Call(call.TargetMethod, call.Arguments);
                else if (!IsOurs(call.TargetMethod)) AddCall(node, call);
                break;
            case IObjectCreationOperation { Constructor: { } constructor } made when !IsOurs(constructor):
                foreach (var argument in made.Arguments) Add(node, argument.Value);
                break;
            case IBinaryOperation both:
                Add(node, both.LeftOperand);
                Add(node, both.RightOperand);
                break;
            case ICoalesceOperation either:
                Add(node, either.Value);
                Add(node, either.WhenNull);
                break;
            // The condition is left out, since it chooses between the texts without becoming part
            // of them.
            case IConditionalOperation choice:
                Add(node, choice.WhenTrue);
                Add(node, choice.WhenFalse);
                break;
            case ISwitchExpressionOperation choice:
                foreach (var arm in choice.Arms) Add(node, arm.Value);
                break;
            case ITupleOperation tuple:
                foreach (var element in tuple.Elements) Add(node, element);
                break;
            case IArrayCreationOperation { Initializer: { } elements }:
                foreach (var element in elements.ElementValues) Add(node, element);
                break;
            case ICollectionExpressionOperation list:
                foreach (var element in list.Elements) Add(node, element is ISpreadOperation spread ? spread.Operand : element);
                break;
            case IArrayElementReferenceOperation element: Add(node, element.ArrayReference); break;
            case IImplicitIndexerReferenceOperation part: Add(node, part.Instance); break;
            case IConditionalAccessOperation access: Add(node, access.WhenNotNull); break;
            // In 'name?.Trim()' the case above leads to Trim, whose instance is only a
            // placeholder; Accessed finds the name it stands for.
            case IConditionalAccessInstanceOperation: Add(node, Accessed(value)); break;
            case IAssignmentOperation assignment: Add(node, assignment.Value); break;
            case IAwaitOperation waiting: Add(node, waiting.Operation); break;
        }

        // The syntax of the read goes along with the place, so that a source also tells where it
        // was read.
        void From(ISymbol place) => node.Sources.Add((flows.Of(place), value.Syntax));

        void Call(IMethodSymbol called, ImmutableArray<IArgumentOperation> arguments)
        {
            var call = new TextNode { Called = Root(called) };
            // Arguments are kept by the ordinal of their parameter, so named ones in another order
            // land rightly. For 'Title(id, name)' with a number as id, slot 0 stays null and slot
            // 1 holds the sources of name.
            call.Arguments = new TextNode?[call.Called.Parameters.Length];
            foreach (var argument in arguments)
                if (argument.Parameter is { } parameter) call.Arguments[parameter.Ordinal] = Join(argument.Value);
            node.Sources.Add((call, value.Syntax));
        }
    }

    /// <summary>A call of the library gives back what it gets: its lambdas' answers where they make text, else all the rest.</summary>
    void AddCall(TextNode node, IInvocationOperation call)
    {
        // Gathers the instance and the arguments that are no lambdas. In 'names.Select(one =>
        // one.Trim())' this is names.
        var given = new TextNode();
        Add(given, call.Instance);
        var functions = new List<IAnonymousFunctionOperation>();
        foreach (var argument in call.Arguments)
            if (argument.Value is IDelegateCreationOperation { Target: IAnonymousFunctionOperation function }) functions.Add(function);
            else Add(given, argument.Value);
        // By now 'given' is complete, whatever the order of the arguments. The lambda's parameters
        // get it, so that reads of 'one' within the lambda lead back to names.
        foreach (var function in functions)
            foreach (var parameter in function.Symbol.Parameters)
                if (Carries(parameter.Type)) flows.Feed(parameter, given, call.Syntax);
        // A lambda that makes text replaces what was given: 'names.Select(one => Title(one))'
        // gives the answers of Title. In 'names.Where(one => one.Length > 3)' the lambda answers
        // with a bool, so names itself is passed on.
        var making = functions.Where(function => Carries(function.Symbol.ReturnType)).ToList();
        foreach (var function in making) Add(node, function);
        if (making.Count == 0) node.Sources.Add((given, call.Syntax));
    }

    /// <summary>
    /// Climbs to the conditional access whose right side holds the placeholder. In 'a?.B?.C' the
    /// placeholder before B lies on the left of the inner access, so it is passed over and a is
    /// found; the one before C finds B.
    /// </summary>
    static IOperation? Accessed(IOperation instance)
    {
        for (var (inner, outer) = (instance, instance.Parent); outer != null; (inner, outer) = (outer, outer.Parent))
            if (outer is IConditionalAccessOperation access && access.WhenNotNull == inner) return access.Operation;
        return null;
    }

    /// <summary>Whether a property keeps its text itself, as <c>{ get; }</c> and a record's parameter do.</summary>
    static bool IsStored(IPropertySymbol property) => !property.ContainingType.GetMembers($"<{property.Name}>k__BackingField").IsEmpty;
}
