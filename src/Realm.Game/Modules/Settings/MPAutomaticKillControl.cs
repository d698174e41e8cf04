namespace Realm.Game.Modules.Settings;

public class MPAutomaticKillControl : BaseControl<MPAutomaticKillControl>;
