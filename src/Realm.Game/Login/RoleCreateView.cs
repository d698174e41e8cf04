namespace Realm.Game.Login;

/// <summary>The account's roles on a server, and the making of new ones.</summary>
public partial class RoleCreateView : BaseView<RoleCreateView>
{
    public enum OpenMode { CreateMode, SelectMode }

    public OpenMode openMode;

    public void OpenView(bool hasRole, Action? callback) { } // TODO
    public void OnlyCloseView() { } // TODO
    public void SelectRole(int index) { } // TODO
    public void ReturnToSelect() { } // TODO
    public void ReturnToServer() { } // TODO
    public void SetViewVisible(bool visible) { } // TODO
}
