namespace Realm.Game.Modules.Bag;

public class ItemManager : Singleton<ItemManager>;
