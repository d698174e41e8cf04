namespace Realm.Game.Common.Lists;

/// <summary>A row that waits to be made, or an object that waits to become one.</summary>
public sealed class AsynTaskData
{
    public SceneObject? parent;
    public SceneObject? itemTemplate;
    public Action<SceneObject>? createComplete;
    public SceneObject? itemObj;
}

/// <summary>
/// Makes the rows of a list from a template, at once or a few every some frames, and uses them again by their number.
/// It never destroys one.
/// </summary>
public class ItemAsynCreater : Component
{
    [OwnState] readonly List<SceneObject> itemList = [];
    [OwnState] readonly Queue<AsynTaskData> itemQueue = [];
    int frame = 1;

    /// <summary>Frames between two steps.</summary>
    public int interval = 1;
    /// <summary>Rows made in one step.</summary>
    public int asynCount = 1;
    /// <summary>Called once, after the step that made the last row.</summary>
    public Action? createCompleteCallBack;
    /// <summary>Called after every step up to that one.</summary>
    public Action? createIntervalCallBack;

    public SceneObject parent
    {
        get => field ?? Owner;
        set;
    } = null!;

    /// <summary>Setting hides the template: it usually stands among the rows.</summary>
    public SceneObject? itemTemplete
    {
        get;
        set
        {
            field = value;
            value?.Active = false;
        }
    }

    /// <summary>The rows made so far, shown or not.</summary>
    public IReadOnlyList<SceneObject> Items => itemList;

    public UIGrid? grid => Owner.Get<UIGrid>();

    public void Reposition() => grid?.Reposition();

    /// <summary>Forgets rows and what waits; the rows stay where they are.</summary>
    public void Clear()
    {
        itemQueue.Clear();
        itemList.Clear();
        createCompleteCallBack = null;
    }

    public void SetItemListActive(bool active)
    {
        foreach (var row in itemList) row.Active = active;
    }

    // Rows made at once

    public SceneObject Add(Action<SceneObject>? onComplete) => CreateItem(TaskFor(onComplete, null));

    public virtual T Add<T>() where T : Component, new() => Add((Action<SceneObject>?)null).GetOrAdd<T>();

    public virtual void Add<T>(Action<T> onComplete) where T : Component, new() => Add(row => onComplete(row.GetOrAdd<T>()));

    public virtual void Add<T>(Action<T, object?> onComplete, object? data) where T : Component, new() => Add(row => onComplete(row.GetOrAdd<T>(), data));

    // Rows that wait for their turn

    public void AddAsyn(Action<SceneObject>? onComplete, SceneObject? itemObj) => itemQueue.Enqueue(TaskFor(onComplete, itemObj));

    public virtual void AddAsyn<T>(Action<T> onComplete) where T : Component, new() => AddAsyn(row => onComplete(row.GetOrAdd<T>()), null);

    public virtual void AddAsyn<T>(Action<T, object?> onComplete, object? data) where T : Component, new() =>
        AddAsyn(row => onComplete(row.GetOrAdd<T>(), data), null);

    /// <summary>A row that shows an element: the caller fills it, or it does so itself.</summary>
    public virtual void AddAsyn<T, K>(Action<T, K, int>? updateItem, K data, int index, SceneObject? itemObj, Action<T>? initCallback)
        where T : ItemRender, new() => AddAsyn(row =>
    {
        var render = row.GetOrAdd<T>();
        if (!render.IsInitial)
        {
            render.Init();
            initCallback?.Invoke(render);
        }
        if (updateItem != null) updateItem(render, data, index);
        else render.UpdateData(data);
    }, itemObj);

    // Rows by number

    /// <summary>The row of this number, or a new one behind the last.</summary>
    public T GetPoolItem<T>(int index) where T : Component, new()
    {
        var row = index < itemList.Count ? itemList[index].GetOrAdd<T>() : Add<T>();
        row.Owner.Active = true;
        return row;
    }

    public void GetPoolItemAsyn<T>(int index, Action<T> onComplete) where T : Component, new()
    {
        if (index < itemList.Count) onComplete(GetPoolItem<T>(index));
        else AddAsyn(onComplete);
    }

    AsynTaskData TaskFor(Action<SceneObject>? onComplete, SceneObject? itemObj) =>
        new() { parent = parent, itemTemplate = itemTemplete, createComplete = onComplete, itemObj = itemObj };

    public SceneObject CreateItem(AsynTaskData task)
    {
        var home = task.parent ?? Owner;
        var row = task.itemObj;
        if (!row.Alive())
        {
            row = Tools.addChild(home, task.itemTemplate, 0) ?? throw new InvalidOperationException($"List {Owner} has no template to copy");
            itemList.Add(row);
        }
        else
        {
            if (row.Parent != home) row.SetParent(home, keepWorldPlace: false);
            if (!itemList.Contains(row)) itemList.Add(row);
        }
        row.Active = true;
        var complete = task.createComplete;
        task.createComplete = null;
        complete?.Invoke(row);
        return row;
    }

    protected override void Step() => CreateStep();

    /// <summary>Makes the rows whose turn it is; the frame calls it, and whoever wants the first rows at once.</summary>
    public void CreateStep()
    {
        if (itemQueue.Count == 0) return;
        if (frame % interval != 0)
        {
            frame++;
            return;
        }
        frame = 1;
        for (int left = Math.Min(asynCount, itemQueue.Count); left > 0 && itemQueue.TryDequeue(out var task); left--) CreateItem(task);
        createIntervalCallBack?.Invoke();
        if (itemQueue.Count > 0) return;
        createIntervalCallBack = null;
        var complete = createCompleteCallBack;
        createCompleteCallBack = null;
        complete?.Invoke();
    }
}
