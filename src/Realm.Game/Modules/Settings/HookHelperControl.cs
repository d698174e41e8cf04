namespace Realm.Game.Modules.Settings;

public class HookHelperControl : BaseControl<HookHelperControl>;
