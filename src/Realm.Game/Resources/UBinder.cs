namespace Realm.Game.Resources;

/// <summary>Finds the classes of stored objects among those of the game, whatever program wrote them.</summary>
public sealed class UBinder
{
    public Type? BindToType(string assemblyName, string typeName) => typeof(UBinder).Assembly.GetType(typeName);
}
