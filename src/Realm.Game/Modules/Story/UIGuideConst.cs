namespace Realm.Game.Modules.Story;

public class UIGuideConst
{
    public static void openByUIGuideID(int id, object? otherData = null) { }

    public static void openByUIGuideID2(int id) { }
}
