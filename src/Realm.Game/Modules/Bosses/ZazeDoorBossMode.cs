namespace Realm.Game.Modules.Bosses;

public class ZazeDoorBossMode : BaseMode<ZazeDoorBossMode>;
