namespace Realm.Game.App;

/// <summary>Tells a subscriber that a Mode changed; the code says what.</summary>
public delegate void DataUpateHandler(object sender, int code);

/// <summary>As <see cref="DataUpateHandler"/>, with the thing that changed.</summary>
public delegate void DataUpateHandlerWithParam(object sender, int code, object? param);

/// <summary>A Mode's events without its type: how scripts subscribe.</summary>
public interface IMode
{
    void AddListener(DataUpateHandler handler);
    void AddListenerWithParam(DataUpateHandlerWithParam handler);
    void RemoveListener(DataUpateHandler handler);
    void RemoveListenerWithParam(DataUpateHandlerWithParam handler);
}
