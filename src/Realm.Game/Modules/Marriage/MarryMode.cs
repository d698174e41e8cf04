namespace Realm.Game.Modules.Marriage;

public class MarryMode : BaseMode<MarryMode>;
