namespace Realm.Game.Resources;

/// <summary>Scripts that load ahead hang their own methods here.</summary>
public sealed class PreloaderFactory
{
    public static readonly PreloaderFactory Instance = new();
}
