namespace Realm.Game.Modules.FightElves;

public class FightElfControl : BaseControl<FightElfControl>;
