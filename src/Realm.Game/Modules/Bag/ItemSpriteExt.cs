namespace Realm.Game.Modules.Bag;

public static class ItemSpriteExt;
