namespace Realm.Game.Modules.Settings;

public class SystemSettingMode : BaseMode<SystemSettingMode>;
