namespace Realm.Game.Ui;

public class LockLevelTipsView : BaseView<LockLevelTipsView>
{
    public void OpenView(int id, string text) { }
}
