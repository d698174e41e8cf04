namespace Realm.Game.Modules.Settings;

public class MPAutomaticKillMode : BaseMode<MPAutomaticKillMode>;
