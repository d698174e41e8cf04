namespace Realm.Game.Modules.Story;

public static class UIGuideConst
{
    /// <summary>Opens the window of a function, or leads the player to whom it belongs.</summary>
    public static void openByUIGuideID(int id, object? otherData = null) { }

    public static void openByUIGuideID2(int id, object? otherData = null) { }
}
