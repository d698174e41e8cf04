namespace Realm.Game.Hud;

public class OpenLevelLimitManager : Singleton<OpenLevelLimitManager>
{
    /// <summary>Whether a function is open for the player; says why not.</summary>
    public bool CheckOpenState(int id, bool isShowTips) => true; // TODO

    public static void ClearDicData() { }
}
