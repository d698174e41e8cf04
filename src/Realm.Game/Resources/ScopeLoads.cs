namespace Realm.Game.Resources;

public static class ScopeLoads
{
    /// <summary>Loads an asset for whoever wants it no longer than the scope lasts.</summary>
    public static void Load<T>(this Scope scope, string? url, Action<T?> loaded, Priority priority = Priority.defalt) where T : class =>
        AssetManager.Instance.LoadAsset<T>(url, asset =>
        {
            if (!scope.Ended) loaded(asset);
        }, priority);
}
