namespace Realm.Game.Modules.Wars;

public class PUBGMode : BaseMode<PUBGMode>;
