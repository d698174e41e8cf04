namespace Realm.Game.Hud;

public class OpenLevelLimitManager : Singleton<OpenLevelLimitManager>
{
    public static void ClearDicData() { }
    /// <summary>Whether a function is open for the player; says why not.</summary>
    public bool CheckOpenState(int id, bool isShowTips) => true; // TODO
}
