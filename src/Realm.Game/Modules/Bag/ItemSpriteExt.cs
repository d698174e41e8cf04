namespace Realm.Game.Modules.Bag;

public static class ItemSpriteExt
{
    public static void SetTitleIcon(UISprite sprite, long title) { } // TODO
}
