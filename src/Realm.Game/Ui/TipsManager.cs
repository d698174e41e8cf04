namespace Realm.Game.Ui;

public class TipsManager : Singleton<TipsManager>
{
    public static void CloseAllTips() { }
}
