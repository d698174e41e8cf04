namespace Realm.Game.Resources;

/// <summary>Something that is used again instead of made anew.</summary>
public interface IPoolable
{
    /// <summary>It is handed out.</summary>
    void getBefore();
    /// <summary>It is taken back.</summary>
    void putBefore();
    /// <summary>Clears itself and goes back into its pool.</summary>
    void Dispose();
}

/// <summary>Small objects to be used again: one pool for each class, the longest free one first.</summary>
public static class ObjectPoolMgr
{
    public sealed class ObjectPool(Type type)
    {
        public readonly Queue<IPoolable> list = new();
        readonly HashSet<IPoolable> free = new(ReferenceEqualityComparer.Instance);

        public string className => type.FullName!;

        public IPoolable get()
        {
            if (!list.TryDequeue(out var pooled)) return (IPoolable)Activator.CreateInstance(type)!;
            free.Remove(pooled);
            return pooled;
        }

        public void put(IPoolable? obj)
        {
            if (obj != null && free.Add(obj)) list.Enqueue(obj);
        }
    }

    static readonly Dictionary<Type, ObjectPool> pool = [];

    public static T get<T>() where T : class, IPoolable => (T)get(typeof(T));

    public static IPoolable get(Type cls)
    {
        var pooled = getPool(cls).get();
        pooled.getBefore();
        return pooled;
    }

    public static void put(IPoolable? poolable)
    {
        if (poolable == null) return;
        poolable.putBefore();
        getPool(poolable.GetType()).put(poolable);
    }

    public static ObjectPool getPool(Type cls)
    {
        if (!pool.TryGetValue(cls, out var found)) pool.Add(cls, found = new(cls));
        return found;
    }

    /// <summary>For scripts, which name a class with its namespace.</summary>
    public static ObjectPool getPool(string className) => getPool(typeof(ObjectPoolMgr).Assembly.GetType(className, throwOnError: true)!);
}
