namespace Realm.Game.Modules.Bosses;

public class ZazeDoorBossControl : BaseControl<ZazeDoorBossControl>;
