/*
 * Declares a window whose OpenView accepts its arguments and does nothing.
 */
namespace Realm.Game.Ui;

[Unbuilt]
public class LockLevelTipsView : BaseView<LockLevelTipsView>
{
    public void OpenView(int id, string text) { }
}
