namespace Realm.Game.Modules.Wars;

public class WorldServerBossView : BaseView<WorldServerBossView>;
