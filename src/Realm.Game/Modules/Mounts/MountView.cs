namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class MountView : BaseView<MountView>
{
    public void OpenView(int type, int subType) => OpenView();
}
