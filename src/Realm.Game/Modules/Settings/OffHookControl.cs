namespace Realm.Game.Modules.Settings;

public class OffHookControl : BaseControl<OffHookControl>;
