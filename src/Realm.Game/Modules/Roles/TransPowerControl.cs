namespace Realm.Game.Modules.Roles;

public class TransPowerControl : BaseControl<TransPowerControl>;
