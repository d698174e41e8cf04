namespace Realm.Tables;

/// <summary>What nearly all table records have in common: a place for values that code attaches while the game runs.</summary>
public abstract class BaseVo
{
    /// <summary>Never filled by the file; missing until first used.</summary>
    public Dictionary<string, object?>? exData;

    public void SetExData(string key, object? val) => (exData ??= [])[key] = val;

    public object? GetExData(string key) => exData?.GetValueOrDefault(key);

    internal BaseVo Clone()
    {
        var copy = (BaseVo)MemberwiseClone();
        copy.exData = exData is null ? null : new(exData);
        return copy;
    }
}

public static class BaseVoCopy
{
    /// <summary>
    /// A record of its own to change: the stored ones belong to everybody. The arrays are still shared; replace them, do
    /// not write into them.
    /// </summary>
    public static T Copy<T>(this T record) where T : BaseVo => (T)record.Clone();
}
