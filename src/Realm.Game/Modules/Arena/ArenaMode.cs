namespace Realm.Game.Modules.Arena;

public class ArenaMode : BaseMode<ArenaMode>;
