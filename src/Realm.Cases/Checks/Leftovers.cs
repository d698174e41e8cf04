using System.Collections;

namespace Realm.Cases.Checks;

/// <summary>What closed windows have left behind: handlers in Modes, Controls and static events, timers, tasks and objects.</summary>
sealed class Leftovers(CaseStage stage)
{
    const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // Classes whose names begin with a bracket are the compiler's stores of lambdas.
    readonly FieldInfo[] statics = [.. stage.Classes.All.Append(typeof(UIRoot)).Append(typeof(UIEvents))
        .Where(type => !type.Name.StartsWith('<'))
        .SelectMany(type => type.GetFields(OwnStatics)).Where(field => HoldsHandlers(field.FieldType))];
    readonly Dictionary<Type, FieldInfo[]> fields = [];
    HashSet<Delegate> before = [];

    /// <summary>What is there now belongs to no window of the case.</summary>
    public void Begin() => before = [.. Handlers().Select(held => held.Handler)];

    /// <summary>All windows must have been closed.</summary>
    public void Check(Report report)
    {
        foreach (var (holder, handler) in Handlers())
            if (!before.Contains(handler) && WindowOf(handler) is { } owner)
                report(null, $"the handler {owner.Name}.{NameOf(handler.Method)} is left in {holder.Name} after closing");
        foreach (var call in Platform.Timers.Pending)
            if (WindowOf(call) is { } owner) report(null, $"the timer {owner.Name}.{NameOf(call.Method)} is left after closing");
        foreach (var task in Platform.Tasks.Running)
            if (task is { Done: false, Scope: null or { Ended: false } } && IsOfWindow(Outermost(task.Routine)) && !Outlives(task))
                report(null, $"the task {task.Name} is left after closing");
        foreach (var node in Objects().Where(node => node.ActiveInTree))
            if (node.AllBelow<Component>().Exists(part =>
                part is UIWidget or UICollider or DrawnComponent && Sight.IsInterface(part.Owner)))
                report(node, "the object is left on the screen after closing");
    }

    /// <summary>The topmost objects that the case has brought. Messages see themselves out, and name plates belong to the map.</summary>
    public IEnumerable<SceneObject> Objects() =>
        stage.Added().Where(node => node.Get<MessageView>() == null && !Sight.Outward(node).Contains(ViewManager.Hudview));

    IEnumerable<(Type Holder, Delegate Handler)> Handlers()
    {
        var ofClasses = statics.SelectMany(field => Within(field.GetValue(null)).Select(handler => (field.DeclaringType!, handler)));
        var ofObjects =
            from holder in stage.Classes.Living.Concat(Main.Modes).Append(AppNet.main).Distinct()
            where !IsOfWindow(holder.GetType())
            from field in FieldsOf(holder.GetType())
            from handler in Within(field.GetValue(holder))
            select (holder.GetType(), handler);
        return ofClasses.Concat(ofObjects);
    }

    FieldInfo[] FieldsOf(Type type) => fields.TryGetValue(type, out var known) ? known
        : fields[type] = [.. GameClasses.FieldsOf(type).Where(field => HoldsHandlers(field.FieldType))];

    static bool HoldsHandlers(Type type) =>
        type.IsAssignableTo(typeof(Delegate))
            || (type.IsArray ? HoldsHandlers(type.GetElementType()!) : type.GenericTypeArguments.Any(HoldsHandlers));

    static IEnumerable<Delegate> Within(object? value) => value switch
    {
        null => [],
        Delegate handlers => handlers.GetInvocationList(),
        IDictionary entries => Within(entries.Values),
        IEnumerable entries => entries.Cast<object>().SelectMany(Within),
        _ => Within(value.GetType().GetProperty(nameof(HandlerList<>.All))?.GetValue(value)),
    };

    static bool Outlives(TaskHandle task) => task.Routine.DeclaringType?.GetMethods()
        .Any(method => task.Name.EndsWith('.' + method.Name) && method.IsDefined(typeof(OutlivesWindowAttribute))) == true;

    /// <summary>The window, page or part of one that a call goes to, if any.</summary>
    static Type? WindowOf(Delegate call)
    {
        if (call.Method.IsDefined(typeof(OutlivesWindowAttribute))) return null;
        // What lives on the map is none of a window's.
        if (call.Target is Component part && part.Alive() && !Sight.IsInterface(part.Owner)) return null;
        var owner = Outermost(call.Target?.GetType() ?? call.Method.DeclaringType!);
        return IsOfWindow(owner) ? owner : null;
    }

    static bool IsOfWindow(Type type) => type != typeof(Main) && type != typeof(MessageView) && type.Assembly != typeof(Platform).Assembly
        && (type.IsAssignableTo(typeof(IView)) || type.IsAssignableTo(typeof(SimpleView)) || type.IsAssignableTo(typeof(ConfirmView))
            || type.IsAssignableTo(typeof(Component)) || GameClasses.BaseOf(type, typeof(BaseSubView<>)) != null);

    /// <summary>Lambdas and iterators stand in classes that the compiler makes within the one that wrote them.</summary>
    static Type Outermost(Type type) => type is { Name: ['<', ..], DeclaringType: { } outer } ? Outermost(outer) : type;

    static string NameOf(MethodInfo method) => method.Name is ['<', .. var rest] ? $"{rest.Split('>')[0]} (a lambda)" : method.Name;
}
