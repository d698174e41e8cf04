namespace Realm.Game.Combat;

public class KillOtherView : BaseView<KillOtherView>
{
    public void OpenView(string target, bool self) { }
}
