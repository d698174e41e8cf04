namespace Realm.Game.Common.Lists;

/// <summary>Base of the rows of lists: keeps its data and, by name, what it found of its widgets.</summary>
public class ItemRender : Component
{
    // A copy of a row finds its own widgets.
    [OwnState] Dictionary<string, object>? attrs;
    [OwnState] object? _data;

    /// <summary>It has found its widgets; once for the life of the row.</summary>
    [field: OwnState]
    public bool IsInitial { get; set; }

    public virtual void UpdateData(object? obj) => _data = obj;
    public virtual void Init() => IsInitial = true;

    public object? GetData() => _data;

    public void AddObj(string key, object obj) => (attrs ??= [])[key] = obj;
    public object? GetObj(string key) => attrs?.GetValueOrDefault(key);

    public SceneObject? FindChild(string path) => Owner.Find(path);
    public T? FindInChild<T>(string path) where T : class => (path == "" ? Owner : Owner.Find(path))?.Get<T>();
}
