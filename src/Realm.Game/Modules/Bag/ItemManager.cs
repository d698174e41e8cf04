namespace Realm.Game.Modules.Bag;

public class ItemManager : Singleton<ItemManager>
{
    /// <summary>Loads what every item cell is made of.</summary>
    public void Init(Action? action) => action?.Invoke();
}
