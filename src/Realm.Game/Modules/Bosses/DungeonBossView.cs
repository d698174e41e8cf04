namespace Realm.Game.Modules.Bosses;

public class DungeonBossView : BaseView<DungeonBossView>;
