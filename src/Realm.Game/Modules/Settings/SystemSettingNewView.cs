namespace Realm.Game.Modules.Settings;

public enum SubView { HookHelper }

[Unbuilt]
public class SystemSettingNewView : BaseView<SystemSettingNewView>
{
    public void OpenView(SubView page, uint panel) => OpenView();
}
