using System.Collections;
using Realm.Game.Ui.Parts;

namespace Realm.Cases.Playing;

/// <summary>Finds on the screen what a case is about: a window, a panel, a page, a dialog or a component.</summary>
static class Subject
{
    /// <summary>Windows hold their pages in fields or lists, and pages theirs.</summary>
    const int DeepestPage = 4;

    /// <summary>The object of a class's window, if a player can see it.</summary>
    public static SceneObject? Shown(Type type) => Objects(type).FirstOrDefault(node => node.Alive() && node.ActiveInTree);

    static IEnumerable<SceneObject?> Objects(Type type)
    {
        if (type.IsAssignableTo(typeof(IView)))
            return ViewManager.OpenViews.Append(GameClasses.InstanceOf(type) as IView)
                .Where(view => type.IsInstanceOfType(view) && view.IsOpened).Select(view => view!.gameObject);
        if (type.IsAssignableTo(typeof(ConfirmView)))
            return ConfirmMgr.Instance.CurrentConfirmView is { } dialog && dialog.GetType() == type ? [dialog.gameObject] : [];
        if (type.IsAssignableTo(typeof(Component)))
            return Platform.Scene.Root.AllBelow<Component>().Where(type.IsInstanceOfType).Select(component => component.Owner);
        if (GameClasses.BaseOf(type, typeof(BaseSubView<>)) != null)
            return [(SceneObject?)type.GetProperty(nameof(BaseSubView<>.Go))!.GetValue(GameClasses.InstanceOf(type))];
        if (type == typeof(RulesView)) return [RulesView.instance.gameObject];
        return ViewManager.OpenViews.SelectMany(view => Pages(view, DeepestPage)).Append(GameClasses.InstanceOf(type) as SimpleView)
            .Where(type.IsInstanceOfType).Select(page => page!.view);
    }

    static IEnumerable<SimpleView> Pages(object? holder, int depth) => depth == 0 ? [] : holder switch
    {
        IDictionary entries => Pages(entries.Values, depth),
        ICollection entries => entries.Cast<object>().SelectMany(entry => Pages(entry, depth)),
        SubViewVO page => Pages(page.view, depth),
        PageHost host => host.Parts,
        SimpleView page => Held(page, depth).Prepend(page),
        IView when depth == DeepestPage => Held(holder, depth),
        _ => [],
    };

    static IEnumerable<SimpleView> Held(object holder, int depth) =>
        GameClasses.FieldsOf(holder.GetType()).SelectMany(field => Pages(field.GetValue(holder), depth - 1));

    /// <summary>The whole window that an object stands in.</summary>
    public static SceneObject WindowOf(SceneObject node)
    {
        while (node.Parent is { } parent && !ViewTree.Holds(node) && parent != Viewport.go && parent != ViewTree.go.Parent) node = parent;
        return node;
    }
}
