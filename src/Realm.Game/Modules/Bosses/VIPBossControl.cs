namespace Realm.Game.Modules.Bosses;

public class VIPBossControl : BaseControl<VIPBossControl>;
