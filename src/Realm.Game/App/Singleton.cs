using System.Collections.Concurrent;
using System.Reflection;

namespace Realm.Game.App;

/// <summary>
/// The one instance of a class, made on first use and dropped by <see cref="Clear"/>: the next use makes a new one.
/// Write <c>X.Instance</c> at each use; a kept reference outlives a logout.
/// </summary>
public class Singleton<T> : IClear, ILeaves where T : class, new()
{
    static T? instance;
    bool wasInstance;

    public static T Instance => instance ?? Make();

    static T Make()
    {
        instance = new T();
        if (instance is ILeaves one && Leaving.IsForgotten(typeof(T))) Leaving.Add(one);
        return instance;
    }

    /// <summary>Drops the instance. An override that does not call this keeps its object across logouts.</summary>
    public virtual void Clear()
    {
        Leaving.Remove(this);
        wasInstance |= IsInstance;
        instance = null;
    }

    private protected bool IsInstance => instance == (object)this;

    /// <summary>Somebody has kept an object that was dropped, and uses it again: it is the one there is, unless there is another already.</summary>
    private protected void TakePlace()
    {
        if (!wasInstance || instance != null) return;
        instance = this as T;
        if (Leaving.IsForgotten(typeof(T))) Leaving.Add(this);
    }

    void ILeaves.Leave()
    {
        End();
        if (instance == (object)this) instance = null;
    }

    /// <summary>The player signs out: it ends, and the next use makes a new one.</summary>
    private protected virtual void End() => Clear();
}

/// <summary>Has something to leave behind when the player signs out.</summary>
interface ILeaves
{
    void Leave();
}

/// <summary>A window that is kept while it is closed.</summary>
interface IKept
{
    /// <summary>While it is closed, it keeps what its next opening could not make at once.</summary>
    void MapChanges();
}

/// <summary>All windows that have been made, and what else the features have one of; Controls and Modes are known to <see cref="Main"/>.</summary>
static class Leaving
{
    const string Features = "Realm.Game.Modules";

    static readonly HashSet<ILeaves> made = [];

    /// <summary>Every opening of the main screen makes dozens of them anew.</summary>
    static readonly ConcurrentDictionary<Type, bool> forgotten = new();

    public static bool IsForgotten(Type type) => forgotten.GetOrAdd(type, static type =>
        (type.IsAssignableTo(typeof(IView)) || type.Namespace?.StartsWith(Features, StringComparison.Ordinal) == true)
        && !type.IsAssignableTo(typeof(IMode)) && !type.IsAssignableTo(typeof(IControl)) && !type.IsDefined(typeof(OutlivesLogoutAttribute)));

    public static void Add(ILeaves one) => made.Add(one);
    public static void Remove(ILeaves one) => made.Remove(one);

    /// <summary>At a change of maps.</summary>
    public static void ForgetRows()
    {
        foreach (var view in made.OfType<IKept>().ToArray())
        {
            try { view.MapChanges(); }
            catch (Exception error) { Log.Exception(error, $"{view.GetType().Name} at a change of maps"); }
        }
    }

    public static void All()
    {
        foreach (var one in made.ToArray())
        {
            try { one.Leave(); }
            catch (Exception error) { Log.Exception(error, $"{one.GetType().Name} at logout"); }
        }
        made.Clear();
    }
}
