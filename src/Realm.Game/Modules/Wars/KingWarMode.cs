namespace Realm.Game.Modules.Wars;

public class KingWarMode : BaseMode<KingWarMode>;
