using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui;

/// <summary>
/// What one entry of a list does with its data. Its <see cref="ChildAttribute"/> fields are bound to the entry's own objects; one of these lives
/// as long as its object and shows other data when the list scrolls.
/// </summary>
public abstract class UIEntry<T>
{
    public SceneObject node { get; internal set; } = null!;
    public T data { get; internal set; } = default!;
    /// <summary>The number of the data, from 0.</summary>
    public int index { get; internal set; }

    /// <summary>Ends when the entry shows something else or nothing any more, and when its window closes.</summary>
    protected Scope Opening => node.RowOpening;

    /// <summary>Once for each object, after its fields are bound.</summary>
    protected internal virtual void Init() { }

    /// <summary>Each time the entry gets data, also when it is the same again.</summary>
    protected internal abstract void Show();
}

public static class UIEntries
{
    /// <summary>
    /// Shows data in a grid, one entry each, and has a tapped entry hand over its data: <c>grid.Fill&lt;CardItem, Card&gt;(cards, OnClickCard)</c>.
    /// </summary>
    public static void Fill<E, T>(this UIGrid grid, IReadOnlyList<T> data, Action<T>? onClick = null) where E : UIEntry<T>, new() =>
        grid.Owner.GetOrAdd<UIList>().Fill<E, T>(data, onClick);

    /// <inheritdoc cref="UIList.ForgetRows"/>
    public static void ForgetRows(this UIGrid grid) => grid.Owner.Get<UIList>()?.ForgetRows();

    public static void Fill<E, T>(this UIList list, IReadOnlyList<T> data, Action<T>? onClick = null) where E : UIEntry<T>, new() =>
        list.Fill(data.Count, (node, index) =>
        {
            var entry = Kept<E, T>.Of(node);
            node.EndRowOpening(showsNothing: false);
            (entry.data, entry.index) = (data[index], index);
            if (onClick != null) node.GetOrAdd<EntryClick>().Clicked = () => onClick(entry.data);
            else node.Get<EntryClick>()?.Clicked = null;
            entry.Show();
        });

    /// <summary>The entry object of a node, for code that has only the node.</summary>
    public static E? Entry<E, T>(this SceneObject node) where E : UIEntry<T>, new() => Kept<E, T>.Find(node);

    static class Kept<E, T> where E : UIEntry<T>, new()
    {
        static readonly ConditionalWeakTable<SceneObject, E> entries = [];

        public static E? Find(SceneObject node) => entries.TryGetValue(node, out var entry) ? entry : null;

        public static E Of(SceneObject node)
        {
            if (entries.TryGetValue(node, out var entry)) return entry;
            entry = new() { node = node };
            Binder.Bind(entry, node);
            entries.Add(node, entry);
            entry.Init();
            return entry;
        }
    }

    /// <summary>Hears the click beside whatever button the entry has.</summary>
    sealed class EntryClick : Component, IUIEvents
    {
        public Action? Clicked;

        protected internal override void Created()
        {
            if (Owner.Get<UICollider>() == null) Owner.Add<UICollider>();
        }

        void IUIEvents.OnClick() => Clicked?.Invoke();
    }
}
