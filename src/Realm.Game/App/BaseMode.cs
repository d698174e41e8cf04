namespace Realm.Game.App;

/// <summary>The data of a feature, with the events that its windows subscribe to.</summary>
public class BaseMode<T> : Singleton<T>, IMode where T : class, new()
{
    readonly HandlerList<DataUpateHandler> handlList = new();
    readonly HandlerList<DataUpateHandlerWithParam> handlListWithParam = new();

    public BaseMode()
    {
        Main.RegisterMode(this);
        InitMode();
    }

    public event DataUpateHandler dataUpdated
    {
        add => handlList.Add(value);
        remove => handlList.Remove(value);
    }

    public event DataUpateHandlerWithParam dataUpdatedWithParam
    {
        add => handlListWithParam.Add(value);
        remove => handlListWithParam.Remove(value);
    }

    public virtual bool ShowTips { get; set; }

    /// <summary>Subscribes to other Modes and prepares data. Runs before the lines of the feature's own constructor.</summary>
    public virtual void InitMode() { }

    public virtual void AddListener(DataUpateHandler handler) => handlList.Add(handler);
    public virtual void AddListenerWithParam(DataUpateHandlerWithParam handler) => handlListWithParam.Add(handler);
    public virtual void RemoveListener(DataUpateHandler handler) => handlList.Remove(handler);
    public virtual void RemoveListenerWithParam(DataUpateHandlerWithParam handler) => handlListWithParam.Remove(handler);

    /// <summary>Tells every subscriber, also one that is removed while this runs; new ones hear of the next change.</summary>
    public void DataUpdate(int code)
    {
        foreach (var handler in handlList.All) handler(this, code);
    }

    public void DataUpdateWithParam(int code, object? param)
    {
        foreach (var handler in handlListWithParam.All) handler(this, code, param);
    }
}
