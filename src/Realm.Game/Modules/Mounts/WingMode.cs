namespace Realm.Game.Modules.Mounts;

public class WingMode : BaseMode<WingMode>;
