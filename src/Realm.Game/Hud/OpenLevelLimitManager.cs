namespace Realm.Game.Hud;

public class OpenLevelLimitManager : Singleton<OpenLevelLimitManager>
{
    public static void ClearDicData() { }
}
