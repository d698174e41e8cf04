namespace Realm.Game.Modules.Forging;

public class MagicExchangeMode : BaseMode<MagicExchangeMode>;
