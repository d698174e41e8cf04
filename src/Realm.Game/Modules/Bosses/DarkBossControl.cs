namespace Realm.Game.Modules.Bosses;

public class DarkBossControl : BaseControl<DarkBossControl>;
