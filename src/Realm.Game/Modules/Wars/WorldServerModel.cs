namespace Realm.Game.Modules.Wars;

public class WorldServerModel : BaseMode<WorldServerModel>;
