namespace Realm.Game.Modules.Settings;

public class SystemSettingControl : BaseControl<SystemSettingControl>;
