namespace Realm.Game.Modules.Roles;

public class TransPowerMode : BaseMode<TransPowerMode>;
