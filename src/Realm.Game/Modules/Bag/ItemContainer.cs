namespace Realm.Game.Modules.Bag;

public class ItemContainer;
