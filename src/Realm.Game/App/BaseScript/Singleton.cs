namespace Realm.Game.App.BaseScript;

/// <summary>The one instance of a service that is never cleared nor replaced.</summary>
public class Singleton<T> where T : class, new()
{
    public static readonly T instance = new();
}
