namespace Realm.Game.Modules.Bloodline;

public class BloodControl : BaseControl<BloodControl>;
