namespace Realm.Game.Modules.Bosses;

public class WorldLeaderMode : BaseMode<WorldLeaderMode>;
