namespace Realm.Game.Modules.FightElves;

public class FightElfMode : BaseMode<FightElfMode>;
