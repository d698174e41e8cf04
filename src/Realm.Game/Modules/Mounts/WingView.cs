/*
 * Opens the wing window; the type and subType passed in are ignored.
 */
namespace Realm.Game.Modules.Mounts;

public enum WingViewType { Wing }

[Unbuilt]
public class WingView : BaseView<WingView>
{
    public override int panelID => 65;
    public void OpenView(WingViewType type, int subType) => OpenView();
}
