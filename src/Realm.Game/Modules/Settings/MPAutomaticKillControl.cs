namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class MPAutomaticKillControl : BaseControl<MPAutomaticKillControl>;
