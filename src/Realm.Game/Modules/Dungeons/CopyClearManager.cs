namespace Realm.Game.Modules.Dungeons;

public class CopyClearManager;
