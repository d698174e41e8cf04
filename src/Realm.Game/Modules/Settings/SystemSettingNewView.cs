namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class SystemSettingNewView : BaseView<SystemSettingNewView>;
