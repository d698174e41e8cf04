namespace Realm.Game.Combat;

[Unbuilt]
public class KillOtherView : BaseView<KillOtherView>
{
    public void OpenView(string target, bool self) { }
}
