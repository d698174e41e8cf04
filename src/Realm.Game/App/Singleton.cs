namespace Realm.Game.App;

/// <summary>
/// The one instance of a class, made on first use and dropped by <see cref="Clear"/>: the next use makes a new one.
/// Write <c>X.Instance</c> at each use; a kept reference outlives a logout.
/// </summary>
public class Singleton<T> : IClear where T : class, new()
{
    static T? instance;

    public static T Instance => instance ??= new T();

    /// <summary>Drops the instance. An override that does not call this keeps its object across logouts.</summary>
    public virtual void Clear() => instance = null;
}
