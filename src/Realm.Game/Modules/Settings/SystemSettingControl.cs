namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class SystemSettingControl : BaseControl<SystemSettingControl>;
