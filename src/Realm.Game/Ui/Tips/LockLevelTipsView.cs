namespace Realm.Game.Ui.Tips;

[Unbuilt]
public class LockLevelTipsView : BaseView<LockLevelTipsView>
{
    public void OpenView(int id, string text) { }
}
