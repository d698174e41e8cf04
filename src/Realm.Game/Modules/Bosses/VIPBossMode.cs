namespace Realm.Game.Modules.Bosses;

public class VIPBossMode : BaseMode<VIPBossMode>;
