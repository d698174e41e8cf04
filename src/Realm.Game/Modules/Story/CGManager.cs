namespace Realm.Game.Modules.Story;

public class CGManager
{
    public static void PreLoadCGAssets() { }
}
